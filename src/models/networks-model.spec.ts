/*
 * Checks how Wi-Fi and LTE networks are merged and filtered by venue and tenant features, and how
 * a network is deleted when requests fail or others change the tenant. The listing tests read the
 * tree of the open session. The deletion tests also ask the service what it holds, since the tree
 * alone can't show what was left behind there.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalValuesService } from '../tenant/global-values-service';
import { type Network, NetworksModel } from './networks-model';
import { openTenant, sendElsewhere } from '../tenant/testing/tenant-session';

const namesOf = (networks: readonly Network[]) => networks.map(({ displayName }) => displayName);

it('lists the networks of a tenant with their types and where they are on', async () => {
  await openTenant('anna@example.com', 'heron');
  const networks = TestBed.inject(NetworksModel).getAll();
  // A row is the name, the type, then the venues; a row of two is a network that is on nowhere.
  expect(
    networks.map(({ displayName, wlanNetworkType, venues }) => [
      displayName,
      wlanNetworkType,
      ...venues.map((venue) => venue.displayName),
    ]),
  ).toEqual([
    ['Staff', 'Pre-Shared Key (PSK)', 'Main Hall', 'Harbour House', 'Old Town'],
    ['Back Office', 'Enterprise AAA (802.1X)', 'Main Hall', 'Old Town'],
    ['Welcome', 'Open Network', 'Main Hall', 'Mill Lane Depot', 'Old Town'],
    ['Welcome Test', 'Open Network'],
    ['Free Wi-Fi', 'Portal - Click Through', 'Harbour House', 'Old Town'],
    ['Guest Sign-In', 'Portal - Self Sign-In', 'Lakeside', 'Old Town'],
    ['Visitors', 'Portal - Host Approval', 'Old Town'],
    ['Day Pass', 'Portal - Managed Guest Pass', 'Old Town'],
    ['Devices', 'Dynamic Pre-Shared Key (DPSK)', 'Harbour House'],
    ['Lab Devices', 'Dynamic Pre-Shared Key (DPSK)', 'Lakeside'],
    ['Partner Portal', 'Portal - 3rd Party Captive Portal (WISPr)', 'Lakeside'],
    ['Campus', 'Onvara', 'North Office'],
    ['Old Scanner', 'Pre-Shared Key (PSK)'],
    ['Odd One', 'Unknown Network'],
  ]);
});

it('lists the networks of a venue, and those that reach one of its APs', async () => {
  await openTenant('anna@example.com', 'heron');
  const networks = TestBed.inject(NetworksModel).getByVenue('Main_Hall_v01');
  // The order is that of the venue's references: Back Office comes last here but second in the
  // tenant's list.
  expect(namesOf(networks)).toEqual(['Staff', 'Welcome', 'Back Office']);
  const ofAp = (name: string) => networks.filter(({ aps }) => aps.some((ap) => ap.provisioningData?.name === name));
  expect(namesOf(ofAp('Office-AP-1'))).toEqual(['Staff', 'Welcome', 'Back Office']);
  // Being on at a venue doesn't mean reaching all its APs: Back Office misses this one.
  expect(namesOf(ofAp('Lobby-AP-1'))).toEqual(['Staff', 'Welcome']);
  // An unknown id finds no venue, which counts as a venue without references.
  expect(TestBed.inject(NetworksModel).getByVenue('gone')).toEqual([]);
});

it('lists LTE networks after the others, as the features of the tenant allow', async () => {
  await openTenant('lena@example.com', 'quarry');
  const model = TestBed.inject(NetworksModel);
  const upperQuarry = 'Upper_Quarry_v01';
  expect(namesOf(model.getAll())).toEqual(['Site Crew', 'Handhelds', 'Yard LTE']);
  expect(namesOf(model.getByVenue(upperQuarry))).toEqual(['Site Crew', 'Handhelds', 'Yard LTE']);
  expect(namesOf(model.getByVenue(upperQuarry, 'wifi'))).toEqual(['Site Crew', 'Handhelds']);
  expect(namesOf(model.getByVenue(upperQuarry, 'lte'))).toEqual(['Yard LTE']);
  expect(model.getOne('Yard_LTE_n03')).toMatchObject({
    type: 'lte',
    networkId: '31001',
    wlanNetworkType: 'Unknown Network',
  });

  // Features are read at each call, so the same model answers differently at once, without a
  // reload.
  TestBed.inject(GlobalValuesService).setTenantFeatures(['wifi']);
  expect(namesOf(model.getAll())).toEqual(['Site Crew', 'Handhelds']);
  // The tenant still has the network; it is merely not offered. `has` would still find it.
  expect(model.getOne('Yard_LTE_n03')).toBeUndefined();
  TestBed.inject(GlobalValuesService).setTenantFeatures(['lte']);
  expect(namesOf(model.getByVenue(upperQuarry))).toEqual(['Yard LTE']);
  expect(model.getOne('Site_Crew_n01')).toBeUndefined();
});

describe('a network is deleted', () => {
  const HERON = 'api/running/tenants/tenant/heron';
  // The dot matches the `?` of a deep load, like the one in `held`.
  const LOAD = { method: 'GET', path: 'heron.deep' };
  const open = async () => {
    const session = await openTenant('anna@example.com', 'heron');
    // The whole tenant as text, so that a search for a name also finds references left in other
    // records.
    const held = async () => JSON.stringify(await session.ask(`${HERON}?deep&operations=false&with-defaults`));
    return { ...session, held, networks: TestBed.inject(NetworksModel) };
  };

  it('also where somebody else has just turned it on, and without what others use by now', async () => {
    const { held, networks } = await open();
    const reference = { 'service-profile-ref': 'Back_Office_n02' };
    const refs = 'venues/venue/Lakeside_v03/tenant-services-refs';
    // The session was opened before this, so its tree doesn't know that the network is on at
    // Lakeside. `delete` finds out because it loads the tenant first.
    await sendElsewhere('post', `${HERON}/${refs}`, { 'access-service-profile-ref': reference });
    // Now Staff uses `acct_main` too, so it must stay. In the next test nobody else does, and it
    // goes with the network.
    await sendElsewhere('patch', `${HERON}/network-profiles/access-network-profile/Staff_n01`, {
      'access-network-profile': {
        'auxiliary-access-service': { 'auxiliary-accounting-service-ref': 'acct_main' },
      },
    });
    await networks.delete('Back_Office_n02');
    expect(await held()).not.toContain('Back_Office_n02');
    expect(await held()).toContain('acct_main');
  });

  it('whole at the next try, also where the tenant was loaded meanwhile', async () => {
    const { held, networks, service, store } = await open();
    // Stops the deletion part of the way, after some records have been dealt with.
    await service.control('POST', 'faults', { method: 'DELETE', path: 'connector-to-acc', status: 500 });
    await expect(networks.delete('Back_Office_n02')).rejects.toMatchObject({ status: 500 });
    await store.refreshData();
    // The venues were already cleared, but the network itself is still there, so it can be found
    // and deleted again.
    expect(networks.getOne('Back_Office_n02')).toMatchObject({ displayName: 'Back Office', venues: [] });
    await networks.delete('Back_Office_n02');
    expect(await held()).not.toMatch(/Back_Office_n02|acct_main/);
    expect(networks.getOne('Back_Office_n02')).toBeUndefined();
  });

  it('not at all where the tenant can’t be loaded, and once where it is gone already', async () => {
    const { held, networks, service } = await open();
    const before = await held();
    // Hits the load at the start of `delete`, before anything is removed.
    await service.control('POST', 'faults', { ...LOAD, status: 500 });
    await expect(networks.delete('Odd_One_n14')).rejects.toMatchObject({ status: 500 });
    expect(await held()).toBe(before);
    // The deletion is carried out but its answer is lost. The call must still resolve, since `has`
    // no longer finds the network.
    await service.control('POST', 'faults', { method: 'DELETE', path: 'wlan-service', drop: true, apply: true });
    await networks.delete('Odd_One_n14');
    // After the reload nothing is found, so this call has no change to make and resolves.
    await networks.delete('Odd_One_n14');
    expect(await held()).not.toContain('Odd_One_n14');
  });
});
