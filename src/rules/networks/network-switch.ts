import { inject, Injectable } from '@angular/core';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { DataStore } from '../../tenant/data-store';
import { NetworkActivationRules, type NetworkToTurnOn } from './network-activation-rules';

/** Turns networks on and off at venues. Both are known by their keys, and looked up anew for each step. */
@Injectable({ providedIn: 'root' })
export class NetworkSwitch {
  private readonly networks = inject(NetworksModel);
  private readonly rules = inject(NetworkActivationRules);
  private readonly store = inject(DataStore);
  private readonly venues = inject(VenuesModel);

  isOn(networkId: string, venueId: string): boolean {
    return this.venues.isAssigned(venueId, networkId);
  }

  /** Whether it may be turned on at all venues at once. */
  canBeOnEverywhere(networkId: string): boolean {
    return this.rules.shouldEnableActiveAll(this.toTurnOn(networkId));
  }

  /** Refused where something speaks against it. Sends nothing. */
  async check(networkId: string, venueId: string): Promise<void> {
    this.rules.check(this.venues.getOne(venueId)!, this.toTurnOn(networkId));
  }

  /** For all APs of the venue. */
  async turnOn(networkId: string, venueId: string): Promise<void> {
    if (this.isOn(networkId, venueId)) return;
    await this.check(networkId, venueId);
    await this.store.unlessMade(this.venues.connectNetwork(venueId, networkId), () => this.isOn(networkId, venueId));
  }

  turnOff(networkId: string, venueId: string): Promise<void> {
    const change = this.venues.disconnectNetwork(venueId, networkId);
    return this.store.unlessMade(change, () => !this.isOn(networkId, venueId));
  }

  private toTurnOn(networkId: string): NetworkToTurnOn {
    const network = this.networks.getOne(networkId);
    const ssid = network?.type === 'lte' ? undefined : network?.ssid;
    return { ssid, networkId, venueCount: network?.venues.length };
  }
}
