import { inject, Injectable } from '@angular/core';
import { ApGroupsModel } from '../../models/ap-groups-model';
import { ApsModel } from '../../models/aps-model';
import { WlansModel } from '../../models/wlans-model';
import { Refused } from '../../reference/refused';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { unlessMade } from '../../reference/unless-made';
import { reachOf } from '../../tenant/tree/reach';
import type { Ap, ApData, WlanService } from '../../tenant/tree/tenant-tree';
import type { Edit } from '../../tenant/tree/tree-types';
import type { ListedAp } from '../../tenant/operations/ap-operations';
import { isApOnFloorplan, placeOfAp } from '../floor-plans/ap-on-floorplan';
import type { Coordinates } from '../floor-plans/floorplan-grid';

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

  /** Adds an AP to a venue. What the service has of it already was made by an earlier try, whose answer was lost. */
  async addAp(venueId: string, name: string, serialNumber: string): Promise<void> {
    const ap = Object.assign(this.create(venueId), {
      serialNumber,
      provisioningData: { name },
      tag: [],
      type: this.typeOf(serialNumber),
    });
    // Its radios are set as the venue says, and nobody has described it yet.
    delete ap.apRadioCustomization;
    delete ap.metadata?.description;
    const isMade = () => this.isAdded(venueId, name, serialNumber);
    await unlessMade(ap.submit({ shallRefreshData: false }), isMade);
  }

  /** Whether the service has an AP of this name and number at the venue. Then the tenant in memory has it, too. */
  async isAdded(venueId: string, name: string, serialNumber: string): Promise<boolean> {
    const ap = await this.reread(venueId, serialNumber);
    return ap?.venue.name === venueId && ap.provisioningData?.name === name;
  }

  /** Gives an AP another name and description. All else stays as it is. */
  async editAp(serialNumber: string, name: string, description: string): Promise<void> {
    const stored = this.getOne(serialNumber)!;
    const ap = this.editCopyOf(stored);
    ap.provisioningData = { ...ap.provisioningData, name };
    ap.metadata = { ...ap.metadata, description };
    await this.change(stored, ap, ({ metadata, provisioningData }) => {
      return provisioningData?.name === name && (metadata.description ?? '') === description;
    });
  }

  /**
   * Gives an AP its place on a floor plan. Without one it is on no floor plan any more. Refuses where somebody else has
   * deleted the AP or the floor plan.
   */
  async placeAp(serialNumber: string, floorName: string, place?: Coordinates): Promise<void> {
    const stored = this.getOne(serialNumber);
    if (!stored || !this.venues.getFloorplanById(floorName, stored.venue.name)) throw new Refused('ITEM_NOT_FOUND');
    const ap = this.editCopyOf(stored);
    const pixelLocation = place ? { floorName, xLoc: place.x, yLoc: place.y } : {};
    ap.metadata = { ...ap.metadata, locationInfo: { ...ap.metadata?.locationInfo, pixelLocation } };
    await this.change(stored, ap, (now) => {
      const known = placeOfAp(now);
      if (!place) return !known;
      return isApOnFloorplan(now, { name: floorName }) && known?.x === place.x && known.y === place.y;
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

  /** Its kind is always sent: without it the service would get settings for LTE with a Wi-Fi AP. */
  private editCopyOf(ap: Ap) {
    return Object.assign(ap.cloneForUpdate(), { type: this.typeOf(ap.serialNumber) });
  }

  /** After a failure, `isMade` tells by the AP as the service has it now whether only the answer was lost. */
  private change(stored: Ap, edit: Edit<ApData>, isMade: (now: Ap) => boolean): Promise<void> {
    return unlessMade(edit.submit({ shallRefreshData: false }), async () => {
      const now = await this.reread(stored.venue.name, stored.serialNumber);
      return now !== undefined && isMade(now);
    });
  }

  private typeOf(serialNumber: string): 'lte' | 'wifi' {
    return this.isLte(serialNumber) ? ApsModel.TYPE_LTE : ApsModel.TYPE_WIFI;
  }

  /** The AP as the service has it now, which the tenant in memory then has, too; undefined where that can't be found out. */
  private async reread(venueId: string, serialNumber: string): Promise<Ap | undefined> {
    try {
      const put = await this.venues.getOne(venueId)?.aps.ap.reread(serialNumber);
      put?.();
    } catch (error) {
      if (error instanceof SessionEnded) throw error;
      return undefined;
    }
    this.store.enrich();
    return this.getOne(serialNumber);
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
