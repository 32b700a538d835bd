import { TestBed } from '@angular/core/testing';
import { GlobalValuesService } from '../tenant/global-values-service';
import { type Network, NetworksModel } from './networks-model';
import { openTenant } from '../tenant/testing/tenant-session';

const namesOf = (networks: readonly Network[]) => networks.map(({ displayName }) => displayName);

it('lists the networks of a tenant with their types and where they are on', async () => {
  await openTenant('anna@example.com', 'heron');
  const networks = TestBed.inject(NetworksModel).getAll();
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
  expect(namesOf(networks)).toEqual(['Staff', 'Welcome', 'Back Office']);
  const ofAp = (name: string) => networks.filter(({ aps }) => aps.some((ap) => ap.provisioningData?.name === name));
  expect(namesOf(ofAp('Office-AP-1'))).toEqual(['Staff', 'Welcome', 'Back Office']);
  expect(namesOf(ofAp('Lobby-AP-1'))).toEqual(['Staff', 'Welcome']);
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

  TestBed.inject(GlobalValuesService).setTenantFeatures(['wifi']);
  expect(namesOf(model.getAll())).toEqual(['Site Crew', 'Handhelds']);
  expect(model.getOne('Yard_LTE_n03')).toBeUndefined();
  TestBed.inject(GlobalValuesService).setTenantFeatures(['lte']);
  expect(namesOf(model.getByVenue(upperQuarry))).toEqual(['Yard LTE']);
  expect(model.getOne('Site_Crew_n01')).toBeUndefined();
});
