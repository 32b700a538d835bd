import { inject, Injectable, Injector } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import { type Reach, reachOf } from '../tenant/tree/reach';
import type { WlanService } from '../tenant/tree/tenant-tree';
import { NetworkProfileModel } from './network-profile-model';
import { WlanApGroupsMappingModel } from './wlan-ap-groups-mapping-model';

/** A network as it is at one AP group: its VLAN there may differ from its own. */
export interface ApGroupNetwork extends Pick<
  WlanService,
  'id' | 'name' | 'displayName' | 'ssid' | 'type' | 'wlanNetworkType' | 'venues' | 'aps' | 'isAdvertised' | 'vlanId'
> {
  radios?: Reach['radio'];
}

/** The service of a Wi-Fi network: its SSID, security and settings. */
@Injectable({ providedIn: 'root' })
export class WlansModel {
  private readonly injector = inject(Injector);
  private readonly mappings = inject(WlanApGroupsMappingModel);
  private readonly store = inject(DataStore);

  getOne(id: string): WlanService | undefined {
    return this.services.byId(id);
  }

  create() {
    return this.services.create();
  }

  /** The network that sends an SSID: one of the venue, where it has one, else any of the tenant. */
  getWlanIdBySSID(ssid: string, venueId = ''): string | undefined {
    const venue = this.store.tenant.venues.venue.byId(venueId);
    const atVenue = this.injector.get(NetworkProfileModel).getByVenue(venue);
    const network = atVenue.find(({ wlanService }) => wlanService?.ssid === ssid);
    if (network) return network.name;
    const service = this.services.find((other) => other.ssid === ssid);
    if (service?.wlanType !== 'onboarding') return service?.name;
    const profiles = this.store.tenant.networkProfiles.accessNetworkProfile;
    return profiles.find(({ onboardingWlanBindingRef }) => onboardingWlanBindingRef === service.name)?.name;
  }

  /** All networks of the venue; `isAdvertised` tells which of them are on at the AP group. */
  getApGroupNetworks(venueId: string, apGroupName: string): ApGroupNetwork[] {
    return this.mappings.getByVenue(venueId).flatMap(({ serviceProfileRef, wlanApGroupsMapping }) => {
      const service = this.getOne(serviceProfileRef);
      if (!service) return [];
      const reach = reachOf(wlanApGroupsMapping, apGroupName);
      return {
        ...service,
        id: service.id,
        isAdvertised: reach !== undefined,
        vlanId: reach?.vlan ?? service.vlanId,
        radios: reach?.radio,
      };
    });
  }

  private get services() {
    return this.store.tenant.services.wlanService;
  }
}
