/*
 * Walks through signing in and out: the first questions, errors of the server or the connection,
 * regions, sessions that end, the fingerprint on a phone and the choice of servers. Tests that
 * care about the very first start use the plain page and prepare its storage themselves, while
 * others begin with signInPage. The simulator is steered to fail, delay or end sessions, and its
 * list of requests shows what was really sent. Phone plays the native side and has to be set up
 * before the app is loaded. After a failure, expectUsableForm checks that the user can simply go
 * on.
 */
import type { Page } from '@playwright/test';
import { demoAccessCode } from '../simulator/settings';
import { button, CONNECTION_ERROR, openFromMenu, popup, sayOk, untilQuiet } from './on-screen';
import { Phone } from './phone';
import { expect, signIn, skipFirstQuestions, test } from './simulator';

const WRONG_CREDENTIALS = 'The user name or password you entered is incorrect. Please try again';

/**
 * The key is handed over as an argument, because the function runs in the browser and can't see
 * variables of the test. A key that isn't stored gives null.
 */
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

/** The form can be used: nothing lies over it, and it still holds what was typed. */
async function expectUsableForm(page: Page, username: string): Promise<void> {
  await expect(popup(page)).toHaveCount(0);
  await expect(page.getByRole('status')).toHaveCount(0);
  // The former one leaves by its own motion.
  await expect(page.locator('app-login')).toHaveCount(1);
  await expect(page.getByLabel('Username')).toHaveValue(username);
  // The click is a check as well: Playwright doesn't click a field that something else covers.
  await page.getByLabel('Password', { exact: true }).click();
}

test('a new user types name and password once, agrees, chooses a region, and is there', async ({ page }) => {
  await page.goto('/');
  await page.clock.runFor(4000);
  await page.getByLabel('Username').fill('anna');
  await page.getByLabel('Password', { exact: true }).fill('demo');
  // A password alone is not enough: anna is not an e-mail address, so the button stays disabled
  // until the full one is typed.
  await expect(button(page, 'Sign in')).toBeDisabled();
  await page.getByLabel('Username').fill('anna@example.com');
  // The box is ticked from the start, so this click turns it off. That must survive the way back
  // from the terms, and ends up as false in the storage.
  await page.getByRole('checkbox', { name: 'Remember Me' }).click();
  await button(page, 'Sign in').click();

  await expect(page.getByText('Terms of Service')).toBeVisible();
  await button(page, 'Back').click();
  await expectUsableForm(page, 'anna@example.com');
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('demo');
  await expect(page.getByRole('checkbox', { name: 'Remember Me' })).not.toBeChecked();
  await button(page, 'Sign in').click();

  const terms = page.getByRole('checkbox', { name: 'I agree' });
  const privacyPolicy = page.getByRole('checkbox', { name: 'consent' });
  await expect(button(page, 'Continue')).toBeDisabled();
  // By default the click would go to the middle of the element, where a link may lie; this point
  // is near its corner.
  await terms.click({ position: { x: 20, y: 20 } });
  // A thumb hits the links, and not the boxes, on a height of 44 pixels.
  for (const name of ['Term of Service', 'Privacy Policy']) {
    // The heights 1 and 43 are the first and last pixels inside 44. A trial click only checks that
    // the link would be hit, and opens nothing.
    for (const y of [1, 43]) await button(page, name).click({ position: { x: 10, y }, trial: true });
  }
  await button(page, 'Term of Service').click();
  await expect(page.getByText('Vantel Cloud Hosted Service Terms and Conditions')).toBeVisible();
  // The policy is opened from within the terms, so there are two pages to leave. Each Back may
  // take one step only, and the box ticked before must still be ticked at the end.
  await page.locator('app-terms-and-conditions').getByText('Privacy Policy').first().click();
  await page.waitForURL('#/privacy-policy-and-toc-agreement-master/privacy-policy');
  await button(page, 'Back').click();
  await page.waitForURL('#/privacy-policy-and-toc-agreement-master/terms-and-conditions');
  await button(page, 'Back').click();
  await expect(terms).toBeChecked();
  await expect(privacyPolicy).not.toBeChecked();
  await expect(button(page, 'Continue')).toBeDisabled();
  await privacyPolicy.click({ position: { x: 20, y: 20 } });
  await button(page, 'Continue').click();

  await expect(popup(page)).toContainText('Select default region');
  await button(page, 'Continue').click();
  await page.waitForURL('#/app/dashboard');
  expect(await stored(page, 'rememberCredentials')).toBe('false');
});

test('the first sign-in asks for the region, once', async ({ page }) => {
  // An init script runs at every load, so the agreement is in place after the reload too, and the
  // region is the only question left.
  await page.addInitScript(() => localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true'));
  await page.goto('/');
  await signIn(page, 'anna');
  await expect(popup(page)).toContainText('Select default region');
  await expect(popup(page)).toContainText('You can change this later in the settings');
  await expect(page.getByRole('radio', { name: 'United States' })).toBeChecked();
  await button(page, 'Continue').click();
  await page.waitForURL('#/app/dashboard');
  expect(await stored(page, 'isHostingRegionSelected')).toBe('true');

  await page.reload();
  await signIn(page, 'anna');
  // Nobody taps Continue this time: the dashboard can be reached only if the question about the
  // region doesn't come again.
  await page.waitForURL('#/app/dashboard');
});

test('a wrong password is told, and the form stays as it is', async ({ signInPage }) => {
  await signIn(signInPage, 'anna', 'demon');
  await expect(popup(signInPage)).toContainText('Incorrect user name or password');
  await expect(popup(signInPage)).toContainText(WRONG_CREDENTIALS);
  await sayOk(signInPage);
  await expectUsableForm(signInPage, 'anna@example.com');
  // The refused password stays in the field, so that a typing error can be corrected.
  await expect(signInPage.getByLabel('Password', { exact: true })).toHaveValue('demon');
});

test('a service in maintenance can’t be reached', async ({ signInPage }) => {
  await signIn(signInPage, 'down');
  await expect(popup(signInPage)).toContainText(CONNECTION_ERROR);
  await sayOk(signInPage);
  await expectUsableForm(signInPage, 'down@example.com');
});

test('an account of the other region lands there with one tap', async ({ signInPage, signedIn }) => {
  await signedIn('eva');
  await expect(signInPage.getByRole('img', { name: 'EU' })).toBeVisible();
  await button(signInPage, 'Menu').click();
  await expect(signInPage.getByRole('dialog').getByText('Fjord Hotel')).toBeVisible();
  await expect(button(signInPage, 'Region: EU')).toBeVisible();
});

test('a partner lands on the partner home, and is at home in the other region too', async ({
  signInPage,
  signedIn,
}) => {
  await signedIn('paul');
  // A partner has a start page of its own instead of the dashboard.
  await signInPage.waitForURL('#/app/partner');
  await button(signInPage, 'Menu').click();
  await button(signInPage, 'Region: US').click();
  await signInPage.getByRole('radio', { name: 'Europe' }).click();
  // The change of region must go through without a message, unlike for an account that doesn't
  // exist there.
  await expect(popup(signInPage)).toHaveCount(0);
  await button(signInPage, 'Menu').click();
  await expect(button(signInPage, 'Region: EU')).toBeVisible();
});

test('an account that has moved to the new app is sent there', async ({ signInPage }) => {
  await signIn(signInPage, 'mia');
  await expect(popup(signInPage)).toContainText('Upgrade Required');
  await expect(popup(signInPage)).toContainText('Please download the new version of Vantel cloud app.');
  await expect(button(signInPage, 'Download')).toBeVisible();
  // Declining the download leads back to the form with the name still in it.
  await button(signInPage, 'Cancel').click();
  await expectUsableForm(signInPage, 'mia@example.com');
});

test('logging out ends the session on the server, and nothing leads back into it', async ({
  signInPage,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  await button(signInPage, 'Menu').click();
  await expect(signInPage.getByText('Anna Berg')).toBeVisible();
  await expect(signInPage.getByText('Heron Inns')).toBeVisible();
  // What signing in has sent is cleared away first, so that the list holds only what follows.
  await steer('DELETE', 'requests');
  await button(signInPage, 'Log Out').click();
  await expect(signInPage.getByLabel('Username')).toBeVisible();
  // toMatchObject compares the length of an array too, so exactly one request for the logout is
  // expected, at the address of this tenant.
  expect(await steer('GET', 'requests?path=logout_rest')).toMatchObject({
    requests: [{ method: 'GET', address: '/na/t/heron/logout_rest' }],
  });
  // The history still has entries from the session, but going back must not bring up the
  // dashboard.
  await signInPage.goBack();
  await expect(signInPage.locator('app-dashboard')).toHaveCount(0);
});

test('logging out needs no connection', async ({ signInPage, signedIn, context }) => {
  await signedIn('anna');
  // The connection is cut while the session is open, so that no answer to the logout can arrive.
  // The sign-in page must come all the same, with no busy overlay left on it.
  await context.setOffline(true);
  await button(signInPage, 'Menu').click();
  await button(signInPage, 'Log Out').click();
  await expect(signInPage.getByLabel('Username')).toBeVisible();
  await expect(signInPage.locator('app-busy-overlay')).toHaveCount(0);
});

for (const [end, told] of [
  ['the server has ended', 'You were logged out due to inactivity, please sign in again. OK'],
  ['was left alone', 'Your session has expired. OK'],
] as const) {
  test(`a session that ${end} is gone from the screen before the user is told`, async ({
    signInPage: page,
    signedIn,
    steer,
  }) => {
    await signedIn('anna');
    await openFromMenu(page, 'Networks');
    if (end === 'was left alone') {
      // fastForward jumps ahead and fires a due timer at most once, like a device that was asleep
      // for 25 minutes. In the other case runFor goes through the time and fires timers as they
      // come due.
      await page.clock.fastForward('25:00');
    } else {
      await steer('POST', 'expire', { user: 'anna@example.com' });
      // The tenant is loaded anew every 15 minutes.
      await page.clock.runFor('15:00');
    }
    await expect(popup(page)).toHaveText(told);
    // All of this is checked before OK is tapped: behind the popup the form is already in place,
    // and the headers and the stored user are gone.
    await expect(page.locator('app-root').getByLabel('Username')).toBeAttached();
    await expect(page.locator('app-main-headers')).toHaveCount(0);
    expect(await stored(page, 'userConfig')).toBeNull();
    await sayOk(page);
    // Signing in again must work without a reload.
    await signIn(page, 'anna');
    await page.waitForURL('#/app/dashboard');
  });
}

test('the sign-in page has all at hand that signing in and out needs', async ({ signInPage, context }) => {
  await expect(signInPage.getByLabel('Username')).toBeAttached();
  // Scripts that are needed later must have arrived before the connection is cut, because from
  // here on the page gets no new ones.
  await untilQuiet(signInPage);
  await context.setOffline(true);
  await signIn(signInPage, 'anna');
  await expect(popup(signInPage)).toHaveText(`${CONNECTION_ERROR} OK`);
  await sayOk(signInPage);
  await context.setOffline(false);
  // The connection is back, but requests for scripts are aborted. Signing in, opening the menu and
  // logging out have to work with what was loaded before.
  await context.route('**/*.js', (route) => route.abort());
  await button(signInPage, 'Sign in').click();
  await signInPage.waitForURL('#/app/dashboard');
  await button(signInPage, 'Menu').click();
  await button(signInPage, 'Log Out').click();
  await signInPage.waitForURL('#/login');
});

test('the go key signs in once, however often it is pressed on a slow phone', async ({
  signInPage,
  context,
  steer,
}) => {
  await signInPage.getByLabel('Username').fill('anna@example.com');
  await signInPage.getByLabel('Password', { exact: true }).fill('demo');
  // The button has to be enabled before the phone is slowed down, or the first key presses could
  // come too early to count.
  await expect(button(signInPage, 'Sign in')).toBeEnabled();
  const phone = await context.newCDPSession(signInPage);
  // The session speaks to Chromium directly and makes its processor six times slower. That widens
  // the gap in which a second key press could start another sign-in.
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  // The three presses are sent without waiting for one another.
  await Promise.all([1, 2, 3].map(() => signInPage.keyboard.press('Enter')));
  await signInPage.waitForURL('#/app/dashboard');
  // One empty object stands for one request of whatever content; a second POST to the login would
  // make the array too long.
  expect(await steer('GET', 'requests?method=POST&path=^/login$')).toMatchObject({ requests: [{}] });
});

test('keyboards and screen readers keep their place', async ({ signInPage }) => {
  // The locator is evaluated anew at each use, so it follows the focus from page to page.
  const place = signInPage.locator(':focus');
  await signIn(signInPage, 'anna', 'wrong');
  // The focus goes into the popup, Tab reaches its button, and after closing it returns to the
  // field where signing in had left it.
  await expect(popup(signInPage).getByRole('dialog')).toBeFocused();
  await signInPage.keyboard.press('Tab');
  await signInPage.keyboard.press('Enter');
  await expect(signInPage.getByLabel('Password', { exact: true })).toBeFocused();
  await signIn(signInPage, 'anna');
  // A new page takes the focus to its title; without that, a keyboard user would have to start
  // from nowhere.
  await expect(place).toHaveAccessibleName('Vantel Cloud US');
  await button(signInPage, 'Menu').press('Enter');
  await button(signInPage, 'Administration').press('Enter');
  await expect(place).toHaveAccessibleName('Administration');
  await expect(signInPage.getByRole('heading', { name: 'Administration' })).toBeVisible();
  await signInPage.keyboard.press('Tab');
  await signInPage.keyboard.press('Enter');
  const access = signInPage.getByRole('switch');
  await expect(access).toBeEnabled();
  await access.press('Space');
  await expect(access).toBeChecked();
  // Saving the switch must not cost it the focus.
  await expect(access).toBeFocused();
});

test('a server that doesn’t answer is given up after 18 seconds', async ({ signInPage, steer }) => {
  // The delay of 60 seconds is far beyond the limit of the app, so the answer can't come first.
  await steer('POST', 'faults', { method: 'POST', path: '^/login$', delay: 60_000 });
  const isSent = signInPage.waitForRequest('**/login');
  await signIn(signInPage, 'anna');
  // The clock may move only once the request is out; otherwise the time would pass before the app
  // has started to count.
  await isSent;
  await signInPage.clock.runFor(2000);
  await expect(signInPage.getByRole('status')).toHaveText('Authenticating');
  // 2 and 16 seconds make the 18 after which the app gives up. The status was read in between,
  // while the app was still waiting.
  await signInPage.clock.runFor(16_000);
  await expect(popup(signInPage)).toContainText(CONNECTION_ERROR);
  await sayOk(signInPage);
  await expectUsableForm(signInPage, 'anna@example.com');
});

test('a refused session is told once', async ({ signInPage, steer }) => {
  // Any method on the user record is refused, so several requests may fail. Still there must be a
  // single popup, and none after it once OK is tapped.
  await steer('POST', 'faults', { method: '*', path: '/user$', status: 401 });
  await signIn(signInPage, 'anna');
  await expect(popup(signInPage)).toHaveText('There was a problem logging you in. Please try again soon. OK');
  await sayOk(signInPage);
  await expectUsableForm(signInPage, 'anna@example.com');
});

test('one page in place of the user record is passed over in silence', async ({ signedIn, steer }) => {
  await steer('POST', 'faults', { method: 'GET', path: '/user$', body: '<p>Moved</p>' });
  // There is no expect here: the test passes if signing in comes to its end although HTML arrived
  // where a record was due.
  await signedIn('anna');
});

test('a server of the previous release gets its own build of the app', async ({ signInPage }) => {
  await signIn(signInPage, 'otto');
  // The first sign-in leads to the script of the previous release and not to the dashboard. It
  // takes a second one to get in, and the choice is remembered in the storage.
  await signInPage.waitForRequest('**/previous/main.js');
  await signIn(signInPage, 'otto');
  await signInPage.waitForURL('#/app/dashboard');
  expect(await stored(signInPage, 'shouldInjectPreviousReleaseBundle')).toBe('true');
});

test('on a phone a finger is enough from the first sign-in on', async ({ page }) => {
  // The phone is put around the page before the app is loaded, so that the app finds it at its
  // start.
  const phone = await Phone.around(page);
  phone.fingerprint = 'accepted';
  await page.addInitScript(() => localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true'));
  await page.goto('/');
  await signIn(page, 'anna');
  await button(page, 'Continue').click();
  await page.waitForURL('#/app/dashboard');
  // An iPhone takes nothing of it to another one.
  const written = phone.asked.filter(({ name }) => name === 'SecureStorage.internalSetItem');
  // A set drops repeated values, so this holds only if something was written and each write had
  // the same access.
  expect(new Set(written.map(({ options }) => options['access']))).toEqual(new Set([1]));

  // The phone answers to the page that has asked.
  await expect.poll(() => stored(page, 'notificationRegistrationId')).toBe('push-token');
  // From the next start on, the app offers the finger instead of asking whether to use it. The
  // password then comes out of the phone's own store.
  await page.evaluate(() => localStorage.setItem('useFingerprint', 'true'));
  await page.reload();
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('demo');
  await expect(button(page, 'Show password')).toHaveCount(0);
  await button(page, 'Sign in using fingerprint').press('Enter');
  await page.waitForURL('#/app/dashboard');
  // The whole storage is turned into text, so that the password is found under whatever key it
  // might have been put.
  expect(JSON.stringify(await page.evaluate(() => ({ ...localStorage })))).not.toContain('demo');
});

test('a finger signs in once, and leaves “Remember Me” off', async ({ page, steer }) => {
  const phone = await Phone.around(page);
  phone.fingerprint = 'accepted';
  await skipFirstQuestions(page);
  await page.goto('/');
  const remember = page.getByRole('checkbox', { name: 'Remember Me' });
  // The box starts out ticked; this click turns it off, and accepting the finger later must not
  // turn it on again.
  await remember.click();
  await signIn(page, 'anna');
  await button(popup(page), 'Yes').click();
  await expect(popup(page)).toHaveCount(0);
  await button(page, 'Menu').click();
  await button(page, 'Log Out').click();

  await expect(remember).not.toBeChecked();
  await steer('DELETE', 'requests');
  await button(page, 'Sign in using fingerprint').focus();
  // Three presses in a row may lead to one question for the finger and one login, which the two
  // lists show separately.
  await Promise.all([1, 2, 3].map(() => page.keyboard.press('Enter')));
  await page.waitForURL('#/app/dashboard');
  expect(await steer('GET', 'requests?method=POST&path=^/login$')).toMatchObject({ requests: [{}] });
  expect(phone.asked.filter(({ name }) => name.endsWith('internalAuthenticate'))).toHaveLength(1);

  await page.reload();
  await expect(page.getByLabel('Username')).toHaveValue('anna@example.com');
  await expect(remember).not.toBeChecked();
  // The name is kept over a reload, but with the box off the password isn't filled in.
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('');
});

test('a phone without the password asks for it once, and keeps what was typed', async ({ page }) => {
  const phone = await Phone.around(page);
  phone.fingerprint = 'accepted';
  await skipFirstQuestions(page);
  // The finger is switched on, but the phone has no password in its store. So even an accepted
  // finger can't sign in, and the user has to type the password once.
  await page.addInitScript(() => localStorage.setItem('useFingerprint', 'true'));
  await page.goto('/');
  await page.getByLabel('Username').fill('anna@example.com');
  await page.getByLabel('Password', { exact: true }).fill('demo');
  await button(page, 'Sign in using fingerprint').press('Enter');
  await expect(popup(page)).toContainText('Please sign in with your password once.');
  await sayOk(page);
  await expectUsableForm(page, 'anna@example.com');
  // What was typed before the popup is still there, so the ordinary button is enough.
  await button(page, 'Sign in').click();
  await page.waitForURL('#/app/dashboard');
});

test('the access code opens the choice of servers', async ({ signInPage }) => {
  // The code is typed as if it were a name. The field is emptied when the popup opens, so the code
  // doesn't stay behind in the form.
  await signInPage.getByLabel('Username').fill(demoAccessCode);
  await expect(popup(signInPage)).toContainText('Inflation configuration');
  await expect(signInPage.getByLabel('Username')).toHaveValue('');
  await signInPage.getByRole('radio', { name: 'Development' }).click();
  // An address left empty is refused, and the popup stays open for another try.
  await signInPage.getByLabel('ZPX Base URL').fill('');
  await button(signInPage, 'Save').click();
  await expect(signInPage.getByText('Please make sure that the URLs are correct.')).toBeVisible();
  await sayOk(signInPage);
  await signInPage.getByLabel('ZPX Base URL').fill('https://stage.example');
  await button(signInPage, 'Save').click();
  await expect(popup(signInPage)).toHaveCount(0);
  expect(await stored(signInPage, 'zpxBaseUrl')).toBe('https://stage.example/zpx-server/');
  expect(await stored(signInPage, 'inflationType')).toBe('1');

  // What was typed for a development environment doesn't matter to those of production.
  await signInPage.getByLabel('Username').fill(demoAccessCode);
  // The field is emptied while the development servers are still chosen. Saving must work
  // nevertheless, since production brings its own address.
  await signInPage.getByLabel('ZPX Base URL').fill('');
  await signInPage.getByRole('radio', { name: 'Production' }).click();
  await button(signInPage, 'Save').click();
  await expect(popup(signInPage)).toHaveCount(0);
  expect(await stored(signInPage, 'zpxBaseUrl')).toContain('/na/zpx-server/');
  expect(await stored(signInPage, 'inflationType')).toBe('0');
});

test('a stored password goes to no other server', async ({ page, address }) => {
  const phone = await Phone.around(page);
  // Name and password are in the phone's store before the app starts, as if an earlier session had
  // left them there.
  phone.kept.set('PEXA_VANTEL_CLOUD_username', 'anna@example.com').set('PEXA_VANTEL_CLOUD_password', 'demo');
  await page.addInitScript(() => localStorage.setItem('rememberCredentials', 'true'));
  await page.goto('/');
  const password = page.getByLabel('Password', { exact: true });
  await expect(password).toHaveValue('demo');
  // Changes only the address for authentication, and waits until the popup is gone, so that the
  // password field can be read afterwards.
  const chooseServers = async (authentication: string) => {
    await page.getByLabel('Username').fill(demoAccessCode);
    await page.getByRole('radio', { name: 'Development' }).click();
    await page.getByLabel('Auth Server URL').fill(authentication);
    await button(page, 'Save').click();
    await expect(popup(page)).toHaveCount(0);
  };
  // The simulator's own login address is no change that matters, so the password stays. Another
  // host empties the field and the phone's store.
  await chooseServers(`${address}/login`);
  await expect(password).toHaveValue('demo');
  await chooseServers('https://elsewhere.example');
  await expect(password).toHaveValue('');
  expect(phone.kept.get('PEXA_VANTEL_CLOUD_password')).toBe('');
  // A new start shows that the password is gone for good and not just from the field, while the
  // name is still known.
  await page.reload();
  await expect(page.getByLabel('Username')).toHaveValue('anna@example.com');
  await expect(password).toHaveValue('');
});
