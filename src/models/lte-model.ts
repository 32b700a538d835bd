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
}
