/*
 * Lists the venues from memory, filtered by city and sorted by name or by a number. The stored
 * choice enters through `entered`, which sets the `filters` signal, and `venueItems` derives the
 * rows from it. The states are fetched separately, on entering and after each reload of the
 * tenant, so the list need not wait for them.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { VenuesModel } from '../../../models/venues-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { FilterType, SortState } from '../../../reference/filter-item';
import { inOrder } from '../../../reference/in-order';
import { LatestRequest } from '../../../reference/latest-request';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { ChosenFilters } from '../../../rules/sort-and-filter/chosen-filters';
import { ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { fromTree } from '../../../tenant/from-tree';
import type { Venue } from '../../../tenant/tree/tenant-tree';
import { HeaderShrinkController } from '../../../ui/header-shrink/header-shrink';
import { ListBar } from '../../../ui/list-bar/list-bar';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

/** All venues, or those of one city. They are in memory; the service adds their states. */
@Component({
  selector: 'app-venues-list',
  imports: [
    DecimalPipe,
    HeaderShrinkController,
    IonContent,
    ListBar,
    ListCardViewController,
    ListRow,
    TranslatePipe,
    VenueNetworkApCellController,
  ],
  templateUrl: './venues-list.html',
})
export class VenuesListController extends State<'app.venuesList'> implements ScreenPage {
  /**
   * Empty until `entered` runs, which means no city and the order by name.
   */
  protected readonly filters = signal(new ListFilters({}, {}));
  protected readonly states = new LatestRequest();
  /**
   * The function uses fields declared further down, such as `venues` and `sortedBy`, so it must
   * not run before the initialisers are through.
   */
  protected readonly venueItems = fromTree(() => {
    const filters = this.filters();
    // Without a sort order the field is '', which is no key of `sortedBy`, so the name decides.
    // The value 'DESC::APs' sorts by the number of APs, the highest first.
    const { direction, field = '' } = filters.sort ?? {};
    const venues = this.venues.filterCommon({ city: filters.chosen(FilterType.CITIES) });
    return inOrder(venues, this.sortedBy[field] ?? (({ displayName }) => displayName), direction);
  });
  protected readonly transition = inject(TransitionService);
  private readonly aps = inject(ApsMaModel);
  private readonly chosenFilters = inject(ChosenFilters);
  /** The numbers that the rows show. Without one of them the name counts. */
  private readonly sortedBy: Record<string, (venue: Venue) => number> = {
    Networks: ({ networksCount }) => networksCount,
    // Asks the model and not the venue's own record, so that APs being deleted count neither in
    // the row nor in the order.
    APs: ({ id }) => this.aps.getByVenue(id).length,
  };
  private readonly venues = inject(VenuesModel);

  constructor() {
    super();
    this.setHeaderTitle('VENUES_WITHOUT_NUMBERS');
    // The states are asked for again after a reload, as the venues may then be new records.
    whenTenantIsReloaded(() => this.askForStates());
  }

  /**
   * The choice is read anew on each entering, because the screen for sorting and filtering stores
   * it just before it leads back here.
   */
  entered(): void {
    this.filters.set(this.chosenFilters.of(SortState.VENUE, this.view.stateParams));
    this.askForStates();
  }

  protected click(stateName: 'app.sort-and-filter'): void {
    // The type tells that screen which rows to build and which stored choice to show.
    this.transition.stateGo(stateName, { type: SortState.VENUE });
  }

  private askForStates(): void {
    // Both callers go through the same `states`, so a reload and an entering do not follow their
    // requests separately.
    void this.states.follow(this.venues.refreshStates());
  }
}
