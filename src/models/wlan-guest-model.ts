import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { GuestAccessPortalService } from '../tenant/tree/tenant-tree';

/** The portals at which guests sign in: each bears the name of its network. */
@Injectable({ providedIn: 'root' })
export class WlanGuestModel {
  private readonly store = inject(DataStore);

  getOne(name: string): GuestAccessPortalService | undefined {
    return this.services.byId(name);
  }

  create() {
    return this.services.create();
  }

  private get services() {
    return this.store.tenant.services.auxiliaryAccessServices.guestAccessPortalService;
  }
}
