import { Component, inject, input } from '@angular/core';
import { NetworksModel } from '../../../models/networks-model';
import { fromTree } from '../../../tenant/from-tree';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { VenuesListOfAdvertisedNetwork } from '../../../ui/venues-list-of-advertised-network/venues-list-of-advertised-network';
import { Finder } from './finder';

/** The venues that have the text, each with the switch by which a network is on there. */
@Component({
  selector: 'app-found-venues-of-network',
  imports: [EmptyState, VenuesListOfAdvertisedNetwork],
  template: `
    @if (venues().length > 0) {
      <app-venues-list-of-advertised-network hideActivateAll [networkId]="networkId()" [venuesArray]="venues()" />
    } @else {
      <app-empty-state icon="search" text="NO_MATCHING_RESULTS" />
    }
  `,
})
export class FoundVenuesOfNetwork {
  readonly text = input.required<string>();
  readonly networkId = input.required<string>();

  private readonly finder = inject(Finder);
  private readonly networks = inject(NetworksModel);
  /** None once the network itself was deleted. */
  protected readonly venues = fromTree(() =>
    this.networks.getOne(this.networkId()) ? this.finder.venuesWith(this.text()) : [],
  );
}
