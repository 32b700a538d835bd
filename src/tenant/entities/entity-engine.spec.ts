/*
 * Follows changes from the copy to the service and back into the tree, above all where answers
 * overlap or fail. A change sends a request, reads the entity anew and puts the result into the
 * tree that is there by then; a deletion sends one request and takes the entity out. The tests
 * steer the service through faults, which delay or replace answers, and judge by its documents,
 * its request log and the tree. Where order matters, a test waits with isAskedFor until a request
 * has arrived.
 */
import { TestBed } from '@angular/core/testing';
import { ItemGone } from '../../reference/item-gone';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { Analytics } from '../analytics';
import { Logger } from '../logger';
import { MessageCenter } from '../message-center';
import { openTenant, sendElsewhere } from '../testing/tenant-session';

const LAKESIDE = 'api/running/tenants/tenant/heron/venues/venue/Lakeside_v03';
const withoutLoad = { shallRefreshData: false };

describe('changing an entity', () => {
  it('renames a venue: the tree follows at once and keeps what else it knows of the venue', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    // Looks the venue up again at each use, since the tree may hold another object after a change.
    const lakeside = () => store.tenant.venues.venue.byId('Lakeside_v03')!;
    const [ap] = lakeside().aps.ap;
    // Brings the status of the venues into the tree, so that the rename has something it could
    // lose.
    await store.tenant.venues.venue.refresh();
    const edit = lakeside().cloneForUpdate();
    edit.displayName = 'Lake "side" & more';
    await edit.submit({ shallRefreshData: false });
    expect(lakeside().displayName).toBe('Lake "side" & more');
    // The same access point object as before, so references held elsewhere stay good.
    expect(lakeside().aps.ap[0]).toBe(ap);
    expect(ap!.venue).toMatchObject({ displayName: 'Lake "side" & more', statusCode: 'temporarily-degraded' });
    // The change replaces the venue whole at the service, so the time zone is still there only
    // because it was sent along with the name.
    expect(await ask(LAKESIDE)).toMatchObject({
      'vantel-tnb:venue': { 'display-name': 'Lake "side" & more', timezone: 'Europe/Tallinn' },
    });
  });

  it('leaves a venue the networks that are turned on while it is being read anew', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const lakeside = () => store.tenant.venues.venue.byId('Lakeside_v03')!;
    await service.control('POST', 'faults', { method: 'GET', path: '/Lakeside_v03', delay: 300 });
    // Not awaited: the change stays open while its reading is delayed, which leaves time to turn a
    // network on.
    const renamed = lakeside().cloneForUpdate().submit({ shallRefreshData: false });
    await service.isAskedFor('/Lakeside_v03');
    const references = lakeside().tenantServicesRefs.accessServiceProfileRef;
    await references.create({ serviceProfileRef: 'Welcome_Test_n04' }).submit({ shallRefreshData: false });
    // Only now has the delayed answer been taken in, so the network is looked for after the moment
    // at which it could have been lost.
    await renamed;
    expect(lakeside().tenantServicesRefs.accessServiceProfileRef.byId('Welcome_Test_n04')).toBeDefined();
  });

  it('changes the tree that is there now, though the copy comes from the one before', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const edit = store.tenant.venues.venue.byId('Lakeside_v03')!.cloneForUpdate();
    // Puts a new tree in place of the one the copy was taken from; submit has to find the venue in
    // the new one by its key.
    await store.refreshData();
    edit.displayName = 'Lake';
    await edit.submit({ shallRefreshData: false });
    expect(store.tenant.venues.venue.byId('Lakeside_v03')!.displayName).toBe('Lake');
  });

  it('is not taken back by the answer to a load that began before it', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    await service.control('POST', 'faults', { method: 'GET', path: 'tenant/heron.deep', delay: 300 });
    // The load starts first and its answer comes 300 ms late, so the change is finished before it.
    // Awaiting it here would remove the overlap.
    const load = store.refreshData();
    const edit = store.tenant.venues.venue.byId('Lakeside_v03')!.cloneForUpdate();
    edit.displayName = 'Lake';
    await edit.submit({ shallRefreshData: false });
    await load;
    expect(store.tenant.venues.venue.byId('Lakeside_v03')!.displayName).toBe('Lake');
  });

  it('takes nothing for done that the service did not do', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // Kept to compare by identity at the end: a failed change must neither alter the tree nor set
    // off a load that replaces it.
    const before = store.tenant;
    const handler = vi.spyOn(TestBed.inject(MessageCenter), 'defaultErrorHandler').mockResolvedValue(undefined);
    // Three ways to fail: the session is over, a page of HTML comes with status 200 instead of
    // data, and the service is unavailable. The second shows that a good status alone is not taken
    // for success.
    const faults = [
      { fault: { status: 401 }, reason: SessionEnded },
      { fault: { body: '<!doctype html><title>Sign in</title>' }, reason: RequestFailed },
      { fault: { status: 503 }, reason: RequestFailed },
    ];
    for (const { fault, reason } of faults) {
      // Twice, once for the change and once for the deletion, and with any method, so that both
      // fail in the same way.
      await service.control('POST', 'faults', { method: '*', path: '/venue/Lakeside_v03$', times: 2, ...fault });
      const lakeside = store.tenant.venues.venue.byId('Lakeside_v03')!;
      await expect(lakeside.cloneForUpdate().submit()).rejects.toBeInstanceOf(reason);
      await expect(lakeside.delete()).rejects.toBeInstanceOf(reason);
    }
    // Two entries for each RequestFailed and none for the 401: the end of a session doesn't go
    // through this handler.
    expect(handler.mock.calls.map(([error]) => (error as RequestFailed).status)).toEqual([200, 200, 503, 503]);
    expect(store.tenant).toBe(before);
    expect(store.tenant.venues.venue.byId('Lakeside_v03')).toBeDefined();
  });

  it('replaces an entity whole, or patches it on request, without the key that the address holds', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // Empties the log, so that requests from opening the tenant don't count.
    await service.control('DELETE', 'requests');
    for (const forcePatch of [true, false]) {
      const edit = store.tenant.aps.ap.byId('501700001001')!.cloneForUpdate();
      await edit.submit({ forcePatch, shallRefreshData: false });
    }
    const log = 'requests?path=aps/ap/501700001001$';
    const { requests } = await service.control<{ requests: { method: string; body: { ap: object } }[] }>('GET', log);
    // A patch leaves out the serial number, which the address already holds; a replacement carries
    // it.
    expect(requests.map(({ method, body }) => [method, 'serial-number' in body.ap])).toEqual([
      ['PATCH', false],
      ['PUT', true],
    ]);
  });

  it('reads an entity on request, and leaves the tree as it is', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const venues = store.tenant.venues.venue;
    // The service answers with another name than the tree has, so the two expectations below can
    // tell the answer from the tree.
    await service.control('POST', 'faults', {
      method: 'GET',
      path: '/venue/Lakeside_v03',
      body: { 'vantel-tnb:venue': { name: 'Lakeside_v03', 'display-name': 'Lake' } },
    });
    // Resolves to a pair: the entity with the tree's names, and the list it was asked of.
    expect(await venues.get('Lakeside_v03')).toEqual([{ name: 'Lakeside_v03', displayName: 'Lake' }, venues]);
    expect(venues.byId('Lakeside_v03')!.displayName).toBe('Lakeside');
    await expect(venues.get('Nowhere')).rejects.toMatchObject({ status: 404 });
  });

  it('reaches entities whatever their keys hold', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    // Signs that would split or change an address if they went in as they are. The "%2F" has to be
    // encoded once more, or it would be read as a slash.
    const key = 'a\\b/c?d#e%2F f';
    const groups = () => store.tenant.venues.venue.byId('Lakeside_v03')!.apGroups.apGroup;
    await groups().create({ name: key, displayName: 'Odd' }).submit({ shallRefreshData: false });
    await groups().byId(key)!.delete({ shallRefreshData: false });
    expect(groups().byId(key)).toBeUndefined();
    expect(await ask(`${LAKESIDE}/ap-groups`)).toEqual({ 'vantel-tnb:ap-groups': { 'ap-group': [] } });
  });

  it('tells the usage analytics the address of the kind, of new ones and of those it reads that of their list', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const events = vi.spyOn(TestBed.inject(Analytics), 'trackEvent');
    const groups = () => store.tenant.venues.venue.byId('Lakeside_v03')!.apGroups.apGroup;
    await groups().create({ name: 'Pier', displayName: 'Pier' }).submit(withoutLoad);
    await groups().get('Pier');
    await groups().byId('Pier')!.cloneForUpdate().submit(withoutLoad);
    await groups().byId('Pier')!.delete(withoutLoad);
    // Braces stand where the keys were, so the key "Pier" doesn't reach the analytics.
    const list = 'tenants/tenant/{name}/venues/venue/{name}/ap-groups/ap-group';
    // Creating gives a POST and a GET, reading one GET, changing a PUT and a GET, and deleting a
    // DELETE alone.
    expect(events.mock.calls.map(([, action]) => action)).toEqual([
      `[POST] ${list}`,
      `[GET] ${list}`,
      `[GET] ${list}`,
      `[PUT] ${list}/{name}`,
      `[GET] ${list}`,
      `[DELETE] ${list}/{name}`,
    ]);
  });

  it('logs what it sends without the secrets in it', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    // Runs whether the test passes or fails, so that neither the silenced console nor what is in
    // localStorage reaches the next test.
    onTestFinished(() => {
      vi.restoreAllMocks();
      localStorage.clear();
    });
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    TestBed.inject(Logger).setLogLevel(5);
    const lines = vi.spyOn(console, 'debug').mockImplementation(() => undefined);
    const serverInfo = { ipAddress: '10.1.1.1', port: 1812, sharedSecret: 'oak-door-7' };
    const connectors = store.tenant.tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService;
    await connectors.create({ name: 'radius_new', serverInfo }).submit();
    const log = JSON.stringify(lines.mock.calls);
    // Shows that the body was logged at all; without this, an empty log would satisfy the next
    // expectation.
    expect(log).toContain('10.1.1.1');
    expect(log).not.toContain('oak-door-7');
  });
});

describe('a copy that is read for a change', () => {
  const name = 'Lakeside_v03';
  // Changes the venue at the service without the store knowing, as another user would.
  const rename = (displayName: string) => sendElsewhere('patch', LAKESIDE, { venue: { 'display-name': displayName } });

  it('holds what the service has at that moment, as the tree then does, also where a load brings what was before', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const old = store.tenant.venues.venue.byId(name)!;
    // The load is asked for before the rename and answers after 200 ms, while the reading for the
    // copy takes 300 ms. So the load lands in the middle of the reading, possibly with the old
    // name.
    await service.control('POST', 'faults', { method: 'GET', path: 'tenant/heron.deep', delay: 200 });
    const load = store.refreshData();
    await service.isAskedFor('tenant/heron.deep');
    await rename('Lake');
    await service.control('POST', 'faults', { method: 'GET', path: `venue/${name}`, delay: 300 });
    const edit = await old.readForUpdate();
    await load;
    expect(edit).toMatchObject({ displayName: 'Lake', timezone: 'Europe/Tallinn' });
    await rename('Shore');
    // Called on an object from before the load, and still the tree of now has to follow.
    await old.readForUpdate();
    expect(store.tenant.venues.venue.byId(name)!.displayName).toBe('Shore');
  });

  it('is refused where somebody else has deleted the entity, which the tree then lacks, too', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const ap = () => store.tenant.aps.ap.byId('501700001001');
    // A status of 500 doesn't say that the entity is gone, so the access point has to stay in the
    // tree.
    await service.control('POST', 'faults', { method: 'GET', path: '501700001001', status: 500 });
    await expect(ap()!.readForUpdate()).rejects.toBeInstanceOf(RequestFailed);
    expect(ap()).toBeDefined();
    await sendElsewhere('delete', ap()!.getServerPath());
    // Told apart from other failures by its own class, and the tree drops the access point without
    // a load.
    await expect(ap()!.readForUpdate()).rejects.toBeInstanceOf(ItemGone);
    expect(ap()).toBeUndefined();
  });
});
