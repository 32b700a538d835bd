/*
 * Pairs one venue, taken from the screen's parameters, with the Wi-Fi networks of the whole
 * tenant, not just those that are on there. Both are looked up through callbacks instead of being
 * stored once, and the template puts them together.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { VenuesModel } from '../../../models/venues-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { NetworksMaModel } from '../../../rules/networks/networks-ma-model';
import { fromTree } from '../../../tenant/from-tree';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { NetworkAtVenue } from '../../../ui/network-at-venue/network-at-venue';
import { NextRows } from '../../../ui/next-rows/next-rows';

/** The Wi-Fi networks of the tenant: which of them are on at a venue, and when. */
@Component({
  selector: 'app-advertised-network-list-of-venue',
  imports: [BoldText, EmptyState, IonContent, KeepScroll, NetworkAtVenue, NextRows],
  templateUrl: './advertised-network-list-of-venue.html',
})
export class AdvertisedNetworkListOfVenueController extends State<'app.advertisedNetworkListOfVenue'> {
  protected readonly venueId = this.view.stateParams.venueId;
  private readonly networks = inject(NetworksMaModel);
  private readonly venues = inject(VenuesModel);

  protected readonly venue = entityOfScreen(() => this.venues.getOne(this.venueId));
  /**
   * Starts from the networks whose type has a name and drops those that aren't Wi-Fi, such as LTE.
   */
  protected readonly networksArray = fromTree(() =>
    this.networks.getAllOfNamedTypes().filter(({ type }) => type === 'wifi'),
  );

  constructor() {
    super();
    // Given as a function, since the name is read from the venue; without a venue the title is
    // empty.
    this.setHeaderTitle(() => ({ plain: this.venue()?.displayName ?? '' }));
  }
}
