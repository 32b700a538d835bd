/*
 * Exercises the load of the whole tenant: who shares a request, which answer wins when several are
 * under way, and what remains after a failure or a sign-out. Each test opens a tenant, which
 * brings a first tree, then plants delays or faults for the next load and compares trees by
 * identity. A successful load puts a new object in place, so `toBe` tells whether the tree was
 * replaced.
 */
import { GlobalValuesService } from './global-values-service';
import { TestBed } from '@angular/core/testing';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import { MessageCenter } from './message-center';
import { openTenant } from './testing/tenant-session';

/**
 * Picks out the load of the whole tenant by its query. The path is a pattern, so the question mark
 * has to be escaped.
 */
const load = { method: 'GET', path: '/tenants/tenant/heron\\?deep' };
const errorEntry = { error: [{ 'error-message': 'bad' }] };
const url = expect.stringContaining('/tenants/tenant/heron?deep') as string;
const failed = (status: number, message?: string) => new RequestFailed(status, url, message);
const page = '<!DOCTYPE html><title>Sign in</title>';

describe('the load of a tenant', () => {
  it('is shared by who asks meanwhile and afterwards, and sent anew for a reload', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const before = store.tenant;
    // Clears the record of requests, so that the load made on opening isn't counted below.
    await service.control('DELETE', 'requests');
    // The reload comes first and the two `loadData` calls join it. In the other order the reload
    // would give up the load under way and send a second one.
    const trees = await Promise.all([store.refreshData(), store.loadData(), store.loadData()]);
    trees.push(await store.loadData());
    // Four results collapse into a set of one: all callers got the very tree that the store now
    // holds.
    expect(new Set(trees)).toEqual(new Set([store.tenant]));
    expect(store.tenant).not.toBe(before);
    expect(await service.control('GET', 'requests?path=heron%5C%3Fdeep')).toMatchObject({
      requests: [{ status: 200 }],
    });
  });

  it('lets the tenant be chosen that it brought, and no other', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    expect(['heron', 'fern', ''].map((name) => store.selectTenant(name))).toEqual([true, false, false]);
    expect(store.getManagedTenants()).toEqual([store.tenant]);
  });

  it('gives everybody the newest tenant when its answer comes before an older one', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const old = { 'vantel-tnb:tenant': { name: 'old' } };
    // The delay holds back the first of the two loads, so the second, sent right after it, is
    // answered first.
    await service.control('POST', 'faults', { ...load, delay: 300, body: old });
    const overtaken = store.refreshData();
    const newest = await store.refreshData();
    expect(newest.name).toBe('heron');
    // Whoever asked for the overtaken load isn't rejected but gets the newer tree.
    expect(await overtaken).toBe(newest);
    expect(store.tenant).toBe(newest);
  });

  it('brings nothing of a forgotten tenant back', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    await service.control('POST', 'faults', { ...load, delay: 200 });
    const late = store.refreshData();
    store.forgetTenant();
    await expect(late).rejects.toBeInstanceOf(SessionEnded);
    // Waits beyond the delay of 200 ms, so that a late answer would have had time to fill the
    // emptied tree.
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(store.tenant.venues.venue).toHaveLength(0);
    expect((await store.loadData()).venues.venue).toHaveLength(6);
  });

  it('tells the user of a failure once, and not when it was overtaken', async () => {
    const { service, store } = await openTenant('anna@example.com', 'heron');
    const told = vi.spyOn(TestBed.inject(MessageCenter), 'loadingTenantError');
    // Both loads would fail, but the first is no longer the newest when its failure is handled,
    // and `fetchTenant` tells the user only of the newest.
    await service.control('POST', 'faults', { ...load, times: 2, status: 500 });
    await Promise.allSettled([store.refreshData(), store.refreshData()]);
    expect(told).toHaveBeenCalledTimes(1);
  });

  // Here a page or an empty reply is a failure even with status 200, whereas `DataAccess` by
  // itself lets both through. The last two rows get past the request and fail only while the tree
  // is built, so they end with some other error than `RequestFailed`.
  it.each([
    ['401', { status: 401 }, new SessionEnded()],
    ['403', { status: 403 }, new SessionEnded()],
    ['503', { status: 503 }, failed(503)],
    ['a failure with a page', { status: 500, body: page, type: 'text/html' }, failed(500)],
    ['one error document', { status: 400, body: { errors: errorEntry } }, failed(400, 'bad')],
    ['the other error document', { status: 400, body: { 'vantel-tnb:errors': errorEntry } }, failed(400, 'bad')],
    ['a lost connection', { drop: true }, failed(0)],
    ['a page', { body: page, type: 'text/html' }, failed(200)],
    ['an empty reply', { body: '' }, failed(200)],
    ['something else', { body: { 'vantel-tnb:venue': {} } }, expect.any(Error) as unknown],
    ['a tenant that is none', { body: { 'vantel-tnb:tenant': { venues: { venue: [null] } } } }, expect.any(Error)],
  ])(
    'fails for all who wait when it is answered by %s; the tree stays, and the next load is sent',
    async (_, fault, reason) => {
      const { service, store } = await openTenant('anna@example.com', 'heron');
      const tree = store.tenant;
      await service.control('POST', 'faults', { ...load, delay: 50, ...fault });
      // `loadData` joins the reload, so one fault has to reject both with the same reason.
      const results = await Promise.allSettled([store.refreshData(), store.loadData()]);
      const expected = { status: 'rejected', reason };
      expect(results).toEqual([expected, expected]);
      expect(store.tenant).toBe(tree);
      expect(tree.aps.ap).toHaveLength(45);
      // A failed load isn't kept as the current one: this call sends a new request, which the
      // fault no longer touches.
      expect((await store.loadData()).name).toBe('heron');
      expect(store.tenant).not.toBe(tree);
    },
  );

  it('sets the features anew', async () => {
    const { service, store } = await openTenant('lena@example.com', 'quarry');
    const features = TestBed.inject(GlobalValuesService);
    expect([features.hasTenantFeatureWifi(), features.hasTenantFeatureLte()]).toEqual([true, true]);
    // Without product types the store passes on an empty list. Wi-Fi is still expected to be
    // there, while LTE, which the first load had brought, must go.
    const body = { 'vantel-tnb:tenant': { name: 'quarry', 'account-control': {} } };
    await service.control('POST', 'faults', { method: 'GET', path: 'quarry\\?deep', body });
    await store.refreshData();
    expect([features.hasTenantFeatureWifi(), features.hasTenantFeatureLte()]).toEqual([true, false]);
  });
});
