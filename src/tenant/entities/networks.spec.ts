/*
 * Runs network changes in a tenant's tree against a simulated service and checks both ends: what
 * the tree shows afterwards, and what the service holds and was asked. Tests open a session, take
 * entities from `store.tenant`, submit or delete them, and then read with `ask` or compare the
 * tree with a fresh load. Faults and the request log are steered through `service.control`, and a
 * fault has to be set before the call that should meet it. A load replaces the tree, so entities
 * are looked up again wherever one may have come in between.
 */
import { TestBed } from '@angular/core/testing';
import { SessionEnded } from '../../reference/session-ended';
import { DataAccess } from '../data-access';
import type { DataStore } from '../data-store';
import type { SimulatedService } from '../testing/simulated-service';
import { openTenant } from '../testing/tenant-session';
import type { Tenant } from '../tree/tenant-tree';

/**
 * Given to `submit` and `delete` so that no load follows. What the tree shows then comes from the
 * change itself, and a mistake in it isn't covered up by fresh data.
 */
const withoutLoad = { shallRefreshData: false };
const HERON = 'api/running/tenants/tenant/heron';
const QUARRY = 'api/running/tenants/tenant/quarry';

describe('Wi-Fi networks', () => {
  it('are turned on at a venue and off again', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    // Functions and not values, so that each expectation sees what stands in the tree at that
    // moment instead of an entity taken before the change.
    const references = () => store.tenant.venues.venue.byId('Lakeside_v03')!.tenantServicesRefs.accessServiceProfileRef;
    const service = () => store.tenant.services.wlanService.byId('Welcome_Test_n04')!;
    const address = `${HERON}/venues/venue/Lakeside_v03/tenant-services-refs/access-service-profile-ref/Welcome_Test_n04`;

    // `serviceProfileRef` is the key of the new reference and the last part of its address, so it
    // has to be set before `submit`.
    await Object.assign(references().create(), { serviceProfileRef: 'Welcome_Test_n04' }).submit(withoutLoad);
    // Only the venue's reference was sent. That the network itself counts as on, with its venue
    // and APs, has to be worked out in the tree, as no load brings it.
    expect(service()).toMatchObject({ isAdvertised: true, venues: [{ name: 'Lakeside_v03' }] });
    expect(service().aps).toHaveLength(8);
    expect(await ask(address)).toMatchObject({
      'vantel-tnb:access-service-profile-ref': { 'service-profile-ref': 'Welcome_Test_n04' },
    });

    await references().byId('Welcome_Test_n04')!.delete(withoutLoad);
    expect(service().isAdvertised).toBe(false);
    await expect(ask(address)).rejects.toMatchObject({ status: 404 });
  });

  it('keep their schedule at a venue when their AP groups change', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const reference = () =>
      store.tenant.venues.venue
        .byId('Main_Hall_v01')!
        .tenantServicesRefs.accessServiceProfileRef.byId('Back_Office_n02')!;
    // The second round starts from the entity that the first one left in the tree. A schedule lost
    // on the way into the tree would therefore be missing from the second request, which a single
    // round wouldn't show.
    for (const vlan of [21, 22]) {
      const edit = reference().cloneForUpdate();
      edit.wlanApGroupsMapping = { apGroups: [{ apGroup: 'Lobby_g01', radio: '5', vlan }] };
      await edit.submit(withoutLoad);
    }
    expect(reference().scheduleService.dayOfWeek).toHaveLength(7);
    expect(store.tenant.services.wlanService.byId('Back_Office_n02')!.aps).toHaveLength(7 + 5);
    // `{ length: 7 }` compares only the number of days. VLAN 22 shows that the later of the two
    // edits is the one that the service holds.
    expect(
      await ask(`${HERON}/venues/venue/Main_Hall_v01/tenant-services-refs/access-service-profile-ref/Back_Office_n02`),
    ).toMatchObject({
      'vantel-tnb:access-service-profile-ref': {
        'schedule-service': { 'day-of-week': { length: 7 } },
        'wlan-ap-groups-mapping': { 'ap-groups': [{ 'ap-group': 'Lobby_g01', vlan: 22 }] },
      },
    });
  });

  it('are saved as one document, and edited', async () => {
    const { store, ask, service } = await openTenant('anna@example.com', 'heron');
    await saveNetwork(store, 'Garden');
    // Both stay usable after the second save, since `saveNetwork` asks for no load and the tree
    // isn't replaced.
    const { services, networkProfiles } = store.tenant;
    expect(services.wlanService.byId('garden')).toMatchObject({ displayName: 'Garden', isAdvertised: false });
    expect(services.auxiliaryAccessServices.guestAccessPortalService.byId('garden')).toBeDefined();
    expect(networkProfiles.accessNetworkProfile.byId('garden')).toBeDefined();

    await saveNetwork(store, 'Rose Garden');
    // `filter` and not `byId`: had the second save added an entry next to the first, the result
    // would have two items and wouldn't match a list of one.
    expect(services.wlanService.filter(({ name }) => name === 'garden')).toMatchObject([
      { displayName: 'Rose Garden' },
    ]);
    expect(await ask(`${HERON}/services/wlan-service/garden`)).toMatchObject({
      'vantel-tnb:wlan-service': {
        'display-name': 'Rose Garden',
        'advanced-customization': { 'max-clients-onWlan-perRadio': 100 },
      },
    });
    // `toEqual` allows no further members, so a reference that the network doesn't use would fail
    // here even if it were empty.
    expect(await ask(`${HERON}/network-profiles/access-network-profile/garden`)).toEqual({
      'vantel-tnb:access-network-profile': {
        name: 'garden',
        'display-name': 'Rose Garden',
        'access-service-ref': 'garden',
        'auxiliary-access-service': { 'guest-access-portal-service-ref': 'garden' },
      },
    });
    // One request for each save, though each of them carries a service, a portal and a profile.
    expect(await changesReceivedBy(service)).toEqual([`PATCH ${HERON}`, `PATCH ${HERON}`]);
  });

  it('stand in the tree that is there when they have been read, though they were saved into the one before', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // Holds back the read of the saved network, which leaves time to replace the tree while the
    // save is still under way.
    await service.control('POST', 'faults', { method: 'GET', path: '/wlan-service/garden', delay: 300 });
    // Not awaited here: the load below has to finish before the save does.
    const saved = saveNetwork(store, 'Garden');
    // Once this read arrives, the network has been saved and the save waits for the answer.
    // Without this line the load might come first, and the save would never meet a replaced tree.
    await service.isAskedFor('/wlan-service/garden');
    await store.refreshData();
    await saved;
    const { wlanService } = store.tenant.services;
    // `saveNetwork` was given the former tree. The parent tells whether the entity was put into
    // the list of the current one, which a look at its name alone wouldn't.
    expect(wlanService.byId('garden')!._parent).toBe(wlanService);
  });

  it('keep the references of a profile that is changed by itself, and start without them', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const profiles = store.tenant.networkProfiles.accessNetworkProfile;
    const edit = profiles.byId('Devices_n09')!.cloneForUpdate();
    edit.displayName = 'Things';
    await edit.submit();
    // The edit touched nothing but the display name, so the reference to the DPSK service has to
    // survive the request.
    expect(await ask(`${HERON}/network-profiles/access-network-profile/Devices_n09`)).toMatchObject({
      'vantel-tnb:access-network-profile': {
        'display-name': 'Things',
        'auxiliary-access-service': { 'dpsk-wlan-service-ref': 'Devices_n09' },
      },
    });
    // Looks at the keys, since a member that is present with the value undefined would pass a
    // check of its value.
    expect(Object.keys(profiles.create())).not.toContain('dnsOverrideServiceRef');
  });

  it('are deleted with all that belongs to them alone, what refers to something first', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const network = () => store.tenant.services.wlanService.byId('Campus_n12');
    // The fault is used up by one request: the first try fails at the profile and the second gets
    // past it. The `$` ends the pattern at the network's name.
    await service.control('POST', 'faults', { method: 'DELETE', path: 'network-profile/Campus_n12$', status: 500 });
    // The venue's reference is deleted before the profile fails. The network therefore stays in
    // the tree, but is off and no longer counted at its venue.
    await expect(network()!.delete(withoutLoad)).rejects.toMatchObject({ status: 500 });
    expect(store.tenant.venues.venue.byId('North_Office_v06')!.networksCount).toBe(0);
    expect(network()!.isAdvertised).toBe(false);
    await expectTreeAsServiceHasIt(store);

    // Set up after the failed try. The check of the last call also shows that nothing goes through
    // `makeRequest` once the network itself has been deleted.
    const requests = vi.spyOn(TestBed.inject(DataAccess), 'makeRequest');
    await network()!.delete(withoutLoad);
    expect(requests).toHaveBeenLastCalledWith(
      'delete',
      `${HERON}/services/wlan-service/Campus_n12`,
      undefined,
      undefined,
    );
    expect(network()).toBeUndefined();
    await expectTreeAsServiceHasIt(store);
    // The first two requests are from the failed try, the other four from the second. That one
    // starts at the profile, as the venue's reference was gone from the tree by then.
    expect(await changesReceivedBy(service)).toEqual([
      `DELETE ${HERON}/venues/venue/North_Office_v06/tenant-services-refs/access-service-profile-ref/Campus_n12`,
      `DELETE ${HERON}/network-profiles/access-network-profile/Campus_n12`,
      `DELETE ${HERON}/network-profiles/access-network-profile/Campus_n12`,
      `DELETE ${HERON}/tenant-supplied-services/auxiliary-access-services/connector-to-subscriber-portal/Campus_n12`,
      `DELETE ${HERON}/services/wlan-service/Campus_Setup_n12`,
      `DELETE ${HERON}/services/wlan-service/Campus_n12`,
    ]);
  });

  it('stay listed until all that belongs to them is gone, however many tries it takes', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    const { services, networkProfiles } = store.tenant;
    // In the order in which the deletion gets to them, which the loop below relies on: the first
    // try fails at the first path, the second at the next one.
    const paths = [
      'profile-ref/',
      'network-profile/',
      'subscriber-portal/',
      'service/Campus_Setup',
      'service/Campus_n12',
    ];
    for (const path of paths) {
      await service.control('POST', 'faults', { method: 'DELETE', path, drop: true, apply: true });
    }
    // Five faults make five failed tries. The path is given to `expect` as its message, so a
    // failure names the step at which it happened.
    for (const path of paths) {
      await expect(services.wlanService.byId('Campus_n12')!.delete(withoutLoad), path).rejects.toBeDefined();
      // As long as something is left to delete, the entry has to lead to its network, or the user
      // couldn't try again. With `?.` a missing entry fails the expectation instead of throwing a
      // type error.
      expect(services.networkProfileService.byId('Campus_n12')?.wlanService, path).toBeDefined();
    }
    await services.wlanService.byId('Campus_n12')!.delete(withoutLoad);
    expect(networkProfiles.accessNetworkProfile.byId('Campus_n12')).toBeUndefined();
    await expectTreeAsServiceHasIt(store);
  });

  it('take a RADIUS connector along that no other network uses, and their portal and DPSK service', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const { services, tenantSuppliedServices } = store.tenant;
    const connectors = tenantSuppliedServices.auxiliaryAccessServices;
    for (const name of ['Back_Office_n02', 'Free_Wi-Fi_n05', 'Devices_n09']) {
      await services.wlanService.byId(name)!.delete(withoutLoad);
    }
    expect(connectors.connectorToAccountingService.map(({ name }) => name)).toEqual([]);
    // Another network still uses `radius_main`, so it has to stay, with the deleted networks taken
    // off its list.
    expect(connectors.connectorToAuthenticationService.byId('radius_main')!.wlans).toHaveLength(1);
    expect(services.auxiliaryAccessServices.guestAccessPortalService.byId('Free_Wi-Fi_n05')).toBeUndefined();
    expect(services.auxiliaryAccessServices.dpskWlanService.byId('Devices_n09')).toBeUndefined();
    await expectTreeAsServiceHasIt(store);
  });
});

describe('the load after a network was deleted', () => {
  // The path is a pattern, so the question mark is escaped. It matches the load of the whole
  // tenant and not the reads of single entities.
  const load = { method: 'GET', path: 'heron\\?deep' };

  it('is not sent anew for each of the five requests that delete the network', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // Empties the log, so that the load made while opening the tenant isn't counted below.
    await service.control('DELETE', 'requests');
    await service.control('POST', 'faults', { ...load, times: 9, delay: 500 });
    // Not awaited, so that the network is deleted while a load is on its way. What that load
    // brings may be older than the deletion and mustn't put the network back.
    const reloaded = store.refreshData();
    await store.tenant.services.wlanService.byId('Welcome_n03')!.delete(withoutLoad);
    await reloaded;
    expect(store.tenant.services.wlanService.byId('Welcome_n03')).toBeUndefined();
    // `%5C%3F` is the encoded form of `\?`, which makes this the same pattern as in `load`.
    const { requests } = await service.control<{ requests: unknown[] }>('GET', 'requests?path=heron%5C%3Fdeep');
    expect(requests.length).toBeLessThan(5);
  });

  it.each([
    ['may fail', { status: 503 }, { status: 'fulfilled' }],
    ['tells that the session has ended', { status: 401 }, { status: 'rejected', reason: new SessionEnded() }],
  ])('%s', async (_, fault, outcome) => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    await service.control('POST', 'faults', { ...load, ...fault });
    // `delete` is called without options here, so a load follows and meets the fault. `allSettled`
    // makes an object of either outcome, which lets one expectation serve both rows: a failed load
    // leaves the deletion a success, an ended session doesn't.
    const [result] = await Promise.allSettled([store.tenant.services.wlanService.byId('Odd_One_n14')!.delete()]);
    expect(result).toMatchObject(outcome);
  });
});

describe('LTE networks', () => {
  it('are created, turned on at a venue in place of another, and deleted', async () => {
    const { store, ask, service } = await openTenant('lena@example.com', 'quarry');
    const lteServices = () => store.tenant.services.lteService;
    await lteServices().create({ name: 'pit', displayName: 'Pit' }).submit(withoutLoad);
    const profile = { name: 'pit', displayName: 'Pit', lteServiceRef: 'pit' };
    await store.tenant.networkProfiles.lteNetworkProfile.create(profile).submit();
    // Taken only now, because the profile's `submit` above ends with a load and a venue taken
    // earlier would belong to the former tree.
    const upperQuarry = store.tenant.venues.venue.byId('Upper_Quarry_v01')!;
    // A venue has a single record for its LTE network and not a list, so a new name in it turns
    // one network on and the other off.
    const edit = upperQuarry.tenantServicesRefs.lteNetworkProfileRef.cloneForUpdate();
    edit.name = 'pit';
    await edit.submit(withoutLoad);
    expect(lteServices().byId('pit')).toMatchObject({ isAdvertised: true, aps: { length: 2 } });
    expect(lteServices().byId('Yard_LTE_n03')!.isAdvertised).toBe(false);
    await expectTreeAsServiceHasIt(store);

    await service.control('DELETE', 'requests');
    await lteServices().byId('pit')!.delete(withoutLoad);
    expect(lteServices().map(({ name }) => name)).toEqual(['Yard_LTE_n03']);
    await expectTreeAsServiceHasIt(store);
    // The reference is addressed below `api/running` and the other two aren't, which is why
    // `QUARRY` serves only for the first.
    expect(await changesReceivedBy(service)).toEqual([
      `DELETE ${QUARRY}/venues/venue/Upper_Quarry_v01/tenant-services-refs/lte-network-profile-ref`,
      'DELETE tenants/tenant/quarry/network-profiles/lte-network-profile/pit',
      'DELETE tenants/tenant/quarry/services/lte-service/pit',
    ]);
    await expect(ask(`${QUARRY}/services/lte-service/pit`)).rejects.toMatchObject({ status: 404 });
  });
});

/** As the wizard does it: the service, its profile and its portal in one request. */
async function saveNetwork({ tenant }: DataStore, displayName: string): Promise<void> {
  const { networkProfiles, services } = tenant;
  // Fixed, so that a second call with another display name edits the same network instead of
  // adding one.
  const name = 'garden';
  const document = tenant.create();
  document.services = {
    wlanService: [
      Object.assign(services.wlanService.create(), { name, displayName, ssid: displayName, wlanType: 'public' }),
    ],
    auxiliaryAccessServices: {
      guestAccessPortalService: [
        Object.assign(services.auxiliaryAccessServices.guestAccessPortalService.create(), { name }),
      ],
    },
  };
  // The profile ties the three together: it refers to the service and to the portal by the name
  // that they share.
  document.networkProfiles = {
    accessNetworkProfile: [
      Object.assign(networkProfiles.accessNetworkProfile.create(), {
        name,
        displayName,
        accessServiceRef: name,
        auxiliaryAccessService: { guestAccessPortalServiceRef: name },
      }),
    ],
  };
  // `forcePatch` has the document merged into the tenant that exists, though it comes from
  // `create` like a new entity.
  await document.submit({ forcePatch: true, shallRefreshData: false });
}

/** What has been patched into the tree is what a fresh load brings. */
async function expectTreeAsServiceHasIt(store: DataStore): Promise<void> {
  // Has to be taken before the load. Afterwards `store.tenant` is the fresh tree, which would be
  // compared with itself.
  const patched = outline(store.tenant);
  expect(patched).toEqual(outline(await store.refreshData()));
}

/**
 * Reduces a tree to names and counts, so that a difference reads as plain text. The lists aren't
 * sorted, so their order has to agree as well.
 */
function outline({ networkProfiles, services, tenantSuppliedServices, venues }: Tenant) {
  const names = (list: readonly { name: string }[]) => list.map(({ name }) => name);
  const connectors = tenantSuppliedServices.auxiliaryAccessServices;
  return {
    profiles: names([...networkProfiles.accessNetworkProfile, ...networkProfiles.lteNetworkProfile]),
    services: [...services.wlanService, ...services.lteService].map(({ name, aps }) => `${name}: ${aps.length} APs`),
    portals: names(services.auxiliaryAccessServices.guestAccessPortalService),
    dpskServices: names(services.auxiliaryAccessServices.dpskWlanService),
    connectors: names([...connectors.connectorToAuthenticationService, ...connectors.connectorToAccountingService]),
    subscriberPortals: names(connectors.connectorToSubscriberPortal),
    venues: venues.venue.map(({ name, networksCount }) => `${name}: ${networksCount} networks`),
  };
}

async function changesReceivedBy(service: SimulatedService): Promise<string[]> {
  const { requests } = await service.control<{ requests: { method: string; address: string }[] }>('GET', 'requests');
  // Drops reads, and requests without `/t/` in their address. The rest is cut up to the part after
  // `/t/`: `/t/abc/api/running/tenants/tenant/heron` becomes `api/running/tenants/tenant/heron`.
  return requests
    .filter(({ method, address }) => method !== 'GET' && address.includes('/t/'))
    .map(({ method, address }) => `${method} ${address.replace(/^.*?\/t\/\w+\//, '')}`);
}
