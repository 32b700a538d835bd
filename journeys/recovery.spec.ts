import type { Page } from '@playwright/test';
import { button, ERROR, holdBack, popup, sayOk, title } from './on-screen';
import { Phone } from './phone';
import { expect, signIn, skipFirstQuestions, test } from './simulator';

const RECOVERY_SSID = 'Dadozer.Or-0A1B2C';
const NO_INTERNET = 'Connection Error. Please check the internet connection and try again. OK';
/**
 * The request by which the app asks for internet: a HEAD for the root with nothing but digits as
 * its query.
 */
const CHECK = { method: 'HEAD', path: '/\\?\\d+$' };

async function openRecovery(page: Page): Promise<void> {
  await skipFirstQuestions(page);
  await page.goto('/');
  await signIn(page, 'anna');
  await button(page, 'Lobby-AP-7').click();
  await button(page, 'Troubleshoot').click();
  await expect(page.getByText(RECOVERY_SSID)).toBeVisible();
}

async function openOnPhone(page: Page, platform: 'android' | 'ios'): Promise<Phone> {
  const phone = await Phone.around(page, platform);
  await openRecovery(page);
  return phone;
}

test('an administrator recovers an AP from within its own network', async ({ page, steer }) => {
  const phone = await openOnPhone(page, 'android');
  // The addresses of the pages the app has had opened so far; calls of other names add nothing to
  // the list.
  const opened = () => phone.asked.flatMap(({ name, options }) => (/^InApp/.test(name) ? options['url'] : []));

  await button(page, 'recover-heron-1 Copy').click();
  await expect(page.getByText('Copied', { exact: true })).toBeVisible();
  expect(phone.asked.at(-1)).toEqual({ name: 'Clipboard.write', options: { string: 'recover-heron-1' } });

  await button(page, 'Go to Wifi settings').click();
  await expect.poll(() => phone.asked.at(-1)).toMatchObject({ name: 'NativeSettings.open' });
  expect(phone.asked.at(-2)).toMatchObject({ name: 'CapacitorWifi.requestPermissions' });
  // The phone's question resumes the app, too.
  await phone.tell('App.appStateChange', { isActive: true });
  // A phone that can't tell its network isn't treated as being on a wrong one, so no popup may
  // appear.
  phone.ssid = '<unknown ssid>';
  await phone.leaveAndComeBack();
  await expect.poll(() => phone.asked.at(-1)).toMatchObject({ name: 'CapacitorWifi.getSsid' });
  await expect(popup(page)).toHaveCount(0);

  phone.ssid = 'Hotel Office';
  await phone.leaveAndComeBack();
  await expect(popup(page)).toContainText('Wrong Wireless Network');
  await expect(popup(page).locator('b')).toHaveText(RECOVERY_SSID);
  // A second return on the same wrong network must not lay another popup over the first.
  await phone.leaveAndComeBack();
  await expect(popup(page)).toHaveCount(1);
  expect(opened()).toEqual([]);

  // The name comes in quotes here and still has to match the plain one. Only now is the AP's page
  // opened, and the warning goes without a tap.
  phone.ssid = `"${RECOVERY_SSID}"`;
  await phone.leaveAndComeBack();
  await expect.poll(opened).toEqual(['http://192.168.1.1']);
  await expect(popup(page)).toHaveCount(0);

  // Once the AP's page has been opened, the next return asks for internet instead of looking at
  // the network's name.
  await steer('POST', 'faults', { ...CHECK, status: 503 });
  await phone.leaveAndComeBack();
  await expect(popup(page)).toHaveText(NO_INTERNET);
  await sayOk(page);
  await expect(page.getByText('To resume, connect to a Wifi network with internet access')).toBeVisible();
  for (const name of ['Back', 'Search', '7 Alarms', 'More options']) await expect(button(page, name)).toBeDisabled();
  // Going back must not lead out either while there is no internet: the next line still needs the
  // button of this screen.
  await page.evaluate(() => window.history.back());
  await button(page, 'Go to Wifi settings').click();

  const letGo = await holdBack(page, /\/\?\d+$/);
  await phone.leaveAndComeBack();
  await page.clock.fastForward(1000);
  await expect(page.getByText('Checking internet access')).toBeVisible();
  // With the second before it, ten seconds have passed without an answer, and the app gives up as
  // if there were no connection.
  await page.clock.fastForward(9000);
  await expect(popup(page)).toHaveText(NO_INTERNET);
  letGo();

  await phone.leaveAndComeBack();
  await page.waitForURL(/ap-details/);
  await expect(popup(page)).toHaveCount(0);
  await button(page, 'Back').click();
  await page.waitForURL('#/app/dashboard');
});

test('on an iPhone, whose user opens the page of the AP there, every return asks for internet', async ({ page }) => {
  const phone = await openOnPhone(page, 'ios');
  // Holding the answer back keeps the app in the state of asking, so that the locked Back button
  // can be seen.
  const letGo = await holdBack(page, /\/\?\d+$/);
  await phone.leaveAndComeBack();
  await expect(button(page, 'Back')).toBeDisabled();
  // The settings weren't opened from here.
  await expect(page.getByText('Stand next to the access point')).toBeVisible();
  letGo();
  await page.waitForURL(/ap-details/);
  await button(page, 'Troubleshoot').click();
  await button(page, 'Go to Wifi settings').click();
  await expect.poll(() => phone.asked.at(-1)).toMatchObject({ name: 'NativeSettings.open' });
  await phone.leaveAndComeBack();
  await page.waitForURL(/ap-details/);
  // On this platform the app neither asks for the network's name or gateway nor opens a page
  // itself.
  expect(phone.asked.filter(({ name }) => /^(CapacitorWifi|InApp|WifiGateway)/.test(name))).toEqual([]);
});

test('who can’t be led further is told so', async ({ page, steer }) => {
  const phone = await Phone.around(page);
  phone.gateway = undefined;
  // Set before the screen opens, so that its first request for the passphrase fails and Try Again
  // has something to mend.
  await steer('POST', 'faults', { method: 'GET', path: 'recovery-wlan-psk-clear', status: 500 });
  await openRecovery(page);
  await expect(page.locator('app-recover-me').getByText(ERROR)).toBeVisible();
  await button(page, 'Try Again').click();
  await expect(page.getByText('recover-heron-1')).toBeVisible();

  phone.location = 'granted';
  phone.ssid = RECOVERY_SSID;
  await phone.leaveAndComeBack();
  await expect(popup(page)).toContainText("Can't get the gateway IP address.");
  // Though the AP's page couldn't be opened, the next return goes on to the check for internet and
  // leaves the screen.
  await phone.leaveAndComeBack();
  await page.waitForURL(/ap-details/);
  await expect(popup(page)).toHaveCount(0);
});

test('a browser copies the passphrase, and leaves the settings to the phone', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openRecovery(page);
  await button(page, 'recover-heron-1 Copy').click();
  await expect(page.getByText('Copied', { exact: true })).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('recover-heron-1');
  await button(page, 'Go to Wifi settings').click();
  await expect(popup(page)).toContainText("The Wifi settings can't be opened from here.");
  // Counted once, without waiting: a check that retries would also pass if the note only faded
  // later, behind the popup.
  expect(await page.getByText('Copied', { exact: true }).count()).toBe(0);
  await sayOk(page);
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('Lobby-AP-7');
});
