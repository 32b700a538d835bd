/*
 * Turns route parameters into a paged, filtered list of APs. They settle the kind, the list's id,
 * the owner and the chosen filters, and the order of the fields matters, since later ones build on
 * earlier ones. Pages calls back for a page; query() joins the filters with the list's own
 * restriction and the sort, and the answered records are then looked up in the tenant, whose APs
 * make the rows. Which tab is open is held in the view's kept record, from which the header's
 * click callback passes it on.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import type { ApsFilter } from '../../../models/aps-model';
import { NetworksModel } from '../../../models/networks-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { FilterType, SortState, SortType } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import type { Phrase } from '../../../reference/text-key';
import { getChoiceOfList, getFilterForAps } from '../../../rules/aps/ap-filter';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { ChosenFilters } from '../../../rules/sort-and-filter/chosen-filters';
import type { ListFilters, Sort } from '../../../rules/sort-and-filter/list-filters';
import { fromTree } from '../../../tenant/from-tree';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { PagedList } from '../../../ui/paged-list/paged-list';
import { Pages } from '../../../ui/paged-list/pages';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';
import { ApGroups } from './ap-groups';

/** Whose APs are listed; empty for those of the tenant. */
export type ListOfAps = '' | 'networks' | 'venues' | 'apGroup';

/**
 * Decides which filters belong to a list and is passed on to the sort-and-filter screen. The
 * satisfies clause makes a missing kind a compile error.
 */
const KINDS = {
  '': SortState.AP,
  networks: SortState.AP_NETWORK,
  venues: SortState.AP_VENUE,
  apGroup: SortState.AP_FOR_AP_GROUPS,
} as const satisfies Record<ListOfAps, SortState>;

/** The APs of the tenant, a network, a venue or an AP group, page by page; beside those of the tenant its AP groups. */
@Component({
  selector: 'app-aps-list',
  imports: [
    ApGroups,
    DecimalPipe,
    ListCardViewController,
    ListRow,
    PagedList,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './aps-list.html',
  styleUrl: './aps-list.css',
})
export class ApsListController extends State<'app.aps-list'> {
  protected readonly kept = this.view.kept as { shouldShowApsList?: boolean };
  protected readonly params = this.view.stateParams;
  protected readonly transition = inject(TransitionService);
  private readonly apGroups = inject(ApGroupsModel);
  private readonly aps = inject(ApsMaModel);
  private readonly kind = KINDS[this.params.type];
  private readonly listId = this.params.type === 'apGroup' ? this.params.apGroupId : this.params.id;
  /** Whose APs are listed; none for those of the tenant. */
  private readonly owner = this.findOwner();
  private readonly filters = inject(ChosenFilters).of(this.kind, this.params, this.listId);
  protected readonly pages = new Pages(
    this.aps.recordsPerPage,
    this.filters,
    async (page, filters) => {
      // An answer without apMetadata counts as an empty page.
      const { apMetadata = [], totalCount } = await this.aps.getPage(page, this.query(filters));
      return { items: apMetadata, total: totalCount };
    },
    // The number that was given counts all APs.
    this.filters.numOfFiltersApplied === 0 ? this.params.totalOfAps : undefined,
  );
  /**
   * The page's records only say which APs to show; the rows come from the tenant, sorted by the
   * displayed name in the direction of the request.
   */
  protected readonly apsOnPage = fromTree(() =>
    inOrder(this.aps.getApsFromTenant(this.pages.items()), nameOfAp, sortOfAps(this.pages.filters).direction),
  );

  protected readonly totalOfApGroups = fromTree(() => this.apGroups.getAll().length);

  constructor() {
    super();
    // Reads the kept choice at the time of the click, so the tab that is open then is passed on.
    this.view.header.clickCallback = (stateName) =>
      this.transition.stateGo(stateName, { shouldShowApsList: this.kept.shouldShowApsList });
    // A kept choice wins over the parameter, even when it is false. With nothing kept and
    // shouldShowApGroup true the result is false, which means the AP groups. This comes before
    // pages.open, which is given the value stored here.
    this.chooseTypeOfList(this.kept.shouldShowApsList ?? !this.params.shouldShowApGroup);
    this.pages.open(this.kept.shouldShowApsList);
    whenTenantIsReloaded(() => this.pages.refresh());
  }

  protected click(stateName: 'app.sort-and-filter'): void {
    const { type } = this.params;
    this.transition.stateGo(stateName, { type: this.kind, from: type, id: this.listId });
  }

  protected chooseTypeOfList(shouldShowApsList: boolean): void {
    this.kept.shouldShowApsList = shouldShowApsList;
    // The title of the APs is a function because the owner may be renamed while the screen is
    // open.
    this.setHeaderTitle(shouldShowApsList ? () => this.titleOfAps() : 'AP_GROUPS');
  }

  /** Of the network or the venue whose APs are listed. */
  protected ownerName(): string | undefined {
    return this.params.type === 'apGroup' ? undefined : this.owner?.()?.displayName;
  }

  private findOwner() {
    // inject() works only while the component is being constructed, so this method may serve a
    // field initializer but no later call.
    const owners = { apGroup: this.apGroups, networks: inject(NetworksModel), venues: inject(VenuesModel) };
    const { type } = this.params;
    // The tenant's own list has the empty type and therefore no owner.
    return type ? entityOfScreen(() => owners[type].getOne(this.listId ?? '')) : undefined;
  }

  private titleOfAps(): Phrase {
    const owner = this.ownerName();
    return owner ? { plain: owner } : 'APS_WITHOUT_NUMBERS';
  }

  private query(filters: ListFilters): ApsFilter {
    // The list's own choice is spread last and so beats a chosen filter of the same key. For the
    // tenant's list the empty type spreads nothing.
    const choice = {
      status: filters.chosen(FilterType.STATUS_CATEGORIES),
      venue: filters.chosen(FilterType.VENUES),
      apGroup: filters.chosen(FilterType.GROUPS),
      ...(this.params.type && getChoiceOfList(this.params)),
    };
    const { direction, field } = sortOfAps(filters);
    return { ...getFilterForAps(choice), sortDirection: direction, sortParameter: field };
  }
}

/**
 * Shared by the request and the rows, so that both go by the same default: without a chosen sort,
 * deviceName ascending.
 */
function sortOfAps({ sort }: ListFilters): Sort {
  return sort ?? { direction: SortType.ASC, field: 'deviceName' };
}
