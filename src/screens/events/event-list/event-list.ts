/*
 * Lists events page by page for the tenant or for one venue, AP, network or client. The type in
 * the view's parameters selects the kind of filters and the owner that is looked up; the pages
 * then call back for their content, and one method turns page and filters into a query. When the
 * user wants to jump to a time, the page on which to begin is first worked out from two counts.
 * The pages use the events, the filters and the parameters, so those fields have to come first.
 */
import { Component, inject } from '@angular/core';
import { ApsModel } from '../../../models/aps-model';
import type { EventPage } from '../../../models/events-model';
import { NetworksModel } from '../../../models/networks-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { FilterType, SortState, SortType } from '../../../reference/filter-item';
import { placeOfTime, windowOfClient } from '../../../rules/events/chosen-time';
import { EventsOfList, type ListOfEvents } from '../../../rules/events/events-of-list';
import { ChosenFilters } from '../../../rules/sort-and-filter/chosen-filters';
import type { ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { EventDays } from '../../../ui/event-days/event-days';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { PagedList } from '../../../ui/paged-list/paged-list';
import { BEGINNING, Pages } from '../../../ui/paged-list/pages';

/** By whose events are listed. */
const KINDS = {
  '': SortState.EVENT,
  ap: SortState.EVENT_AP,
  client: SortState.EVENT,
  network: SortState.EVENT_NETWORK,
  venue: SortState.EVENT_VENUE,
  wlan: SortState.EVENT_NETWORK,
} as const satisfies Record<ListOfEvents['type'], SortState>;

/** What happened to the tenant, a venue, an AP, a network or a client, page by page. */
@Component({
  selector: 'app-event-list',
  imports: [EventDays, ListCardViewController, PagedList],
  templateUrl: './event-list.html',
  styles: ':host { display: contents; }',
})
export class EventListController extends State<'app.event-list'> {
  protected readonly params = this.view.stateParams;
  private readonly events = inject(EventsOfList);
  private readonly transition = inject(TransitionService);
  private readonly kind = KINDS[this.params.type];
  private readonly filters = inject(ChosenFilters).of(this.kind, this.params, this.params.id);
  /** The last day of a client ends here on all pages, so that none moves. */
  private readonly enteredAt = Date.now();
  protected readonly pages = new Pages(
    this.events.recordsPerPage,
    this.filters,
    async (page, filters) => {
      // BEGINNING is a marker and no page number, so it has to be turned into one before events
      // can be fetched. The place found goes into the result as well, which tells the pages where
      // they have landed.
      const place = page === BEGINNING ? await this.findBeginning(filters) : { page };
      const { event = [], numberOfEvents } = await this.fetchEvents(place.page, filters);
      return { ...place, items: event, total: numberOfEvents };
    },
    // The number that was given counts all events.
    this.filters.numOfFiltersApplied === 0 ? this.params.totalOfEvents : undefined,
  );

  constructor() {
    super();
    this.setHeaderTitle('EVENTS_WITHOUT_NUMBERS');
    const { type, id } = this.params;
    const networks = inject(NetworksModel);
    // The types "network" and "wlan" both name a network and are looked up in the same model.
    const owners = { ap: inject(ApsModel), network: networks, venue: inject(VenuesModel), wlan: networks };
    // The tenant knows no clients: their events can be read when they are long gone.
    if (type && type !== 'client') entityOfScreen<unknown>(() => owners[type].getOne(id));
    this.pages.begin();
  }

  protected click(stateName: 'app.sort-and-filter'): void {
    const { type, id } = this.params;
    this.transition.stateGo(stateName, { type: this.kind, from: type, id });
  }

  /** The first page, or where the time stands to which the user wants to jump. */
  private async findBeginning(filters: ListFilters): Promise<{ page: number; readFrom?: number }> {
    const startTime = filters.chosen(FilterType.JUMP_TO_TIME);
    if (!startTime) return { page: 1 };
    // Both queries are made only for their counts: how many events there are from that time on,
    // and how many in all. With 30 of 180, the other 150 are older, which is enough to find the
    // time's place in a sorted list. Neither depends on the other, so they run side by side.
    const [since, all] = await Promise.all([this.fetchEvents(1, filters, { startTime }), this.fetchEvents(1, filters)]);
    const counts = { since: since.numberOfEvents, total: all.numberOfEvents, itemsPerPage: this.pages.itemsPerPage };
    // Without a chosen order the newest events are taken to come first.
    return placeOfTime(counts, filters.sort?.direction ?? SortType.DESC);
  }

  /**
   * Pages count from 1 here and from 0 in the query. Except in a client's list, the chosen time
   * narrows nothing by itself; it does so only when given as "since", for the count.
   */
  private fetchEvents(page: number, filters: ListFilters, since?: { startTime: string }): Promise<EventPage> {
    const startTime = filters.chosen(FilterType.JUMP_TO_TIME);
    const severity = filters.chosen(FilterType.SEVERITY);
    // The order of the last two spreads matters: "since" must overwrite the start of a client's
    // window, or both counts would be equal. For other types the first of them spreads false,
    // which adds nothing.
    return this.events.getPage(this.params, {
      page: page - 1,
      severities: severity ? [severity] : undefined,
      eventSourceType: filters.chosen(FilterType.EVENT_TYPES),
      sortDirection: filters.sort?.direction.toLowerCase(),
      sortParameter: filters.sort?.field,
      ...(this.params.type === 'client' && windowOfClient(this.enteredAt, startTime)),
      ...since,
    });
  }
}
