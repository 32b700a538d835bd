import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import { GlobalValuesService } from '../tenant/global-values-service';
import type { LteService, WlanService } from '../tenant/tree/tenant-tree';
import { LteModel } from './lte-model';
import { NetworkProfileModel } from './network-profile-model';
import { servicesOf } from './networks-at';

export type Network = WlanService | LteService;

/** The networks that the tenant's features allow: Wi-Fi first, then LTE. */
@Injectable({ providedIn: 'root' })
export class NetworksModel {
  private readonly features = inject(GlobalValuesService);
  private readonly lte = inject(LteModel);
  private readonly store = inject(DataStore);
  private readonly wifi = inject(NetworkProfileModel);

  getAll(): Network[] {
    return this.offered([...this.wifi.getAllWlanServices(), ...this.lte.getAll()]);
  }

  getOne(id: string): Network | undefined {
    return this.offered([this.wifi.getOne(id)?.wlanService, this.lte.getOne(id)])[0];
  }

  /**
   * With all that belongs to it by now, also where a failed try has left a part alone. Nothing is deleted where the tenant can't
   * be loaded.
   */
  async delete(id: string): Promise<void> {
    await this.store.refreshData();
    const change = this.find(id)?.delete({ shallRefreshData: false });
    if (change) await this.store.unlessMade(change, () => !this.has(id));
  }

  /** Whether the tenant has it, also where its features don't allow it. */
  has(id: string): boolean {
    return this.find(id) !== undefined;
  }

  private find(id: string): Network | undefined {
    return this.store.tenant.services.wlanService.byId(id) ?? this.lte.getOne(id);
  }

  private offered(networks: (Network | undefined)[]): Network[] {
    const features = { wifi: this.features.hasTenantFeatureWifi(), lte: this.features.hasTenantFeatureLte() };
    return networks.flatMap((network) => (network && features[network.type] ? network : []));
  }

  // No screen uses what follows yet.

  /** The networks that are on at the venue. */
  getByVenue(venueId: string, type: Network['type'] | 'all' = 'all'): Network[] {
    const venue = this.store.tenant.venues.venue.byId(venueId);
    const networks = this.offered([...servicesOf(this.wifi.getByVenue(venue)), ...this.lte.getByVenue(venue)]);
    return networks.filter((network) => type === 'all' || network.type === type);
  }
}
