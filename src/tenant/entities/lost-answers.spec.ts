/*
 * Checks what happens when a change is tried again after the answer to the first try was lost.
 * Each test opens a tenant session and tells the service through its faults control how the next
 * request is to fail, then makes the change and looks at the tree. The retry tests repeat the
 * change and compare the result with a fresh load. The last test covers failures that must not
 * pass for a change already made.
 */
import { openTenant, type TenantSession } from '../testing/tenant-session';
import type { Tenant } from '../tree/tenant-tree';
import type { Relative } from './entity-model';

/**
 * With no load after a change, the tree shows what the change itself did to it, so a wrong entry
 * can't be covered up before it is compared.
 */
const withoutLoad = { shallRefreshData: false };
/**
 * Both are needed: the caller gets no answer, yet the change takes effect, so the second try meets
 * a service that is already changed.
 */
const isLost = { drop: true, apply: true };

describe('a change that the service made though its answer was lost', () => {
  it.each<[string, string, string, (tenant: Tenant) => Relative]>([
    ['an AP is deleted', 'anna@example.com', 'heron', ({ aps }) => aps.ap.byId('501700001001')!],
    [
      'a network is turned off at a venue',
      'anna@example.com',
      'heron',
      ({ venues }) => venues.venue.byId('Lakeside_v03')!.tenantServicesRefs.accessServiceProfileRef[0]!,
    ],
    [
      'an LTE network is turned off at a venue',
      'lena@example.com',
      'quarry',
      ({ venues }) => venues.venue.byId('Upper_Quarry_v01')!.tenantServicesRefs.lteNetworkProfileRef,
    ],
  ])('is done at the next try: %s', async (_, username, tenantId, entityOf) => {
    const { service, store } = await openTenant(username, tenantId);
    await service.control('POST', 'faults', { method: 'DELETE', path: '', ...isLost });
    // The entity is looked up anew for each try: it has to be in the tree still after the failure,
    // or there would be nothing to delete the second time.
    await expect(entityOf(store.tenant).delete(withoutLoad)).rejects.toBeDefined();
    await entityOf(store.tenant).delete(withoutLoad);
    // Taken before refreshData is called, or the loaded tree would be compared with itself.
    const followed = outline(store.tenant);
    expect(followed).toEqual(outline(await store.refreshData()));
  });

  // The last value lists what is sent after the two POSTs: nothing when the second try asks for
  // what the first one left there, one PUT when it asks for another mapping.
  it.each([
    ['as it was asked for at first', { allApsRadio: 'both' }, []],
    ['with the AP groups asked for last', { apGroups: [{ apGroup: 'Offices_g02', radio: '5', vlan: 30 }] }, ['PUT']],
  ])('is done at the next try: a network is turned on at a venue, %s', async (_, wlanApGroupsMapping, updates) => {
    const session = await openTenant('anna@example.com', 'heron');
    const { service, store } = session;
    const references = () => store.tenant.venues.venue.byId('Main_Hall_v01')!.tenantServicesRefs;
    // Each call creates a new reference and submits it, so the second try starts with a POST
    // again.
    const turnOn = (mapping: object) =>
      Object.assign(references().accessServiceProfileRef.create(), {
        serviceProfileRef: 'Devices_n09',
        scheduleService: {},
        wlanApGroupsMapping: mapping,
      }).submit(withoutLoad);
    await service.control('POST', 'faults', { method: 'POST', path: '', ...isLost });
    await expect(turnOn({ allApsRadio: 'both' })).rejects.toBeDefined();
    await turnOn(wlanApGroupsMapping);

    expect(await methodsReceived(session)).toEqual(['POST', 'POST', ...updates]);
    const followed = outline(store.tenant);
    expect(followed).toEqual(outline(await store.refreshData()));
    const { wlanApGroupsMapping: mapping } = references().accessServiceProfileRef.byId('Devices_n09')!;
    expect(mapping).toMatchObject(wlanApGroupsMapping);
  });

  it('is done at the next try: an LTE network is turned on at a venue, or another one', async () => {
    const { service, store } = await openTenant('lena@example.com', 'quarry');
    await store.tenant.services.lteService.create({ name: 'pit', displayName: 'Pit' }).submit();
    const profile = { name: 'pit', displayName: 'Pit', lteServiceRef: 'pit' };
    await store.tenant.networkProfiles.lteNetworkProfile.create(profile).submit();
    const reference = () => store.tenant.venues.venue.byId('Lower_Quarry_v02')!.tenantServicesRefs.lteNetworkProfileRef;
    await service.control('POST', 'faults', { method: 'POST', path: '', ...isLost });
    await expect(reference().create({ name: 'Yard_LTE_n03' }).submit(withoutLoad)).rejects.toBeDefined();
    // The first try has already put Yard_LTE_n03 in place, so the second must replace it: the
    // venue ends up with pit alone.
    await reference().create({ name: 'pit' }).submit(withoutLoad);
    await store.refreshData();
    expect(reference().map(({ name }) => name)).toEqual(['pit']);
  });
});

it('a refusal for any other reason is a failure, and the tree stays as it is', async () => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  const ap = () => store.tenant.aps.ap.byId('501700001001');
  // A 404 by itself doesn't prove that the AP is gone: neither a missing body nor an unfamiliar
  // error may count as a delete already done.
  for (const body of [undefined, { errors: { error: [{ 'error-message': 'unknown request' }] } }]) {
    await service.control('POST', 'faults', { method: 'DELETE', path: '', status: 404, body });
    await expect(ap()!.delete(withoutLoad)).rejects.toBeDefined();
  }
  expect(ap()).toBeDefined();

  const { venue: venues } = store.tenant.venues;
  await expect(venues.create({ name: 'Lakeside_v03' }).submit()).rejects.toMatchObject({ status: 400 });
  const references = venues.byId('Lakeside_v03')!.tenantServicesRefs.accessServiceProfileRef;
  await expect(references.create({ serviceProfileRef: 'Nowhere' }).submit()).rejects.toMatchObject({ status: 400 });
});

/**
 * Names and counts in list order, so a wrong order fails the comparison as well as a wrong count.
 */
function outline({ aps, services, venues }: Tenant) {
  return {
    aps: aps.ap.map(({ id }) => id),
    networks: [...services.wlanService, ...services.lteService].map(({ name, aps }) => `${name}: ${aps.length} APs`),
    venues: venues.venue.map(({ name, networksCount }) => `${name}: ${networksCount} networks`),
  };
}

async function methodsReceived({ service }: TenantSession): Promise<string[]> {
  const log = 'requests?path=tenant-services-refs';
  const { requests } = await service.control<{ requests: { method: string }[] }>('GET', log);
  // Reads are left out, as the tests count only the requests that change something.
  return requests.map(({ method }) => method).filter((method) => method !== 'GET');
}
