import { inject, Injectable, signal } from '@angular/core';
import type { RadioBand } from '../../../simulator/wire/tenant-document';
import { VenuesModel } from '../../models/venues-model';
import { WlansModel } from '../../models/wlans-model';
import { AppConstants } from '../../reference/app-constants';
import { ItemGone } from '../../reference/item-gone';
import { DataStore } from '../../tenant/data-store';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { radioOfAllAps, reachOf } from '../../tenant/tree/reach';
import type { AccessServiceProfileRef, AccessServiceProfileRefData, Venue } from '../../tenant/tree/tenant-tree';

const withoutLoad = { shallRefreshData: false };

/** Stands for the venue's APs that are in no group; also the key of their text. */
export const APS_NOT_ASSIGNED_TO_ANY_GROUP = 'APS_NOT_ASSIGNED_TO_ANY_GROUP';

/** A network on all APs of a venue. */
export interface AllApGroups {
  allAps: true;
  allApsRadio: RadioBand;
}

/** A network on chosen AP groups of a venue, and perhaps on its APs in no group. */
export type SelectedApGroups = { apGroups: { apGroup: string; vlan?: number; radio?: RadioBand }[] } & (
  { notAssignedAps: false } | { notAssignedAps: true; notAssignedApsVlan?: number; notAssignedApsRadio?: RadioBand }
);

/** What the user chooses of the APs of a venue for a network. */
export type ApGroupsMapping = AllApGroups | SelectedApGroups;

/** Why a network can't be on for all APs of a venue. Each is the key of its text. */
type AllApsRefusal = 'AP_GROUPS_ALREADY_HAVE_ACTIVE_NETWORKS' | 'NETWORK_WITH_THE_SAME_SSID_IS_ALREADY_ACTIVATED';

/** Why a network can't be on for an AP group. Each is the key of its text. */
type ApGroupRefusal = 'AP_GROUPS_HAS_ACTIVE_NETWORKS' | 'NETWORK_WITH_IDENTICAL_SSID_ALREADY_ASSIGNED_TO_THIS_AP_GROUP';

/** Knows on which APs of a venue a network is on, and on which it can be. */
@Injectable({ providedIn: 'root' })
export class ApGroupsService {
  /** The groups from which the user has just taken the network. */
  readonly unselectedApGroups = signal<readonly { id: string }[]>([]);
  private readonly store = inject(DataStore);
  private readonly venues = inject(VenuesModel);
  private readonly wlans = inject(WlansModel);

  /** How the network is on at the venue now; where it is off, on all APs if they can take it. */
  presentMapping(
    networkId: string,
    venueId: string,
    ssid = this.wlans.getOne(networkId)?.ssid ?? '',
  ): ApGroupsMapping | undefined {
    const venue = this.venues.getOne(venueId);
    if (!venue) return undefined;
    const mapping = mappingOf(this.venues.getAccessServiceProfile(venue, networkId)?.wlanApGroupsMapping);
    return 'allAps' in mapping && this.getErrorActivatingMsgForRadioButtonIfNeeded(venue, { networkId, ssid })
      ? { notAssignedAps: false, apGroups: [] }
      : mapping;
  }

  /**
   * Turns the network on at these APs of the venue. For one that is on there already, a function tells which ones by those of
   * now: where it is off by then, that fails with `ItemGone`.
   */
  async updateNetworkOnApGroup(
    networkId: string,
    venueId: string,
    chosen: ApGroupsMapping | ((present: ApGroupsMapping) => ApGroupsMapping),
  ): Promise<void> {
    const isChange = typeof chosen === 'function';
    const change = isChange
      ? this.venues.updateNetworkMapping(venueId, networkId, (present) => chosen(mappingOf(present)), withoutLoad)
      : this.venues.connectNetwork(venueId, networkId, { wlanApGroupsMapping: chosen, ...withoutLoad });
    await this.store.unlessMade(this.store.loadAfter(change), () => {
      const venue = this.venues.getOne(venueId);
      const reference = this.venues.getAccessServiceProfile(venue, networkId);
      if (!venue || !this.wlans.getOne(networkId) || (isChange && !reference)) throw new ItemGone();
      const present = mappingOf(reference?.wlanApGroupsMapping);
      return reference !== undefined && saysTheSame(present, isChange ? chosen(present) : chosen);
    });
  }

  /** Why the network can't be on for all APs of the venue; the empty text when it can. */
  getErrorActivatingMsgForRadioButtonIfNeeded(
    venue: Venue,
    { ssid, networkId }: { ssid: string; networkId?: string },
  ): AllApsRefusal | '' {
    if (this.venues.getOthersWithSsid(ssid, venue, networkId).length > 0) {
      return 'NETWORK_WITH_THE_SAME_SSID_IS_ALREADY_ACTIVATED';
    }
    const apGroups = [APS_NOT_ASSIGNED_TO_ANY_GROUP, ...venue.apGroups.apGroup.map(({ name }) => name)];
    const isFull = apGroups.some((apGroup) => this.isFull(apGroup, venue, networkId));
    return isFull ? 'AP_GROUPS_ALREADY_HAVE_ACTIVE_NETWORKS' : '';
  }

  /**
   * Why the network can't be on for an AP group of the venue; the empty text when it can. That one with the same SSID is on
   * for all APs is said there.
   */
  getErrorActivatingMsgForApGroupIfNeeded(
    apGroup: string,
    venue: Venue,
    { ssid, networkId }: { ssid: string; networkId?: string },
  ): ApGroupRefusal | '' {
    const hasSameSsid = this.venues
      .getOthersWithSsid(ssid, venue, networkId)
      .some(({ wlanApGroupsMapping }) => this.isOnForGroup(apGroup, wlanApGroupsMapping));
    if (hasSameSsid) return 'NETWORK_WITH_IDENTICAL_SSID_ALREADY_ASSIGNED_TO_THIS_AP_GROUP';
    return this.isFull(apGroup, venue, networkId) ? 'AP_GROUPS_HAS_ACTIVE_NETWORKS' : '';
  }

  /** How many other networks reach an AP group of the venue. For one just unselected only those on all APs count. */
  getNumberOfApGroups(apGroup: string, venue: Venue, networkId?: string): number {
    const others = venue.tenantServicesRefs.accessServiceProfileRef.filter(({ id }) => id !== networkId);
    return others.filter(
      ({ wlanApGroupsMapping: mapping }) => radioOfAllAps(mapping) || this.isOnForGroup(apGroup, mapping),
    ).length;
  }

  private isFull(apGroup: string, venue: Venue, networkId?: string): boolean {
    const count = this.getNumberOfApGroups(apGroup, venue, networkId);
    return count >= AppConstants.MAX_NUMBER_OF_ADVERTISED_NETWORK_ON_VENUE;
  }

  /** Whether a mapping names the group. One that the user has just unselected may be selected again. */
  private isOnForGroup(apGroup: string, mapping: AccessServiceProfileRef['wlanApGroupsMapping']): boolean {
    if (radioOfAllAps(mapping)) return false;
    if (apGroup === APS_NOT_ASSIGNED_TO_ANY_GROUP) return Boolean(reachOf(mapping, ''));
    return Boolean(reachOf(mapping, apGroup)) && !this.unselectedApGroups().some(({ id }) => id === apGroup);
  }
}

/** What the user would have chosen for how a network is on. */
export function mappingOf(mapping: AccessServiceProfileRefData['wlanApGroupsMapping']): ApGroupsMapping {
  const allApsRadio = radioOfAllAps(mapping);
  if (allApsRadio) return { allAps: true, allApsRadio };
  const apGroups = (mapping?.apGroups ?? []).map(({ apGroup, vlan, radio }) => ({ apGroup, vlan, radio }));
  if (!mapping?.notAssignedAps) return { notAssignedAps: false, apGroups };
  const { notAssignedApsVlan, notAssignedApsRadio } = mapping;
  return { notAssignedAps: true, notAssignedApsVlan, notAssignedApsRadio, apGroups };
}
