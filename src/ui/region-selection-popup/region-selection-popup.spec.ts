/*
 * Opens the region popup through its controller and checks what a choice does to the region in
 * use, the stored default, the session and the partner. Ionic draws the popup for real, while the
 * services behind it are plain objects that the tests share. A test calls `show`, waits for
 * `shown`, acts through `mark` or `tap`, and only then awaits the promise from `show`. That gives
 * true once a region is taken, and false after a cancel or a failed move.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { InflationConfigService } from '../../session/inflation-config-service';
import { PartnersService } from '../../session/partners-service';
import { PexaData } from '../../session/pexa-data';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { waitFor } from '../../testing/wait-for';
import { RegionSelectionPopupController } from './region-selection-popup';

const [na, eu] = ['https://na.example/zpx-server/', 'https://eu.example/zpx-server/'];

describe('the choice of a region', () => {
  const inflationConfig = {
    zpxBaseUrl: na,
    regionsUrl: { naRegionUrl: na, euRegionUrl: eu },
    // Differs from `zpxBaseUrl`, so a test can tell the stored default from the region in use.
    getZpxFromLocalStorage: () => eu,
    setZpxBaseUrl: vi.fn((url: string) => (inflationConfig.zpxBaseUrl = url)),
    setRegionSelectionFlag: vi.fn(),
  };
  // Equal to `tenantId` below at first, so that 'fern-eu' later proves that the partner's home has
  // followed.
  const partners = { varTenantId: 'fern' };
  const pexaData = {
    tenantId: 'fern',
    // Stands in for the other region's configuration, which brings another tenant id.
    userConfigResponseCallback: () => (pexaData.tenantId = 'fern-eu'),
    fetchData: vi.fn(async () => undefined),
    // Runs the move at once and returns its promise, so a failure in it reaches the caller.
    moveSession: (move: () => Promise<void>) => move(),
  };
  // The controller can tell by `currentSession` whether the session it started with is still the
  // current one.
  const timeouts = { currentSession: 1, endSession: vi.fn() };
  // The options are spread last, so a test can replace the title or the buttons. Left as they are,
  // there is only CANCEL, and marking a region makes the choice at once.
  const show = (options: object) =>
    TestBed.inject(RegionSelectionPopupController).showRegionSelectionPopup({
      regionPopupTitle: 'SELECT_REGION',
      buttonsText: ['CANCEL'],
      ...options,
    });
  // The popup is attached to the document and not to a fixture, so the helpers search the whole
  // page.
  const radios = () => [...document.querySelectorAll('ion-radio')];
  const shown = () => waitFor(() => expect(radios()).toHaveLength(2));
  // Plays the event with which Ionic's group tells of a new value, without clicking a radio.
  const mark = (server: string) =>
    document
      .querySelector('ion-radio-group')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { value: server } }));
  // No texts are given, so a button carries its key, such as 'CONTINUE', and is found by it.
  const tap = (name: string) =>
    [...document.querySelectorAll('ion-button')].find(({ textContent }) => textContent.trim() === name)!.click();

  beforeEach(() => {
    // Forgets the calls but keeps the implementations, so `setZpxBaseUrl` goes on changing the
    // region. That is why the region has to be put back by hand, too.
    vi.clearAllMocks();
    inflationConfig.zpxBaseUrl = na;
    localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true');
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Texts, useValue: new Texts({}) },
        { provide: HttpInterceptorAndTimeoutService, useValue: timeouts },
        { provide: InflationConfigService, useValue: inflationConfig },
        { provide: LoggedInUserService, useValue: { init: async () => ({}) } },
        { provide: PartnersService, useValue: partners },
        { provide: PexaData, useValue: pexaData },
      ],
    });
  });

  afterEach(async () => {
    // The modal leaves the document some time after this call. Without the wait the next test
    // could find the old radios and buttons.
    TestBed.inject(MessageHandlingService).closeAllPopups();
    await waitFor(() => expect(document.querySelector('ion-modal')).toBeNull());
  });

  it('is made by its button, and kept as the default', async () => {
    const isChosen = show({ buttonsText: ['CONTINUE'], shouldSaveToLocalStorage: true });
    await shown();
    mark(eu);
    // With a button to confirm, marking alone changes nothing yet.
    expect(inflationConfig.setZpxBaseUrl).not.toHaveBeenCalled();
    tap('CONTINUE');
    expect(await isChosen).toBe(true);
    // The second argument is `shouldSaveToLocalStorage`, which decides here that the region
    // becomes the default.
    expect(inflationConfig.setZpxBaseUrl).toHaveBeenCalledWith(eu, true);
    expect(inflationConfig.setRegionSelectionFlag).toHaveBeenCalled();
    // Session data is fetched again only where `shouldFetchData` asks for it.
    expect(pexaData.fetchData).not.toHaveBeenCalled();
  });

  it('is that of the default region when nothing else was marked', async () => {
    const isChosen = show({ buttonsText: ['CANCEL', 'SELECT'], shouldLoadFromLocalStorage: true });
    await shown();
    tap('SELECT');
    expect(await isChosen).toBe(true);
    // The region comes from the stored default, eu, though na is in use. Undefined is the save
    // option, which this test leaves out.
    expect(inflationConfig.setZpxBaseUrl).toHaveBeenCalledWith(eu, undefined);
    expect(inflationConfig.setRegionSelectionFlag).not.toHaveBeenCalled();
  });

  it('moves the session at once where no button makes it, and the partner’s home with it', async () => {
    const hasMoved = show({ shouldFetchData: true, shouldSaveToLocalStorage: false });
    await shown();
    mark(eu);
    expect(await hasMoved).toBe(true);
    // The fetched configuration changed the tenant from 'fern' to 'fern-eu', and the partner's id
    // went along.
    expect(partners.varTenantId).toBe('fern-eu');
  });

  it('ends a session that can’t move, and leaves the default as it was', async () => {
    // Fails this one fetch; later ones succeed again.
    pexaData.fetchData.mockRejectedValueOnce(new RequestFailed(500, 'user'));
    const hasMoved = show({ shouldFetchData: true });
    await shown();
    mark(eu);
    expect(await hasMoved).toBe(false);
    // One call in all: the region was switched without being saved, and isn't switched back after
    // the failure.
    expect(inflationConfig.setZpxBaseUrl.mock.calls).toEqual([[eu, false]]);
    expect(timeouts.endSession).toHaveBeenCalledExactlyOnceWith({ reason: 'SOMETHING_WENT_WRONG' });
    // The overlay has to go after a failure as well, else it would cover the page.
    expect(document.querySelector('app-busy-overlay')).toBeNull();
  });

  it('leaves a session that was refused meanwhile to its own end', async () => {
    pexaData.fetchData.mockImplementationOnce(async () => {
      // Raised before the throw, as if the session had been replaced during the fetch. The
      // controller must then leave `endSession` alone, or it would end a session that isn't the
      // one it was moving.
      timeouts.currentSession++;
      throw new SessionEnded();
    });
    const hasMoved = show({ shouldFetchData: true });
    await shown();
    mark(eu);
    expect(await hasMoved).toBe(false);
    expect(timeouts.endSession).not.toHaveBeenCalled();
  });

  it('changes nothing when it is cancelled', async () => {
    const isChosen = show({ shouldFetchData: true });
    await shown();
    // Nothing was marked, so the promise gives false and the region in use stays.
    tap('CANCEL');
    expect(await isChosen).toBe(false);
    expect(inflationConfig.setZpxBaseUrl).not.toHaveBeenCalled();
  });
});
