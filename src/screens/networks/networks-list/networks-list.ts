/*
 * Serves two ways of opening the list, told apart by the type in the screen's parameters. Either
 * way one signal gives the networks, so the template needn't know where they come from.
 */
import { Component, inject, type Signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import { type Network, NetworksModel } from '../../../models/networks-model';
import { WlansModel } from '../../../models/wlans-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { fromTree } from '../../../tenant/from-tree';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

/** All networks of the tenant, also those of a type that the app has no name for, or those that are on at one AP group. */
@Component({
  selector: 'app-networks-list',
  imports: [IonContent, KeepScroll, ListCardViewController, ListRow, VenueNetworkApCellController],
  templateUrl: './networks-list.html',
})
export class NetworksListController extends State<'app.networksList'> {
  protected readonly transition = inject(TransitionService);
  private readonly apGroups = inject(ApGroupsModel);
  private readonly networks = inject(NetworksModel);
  private readonly wlans = inject(WlansModel);
  /**
   * For an AP group the screen depends on something that may be missing or deleted, so it is
   * treated as the screen's entity; the tenant's own list has no such owner. The models are
   * injected above because the callbacks use them.
   */
  protected readonly networkItems: Signal<readonly Network[] | undefined> =
    this.view.stateParams.type === 'apGroup'
      ? entityOfScreen(() => this.networksOfApGroup())
      : fromTree(() => this.networks.getAll());

  constructor() {
    super();
    this.setHeaderTitle('NETWORKS_WITHOUT_NUMBERS');
  }

  /** None at all where there is no such group. */
  private networksOfApGroup(): Network[] | undefined {
    const apGroup = this.apGroups.getOne(this.view.stateParams.apGroupId);
    // A group without networks gives what the model finds for it, while undefined is kept for a
    // missing group.
    return apGroup && this.wlans.getByApGroup(apGroup);
  }
}
