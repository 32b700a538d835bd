import { inject } from '@angular/core';
import { LteModel } from '../../models/lte-model';
import { VenuesModel } from '../../models/venues-model';
import { SessionEnded } from '../../reference/session-ended';
import type { AccessServiceProfileRefData, Venue } from '../../tenant/tree/tenant-tree';
import { type AllApGroups, type ApGroupsMapping, ApGroupsService } from '../networks/ap-groups-service';

const withoutLoad = { shallRefreshData: false };

const ALL_APS: AllApGroups = { allAps: true, allApsRadio: 'both' };

/**
 * Turns the wizard's network on and off at venues. It lives as long as the wizard: where the user has thought better of it
 * after a failed try, a venue gets back what it had.
 */
export class NetworkAtVenues {
  /** The names of the venues at which the last try has failed. */
  failedVenues: readonly string[] = [];
  /** How the network was on at a venue, by its key: when, and on which APs. */
  private readonly formerReferences = new Map<string, AccessServiceProfileRefData | undefined>();
  /** The LTE networks whose places this one has taken, by the keys of the venues. */
  private readonly formerLteNetworks = new Map<string, string | undefined>();
  /** Where an earlier try may have put the network on APs that were chosen then. */
  private readonly venuesWithChoice = new Set<string>();

  private readonly apGroups = inject(ApGroupsService);
  private readonly lteNetworks = inject(LteModel);
  private readonly venues = inject(VenuesModel);

  /** On at the chosen venues and off at all others, side by side. */
  async choose(
    networkId: string,
    ssid: string,
    selectedVenues: readonly string[],
    chosenAps: ReadonlyMap<string, ApGroupsMapping>,
  ): Promise<void> {
    const isLte = this.lteNetworks.getOne(networkId) !== undefined;
    const chosen = this.venues.getAll().filter(({ id }) => selectedVenues.includes(id));
    const left = this.venues.getDataByWlan(networkId).filter(({ id }) => !selectedVenues.includes(id));
    const turnOn = (venue: Venue) =>
      isLte ? this.turnLteOn(networkId, venue) : this.turnOn(networkId, venue, ssid, chosenAps.get(venue.id));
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
  private async turnOn(networkId: string, venue: Venue, ssid: string, choice?: ApGroupsMapping): Promise<void> {
    const { id } = venue;
    const isOn = this.venues.isAssigned(id, networkId);
    if (isOn && !choice && !this.venuesWithChoice.has(id)) return;
    if (isOn) this.rememberReference(networkId, venue);
    const former = this.formerReferences.get(id);
    // What stands there without a choice of now is that of an earlier try.
    const otherwise = () => (isOn ? ALL_APS : this.apGroups.presentMapping(networkId, id, ssid));
    const wlanApGroupsMapping = choice ?? former?.wlanApGroupsMapping ?? otherwise();
    if (choice) this.venuesWithChoice.add(id);
    if (isOn) {
      await this.venues.updateNetworkMapping(id, networkId, wlanApGroupsMapping, withoutLoad);
    } else {
      const scheduleService = former?.scheduleService;
      await this.venues.connectNetwork(id, networkId, { wlanApGroupsMapping, scheduleService, ...withoutLoad });
    }
  }

  private async turnOff(networkId: string, venue: Venue): Promise<void> {
    this.rememberReference(networkId, venue);
    await this.venues.disconnectNetwork(venue.id, networkId, withoutLoad);
  }

  /** It takes the place of the LTE network that is on there. */
  private async turnLteOn(networkId: string, venue: Venue): Promise<void> {
    if (this.venues.isAssigned(venue.id, networkId)) return;
    this.formerLteNetworks.set(venue.id, this.lteNetworks.getByVenue(venue)[0]?.id);
    await this.venues.connectNetwork(venue.id, networkId, withoutLoad);
  }

  private async turnLteOff(networkId: string, venue: Venue): Promise<void> {
    const former = this.formerLteNetworks.get(venue.id) ?? '';
    // Somebody else may have deleted it meanwhile.
    if (this.lteNetworks.getOne(former)) await this.venues.connectNetwork(venue.id, former, withoutLoad);
    else await this.venues.disconnectNetwork(venue.id, networkId, withoutLoad);
  }

  /** What an earlier try has chosen there isn't what the venue had. */
  private rememberReference(networkId: string, venue: Venue): void {
    if (this.venuesWithChoice.has(venue.id)) return;
    const reference = this.venues.getAccessServiceProfile(venue, networkId);
    this.formerReferences.set(venue.id, reference?.cloneForUpdate());
  }
}
