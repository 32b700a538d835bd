/*
 * Checks the demo data against fixed tables: how many venues, APs, networks and groups there are,
 * and whether references, serial numbers and homes hold together. One world is built for all
 * tests, which only read it. A change to the demo data has to be matched by the numbers here.
 */
import { expect, it } from 'vitest';

import { requireWholeReferences } from '../configuration/references';
import type { AccessServiceProfileRef, TenantDocument, Venue } from '../wire/tenant-document';
import { createWorld } from './demo-world';

const world = createWorld(new Date('2026-01-07T09:15:00Z'));
const documents = [...world.tenants.values()].map(({ document }) => document);
const heron = world.tenants.get('heron')!.document;

/**
 * This and the next two helpers treat a missing container as an empty list, so a bare venue counts
 * 0.
 */
const apsOf = (venue: Venue) => venue.aps?.ap ?? [];
const groupsOf = (venue: Venue) => venue['ap-groups']?.['ap-group'] ?? [];
const networksOf = (venue: Venue) => venue['tenant-services-refs']?.['access-service-profile-ref'] ?? [];

/** How many of the venue's APs carry the network. */
function carriers(venue: Venue, network: AccessServiceProfileRef): number {
  const mapped = network['wlan-ap-groups-mapping']?.['ap-groups'];
  // A network without a mapping is carried by all APs of the venue; with one, only by the members
  // of the groups it names.
  if (!mapped) return apsOf(venue).length;
  const groups = groupsOf(venue).filter(({ name }) => mapped.some((group) => group['ap-group'] === name));
  return groups.flatMap((group) => group['ap-members']).length;
}

it('Heron Inns has the venues, networks and groups of its tables', () => {
  const venues = heron.venues.venue;
  // Each row has the venue's name, its APs and its networks. The APs add up to 45, the number that
  // the table of all tenants has for heron.
  expect(venues.map((venue) => [venue['display-name'], apsOf(venue).length, networksOf(venue).length])).toEqual([
    ['Main Hall', 12, 3],
    ['Harbour House', 9, 3],
    ['Lakeside', 8, 3],
    ['Mill Lane Depot', 7, 1],
    ['Old Town', 5, 7],
    ['North Office', 4, 1],
  ]);

  // Each row has the network, the venues that use it and the APs that carry it there. The venues
  // add up to 18, as do the networks in the table above; a network that no venue uses gives 0 and
  // 0.
  const networks = heron['network-profiles']['access-network-profile'].map((profile) => {
    const places = venues.flatMap((venue) =>
      networksOf(venue)
        .filter((network) => network['service-profile-ref'] === profile.name)
        .map((network) => carriers(venue, network)),
    );
    return [profile.name, places.length, places.reduce((sum, count) => sum + count, 0)];
  });
  expect(networks).toEqual([
    ['Staff_n01', 3, 26],
    ['Back_Office_n02', 2, 8],
    ['Welcome_n03', 3, 24],
    ['Welcome_Test_n04', 0, 0],
    ['Free_Wi-Fi_n05', 2, 14],
    ['Guest_Sign-In_n06', 2, 13],
    ['Visitors_n07', 1, 5],
    ['Day_Pass_n08', 1, 5],
    ['Devices_n09', 1, 9],
    ['Lab_Devices_n10', 1, 8],
    ['Partner_Portal_n11', 1, 8],
    ['Campus_n12', 1, 4],
    ['Old_Scanner_n13', 0, 0],
    ['Odd_One_n14', 0, 0],
  ]);

  const groups = venues.flatMap((venue) =>
    groupsOf(venue).map((group) => {
      // A network without a mapping reaches every group of its venue. Terrace_g03 is reached by 7,
      // so it must lie in Old Town, the one venue with that many networks.
      const reaching = networksOf(venue).filter(({ 'wlan-ap-groups-mapping': mapping }) =>
        mapping?.['ap-groups'] ? mapping['ap-groups'].some((mapped) => mapped['ap-group'] === group.name) : true,
      );
      return [group.name, group['ap-members']?.length, reaching.length];
    }),
  );
  expect(groups).toEqual([
    ['Lobby_g01', 7, 2],
    ['Offices_g02', 3, 3],
    ['Terrace_g03', 2, 7],
  ]);
});

it('APs have the serial numbers and places of their tables', () => {
  const aps = heron.venues.venue.flatMap(apsOf);
  // The samples fit serials that run on from venue to venue: Main Hall has 12 APs, so the first of
  // Harbour House ends in 013 and the last of all 45 in 045.
  const serials = Object.fromEntries(aps.map((ap) => [ap['provisioning-data']?.name, ap['serial-number']]));
  expect(serials).toMatchObject({
    'Lobby-AP-2': '501700001002',
    'AP-3': '501700001012',
    'Harbour-AP-1': '501700001013',
    'North-AP-4': '501700001045',
  });

  // APs without a location add nothing to the list.
  const positions = aps.flatMap((ap) => ap.metadata?.['location-info']?.['pixel-location'] ?? []);
  // An `x-loc` of 10000 does not count as placed, which takes one of the 11 positions away.
  const placed = positions.filter((position) => position['x-loc'] !== 10000);
  expect([positions.length, placed.length]).toEqual([11, 10]);
  expect(placed[6]).toEqual({ 'floor-name': 'Ground_Floor_f01', 'x-loc': 7000, 'y-loc': 2000 });
});

it('the other tenants have their counts of venues, APs and networks', () => {
  // Counts venues, APs and networks, where LTE networks are added to the others and may be missing
  // altogether.
  const counts = ({ venues, 'network-profiles': profiles }: TenantDocument) => [
    venues.venue.length,
    venues.venue.flatMap(apsOf).length,
    profiles['access-network-profile'].length + (profiles['lte-network-profile']?.length ?? 0),
  ];
  expect(Object.fromEntries(documents.map((document) => [document.name, counts(document)]))).toEqual({
    heron: [6, 45, 14],
    quarry: [2, 6, 3],
    fern: [1, 1, 0],
    'fern-eu': [0, 0, 0],
    fjord: [1, 3, 1],
    corner: [1, 1, 1],
    birch: [1, 12, 1],
    cedar: [1, 1, 1],
    elm: [1, 1, 1],
    dune: [1, 1, 1],
    drydock: [1, 1, 1],
    oldmill: [1, 1, 1],
    plains: [300, 6000, 120],
  });

  // Relies on plains being the last tenant of the world: a tenant added after it would be measured
  // instead.
  const plains = documents
    .at(-1)!
    .venues.venue.flatMap(networksOf)
    .map((network) => network['service-profile-ref']);
  // The first name found serves as the sample: ten references in the whole tenant share it.
  expect(plains.filter((name) => name === plains[0])).toHaveLength(10);
});

it('everything that is referred to exists, and no serial number comes twice', () => {
  for (const document of documents) expect(() => requireWholeReferences(document)).not.toThrow();
  // Serials are gathered across all tenants, so two tenants with the same one fail as well.
  const serials = documents
    .flatMap(({ venues }) => venues.venue)
    .flatMap(apsOf)
    .map((ap) => ap['serial-number']);
  expect(new Set(serials).size).toBe(serials.length);
  // Comparing the misfits with an empty list makes a failure print the wrong serials themselves.
  expect(serials.filter((serial) => !/^\d{12}$/.test(serial))).toEqual([]);
});

it('every account opens tenants of the region that it names', () => {
  for (const { homes } of world.accounts) {
    // A home that names an unknown tenant gives undefined and fails too. An account without homes
    // has nothing to check.
    for (const [region, tenant] of Object.entries(homes)) expect(world.tenants.get(tenant)?.region).toBe(region);
  }
});
