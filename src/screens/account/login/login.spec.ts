/*
 * Checks which user names the sign-in form takes and that a half-filled form goes nowhere. A new
 * page is built before each test on emptied local storage, so neither a remembered sign-in nor a
 * consent carries over. The helper type sets a field, sends the event Ionic would send and waits
 * until the page has settled.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../../../device/device-providers';
import { Texts } from '../../../messages/texts';
import { SCREENS } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { LoginController } from './login';

describe('the sign-in form', () => {
  let element: HTMLElement;
  let type: (field: string, value: string) => Promise<void>;

  beforeEach(async () => {
    // Has to come before the page is created, which reads its settings during construction.
    localStorage.clear();
    registerIcons();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        browserProviders,
        { provide: SCREENS, useValue: {} },
        { provide: Settings, useValue: { links: {} } },
        { provide: Texts, useValue: new Texts({}) },
        { provide: View, useValue: new View('login', { isFromDashboard: false, isMigratedToTeza: false }) },
      ],
    });
    const page = TestBed.createComponent(LoginController);
    page.autoDetectChanges();
    await page.whenStable();
    element = page.nativeElement as HTMLElement;
    type = async (field, value) => {
      const input = element.querySelector<HTMLIonInputElement>(`ion-input[name=${field}]`)!;
      input.value = value;
      input.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await page.whenStable();
    };
  });

  // Spaces around the address are cut off, and a domain without a dot passes. An empty part or a
  // leading hyphen in the domain doesn't.
  it.each([
    ['anna@example.com', true],
    [" o'neil+wifi@mail.example-hotel.com ", true],
    ['anna@hotel', true],
    ['', false],
    ['anna', false],
    ['anna@', false],
    ['anna@-example.com', false],
    ['anna@example..com', false],
    ['anna b@example.com', false],
  ])('takes "%s" for a user name: %s', async (username, isTaken) => {
    // With a password in place, the button depends on the user name alone.
    await type('password', 'secret');
    await type('username', username);
    expect(element.querySelector('ion-button')!.disabled).toBe(!isTaken);
  });

  it('can’t be sent half filled, not by the keyboard either', async () => {
    const stateGo = vi.spyOn(TestBed.inject(TransitionService), 'stateGo').mockReturnValue();
    // Sent to the form itself, past the disabled button.
    const submit = () => element.querySelector('form')!.dispatchEvent(new Event('submit'));
    await type('username', 'anna@example.com');
    submit();
    // A space makes a password: it is not trimmed, so the second submit gets through.
    await type('password', ' ');
    expect(stateGo).not.toHaveBeenCalled();
    submit();
    // Nobody has consented yet.
    await waitFor(() => expect(stateGo).toHaveBeenCalledOnce());
  });
});
