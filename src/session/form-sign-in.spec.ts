/*
 * Drives FormSignIn with a mocked Authentication, so that each test decides what the sign-in page
 * and the reply to the form hold. The region settings, the cookies and the overlay are the app's
 * own, on browser providers. Outcomes are read from the time that is returned, the popup that
 * would follow, and the address left in the config and in localStorage.
 */
import { TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { Cookies } from '../device/cookies';
import { MessageHandlingService } from '../messages/message-handling-service';
import { LoggerService } from '../reference/logger-service';
import { Settings } from '../reference/settings';
import { DataAccess } from '../tenant/data-access';
import { Authentication } from './authentication';
import { FormSignIn } from './form-sign-in';
import { InflationConfigService } from './inflation-config-service';
import { SignInEnd } from './sign-in-end';

const northAmerica = 'https://na.example/zpx-server/';

describe('FormSignIn', () => {
  const authentication = { logout: vi.fn<() => Promise<string>>(), login: vi.fn<() => Promise<string>>() };
  const chooseRegion = vi.fn(async () => true);
  const signIn = () => TestBed.inject(FormSignIn).authenticate('anna@example.com', 'secret', chooseRegion);
  // Gives the text of the popup that a sign-in leads to, or undefined if there is none. A success
  // is turned into an empty SignInEnd so that both outcomes take the same path.
  const shownPopup = async (result: Promise<unknown>) => {
    const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
    const end = await result.then(
      () => new SignInEnd(),
      (error: SignInEnd) => error,
    );
    // The popup belongs to the callback that the SignInEnd carries, so nothing is shown until that
    // is run.
    end.whatFollows?.();
    return showPopup.mock.lastCall?.[0].body;
  };

  beforeEach(() => {
    // Clears the calls and the answers set by earlier tests, so the defaults have to be set again
    // below.
    vi.resetAllMocks();
    chooseRegion.mockResolvedValue(true);
    authentication.logout.mockResolvedValue('<input name="authenticity_token" value="t1">');
    localStorage.clear();
    // With this key present the region question is skipped, whatever its value; the test of the
    // question removes it.
    localStorage.setItem('isHostingRegionSelected', 'true');
    TestBed.configureTestingModule({
      providers: [
        browserProviders,
        { provide: Authentication, useValue: authentication },
        { provide: DataAccess, useValue: {} },
        { provide: LoggerService, useValue: { error: () => undefined } },
        { provide: Settings, useValue: { servers: { northAmerica } } },
      ],
    });
  });

  // The page is parsed as HTML, so the order of attributes and a line break inside the tag don't
  // matter, and "a&amp;b" is read as "a&b".
  it.each([
    ['<form><input\n type="hidden" value="a&amp;b" name="authenticity_token" data-id="x"></form>', 'a&b'],
    ['<input name="authenticity_token" value="">', ''],
  ])('reads the token of the page %s', async (page, token) => {
    authentication.logout.mockResolvedValue(page);
    authentication.login.mockResolvedValue('');
    await signIn();
    expect(authentication.login).toHaveBeenCalledWith('anna@example.com', 'secret', token);
  });

  // The first reply also holds a field name of the form, but maintenance is looked for first, in
  // any case of letters, so it isn't taken for wrong credentials. A region that is no string, and
  // a JSON null, name no other region, and both count as signed in.
  it.each([
    ['Scheduled MainTenance user[username]', 'CONNECTION_ERROR'],
    ['<input name="user[password]">', 'WRONG_CREDENTIALS'],
    ['{"region_pod_url": 1}', undefined],
    ['null', undefined],
    ['', undefined],
  ])('takes the reply "%s" for %s', async (reply, body) => {
    authentication.login.mockResolvedValue(reply);
    expect(await shownPopup(signIn())).toBe(body);
  });

  it('counts the time from when the sign-in to the right region began', async () => {
    // Only the date is faked: the timers that the sign-in uses go on as usual.
    vi.useFakeTimers({ toFake: ['Date'], now: 1000 });
    // The first server takes the clock from 1000 to 5000 and sends the user on. The second round
    // of the loop reads the clock anew, so 5000 is the answer.
    authentication.login.mockImplementationOnce(async () => {
      vi.setSystemTime(5000);
      return '{"region_pod_url": "https://eu.example"}';
    });
    authentication.login.mockResolvedValue('');
    expect(await signIn()).toBe(5000);
    vi.useRealTimers();
  });

  it('gives up when the regions send the user round and round', async () => {
    authentication.login.mockResolvedValue('{"region_pod_url": "https://eu.example"}');
    expect(await shownPopup(signIn())).toBe('CONNECTION_ERROR');
    // The first attempt and three redirects make four; the redirect in the fourth reply is no
    // longer followed.
    expect(authentication.login).toHaveBeenCalledTimes(4);
  });

  // A new region is used at once but stored only when it lets the user in. After wrong credentials
  // the address falls back to the stored one. The last three addresses are turned down by
  // isTrusted(), so no form is sent to them.
  it.each([
    ['https://eu.example', '', undefined, 'https://eu.example/zpx-server/'],
    ['https://eu.example', '<input name="user[password]">', 'WRONG_CREDENTIALS', northAmerica],
    ['http://eu.example', '', 'CONNECTION_ERROR', northAmerica],
    ['nonsense', '', 'CONNECTION_ERROR', northAmerica],
    ['', '', 'CONNECTION_ERROR', northAmerica],
  ])('sent to "%s", which answers "%s", it ends with %s and %s', async (region, reply, body, remembered) => {
    // The redirect answers the first login only; any later login gets the reply set below.
    authentication.login.mockResolvedValueOnce(JSON.stringify({ region_pod_url: region }));
    authentication.login.mockResolvedValue(reply);
    expect(await shownPopup(signIn())).toBe(body);
    expect(TestBed.inject(InflationConfigService).zpxBaseUrl).toBe(remembered);
    expect(localStorage.getItem('zpxBaseUrl')).toBe(remembered);
  });

  it('holds the form until the region is asked for, and sends nothing when the user chooses none', async () => {
    localStorage.removeItem('isHostingRegionSelected');
    let isFormHeld = false;
    chooseRegion.mockImplementation(async () => {
      // The overlay has to be up already when the question is called, since taking it off is the
      // question's own task.
      isFormHeld = document.querySelector('app-busy-overlay') !== null;
      return false;
    });
    // Choosing no region ends the sign-in without a popup, and before the first request, which
    // would be logout().
    expect(await shownPopup(signIn())).toBeUndefined();
    expect(isFormHeld).toBe(true);
    expect(authentication.logout).not.toHaveBeenCalled();
  });

  it('goes on after 2 seconds when the phone doesn’t clear its cookies', async () => {
    vi.useFakeTimers();
    // A promise that never settles leaves only the 2000 ms timer to end the race in
    // clearCookies().
    vi.spyOn(TestBed.inject(Cookies), 'clear').mockReturnValue(new Promise(() => undefined));
    authentication.login.mockResolvedValue('');
    // Not awaited here, because the sign-in stands still until the faked time is moved on.
    const isIn = signIn();
    await vi.advanceTimersByTimeAsync(1999);
    expect(authentication.logout).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    await isIn;
    vi.useRealTimers();
  });
});
