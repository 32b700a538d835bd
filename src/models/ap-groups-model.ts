import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { ApGroup } from '../tenant/tree/tenant-tree';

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

  async removeApFromApGroup(apGroupId: string, serialNumber: string): Promise<void> {
    const group = this.getOne(apGroupId)!.cloneForUpdate();
    group.apMembers = group.apMembers?.filter((member) => member.serialNumber !== serialNumber);
    await group.submit({ shallRefreshData: false });
  }
}
