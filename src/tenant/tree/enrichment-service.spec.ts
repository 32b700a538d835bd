/*
 * Tests the links and derived members that enriching puts into a tenant. The first group loads
 * whole demo tenants from a simulator and checks their totals. The second grows a small tenant
 * from a literal document, with no service behind it, so that one venue, its mappings and its
 * address can be varied case by case. Its helpers `grow` and `link` end in the same `enrich` call
 * that the tests repeat after changing the tree.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import { TestBed } from '@angular/core/testing';
import { GlobalValuesService } from '../global-values-service';
import { Logger } from '../logger';
import { openTenant } from '../testing/tenant-session';
import { EnrichmentService } from './enrichment-service';
import { shapeTenant } from './tenant-containers';
import type { Tenant } from './tenant-tree';
import { Place, placeAt } from './tree-shape';

describe('the demo tenants', () => {
  it('know which networks are on where, and on which APs', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const { aps, apGroups, networkProfiles, services, tenantSuppliedServices, venues } = store.tenant;
    // The tenant's own list joins those of its venues: 12 + 9 + 8 + 7 + 5 + 4 = 45.
    expect(aps.ap).toHaveLength(45);
    // The venue with seven networks is the one that can take no more.
    expect(venues.venue.map(({ apsCount, networksCount, canHaveMoreWlans }) => [apsCount, networksCount, canHaveMoreWlans]))
      .toEqual([[12, 3, true], [9, 3, true], [8, 3, true], [7, 1, true], [5, 7, false], [4, 1, true]]); // prettier-ignore
    expect(apGroups.apGroup.map((group) => [group.displayName, group.venue.displayName, group.networksCount])).toEqual([
      ['Lobby', 'Main Hall', 2],
      ['Offices', 'Main Hall', 3],
      ['Terrace', 'Old Town', 7],
    ]);
    // Sums up a network as whether it is on anywhere, in which venues, and on how many APs.
    const reach = (name: string) => {
      const network = services.wlanService.find(({ displayName }) => displayName === name)!;
      return [network.isAdvertised, network.venues.map(({ displayName }) => displayName), network.aps.length];
    };
    // Main Hall has 12 APs but adds only 3 here, since this network is limited to some of them;
    // Old Town adds all of its 5.
    expect(reach('Back Office')).toEqual([true, ['Main Hall', 'Old Town'], 3 + 5]);
    // This network is on all APs of its three venues, so their full AP counts add up to 24.
    expect(reach('Welcome')).toEqual([true, ['Main Hall', 'Mill Lane Depot', 'Old Town'], 12 + 7 + 5]);
    // A network that is on in no venue keeps the values to which enriching resets it.
    expect(reach('Odd One')).toEqual([false, [], 0]);
    // Connectors without users must show an empty list, not a missing one.
    const users = tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService.map(
      ({ name, wlans }) => [name, wlans.map(({ displayName }) => displayName)],
    );
    expect(users).toEqual([
      ['radius_main', ['Back Office', 'Campus']],
      ['radius_annex', []],
      ['radius_lab', []],
    ]);
    expect(networkProfiles.accessNetworkProfile).toHaveLength(14);
  });

  it('count LTE networks where the tenant has LTE', async () => {
    const { store } = await openTenant('lena@example.com', 'quarry');
    const [lte] = store.tenant.services.lteService;
    // With the LTE feature on, the LTE network is part of the count of the venue that has it.
    expect(store.tenant.venues.venue.map(({ networksCount }) => networksCount)).toEqual([3, 1]);
    expect([lte!.isAdvertised, lte!.venues.length, lte!.aps.map(({ provisioningData }) => provisioningData?.name)])
      .toEqual([true, 1, ['Mast-1', 'Mast-2']]); // prettier-ignore
    expect(store.tenant.services.wlanService.map(({ aps }) => aps.length)).toEqual([3, 2]);
  });
});

describe('a small tenant', () => {
  const root = new Place();
  // These keys let the tests and the enriching find or remove APs by serial number and groups by
  // name.
  placeAt(root, 'venues.venue.*.aps.ap.*').setKey('serialNumber');
  placeAt(root, 'venues.venue.*.apGroups.apGroup.*').setKey('name');
  shapeTenant(root);

  // The features have to be set before enriching, which reads them to decide whether LTE networks
  // are counted.
  function link(tenant: Tenant, hasLte = false): Tenant {
    TestBed.inject(GlobalValuesService).setTenantFeatures(hasLte ? ['wifi', 'lte'] : ['wifi']);
    TestBed.inject(EnrichmentService).enrich(tenant);
    return tenant;
  }

  /** Networks "a" to "h", and a venue with an AP in group "g", one in no group, and one for LTE. */
  function grow(references: Wire.AccessServiceProfileRef[], venue: Partial<Wire.Venue> = {}): Tenant {
    // Each profile bears the name of its service, so the reference "a" of a venue leads through
    // profile "a" to network "a". Group "g" also lists serial number 9, which no AP has, so each
    // case also shows that an unknown member does no harm. `venue` comes last in the document and
    // can replace what stands before it.
    const networks = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'];
    const document = {
      name: 'small',
      'network-profiles': {
        'access-network-profile': networks.map((name) => ({ name, 'access-service-ref': name })),
        'lte-network-profile': [{ name: 'lte', 'lte-service-ref': 'lte' }],
      },
      services: { 'wlan-service': networks.map((name) => ({ name })), 'lte-service': [{ name: 'lte' }] },
      venues: {
        venue: [
          {
            name: 'v',
            aps: {
              ap: [
                { 'serial-number': '1', type: 'wifi' },
                { 'serial-number': '2', type: 'wifi' },
                { 'serial-number': '3', type: 'lte' },
              ],
            },
            'ap-groups': {
              'ap-group': [{ name: 'g', 'ap-members': [{ 'serial-number': '1' }, { 'serial-number': '9' }] }],
            },
            'tenant-services-refs': { 'access-service-profile-ref': references, 'lte-network-profile-ref': ['lte'] },
            ...venue,
          },
        ],
      },
    };
    return link(root.grow(document, undefined, 'tenant') as Tenant);
  }

  // The columns are a title, the mapping of network "a", the serial numbers it should reach, what
  // it adds to the count of group "g", and whether it counts as being on all APs. AP 3 is missing
  // from each row because it is an LTE AP.
  it.each<[string, Wire.WlanApGroupsMapping | undefined, string[], number, boolean]>([
    ['no mapping', undefined, ['1', '2'], 1, true],
    ['an empty mapping', {}, ['1', '2'], 1, true],
    ['all APs', { 'all-aps-radio': '5' }, ['1', '2'], 1, true],
    ['a group', { 'ap-groups': [{ 'ap-group': 'g' }] }, ['1'], 1, false],
    ['APs in no group', { 'not-assigned-aps': true }, ['2'], 0, false],
    ['both', { 'not-assigned-aps': true, 'ap-groups': [{ 'ap-group': 'g' }] }, ['1', '2'], 1, false],
    ['none', { 'not-assigned-aps': false, 'ap-groups': [] }, [], 0, false],
  ])('has a network on %s', (_, mapping, serialNumbers, inGroup, isOnAllAps) => {
    // With six others on all APs, one more makes the venue full.
    const references = ['b', 'c', 'd', 'e', 'f', 'g'].map((name) => ({ 'service-profile-ref': name }));
    // Network "a" comes on top of six that have no mapping and so are on all APs.
    const tenant = grow([{ 'service-profile-ref': 'a', 'wlan-ap-groups-mapping': mapping }, ...references]);
    const [venue] = tenant.venues.venue;
    expect(tenant.services.wlanService[0]!.aps.map(({ serialNumber }) => serialNumber)).toEqual(serialNumbers);
    // The six others reach the group in each case; "a" adds one only where its mapping includes
    // the group.
    expect(tenant.apGroups.apGroup[0]!.networksCount).toBe(6 + inGroup);
    // The venue has seven networks in each row, but only those on all APs use up its room. With
    // "a" limited to a group, six count and one more fits; with "a" on all APs, seven count and it
    // is full.
    expect([venue!.networksCount, venue!.canHaveMoreWlans]).toEqual([7, !isOnAllAps]);
  });

  it('is linked anew after each change, with nothing counted twice', () => {
    // `grow` has already linked the tenant once without LTE, so this is the second pass over the
    // same entities.
    const tenant = link(grow([{ 'service-profile-ref': 'a' }]), true);
    const [venue] = tenant.venues.venue;
    // Removing entities leaves the derived counts and lists as they were until the next pass.
    venue!.aps.ap.removeById('1');
    venue!.apGroups.apGroup.removeById('g');
    link(tenant, true);
    // APs 2 and 3 remain, the networks are "a" and the LTE one, and the only group is gone.
    expect([venue!.apsCount, venue!.networksCount, tenant.aps.ap.length, tenant.apGroups.apGroup.length]).toEqual([
      2, 2, 2, 0,
    ]);
    expect(tenant.services.wlanService[0]).toMatchObject({ aps: [{ serialNumber: '2' }], venues: [{ name: 'v' }] });
    expect(tenant.services.lteService[0]).toMatchObject({ aps: [{ serialNumber: '3' }], venues: [{ name: 'v' }] });
    // Three passes over eight profiles must still give eight entries.
    expect(tenant.services.networkProfileService).toHaveLength(8);
    // With the feature off the LTE networks are no longer counted, yet the traces of the earlier
    // pass have to go.
    link(tenant, false);
    expect(tenant.services.lteService[0]).toMatchObject({ isAdvertised: false, aps: [] });
  });

  it('says which network lacks its service, and goes on', () => {
    const tenant = grow([{ 'service-profile-ref': 'a' }, { 'service-profile-ref': 'b' }]);
    // Takes away network "a" while its profile and the venue's reference to it remain.
    tenant.services.wlanService.shift();
    const error = vi.spyOn(TestBed.inject(Logger), 'error');
    link(tenant);
    expect(error.mock.calls).toEqual([['Unable to locate wlan: a, referenced by accessServiceRef: a']]);
    // Only "b" is counted, since the reference to "a" no longer leads to a service.
    expect(tenant.venues.venue[0]!.networksCount).toBe(1);
  });

  it('keeps radio settings that the service sends, and fills in what is missing with the 5 GHz mode', () => {
    // Only one of the radio members is sent, and it must come through unchanged beside the
    // filled-in ones.
    const sent = { 'radio-2.4G-params': { txPower: '-3' } };
    const tenant = grow([], { 'ap-radio-customization': sent, 'street-address': { A1: 'x' } });
    expect(tenant.venues.venue[0]).toMatchObject({
      apRadioCustomization: {
        'channelSelectionMode2.4G': { method: 'background-scanning', scanInterval: 20, channelChangeInterval: 480 },
        channelSelectionMode5G: { method: 'background-scanning' },
        'radio2.4GParams': { txPower: '-3' },
        radio5GParams: { channelBandwidth: 'Auto', txPower: 'max' },
      },
      streetAddress: { A1: 'x', countryCode: 'US' },
    });
    // A venue that is sent without an address doesn't get one made of defaults.
    expect(grow([]).venues.venue[0]!.streetAddress).toBeUndefined();
  });

  it('describes the address of its venue', () => {
    // A full address, an empty one and none at all. The empty one gets the default country code
    // US, hence "United States", while its missing parts leave only the comma between them.
    // Without an address neither text is set.
    const addresses = [{ A1: '3 Quay Street', A3: 'Hamburg', 'country-code': 'DE' }, {}, undefined];
    const venues = addresses.map((address) => grow([], { 'street-address': address }).venues.venue[0]!);
    expect(venues.map((venue) => [venue.venueStreetAddress, venue.venueCountry])).toEqual([
      ['Hamburg, 3 Quay Street', 'Germany'],
      [', ', 'United States'],
      [undefined, undefined],
    ]);
  });

  it('has its containers without being sent them', () => {
    // Only a name is sent, so the containers read below come from the shape of the tenant.
    const tenant = link(root.grow({ name: 'empty' }, undefined, 'tenant') as Tenant);
    const { delegatedTo } = tenant.accountInformation.supportAccount.delegatedRoles;
    // Even a container that was filled in knows its own name and its parent.
    expect([delegatedTo.length, delegatedTo.__NAME, delegatedTo._parent?.__NAME]).toEqual([
      0,
      'delegatedTo',
      'delegatedRoles',
    ]);
    expect(tenant.tenantSuppliedServices.auxiliaryAccessServices.connectorToSubscriberPortal).toHaveLength(0);
  });
});
