import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { DataAccess } from '../../tenant/data-access';
import type { Ap } from '../../tenant/tree/tenant-tree';

/** Finds APs by their MAC addresses. The tree knows only those of the APs whose live data it has. */
@Injectable({ providedIn: 'root' })
export class ApsByMacAddress {
  private readonly aps = inject(ApsModel);
  private readonly dataAccess = inject(DataAccess);
  private apOf = new Map<string, Ap>();
  private repliesThen = 0;

  /** Cheap enough to be asked for each row whenever a page is drawn. Letter case doesn't matter. */
  find(macAddress = ''): Ap | undefined {
    const { replies } = this.dataAccess;
    if (this.repliesThen !== replies) {
      this.apOf = new Map(this.aps.getAll().map((ap) => [ap.states.details?.macAddress ?? '', ap]));
      this.repliesThen = replies;
    }
    return macAddress ? this.apOf.get(macAddress.toUpperCase()) : undefined;
  }
}
