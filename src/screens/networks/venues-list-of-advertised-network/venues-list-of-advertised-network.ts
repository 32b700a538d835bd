/*
 * Lists the tenant's venues for the network named in the route. The venues and the network come
 * from the tree in memory, while the states are requested separately, once on creation and again
 * whenever the tenant is reloaded. The title and the list both depend on the network being found.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NetworksModel } from '../../../models/networks-model';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { LatestRequest } from '../../../reference/latest-request';
import { fromTree } from '../../../tenant/from-tree';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { FormMessage } from '../../../ui/form-message/form-message';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { VenuesListOfAdvertisedNetwork } from '../../../ui/venues-list-of-advertised-network/venues-list-of-advertised-network';

/** All venues: at which of them a network is on, and when. The service adds their states. */
@Component({
  selector: 'app-venues-of-network',
  imports: [BoldText, EmptyState, FormMessage, IonContent, KeepScroll, VenuesListOfAdvertisedNetwork],
  templateUrl: './venues-list-of-advertised-network.html',
})
export class VenuesListOfAdvertisedNetworkController extends State<'app.venuesListOfAdvertisedNetwork'> {
  /**
   * Is handed the promise of every request for states made here, the first one as well as those
   * after a reload.
   */
  protected readonly states = new LatestRequest();
  protected readonly networkId = this.view.stateParams.networkId;
  private readonly networks = inject(NetworksModel);
  private readonly venues = inject(VenuesModel);

  /**
   * The test for unknown ids expects this screen to lead back with ITEM_NOT_FOUND when there is no
   * such network.
   */
  protected readonly network = entityOfScreen(() => this.networks.getOne(this.networkId));
  /**
   * Without the network the list is empty, so no venues appear for an id that leads nowhere.
   */
  protected readonly venuesArray = fromTree(() => (this.network() ? this.venues.getAll() : []));

  constructor() {
    super();
    // Given as a function because the name can change or be missing; a missing network gives a
    // blank title instead of an error.
    this.setHeaderTitle(() => ({ plain: this.network()?.displayName ?? '' }));
    this.askForStates();
    whenTenantIsReloaded(() => this.askForStates());
  }

  private askForStates(): void {
    void this.states.follow(this.venues.refreshStates());
  }
}
