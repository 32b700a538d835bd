import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { WlansModel } from '../../models/wlans-model';
import { reachOf } from '../../tenant/tree/reach';
import type { Ap, WlanService } from '../../tenant/tree/tenant-tree';
import type { ListedAp } from '../../tenant/operations/ap-operations';

/** The access points as the screens need them. */
@Injectable({ providedIn: 'root' })
export class ApsMaModel extends ApsModel {
  private readonly wlans = inject(WlansModel);

  /** The AP with its current live state; undefined when the tenant doesn't have it. */
  async getOneByPage(serialNumber: string): Promise<Ap | undefined> {
    await this.getPage(1, { criteriaValue: serialNumber });
    return this.getOne(serialNumber);
  }

  /** The Wi-Fi networks that reach the AP. */
  getActiveNetworksOfAp(ap: Ap): WlanService[] {
    if (ap.type !== ApsModel.TYPE_WIFI) return [];
    const references = this.venues.getOne(ap.venue.name)?.tenantServicesRefs.accessServiceProfileRef ?? [];
    return references
      .filter(({ wlanApGroupsMapping }) => reachOf(wlanApGroupsMapping, ap.apGroup.name))
      .flatMap(({ id }) => this.wlans.getOne(id) ?? []);
  }

  /** The tenant's own records of listed APs; those that it doesn't have are left out. */
  getApsFromTenant(listed: readonly ListedAp[] = [], count = listed.length): Ap[] {
    return listed.slice(0, count).flatMap(({ serialNumber }) => this.getOne(serialNumber) ?? []);
  }
}
