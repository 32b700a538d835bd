/*
 * Tries the rules for turning on networks against the venues of the test tenant heron: the reason
 * given for one venue, the limit on venues per network, and the offer of all venues at once. Each
 * test opens the tenant anew, and two of them write a limit straight into the store, where the
 * rules read it.
 */
import { TestBed } from '@angular/core/testing';
import { Refused } from '../../reference/refused';
import { openTenant } from '../../tenant/testing/tenant-session';
import { NetworkActivationRules } from './network-activation-rules';

async function openHeron() {
  const { store } = await openTenant('anna@example.com', 'heron');
  return {
    helper: TestBed.inject(NetworkActivationRules),
    store,
    venue: (id: string) => store.tenant.venues.venue.byId(id)!,
  };
}

const staff = { ssid: 'Staff', networkId: 'Staff_n01' };
const backOffice = { ssid: 'Back Office', networkId: 'Back_Office_n02' };
const devices = { ssid: 'Devices', networkId: 'Devices_n09' };

it('says why a network cannot be turned on at a venue', async () => {
  const { helper, venue } = await openHeron();
  const [hall, oldTown] = [venue('Main_Hall_v01'), venue('Old_Town_v05')];
  // Each case is a venue, a network and the reason expected. SSIDs differ by case, so "welcome"
  // doesn't clash with "Welcome". Old Town takes no more networks, yet Staff passes, being
  // assigned there already.
  const cases = [
    [hall, devices, ''],
    [hall, { ssid: 'Welcome' }, 'SAME_SSID_ON_VENUE'],
    [hall, { ssid: 'welcome' }, ''],
    [hall, staff, ''],
    // On for one AP group only.
    [hall, { ssid: 'Back Office' }, ''],
    [oldTown, devices, 'VENUE_HAS_ACTIVE_NETWORKS'],
    [oldTown, { ssid: 'New' }, 'VENUE_HAS_ACTIVE_NETWORKS'],
    [oldTown, staff, ''],
    [oldTown, { ssid: 'Welcome', networkId: 'Welcome_Test_n04' }, 'SAME_SSID_ON_VENUE'],
    [hall, { ...devices, venueCount: 19 }, ''],
    [hall, { ...staff, venueCount: 20 }, 'NETWORK_ALREADY_ACTIVATED_ON_VENUES'],
  ] as const;
  expect(cases.map(([place, network]) => helper.cantActivateNetworkOnVenue(place, network))).toEqual(
    cases.map(([, , reason]) => reason),
  );
});

it('tells how many venues a network may have: 20, unless the tenant says otherwise', async () => {
  const { helper, store, venue } = await openHeron();
  for (const [limit, most] of [
    [undefined, 20],
    [0, 20],
    [50, 50],
  ] as const) {
    // 0 falls back to 20 just as undefined does.
    store.tenant.networkProfiles.accessNetworkProfileVenueCountLimit = limit;
    const refusal = new Refused('NETWORK_ALREADY_ACTIVATED_ON_VENUES', { maxNumOfVenuesPerNetwork: most });
    const check = (venueCount: number) => helper.check(venue('Main_Hall_v01'), { ...devices, venueCount });
    // The count must stay below the limit: of 50, 49 passes and 50 is refused.
    expect(() => check(most)).toThrow(refusal);
    expect(() => check(most - 1)).not.toThrow();
  }
});

it('offers all venues at once when each can take the network on all its APs', async () => {
  const { helper, store } = await openHeron();
  // One venue that refuses is enough: Devices fails at Old Town, as in the first test.
  expect([staff, devices].map((network) => helper.shouldEnableActiveAll(network))).toEqual([true, false]);
  expect(helper.shouldEnableActiveAll({ ssid: 'Back Office', networkId: 'new' })).toBe(false);
  // Here the limit is held against the number of the tenant's venues, since no `venueCount` is
  // given.
  store.tenant.networkProfiles.accessNetworkProfileVenueCountLimit = 5;
  expect(helper.shouldEnableActiveAll(backOffice)).toBe(false);
});
