import { inject, Injectable } from '@angular/core';
import { ApGroupsModel } from '../../models/ap-groups-model';
import { ApsModel } from '../../models/aps-model';
import { WlansModel } from '../../models/wlans-model';
import { RequestFailed } from '../../reference/request-failed';
import { unlessMade } from '../../reference/unless-made';
import { reachOf } from '../../tenant/tree/reach';
import type { Ap, WlanService } from '../../tenant/tree/tenant-tree';
import type { ListedAp } from '../../tenant/operations/ap-operations';

const REBOOTING = '4001';

/** The access points as the screens need them. */
@Injectable({ providedIn: 'root' })
export class ApsMaModel extends ApsModel {
  private readonly apGroups = inject(ApGroupsModel);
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

  /** An AP that reboots after a failure does so on this request: only the answer was lost. */
  async rebootAp(serialNumber: string): Promise<void> {
    await unlessMade(this.reboot(serialNumber), async () => {
      const ap = await this.getOneByPage(serialNumber).catch(() => undefined);
      return ap?.states.statusCode === REBOOTING;
    });
  }

  /** Takes the AP out of its group first. One that can't be deleted is put back, so that it keeps its group's networks. */
  async deleteAp(serialNumber: string): Promise<void> {
    const groupName = this.getOne(serialNumber)?.apGroup.name;
    const remove = () => this.getOne(serialNumber)?.delete({ shallRefreshData: false });
    try {
      if (groupName) await this.apGroups.removeApFromApGroup(groupName, serialNumber);
      await remove();
    } catch (error) {
      try {
        if (await this.isGone(serialNumber)) {
          await remove();
          return;
        }
        if (groupName) await this.apGroups.addApToApGroup(groupName, serialNumber);
      } catch {
        await this.store.refreshData().catch(() => undefined);
      }
      throw error;
    }
  }

  private async isGone(serialNumber: string): Promise<boolean> {
    const ap = this.getOne(serialNumber);
    // A load of the tenant may have come between.
    if (!ap) return true;
    try {
      await this.venues.getOne(ap.venue.name)!.aps.ap.get(serialNumber);
      return false;
    } catch (error) {
      if (error instanceof RequestFailed && error.status === 404) return true;
      throw error;
    }
  }
}
