import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { GuestPass } from '../tenant/operations/operation-types';

@Injectable({ providedIn: 'root' })
export class GuestsModel {
  private readonly store = inject(DataStore);

  /** Answers for each pass. One that was refused has an `errMsg`. */
  addGuest(guests: readonly GuestPass[]) {
    return this.store.tenant.endUser.createGuestPass(
      guests.map(({ identity, ...pass }) => ({
        ...pass,
        identity: { ...identity, emailAddress: identity.emailAddress?.toLowerCase() },
      })),
    );
  }
}
