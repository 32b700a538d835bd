/*
 * Checks the settings screen through its rendered page, with fakes for the services around it. One
 * helper sets up a situation, creates the page, waits until it is stable and gives back elements,
 * fakes and functions that act like a user's tap. The tests then look at what the page shows and
 * which calls reached the fakes. The helper configures the test module, so a second call within
 * one test needs a reset first.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PhoneBridge } from '../../../device/phone-bridge';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { RequestFailed } from '../../../reference/request-failed';
import { FingerprintService } from '../../../session/fingerprint-service';
import { InflationConfigService } from '../../../session/inflation-config-service';
import { PartnersService } from '../../../session/partners-service';
import { PexaData } from '../../../session/pexa-data';
import { PushNotificationService } from '../../../session/push-notification-service';
import { RegionSelectionPopupController } from '../../../ui/region-selection-popup/region-selection-popup';
import { SettingsController } from './settings';

const NA = 'https://na.test/zpx-server/';
const EU = 'https://eu.test/zpx-server/';

interface Situation {
  euRegionUrl?: string;
  /**
   * The region remembered as the default, while `current` is the server in use. Cases make the two
   * differ to prove which of them the row reads.
   */
  stored?: string;
  current?: string;
  isInCustomerAccount?: boolean;
  varTenantId?: string;
  hasFingerprint?: boolean;
}

async function open({
  euRegionUrl = EU,
  stored = NA,
  current = NA,
  isInCustomerAccount = false,
  varTenantId = '',
  hasFingerprint = false,
}: Situation = {}) {
  // Both functions change `isOn`, so a change that succeeds alters the state, and one that is
  // rejected leaves it alone.
  const push = {
    isOn: true,
    init: vi.fn(async () => void (push.isOn = true)),
    turnOff: vi.fn(async () => void (push.isOn = false)),
  };
  // True means that the region has changed, which sends the screen home.
  const showRegionSelectionPopup = vi.fn().mockResolvedValue(true);
  const stateGo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: FingerprintService, useValue: { isAvailable: async () => hasFingerprint } },
      {
        provide: InflationConfigService,
        useValue: {
          regionsUrl: { naRegionUrl: NA, euRegionUrl },
          zpxBaseUrl: current,
          getZpxFromLocalStorage: () => stored,
        },
      },
      { provide: PartnersService, useValue: { varTenantId } },
      { provide: PexaData, useValue: { isLoggedInAsCustomerAccount: () => isInCustomerAccount } },
      { provide: PhoneBridge, useValue: { isPresent: true } },
      { provide: PushNotificationService, useValue: push },
      { provide: RegionSelectionPopupController, useValue: { showRegionSelectionPopup } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { stateGo } },
      { provide: View, useValue: new View('app.settings', {}) },
    ],
  });
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(SettingsController);
  page.autoDetectChanges();
  // The fingerprint check is asynchronous: without this wait the switches could be read before its
  // answer is shown.
  await page.whenStable();
  const element = page.nativeElement as HTMLElement;
  // The switches are told apart by their order in the page alone: push first, fingerprint second.
  const [pushSwitch, fingerprintSwitch] = [...element.querySelectorAll('ion-toggle')] as [
    HTMLIonToggleElement,
    HTMLIonToggleElement,
  ];
  const regionRow = element.querySelector('app-field-qx')!;
  const turn = async (toggle: HTMLIonToggleElement, checked: boolean) => {
    // Ionic's toggle has already flipped when it sends its event, so the test flips it, too. After
    // a failed change the page must actively put it back.
    toggle.checked = checked;
    toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await page.whenStable();
  };
  const tapRegion = async () => {
    regionRow.querySelector('button')?.click();
    await page.whenStable();
  };
  return {
    ...{ push, showPopup, showRegionSelectionPopup, stateGo },
    ...{ pushSwitch, fingerprintSwitch, regionRow, turn, tapRegion },
  };
}

it.each<[string, Situation, string, 'regions' | 'refusal' | 'nothing']>([
  ['the default', { stored: EU, current: NA }, 'DEFAULT_REGION EUROPE', 'regions'],
  ['the default', { stored: NA, current: EU }, 'DEFAULT_REGION UNITED_STATES', 'regions'],
  ['the region of a customer', { current: EU, isInCustomerAccount: true }, 'DEFAULT_REGION EUROPE', 'refusal'],
  ['the only region', { euRegionUrl: '' }, 'REGION UNITED_STATES', 'nothing'],
])('the region row shows %s: %o', async (_, situation, shown, onTap) => {
  const { regionRow, showPopup, showRegionSelectionPopup, tapRegion } = await open(situation);
  expect(regionRow.textContent.trim().split(/\s+/).join(' ')).toBe(shown);
  await tapRegion();
  expect(showRegionSelectionPopup).toHaveBeenCalledTimes(onTap === 'regions' ? 1 : 0);
  expect(showPopup.mock.calls).toEqual(
    onTap === 'refusal' ? [[{ body: 'DEFAULT_REGION_CAN_T_BE_SWITCHED_FOR_TENANTS' }]] : [],
  );
});

it.each([
  ['', 'app.dashboard'],
  ['fern', 'app.partner'],
])('in another region the user of partner "%s" begins at %s', async (varTenantId, home) => {
  const { stateGo, tapRegion } = await open({ varTenantId });
  await tapRegion();
  expect(stateGo).toHaveBeenCalledWith(home, {}, { clearBackHistory: true, clearCacheViews: true });
});

it('push notifications show as what they are, also after a change that failed', async () => {
  const { push, pushSwitch, showPopup, turn } = await open();
  // Push starts as on: turning it off fails, then succeeds, and turning it on does the same. Two
  // rounds with one failure each make the two popups counted at the end.
  for (const [change, isWanted] of [[push.turnOff, false] as const, [push.init, true] as const]) {
    expect(pushSwitch.checked).toBe(!isWanted);
    // Rejects the next call alone; the one after it runs the fake's own code again.
    change.mockRejectedValueOnce(new RequestFailed(500, 'mobile-push'));
    await turn(pushSwitch, isWanted);
    expect(pushSwitch.checked).toBe(!isWanted);
    expect(showPopup).toHaveBeenLastCalledWith({ body: 'ERROR' });
    await turn(pushSwitch, isWanted);
    expect(pushSwitch.checked).toBe(isWanted);
  }
  expect(showPopup).toHaveBeenCalledTimes(2);
});

it('the fingerprint can be used where the phone knows one', async () => {
  // Stored as wanted, yet the switch stays off and disabled, since the screen reads this value
  // only once a fingerprint is available.
  localStorage.setItem('useFingerprint', 'true');
  expect((await open()).fingerprintSwitch).toMatchObject({ checked: false, disabled: true });
  // A module that has created a page can't be configured again. The reset leaves localStorage
  // alone, so the second page finds 'true'.
  TestBed.resetTestingModule();
  const { fingerprintSwitch, turn } = await open({ hasFingerprint: true });
  expect(fingerprintSwitch).toMatchObject({ checked: true, disabled: false });
  await turn(fingerprintSwitch, false);
  expect(localStorage.getItem('useFingerprint')).toBe('false');
});
