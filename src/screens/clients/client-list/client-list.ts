/*
 * Lists connected clients page by page, for one AP, one venue or the whole tenant, as the type in
 * the view's parameters says. The fields settle the filters first; the pages then call back with a
 * page number and filters, and the narrowest fitting query of the clients model is put. The list
 * of an AP knows nothing but an order, kept as a plain string under its own key, while the other
 * lists take their filters from the chosen ones. The fields build on each other from top to
 * bottom, so their order matters, and the constructor opens the first page only when they are all
 * set.
 */
import { Component, inject } from '@angular/core';
import { ApsModel } from '../../../models/aps-model';
import { ClientsModel, type ClientsQuery } from '../../../models/clients-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { type FilterItem, FilterType, SortState, SortType } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import { ChosenFilters } from '../../../rules/sort-and-filter/chosen-filters';
import { choose } from '../../../rules/sort-and-filter/filter-choice';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { filterKeyOf, ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { AnalyticsService } from '../../../session/analytics-service';
import type { ClientPage, ConnectedClient } from '../../../tenant/operations/client-operations';
import { ClientCellController } from '../../../ui/client-cell/client-cell';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { PagedList } from '../../../ui/paged-list/paged-list';
import { Pages } from '../../../ui/paged-list/pages';
import { FilterRows } from '../../sort-and-filter/filter-rows';

/** By whose clients are listed. */
const EMPTY_LIST_MESSAGES = {
  '': 'EMPTY_CLIENTS_LIST',
  venue: 'EMPTY_VENUE_CLIENTS_LIST',
  ap: 'EMPTY_AP_CLIENTS_LIST',
} as const;

/** The clients that are connected to the tenant's networks, a venue or an AP, page by page. */
@Component({
  selector: 'app-client-list',
  imports: [ClientCellController, ListCardViewController, ListRow, PagedList],
  templateUrl: './client-list.html',
  styles: ':host { display: contents; }',
})
export class ClientListController extends State<'app.client-list'> {
  private readonly clients = inject(ClientsModel);
  /**
   * Has to stand above modalInformation, whose initializer already reads the kept order through
   * it.
   */
  private readonly filterService = inject(FilterService);
  private readonly transition = inject(TransitionService);
  private readonly params = this.view.stateParams;
  protected readonly emptyListMessage = EMPTY_LIST_MESSAGES[this.params.type];
  /** Those of an AP are only sorted. */
  protected readonly modalInformation = this.params.type === 'ap' ? this.sortOfAp() : undefined;
  /**
   * An AP falls under CLIENT here, too, but its filters are not looked up by this value.
   */
  private readonly filteredList = this.params.type === 'venue' ? SortState.CLIENT_VENUE : SortState.CLIENT;
  private readonly filters = this.modalInformation
    ? sortedBy(this.modalInformation.filterValue)
    : inject(ChosenFilters).of(this.filteredList, this.params, this.params.id);
  protected readonly pages = new Pages(
    this.clients.recordsPerPage,
    this.filters,
    async (page, filters) => {
      // Without a chosen order the names decide, ascending, which is also what the query then
      // says.
      const { direction, field } = filters.sort ?? { direction: SortType.ASC, field: 'hostname' };
      const query = { page, sortDirection: direction, sortParameter: field };
      // An answer without clients may lack the list altogether. Names are put in order only within
      // the page that came; which clients belong to that page is decided by the service.
      const { clientData = [], totalCount } = await this.getPage(query, filters);
      // For the service capitals may count. Who has no name comes before all names, as there.
      const items =
        field === 'hostname' ? inOrder(clientData, ({ hostname }) => hostname || '', direction) : clientData;
      return { items, total: totalCount };
    },
    // The number that was given counts all clients.
    this.filters.numOfFiltersApplied === 0 ? this.params.totalOfClients : undefined,
  );

  constructor() {
    super();
    this.setHeaderTitle('CLIENTS_WITHOUT_NUMBERS');
    const { type, id } = this.params;
    const owners = { ap: inject(ApsModel), venue: inject(VenuesModel) };
    // The empty type stands for the whole tenant, which has no owner to look up.
    if (type) entityOfScreen<unknown>(() => owners[type].getOne(id));
    if (this.transition.backView()?.stateName === 'app.venueDetails')
      inject(AnalyticsService).trackView('Clients From Venue');
    this.pages.open();
    whenTenantIsReloaded(() => this.pages.refresh());
  }

  /**
   * Passes on two different types: the kind of filter list and the kind of owner. From a venue's
   * list these are CLIENT_VENUE and 'venue'.
   */
  protected click(stateName: 'app.sort-and-filter'): void {
    const { type, id } = this.params;
    this.transition.stateGo(stateName, { type: this.filteredList, from: type, id });
  }

  protected customCellClickEvent({ macAddress, hostname }: ConnectedClient): void {
    this.transition.stateGo('app.client-details', { clientId: macAddress, clientName: hostname });
  }

  /**
   * Only for the list of an AP: elsewhere modalInformation is undefined and reading it would
   * throw. The bare value is kept, because sortOfAp reads it back in that form, and the pages get
   * it wrapped as filters.
   */
  protected closeModalCallback(): void {
    const { filterValue } = this.modalInformation!;
    this.filterService.setFilter(this.keyOfSort(), { filters: filterValue });
    this.pages.sort(sortedBy(filterValue));
  }

  /**
   * The owner of the screen goes before a filter, and an AP before a venue. With the venue
   * 'Main_Hall_v01' and the AP '501700001001' both chosen, only getDataByAp is called, with the
   * AP's id.
   */
  private getPage(query: ClientsQuery, filters: ListFilters): Promise<ClientPage> {
    const { type, id } = this.params;
    const ap = type === 'ap' ? id : filters.chosen(FilterType.APS);
    const venue = type === 'venue' ? id : filters.chosen(FilterType.VENUES);
    if (ap) return this.clients.getDataByAp(ap, query);
    return venue ? this.clients.getDataByVenue(venue, query) : this.clients.getDataByTenant(query);
  }

  /**
   * Uses inject, so it can run only while the component is being created. An order that was never
   * kept leaves the row's default chosen.
   */
  private sortOfAp(): FilterItem {
    const sort = inject(FilterRows).sortOfClients();
    const kept = this.filterService.getFilterValue(this.keyOfSort())['filters'] as string | undefined;
    choose(sort, kept ?? sort.filterDefault);
    return sort;
  }

  /**
   * Every AP has an order of its own: for '501700001002' the key is "CLIENT_AP_501700001002".
   * Reading and writing must both go through here, or a kept order is not found again.
   */
  private keyOfSort(): string {
    return filterKeyOf(SortState.CLIENT_AP, this.params.id);
  }
}

/**
 * Makes a lone order look like a full choice of filters: 'DESC::macAddress' becomes a list with
 * one record of the type Sort, from which the direction DESC and the field macAddress are read.
 */
function sortedBy(filterValue: string): ListFilters {
  return new ListFilters({ filters: JSON.stringify([{ filterType: FilterType.SORT, filterValue }]) }, {});
}
