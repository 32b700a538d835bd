import { inject, Injectable } from '@angular/core';
import { StringUtils } from '../reference/string-utils';
import { WlanType } from '../reference/wlan-type';
import { DataStore } from '../tenant/data-store';
import type { Ap, NetworkProfile, Venue, WlanService } from '../tenant/tree/tenant-tree';
import { networksAt, servicesOf } from './networks-at';
import { type NetworkSubmission, VirtualNetworkModel } from './virtual-network-model';
import { isNetworkName, type NetworkNameForm, type TypedWlan, WlansModel } from './wlans-model';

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
    return this.getAll().filter(({ wlanService }) => wlanService?.wlanType === WlanType.PrivateGuest);
  }

  getDpskWlans(): NetworkProfile[] {
    return this.getAll().filter(({ wlanService }) => wlanService?.wlanType === WlanType.Dpsk);
  }

  /** The networks that are on at the venue. */
  getByVenue(venue: Venue | undefined): NetworkProfile[] {
    return networksAt(this.store.tenant, venue);
  }

  /** Saves a new or edited network with all its records at once. The tree has it when this is done. */
  submit(submission: NetworkSubmission): Promise<void> {
    return this.networks.submitNetwork(submission);
  }

  // No screen uses what follows yet.

  /** The venues where a network is on, by their ids. */
  getReferencedVenues(name: string): string[] {
    return this.wlans.getReferencedVenues(name);
  }

  /** The APs that a network reaches. */
  getReferencedAps(name: string): Ap[] {
    return [...(this.getOne(name)?.wlanService?.aps ?? [])];
  }

  /** As the WLANs have it, but for DPSK networks: those are not known here. */
  getNetworkType(wlan: TypedWlan, stripSpaces = false): string {
    return wlan.wlanType === WlanType.Dpsk ? 'UNKNOWN' : this.wlans.getNetworkType(wlan, stripSpaces);
  }

  /** As the WLANs check it, but counted in bytes. */
  validateWlanName(typed?: string, stored?: string, form?: NetworkNameForm): boolean {
    return this.wlans.validateWlanName(typed, stored, form, StringUtils.byteCounter);
  }

  validateWlanSSID(typed?: string, stored?: string): boolean {
    return isNetworkName(stored || typed, StringUtils.byteCounter);
  }
}
