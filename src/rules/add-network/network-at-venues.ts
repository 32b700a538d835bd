import { inject } from '@angular/core';
import { LteModel } from '../../models/lte-model';
import { VenuesModel } from '../../models/venues-model';
import { SessionEnded } from '../../reference/session-ended';
import type { AccessServiceProfileRefData, Venue } from '../../tenant/tree/tenant-tree';
import { ApGroupsService } from '../networks/ap-groups-service';

const withoutLoad = { shallRefreshData: false };

/** What a venue had before the first try. */
interface FormerState {
  /** How the network was on there: when, and on which APs. */
  reference?: AccessServiceProfileRefData;
  /** The LTE network that was on there. */
  lteNetwork?: string;
}

/**
 * Turns the wizard's network on and off at venues. It lives as long as the wizard: where the user has thought better of it
 * after a failed try, a venue gets back what it had.
 */
export class NetworkAtVenues {
  /** The names of the venues at which the last try has failed. */
  failedVenues: readonly string[] = [];
  /** Of the venues that were changed, by their keys. */
  private readonly formerStates = new Map<string, FormerState>();

  private readonly apGroups = inject(ApGroupsService);
  private readonly lteNetworks = inject(LteModel);
  private readonly venues = inject(VenuesModel);

  /** On at the chosen venues and off at all others, side by side. */
  async choose(networkId: string, ssid: string, selectedVenues: readonly string[]): Promise<void> {
    const isLte = this.lteNetworks.getOne(networkId) !== undefined;
    const chosen = this.venues.getAll().filter(({ id }) => selectedVenues.includes(id));
    const left = this.venues.getDataByWlan(networkId).filter(({ id }) => !selectedVenues.includes(id));
    const turnOn = (venue: Venue) => (isLte ? this.turnLteOn(networkId, venue) : this.turnOn(networkId, venue, ssid));
    const turnOff = (venue: Venue) => (isLte ? this.turnLteOff(networkId, venue) : this.turnOff(networkId, venue));
    const changes = [
      ...chosen.map((venue) => ({ displayName: venue.displayName, change: turnOn(venue) })),
      ...left.map((venue) => ({ displayName: venue.displayName, change: turnOff(venue) })),
    ];
    const outcomes = await Promise.allSettled(changes.map(({ change }) => change));
    const failures = outcomes.flatMap((outcome, index) =>
      outcome.status === 'rejected'
        ? { reason: outcome.reason as unknown, displayName: changes[index]!.displayName ?? '' }
        : [],
    );
    if (!failures[0]) return;
    this.failedVenues = failures.map(({ displayName }) => displayName);
    throw failures.find(({ reason }) => reason instanceof SessionEnded)?.reason ?? failures[0].reason;
  }

  /** On the APs that were chosen for the venue. Where it is on as it was, only a new choice is sent. */
  private async turnOn(networkId: string, venue: Venue, ssid: string): Promise<void> {
    const { id } = venue;
    const isOn = this.venues.isAssigned(id, networkId);
    const isChosen = this.apGroups.getApGroupPayloadIndexFromArray(id) >= 0;
    if (isOn && !isChosen && !this.formerStates.get(id)?.reference) return;
    const { reference } = this.formerStateOf(networkId, venue);
    this.apGroups.setApGroupPayload(networkId, id, { scanInApGroupPayloadArray: true, ssid });
    const wlanApGroupsMapping =
      (isChosen ? undefined : reference?.wlanApGroupsMapping) ?? this.apGroups.apGroupPayload.wlanApGroupsMapping;
    if (isOn) {
      await this.venues.updateNetworkMapping(id, networkId, wlanApGroupsMapping, withoutLoad);
    } else {
      const scheduleService = reference?.scheduleService;
      await this.venues.connectNetwork(id, networkId, { wlanApGroupsMapping, scheduleService, ...withoutLoad });
    }
  }

  private async turnOff(networkId: string, venue: Venue): Promise<void> {
    this.formerStateOf(networkId, venue);
    await this.venues.disconnectNetwork(venue.id, networkId, withoutLoad);
  }

  /** It takes the place of the LTE network that is on there. */
  private async turnLteOn(networkId: string, venue: Venue): Promise<void> {
    if (this.venues.isAssigned(venue.id, networkId)) return;
    this.formerStateOf(networkId, venue);
    await this.venues.connectNetwork(venue.id, networkId, withoutLoad);
  }

  private async turnLteOff(networkId: string, venue: Venue): Promise<void> {
    const { lteNetwork = '' } = this.formerStateOf(networkId, venue);
    // Somebody else may have deleted it meanwhile.
    if (this.lteNetworks.getOne(lteNetwork)) await this.venues.connectNetwork(venue.id, lteNetwork, withoutLoad);
    else await this.venues.disconnectNetwork(venue.id, networkId, withoutLoad);
  }

  /** How it is now, unless an earlier try has changed the venue. */
  private formerStateOf(networkId: string, venue: Venue): FormerState {
    const state = this.formerStates.get(venue.id) ?? {
      reference: this.venues.getAccessServiceProfile(venue, networkId)?.cloneForUpdate(),
      lteNetwork: this.lteNetworks.getByVenue(venue)[0]?.id,
    };
    this.formerStates.set(venue.id, state);
    return state;
  }
}
