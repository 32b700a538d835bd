import { inject, Injectable } from '@angular/core';
import type { ScheduleService, WlanApGroupsMapping } from '../../simulator/wire/tenant-document';
import { inOrder } from '../reference/in-order';
import { ItemGone } from '../reference/item-gone';
import { DataStore } from '../tenant/data-store';
import { Logger } from '../tenant/logger';
import { radioOfAllAps } from '../tenant/tree/reach';
import type { AccessServiceProfileRef, Floorplan, Venue } from '../tenant/tree/tenant-tree';
import type { ChangeOptions, Plain } from '../tenant/tree/tree-types';
import { CountryService } from './country-service';
import { LteModel } from './lte-model';

/** What a text can be looked for in. */
const SEARCHED = {
  displayName: (venue: Venue) => venue.displayName,
  description: (venue: Venue) => venue.description,
  city: (venue: Venue) => venue.streetAddress?.A3,
  countryName: (venue: Venue) => venue.venueCountry,
};

export interface VenueText {
  /** In lower case. */
  query: string;
  fields: readonly (keyof typeof SEARCHED)[];
}

export interface VenueFilter {
  text?: VenueText;
  city?: string;
}

export interface ConnectOptions extends ChangeOptions {
  /** The APs that the network is on for; without it, all of them. */
  wlanApGroupsMapping?: Plain<WlanApGroupsMapping>;
  /** Without it the network is always on. */
  scheduleService?: Plain<ScheduleService>;
}

/** The venues, and the networks that are on there. */
@Injectable({ providedIn: 'root' })
export class VenuesModel {
  private readonly countries = inject(CountryService);
  private readonly logger = inject(Logger);
  private readonly lte = inject(LteModel);
  private readonly store = inject(DataStore);

  getAll(): Venue[] {
    return [...this.store.tenant.venues.venue];
  }

  getOne(venueId: string): Venue | undefined {
    return this.store.tenant.venues.venue.byId(venueId);
  }

  /** From then on each venue has its current status. */
  async refreshStates(): Promise<void> {
    await this.store.tenant.venues.venue.refresh();
  }

  /** From then on the venue has its status of this moment. */
  async refreshState(venueId: string): Promise<void> {
    await this.getOne(venueId)?.status.refresh({ forceRefresh: true });
    // A load may have replaced the tree meanwhile.
    const venue = this.getOne(venueId);
    if (venue) venue.statusCode = venue.status.status;
  }

  /** Those that have the text in one of the fields. */
  filterFields(venues: readonly Venue[], { query, fields }: VenueText): Venue[] {
    return venues.filter((venue) => fields.some((field) => SEARCHED[field](venue)?.toLowerCase().includes(query)));
  }

  filterCity(venues: readonly Venue[], city: string): Venue[] {
    return venues.filter(({ streetAddress }) => streetAddress?.A3 === city);
  }

  filterCommon({ text, city }: VenueFilter): Venue[] {
    const venues = text?.query ? this.filterFields(this.getAll(), text) : this.getAll();
    return city ? this.filterCity(venues, city) : venues;
  }

  /** The venues where a network is on. */
  getDataByWlan(networkId: string): Venue[] {
    const network = this.lte.getOne(networkId) ?? this.store.tenant.services.wlanService.byId(networkId);
    return [...(network?.venues ?? [])];
  }

  isAssigned(venueId: string, networkId: string): boolean {
    return this.referenceTo(networkId, venueId) !== undefined;
  }

  /** How a Wi-Fi network is on at a venue: when, and on which APs. */
  getAccessServiceProfile(venue: Venue | undefined, networkId: string): AccessServiceProfileRef | undefined {
    return venue?.tenantServicesRefs.accessServiceProfileRef.byId(networkId);
  }

  /** How the other networks with the same SSID are on at the venue. */
  getOthersWithSsid(ssid: string, venue: Venue, networkId = ''): AccessServiceProfileRef[] {
    const { wlanService } = this.store.tenant.services;
    return venue.tenantServicesRefs.accessServiceProfileRef.filter(
      ({ id }) => id !== networkId && wlanService.byId(id)?.ssid === ssid,
    );
  }

  /** Whether another network with the same SSID is on for all APs of the venue. */
  isSsidAdvertisedInVenue(ssid: string, venue: Venue, networkId?: string): boolean {
    return this.getOthersWithSsid(ssid, venue, networkId).some(({ wlanApGroupsMapping }) =>
      radioOfAllAps(wlanApGroupsMapping),
    );
  }

  /**
   * Turns a network on at a venue. An LTE network takes the place of the one that is on there. Where somebody else has just
   * turned a Wi-Fi network on, it keeps its hours, and its APs unless others are given.
   */
  async connectNetwork(
    venueId: string,
    networkId: string,
    { wlanApGroupsMapping, scheduleService = {}, ...options }: ConnectOptions = {},
  ): Promise<void> {
    const references = this.getOne(venueId)!.tenantServicesRefs;
    if (this.lte.getOne(networkId)) {
      const name = this.lteProfileOf(networkId);
      if (!name) throw new Error(`The LTE network ${networkId} has no profile`);
      const list = references.lteNetworkProfileRef;
      const edit = list.length > 0 ? list.cloneForUpdate() : list.create();
      await Object.assign(edit, { name }).submit(options);
    } else {
      const edit = references.accessServiceProfileRef.create();
      Object.assign(edit, { serviceProfileRef: networkId, scheduleService });
      if (wlanApGroupsMapping) edit.wlanApGroupsMapping = wlanApGroupsMapping;
      await edit.submit(options);
    }
  }

  /** Turns a network off at a venue. Nothing is sent when it isn't on there, or another LTE network has taken its place. */
  async disconnectNetwork(venueId: string, networkId: string, options?: ChangeOptions): Promise<void> {
    const isLte = this.lte.getOne(networkId) !== undefined;
    if (isLte && !this.lteProfileOf(networkId)) {
      this.logger.error(`Unable to find accessNetworkProfile for network: ${networkId}`);
    }
    const reference = this.referenceTo(networkId, venueId);
    if (!reference || (isLte && !(await this.isLteStillOn(networkId, venueId)))) return;
    await reference.delete(options);
  }

  /**
   * Says anew on which APs of a venue a network is on, and leaves its hours as they are by now. What is chosen may depend on
   * the APs that it is on for by now. Throws `ItemGone` where it is off.
   */
  async updateNetworkMapping(
    venueId: string,
    networkId: string,
    chosen?: Plain<WlanApGroupsMapping> | ((present?: Plain<WlanApGroupsMapping>) => Plain<WlanApGroupsMapping>),
    options?: ChangeOptions,
  ): Promise<void> {
    if (!chosen) return;
    const edit = await this.getAccessServiceProfile(this.getOne(venueId), networkId)?.readForUpdate();
    if (!edit) throw new ItemGone();
    edit.wlanApGroupsMapping = typeof chosen === 'function' ? chosen(edit.wlanApGroupsMapping) : chosen;
    await edit.submit(options);
  }

  /** Nothing is sent before it is submitted. */
  createFloorplan(venueId: string) {
    return this.getOne(venueId)!.floorplans.floorplan.create();
  }

  getFloorplanById(floorplanId: string, venueId: string): Floorplan | undefined {
    return this.getOne(venueId)?.floorplans.floorplan.byId(floorplanId);
  }

  /** From then on the venue's floor plans have the addresses of their pictures. */
  async refreshFloorplans(venueId: string): Promise<void> {
    await this.getOne(venueId)!.floorplans.refresh();
  }

  /** What stands at the venue while the network is on there. */
  private referenceTo(networkId: string, venueId: string) {
    const references = this.getOne(venueId)?.tenantServicesRefs;
    if (!this.lte.getOne(networkId)) return references?.accessServiceProfileRef.byId(networkId);
    // There is at most one LTE network, and the venue's list of them is changed as a whole.
    const list = references?.lteNetworkProfileRef;
    return list?.byId(this.lteProfileOf(networkId) ?? '') && list;
  }

  /** Asks the service: whichever is on there by now would be turned off. */
  private async isLteStillOn(networkId: string, venueId: string): Promise<boolean> {
    const [{ tenantServicesRefs }] = await this.store.tenant.venues.venue.get(venueId);
    return tenantServicesRefs?.lteNetworkProfileRef?.includes(this.lteProfileOf(networkId)!) ?? false;
  }

  /** Venues know an LTE network by the name of its profile. */
  private lteProfileOf(networkId: string): string | undefined {
    const profiles = this.store.tenant.networkProfiles.lteNetworkProfile;
    return profiles.find(({ lteServiceRef }) => lteServiceRef === networkId)?.name;
  }

  // No screen uses what follows yet.

  /** A new venue. Nothing is sent before it is submitted. */
  create() {
    return this.store.tenant.venues.venue.create();
  }

  /** The venues as choices, by name. */
  getVenueOptions(venues: readonly Venue[]): { name: string; value: string }[] {
    return inOrder(venues, ({ displayName }) => displayName).map(({ displayName, name }) => ({
      name: displayName,
      value: name,
    }));
  }

  /** Empty for a code that no country has. */
  getCountryName(countryCode: string): string {
    return this.countries.getNameByCode(countryCode);
  }

  /** The serial number of the AP from which the venue's LTE APs take their time. */
  hasLteTimingMasterAp({ lteConfiguration }: Venue): string | false {
    return lteConfiguration?.timingMasterApRef || false;
  }

  hasAdvertisedLteNetwork({ tenantServicesRefs }: Venue): boolean {
    return tenantServicesRefs.lteNetworkProfileRef.length > 0;
  }

  isMeshVenue(venue: Venue | undefined): boolean {
    return venue?.meshOptions.enabled ?? false;
  }

  hasMeshVenue(): boolean {
    return this.getAll().some((venue) => this.isMeshVenue(venue));
  }

  /** From then on each venue has the number of its clients. */
  async getVenuesClientsTotalCount(): Promise<void> {
    await this.store.tenant.venues.refresh();
  }

  softDelete(venueId: string): Promise<unknown> {
    return this.getOne(venueId)!.softDelete();
  }

  undelete(venueId: string): Promise<unknown> {
    return this.getOne(venueId)!.undelete();
  }
}
