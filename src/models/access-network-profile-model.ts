import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { AccessNetworkProfile } from '../tenant/tree/tenant-tree';

/** What ties the services of a Wi-Fi network together. */
@Injectable({ providedIn: 'root' })
export class AccessNetworkProfileModel {
  private readonly store = inject(DataStore);

  getAll(): readonly AccessNetworkProfile[] {
    return this.store.tenant.networkProfiles.accessNetworkProfile;
  }

  getByName(name: string): AccessNetworkProfile | undefined {
    return this.store.tenant.networkProfiles.accessNetworkProfile.byId(name);
  }
}
