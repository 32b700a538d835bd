/*
 * Turns a freshly loaded or changed tenant tree into one whose entities know each other. `enrich`
 * first clears what an earlier pass derived, then finds the service behind each network profile,
 * and then goes through the venues to link their APs and groups and to count networks. The
 * tenant-wide lists, the connectors and the network types follow from that. The results are
 * written into the entities themselves, and the order of steps matters because later ones read
 * what earlier ones wrote.
 */
import { inject, Injectable } from '@angular/core';
import { AppConstants } from '../../reference/app-constants';
import { CountryCodeList } from '../../reference/country-code-list';
import { NetworkType } from '../../reference/network-type';
import { GlobalValuesService } from '../global-values-service';
import { Logger } from '../logger';
import { radioOfAllAps, reachOf } from './reach';
import { networkProfileOf } from './network-profile';
import type { Ap, ApGroup, Link, LteService, Tenant, Venue, WlanService } from './tenant-tree';

/**
 * One record shared by all APs without a group, so it must not be changed through any of them.
 */
const NO_GROUP: Link = { name: '', displayName: '' };

/**
 * Links the entities of a tenant with each other and works out their derived members: after each load, and again whenever
 * entities have been put into the tree, replaced or removed.
 */
@Injectable({ providedIn: 'root' })
export class EnrichmentService {
  private readonly globalValues = inject(GlobalValuesService);
  private readonly logger = inject(Logger);

  enrich(tenant: Tenant): void {
    const { networkProfiles, services } = tenant;
    // Has to come before the venues, because `turnOn` appends to the lists of a service: without
    // the reset a second pass would list each venue and AP twice.
    for (const service of services.wlanService) resetDerived(service, 'wifi');
    // Runs even without the LTE feature, so that nothing remains of a pass that had it.
    for (const service of services.lteService) resetDerived(service, 'lte');
    const wlans = byProfile(
      'wlan',
      services.wlanService,
      networkProfiles.accessNetworkProfile,
      ({ accessServiceRef }) => accessServiceRef,
      this.logger,
    );
    const ltes = byProfile(
      'network',
      services.lteService,
      networkProfiles.lteNetworkProfile,
      ({ lteServiceRef }) => lteServiceRef,
      this.logger,
    );

    const hasLte = this.globalValues.hasTenantFeatureLte();
    const apGroups = new Map<string, ApGroup>();
    for (const venue of tenant.venues.venue) {
      // Must come before `countWlans`, which reads the group of each AP to decide which networks
      // reach it.
      linkVenue(venue);
      describeAddress(venue);
      countWlans(venue, wlans);
      // Adds to the count that `countWlans` has just set, so the two can't change places.
      if (hasLte) countLteNetworks(venue, ltes);
      // In the tenant-wide list the first group of a name wins; a later venue's group of the same
      // name stays only in its venue.
      for (const group of venue.apGroups.apGroup) if (!apGroups.has(group.name)) apGroups.set(group.name, group);
    }
    tenant.aps.ap.refill(tenant.venues.venue.flatMap(({ aps }) => aps.ap));
    tenant.apGroups.apGroup.refill([...apGroups.values()]);

    linkConnectors(tenant);
    services.networkProfileService.refill(
      networkProfiles.accessNetworkProfile.map((profile) => networkProfileOf(tenant, profile)),
    );
    // Replaces the `Unknown` set by the reset with the type worked out for the profile. A service
    // to which no profile leads stays `Unknown`.
    for (const { networkTypeIdentifier, wlanService } of services.networkProfileService) {
      if (wlanService) wlanService.wlanNetworkType = networkTypeIdentifier;
    }
  }
}

function resetDerived(service: WlanService | LteService, type: 'wifi' | 'lte'): void {
  service.type = type;
  // With `||` an empty identifier shows as "Unknown", just like a missing one.
  service.networkId = ('ssid' in service ? service.ssid : service.plmnid) || 'Unknown';
  service.wlanNetworkType = NetworkType.Unknown;
  service.isAdvertised = false;
  // New arrays rather than emptied ones: a list taken from an earlier pass keeps its content.
  service.venues = [];
  service.aps = [];
}

/** The services of networks, by the names of their profiles: those are what venues refer to. */
function byProfile<Profile extends { name: string }, Service extends { name: string }>(
  kind: string,
  services: readonly Service[],
  profiles: readonly Profile[],
  referenceOf: (profile: Profile) => string,
  logger: Logger,
): Map<string, Service> {
  // An index by name, so that each profile needs one lookup instead of a search through all
  // services.
  const byName = new Map(services.map((service) => [service.name, service]));
  const found = new Map<string, Service>();
  for (const profile of profiles) {
    const reference = referenceOf(profile);
    const service = byName.get(reference);
    // If profile "p" refers to service "s", the map leads from "p" to "s". A profile whose service
    // is missing is logged and left out, and the counting then skips references to it.
    if (service) found.set(profile.name, service);
    else logger.error(`Unable to locate ${kind}: ${reference}, referenced by accessServiceRef: ${profile.name}`);
  }
  return found;
}

/** The APs and AP groups of a venue share one record that names it, and the APs of a group one that names the group. */
function linkVenue(venue: Venue): void {
  // Holds copies of the values, so a renamed venue shows its new name on its APs only after the
  // next pass.
  const link: Link = { name: venue.name, displayName: venue.displayName, statusCode: venue.statusCode };
  const aps = venue.aps.ap;
  // Over thousands of APs, a loop with an iterator costs more than its work.
  aps.forEach((ap) => {
    ap.venue = link;
    // Clears the group of the last pass first, so an AP that has left its group doesn't keep it.
    ap.apGroup = NO_GROUP;
  });
  for (const group of venue.apGroups.apGroup) {
    group.venue = link;
    const groupLink: Link = { name: group.name, displayName: group.displayName };
    for (const member of group.apMembers) {
      // A group may list a serial number that isn't among the APs of this venue; such a member
      // gets no name and changes no AP. An AP listed in several groups ends up with the last of
      // them.
      const ap = aps.byId(member.serialNumber);
      if (ap) ap.apGroup = groupLink;
      member.name = ap?.provisioningData?.name;
    }
  }
  venue.apsCount = aps.length;
}

function describeAddress(venue: Venue): void {
  const address = venue.streetAddress;
  if (!address) return;
  // A3 comes first: "Hamburg" in A3 and "3 Quay Street" in A1 give "Hamburg, 3 Quay Street".
  // Missing parts are left blank, but the comma stays.
  venue.venueStreetAddress = `${address.A3 ?? ''}, ${address.A1 ?? ''}`;
  venue.venueCountry = CountryCodeList.find(({ code }) => code === address.countryCode)?.name ?? '';
}

/**
 * Two counts are kept, because only networks on all APs use up the venue's limit. With six on all
 * APs and a seventh on one group, `networksCount` is 7 but only 6 are held against the limit.
 */
function countWlans(venue: Venue, services: Map<string, WlanService>): void {
  const references = venue.tenantServicesRefs.accessServiceProfileRef;
  const aps = venue.aps.ap.filter((ap) => ap.type === 'wifi');
  let networks = 0;
  let onAllAps = 0;
  for (const { serviceProfileRef, wlanApGroupsMapping: mapping } of references) {
    const service = services.get(serviceProfileRef);
    // Covers both an unknown profile and one whose service is missing.
    if (!service) continue;
    networks++;
    const isOnAllAps = radioOfAllAps(mapping) !== undefined;
    if (isOnAllAps) onAllAps++;
    // On all APs means all of type "wifi". Otherwise the mapping is asked for each AP, by the name
    // of its group.
    turnOn(service, venue, isOnAllAps ? aps : aps.filter((ap) => reachOf(mapping, ap.apGroup.name)));
  }
  venue.networksCount = networks;
  venue.canHaveMoreWlans = onAllAps < AppConstants.MAX_NUMBER_OF_ADVERTISED_NETWORK_ON_VENUE;
  for (const group of venue.apGroups.apGroup) {
    // Works from the mappings, not from the APs, so a group without members gets its count too.
    group.networksCount = references.filter(({ wlanApGroupsMapping }) =>
      reachOf(wlanApGroupsMapping, group.name),
    ).length;
  }
}

/**
 * LTE networks have no mapping to groups: each one is on all LTE APs of the venue. They raise
 * `networksCount` but leave `canHaveMoreWlans` alone.
 */
function countLteNetworks(venue: Venue, services: Map<string, LteService>): void {
  const aps = venue.aps.ap.filter((ap) => ap.type === 'lte');
  for (const { name } of venue.tenantServicesRefs.lteNetworkProfileRef) {
    const service = services.get(name);
    if (!service) continue;
    venue.networksCount++;
    turnOn(service, venue, aps);
  }
}

/**
 * Appends without looking for duplicates, so it relies on the reset at the start of the pass. A
 * service collects the APs of its venues one venue after another.
 */
function turnOn(service: WlanService | LteService, venue: Venue, aps: readonly Ap[]): void {
  service.isAdvertised = true;
  service.venues.push(venue);
  service.aps.push(...aps);
}

/** Each RADIUS connector lists the profiles of the networks that use it. */
function linkConnectors({ networkProfiles, tenantSuppliedServices }: Tenant): void {
  const usersOf = (name: string, reference: 'auxiliaryAccessServiceRef' | 'auxiliaryAccountingServiceRef') =>
    networkProfiles.accessNetworkProfile.byFilter({ auxiliaryAccessService: { [reference]: name } }, true);
  const connectors = tenantSuppliedServices.auxiliaryAccessServices;
  for (const connector of connectors.connectorToAuthenticationService) {
    // The list is assigned anew rather than extended, so repeated passes don't pile up users.
    connector.wlans = usersOf(connector.name, 'auxiliaryAccessServiceRef');
  }
  // Matched by the accounting reference, so a network may show up under one connector for
  // authentication and another for accounting.
  for (const connector of connectors.connectorToAccountingService) {
    connector.wlans = usersOf(connector.name, 'auxiliaryAccountingServiceRef');
  }
}
