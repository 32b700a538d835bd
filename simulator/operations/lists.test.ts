import { describe, expect, it, onTestFinished, vi } from 'vitest';

import { callDemo, type Row } from '../testing/demo-caller';

const AP_LIST = 'aps/_operations/get-aps-info2';
const CLIENT_LIST = 'clients/_operations/get-clients-info2';
const HISTORY = 'reports/logging/_operations/client-historical-query';
const EVENT_LOG = 'reports/logging/_operations/event-report-query';

const { run, report } = callDemo();

describe('the list of APs', () => {
  it.each([
    [{}, 45],
    [{ 'criteria-value': 'AP-' }, 45],
    [{ 'criteria-value': '501700001002' }, 1],
    [{ 'criteria-value': '02:00:5e:0a:1b:2c' }, 1],
    [{ 'criteria-value': 'zzzz', 'filter-value': 'tenant' }, 0],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Main_Hall_v01' }, 12],
    [{ 'filter-parameter': 'ap-group', 'filter-value': 'Offices_g02' }, 3],
    [{ 'filter-parameter': 'ap-group', 'filter-value': 'Pexa-Default-AP-Group' }, 33],
    [{ 'filter-parameter': 'wlan', 'filter-value': 'Staff_n01' }, 26],
    [{ 'filter-parameter': 'wlan', 'filter-value': 'Back_Office_n02' }, 8],
    [{ 'filter-parameter': 'wlan', 'filter-value': 'Welcome_Test_n04' }, 0],
    [{ 'special-filters': [{ index: 1, parameter: 'ap-status', value: 'operational' }] }, 39],
    [{ 'special-filters': [{ index: 1, parameter: 'ap-status', value: 'requires-attention' }] }, 3],
    [{ 'special-filters': [{ index: 1, parameter: 'ap-status', value: 'setup-phase' }] }, 2],
    [{ 'special-filters': [{ index: 1, parameter: 'ap-status', value: 'temporarily-degraded' }] }, 1],
    [
      {
        'filter-parameter': 'wlan',
        'filter-value': 'Staff_n01',
        'special-filters': [
          { index: 1, parameter: 'ap-group', value: 'Pexa-Default' },
          { index: 2, parameter: 'venue', value: 'Old_Town_v05' },
        ],
      },
      3,
    ],
  ])('finds with %j %i APs', (input, total) => {
    expect(run(AP_LIST, input)).toMatchObject({ 'total-count': total });
  });

  it.each([
    ['Yard_LTE_n03', ['Mast-1', 'Mast-2']],
    ['Site_Crew_n01', ['Gate-AP-1', 'Gate-AP-2', 'Gate-AP-3']],
  ])('has of the network %s only APs of its kind', (network, names) => {
    const answer = callDemo('quarry').run(AP_LIST, { 'filter-parameter': 'wlan', 'filter-value': network });
    expect(answer['ap-metadata'].map(({ name }) => name)).toEqual(names);
  });

  it('comes in order of names, with pages from 1', () => {
    const names = (input: Row) => run(AP_LIST, input)['ap-metadata'].map(({ name }) => name);
    expect(names({}).slice(0, 3)).toEqual(['AP-1', 'AP-3', 'Depot-AP-1']);
    expect(names({ page: 3 })).toHaveLength(5);
    expect(names({ page: 4 })).toEqual([]);
    expect(names({ 'sort-parameter': 'deviceName', 'sort-direction': 'DESC' })[0]).toBe('OldTown-AP-5');
  });
});

describe('the list of connected clients', () => {
  it.each([
    [{}, 57],
    [{ 'criteria-value': 'ap-', 'filter-parameter': 'tenant' }, 57],
    [{ 'criteria-value': 'ma' }, 1],
    [{ 'criteria-value': 'zzzz' }, 0],
    [{ 'criteria-value': 'FRONTDESK' }, 1],
    [{ 'criteria-value': '02:C1:00:00:00:02' }, 1],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Main_Hall_v01' }, 40],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Harbour_House_v02' }, 8],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Lakeside_v03' }, 3],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Mill_Lane_Depot_v04' }, 2],
    [{ 'filter-parameter': 'venue', 'filter-value': 'Old_Town_v05' }, 4],
    [{ 'filter-parameter': 'venue', 'filter-value': 'North_Office_v06' }, 0],
    [{ 'filter-parameter': 'ap', 'filter-value': '02:00:5E:10:00:02' }, 5],
  ])('finds with %j %i clients', (input, total) => {
    expect(run(CLIENT_LIST, input)).toMatchObject({ 'total-count': total });
  });

  it('tells what the details of a client show', () => {
    expect(run(CLIENT_LIST, { 'criteria-value': 'reception-pc' })['client-data']).toEqual([
      expect.objectContaining({
        'mac-address': '02:C1:00:00:00:02',
        user: 'frontdesk',
        ip: '10.1.0.2',
        'ap-name': 'Lobby-AP-2',
        'ap-serial-number': '501700001002',
        wlan: 'Staff_n01',
        ssid: 'Staff',
        vlan: 10,
        'connection-duration': '2026-01-07T08:10:00+00:00',
        'tx-bytes': 1536,
        'rx-bytes': 768,
        rssi: -60,
        snr: 42,
      }),
    ]);
  });

  it('sorts by any of its fields and pages from 1, also without a number', () => {
    const hosts = (input: Row) => run(CLIENT_LIST, input)['client-data'].map(({ hostname }) => hostname);
    const byName = { 'sort-parameter': 'hostname', 'sort-direction': 'ASC' };
    expect(hosts(byName).slice(0, 3)).toEqual(['<b>cam</b>', 'mara-tablet', 'phone-01']);
    expect(hosts({ ...byName, page: 3 })).toHaveLength(17);
    expect(hosts({ ...byName, page: 3 }).at(-1)).toBe('reception-pc');
    expect(hosts({ 'sort-parameter': 'ipAddress', 'sort-direction': 'DESC' })[0]).toBe('phone-54');
    expect(hosts({ 'sort-parameter': null, 'records-per-page': 1 })).toEqual(['<b>cam</b>']);
  });
});

describe('the list of former clients', () => {
  it('begins with the latest, on page 0 as on page 1', () => {
    const hosts = (input: Row) => run(HISTORY, input)['client-data'].map(({ hostname }) => hostname);
    expect(run(HISTORY)).toMatchObject({ 'total-count': 120 });
    expect(hosts({ page: 0 })).toEqual(hosts({ page: 1 }));
    expect(hosts({ page: 3, 'records-per-page': 50 })).toHaveLength(20);
    expect(run(HISTORY, { 'criteria-value': 'laptop-002' })['client-data']).toEqual([
      expect.objectContaining({ 'last-seen': '2026-01-07T07:15:00+00:00', 'session-duration': 3600, ssid: 'Welcome' }),
    ]);
    expect(run(HISTORY, { 'filter-parameter': 'ap', 'filter-value': '501700001001' })).toMatchObject({
      'total-count': 120,
    });
    expect(run(HISTORY, { 'criteria-value': 'ap-' })).toMatchObject({ 'total-count': 0 });
  });

  it('takes in who was disconnected, until the client is back', () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    onTestFinished(() => void vi.useRealTimers());
    const { world, run: ask } = callDemo();
    const search = { 'criteria-value': 'reception-pc' };
    ask('clients/_operations/clients-disconnect', {
      clientList: [{ apMac: '02:00:5E:10:00:02', mac: '02:C1:00:00:00:02' }],
    });
    expect(ask(CLIENT_LIST, search)).toMatchObject({ 'total-count': 0 });
    expect(ask(HISTORY, search)['client-data']).toMatchObject([
      { 'last-seen': '2026-01-07T09:15:00+00:00', 'session-duration': 3900 },
    ]);
    world.clock.advance(4);
    expect(ask(CLIENT_LIST, search)['client-data']).toMatchObject([
      { 'connection-duration': '2026-01-07T09:15:04+00:00' },
    ]);
    expect(ask(HISTORY, search)).toMatchObject({ 'total-count': 0 });
  });
});

describe('the event log', () => {
  const dayAgo = { 'start-time': '2026-01-06T09:15:00Z', 'end-time': '2026-01-07T09:15:00Z' };

  it.each([
    [{}, 180, 4],
    [{ 'start-time': '2026-01-06T23:00:00' }, 21, 1],
    [{ 'start-time': '2026-01-05T23:00:00' }, 69, 2],
    [{ 'start-time': '2026-01-04T16:30:00' }, 130, 3],
    [{ severities: ['critical'] }, 20, 1],
    [{ severities: ['major'] }, 40, 1],
    [{ severities: ['informational'] }, 80, 2],
    [{ severities: ['indeterminate'] }, 0, 0],
    [{ 'event-source-type': 'notification', severities: null }, 36, 1],
    [{ venues: 'Main_Hall_v01' }, 48, 1],
    [{ venues: 'Harbour_House_v02' }, 9, 1],
    [{ venues: 'Lakeside_v03' }, 8, 1],
    [{ venues: 'Mill_Lane_Depot_v04' }, 7, 1],
    [{ venues: 'Old_Town_v05' }, 0, 0],
    [{ venues: 'Main_Hall_v01', aps: '501700001001' }, 1, 1],
    [{ ssids: 'Staff' }, 7, 1],
    [{ ssids: 'Welcome' }, 29, 1],
    [{ ues: '02:C1:00:00:00:02', ...dayAgo }, 7, 1],
    [{ 'free-text': 'anna@' }, 36, 1],
  ])('finds with %j %i events on %i pages', (input, events, pages) => {
    expect(report(EVENT_LOG, { page: 0, 'records-per-page': 50, ...input })).toMatchObject({
      'number-of-events': events,
      'number-of-pages': pages,
    });
  });

  it('pages from 0 and begins at the end that is asked for', () => {
    const times = (input: Row) => report(EVENT_LOG, input).event.map(({ time }) => time);
    expect(times({ page: 0 })).toHaveLength(50);
    expect(times({ page: 0 })[0]).toBe('2026-01-07T09:05:00+00:00');
    expect(times({ page: 3 })).toHaveLength(30);
    expect(times({ 'sort-order': 'asc' })[0]).toBe(times({ page: 3 }).at(-1));
  });

  it('names what an event is about', () => {
    const { event } = report(EVENT_LOG, { 'event-source-type': 'client' });
    expect(event[0]).toMatchObject({
      'user-name': 'frontdesk',
      hostname: 'reception-pc',
      ssid: 'Staff',
      'ap-serial': '501700001002',
    });
    expect(event[3]).toMatchObject({ hostname: 'phone-01', 'client/ssid': 'Welcome' });
    expect(event[3]).not.toHaveProperty('ssid');
    expect(report(EVENT_LOG, { 'event-source-type': 'ap' }).event[1]).toMatchObject({
      'ap-name': 'Lobby-AP-2',
      'ap/mac-address': '02:00:5E:10:00:02',
    });
  });
});

it('names the AP of a client or an event also after it was deleted', () => {
  const { run, report: reportNow, send } = callDemo();
  send('DELETE', 'api/running/T/venues/venue/Main_Hall_v01/aps/ap/501700001001');
  expect(run(AP_LIST, { 'criteria-value': 'Lobby-AP-1' })).toMatchObject({ 'total-count': 0 });
  const named = expect.objectContaining({ 'ap-name': 'Lobby-AP-1' });
  expect(run(HISTORY)['client-data'][0]).toEqual(named);
  expect(reportNow(EVENT_LOG, { aps: '501700001001' }).event).toEqual([named]);
});
