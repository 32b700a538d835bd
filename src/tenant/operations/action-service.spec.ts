/*
 * Calls the remote operations on the nodes of a tenant's tree and checks both the answers and the
 * requests that reached the service. openTenant yields a session with the store, whose nodes carry
 * the operations, and with service.control, which plants faults and reads back what was received.
 * A fault has to be planted before the call it is meant for. The first tests follow what screens
 * ask for, the later ones how often the service is asked and whom a failure is told to.
 */
import { TestBed } from '@angular/core/testing';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { BpmService } from '../bpm-service';
import { MessageCenter } from '../message-center';
import { openTenant, type TenantSession } from '../testing/tenant-session';
import { ActionService } from './action-service';

const openHeron = () => openTenant('anna@example.com', 'heron');

/** How many requests the service has received for an operation. */
async function countOf({ service }: TenantSession, operation: string): Promise<number> {
  // The last $ is part of the text sent, not of the template. It ties the operation to the end of
  // the path.
  const { requests } = await service.control<{ requests: unknown[] }>('GET', `requests?method=POST&path=${operation}$`);
  return requests.length;
}

describe('what screens ask for', () => {
  it('lists APs, and the tree knows their live values from then on', async () => {
    const { store } = await openHeron();
    const page = await store.tenant.aps.getApList({ page: 1, recordsPerPage: 20, criteriaValue: 'Lobby-AP-2' });
    expect(page).toMatchObject({
      totalCount: 1,
      apMetadata: [{ serialNumber: '501700001002', name: 'Lobby-AP-2', venueDisplayName: 'Main Hall' }],
    });
    // The answer also reaches the tree: the node with the same serial number now holds the live
    // values in its states.
    expect(store.tenant.aps.ap.byId('501700001002')!.states).toMatchObject({
      statusCode: '2000',
      details: { macAddress: '02:00:5E:10:00:02', numClients: 5 },
      radios: { radio: { '2.4 GHz': { rfChannel: 6 }, '5 GHz': { rfChannel: 36, transmitterPower: 'max' } } },
    });
  });

  it('tells what LTE APs add', async () => {
    const { store } = await openTenant('lena@example.com', 'quarry');
    // Called for its effect on the tree alone, which the next lines read.
    await store.tenant.aps.getApList({ recordsPerPage: 100 });
    const ap = store.tenant.aps.ap.find(({ type }) => type === 'lte')!;
    expect(ap.states.lteDetails).toMatchObject({ band: '48' });
  });

  it('lists clients by the names of the tree, disconnects one and finds it in the history', async () => {
    const { store, service } = await openHeron();
    await service.control('POST', 'clients', { returnAfter: null });
    const { clients, reports } = store.tenant;
    const search = { page: 1, recordsPerPage: 20, criteriaValue: 'reception-pc' };
    const page = await clients.getClientsInfo(search);
    const names = { venueDisplayName: 'Main Hall', apName: 'Lobby-AP-2' };
    expect(page).toMatchObject({ totalCount: 1, clientData: [{ ...names, wlanDisplayName: 'Staff' }] });
    const client = page.clientData![0]!;
    expect(client.connectionDuration).toBeInstanceOf(Date);
    await clients.clientsDisconnect({ clientList: [{ apMac: client.apMacAddress, mac: client.macAddress }] });
    // The key of a question leaves FORCE_ACTION out, so without it the answer from before the
    // disconnection, less than a minute old, would come back with its count of 1. The spread also
    // keeps search itself unchanged for the next call.
    expect(await clients.getClientsInfo({ ...search, FORCE_ACTION: true })).toMatchObject({ totalCount: 0 });
    expect(await reports.logging.getHistoricalClientsInfo(search)).toMatchObject({
      totalCount: 1,
      clientData: [{ ...names, lastSeen: expect.any(Date) }],
    });
  });

  it('pages through the events', async () => {
    const { store } = await openHeron();
    const log = await store.tenant.reports.logging.eventReportQuery({ page: 0, recordsPerPage: 50, severities: null });
    // 180 events at 50 a page fill 3.6 pages, which makes 4.
    expect(log).toMatchObject({ numberOfEvents: 180, numberOfPages: 4 });
    expect(log.event).toHaveLength(50);
    expect(log.event![0]).toMatchObject({ time: expect.any(Date), apName: 'Lobby-AP-1', ap: { name: 'Lobby-AP-1' } });
  });

  it('lists the alarms of a venue and clears one', async () => {
    const { store } = await openHeron();
    const { alarm } = store.tenant;
    const before = await alarm.alarmList({ venue: 'Main_Hall_v01' });
    expect(before).toMatchObject({ numberOfAlarms: 6, lastChanged: expect.any(Date) });
    const [worst] = before.alarm!;
    // toBe compares identity: byId has to hand out the very row of the list, not a copy.
    expect(before.alarm!.byId(worst!.alarmId)).toBe(worst);
    await alarm.tenantAlarmClearAction({ alarmId: [worst!.alarmId] });
    // Has to be forced, since the same question was answered a moment ago and would still count 6
    // alarms.
    const after = await alarm.alarmList({ venue: 'Main_Hall_v01', FORCE_ACTION: true });
    expect(after.alarm!.byId(worst!.alarmId)).toBeUndefined();
    expect(after.numberOfAlarms).toBe(5);
  });

  it('reports traffic and sessions', async () => {
    const { store } = await openHeron();
    const { analytics } = store.tenant.reports;
    // The traffic follows the hours of the day.
    const oneDay = { 'start-time': '2026-01-06T09:15:00Z', 'end-time': '2026-01-07T09:15:00Z' };
    const traffic = await analytics.apTraffic({ ...oneDay, venues: ['Old_Town_v05'] });
    expect(traffic.event).toHaveLength(97);
    // clientCount stays text, because reading an answer converts dates but no numbers.
    expect(traffic.event![0]).toMatchObject({ time: expect.any(Date), clientCount: '4' });
    // 86,400,000 ms are 24 × 60 × 60 × 1000, one day, so time(1) is this moment yesterday, written
    // in UTC.
    const time = (daysAgo: number) => new Date(Date.now() - daysAgo * 86_400_000).toISOString();
    const lastDay = { 'start-time': time(1), 'end-time': time(0) };
    const sessions = await analytics.sessionInventory({ ...lastDay, 'client-mac-address': '02:C1:00:00:00:02' });
    expect(sessions.event![0]).toMatchObject({ connectedApName: 'Lobby-AP-2-501700001002' });
    // Where there is no traffic the member is absent rather than an empty list, so callers have to
    // allow for undefined.
    expect(await analytics.apTraffic({ ...oneDay, venues: ['North_Office_v06'] })).not.toHaveProperty('event');
  });

  it('gives out guest passes and passphrases, or the reason why not', async () => {
    const { store } = await openHeron();
    const pass = (wlanName: string) => [
      { identity: { name: 'Carla', accessServicePermissions: { homeWlanServices: { wlanName } } } },
    ];
    expect(await store.tenant.endUser.createGuestPass(pass('Day_Pass_n08'))).toMatchObject([{ name: 'Carla' }]);
    // The promise is fulfilled although the pass is refused: the reason stands in the row as
    // errMsg, and callers have to look for it there.
    const [refused] = await store.tenant.endUser.createGuestPass(pass('Welcome_n03'));
    expect(refused!.errMsg).toContain('no guest passes');

    // Without "as const" the strategy would widen to string and no longer fit a parameter that
    // takes only certain texts.
    const order = { wlanName: 'Devices_n09', macAddress: '02DD0000000A', regenerateStrategy: 'try-create' as const };
    const { dpskUser } = store.tenant;
    expect(await dpskUser.createDpskUser([order])).toMatchObject([{ errCode: 1046 }]);
    // The same order again, now with another strategy: try-create was answered by a row with an
    // errCode, force-update yields a passphrase.
    const [replaced] = await dpskUser.createDpskUser([{ ...order, regenerateStrategy: 'force-update', vlanId: 30 }]);
    expect(replaced).toMatchObject({ macAddress: '02DD0000000A', passphrase: expect.any(String), vlanId: 30 });
  });

  it('sends feedback, lets support in, reboots an AP and stores pictures', async () => {
    const session = await openHeron();
    const { store, service, ask } = session;
    const feedback = { visitedPage: 'mobile', feedbackText: 'Very good' };
    expect(await store.tenant.feedbackAction(feedback)).toEqual({ 'action result': 'OK' });

    // FORCE_ACTION is taken out of the argument before anything is sent, so the service receives
    // no argument here.
    await store.tenant.accountAdministration.inviteSupport({ FORCE_ACTION: true });
    const support = 'api/operational/tenants/tenant/heron/account-administration/delegated-to-customer-support';
    expect(await ask(support)).toEqual({ 'vantel-tnb:delegated-to-customer-support': true });

    await store.tenant.aps.ap.byId('501700001001')!.reboot();
    // This test has not listed APs before, so the answer is a new one and shows the state after
    // the reboot.
    const { apMetadata } = await store.tenant.aps.getApList({ criteriaValue: '501700001001' });
    expect(apMetadata[0]!.statusCode).toBe('4001');

    const data = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
    const [floorplan] = store.tenant.venues.venue.byId('Main_Hall_v01')!.floorplans.floorplan;
    await floorplan!.image.upload({ name: floorplan!.name, image: { data } });
    const portal = store.tenant.services.auxiliaryAccessServices.guestAccessPortalService.byId('Free_Wi-Fi_n05')!;
    await portal.webpagePackage.topImage.upload({ topImage: { name: portal.name, topImage: [{ name: 'b', data }] } });
    await store.refreshData();
    // Looked up anew at each use, since refreshData may replace the nodes of the tree and a kept
    // node would go on showing the pictures from before.
    const page = () =>
      store.tenant.services.auxiliaryAccessServices.guestAccessPortalService.byId('Free_Wi-Fi_n05')!.webpagePackage;
    await page().topImage[0]!.delete();
    await page().logo.delete();
    await store.refreshData();
    // Deleting from a list removes the row, whereas the single logo stays as a record that has
    // lost its name.
    expect(page().topImage).toHaveLength(0);
    expect(page().logo.name).toBeUndefined();
    const { requests } = await service.control<{ requests: { address: string; status: number }[] }>(
      'GET',
      'requests?path=file-manager',
    );
    // Two uploads and two deletions make four requests to the file manager.
    expect(requests.map(({ status }) => status)).toEqual([200, 200, 200, 200]);
  });
});

it('lists only those mesh APs that the tree knows', async () => {
  const { store, service } = await openHeron();
  const ap = (serial: string) => ({ 'ap-serial': serial, 'up-link-rssi': '-50', 'down-link-rssi': '-60' });
  // The first two serials belong to no AP of the tree, so one row of three is left. The two
  // strengths differ so that the check below can tell them apart.
  const body = { output: { 'ap-metadata': [ap('1'), ap('2'), ap('501700001001')] } };
  await service.control('POST', 'faults', { method: 'POST', path: 'get-map-emap-aps$', body });
  const { apMetadata } = await store.tenant.aps.getMeshAps();
  expect(apMetadata).toHaveLength(1);
  // The strengths change sides on the way: uplink takes the -60 sent as down-link-rssi, and
  // downlink the -50 sent as up-link-rssi.
  expect(apMetadata[0]).toMatchObject({
    venue: { id: 'Main_Hall_v01', displayName: 'Main Hall' },
    signal: { uplink: '-60', downlink: '-50' },
  });
});

it('sends the arguments that an operation knows, with the names of the service', async () => {
  const { store, service } = await openHeron();
  // Kept in a variable and spread in, because TypeScript would reject an undeclared member written
  // directly into the argument.
  const unknown = { wlan: 'Staff_n01' };
  await store.tenant.alarm.alarmList({ venue: 'Main_Hall_v01', ...unknown });
  await store.tenant.feedbackAction({ visitedPage: 'mobile', feedbackText: 'Fine', ...unknown });
  const { requests } = await service.control<{ requests: { body: unknown }[] }>('GET', 'requests?method=POST&path=/t/');
  // wlan is missing from both bodies. The first operation wraps its arguments in "input", the
  // second sends them bare, with visitedPage turned into visited-page.
  expect(requests.map(({ body }) => body)).toEqual([
    { input: { venue: 'Main_Hall_v01' } },
    { 'visited-page': 'mobile', 'feedback-text': 'Fine' },
  ]);
});

describe('how often the service is asked', () => {
  it('once for identical questions of a node within a minute, unless they are forced', async () => {
    const session = await openHeron();
    const { aps, alarm } = session.store.tenant;
    // Builds a new argument for each call, because performAction deletes FORCE_ACTION from the
    // object it is given.
    const ask = (argument = {}) => aps.getApList({ page: 1, ...argument });
    // Both calls start before an answer is there. The second finds the first under the same key
    // and shares its promise, hence the same object.
    const [first, joined] = await Promise.all([ask(), ask()]);
    expect(joined).toBe(first);
    expect(await ask()).toBe(first);
    expect(await countOf(session, 'get-aps-info2')).toBe(1);

    const argument = { page: 1, FORCE_ACTION: true };
    expect(await aps.getApList(argument)).not.toBe(first);
    // The caller's own object has lost FORCE_ACTION, so passing it again would ask without force.
    expect(argument).toEqual({ page: 1 });
    await ask({ page: 2 });
    // One request for the three plain questions, one for the forced question and one for page 2,
    // which has a key of its own.
    expect(await countOf(session, 'get-aps-info2')).toBe(3);

    await alarm.alarmList();
    TestBed.inject(ActionService).resetActionsCache();
    await alarm.alarmList();
    expect(await countOf(session, 'alarm-list')).toBe(2);
    await session.store.refreshData();
    // The node is taken from the store again, as a refresh may replace it, and a replaced node
    // starts without remembered answers.
    await session.store.tenant.alarm.alarmList();
    expect(await countOf(session, 'alarm-list')).toBe(3);
  });

  it('again after a minute', async () => {
    const session = await openHeron();
    const { alarm } = session.store.tenant;
    const now = vi.spyOn(Date, 'now');
    try {
      await alarm.alarmList();
      // new Date() does not go through the replaced Date.now, so this is the real time plus 61
      // seconds, one second beyond the minute.
      now.mockReturnValue(new Date().getTime() + 61_000);
      await alarm.alarmList();
    } finally {
      now.mockRestore();
    }
    expect(await countOf(session, 'alarm-list')).toBe(2);
  });

  it('without a memory of answers that are too old', async () => {
    const { aps } = (await openHeron()).store.tenant;
    const actions = TestBed.inject(ActionService);
    const now = vi.spyOn(Date, 'now');
    onTestFinished(() => now.mockRestore());
    const start = new Date().getTime();
    // Steps of two minutes make each earlier answer too old by the next call, and the differing
    // criteria give each call its own key. Without the clearing in callsOf, three entries would
    // pile up.
    for (const minutes of [0, 2, 4]) {
      now.mockReturnValue(start + minutes * 60_000);
      await aps.getApList({ criteriaValue: `Lobby-AP-${minutes}` });
    }
    // The brackets reach a private method. The clock still stands at minute 4, so just the last
    // answer is young enough to stay.
    expect(actions['callsOf'](aps as never)).toHaveLength(1);
  });

  it('each time for a change, but not twice at once', async () => {
    const session = await openHeron();
    // Nine is more than the two requests expected, so the fault cannot run out during the test.
    await session.service.control('POST', 'faults', { method: 'POST', path: 'force-clear-alarm$', body: '', times: 9 });
    const clear = () => session.store.tenant.alarm.tenantAlarmClearAction({ alarmId: ['none'] });
    await Promise.all([clear(), clear()]);
    expect(await countOf(session, 'force-clear-alarm')).toBe(1);
    // The first pair has finished and a finished change is forgotten, so this identical one is
    // sent again.
    await clear();
    expect(await countOf(session, 'force-clear-alarm')).toBe(2);
  });
});

it('takes a change for done by any answer but a page', async () => {
  const { service, store } = await openHeron();
  const ap = store.tenant.aps.ap[0]!;
  const answerWith = (body: string) =>
    service.control('POST', 'faults', { method: 'POST', path: 'reboot$', body, type: 'text/plain' });
  // Plain text is enough for a change; a question answered like this would be rejected.
  await answerWith('OK');
  await ap.reboot();
  // The status is still a success, so it is the content, a page, that makes the call fail.
  await answerWith('<!DOCTYPE html>');
  await expect(ap.reboot()).rejects.toBeInstanceOf(RequestFailed);
});

describe('a question that fails', () => {
  const refusal = { errors: { error: [{ 'error-message': 'not now' }] } };

  // A matcher in place of the address: toEqual then asks only that the address of the error
  // contains this text.
  const url = expect.stringContaining('get-aps-info2') as string;
  const failed = (status: number, message?: string) => new RequestFailed(status, url, message);

  // Status 200 marks failures found in the reply itself: send refuses a page or an answer without
  // content, and failureIn finds Error or errorType, whose message may come as JSON text or in
  // plain words. A lost connection counts as status 0. The TypeError shows that an error thrown
  // while an answer is read reaches the caller as it is, not as a RequestFailed.
  it.each([
    ['a refusal', { status: 400, body: refusal }, failed(400, 'not now')],
    ['an ended session', { status: 401 }, new SessionEnded()],
    ['a busy service', { status: 503 }, failed(503)],
    ['a broken service', { status: 500, type: 'text/html', body: '<h1>Oops</h1>' }, failed(500)],
    ['a lost connection', { drop: true }, failed(0)],
    ['a page in place of an answer', { body: '<!DOCTYPE html>', type: 'text/html' }, failed(200)],
    ['a refusal that looks like success', { body: { Error: '{"message":"no such AP"}' } }, failed(200, 'no such AP')],
    ['one in plain words', { body: { Error: 'no such AP' } }, failed(200, 'no such AP')],
    ['one with a type', { body: { errorType: 'x', message: 'no such AP' } }, failed(200, 'no such AP')],
    ['no answer', { body: '', type: 'text/plain' }, failed(200)],
    ['an answer without the list', { body: { output: { 'total-count': 45 } } }, failed(200)],
    ['an answer of another form', { body: { output: { 'ap-metadata': 5 } } }, expect.any(TypeError)],
  ])('by %s is rejected, and can be asked again at once', async (_name, fault, expected) => {
    const session = await openHeron();
    const { service, store } = session;
    await service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2$', ...fault });
    await expect(store.tenant.aps.getApList()).rejects.toEqual(expected);
    // Not forced, yet it succeeds: a failure is not kept for a minute as an answer is, and the
    // fault was used up by the first request.
    expect(await store.tenant.aps.getApList()).toMatchObject({ totalCount: 45 });
  });

  it('is told to the usage metrics alone, a failed change to the message centre', async () => {
    const { service, store } = await openHeron();
    // sendError is replaced and does nothing, while the error handler below is only watched and
    // still runs.
    const sendError = vi.spyOn(TestBed.inject(BpmService), 'sendError').mockReturnValue();
    const errorHandler = vi.spyOn(TestBed.inject(MessageCenter), 'defaultErrorHandler');
    // The path matches the question and the change alike, and times allows one failure for each.
    await service.control('POST', 'faults', { method: 'POST', path: 'alarm/_operations', status: 503, times: 2 });
    const error = expect.objectContaining({ status: 503 }) as RequestFailed;
    await expect(store.tenant.alarm.alarmList()).rejects.toEqual(error);
    expect(sendError).toHaveBeenCalledExactlyOnceWith({ displayed: false, error });
    expect(errorHandler).not.toHaveBeenCalled();
    await expect(store.tenant.alarm.tenantAlarmClearAction({ alarmId: ['1'] })).rejects.toEqual(error);
    expect(errorHandler).toHaveBeenCalledExactlyOnceWith(error);
    // The count still stems from the question, so the failed change was not told to the metrics a
    // second way.
    expect(sendError).toHaveBeenCalledOnce();
  });
});
