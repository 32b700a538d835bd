import type { AccessNetworkProfile, Tenant } from '../tree/tenant-tree';
import { type Place, placeAt } from '../tree/tree-shape';
import type { Relative } from './entity-model';

/**
 * What a Wi-Fi network takes along when it is deleted: where it is on, then its profile, then the services that the profile
 * refers to. Its portals and its DPSK service bear its name; a RADIUS connector goes when no other network uses it.
 */
export function familyOfNetwork(tenant: Tenant, name: string): Relative[] {
  const { networkProfiles, services, tenantSuppliedServices, venues } = tenant;
  const connectors = tenantSuppliedServices.auxiliaryAccessServices;
  const auxiliaryServices = services.auxiliaryAccessServices;
  const profiles = networkProfiles.accessNetworkProfile.filter(({ accessServiceRef }) => accessServiceRef === name);
  const ownConnectors = profiles.flatMap(({ auxiliaryAccessService: used }) => [
    connectors.connectorToAuthenticationService.byId(used?.auxiliaryAccessServiceRef ?? ''),
    connectors.connectorToAccountingService.byId(used?.auxiliaryAccountingServiceRef ?? ''),
  ]);
  return [
    ...venues.venue.map(({ tenantServicesRefs }) => tenantServicesRefs.accessServiceProfileRef.byId(name)),
    ...profiles.map(stayingInTree),
    connectors.connectorToSubscriberPortal.byId(name),
    ...profiles.map((profile) => services.wlanService.byId(profile.onboardingWlanBindingRef ?? '')),
    ...ownConnectors.filter((connector) => connector?.wlans.length === 1),
    auxiliaryServices.guestAccessPortalService.byId(name),
    auxiliaryServices.dpskWlanService.byId(name),
  ].filter((relative) => relative !== undefined);
}

/**
 * Lists know a network by its profile, which also tells what else there is to delete: when that fails halfway, the network
 * is still there for another try.
 */
function stayingInTree(profile: Relative): Relative {
  return { delete: (options) => profile.delete({ ...options, staysInTree: true }) };
}

/**
 * A load after a try that has failed halfway brings the network without its profile: it gets back the one that the tree had.
 */
export function keepProfiles(old: Tenant, { networkProfiles, services }: Tenant, root: Place): void {
  const profiles = networkProfiles.accessNetworkProfile;
  const place = placeAt(root, 'networkProfiles.accessNetworkProfile.*');
  const whole = new Set(profiles.map(({ accessServiceRef }) => accessServiceRef));
  for (const profile of old.networkProfiles.accessNetworkProfile) {
    const isLeftAlone = services.wlanService.byId(profile.accessServiceRef) && !whole.has(profile.accessServiceRef);
    if (isLeftAlone) profiles.put(place.grow(profile, profiles as never, profile.name) as AccessNetworkProfile);
  }
}

export function removeProfiles({ networkProfiles }: Tenant, network: string): void {
  const profiles = networkProfiles.accessNetworkProfile;
  profiles.refill(profiles.filter(({ accessServiceRef }) => accessServiceRef !== network));
}

/** Where an LTE network is on, and its profile: all of them bear its name. */
export function familyOfLteNetwork({ networkProfiles, venues }: Tenant, name: string): Relative[] {
  const references = venues.venue.map(({ tenantServicesRefs }) => tenantServicesRefs.lteNetworkProfileRef);
  const profile = networkProfiles.lteNetworkProfile.byId(name);
  return [...references.filter((reference) => reference.byId(name)), ...(profile ? [profile] : [])];
}
