/*
 * Hands out the tenant of the data store, looked up on each access, so callers see a replaced
 * tree.
 */
import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { Tenant } from '../tenant/tree/tenant-tree';

// No screen uses what follows yet.

@Injectable({ providedIn: 'root' })
export class TenantModel {
  private readonly store = inject(DataStore);

  get tenant(): Tenant {
    return this.store.tenant;
  }
}
