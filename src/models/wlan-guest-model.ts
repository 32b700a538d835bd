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

  /** The page that guests see. */
  getWebpagePackage(name: string): GuestAccessPortalService['webpagePackage'] | undefined {
    return this.getOne(name)?.webpagePackage;
  }

  create() {
    return this.services.create();
  }

  /** Has the tenant in memory know what an operation has made of a portal. */
  async reread(name: string): Promise<void> {
    const put = await this.services.reread(name);
    put();
    this.store.enrich();
  }

  private get services() {
    return this.store.tenant.services.auxiliaryAccessServices.guestAccessPortalService;
  }

  // No screen uses what follows yet.

  getAll(): GuestAccessPortalService[] {
    return [...this.services];
  }

  createWebpagePackage(name: string) {
    return this.getWebpagePackage(name)?.create();
  }
}
