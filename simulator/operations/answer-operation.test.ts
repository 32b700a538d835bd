/*
 * Sends operations to a demo world through callDemo and checks the answers, in some tests also the
 * live state behind them. The expected numbers and dates rest on the demo data and on a clock that
 * stands at 2026-01-07T09:15 UTC. Tests that change something call callDemo for themselves, while
 * the groups on customers and reports only read and share one caller each.
 */
import { describe, expect, it } from 'vitest';

import { callDemo } from '../testing/demo-caller';

const ALARM_LIST = 'alarm/_operations/alarm-list';

describe('alarms', () => {
  it('come with the worst first', () => {
    // The rows are split off so that the totals can be compared on their own.
    const { alarm, ...totals } = callDemo().report(ALARM_LIST);
    expect(totals).toMatchObject({ 'number-of-alarms': 7, 'last-changed': '2026-01-07T08:55:00+00:00' });
    // The pairs pin both sort keys: the severities as groups, and the order by time within the two
    // critical and the two minor alarms.
    expect(alarm.map((row) => [row['last-perceived-severity'], row['root-cause-object']])).toEqual([
      ['critical', '02:00:5E:0A:1B:2C'],
      ['critical', '02:00:5E:10:00:0A'],
      ['major', '02:00:5E:10:00:09'],
      ['minor', '02:00:5E:10:00:01'],
      ['minor', 'Main Hall uplink'],
      ['warning', '02:00:5E:10:00:0D'],
      ['cleared', '501700001011'],
    ]);
  });

  it('can be narrowed to a venue or an AP, and cleared', () => {
    const { report, run } = callDemo();
    // An argument of null narrows nothing, so the venue alone decides here and leaves six of the
    // seven alarms.
    expect(report(ALARM_LIST, { venue: 'Main_Hall_v01', ap: null })).toMatchObject({ 'number-of-alarms': 6 });
    // The id is taken from an answer, so the test needn't know how ids are formed.
    const [alarm] = report(ALARM_LIST, { venue: 'Main_Hall_v01', ap: '501700001007' }).alarm;
    expect(alarm).toMatchObject({ 'last-alarm-text': 'AP disconnected from cloud' });
    run('alarm/_operations/force-clear-alarm', { 'alarm-id': [alarm!['alarm-id']] });
    // Asked without a scope, the list had seven alarms. Six now means that the alarm was removed,
    // not kept with the severity 'cleared', since cleared alarms are counted too.
    expect(report(ALARM_LIST)).toMatchObject({ 'number-of-alarms': 6 });
  });
});

describe('customers of a partner', () => {
  // The caller is "fern", which asks about its customers and, in one row, about itself.
  const { send } = callDemo('fern');

  // The columns are id, alarms, licences, APs in use and expiry; the title prints the first four.
  // The expiry is the reset time plus the days from the licence table: 30 days for "heron" lead to
  // 2026-02-06, and -35 days for "cedar" lead back to 2025-12-03. "elm" has no entry in that
  // table, hence 0 licences and no date.
  it.each([
    ['heron', 7, 50, 39, '2026-02-06'],
    ['quarry', 2, 20, 6, '2026-07-06'],
    ['fjord', 0, 8, 3, '2026-05-07'],
    ['dune', 0, 5, 1, '2026-03-08'],
    ['cedar', 0, 0, 1, '2025-12-03'],
    ['birch', 0, 10, 12, '2026-04-07'],
    ['elm', 0, 0, 1, undefined],
    ['fern', 0, 5, 1, '2027-01-07'],
  ])('%s has %i alarms, %i licences and %i APs in use', (id, alarms, total, inUse, expiry) => {
    // alarm-count is a datastore operation and takes its argument inside "input", while the two
    // queries below carry the id in their path.
    const count = { input: { 'target-tenant-id': id } };
    expect(send('POST', 'api/running/T/alarm/_operations/alarm-count', count)).toEqual({ 'number-of-alarms': alarms });
    expect(send('GET', `T/get-tenant-license-list/${id}`)).toEqual({
      'total-active-AP-licenses': total,
      license: expiry ? [{ 'expires-date': `${expiry}T09:15:00+00:00` }] : [],
    });
    expect(send('GET', `T/get-tenant-connected-aps/${id}`)).toEqual({ 'active-devices': inUse });
  });

  it('are all that a partner hears of', () => {
    // A string given to toThrow needs to be only a part of the message, here of the refusal thrown
    // by findAccount.
    for (const id of ['glen', 'plains']) {
      expect(() => send('GET', `T/get-tenant-license-list/${id}`)).toThrow('no customer');
    }
  });
});

describe('reports', () => {
  const { report } = callDemo();
  const lastDay = { 'start-time': '2026-01-06T09:15:00Z', 'end-time': '2026-01-07T09:15:00Z' };

  it('show the traffic of the connected clients at every quarter of an hour', () => {
    const { event } = report('reports/analytics/ap-traffic', lastDay);
    // A day has 96 quarters of an hour, and both its ends are reported, which makes 97 events.
    expect(event).toHaveLength(97);
    // Each client adds 1,048,576 bytes down and half of that up per event, so both sums scale with
    // the 57 clients. The numbers are sent as strings.
    expect(event[0]).toEqual({
      time: '2026-01-06T09:15:00+00:00',
      download: String(57 * 1_048_576),
      upload: String(57 * 524_288),
      'client-count': '57',
    });
  });

  // Each row is a single moment with the count expected then. The last one narrows the traffic to
  // a network whose one client is there even at three on a Sunday night.
  it.each([
    ['the night', '2026-01-07T05:45:00Z', {}, '6'],
    ['the morning', '2026-01-07T07:00:00Z', {}, '34'],
    ['the evening', '2026-01-07T21:45:00Z', {}, '86'],
    ['a Sunday', '2026-01-04T10:00:00Z', {}, '29'],
    ['the only client, which is never gone', '2026-01-04T03:00:00Z', { wlans: 'Staff_n01' }, '1'],
  ])('follow %s with the number of clients', (_case, time, scope, clients) => {
    // Start and end are the same moment, so just one event is expected; toMatchObject also
    // compares the length of the array.
    const { event } = report('reports/analytics/ap-traffic', { 'start-time': time, 'end-time': time, ...scope });
    expect(event).toMatchObject([{ 'client-count': clients, download: String(Number(clients) * 1_048_576) }]);
  });

  // A scope may be one name or a list of names; for the two venues in a list the clients are added
  // up.
  it.each([
    [{ venues: 'Harbour_House_v02' }, '8'],
    [{ venues: ['Old_Town_v05', 'Lakeside_v03'] }, '7'],
    [{ aps: '501700001002' }, '5'],
    [{ wlans: 'Staff_n01' }, '1'],
    [{ venues: 'North_Office_v06' }, undefined],
  ])('narrow the traffic to %j', (scope, clients) => {
    const { event } = report('reports/analytics/ap-traffic', { ...lastDay, ...scope });
    // The last case expects undefined, which is also what the optional chaining gives when there
    // is no event at all.
    expect(event[0]?.['client-count']).toBe(clients);
  });

  it('list the sessions of one client', () => {
    const ofReception = { ...lastDay, 'client-mac-address': '02:c1:00:00:00:02' };
    const sessions = report('reports/analytics/session-inventory', ofReception);
    // The count is a string in the answer, so the rows are counted separately as well.
    expect(sessions).toMatchObject({ 'number-of-events': '6' });
    expect(sessions.event).toHaveLength(6);
    expect(sessions.event[0]).toMatchObject({
      'session-associated-time': '2026-01-07T06:15:00+00:00',
      'session-duration': 3_725_900,
      'downstream-transferred-bytes': 1_048_576,
      'upstream-transferred-bytes': 524_288,
      'connected-ap-name': 'Lobby-AP-2-501700001002',
    });
    // The last of the six sessions was at another AP. The search for "front" in the next step
    // finds one session, though the AP's name is written with a capital.
    expect(sessions.event[5]).toMatchObject({ 'connected-ap-name': 'Front-AP-9-501700001099' });
    expect(
      report('reports/analytics/session-inventory', { ...ofReception, 'criteria-value': 'front' }).event,
    ).toHaveLength(1);
  });
});

describe('guests and DPSK users', () => {
  // Builds the body of an order for one guest, nested the way createGuests reads it and wrapped in
  // the list that it demands.
  const guest = (network: string) => [
    { identity: { name: 'Carla', 'access-service-permissions': { 'home-wlan-services': { 'wlan-name': network } } } },
  ];

  it('get a pass on the guest pass network alone', () => {
    const { send, live } = callDemo();
    // A refused pass doesn't throw but comes back as an entry with 'err-msg', so the live guests
    // are checked too.
    expect(send('POST', 'T/end-user/create', guest('Welcome_n03'))).toEqual([{ 'err-msg': expect.any(String) }]);
    expect(live.guests).toHaveLength(0);
    expect(send('POST', 'T/end-user/create', guest('Day_Pass_n08'))).toMatchObject([{ name: 'Carla' }]);
    // The order is stored whole, just as it was posted.
    expect(live.guests).toEqual(guest('Day_Pass_n08'));
  });

  it('get passphrases of the format, length and lifetime of their network', () => {
    const { send } = callDemo();
    // Wraps the order in a list, as the operation refuses any other body.
    const create = (order: object) => send('POST', 'T/end-user/dpsk-create', [order]);
    // The MAC address goes in with a small "c" and comes back in capitals. The order has no name,
    // and toEqual passes over the undefined 'name' in the answer. 30 days from 2026-01-07 end on
    // 2026-02-06.
    expect(create({ 'wlan-name': 'Devices_n09', 'mac-address': '02dd0000000c', vlanId: 30 })).toEqual([
      {
        'mac-address': '02DD0000000C',
        passphrase: expect.stringMatching(/^[a-z2-9]{12}$/),
        'wlan-name': 'Devices_n09',
        vlanId: 30,
        'creation-date': '2026-01-07T09:15:00+00:00',
        'expires-date': '2026-02-06T09:15:00+00:00',
      },
    ]);
    // On this network a passphrase has 18 characters of any kind and expires between 2120 and
    // 2199.
    expect(create({ 'wlan-name': 'Lab_Devices_n10', 'mac-address': '02DD0000000D' })).toMatchObject([
      { passphrase: expect.stringMatching(/^.{18}$/), 'expires-date': expect.stringMatching(/^21[2-9]/) },
    ]);
  });

  it('keep their passphrase unless it is to be replaced', () => {
    const { send, live } = callDemo();
    // This MAC address already has a passphrase in the demo data, so anything but 'force-update'
    // has to leave it alone.
    const order = { 'wlan-name': 'Devices_n09', 'mac-address': '02DD0000000A', 'regenerate-strategy': 'try-create' };
    const before = live.dpskUsers[0]!.passphrase;
    expect(send('POST', 'T/end-user/dpsk-create', [order])).toMatchObject([{ 'err-code': 1046 }]);
    expect(live.dpskUsers[0]!.passphrase).toBe(before);
    send('POST', 'T/end-user/dpsk-create', [{ ...order, 'regenerate-strategy': 'force-update' }]);
    // There are still two users after the replacement, and the changed one has kept its place at
    // index 0.
    expect(live.dpskUsers).toHaveLength(2);
    expect(live.dpskUsers[0]!.passphrase).not.toBe(before);
  });
});

it('logs a reboot', () => {
  const { run, report } = callDemo();
  run('venues/venue/Main_Hall_v01/aps/ap/501700001001/tools/reboot');
  // The log starts with the newest event, so the reboot is its first row.
  expect(report('reports/logging/_operations/event-report-query').event[0]).toMatchObject({
    time: '2026-01-07T09:15:00+00:00',
    'ap-name': 'Lobby-AP-1',
  });
  // Right after the reboot the AP has the status 4001, no clients and no up-time. The array of one
  // element also demands that the search finds no other AP.
  expect(run('aps/_operations/get-aps-info2', { 'criteria-value': 'Lobby-AP-1' })['ap-metadata']).toMatchObject([
    { 'status-code': '4001', details: { 'num-clients': 0, 'up-time': 0 } },
  ]);
});

it('lets customer support in and out', () => {
  const { run, send } = callDemo();
  // This is a function so that the flag is read afresh after each change.
  const flag = () => send('GET', 'api/operational/T/account-administration/delegated-to-customer-support');
  run('account-administration/_operations/invite-support');
  expect(flag()).toEqual({ 'vantel-tnb:delegated-to-customer-support': true });
  run('account-administration/_operations/revoke-support');
  expect(flag()).toEqual({ 'vantel-tnb:delegated-to-customer-support': false });
});

// These addresses change something, and the test sends them with an empty object as body.
it.each([
  'api/running/T/alarm/_operations/force-clear-alarm',
  'api/running/T/account-administration/_operations/invite-support',
  'api/running/T/account-administration/_operations/revoke-support',
  'api/running/T/clients/_operations/clients-disconnect',
  'api/running/T/venues/venue/Main_Hall_v01/aps/ap/501700001001/tools/reboot',
  'T/end-user/create',
  'T/end-user/dpsk-create',
  'file-manager/T/services/auxiliary-access-services/guest-access-portal-service/Free_Wi-Fi_n05/webpage-package/logo/delete',
])('refuses %s to a read-only administrator', (address) => {
  // The last argument, false, makes the caller a read-only administrator. The expectation looks at
  // the status alone, not at the message.
  expect(() => callDemo().send('POST', address, {}, false)).toThrow(expect.objectContaining({ status: 400 }));
});

it.each(['api/running/T/aps/_operations/get-rap-aps', 'T/end-user/read', 'T/reports/analytics/avc'])(
  'says that no screen sends %s',
  (address) => {
    expect(() => callDemo().send('POST', address)).toThrow(expect.objectContaining({ status: 501 }));
  },
);
