import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { openTenant } from '../../tenant/testing/tenant-session';
import { registerIcons } from '../../ui/icons';
import { AdvertisedNetworkListOfVenueController } from './advertised-network-list-of-venue/advertised-network-list-of-venue';
import { NetworksApController } from './networks-ap/networks-ap';
import { NetworksListController } from './networks-list/networks-list';
import { VenuesListOfAdvertisedNetworkController } from './venues-list-of-advertised-network/venues-list-of-advertised-network';

beforeAll(() => registerIcons());

it.each([
  ['networks of an AP', NetworksApController, new View('app.networks-ap', { apId: 'gone' }), 'THERE_ARE_NO_NETWORKS'],
  [
    'networks of an AP group',
    NetworksListController,
    new View('app.networksList', { type: 'apGroup', apGroupId: 'gone' }),
    'EMPTY_NETWORKS_CARD_VIEW',
  ],
  [
    'networks of a venue',
    AdvertisedNetworkListOfVenueController,
    new View('app.advertisedNetworkListOfVenue', { venueId: 'gone' }),
    'EMPTY_NETWORKS_CARD_VIEW',
  ],
  [
    'venues of a network',
    VenuesListOfAdvertisedNetworkController,
    new View('app.venuesListOfAdvertisedNetwork', { networkId: 'gone' }),
    'EMPTY_VENUES_CARD_VIEW',
  ],
])('the %s are none for an id that the tenant doesn’t have', async (_, Screen, view, text) => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: view },
    ],
  });
  await openTenant('anna@example.com', 'heron');
  const page = TestBed.createComponent<unknown>(Screen);
  page.detectChanges();
  expect((page.nativeElement as HTMLElement).textContent.trim()).toBe(text);
});
