import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { GuestAccessPortalService } from '../tenant/tree/tenant-tree';

/** The portals at which guests sign in: each bears the name of its network. */
@Injectable({ providedIn: 'root' })
export class WlanGuestModel {
  private readonly store = inject(DataStore);

  getAll(): GuestAccessPortalService[] {
    return [...this.services];
  }

  getOne(name: string): GuestAccessPortalService | undefined {
    return this.services.byId(name);
  }

  /** The page that guests see. */
  getWebpagePackage(name: string): GuestAccessPortalService['webpagePackage'] | undefined {
    return this.getOne(name)?.webpagePackage;
  }

  createWebpagePackage(name: string) {
    return this.getWebpagePackage(name)?.create();
  }

  create() {
    return this.services.create();
  }

  private get services() {
    return this.store.tenant.services.auxiliaryAccessServices.guestAccessPortalService;
  }
}
