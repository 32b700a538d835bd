import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { LteService, Venue } from '../tenant/tree/tenant-tree';

/** The LTE networks; a tenant without the LTE feature has none. */
@Injectable({ providedIn: 'root' })
export class LteModel {
  private readonly store = inject(DataStore);

  getAll(): LteService[] {
    return [...this.store.tenant.services.lteService];
  }

  getOne(key: string): LteService | undefined {
    return this.store.tenant.services.lteService.byId(key);
  }

  /** A venue refers to the profile of a network, and the profile to the service. */
  getByVenue(venue: Venue | undefined): LteService[] {
    const { lteNetworkProfile } = this.store.tenant.networkProfiles;
    const references = venue?.tenantServicesRefs.lteNetworkProfileRef ?? [];
    return references.flatMap(({ name }) => this.getOne(lteNetworkProfile.byId(name)?.lteServiceRef ?? '') ?? []);
  }

  create() {
    return this.store.tenant.services.lteService.create();
  }

  // No screen uses what follows yet.

  /** The venues that refer to the profile of a network. */
  getReferencedVenues(profileName: string): string[] {
    return this.venuesOf(profileName).map(({ name }) => name);
  }

  /** All APs of those venues, of whatever kind, by serial number. */
  getReferencedAps(profileName: string): string[] {
    return this.venuesOf(profileName).flatMap(({ aps }) => aps.ap.map(({ serialNumber }) => serialNumber));
  }

  /** Whether another LTE network is on at the venue. */
  isVenueAssignedToLte(venue: Venue, profileName: string): boolean {
    return venue.tenantServicesRefs.lteNetworkProfileRef.some(({ name }) => name !== profileName);
  }

  /** The names of the venues where another LTE network is on. */
  getVenuesActivatedToLteNetwork(venues: readonly Venue[], profileName: string): string[] {
    return venues
      .filter((venue) => this.isVenueAssignedToLte(venue, profileName))
      .map(({ displayName }) => displayName);
  }

  private venuesOf(profileName: string): Venue[] {
    return this.store.tenant.venues.venue.filter(({ tenantServicesRefs }) =>
      tenantServicesRefs.lteNetworkProfileRef.byId(profileName),
    );
  }
}
