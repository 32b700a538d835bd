import { inject, Injectable } from '@angular/core';
import { NetworkType } from '../reference/network-type';
import { WlanType } from '../reference/wlan-type';
import { DataStore } from '../tenant/data-store';
import { getNetworkTypeName } from '../tenant/tree/network-type-name';
import { type Reach, reachOf } from '../tenant/tree/reach';
import type { Ap, ApGroup, Venue, WlanService } from '../tenant/tree/tenant-tree';
import { networksAt, servicesOf } from './networks-at';
import { WlanApGroupsMappingModel } from './wlan-ap-groups-mapping-model';

/** A network as it is at one AP group: its VLAN there may differ from its own. */
export interface ApGroupNetwork extends Pick<
  WlanService,
  'id' | 'name' | 'displayName' | 'ssid' | 'type' | 'wlanNetworkType' | 'venues' | 'aps' | 'isAdvertised' | 'vlanId'
> {
  radios?: Reach['radio'];
}

const LONGEST_NAME = 32;

/** The service of a Wi-Fi network: its SSID, security and settings. */
@Injectable({ providedIn: 'root' })
export class WlansModel {
  private readonly mappings = inject(WlanApGroupsMappingModel);
  private readonly store = inject(DataStore);

  getOne(id: string): WlanService | undefined {
    return this.services.byId(id);
  }

  /** The passphrase in clear text, as the service has it now; without one there is nothing to ask for. */
  async fetchPassphrase(id: string): Promise<string | undefined> {
    await this.getOne(id)?.pskPassphraseClear?.refresh({ forceRefresh: true });
    return this.getOne(id)?.pskPassphrase;
  }

  create() {
    return this.services.create();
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

  /** Those that are on at the AP group. */
  getByApGroup({ name, venue }: ApGroup): WlanService[] {
    return this.getApGroupNetworks(venue.name, name).flatMap(({ id, isAdvertised }) =>
      isAdvertised ? this.services.byId(id)! : [],
    );
  }

  private get services() {
    return this.store.tenant.services.wlanService;
  }

  // No screen uses what follows yet.

  /** Without those that only help another network, such as one for onboarding. */
  getAll(): WlanService[] {
    const { accessNetworkProfile } = this.store.tenant.networkProfiles;
    return this.services.filter(({ id }) => accessNetworkProfile.byId(id));
  }

  getByIdList(ids: readonly string[]): WlanService[] {
    return this.services.filter(({ id }) => ids.includes(id));
  }

  /** Those whose guests get a guest pass. */
  getSponsoredGuestWlans(): WlanService[] {
    return this.services.filter(({ wlanType }) => wlanType === WlanType.PrivateGuest);
  }

  /** Those that are on at the venue. */
  getByVenue(venue: Venue | undefined): WlanService[] {
    return servicesOf(networksAt(this.store.tenant, venue));
  }

  /** The venues where a network is on, by their ids. */
  getReferencedVenues(id: string): string[] {
    return this.venuesWith(id).map((venue) => venue.id);
  }

  /** All APs of those venues, also where the network is on for some of them only. */
  getReferencedAps(id: string): string[] {
    return this.venuesWith(id).flatMap(({ aps }) => aps.ap.map((ap) => ap.id));
  }

  /** A short name for the type of a network, if wanted without blanks. */
  getNetworkType(wlan: TypedWlan, stripSpaces = false): string {
    const type = SHORT_TYPES[this.getNetworkTypeName(wlan)];
    return stripSpaces ? type.replace(/\s/g, '') : type;
  }

  getNetworkTypeName(wlan: TypedWlan): NetworkType {
    const { networkProfiles, services } = this.store.tenant;
    const { guestAccessPortalService } = services.auxiliaryAccessServices;
    return getNetworkTypeName(
      wlan,
      networkProfiles.accessNetworkProfile.byId(wlan.name),
      guestAccessPortalService.byId(wlan.name),
    );
  }

  /** Checks the name that is stored, where there is one, else that which is typed. */
  validateWlanName(typed = '', stored?: string, { model }: NetworkNameForm = {}, lengthOf = characters): boolean {
    const name = stored || typed;
    const isFree = model?.isEditable && model.differentSSID;
    return isFree ? name !== '' && lengthOf(name) <= LONGEST_NAME : isNetworkName(name, lengthOf);
  }

  validateWlanSSID(typed?: string, stored?: string): boolean {
    return isNetworkName(stored || typed);
  }

  /** The network that sends an SSID: one of the venue, where it has one, else any of the tenant. */
  getWlanIdBySSID(ssid: string, venueId = ''): string | undefined {
    const venue = this.store.tenant.venues.venue.byId(venueId);
    const network = networksAt(this.store.tenant, venue).find(({ wlanService }) => wlanService?.ssid === ssid);
    if (network) return network.name;
    const service = this.services.find((other) => other.ssid === ssid);
    if (service?.wlanType !== WlanType.Onboarding) return service?.name;
    const profiles = this.store.tenant.networkProfiles.accessNetworkProfile;
    return profiles.find(({ onboardingWlanBindingRef }) => onboardingWlanBindingRef === service.name)?.name;
  }

  /** Gives the caller's own records of networks the VLANs that these have at the AP. */
  setApNetworksVlans(networks: readonly { id: string; vlanId?: number }[], { venue, apGroup }: Ap): void {
    for (const network of networks) {
      const reach = reachOf(this.mappings.getOne(venue.name, network.id), apGroup.name);
      network.vlanId = reach?.vlan ?? network.vlanId;
    }
  }

  /** How many networks are on at the AP group. */
  activeNetworkOfApGroup(venueId: string, apGroupName: string): number {
    return this.getApGroupNetworks(venueId, apGroupName).filter(({ isAdvertised }) => isAdvertised).length;
  }

  /** Takes an AP group from all networks that are on for chosen groups of the venue. */
  deleteNetworkRefForApGroup(venueId: string, apGroupName: string): Promise<unknown[]> {
    const edits = this.mappings.getByVenue(venueId).flatMap((reference) => {
      const { apGroups = [] } = reference.wlanApGroupsMapping;
      const others = apGroups.filter(({ apGroup }) => apGroup !== apGroupName);
      if (others.length === apGroups.length) return [];
      const edit = reference.cloneForUpdate();
      // Without any member a mapping would stand for all APs.
      edit.wlanApGroupsMapping = { notAssignedAps: false, ...edit.wlanApGroupsMapping, apGroups: others };
      return edit;
    });
    return Promise.all(edits.map((edit) => edit.submit()));
  }

  private venuesWith(id: string): Venue[] {
    return this.store.tenant.venues.venue.filter(({ tenantServicesRefs }) =>
      tenantServicesRefs.accessServiceProfileRef.byId(id),
    );
  }
}

/** Names and SSIDs have 2 to 32 characters, or what else is counted, and nothing that a shell would run. */
export function isNetworkName(name = '', lengthOf = characters): boolean {
  const length = lengthOf(name);
  return length >= 2 && length <= LONGEST_NAME && !/`|\$\(/.test(name);
}

function characters(text: string): number {
  return text.length;
}

// No screen uses what follows yet.

/** What decides the type of a network. */
export type TypedWlan = Pick<WlanService, 'name' | 'wlanType' | 'wlanSecurity'>;

/** A form with the name of a network. An existing network may have an SSID of its own, and then any name. */
export interface NetworkNameForm {
  model?: { isEditable?: boolean; differentSSID?: boolean };
}

const SHORT_TYPES: Readonly<Record<NetworkType, string>> = {
  [NetworkType.Open]: 'Open',
  [NetworkType.OpenNetwork]: 'Open',
  [NetworkType.PreSharedKey]: 'Pre-Shared Key',
  [NetworkType.AAAServer]: 'AAA Server (802.1x)',
  [NetworkType.CaptivePortal]: 'Captive Portal',
  [NetworkType.ClickThrough]: 'Click Through',
  [NetworkType.GuestSelfSignup]: 'Guest Self Signup',
  [NetworkType.ManagedGuest]: 'Managed Guest',
  [NetworkType.Onvara]: 'Onvara',
  [NetworkType.ExternalPortal]: 'External Portal',
  [NetworkType.Dpsk]: 'DPSK',
  [NetworkType.Unknown]: 'UNKNOWN',
};
