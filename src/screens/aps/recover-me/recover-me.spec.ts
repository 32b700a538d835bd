/*
 * Plays the recovery of one AP on a fake phone: the tests change its Wi-Fi name, let the app
 * resume and look at what the phone was asked to open. open() signs in, runs the test's
 * preparation, creates the screen and calls entered() itself, which registers the listener that a
 * resume depends on. Popups and going back are mocks, so that a test can prove that neither
 * happened.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { FakePhone } from '../../../device/testing/fake-phone';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { VenuesModel } from '../../../models/venues-model';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { InflationConfigService } from '../../../session/inflation-config-service';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { RecoverMeController } from './recover-me';

beforeAll(() => registerIcons());

const LOBBY_AP_7 = '501700001007';

/**
 * The preparation runs after the sign-in but before the component exists, whose constructor
 * already asks for the passphrase and the MAC address.
 */
async function open(prepare?: (session: Awaited<ReturnType<typeof openTenant>>) => Promise<unknown>) {
  const phone = new FakePhone();
  const goBack = vi.fn();
  const transition = {
    canTransit: true,
    goBack,
    isCurrentStateIsLoginPage: () => false,
    // Sets canTransit back to true as a side effect, so the controller's lock holds only if it is
    // set after this call.
    setVariableAsDefault: () => (transition.canTransit = true),
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      phone.providers,
      { provide: InflationConfigService, useValue: {} },
      { provide: Settings, useFactory: () => ({ servers: { authentication: `${session.service.address}/login` } }) },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: transition },
      { provide: View, useValue: new View('app.recover-me', { apId: LOBBY_AP_7 }) },
    ],
  });
  // The Settings factory above reads this constant, so Settings must not be injected before it has
  // a value.
  const session = await openTenant('anna@example.com', 'heron');
  await prepare?.(session);
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(RecoverMeController);
  page.componentInstance.entered();
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const values = () => [...element.querySelectorAll('dd')].map(({ textContent }) => textContent.trim());
  await waitFor(() => expect(element.querySelector('.spinner')).toBeNull());
  return {
    element,
    goBack,
    page: page.componentInstance,
    phone,
    service: session.service,
    showPopup,
    transition,
    values,
  };
}

it('asks for a MAC address that isn’t known yet', async () => {
  const { element, values } = await open();
  expect(values()).toEqual(['Dadozer.Or-0A1B2C', 'recover-heron-1']);
  expect(element.querySelector('.card-links')).toBeNull();
});

it('names no network without a MAC address, and takes none for the wrong one', async () => {
  // The failing request leaves the network's name unknown, so a return can't be judged and
  // comeBack() ends without a popup or a page.
  const { phone, showPopup, values } = await open(({ service }) =>
    service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2', status: 500 }),
  );
  expect(values()).toEqual(['--', 'recover-heron-1']);
  phone.ssid = 'Staff';
  phone.resume();
  // Lets pending promises settle; otherwise the checks below would pass before anything could have
  // happened.
  await new Promise((resolve) => setTimeout(resolve));
  expect(showPopup).not.toHaveBeenCalled();
  expect(phone.asked).toEqual([]);
});

it('leads to the floor plan on which the AP hangs, once there is a picture of it', async () => {
  const { element } = await open(({ store }) => {
    const { venue } = store.tenant.aps.ap.byId(LOBBY_AP_7)!;
    // Loads the plans under the venue's name, the key that the controller looks them up by.
    return TestBed.inject(VenuesModel).refreshFloorplans(venue.name);
  });
  expect(element.querySelector('.card-links')!.textContent).toContain('VIEW_ON_FLOORPLAN');
});

it('asks no longer for internet when the screen is left, and moves nobody then', async () => {
  const { goBack, page, phone, service, showPopup, transition } = await open();
  phone.ssid = 'Dadozer.Or-0A1B2C';
  phone.resume();
  await waitFor(() => expect(phone.asked).toEqual(['open http://192.168.1.1']));
  // Keeps the internet check under way for 200 ms, long enough to leave the screen in the middle
  // of it.
  await service.control('POST', 'faults', { method: 'HEAD', path: '.', body: '', delay: 200 });
  phone.resume();
  // Holds at once, without waiting: the lock is set before the check's first await.
  expect(transition.canTransit).toBe(false);
  page.left();
  phone.resume();
  // Outlasts the delayed answer, which must then find that the return it belongs to has ended.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(goBack).not.toHaveBeenCalled();
  expect(showPopup).not.toHaveBeenCalled();
});
