/*
 * Builds the rows for the list named by the state parameters `type` and `id`, fills them with the
 * stored choice and works on them in place. A change of the rows has to be followed by
 * `followChoice`, which narrows the options to the chosen venue and names the header's button. The
 * choice is stored only in `apply`, which turns the rows into records, saves them under the list's
 * key and passes the same records as JSON to the list it leads to.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { FilteringScreen } from '../../navigation/screen-header';
import { TransitionDirection } from '../../navigation/slot-stage';
import { State } from '../../navigation/state';
import { TransitionService } from '../../navigation/transition-service';
import { FilterType } from '../../reference/filter-item';
import { ALL, choose, isChanged } from '../../rules/sort-and-filter/filter-choice';
import { ChosenFilters } from '../../rules/sort-and-filter/chosen-filters';
import { FilterService } from '../../rules/sort-and-filter/filter-service';
import { JumpTime } from '../../rules/sort-and-filter/jump-time';
import { type FilterRecord, filterKeyOf } from '../../rules/sort-and-filter/list-filters';
import { FilterListModalController } from '../../ui/filter-list-modal/filter-list-modal';
import { FilterRowContent } from './filter-row-content';
import { type FilterRow, FilterRows } from './filter-rows';
import { filteredLists } from './filtered-lists';
import { JumpToTime } from './jump-to-time';

/** Sorts and filters the list from which it was opened. */
@Component({
  selector: 'app-sort-and-filter',
  imports: [FilterListModalController, FilterRowContent, IonButton, IonContent, JumpToTime, TranslatePipe],
  templateUrl: './sort-and-filter.html',
})
export class SortAndFilterController extends State<'app.sort-and-filter'> implements FilteringScreen {
  protected readonly jump = FilterType.JUMP_TO_TIME;
  private readonly chosenFilters = inject(ChosenFilters);
  private readonly filters = inject(FilterService);
  private readonly jumpTime = inject(JumpTime);
  private readonly transition = inject(TransitionService);
  private readonly selectedSubCategoryFilter = this.view.stateParams.type;
  private readonly listId = this.view.stateParams.id;
  /**
   * Field initialisers run in the order they are written, so the type and the id must stand above
   * this line.
   */
  private readonly filterKeyList = filterKeyOf(this.selectedSubCategoryFilter, this.listId);
  private readonly list = filteredLists[this.selectedSubCategoryFilter];
  protected readonly filterList = this.list.rows(inject(FilterRows), this.listId, this.view.stateParams.from);
  /**
   * The venue for which the options were last built. As it starts at `ALL`, a screen opened
   * without a chosen venue keeps the options the rows came with.
   */
  private followedVenue = ALL;

  constructor() {
    super();
    this.setHeaderTitle('SORT_AND_FILTER', this.list.title);
    this.view.header.sortAndFilterController = this;
    // The stored choice must be in the rows before `followChoice` runs: it narrows the options by
    // the restored venue and counts the restored choices for the header's button.
    this.restore();
    this.followChoice();
  }

  /**
   * A changed sort row counts here, unlike in the `numOfFiltersApplied` that `apply` hands to the
   * list.
   */
  numberOfFiltersApplied(): number {
    return this.filterList.filter(isChanged).length;
  }

  resetSortAndFilter(): void {
    // The reset may change the venue row as well, so the options are fitted to the venue only
    // after the loop.
    for (const row of this.filterList) choose(row, row.filterDefault);
    this.followChoice();
  }

  /** What there is at the chosen venue is all there is to choose, and the header names its button after the number of choices. */
  protected followChoice(): void {
    // A list without a venue row counts as being at `ALL`, so its options are never narrowed.
    const venue = this.row(FilterType.VENUES)?.filterValue ?? ALL;
    // There may be thousands of choices.
    if (venue !== this.followedVenue) for (const row of this.filterList) this.followVenue(row, venue);
    this.followedVenue = venue;
    // Two changed rows or more give 'RESET_ALL'; one or none gives 'RESET'.
    this.view.header.resetFilterBtn = this.numberOfFiltersApplied() > 1 ? 'RESET_ALL' : 'RESET';
  }

  /** Leads back to the list, which takes the place of the one that was left and shows the same until the service answers. */
  protected apply(): void {
    // Needs a view to go back to. Its values are read first, because the transition below removes
    // that view.
    const { kept, stateName, stateParams } = this.transition.backView()!;
    const changed = this.filterList.filter(isChanged);
    // An empty value becomes null in the record, and `restore` puts the row's default in the place
    // of null. The row for the jump to a time also carries the items worked out from its value.
    const filters = this.filterList.map<FilterRecord>(({ filterType, filterValue, filterSelected }) => ({
      filterType,
      filterValue: filterValue || null,
      filterSelected,
      ...(filterType === FilterType.JUMP_TO_TIME && {
        filterList: this.jumpTime.itemsOf(this.jumpTime.read(filterValue)),
      }),
    }));
    // Of the old parameters only those named in `keeps` survive, and the three new ones win over a
    // kept one of the same name. If only the sort order was changed, `areFiltered` is true while
    // `numOfFiltersApplied` is 0; with a changed venue besides, it is 1.
    const params = {
      ...Object.fromEntries(this.list.keeps.map((name) => [name, stateParams[name]])),
      filters: JSON.stringify(filters),
      areFiltered: changed.length > 0,
      numOfFiltersApplied: changed.filter(({ filterType }) => filterType !== FilterType.SORT).length,
    };
    // Stored before the transition, so that the choice is there when the list opens and when this
    // screen is opened again.
    this.filters.setFilter(this.filterKeyList, params);
    this.transition.stateGo(stateName, params, {
      beforeTransitCallback: () => this.transition.removeBackView(),
      direction: TransitionDirection.RIGHT,
      kept,
    });
  }

  /** Shows what the list is sorted and filtered by. */
  private restore(): void {
    const { records } = this.chosenFilters.of(this.selectedSubCategoryFilter, {}, this.listId);
    for (const { filterType, filterValue, filterSelected } of records) {
      // A record may be of a type for which this list has no row; it is passed over.
      const row = this.row(filterType);
      if (!row) continue;
      choose(row, filterValue ?? row.filterDefault);
      // What was chosen may not be among the options any more: then its text remains.
      row.filterSelected ??= filterSelected;
    }
  }

  private followVenue(row: FilterRow, venue: string): void {
    // Rows without `optionsAt` have the same options at any venue.
    if (!row.optionsAt) return;
    row.filterList = row.optionsAt(venue);
    const isThere = row.filterList.some(({ value }) => value === row.filterValue);
    // Only a particular venue drops a choice that it does not offer. At `ALL` the choice stays, so
    // a restored one that is no longer among the options keeps its text.
    if (venue !== ALL && !isThere) choose(row, ALL);
  }

  private row(filterType: FilterType) {
    return this.filterList.find((row) => row.filterType === filterType);
  }
}
