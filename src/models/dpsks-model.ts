import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { DpsksQuery, DpskUser, DpskUserOrder } from '../tenant/operations/dpsk-operations';

@Injectable({ providedIn: 'root' })
export class DpsksModel {
  private readonly store = inject(DataStore);

  /** Answers for each user. One that was refused has an `errMsg`; error 1046 says that the device has a passphrase. */
  addDpsk(users: DpskUserOrder[]): Promise<DpskUser[]> {
    return this.store.tenant.dpskUser.createDpskUser(users);
  }

  // No screen uses what follows yet.

  /** A page of users, each with its network. */
  getAll({ expired, query, ...filter }: DpsksQuery) {
    return this.store.tenant.dpskUser.getDpsks({
      FORCE_ACTION: true,
      recordsPerPage: 50,
      ...filter,
      query: query || undefined,
      // Null asks for all users.
      expired: expired === false ? false : null,
    });
  }

  deleteDpsk(uuid: string): Promise<unknown> {
    return this.store.tenant.dpskUser.deleteDpsks([uuid]);
  }
}
