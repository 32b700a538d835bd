/*
 * Lists the venues in memory and leads from the tapped one to the step for the serial number,
 * handing on its id. The states of the venues are asked for separately, once on opening and again
 * whenever the tenant is reloaded. The rows don't wait for that request; it reaches the template
 * directly only through states.hasFailed.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VenuesModel } from '../../../models/venues-model';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { LatestRequest } from '../../../reference/latest-request';
import { AnalyticsService } from '../../../session/analytics-service';
import { fromTree } from '../../../tenant/from-tree';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

/** The venue to which the user wants to add APs. All are in memory; the service adds their states. */
@Component({
  selector: 'app-venue-list-to-add-access-point',
  imports: [IonContent, KeepScroll, ListCardViewController, ListRow, VenueNetworkApCellController],
  template: `
    <ion-content role="none" appKeepScroll="scroll">
      <app-list-card-view
        emptyListMessage="EMPTY_VENUES_CARD_VIEW"
        emptyListIcon="vc-venue"
        [items]="venueItems()"
        [totalNumberOfItems]="venueItems().length"
        [hasFailed]="states.hasFailed"
        (customCellClickEvent)="transition.stateGo('app.add-access-point.manual-entering', { id: $event.id })"
      >
        <app-venue-network-ap-cell *appListRow="let venue of venueItems()" [venue]="venue" />
      </app-list-card-view>
    </ion-content>
  `,
})
export class VenueListToAddAccessPointController extends State<'app.add-access-point.venue-list'> {
  protected readonly states = new LatestRequest();
  protected readonly transition = inject(TransitionService);
  /**
   * The function reads venues, which is set one line further down, so it must not run while the
   * fields are still being initialised.
   */
  protected readonly venueItems = fromTree(() => this.venues.getAll());
  private readonly venues = inject(VenuesModel);

  constructor() {
    super();
    this.setHeaderTitle('CHOOSE_VENUE');
    // A forward view means that the user has come back from a later step. That is no new way in,
    // and tracking it would count the same visit twice.
    const isOnWayBack = this.transition.forwardView() !== undefined;
    if (!isOnWayBack) inject(AnalyticsService).trackWayIn('Add AP', this.view.stateParams.fromRightMenu);
    this.askForStates();
    whenTenantIsReloaded(() => this.askForStates());
  }

  private askForStates(): void {
    // The first request and those after a reload go through the same LatestRequest, so hasFailed
    // speaks for one sequence of requests and not for several side by side.
    void this.states.follow(this.venues.refreshStates());
  }
}
