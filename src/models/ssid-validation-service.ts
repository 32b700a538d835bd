import { inject, Injectable } from '@angular/core';
import { NetworkProfileModel } from './network-profile-model';
import { servicesOf } from './networks-at';

@Injectable({ providedIn: 'root' })
export class SSIDValidationService {
  private readonly networks = inject(NetworkProfileModel);

  /** The SSIDs of the other networks at the venues where this one is on, or shall be; one may occur more than once. */
  getUsedSSID(wlanId: string, venues = this.networks.getOne(wlanId)?.wlanService?.venues ?? []): string[] {
    return venues
      .flatMap((venue) => servicesOf(this.networks.getByVenue(venue)))
      .filter(({ name }) => name !== wlanId)
      .map(({ ssid }) => ssid);
  }
}
