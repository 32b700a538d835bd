import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { DataStore } from '../../tenant/data-store';
import { apWithMacAddress } from '../../tenant/live/mac-addresses';
import type { Ap } from '../../tenant/tree/tenant-tree';

/** Finds APs by their MAC addresses. The app knows only those that live data has told it. */
@Injectable({ providedIn: 'root' })
export class ApsByMacAddress {
  private readonly aps = inject(ApsModel);
  private readonly store = inject(DataStore);
  /** What the service is being asked for, and what it doesn't know, with the tenant's name. */
  private readonly asked = new Set<string>();

  /** Cheap enough to be asked for each row whenever a page is drawn. Letter case doesn't matter. */
  find(macAddress = ''): Ap | undefined {
    return apWithMacAddress(this.store.tenant, macAddress);
  }

  /** Asks the service for an address that isn't known yet, once. Only after a failure the next call asks again. */
  async learn(macAddress: string): Promise<void> {
    const question = `${this.store.tenant.name} ${macAddress.toUpperCase()}`;
    if (this.find(macAddress) || this.asked.has(question)) return;
    this.asked.add(question);
    const [answer] = await Promise.allSettled([this.aps.getApByMacAddress(macAddress.toUpperCase())]);
    if (answer.status === 'rejected' || answer.value) this.asked.delete(question);
  }
}
