import { inject, Injectable } from '@angular/core';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { ItemGone } from '../../reference/item-gone';
import { DataStore } from '../../tenant/data-store';
import { NetworkActivationRules, type NetworkToTurnOn } from './network-activation-rules';
import type { WeekSchedule } from './week-schedule';

const withoutLoad = { shallRefreshData: false };

/**
 * Turns networks on and off at venues, and sets their hours there. Both are known by their keys, and looked up anew for each
 * step. Where somebody else has deleted one of them, it fails with `ItemGone`; only the end of a network is done then.
 */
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
    const venue = this.venues.getOne(venueId);
    if (!venue || !this.networks.getOne(networkId)) throw new ItemGone();
    this.rules.check(venue, this.toTurnOn(networkId));
  }

  /** For all APs of the venue. */
  async turnOn(networkId: string, venueId: string): Promise<void> {
    if (this.isOn(networkId, venueId)) return;
    await this.check(networkId, venueId);
    await this.change(this.venues.connectNetwork(venueId, networkId, withoutLoad), () => {
      if (!this.venues.getOne(venueId) || !this.networks.getOne(networkId)) throw new ItemGone();
      return this.isOn(networkId, venueId);
    });
  }

  async turnOff(networkId: string, venueId: string): Promise<void> {
    if (!this.isOn(networkId, venueId)) return;
    await this.change(
      this.venues.disconnectNetwork(venueId, networkId, withoutLoad),
      () => !this.isOn(networkId, venueId),
    );
  }

  /** On at these hours. Without any the network is turned off at the venue. */
  async setHours(networkId: string, venueId: string, week: WeekSchedule): Promise<void> {
    if (week.isAlwaysOff()) return this.turnOff(networkId, venueId);
    const schedule = () => {
      const reference = this.venues.getAccessServiceProfile(this.venues.getOne(venueId), networkId);
      if (!reference) throw new ItemGone();
      return reference.scheduleService;
    };
    const edit = Object.assign(schedule().cloneForUpdate(), { dayOfWeek: week.toStore() });
    await this.change(edit.submit(withoutLoad), () => week.isStoredAs(schedule().dayOfWeek));
  }

  private change(change: Promise<unknown>, isMade: () => boolean): Promise<void> {
    return this.store.unlessMade(this.store.loadAfter(change), isMade);
  }

  private toTurnOn(networkId: string): NetworkToTurnOn {
    const network = this.networks.getOne(networkId);
    const ssid = network?.type === 'lte' ? undefined : network?.ssid;
    return { ssid, networkId, venueCount: network?.venues.length };
  }
}
