/*
 * Runs the app in a page that takes itself for a phone. signInOnPhone puts the bridge there first
 * and signs anna in; from then on a test changes the fields of the Phone to decide its next
 * answers, sends events with tell, and reads in asked what the app wanted. The simulator plays the
 * service on the other side, so a step such as logging out can be checked at both ends.
 */
import type { Page } from '@playwright/test';
import { button, ERROR, openFromMenu, popup, sayOk, untilQuiet } from './on-screen';
import { Phone } from './phone';
import { expect, signIn, skipFirstQuestions, test } from './simulator';

async function signInOnPhone(page: Page): Promise<Phone> {
  const phone = await Phone.around(page);
  await skipFirstQuestions(page);
  await page.goto('/');
  await signIn(page, 'anna');
  await page.waitForURL('#/app/dashboard');
  return phone;
}

test('a phone shows what is pushed to it until its user logs out', async ({ page, steer }) => {
  const phone = await signInOnPhone(page);
  const token = () => page.evaluate(() => localStorage.getItem('notificationRegistrationId'));
  // The token comes as an event after the app has asked to be registered, hence the polling. The
  // value is the one a new Phone starts with.
  await expect.poll(token).toBe('push-token');

  await phone.tell('PushNotifications.pushNotificationReceived', { body: 'Lobby is offline' });
  await expect(page.getByText('Lobby is offline')).toBeVisible();
  await sayOk(page);

  await button(page, 'Menu').click();
  await button(page, 'Log Out').click();
  await page.waitForURL('#/login');
  expect(phone.asked.map(({ name }) => name)).toContain('PushNotifications.unregister');
  expect(await steer('GET', 'requests?method=DELETE&path=mobile-push')).toMatchObject({ requests: [{ status: 204 }] });
});

test('a phone from the pocket shows what has happened meanwhile', async ({ page, steer }) => {
  const phone = await signInOnPhone(page);
  await expect(page.getByRole('heading', { name: '7 Alarms' })).toBeVisible();
  await untilQuiet(page);
  // Three more serials on top of the 7 alarms make the 10 expected after waking.
  await steer('POST', 'aps', { serials: ['501700001011', '501700001013', '501700001014'], status: '3004' });
  await steer('DELETE', 'requests');
  // Asleep, a phone runs no timers.
  await page.clock.setSystemTime('2026-01-07T09:35:00Z');
  await phone.leaveAndComeBack();
  await expect(page.getByRole('heading', { name: '10 Alarms' })).toBeVisible();
  // A list matches only at the same length, so [{}] stands for exactly one request since the log
  // was emptied.
  await expect.poll(() => steer('GET', 'requests?path=ap-traffic$')).toMatchObject({ requests: [{}] });

  // The next time it falls asleep before the answer is there.
  await steer('POST', 'faults', { method: 'GET', path: 'heron.deep', delay: 60_000 });
  await steer('DELETE', 'requests');
  await page.keyboard.press('Shift');
  await page.clock.setSystemTime('2026-01-07T09:38:00Z');
  await phone.leaveAndComeBack();
  // The phone may leave only after the request is out. Its answer is delayed, and the wake-up at
  // 09:56 has to bring the eleventh alarm all the same.
  await expect.poll(() => steer('GET', 'requests?path=heron.deep')).toMatchObject({ requests: [{}] });
  await steer('POST', 'aps', { serials: ['501700001015'], status: '3004' });
  await page.clock.setSystemTime('2026-01-07T09:56:00Z');
  await phone.leaveAndComeBack();
  await expect(page.getByRole('heading', { name: '11 Alarms' })).toBeVisible();
});

test('push messages are on while the service knows the phone, whatever became of a change', async ({ page, steer }) => {
  const endpoints = 'notification-endpoints';
  await steer('POST', 'faults', { method: 'POST', path: endpoints, type: 'text/html', body: '<p>Hotel Wi-Fi</p>' });
  await signInOnPhone(page);
  await openFromMenu(page, 'Settings');
  const messages = page.getByRole('switch', { name: 'Push Notifications' });
  await expect(messages).not.toBeChecked();

  const errors = { error: [{ 'error-message': 'not now' }] };
  // The order matters: the last POST turns the messages on, and the DELETE round starts from
  // there. A failed change must leave the switch at the opposite of what was wanted, whether the
  // failure is told by the status or in the body.
  for (const [method, isWanted] of [['POST', true] as const, ['DELETE', false] as const]) {
    for (const fault of [{ status: 500 }, { body: { errors } }]) {
      await steer('POST', 'faults', { method, path: endpoints, ...fault });
      await messages.click();
      await expect(popup(page)).toHaveText(`${ERROR} OK`);
      await sayOk(page);
      await expect(messages).toBeChecked({ checked: !isWanted });
    }
    // Here the service makes the change but its answer is lost. The switch has to follow the
    // service, with no error shown.
    await steer('POST', 'faults', { method, path: endpoints, drop: true, apply: true });
    await messages.click();
    await expect(messages).toBeChecked({ checked: isWanted });
    await expect(page.locator('app-busy-overlay')).toHaveCount(0);
    await expect(popup(page)).toHaveCount(0);
  }
  // An empty list means that every fault set above was met by a request.
  expect(await steer('DELETE', 'faults')).toEqual({ unused: [] });
});

for (const [webView, room, overWhite] of [
  ['a new web view', '24px', '#ffffff LIGHT'],
  ['an old one, above which lies a dark strip', '0px', '#ffffff DARK'],
] as const) {
  test(`clock and battery can be read over every header, with ${webView}`, async ({ page }) => {
    const phone = await signInOnPhone(page);
    await page.evaluate((room) => document.documentElement.style.setProperty('--safe-area-inset-top', room), room);
    const lastAsked = (name: string) => phone.asked.findLast((one) => one.name === name)?.options;
    // A ground such as "#ffffff LIGHT" is split into colour and style and compared with the
    // options of the latest call for each, as earlier calls no longer count.
    const expectBar = (ground: string) =>
      expect
        .poll(() => [lastAsked('StatusBar.setBackgroundColor')?.['color'], lastAsked('SystemBars.setStyle')?.['style']])
        .toEqual(ground.split(' '));
    const overDark = '#2b1c2e DARK';
    await button(page, 'Add Guest').click();
    await button(page, 'Select Country: United States').click();
    await expectBar(overWhite);
    await button(popup(page), 'Close').click();
    await expectBar(overDark);
    await button(page, 'Back').click();
    await openFromMenu(page, 'Venues');
    await button(page, 'Filter').click();
    await expectBar(overWhite);
    await page.clock.fastForward('25:00');
    await expect(popup(page)).toHaveText('Your session has expired. OK');
    await expectBar(overDark);
  });
}

test('a phone scans the serial number of an AP', async ({ page }) => {
  const phone = await signInOnPhone(page);
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await button(page.locator('app-venue-details'), 'Add AP').click();
  phone.hasScanner = false;
  phone.scannerInstallation = 7;
  await button(page, 'Scan Serial Number').click();
  await expect(popup(page)).toHaveText('Scan unsuccessful OK');
  await sayOk(page);
  // With 4 the phone has its scanner from now on, so the scan goes on to a code, which is then
  // refused as a serial number. The next code passes: its spaces go, and 501700001046 is written
  // 5017-0000-1046.
  phone.scannerInstallation = 4;
  phone.barCode = '02005E10002E';
  await button(page, 'Scan Serial Number').click();
  await expect(page.getByText('Serial Number not valid')).toBeVisible();
  phone.barCode = ' 501700001046 ';
  await button(page, 'Rescan').click();
  await expect(page.getByRole('textbox')).toHaveValue('5017-0000-1046');

  phone.camera = 'denied';
  await button(page, 'Scan Serial Number').click();
  await expect(page.getByText('Please enable Camera permission')).toBeVisible();
  await button(page, 'OK').click();
  // Given as a list, the text also demands that there is one popup and no more.
  await expect(popup(page)).toHaveText(['Scan unsuccessful OK']);
  await sayOk(page);
  await expect(page.getByRole('textbox')).toHaveValue('');
});
