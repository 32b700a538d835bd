import { inject } from '@angular/core';
import { LteModel } from '../../models/lte-model';
import { VenuesModel } from '../../models/venues-model';
import { SessionEnded } from '../../reference/session-ended';
import { fromTree } from '../../tenant/from-tree';
import type { AccessServiceProfileRefData, Venue } from '../../tenant/tree/tenant-tree';
import { type AllApGroups, type ApGroupsMapping, ApGroupsService, mappingOf } from '../networks/ap-groups-service';
import { ApChoice } from '../networks/ap-choice';
import type { NetworkDraft } from './network-draft';

const withoutLoad = { shallRefreshData: false };

const ALL_APS: AllApGroups = { allAps: true, allApsRadio: 'both' };

/**
 * Where the wizard's network shall be on, and what turns it on and off there. It lives as long as the wizard: where the user has
 * thought better of it after a failed try, a venue gets back what it had.
 */
export class NetworkAtVenues {
  /** The names of the venues at which the last try has failed. */
  failedVenues: readonly string[] = [];
  /** Whether the network was on at the venues that a try has switched, by their keys. */
  private readonly wasOn = new Map<string, boolean>();
  /** How the network was on at a venue, by its key: when, and on which APs. */
  private readonly formerReferences = new Map<string, AccessServiceProfileRefData | undefined>();
  /** The LTE networks whose places this one has taken, by the keys of the venues. */
  private readonly formerLteNetworks = new Map<string, string | undefined>();
  /** Where an earlier try may have put the network on APs that were chosen then. */
  private readonly venuesWithChoice = new Set<string>();
  /** The AP groups that were ever changed there, by the keys of the venues. */
  private readonly changedGroups = new Map<string, Set<string>>();

  private readonly apGroups = inject(ApGroupsService);
  private readonly lteNetworks = inject(LteModel);
  private readonly venues = inject(VenuesModel);
  /** The keys of the venues where an edited network is on now. */
  private readonly whereOn = fromTree(
    () => new Set(this.venues.getDataByWlan(this.networkId() ?? '').map(({ id }) => id)),
  );

  constructor(
    private readonly draft: NetworkDraft,
    private readonly isEdited: boolean,
    private readonly networkId: () => string | undefined,
  ) {}

  /** Those where the network shall be on. Where the user has switched nothing, an edited one stays as others have it by now. */
  chosen(): Venue[] {
    return this.venues.getAll().filter(({ id }) => this.isChosen(id));
  }

  isChosen(venueId: string): boolean {
    const { chosenAps, switchedVenues } = this.draft;
    return switchedVenues[venueId] ?? (chosenAps.has(venueId) || this.isOnOtherwise(venueId));
  }

  switch(venueId: string, isOn: boolean): void {
    const { chosenAps, switchedVenues } = this.draft;
    if (isOn === this.isOnOtherwise(venueId)) Reflect.deleteProperty(switchedVenues, venueId);
    else switchedVenues[venueId] = isOn;
    if (!isOn) chosenAps.delete(venueId);
  }

  /**
   * The choice of the APs of a venue: as the user has left it, else with those on which the network is, or was before an earlier
   * try.
   */
  choiceAt(venueId: string): ApChoice {
    const { chosenAps, names } = this.draft;
    const chosen = chosenAps.get(venueId);
    if (chosen) return chosen.choice;
    const networkId = this.networkId() ?? '';
    const isOn = this.venues.isAssigned(venueId, networkId);
    const former = isOn ? undefined : this.formerReferences.get(venueId);
    const mapping = former
      ? mappingOf(former.wlanApGroupsMapping)
      : this.apGroups.presentMapping(networkId, venueId, names.selectedNetworkSsid);
    const changed = this.changedGroups.get(venueId) ?? new Set();
    this.changedGroups.set(venueId, changed);
    return new ApChoice(mapping, isOn, changed);
  }

  /** Takes over what has come of a choice, if anything. */
  chooseAps(venueId: string, choice: ApChoice, mapping: ApGroupsMapping): void {
    if (choice.isChange(mapping)) this.draft.chosenAps.set(venueId, { choice, mapping });
    else this.draft.chosenAps.delete(venueId);
  }

  /** On at the chosen venues and off at all others, side by side. */
  async submit(): Promise<void> {
    const networkId = this.networkId()!;
    const isLte = this.lteNetworks.getOne(networkId) !== undefined;
    const changeAt = (venue: Venue): Promise<void> | undefined => {
      const isOn = this.venues.isAssigned(venue.id, networkId);
      const isChosen = this.isChosen(venue.id);
      if (isOn !== isChosen && !this.wasOn.has(venue.id)) this.wasOn.set(venue.id, isOn);
      if (isChosen) return isLte ? this.turnLteOn(networkId, venue) : this.turnOn(networkId, venue);
      if (isOn) return isLte ? this.turnLteOff(networkId, venue) : this.turnOff(networkId, venue);
      return undefined;
    };
    const changes = this.venues.getAll().map((venue) => ({ displayName: venue.displayName, change: changeAt(venue) }));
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

  private isOnOtherwise(venueId: string): boolean {
    return this.isEdited && (this.wasOn.get(venueId) ?? this.whereOn().has(venueId));
  }

  /** On the APs that were chosen for the venue. Where it is on as it was, only a new choice is sent. */
  private async turnOn(networkId: string, venue: Venue): Promise<void> {
    const { id } = venue;
    const chosen = this.draft.chosenAps.get(id);
    const isOn = this.venues.isAssigned(id, networkId);
    if (isOn && !chosen && !this.venuesWithChoice.has(id)) return;
    if (isOn) this.rememberReference(networkId, venue);
    const former = this.formerReferences.get(id);
    const wanted = chosen?.mapping ?? (former && mappingOf(former.wlanApGroupsMapping));
    const mapping = (wanted && withoutDeleted(wanted, venue)) ?? chosen?.mapping;
    if (chosen) this.venuesWithChoice.add(id);
    if (isOn) {
      // What stands there without a choice of now is that of an earlier try.
      const wantedNow = mapping ?? ALL_APS;
      const choose = (present: AccessServiceProfileRefData['wlanApGroupsMapping']) =>
        chosen?.choice.onTopOf(mappingOf(present), wantedNow) ?? wantedNow;
      await this.venues.updateNetworkMapping(id, networkId, choose, withoutLoad);
    } else {
      chosen?.choice.markAsSent(chosen.mapping);
      const scheduleService = former?.scheduleService;
      const ssid = this.draft.names.selectedNetworkSsid;
      const wlanApGroupsMapping = mapping ?? this.apGroups.presentMapping(networkId, id, ssid);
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

/** Without the groups that somebody has deleted; nothing where no other is left. */
function withoutDeleted(
  mapping: ApGroupsMapping,
  { apGroups: { apGroup: present } }: Venue,
): ApGroupsMapping | undefined {
  if ('allAps' in mapping) return mapping;
  const apGroups = mapping.apGroups.filter(({ apGroup }) => present.byId(apGroup));
  return apGroups.length > 0 || mapping.notAssignedAps ? { ...mapping, apGroups } : undefined;
}
