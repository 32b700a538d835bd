import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { DpskUser, DpskUserOrder } from '../tenant/operations/operation-types';

@Injectable({ providedIn: 'root' })
export class DpsksModel {
  private readonly store = inject(DataStore);

  /** Answers for each user. One that was refused has an `errMsg`; error 1046 says that the device has a passphrase. */
  addDpsk(users: DpskUserOrder[]): Promise<DpskUser[]> {
    return this.store.tenant.dpskUser.createDpskUser(users);
  }
}
