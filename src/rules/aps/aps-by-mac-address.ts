import { inject, Injectable } from '@angular/core';
import { DataStore } from '../../tenant/data-store';
import { apWithMacAddress } from '../../tenant/live/mac-addresses';
import type { Ap } from '../../tenant/tree/tenant-tree';

/** Finds APs by their MAC addresses. The app knows only those that live data has told it. */
@Injectable({ providedIn: 'root' })
export class ApsByMacAddress {
  private readonly store = inject(DataStore);

  /** Cheap enough to be asked for each row whenever a page is drawn. Letter case doesn't matter. */
  find(macAddress = ''): Ap | undefined {
    return apWithMacAddress(this.store.tenant, macAddress);
  }
}
