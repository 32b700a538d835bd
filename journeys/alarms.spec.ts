import type { Locator, Page } from '@playwright/test';
import { expect, test } from './simulator';

const ERROR = 'Problem occurred. Please try again later.';
const ALARM_LIST = { method: 'POST', path: 'alarm-list' };

const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
const bell = (page: Page) => page.locator('ion-header').getByRole('button', { name: /Alarm/ });
const texts = (page: Page) => page.locator('.alarm-desc:visible');
const row = (page: Page, text: string) => page.locator('app-alarm-list li:visible', { hasText: text });

/** "See All" of the home screen's card. */
async function seeAll(page: Page): Promise<void> {
  await button(page.locator('app-alarm-list'), 'See All').click();
  await expect(page.locator('ion-title')).toHaveText('Alarms');
  await expect(page.locator('app-dashboard')).toBeHidden();
}

async function swipeByMouse(page: Page, text: string): Promise<void> {
  const { x, y } = (await row(page, text).boundingBox())!;
  await page.mouse.move(x + 60, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 150, y + 20, { steps: 5 });
  await page.mouse.up();
}

async function swipeByFinger(page: Page, text: string): Promise<void> {
  const { x, y } = (await row(page, text).boundingBox())!;
  const phone = await page.context().newCDPSession(page);
  const move = (type: 'touchStart' | 'touchMove', way: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 60 + way, y: y + 20 }] });
  await move('touchStart', 0);
  for (const way of [10, 30, 50, 70, 90]) await move('touchMove', way);
  await phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('trouble comes first, and a swipe clears an alarm', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await expect(texts(signInPage)).toHaveCount(5);
  await seeAll(signInPage);
  await expect(texts(signInPage)).toHaveText([
    'AP disconnected from cloud',
    'Configuration failed',
    'Firmware update failed',
    'Many clients on one AP',
    'Uplink slower than usual',
    'Channel changed often',
    'Power restored',
  ]);

  await steer('POST', 'faults', { method: 'POST', path: 'force-clear-alarm', status: 500 });
  for (const [swipe, left] of [
    [swipeByMouse, '7 Alarms'],
    [swipeByFinger, '6 Alarms'],
  ] as const) {
    await swipe(signInPage, 'Uplink slower than usual');
    const answer = signInPage.waitForResponse(/force-clear-alarm/);
    await button(signInPage, 'Clear Uplink slower than usual').tap();
    await answer;
    await expect(signInPage.getByRole('heading', { name: left })).toBeVisible();
  }
  await expect(row(signInPage, 'Uplink slower than usual')).toHaveCount(0);
  // A second tap doesn't clear the next one.
  await expect(button(signInPage, 'Clear Channel changed often')).not.toBeFocused();

  // The home screen is made anew, and counts and lists only the alarms that are left.
  await signInPage.locator('ion-header').getByRole('button', { name: 'Back' }).click();
  await expect(bell(signInPage)).toHaveAccessibleName('6 Alarms');
  await expect(texts(signInPage).last()).toHaveText('Channel changed often');
});

test('the keyboard reaches all of an alarm, and stays in the list when one is cleared', async ({
  signInPage,
  signedIn,
}) => {
  await signedIn('anna');
  await seeAll(signInPage);
  const press = (key: string) => signInPage.keyboard.press(key);
  await button(signInPage, 'Clear AP disconnected from cloud').focus();
  await press('Tab');
  await expect(button(signInPage, '02:00:5E:0A:1B:2C')).toBeFocused();
  await press('Shift+Tab');
  for (const next of [
    'Configuration failed',
    'Firmware update failed',
    'Many clients on one AP',
    'Uplink slower than usual',
    'Channel changed often',
    'Power restored',
  ]) {
    await press('Enter');
    await expect(button(signInPage, `Clear ${next}`)).toBeFocused();
  }
  await press('Enter');
  const card = signInPage.locator('app-alarm-list:visible');
  await expect(card).toHaveText('No active alarms');
  await expect(card).toBeFocused();
});

test('all alarms are cleared once the user is sure', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await seeAll(signInPage);
  await button(signInPage, 'Clear All').click();
  const popup = signInPage.locator('ion-modal');
  await expect(popup).toContainText('Are you sure you want to clear all alarms?');
  await button(popup, 'Cancel').click();
  await expect(popup).toHaveCount(0);
  await expect(texts(signInPage)).toHaveCount(7);

  await steer('POST', 'faults', { method: 'POST', path: 'force-clear-alarm', status: 500 });
  await button(signInPage, 'Clear All').click();
  await button(popup, 'Yes').click();
  await expect(popup.filter({ hasText: ERROR })).toBeVisible();
  await button(popup, 'OK').click();

  await button(signInPage, 'Clear All').click();
  await button(popup, 'Yes').click();
  await signInPage.waitForURL('#/app/dashboard');
  await expect(signInPage.getByText('No active alarms')).toBeVisible();
  await expect(bell(signInPage)).toHaveAccessibleName('0 Alarms');
});

test('the source of an alarm leads to its AP', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await button(row(signInPage, 'AP disconnected from cloud'), '02:00:5E:0A:1B:2C').click();
  await signInPage.waitForURL('#/app/ap-details/501700001007');
  await button(signInPage, 'Back').click();

  await seeAll(signInPage);
  await expect(button(row(signInPage, 'Channel changed often'), 'Harbour-AP-1')).toBeVisible();
  const uplink = row(signInPage, 'Uplink slower than usual');
  await expect(uplink).toContainText('Source: Main Hall uplink');
  await expect(button(uplink, 'Main Hall uplink')).toHaveCount(0);
  await button(row(signInPage, 'Power restored'), '501700001011').click();
  await signInPage.waitForURL('#/app/ap-details/501700001011');
});

for (const [user, number] of [
  ['rita', 7],
  ['dora', 7],
  ['wanda', 1],
] as const) {
  test(`${user} can only look at the alarms`, async ({ signInPage, signedIn, steer }) => {
    await steer('POST', 'aps', { serials: ['501700009001'], status: '3004' });
    await signedIn(user);
    await bell(signInPage).click();
    await expect(texts(signInPage)).toHaveCount(number);
    await expect(signInPage.getByRole('button', { name: /^Clear/ })).toHaveCount(0);
  });
}

test('alarms that could not be loaded are no good news', async ({ signInPage, signedIn, steer }) => {
  await steer('POST', 'faults', { ...ALARM_LIST, status: 500 });
  await signedIn('anna');
  const card = signInPage.locator('app-alarm-list').first();
  await expect(card).toHaveText(ERROR);
  await bell(signInPage).click();
  await expect(texts(signInPage)).toHaveCount(7);
});

test('a long text shows two lines and then more, and is never read as markup', async ({
  signInPage,
  signedIn,
  steer,
}) => {
  const long = `VLAN 120 is not allowed on the <b>switch port</b> of this access point${', nobody gets an address'.repeat(4)}`;
  const body = [long, 'Short'].flatMap((text, number) => [
    { name: 'alarm/alarm-id', value: String(number) },
    { name: 'alarm/last-status-change', value: '2026-01-07T09:00:00+00:00' },
    { name: 'alarm/last-perceived-severity', value: 'critical' },
    { name: 'alarm/last-alarm-text', value: text },
  ]);
  await steer('POST', 'faults', { ...ALARM_LIST, status: 200, type: 'application/json', body });
  await signedIn('anna');
  const text = signInPage.getByText(long);
  const more = signInPage.locator('app-alarm-list .more:visible');
  const height = async () => (await text.boundingBox())!.height;
  await expect(more).toHaveCount(1);
  expect(await height()).toBeLessThan(45);
  await more.click();
  await expect(more).toHaveCount(0);
  expect(await height()).toBeGreaterThan(60);
});

test('a long list is drawn as far as it is reached', async ({ signInPage, signedIn }) => {
  await signedIn('larry');
  await seeAll(signInPage);
  await expect(signInPage.getByRole('heading', { name: '1,200 Alarms' })).toBeVisible();
  const before = await texts(signInPage).count();
  expect(before).toBeLessThan(100);
  await texts(signInPage).last().scrollIntoViewIfNeeded();
  await expect.poll(() => texts(signInPage).count()).toBeGreaterThan(before);
});
