/*
 * Checks the references between parts of a document, and tidies a venue after a delete. For the
 * check the document is flattened twice, into sets of names by list and into a row of references,
 * and the first reference without its target throws. The tidying drops group members and mappings
 * whose AP or group is gone, so that these references within the venue hold again.
 */
import { Refusal } from '../request';
import type { AccessNetworkProfile, AccessServiceProfileRef, TenantDocument, Venue } from '../wire/tenant-document';

/**
 * The text in "to" must match a name that targetsOf gives its sets, or the lookup finds nothing
 * and the reference counts as broken.
 */
interface Reference {
  from: string;
  to: string;
  key: string | undefined;
}

/** Refuses a document in which something refers to what isn't there: whoever deletes goes from the outside in. */
export function requireWholeReferences(document: TenantDocument): void {
  const targets = targetsOf(document);
  // An undefined key is a reference that isn't set, and passes.
  const broken = referencesOf(document).find(({ to, key }) => key !== undefined && !targets.get(to)?.has(key));
  if (broken) throw new Refusal(400, `illegal reference: ${broken.from} refers to ${broken.to} ${broken.key}`);
}

/** By the name of a list the names in it; APs and their groups count within their venue. */
function targetsOf(document: TenantDocument): Map<string, Set<string>> {
  const { services, 'network-profiles': profiles } = document;
  const lists: Record<string, { name: string }[] | undefined> = {
    'access-network-profile': profiles['access-network-profile'],
    'lte-network-profile': profiles['lte-network-profile'],
    'wlan-service': services['wlan-service'],
    'lte-service': services['lte-service'],
    ...services['auxiliary-access-services'],
    ...document['tenant-supplied-services']['auxiliary-access-services'],
  };
  // A list that is absent becomes an empty set. The venue's name is part of the AP and group
  // names, so a group in venue A that lists an AP found only in venue B is refused.
  return new Map([
    ...Object.entries(lists).map(([list, targets = []]) => [list, new Set(targets.map(({ name }) => name))] as const),
    ...document.venues.venue.flatMap((venue) => [
      [`ap of ${venue.name}`, serialsOf(venue)] as const,
      [`ap-group of ${venue.name}`, groupsOf(venue)] as const,
    ]),
  ]);
}

function referencesOf(document: TenantDocument): Reference[] {
  const profiles = document['network-profiles'];
  return [
    ...document.venues.venue.flatMap(referencesOfVenue),
    ...profiles['access-network-profile'].flatMap(referencesOfProfile),
    ...(profiles['lte-network-profile'] ?? []).map(({ name, 'lte-service-ref': key }) => ({
      from: `lte-network-profile ${name}`,
      to: 'lte-service',
      key,
    })),
  ];
}

function referencesOfVenue(venue: Venue): Reference[] {
  const from = `venue ${venue.name}`;
  const members = (venue['ap-groups']?.['ap-group'] ?? []).flatMap((group) => group['ap-members'] ?? []);
  const mapped = networksOf(venue).flatMap((network) => network['wlan-ap-groups-mapping']?.['ap-groups'] ?? []);
  return [
    ...networksOf(venue).map((network) => ({
      from,
      to: 'access-network-profile',
      key: network['service-profile-ref'],
    })),
    ...(venue['tenant-services-refs']?.['lte-network-profile-ref'] ?? []).map((key) => ({
      from,
      to: 'lte-network-profile',
      key,
    })),
    ...members.map((ap) => ({ from, to: `ap of ${venue.name}`, key: ap['serial-number'] })),
    ...mapped.map((group) => ({ from, to: `ap-group of ${venue.name}`, key: group['ap-group'] })),
  ];
}

function referencesOfProfile(profile: AccessNetworkProfile): Reference[] {
  const auxiliary = profile['auxiliary-access-service'] ?? {};
  const targets: [list: string, key: string | undefined][] = [
    ['wlan-service', profile['access-service-ref'] ?? '(none)'],
    ['wlan-service', profile['onboarding-wlan-binding-ref']],
    ['connector-to-subscriber-portal', profile['connector-to-subscriber-portal-ref']],
    ['connector-to-authentication-service', auxiliary['auxiliary-access-service-ref']],
    ['connector-to-accounting-service', auxiliary['auxiliary-accounting-service-ref']],
    ['guest-access-portal-service', auxiliary['guest-access-portal-service-ref']],
    ['dpsk-wlan-service', auxiliary['dpsk-wlan-service-ref']],
  ];
  return targets.map(([to, key]) => ({ from: `access-network-profile ${profile.name}`, to, key }));
}

/** The venue after a delete: an AP leaves its group, an AP group the networks that are mapped to it. */
export function withoutLeftovers(venue: Venue): Venue {
  // The assignments below write in place, so they work on a copy and the venue passed in stays
  // unchanged.
  const tidied = structuredClone(venue);
  // Both sets come from what is left in the venue. With APs 1 and 2 in a group and only AP 2 left,
  // the group keeps just 2.
  const serials = serialsOf(tidied);
  const groups = groupsOf(tidied);
  for (const group of tidied['ap-groups']?.['ap-group'] ?? []) {
    group['ap-members'] = group['ap-members']?.filter((ap) => serials.has(ap['serial-number']));
  }
  for (const { 'wlan-ap-groups-mapping': mapping } of networksOf(tidied)) {
    if (mapping?.['ap-groups']) {
      // Filtering may leave an empty list, which stays as such; the member isn't taken out.
      mapping['ap-groups'] = mapping['ap-groups'].filter((group) => groups.has(group['ap-group']));
    }
  }
  return tidied;
}

function serialsOf(venue: Venue): Set<string> {
  // A venue without APs passes undefined here, which gives an empty set and no error.
  return new Set(venue.aps?.ap?.map((ap) => ap['serial-number']));
}

function groupsOf(venue: Venue): Set<string> {
  return new Set(venue['ap-groups']?.['ap-group']?.map(({ name }) => name));
}

function networksOf(venue: Venue): AccessServiceProfileRef[] {
  return venue['tenant-services-refs']?.['access-service-profile-ref'] ?? [];
}
