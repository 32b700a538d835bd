/*
 * Finds or creates a network's passphrase rules in the tenant that the store holds, and lists the
 * fixed choices for their expiry and format, which need no tenant.
 */
import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

/** The rules for the passphrases of DPSK networks: each bears the name of its network. */
@Injectable({ providedIn: 'root' })
export class WlanDpskModel {
  private readonly store = inject(DataStore);

  /**
   * Undefined where the tenant has no rules under that name.
   */
  getOne(name: string) {
    return this.services.byId(name);
  }

  getDpskPassphraseExpirations() {
    return [
      { name: 'Unlimited', value: 'Unlimited' },
      { name: '1 day', value: 'OneDay' },
      { name: '2 days', value: 'TwoDays' },
      { name: '1 week', value: 'OneWeek' },
      { name: '2 weeks', value: 'TwoWeeks' },
      { name: '1 month', value: 'OneMonth' },
      { name: '6 months', value: 'SixMonths' },
      { name: '1 year', value: 'OneYear' },
      { name: '2 years', value: 'TwoYears' },
    ];
  }

  getDpskPassphraseFormats() {
    return [
      { name: 'Most secured', value: 'Secure' },
      { name: 'Keyboard-friendly', value: 'KeyboardFriendly' },
      { name: 'Numbers only', value: 'NumbersOnly' },
    ];
  }

  /**
   * Reads the list from the store at each use, so no method here holds on to one from an earlier
   * tenant.
   */
  private get services() {
    return this.store.tenant.services.auxiliaryAccessServices.dpskWlanService;
  }

  // No screen uses what follows yet.

  create() {
    return this.services.create();
  }
}
