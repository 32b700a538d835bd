import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

/** The rules for the passphrases of DPSK networks: each bears the name of its network. */
@Injectable({ providedIn: 'root' })
export class WlanDpskModel {
  private readonly store = inject(DataStore);

  getOne(name: string) {
    return this.store.tenant.services.auxiliaryAccessServices.dpskWlanService.byId(name);
  }
}
