/*
 * Checks how the network screen copes with data that is missing: a network that never existed, one
 * that vanishes while it is shown, and a network whose portal is gone. Each test opens the same
 * tenant, changes its tree where needed and then watches the popups and the way back.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../../../device/device-providers';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { CommonService } from '../../../rules/common-service';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { stubResizeObserver } from '../../../testing/without-layout';
import { registerIcons } from '../../../ui/icons';
import { NetworkDetailsController } from './network-details';

beforeAll(registerIcons);
beforeEach(stubResizeObserver);
// Takes away the globals stubbed before each test, so none leaks into the next.
afterEach(() => vi.unstubAllGlobals());

/**
 * The one view is given out both directly and as the current view of the transition service, so a
 * test that changes its parameters changes them for both.
 */
async function openHeron(id: string) {
  const goBack = vi.fn();
  const showPopup = vi.fn(async () => undefined);
  const view = new View('app.networkDetails', { id });
  TestBed.configureTestingModule({
    providers: [
      browserProviders,
      provideIonicAngular(),
      { provide: MessageHandlingService, useValue: { closeAllPopups: () => undefined, showPopup } },
      { provide: Settings, useValue: { maps: {}, servers: {} } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { currentView: () => view, goBackFromDeleted: goBack } },
      { provide: View, useValue: view },
    ],
  });
  // Comes after the providers are configured, as the test bed can't be configured any more once
  // something was injected.
  const { store } = await openTenant('anna@example.com', 'heron');
  return { goBack, showPopup, store, view };
}

it('leads back from a network that there is not, or not any more', async () => {
  const { goBack, showPopup, store, view } = await openHeron('other');
  TestBed.createComponent(NetworkDetailsController).detectChanges();
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ERROR_FETCHING_NETWORK_DETAILS' });
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(1));

  // The screen reads its id when it is built, so the second one shows this network though the view
  // is the same.
  view.stateParams.id = 'Staff_n01';
  TestBed.createComponent(NetworkDetailsController).autoDetectChanges();
  // The network has to be found first and lost afterwards: that is what leads to the other
  // message.
  store.forgetTenant();
  TestBed.inject(CommonService).tenantReloaded.next();
  await waitFor(() => expect(goBack).toHaveBeenCalledTimes(2));
  expect(showPopup).toHaveBeenLastCalledWith({ body: 'ITEM_NOT_FOUND' });
});

it('tells that a portal is missing, and shows the rest', async () => {
  const { showPopup, store } = await openHeron('Day_Pass_n08');
  const { guestAccessPortalService: portals } = store.tenant.services.auxiliaryAccessServices;
  // Removes only the portal of this network; the network itself stays.
  portals.refill(portals.filter(({ name }) => name !== 'Day_Pass_n08'));
  store.enrich();
  const page = TestBed.createComponent(NetworkDetailsController);
  page.detectChanges();
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ERROR_FETCHING_NETWORK_DETAILS' });
  // The s flag lets the dots run across line breaks. The dash stands where the portal would have
  // told the language.
  expect((page.nativeElement as HTMLElement).textContent).toMatch(/SSID:\s*Day Pass.*LANGUAGE:\s*-/s);
});
