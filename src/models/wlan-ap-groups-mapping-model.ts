import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { AccessServiceProfileRef } from '../tenant/tree/tenant-tree';

/** On which APs of a venue a network is on. */
@Injectable({ providedIn: 'root' })
export class WlanApGroupsMappingModel {
  private readonly store = inject(DataStore);

  /** The networks that are on at the venue. */
  getByVenue(venueId: string): readonly AccessServiceProfileRef[] {
    return this.referencesOf(venueId) ?? [];
  }

  private referencesOf(venueId: string) {
    return this.store.tenant.venues.venue.byId(venueId)?.tenantServicesRefs.accessServiceProfileRef;
  }

  // No screen uses what follows yet.

  /** Without members it stands for all APs; undefined where the network is off. */
  getOne(venueId: string, networkName: string): AccessServiceProfileRef['wlanApGroupsMapping'] | undefined {
    return this.referencesOf(venueId)?.byId(networkName)?.wlanApGroupsMapping;
  }
}
