/*
 * Checks that screens opened with an id missing from the tenant send the user back and say so.
 * Each case creates its screen against a real test tenant, with navigation and popups replaced by
 * mocks. The helper returns these mocks, and the test waits on them for one step back and one
 * message.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { openTenant } from '../../tenant/testing/tenant-session';
import { waitFor } from '../../testing/wait-for';
import { registerIcons } from '../../ui/icons';
import { AdvertisedNetworkListOfVenueController } from './advertised-network-list-of-venue/advertised-network-list-of-venue';
import { NetworksApController } from './networks-ap/networks-ap';
import { NetworksListController } from './networks-list/networks-list';
import { VenuesListOfAdvertisedNetworkController } from './venues-list-of-advertised-network/venues-list-of-advertised-network';

beforeAll(() => registerIcons());

/**
 * TestBed takes no further providers once something has been injected, so they are configured
 * before the tenant is opened.
 */
async function open(Screen: Type<unknown>, view: View) {
  const goBackFromDeleted = vi.fn();
  // Resolves at once with undefined, like a popup closed without a choice, so code that awaits it
  // goes on.
  const showPopup = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: MessageHandlingService, useValue: { closeAllPopups: () => undefined, showPopup } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { currentView: () => view, goBackFromDeleted } },
      { provide: View, useValue: view },
    ],
  });
  // The tenant is open before the screen exists, so 'gone' is an id that is missing rather than
  // one still to be loaded.
  await openTenant('anna@example.com', 'heron');
  TestBed.createComponent(Screen).detectChanges();
  return { goBackFromDeleted, showPopup };
}

// The first entry of a row only fills the %s in the title; the other two are the screen and the
// view it reads its parameters from.
it.each([
  [
    'networks of an AP group',
    NetworksListController,
    new View('app.networksList', { type: 'apGroup', apGroupId: 'gone' }),
  ],
  ['networks of an AP', NetworksApController, new View('app.networks-ap', { apId: 'gone' })],
  [
    'networks of a venue',
    AdvertisedNetworkListOfVenueController,
    new View('app.advertisedNetworkListOfVenue', { venueId: 'gone' }),
  ],
  [
    'venues of a network',
    VenuesListOfAdvertisedNetworkController,
    new View('app.venuesListOfAdvertisedNetwork', { networkId: 'gone' }),
  ],
])('the %s lead back from an id that the tenant doesn’t have', async (_, Screen, view) => {
  const { goBackFromDeleted, showPopup } = await open(Screen, view);
  // The step back may come after the first rendering, hence the wait. Once is part of the check: a
  // second call would leave one screen too many.
  await waitFor(() => expect(goBackFromDeleted).toHaveBeenCalledOnce());
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ITEM_NOT_FOUND' });
});
