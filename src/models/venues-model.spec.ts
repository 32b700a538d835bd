/*
 * Checks the venue model against a simulated service: search, status, floor plans, and turning
 * Wi-Fi and LTE networks on and off. The network tests look at both sides, the loaded tree and the
 * references that the service has stored. Wi-Fi networks are tried in one tenant and LTE networks
 * in another, each opened anew by the test.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { type ConnectOptions, type VenueFilter, VenuesModel } from './venues-model';

const MAIN_HALL = 'Main_Hall_v01';
/**
 * Keeps a change from loading the data again, so what the tree shows afterwards comes from the
 * change itself.
 */
const withoutLoad = { shallRefreshData: false };

async function openVenues(username = 'anna@example.com', tenantId = 'heron') {
  const session = await openTenant(username, tenantId);
  const referencesAt = (venue: string) =>
    session.ask(`api/running/tenants/tenant/${tenantId}/venues/venue/${venue}/tenant-services-refs`);
  return { ...session, referencesAt, venues: TestBed.inject(VenuesModel) };
}

describe('venues', () => {
  it('are found by text and by city', async () => {
    const { venues } = await openVenues();
    // Queries are in lower case because only the venue's text is lowered. An empty query skips the
    // text search, so just the city counts, and an empty city doesn't filter either.
    const cases: [VenueFilter, string[]][] = [
      [{ text: { query: 'h', fields: ['displayName'] }, city: 'Dallas' }, ['Main Hall']],
      [{ text: { query: 'town', fields: ['displayName', 'description'] }, city: '' }, ['Old Town']],
      [{ text: { query: 'tallinn', fields: ['description', 'city'] } }, ['Lakeside', 'Old Town']],
      [{ text: { query: 'germany', fields: ['countryName'] } }, ['Harbour House']],
      [{ text: { query: 'a', fields: ['description'] } }, []],
      [{ text: { query: '', fields: ['displayName'] }, city: 'Leeds' }, ['North Office']],
      [{}, ['Main Hall', 'Harbour House', 'Lakeside', 'Mill Lane Depot', 'Old Town', 'North Office']],
    ];
    expect(cases.map(([filter]) => venues.filterCommon(filter).map(({ displayName }) => displayName))).toEqual(
      cases.map(([, found]) => found),
    );
  });

  it('have the state of this moment, also in a tree that was loaded meanwhile', async () => {
    const { service, store, venues } = await openVenues();
    // The delay keeps the status request under way while `refreshData` puts a new tree in place.
    await service.control('POST', 'faults', { method: 'GET', path: `${MAIN_HALL}/state`, delay: 300 });
    const refreshed = venues.refreshState(MAIN_HALL);
    await store.refreshData();
    // The new tree has no status yet. `refreshState` must look the venue up again after its
    // answer, or it would write the status to the replaced one.
    expect(venues.getOne(MAIN_HALL)!.statusCode).toBeUndefined();
    await refreshed;
    expect(venues.getOne(MAIN_HALL)!.statusCode).toBe('requires-attention');
  });

  it('tell where the pictures of their floor plans are', async () => {
    const { venues } = await openVenues();
    // A function, so that the plan is looked up again after the refresh.
    const plan = () => venues.getFloorplanById('Ground_Floor_f01', MAIN_HALL)!;
    expect(plan().image.uri).toBeUndefined();
    await venues.refreshFloorplans(MAIN_HALL);
    expect((await fetch(plan().image.uri!)).ok).toBe(true);
  });
});

describe('a Wi-Fi network', () => {
  const group = { apGroup: 'Offices_g02', radio: '5', vlan: 30 } as const;
  it.each<[string, ConnectOptions, unknown, apCount: number]>([
    ['all APs', {}, undefined, 12],
    ['all APs on one band', { wlanApGroupsMapping: { allApsRadio: '5' } }, { 'all-aps-radio': '5' }, 12],
    [
      'a group with its band and VLAN',
      { wlanApGroupsMapping: { notAssignedAps: false, apGroups: [group] } },
      { 'not-assigned-aps': false, 'ap-groups': [{ 'ap-group': 'Offices_g02', radio: '5', vlan: 30 }] },
      3,
    ],
  ])('is turned on for %s and off again, and the tree follows', async (_which, options, mapping, apCount) => {
    const { referencesAt, store, venues } = await openVenues();
    const isOn = () => venues.isAssigned(MAIN_HALL, 'Devices_n09');
    await venues.connectNetwork(MAIN_HALL, 'Devices_n09', { ...options, ...withoutLoad });
    expect(isOn()).toBe(true);
    expect(venues.getOne(MAIN_HALL)!.networksCount).toBe(4);
    expect(venues.getDataByWlan('Devices_n09').map(({ name }) => name)).toEqual([MAIN_HALL, 'Harbour_House_v02']);
    // The APs of the network are worked out from the mapping: 12 at this venue without a group, 3
    // with only "Offices_g02".
    const { aps } = store.tenant.services.wlanService.byId('Devices_n09')!;
    expect(aps.filter(({ venue }) => venue.name === MAIN_HALL)).toHaveLength(apCount);
    const sent = { 'service-profile-ref': 'Devices_n09', ...(mapping ? { 'wlan-ap-groups-mapping': mapping } : {}) };
    // `toMatchObject` allows further keys but wants arrays of equal length: there must be exactly
    // four references, the new one last.
    expect(await referencesAt(MAIN_HALL)).toMatchObject({
      'vantel-tnb:tenant-services-refs': { 'access-service-profile-ref': [{}, {}, {}, sent] },
    });

    await venues.disconnectNetwork(MAIN_HALL, 'Devices_n09', withoutLoad);
    expect(isOn()).toBe(false);
    // Loading again shows that the service has dropped the reference too, not just the tree.
    await store.refreshData();
    expect(isOn()).toBe(false);
  });

  it('that is off needs no request to be turned off', async () => {
    const { service, venues } = await openVenues();
    // `disconnectNetwork` finds no reference at the venue and returns before it would delete
    // anything.
    await venues.disconnectNetwork(MAIN_HALL, 'Devices_n09');
    expect(await service.control('GET', 'requests?method=DELETE')).toEqual({ requests: [] });
  });
});

describe('an LTE network', () => {
  const [UPPER, LOWER] = ['Upper_Quarry_v01', 'Lower_Quarry_v02'];
  const openQuarry = () => openVenues('lena@example.com', 'quarry');

  it('is turned on and off at a venue, and the tree follows', async () => {
    const { referencesAt, venues } = await openQuarry();
    const whereOn = () => venues.getDataByWlan('Yard_LTE_n03').map(({ name }) => name);
    expect(whereOn()).toEqual([UPPER]);
    await venues.connectNetwork(LOWER, 'Yard_LTE_n03', withoutLoad);
    expect(whereOn()).toEqual([UPPER, LOWER]);
    expect(venues.getOne(LOWER)!.networksCount).toBe(2);
    // For LTE this first asks the service whether the network is still on there, so that a
    // successor isn't turned off by mistake.
    await venues.disconnectNetwork(UPPER, 'Yard_LTE_n03', withoutLoad);
    expect(whereOn()).toEqual([LOWER]);
    expect(venues.isAssigned(UPPER, 'Yard_LTE_n03')).toBe(false);
    // The service stores the name of the profile, which here is also that of the network; "pit"
    // and "pit_profile" below differ.
    expect(await referencesAt(LOWER)).toMatchObject({
      'vantel-tnb:tenant-services-refs': { 'lte-network-profile-ref': ['Yard_LTE_n03'] },
    });
  });

  it('takes the place of the one that is on there, but not without a profile', async () => {
    const { store, venues } = await openQuarry();
    const { networkProfiles, services } = store.tenant;
    await services.lteService.create({ name: 'pit', displayName: 'Pit' }).submit();
    // The missing profile is noticed before anything is sent, so the present network stays on.
    await expect(venues.connectNetwork(UPPER, 'pit')).rejects.toThrow('pit');
    expect(venues.isAssigned(UPPER, 'Yard_LTE_n03')).toBe(true);

    // `lteServiceRef` ties the profile to the network; the model finds the profile's name through
    // it.
    const profile = { name: 'pit_profile', displayName: 'Pit', lteServiceRef: 'pit' };
    await networkProfiles.lteNetworkProfile.create(profile).submit();
    // The list already has an entry, so it is edited as a whole and the new name replaces the old
    // one.
    await venues.connectNetwork(UPPER, 'pit');
    expect(['pit', 'Yard_LTE_n03'].map((network) => venues.isAssigned(UPPER, network))).toEqual([true, false]);
  });
});
