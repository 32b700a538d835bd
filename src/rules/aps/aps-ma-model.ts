import { inject, Injectable } from '@angular/core';
import { ApGroupsModel } from '../../models/ap-groups-model';
import { ApsModel } from '../../models/aps-model';
import { WlansModel } from '../../models/wlans-model';
import { stillThere } from '../../reference/item-gone';
import { SessionEnded } from '../../reference/session-ended';
import { unlessMade } from '../../reference/unless-made';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { reachOf } from '../../tenant/tree/reach';
import type { Ap, ApData, WlanService } from '../../tenant/tree/tenant-tree';
import type { ListedAp } from '../../tenant/operations/ap-operations';
import { isApOnFloorplan } from '../floor-plans/ap-on-floorplan';
import type { Coordinates } from '../floor-plans/floorplan-grid';

const REBOOTING = '4001';

/** What the user changes of an AP. What isn't given stays. */
export interface ApTexts {
  name?: string;
  description?: string;
}

/** The access points as the screens need them. */
@Injectable({ providedIn: 'root' })
export class ApsMaModel extends ApsModel {
  private readonly apGroups = inject(ApGroupsModel);
  /** The groups out of which APs were taken, or may have been, that aren't deleted yet: by their serial numbers. */
  private readonly formerGroups = new Map<string, string>();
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

  /** Gives an AP another name or description, or both. All else stays as others have set it. */
  async editAp(serialNumber: string, { name, description }: ApTexts): Promise<void> {
    if (name === undefined && description === undefined) return;
    await this.change(serialNumber, ({ metadata, provisioningData }) => ({
      ...(name !== undefined && { provisioningData: { ...provisioningData, name } }),
      ...(description !== undefined && { metadata: { ...metadata, description } }),
    }));
  }

  /** Gives an AP its place on a floor plan, or takes it off that. */
  async placeAp(serialNumber: string, floorName: string, place?: Coordinates): Promise<void> {
    const { venue } = stillThere(this.getOne(serialNumber));
    // The service would take a place on a floor plan that somebody else has deleted.
    await stillThere(this.venues.getFloorplanById(floorName, venue.name)).readForUpdate();
    const pixelLocation = place ? { floorName, xLoc: place.x, yLoc: place.y } : {};
    await this.change(serialNumber, (ap) => {
      // Others may have taken it off by now, or have put it on another one.
      if (!place && !isApOnFloorplan(ap, { name: floorName })) return {};
      return { metadata: { ...ap.metadata, locationInfo: { ...ap.metadata.locationInfo, pixelLocation } } };
    });
  }

  /**
   * Takes the AP out of its group first. One that can't be deleted is put back, so that it keeps its group's networks; where that
   * fails, too, the next try does it.
   */
  async deleteAp(serialNumber: string): Promise<void> {
    await unlessMade(this.takeOutAndDelete(serialNumber), async () => {
      // Where the tenant can't be loaded, the AP may still be there.
      await this.store.loadIfPossible();
      const formerGroup = this.formerGroups.get(serialNumber);
      if (formerGroup) await this.putBack(serialNumber, formerGroup);
      this.formerGroups.delete(serialNumber);
      return !this.getOne(serialNumber);
    });
    this.formerGroups.delete(serialNumber);
  }

  private async takeOutAndDelete(serialNumber: string): Promise<void> {
    const ap = this.getOne(serialNumber);
    const group = ap?.apGroup.name;
    if (group) {
      const remember = () => this.formerGroups.set(serialNumber, group);
      await this.apGroups.removeApFromApGroup(group, serialNumber, remember);
    }
    await ap?.delete({ shallRefreshData: false });
  }

  /** Into the group from which it was taken, unless it is gone, or others have put it into another one. */
  private async putBack(serialNumber: string, formerGroup: string): Promise<void> {
    const ap = this.getOne(serialNumber);
    if (!ap || (ap.apGroup.name && ap.apGroup.name !== formerGroup)) return;
    const change = this.apGroups.addApToApGroup(formerGroup, serialNumber);
    await this.store.unlessMade(change, () => this.getOne(serialNumber)?.apGroup.name !== '');
  }

  /**
   * Changes an AP as the service has it now, where anything is left to be changed. After a failure that is asked for once more:
   * where nothing is left by then, only the answer was lost.
   */
  private async change(serialNumber: string, changed: (ap: ApData) => Partial<ApData>): Promise<void> {
    const ap = stillThere(this.getOne(serialNumber));
    const isAsWanted = (now: ApData) => saysTheSame(now, { ...now, ...changed(now) });
    const edit = await ap.readForUpdate();
    if (isAsWanted(edit)) return;
    // Without its kind the service would get settings for LTE with a Wi-Fi AP.
    Object.assign(edit, changed(edit), { type: this.typeOf(serialNumber) });
    await unlessMade(edit.submit({ shallRefreshData: false }), async () => isAsWanted(await ap.readForUpdate()));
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
}
