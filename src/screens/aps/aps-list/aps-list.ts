import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import type { ApsFilter } from '../../../models/aps-model';
import { NetworksModel } from '../../../models/networks-model';
import { VenuesModel } from '../../../models/venues-model';
import type { Clickable } from '../../../navigation/clickable';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { FilterType, SortState, SortType } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import { LatestRequest } from '../../../reference/latest-request';
import { type ApChoice, getFilterForAps } from '../../../rules/aps/ap-filter';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { filterKeyOf, ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { DataStore } from '../../../tenant/data-store';
import type { ListedAp } from '../../../tenant/operations/operation-types';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { PaginationController } from '../../../ui/pagination/pagination';
import { PaginationService } from '../../../ui/pagination/pagination-service';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';
import { ApGroups } from './ap-groups';

/** Whose APs are listed; empty for those of the tenant. */
export type ListOfAps = '' | 'networks' | 'venues' | 'apGroup';

const KINDS: Record<ListOfAps, SortState> = {
  '': SortState.AP,
  networks: SortState.AP_NETWORK,
  venues: SortState.AP_VENUE,
  apGroup: SortState.AP_FOR_AP_GROUPS,
};

const OWNERS = { networks: 'wlan', venues: 'venue', apGroup: 'apGroup' } satisfies Record<string, keyof ApChoice>;

/** The APs of the tenant, a network, a venue or an AP group, page by page; beside those of the tenant its AP groups. */
@Component({
  selector: 'app-aps-list',
  imports: [
    ApGroups,
    BoldText,
    DecimalPipe,
    IonContent,
    IonIcon,
    KeepScroll,
    ListCardViewController,
    PaginationController,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './aps-list.html',
  styleUrl: './aps-list.css',
})
export class ApsListController extends State<'app.aps-list'> implements Clickable<'app.sort-and-filter'> {
  protected readonly kept = this.view.kept as { shouldShowApsList?: boolean; currentPage?: number };
  protected readonly params = this.view.stateParams;
  protected readonly apRequest = new LatestRequest();
  protected totalOfAps?: number;
  private readonly aps = inject(ApsMaModel);
  private readonly networks = inject(NetworksModel);
  private readonly pagination = inject(PaginationService);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  protected readonly apsPerPage = this.aps.recordsPerPage;
  protected readonly totalOfApGroups = inject(ApGroupsModel).getAll().length;
  private readonly kind = KINDS[this.params.type];
  private readonly listId = this.params.type === 'apGroup' ? this.params.apGroupId : this.params.id;
  protected readonly filters = new ListFilters(
    this.view.stateParams,
    inject(FilterService).getFilterValue(filterKeyOf(this.kind, this.listId)),
  );
  private readonly sort = this.filters.sort ?? { direction: SortType.ASC, field: 'deviceName' };
  private readonly page = signal<readonly ListedAp[]>([]);
  private readonly store = inject(DataStore);
  protected readonly apsOnPage = computed(() => {
    this.store.revision();
    return inOrder(this.aps.getApsFromTenant(this.page()), nameOfAp, this.sort.direction);
  });

  constructor() {
    super();
    this.view.header.clickCallback = (stateName) =>
      this.transition.stateGo(stateName, { shouldShowApsList: this.kept.shouldShowApsList });
    this.chooseTypeOfList(this.kept.shouldShowApsList ?? !this.params.shouldShowApGroup);
    // The number that was given counts all APs.
    if (this.filters.numOfFiltersApplied === 0) this.totalOfAps = this.params.totalOfAps;
    this.getApsData(this.kept.currentPage);
  }

  click(stateName: 'app.sort-and-filter'): void {
    const { type } = this.params;
    this.transition.stateGo(stateName, { type: this.kind, from: type, id: this.listId });
  }

  protected chooseTypeOfList(shouldShowApsList: boolean): void {
    this.kept.shouldShowApsList = shouldShowApsList;
    const owner = this.ownerName();
    this.setHeaderTitle(!shouldShowApsList ? 'AP_GROUPS' : owner ? { plain: owner } : 'APS_WITHOUT_NUMBERS');
  }

  protected getApsData(page = 1): void {
    this.kept.currentPage = page;
    this.page.set([]);
    void this.apRequest.follow(this.aps.getPage(page, this.query()), ({ totalCount, apMetadata }) => {
      this.totalOfAps = totalCount;
      const lastPage = Math.max(1, Math.ceil(totalCount / this.apsPerPage));
      // The list may have become shorter since the user left it.
      if (page > lastPage) this.getApsData(lastPage);
      else this.page.set(apMetadata);
    });
  }

  /** Of the network or the venue whose APs are listed, unless it is gone. */
  protected ownerName(): string | undefined {
    const { type, id } = this.params;
    if (type === 'networks') return this.networks.getOne(id)?.displayName;
    if (type === 'venues') return this.venues.getOne(id)?.displayName;
    return undefined;
  }

  /** The place of the first AP on the page among all, or that of the last. */
  protected rangeOfApsListShowingInPage(isFirst = true): number {
    const page = {
      currentPage: this.kept.currentPage!,
      itemsPerPage: this.apsPerPage,
      totalOfItems: this.totalOfAps!,
    };
    return this.pagination.numbersOfDisplayedItemsHeader(page, isFirst);
  }

  /** Where there are no APs at all, there is nothing to count or to filter. */
  protected shouldHideFilterText(): boolean {
    return !this.totalOfAps && !this.filters.areFiltered && !this.apRequest.isRunning;
  }

  private query(): ApsFilter {
    const { type } = this.params;
    const choice = {
      status: this.filters.chosen(FilterType.STATUS_CATEGORIES),
      venue: this.filters.chosen(FilterType.VENUES),
      apGroup: this.filters.chosen(FilterType.GROUPS),
      ...(type && { [OWNERS[type]]: this.listId }),
    };
    return { ...getFilterForAps(choice), sortDirection: this.sort.direction, sortParameter: this.sort.field };
  }
}
