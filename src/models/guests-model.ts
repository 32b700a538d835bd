import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { ConnectedClient } from '../tenant/operations/client-operations';
import type { Guest, GuestPass, GuestsQuery } from '../tenant/operations/guest-operations';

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

  // No screen uses what follows yet.

  /** A page of passes, from page 0 on. */
  getAll({ expired, ...query }: GuestsQuery) {
    return this.store.tenant.endUser.getGuests({
      FORCE_ACTION: true,
      recordsPerPage: 50,
      excludeGuestUserType: ['Anonymous'],
      ...query,
      // Null asks for all passes.
      expired: expired === false ? false : null,
    });
  }

  getAllActive() {
    return this.getAll({ page: 0, query: null, creationTimestamp: null, expired: false });
  }

  deleteGuest(uuid: string): Promise<unknown> {
    return this.store.tenant.endUser.deleteGuests([uuid]);
  }

  updateGuest(uuid: string, status: string): Promise<unknown> {
    return this.store.tenant.endUser.updateGuests([{ status, uuid }]);
  }

  regenerateGuestPassword(uuid: string, passwordDeliveryMethods: string[]): Promise<unknown> {
    return this.store.tenant.endUser.regenerateGuestPassword([{ uuid, passwordDeliveryMethods }]);
  }

  getConnectedClients({ clientData = [] }: Guest): ConnectedClient[] {
    return clientData;
  }

  /** How the guest came by the pass. */
  getGuestType(createdBy?: string): string | undefined {
    return createdBy === 'tenant-admin' ? 'Managed' : createdBy === 'self-service' ? 'Self Sign In' : undefined;
  }
}
