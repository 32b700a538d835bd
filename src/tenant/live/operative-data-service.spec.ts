/*
 * Runs the refresh methods of the tenant tree against a simulated service and checks what they
 * leave in the tree. A test opens its own session, takes a node from the store, awaits its
 * `refresh` and reads the values from that node or its neighbours. Where the ordinary answers
 * don't do, a fault posted through `service.control` replaces, delays or drops the answer to a
 * matching request; it must be posted before the refresh that is to meet it. The later groups
 * cover sharing one request among callers, failures, and what a reload of the tree keeps.
 */
import { TestBed } from '@angular/core/testing';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { waitFor } from '../../testing/wait-for';
import { DataAccess, NcsREST } from '../data-access';
import { MessageCenter } from '../message-center';
import { openTenant, type TenantSession } from '../testing/tenant-session';

/**
 * The part of the service's record of requests that the count needs; the addresses themselves are
 * not looked at.
 */
interface Requests {
  requests: { address: string }[];
}

/**
 * Counts what has reached the service, not what was called in the client, so calls that share a
 * request count once. The path is encoded because it travels inside a query.
 */
async function requestsFor({ service }: TenantSession, path: string): Promise<number> {
  return (await service.control<Requests>('GET', `requests?path=${encodeURIComponent(path)}`)).requests.length;
}

describe('live values of the demo world', () => {
  it('tells the state of every venue', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const { venue: venues } = store.tenant.venues;
    await venues.refresh();
    // The codes stand in the order of the venues in the tree, so a venue added to the demo world
    // changes this list.
    expect(venues.map(({ statusCode }) => statusCode)).toEqual([
      'requires-attention',
      'all-good',
      'temporarily-degraded',
      'setup-phase',
      'all-good',
      'setup-phase',
    ]);
    // One answer brings both the code and the counts: here 9 operational and 3 critical APs. The
    // next line reaches the same venue by way of an AP, which must see the new code too.
    expect(venues[0]!.state).toEqual({ UI1xxx: 0, UI2xxx: 9, UI3xxx: 3, UI4xxx: 0 });
    expect(venues[0]!.aps.ap[0]!.venue.statusCode).toBe('requires-attention');

    const lakeside = venues.byId('Lakeside_v03')!;
    // A refresh resolves with the node itself, not with a copy. The values of this one venue go to
    // its `status` node, apart from the `statusCode` that the list fills.
    expect(await lakeside.status.refresh()).toBe(lakeside.status);
    expect(lakeside.status).toMatchObject({ status: 'temporarily-degraded', wlanCount: 3, apsCount: 8, UI4xxx: 1 });
  });

  it('tells how an AP works, with its radios by band', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const { states } = store.tenant.aps.ap.byId('501700001002')!;
    await states.refresh();
    expect(states).toMatchObject({
      serialNumber: '501700001002',
      statusCode: '2000',
      details: { macAddress: '02:00:5E:10:00:02', fwVersion: '18.02.100', numClients: 5 },
      radios: { radio: { '2.4 GHz': { rfChannel: 6 }, '5 GHz': { rfChannel: 36, rfBandwidth: '80 MHz' } } },
    });
    // Without force, the second call would get the outcome of the first and write nothing. Filling
    // the radios twice must still leave two bands.
    await states.refresh({ forceRefresh: true });
    expect(Object.keys(states.radios!.radio)).toEqual(['2.4 GHz', '5 GHz']);

    // An answer with `radio: null` has to remove the radios that the earlier answers wrote. Were
    // old values merely overlaid, the two bands would survive here.
    const body = { 'vantel-tnb:ap': { states: { 'status-code': '2000', radios: { radio: null } } } };
    await service.control('POST', 'faults', { method: 'GET', path: 'ap/501700001002', body });
    await states.refresh({ forceRefresh: true });
    expect(states.radios).toBeUndefined();
  });

  it('tells how an LTE AP gets its time', async () => {
    const { store } = await openTenant('lena@example.com', 'quarry');
    const { states } = store.tenant.aps.ap.byId('501729000002')!;
    await states.refresh();
    expect(states.lteDetails).toMatchObject({ timingSourceIp: '10.30.0.1', timingSyncStatus: 'Synchronized' });
  });

  it('puts clear text in place of masked secrets', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const { services, tenantSuppliedServices } = store.tenant;
    const staff = services.wlanService.byId('Staff_n01')!;
    expect(staff.pskPassphrase).toBe('*****');
    // The node that is refreshed is only the handle: the clear text lands in `pskPassphrase` of
    // the network beside it. The network without a passphrase has no such handle at all.
    await staff.pskPassphraseClear!.refresh();
    expect(staff.pskPassphrase).toBe('blue-kettle-42');
    expect(services.wlanService.byId('Welcome_n03')!.pskPassphraseClear).toBeUndefined();

    await services.recoveryService.recoveryWlanPskClear!.refresh({ forceRefresh: true });
    expect(services.recoveryService.recoveryWlanPsk).toBe('recover-heron-1');

    const { connectorToAuthenticationService: connectors, connectorToAccountingService: accounting } =
      tenantSuppliedServices.auxiliaryAccessServices;
    expect(await connectors.refresh()).toBe(connectors);
    await accounting.refresh();
    expect(connectors.byId('radius_main')).toMatchObject({
      serverInfo: { sharedSecret: 'main-key-1' },
      secondaryServerInfo: { sharedSecret: 'main-key-2' },
    });
    // This server has a secondary one without a secret. Filling in the secrets must not invent a
    // `sharedSecret` there, while the primary one gets its own.
    expect(connectors.byId('radius_lab')).toMatchObject({ serverInfo: { sharedSecret: 'lab-key' } });
    expect(connectors.byId('radius_lab')!.secondaryServerInfo).not.toHaveProperty('sharedSecret');
    expect(accounting.byId('acct_main')).toMatchObject({ serverInfo: { sharedSecret: 'acct-key' } });
  });

  it('names the addresses of stored pictures', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { floorplans } = store.tenant.venues.venue.byId('Main_Hall_v01')!;
    await floorplans.refresh();
    // An entity that was changed may lack its pictures until they are asked for again.
    await floorplans.floorplan[0]!.cloneForUpdate().submit({ shallRefreshData: false });
    await floorplans.refresh();
    const pictures = `${service.address}/na/pictures/`;
    // Two floor plans are expected, both with an address below that of the running service. The
    // beginning is compared and the rest left open.
    expect(floorplans.floorplan.map(({ image }) => image.uri)).toEqual([
      expect.stringContaining(pictures),
      expect.stringContaining(pictures),
    ]);

    const network = store.tenant.services.wlanService.byId('Free_Wi-Fi_n05')!;
    const portals = store.tenant.services.auxiliaryAccessServices.guestAccessPortalService;
    await network.refresh();
    await portals.byId('Free_Wi-Fi_n05')!.cloneForUpdate().submit({ shallRefreshData: false });
    const page = portals.byId('Free_Wi-Fi_n05')!.webpagePackage;
    await network.refresh();
    expect(page.logo.uri).toContain(pictures);

    const banner = { name: 'sea', data: 'iVBORw0KGgo=' };
    await page.topImage.upload({ topImage: { name: page.logo.name!, topImage: [banner] } });
    await network.networkImg.refresh();
    // Matching against an array also checks its length, so the upload must have led to exactly one
    // banner. Its address comes from the refresh of `networkImg`, not from that of the network,
    // which brings the logos.
    expect(page.topImage).toMatchObject([{ name: 'sea', image: { name: 'sea' } }]);
    expect(page.topImage[0]!.image!.uri).toContain(pictures);
    await page.topImage[0]!.delete();
  });

  it('lists what the service itself knows by an id', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // The guest is known from this answer alone. Finding it with `byId('1')` shows that the list
    // was given `id` as its key when it was added to the tree.
    const body = { collection: { 'vantel-tnb:guest-data': [{ id: '1' }] } };
    await service.control('POST', 'faults', { method: 'GET', path: '/guests/guest-data', body });
    await store.tenant.guests.guestsData.refresh();
    expect(store.tenant.guests.guestsData.byId('1')).toMatchObject({ id: '1' });
  });

  it('tells whether the support may look in', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const { delegatedToCustomerSupport: access } = store.tenant.accountAdministration;
    await access.refresh();
    expect(access.delegatedToCustomerSupport).toBe(false);
    await store.tenant.accountAdministration.inviteSupport();
    // The first refresh was less than a minute ago, so without force the old `false` would still
    // stand after the invitation.
    await access.refresh({ forceRefresh: true });
    expect(access.delegatedToCustomerSupport).toBe(true);
  });
});

describe('refreshing', () => {
  it('asks once a minute, and again when forced', async () => {
    const session = await openTenant('anna@example.com', 'heron');
    const { venue: venues } = session.store.tenant.venues;
    const requests = () => requestsFor(session, 'venues/venue/state');
    // Both calls are made before an answer can arrive, so the second joins the request of the
    // first. With the third call, which falls within the minute, there are three calls and one
    // request.
    const [first, second] = await Promise.all([venues.refresh(), venues.refresh()]);
    expect(second).toBe(first);
    expect(await venues.refresh()).toBe(first);
    expect(await requests()).toBe(1);
    await venues.refresh({ forceRefresh: true });
    expect(await requests()).toBe(2);
    // Holds the clock one millisecond past the minute: 60,001 ms against a limit of 60,000. The
    // call that follows is not forced, yet has to send the third request. The real clock is back
    // before the requests are counted.
    const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_001);
    await venues.refresh();
    clock.mockRestore();
    expect(await requests()).toBe(3);
  });

  it('lets an answer that was overtaken change nothing', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { status } = store.tenant.venues.venue.byId('Lakeside_v03')!;
    const old = { 'vantel-tnb:state': { status: 'all-good' } };
    // The first request meets this fault and is answered 100 ms late with `all-good`; the forced
    // one after it gets the ordinary answer at once. Awaiting `slow` before the check matters:
    // only then has the outdated answer arrived and had its chance to overwrite the newer one.
    await service.control('POST', 'faults', { method: 'GET', path: 'Lakeside_v03/state', body: old, delay: 100 });
    const slow = status.refresh();
    await status.refresh({ forceRefresh: true });
    await slow;
    expect(status.status).toBe('temporarily-degraded');
  });

  const page = '<!DOCTYPE html><p>Sorry</p>';
  const errors = { error: [{ 'error-message': 'No such thing' }] };
  // A matcher in the guise of a string: it is handed to `RequestFailed` as the address, so the
  // comparison accepts whatever address contains this path.
  const url = expect.stringContaining('venues/venue/state') as string;
  const failed = (status: number, message?: string) => new RequestFailed(status, url, message);
  // A lost connection has no status and is told as 0. An empty answer and a page both arrive with
  // status 200, but hold no values and so must fail as well.
  it.each([
    ['an ended session', { status: 401 }, new SessionEnded()],
    ['a page in place of an error', { status: 500, body: page, type: 'text/html' }, failed(500)],
    ['a service that is down', { status: 503 }, failed(503)],
    ['a refusal', { status: 400, body: { errors } }, failed(400, 'No such thing')],
    ['a lost connection', { drop: true }, failed(0)],
    ['an empty answer', { body: '' }, failed(200)],
    ['a page in place of an answer', { body: page, type: 'text/html' }, failed(200)],
  ])('rejects with %s, and asks again the next time', async (_, fault, failure) => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { venue: venues } = store.tenant.venues;
    await service.control('POST', 'faults', { method: 'GET', path: 'venues/venue/state', ...fault });
    // One fault is enough for two callers, since they share the request; both must be told of the
    // failure.
    const waiters = await Promise.allSettled([venues.refresh(), venues.refresh()]);
    expect(waiters).toEqual(Array(2).fill({ status: 'rejected', reason: failure }));
    expect(venues[0]!.statusCode).toBeUndefined();
    // Not forced, and well within the minute: a failed request must not count as a recent refresh,
    // or the venues would stay without values until the minute is over.
    await venues.refresh();
    expect(venues[0]!.statusCode).toBe('requires-attention');
  });
});

describe('a reload', () => {
  it('keeps what is known of each entity, and asks for it anew at the next refresh', async () => {
    const session = await openTenant('anna@example.com', 'heron');
    const { store } = session;
    // A reload puts new nodes in the tree, so the entities are looked up anew at each use. A venue
    // held from before would show the old tree and prove nothing.
    const venue = () => store.tenant.venues.venue.byId('Main_Hall_v01')!;
    const ap = () => store.tenant.aps.ap.byId('501700001002')!;
    await Promise.all([store.tenant.venues.venue.refresh(), venue().floorplans.refresh(), ap().states.refresh()]);
    // Cloned, so that the values from before the reload can't change along with the tree.
    const known = () =>
      structuredClone([venue().statusCode, venue().state, venue().floorplans.floorplan[0]!.image.uri]);
    const before = known();
    // The text compares the order of the values too. The `_status` of the node stays out of it,
    // being not enumerable.
    const apBefore = JSON.stringify(ap().states);

    await store.refreshData();
    expect(known()).toEqual(before);
    expect(JSON.stringify(ap().states)).toBe(apBefore);
    expect(ap().venue.statusCode).toBe('requires-attention');

    // The reload carries the values over but not the minute: a plain refresh sends one more
    // request. The count is taken just before, so that earlier requests don't matter.
    const asked = await requestsFor(session, 'venues/venue/state');
    await store.tenant.venues.venue.refresh();
    expect(await requestsFor(session, 'venues/venue/state')).toBe(asked + 1);
  });

  it('keeps the states of an AP that somebody has moved to another venue', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const ap = () => store.tenant.aps.ap.byId('501700001002')!;
    await ap().states.refresh();
    const dataAccess = TestBed.inject(DataAccess);
    const venues = 'api/running/tenants/tenant/heron/venues/venue';
    // The move goes straight to the service, past the tree, as if made in another session. The
    // tree learns of it at the reload.
    await dataAccess.delete(`${venues}/Main_Hall_v01/aps/ap/501700001002`);
    const moved = { ap: { 'serial-number': '501700001002' } };
    await dataAccess.post(`${venues}/Old_Town_v05/aps`, moved, { ContentType: NcsREST.data });
    await store.refreshData();
    // The 5 clients can only stem from the refresh before the move, as nothing has asked for the
    // states since. So the states follow the serial number and not the place in the tree.
    expect(ap()).toMatchObject({ venue: { name: 'Old_Town_v05' }, states: { details: { numClients: 5 } } });
  });

  it('doesn’t lose the answer that comes after it', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // With half a second of delay the answer comes when the reload is through. It was asked for by
    // a node of the old tree and has to be written to the matching node of the new one.
    await service.control('POST', 'faults', { method: 'GET', path: 'venues/venue/state', delay: 500 });
    const late = store.tenant.venues.venue.refresh();
    await store.refreshData();
    await late;
    expect(store.tenant.venues.venue[0]!.statusCode).toBe('requires-attention');
  });

  it('puts the masks back over secrets', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const network = () => store.tenant.services.wlanService.byId('Staff_n01')!;
    await network().pskPassphraseClear!.refresh();
    // Unlike other live values, clear text must not outlast a reload: what the service sends with
    // the tree, the mask, wins.
    await store.refreshData();
    expect(network().pskPassphrase).toBe('*****');
  });
});

describe('values that no screen asks for yet', () => {
  // The path is a pattern, and `$` ties it to the end of the address, so requests that go on after
  // `client-data` don't meet the fault.
  const clients = { method: 'GET', path: 'clients/client-data$' };

  it('names the place of each client in a list', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { clientData } = store.tenant.clients;
    // Three cases: ids found in the tree become display names (`Old_Town_v05` gives "Old Town");
    // an unknown venue keeps its id, and a name sent for the AP is used as it is; an unknown
    // serial number without a name gives "N/A".
    const rows = [
      { 'mac-address': '02:C1', venue: 'Old_Town_v05', wlan: 'Staff_n01', 'ap-serial-number': '501700001037' },
      { 'mac-address': '02:C2', venue: 'Gone', 'ap-name': 'Front' },
      { 'mac-address': '02:C3', 'ap-serial-number': 'unknown' },
    ];
    const body = { collection: { 'vantel-tnb:client-data': rows } };
    await service.control('POST', 'faults', { ...clients, body });
    expect(await clientData.refresh()).toBe(clientData);
    expect(clientData).toMatchObject([
      { venueDisplayName: 'Old Town', wlanDisplayName: 'Staff', apName: 'OldTown-AP-1' },
      { venueDisplayName: 'Gone', apName: 'Front' },
      { apName: 'N/A' },
    ]);
    expect(clientData.byId('02:C2')).toBe(clientData[1]);

    await service.control('POST', 'faults', { ...clients, status: 503 });
    // A list is emptied before its request is sent, so after a failure it has no rows rather than
    // outdated ones.
    await expect(clientData.refresh({ forceRefresh: true })).rejects.toMatchObject({ status: 503 });
    expect(clientData).toHaveLength(0);
  });

  it('reads answers that come as key paths and values', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { clients: ofTenant } = store.tenant;
    const start = '/tenants/tenant{heron}/clients/client-data{02:C1}/';
    // One row comes as a flat list of paths. What follows the key in braces is taken apart at the
    // slashes: `traffic/rx-bytes` with 7 becomes `traffic: { rxBytes: 7 }`.
    const row = [
      { keypath: `${start}mac-address`, value: '02:C1' },
      { keypath: `${start}traffic/rx-bytes`, value: 7 },
    ];
    const body = { number_of_elements_per_result: 2, results: [row] };
    await service.control('POST', 'faults', { ...clients, body });
    await ofTenant.clientData.refresh();
    expect(ofTenant.clientData).toMatchObject([{ macAddress: '02:C1', traffic: { rxBytes: 7 } }]);
    // Refreshing the list also sets the total on the node above it: one row, so 1. The type of
    // that node doesn't declare it, hence the check by name.
    expect(ofTenant).toHaveProperty('totalCount', 1);
  });

  it('settles the states of all APs with one answer, also of those that it lacks', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { ap: aps } = store.tenant.venues.venue.byId('Old_Town_v05')!.aps;
    const [first, second] = aps;
    const states = { 'status-code': '3004', details: { 'num-clients': 2, 'mesh-role': 'root' } };
    const venue = [{ name: 'Old_Town_v05', aps: { ap: [{ 'serial-number': first!.serialNumber, states }] } }];
    // The bracket is escaped because the path is a pattern; it stands for the literal bracket in
    // the address.
    const fault = { method: 'GET', path: 'select=venues/venue\\(' };
    await service.control('POST', 'faults', { ...fault, body: { 'vantel-tnb:tenant': { venues: { venue } } } });
    // Not awaited, and called before the two below: it makes the states of each AP wait for this
    // one answer, so their own calls join it. The second AP is missing from the answer and must be
    // settled all the same.
    const answer = aps.refresh();
    expect(await Promise.all([first!.states.refresh(), second!.states.refresh()])).toEqual([
      first!.states,
      second!.states,
    ]);
    expect(await answer).toBe(aps);
    expect(first!.states).toMatchObject({ statusCode: '3004', details: { numClients: 2, meshRole: 'root' } });

    await service.control('POST', 'faults', { ...fault, status: 401 });
    // The force applies to the list alone; the unforced call for the second AP still joins the new
    // request and so shares its failure.
    const waiters = [aps.refresh({ forceRefresh: true }), second!.states.refresh()];
    expect(await Promise.allSettled(waiters)).toEqual(
      Array(2).fill({ status: 'rejected', reason: new SessionEnded() }),
    );
  });

  it('tells the usage metrics alone of failures that nobody needs to see', async () => {
    const session = await openTenant('anna@example.com', 'heron');
    const shown = vi.spyOn(TestBed.inject(MessageCenter), 'defaultErrorHandler');
    await expect(session.store.tenant.clientCount.refresh()).rejects.toMatchObject({ status: 501 });
    // The caller has the failure before the report is sure to have reached the service, so the
    // count is polled.
    await waitFor(async () => expect(await requestsFor(session, 'collect/v1')).toBe(1));
    expect(shown).not.toHaveBeenCalled();
    // The counterexample: the same status from a node whose failures are not kept quiet is shown
    // to the user, once.
    await expect(session.store.tenant.apStatus.refresh()).rejects.toMatchObject({ status: 501 });
    expect(shown).toHaveBeenCalledOnce();
  });
});
