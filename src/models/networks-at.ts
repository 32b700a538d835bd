/*
 * Follows a venue's references to its networks, and networks to their Wi-Fi services, keeping the
 * order given.
 */
import type { NetworkProfile, Tenant, Venue, WlanService } from '../tenant/tree/tenant-tree';

/** The Wi-Fi networks that are on at the venue. */
export function networksAt({ services }: Tenant, venue: Venue | undefined): NetworkProfile[] {
  const references = venue?.tenantServicesRefs.accessServiceProfileRef ?? [];
  // `flatMap` drops the empty array, so a reference without a matching network is skipped.
  return references.flatMap(({ serviceProfileRef }) => services.networkProfileService.byId(serviceProfileRef) ?? []);
}

export function servicesOf(networks: readonly NetworkProfile[]): WlanService[] {
  return networks.flatMap(({ wlanService }) => wlanService ?? []);
}
