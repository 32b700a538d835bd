/*
 * Lists the AP groups in memory in an order that the user can choose and that is remembered in
 * FilterService. The choice travels as one text such as 'DESC::Members': it starts out in
 * modalInformation, is split by sortOf into direction and field, and is kept in the signal sort,
 * from which the list is computed. sortApGroups carries a new choice from modalInformation into
 * both the service and the signal.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import { TransitionService } from '../../../navigation/transition-service';
import { type FilterItem, FilterType, SortState } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { sortOf } from '../../../rules/sort-and-filter/list-filters';
import { fromTree } from '../../../tenant/from-tree';
import type { ApGroup } from '../../../tenant/tree/tenant-tree';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListBar } from '../../../ui/list-bar/list-bar';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

/**
 * Stands for the default as well as for the first entry of the filter list, so the two can't drift
 * apart.
 */
const BY_NAME = 'ASC::apGroup';

/** By what the groups can be sorted; the name is the default. */
const SORTED_BY: Record<string, (group: ApGroup) => string | number> = {
  // The keys have to be spelled like the fields in the values of filterList; a mismatch raises no
  // error but sorts by name.
  Members: ({ apMembers }) => apMembers.length,
  Networks: ({ networksCount }) => networksCount,
};
const byName = ({ displayName }: ApGroup) => displayName;

/** All AP groups of the tenant, as they are in memory. */
@Component({
  selector: 'app-ap-groups',
  imports: [
    DecimalPipe,
    IonContent,
    KeepScroll,
    ListBar,
    ListCardViewController,
    ListRow,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './ap-groups.html',
  styles: ':host { display: contents; }',
})
export class ApGroups {
  protected readonly transition = inject(TransitionService);
  private readonly apGroups = inject(ApGroupsModel);
  private readonly filters = inject(FilterService);
  /**
   * Begins with the remembered choice, or by name if there is none. It is a plain object, so
   * changing its filterValue doesn't reorder the list by itself.
   */
  protected readonly modalInformation: FilterItem = {
    filterType: FilterType.SORT,
    modalTitle: 'SORT_AP_GROUPS',
    shouldSearch: false,
    filterDefault: BY_NAME,
    filterValue: (this.filters.getFilterValue(SortState.AP_GROUP)['filters'] as string | undefined) ?? BY_NAME,
    filterList: [
      { name: 'AP_GROUP_NAME_ASC', value: BY_NAME },
      { name: 'AP_GROUP_NAME_DESC', value: 'DESC::apGroup' },
      { name: 'MEMBERS_DESC', value: 'DESC::Members' },
      { name: 'MEMBERS_ASC', value: 'ASC::Members' },
      { name: 'NETWORKS_DESC', value: 'DESC::Networks' },
      { name: 'NETWORKS_ASC', value: 'ASC::Networks' },
    ],
  };
  private readonly sort = signal(sortOf(this.modalInformation.filterValue));
  /**
   * The field apGroup has no entry in SORTED_BY and so ends up at byName, as does any field that
   * isn't known there. 'DESC::Members' puts the groups with the most APs first.
   */
  protected readonly apGroupItems = fromTree(() => {
    const { direction, field } = this.sort();
    return inOrder(this.apGroups.getAll(), SORTED_BY[field] ?? byName, direction);
  });

  /**
   * Expects the new choice to be in modalInformation.filterValue already.
   */
  protected sortApGroups(): void {
    const { filterValue } = this.modalInformation;
    // Stored under the key filters, the same that is read when the component is created; the two
    // have to be changed together.
    this.filters.setFilter(SortState.AP_GROUP, { filters: filterValue });
    // This is what reorders the list that is on screen; storing the choice alone would show only
    // at the next opening.
    this.sort.set(sortOf(filterValue));
  }
}
