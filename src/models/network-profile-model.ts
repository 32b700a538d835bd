import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { NetworkProfile, Venue, WlanService } from '../tenant/tree/tenant-tree';
import { type NetworkSubmission, VirtualNetworkModel } from './virtual-network-model';
import { WlansModel } from './wlans-model';

/** Wi-Fi networks as wholes: each with the records that make it up. */
@Injectable({ providedIn: 'root' })
export class NetworkProfileModel {
  private readonly networks = inject(VirtualNetworkModel);
  private readonly store = inject(DataStore);
  private readonly wlans = inject(WlansModel);

  /** The service of a new network. */
  create() {
    return this.wlans.create();
  }

  getAll(): readonly NetworkProfile[] {
    return this.store.tenant.services.networkProfileService;
  }

  getAllWlanServices(): WlanService[] {
    return servicesOf(this.getAll());
  }

  getOne(name: string): NetworkProfile | undefined {
    return this.store.tenant.services.networkProfileService.byId(name);
  }

  /** Those whose guests get a guest pass. */
  getSponsoredGuestWlans(): NetworkProfile[] {
    return this.getAll().filter(({ wlanService }) => wlanService?.wlanType === 'private-guest');
  }

  getDpskWlans(): NetworkProfile[] {
    return this.getAll().filter(({ wlanService }) => wlanService?.wlanType === 'dpsk');
  }

  /** The networks that are on at the venue. */
  getByVenue(venue: Venue | undefined): NetworkProfile[] {
    const references = venue?.tenantServicesRefs.accessServiceProfileRef ?? [];
    return references.flatMap(({ serviceProfileRef }) => this.getOne(serviceProfileRef) ?? []);
  }

  /** Saves a new or edited network with all its records at once. The tree has it when this is done. */
  submit(submission: NetworkSubmission): Promise<void> {
    return this.networks.submitNetwork(submission);
  }
}

export function servicesOf(networks: readonly NetworkProfile[]): WlanService[] {
  return networks.flatMap(({ wlanService }) => wlanService ?? []);
}
