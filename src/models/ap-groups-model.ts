import { inject, Injectable } from '@angular/core';
import { inOrder } from '../reference/in-order';
import { unlessGone } from '../reference/item-gone';
import { DataStore } from '../tenant/data-store';
import type { Ap, ApGroup } from '../tenant/tree/tenant-tree';

@Injectable({ providedIn: 'root' })
export class ApGroupsModel {
  private readonly store = inject(DataStore);

  getAll(): ApGroup[] {
    return [...this.store.tenant.apGroups.apGroup];
  }

  getOne(apGroupId: string): ApGroup | undefined {
    return this.store.tenant.apGroups.apGroup.byId(apGroupId);
  }

  getByVenue(venueId: string): ApGroup[] {
    return [...(this.store.tenant.venues.venue.byId(venueId)?.apGroups.apGroup ?? [])];
  }

  /** Nothing is sent where others have taken the AP out, or have deleted the group. Else `beforeSending` is told. */
  async removeApFromApGroup(apGroupId: string, serialNumber: string, beforeSending?: () => void): Promise<void> {
    const group = await this.readForUpdate(apGroupId);
    const isAp = (member: { serialNumber: string }) => member.serialNumber === serialNumber;
    if (!group?.apMembers?.some(isAp)) return;
    group.apMembers = group.apMembers.filter((member) => !isAp(member));
    beforeSending?.();
    await group.submit({ shallRefreshData: false });
  }

  /** Nothing is sent where the AP is a member already, or where others have deleted the group. */
  async addApToApGroup(apGroupId: string, serialNumber: string): Promise<void> {
    const group = await this.readForUpdate(apGroupId);
    if (!group || group.apMembers?.some((member) => member.serialNumber === serialNumber)) return;
    group.apMembers = [...(group.apMembers ?? []), { serialNumber }];
    await group.submit({ shallRefreshData: false });
  }

  /** A copy of the group as the service has it now; nothing where somebody has deleted it. */
  private readForUpdate(apGroupId: string) {
    return unlessGone(async () => this.getOne(apGroupId)?.readForUpdate());
  }

  // No screen uses what follows yet.

  /** What an AP at the venue may choose from. */
  getAPGroupOptions(venueId: string): { name: string; value: string }[] {
    const groups = inOrder(this.getByVenue(venueId), ({ name }) => name);
    return [
      { name: 'No group (inherit from Venue)', value: '' },
      ...groups.map(({ displayName, name }) => ({ name: displayName, value: name })),
    ];
  }

  /** The APs that may join the group, being in no other; `id` is the place in the given list. */
  filterUsedAps(aps: readonly Ap[], apGroupName: string) {
    return aps.flatMap(({ apGroup, provisioningData, serialNumber }, id) =>
      !apGroup.name || apGroup.name === apGroupName ? { id, name: provisioningData?.name, serialNumber } : [],
    );
  }

  /** How many APs are in which state: in all venues, in one, or in one of its groups. Null for what isn't known. */
  async getAPGroupsStatus(venueId?: string, apGroupId?: string) {
    const { venue: venues } = await this.store.tenant.apGroups.getApGroupStatus({ FORCE_ACTION: true });
    if (!venues || !venueId) return venues ?? null;
    const venue = venues.find(({ name }) => name === venueId) ?? null;
    return apGroupId ? (venue?.apGroup.find(({ name }) => name === apGroupId) ?? null) : venue;
  }

  /** A new group at the venue. */
  create(venueName: string) {
    return this.store.tenant.apGroups.apGroup.create({ venue: { name: venueName, displayName: '' } });
  }
}
