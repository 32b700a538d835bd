import { inject, Injectable } from '@angular/core';
import { VenuesModel } from '../../models/venues-model';
import { Refused } from '../../reference/refused';
import { DataStore } from '../../tenant/data-store';
import type { Venue } from '../../tenant/tree/tenant-tree';
import { ApGroupsService } from './ap-groups-service';

/** Why a network can't be turned on at a venue. Each is the key of its text. */
enum TurnOnNetworkOnVenueErrorType {
  SAME_SSID_ON_VENUE = 'SAME_SSID_ON_VENUE',
  VENUE_HAS_ACTIVE_NETWORKS = 'VENUE_HAS_ACTIVE_NETWORKS',
  NETWORK_ALREADY_ACTIVATED_ON_VENUES = 'NETWORK_ALREADY_ACTIVATED_ON_VENUES',
}

export interface NetworkToTurnOn {
  /** None of an LTE network, which shares no air with the others. */
  ssid?: string;
  /** None while the network is being created. */
  networkId?: string;
  /** At how many venues it is on, or will be. */
  venueCount?: number;
}

/** Where the tenant doesn't say how many venues a network may have. */
const VENUES_PER_NETWORK = 20;

/** Says whether a network may be turned on at a venue. It sends nothing. */
@Injectable({ providedIn: 'root' })
export class NetworkActivationRules {
  private readonly apGroups = inject(ApGroupsService);
  private readonly store = inject(DataStore);
  private readonly venues = inject(VenuesModel);

  /** The first reason against it, or the empty text. */
  cantActivateNetworkOnVenue(venue: Venue, network: NetworkToTurnOn): TurnOnNetworkOnVenueErrorType | '' {
    const { ssid, networkId = '', venueCount = 0 } = network;
    if (ssid !== undefined) {
      if (this.venues.isSsidAdvertisedInVenue(ssid, venue, networkId)) {
        return TurnOnNetworkOnVenueErrorType.SAME_SSID_ON_VENUE;
      }
      if (!venue.canHaveMoreWlans && !this.venues.isAssigned(venue.name, networkId)) {
        return TurnOnNetworkOnVenueErrorType.VENUE_HAS_ACTIVE_NETWORKS;
      }
    }
    if (venueCount >= this.maxNumOfVenuesPerNetwork) {
      return TurnOnNetworkOnVenueErrorType.NETWORK_ALREADY_ACTIVATED_ON_VENUES;
    }
    return '';
  }

  /** Throws `Refused` where something speaks against it. */
  check(venue: Venue, network: NetworkToTurnOn): void {
    const reason = this.cantActivateNetworkOnVenue(venue, network);
    if (reason) throw new Refused(reason, { maxNumOfVenuesPerNetwork: this.maxNumOfVenuesPerNetwork });
  }

  /** Whether the network may be turned on for all APs of all venues at once. */
  shouldEnableActiveAll(network: NetworkToTurnOn): boolean {
    const venues = this.venues.getAll();
    const { ssid, networkId } = network;
    return (
      venues.length <= this.maxNumOfVenuesPerNetwork &&
      venues.every(
        (venue) =>
          !this.cantActivateNetworkOnVenue(venue, network) &&
          (ssid === undefined ||
            !this.apGroups.getErrorActivatingMsgForRadioButtonIfNeeded(venue, { ssid, networkId })),
      )
    );
  }

  private get maxNumOfVenuesPerNetwork(): number {
    return this.store.tenant.networkProfiles.accessNetworkProfileVenueCountLimit || VENUES_PER_NETWORK;
  }
}
