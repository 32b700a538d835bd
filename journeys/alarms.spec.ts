/*
 * Follows alarms from the card on the home screen to the full list: their order, how they are
 * cleared, where their sources lead and who may clear them. The locators look for visible
 * elements, because a page that was left can stay in the document for a while. `holdBack` stops an
 * answer until the test lets it come, which makes the moments of loading visible. Faults planted
 * with `steer` are spent after one request unless `times` says otherwise, so the try after a
 * failure goes through.
 */
import type { Page } from '@playwright/test';
import { button, ERROR, holdBack, popup, sayOk, slide, title } from './on-screen';
import { expect, type Steps, test } from './simulator';

/**
 * The request that loads the alarms. Tests spread it and add the answer they want.
 */
const ALARM_LIST = { method: 'POST', path: 'alarm-list' };

/**
 * Its accessible name carries the count, as in "6 Alarms", so the same locator serves to open the
 * list and to read the number.
 */
const bell = (page: Page) => page.locator('ion-header').getByRole('button', { name: /Alarm/ });
const texts = (page: Page) => page.locator('.alarm-desc:visible');
const row = (page: Page, text: string) => page.locator('app-alarm-list li:visible', { hasText: text });

/** What the app has sent there. */
async function requests(steer: Steps['steer'], path: string): Promise<unknown[]> {
  // Every call reads the log anew, so it has to be polled when requests may still be on their way.
  return ((await steer('GET', `requests?path=${path}`)) as { requests: unknown[] }).requests;
}

/** "See All" of the home screen's card. */
async function seeAll(page: Page): Promise<void> {
  await button(page.locator('app-alarm-list'), 'See All').click();
  await expect(title(page)).toHaveText('Alarms');
  await expect(page.locator('app-dashboard')).toBeHidden();
}

/** Where the row is, once it takes touches. */
async function placeOf(page: Page, text: string) {
  // A row that is still sliding in would give a wrong place. The trial click waits until it stands
  // still and isn't covered.
  await row(page, text).click({ trial: true });
  return (await row(page, text).boundingBox())!;
}

async function swipeByMouse(page: Page, text: string): Promise<void> {
  const { x, y } = await placeOf(page, text);
  await page.mouse.move(x + 60, y + 20);
  await page.mouse.down();
  // Moves 90 pixels to the right in five steps, since a single jump would give the page no
  // movement to follow.
  await page.mouse.move(x + 150, y + 20, { steps: 5 });
  await page.mouse.up();
}

async function swipeByFinger(page: Page, text: string): Promise<void> {
  const { x, y } = await placeOf(page, text);
  await slide(page, [x + 60, y + 20], [x + 150, y + 20]);
}

test('trouble comes first, and a swipe clears an alarm', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // The card on the home screen shows five alarms at most here, while the full list below has
  // seven.
  await expect(texts(page)).toHaveCount(5);
  await seeAll(page);
  await expect(texts(page)).toHaveText([
    'AP disconnected from cloud',
    'Configuration failed',
    'Firmware update failed',
    'Many clients on one AP',
    'Uplink slower than usual',
    'Channel changed often',
    'Power restored',
  ]);

  // A refusal that comes with status 200. The app has to read the body to see that the alarm was
  // not cleared.
  const refusal = { errors: { error: [{ 'error-message': 'not now' }] } };
  await steer('POST', 'faults', { method: 'POST', path: 'force-clear-alarm', status: 200, body: refusal });
  // The first swipe meets the refusal and leaves seven alarms, the second goes through and leaves
  // six. Both mouse and finger are tried that way.
  for (const [swipe, left] of [
    [swipeByMouse, '7 Alarms'],
    [swipeByFinger, '6 Alarms'],
  ] as const) {
    await swipe(page, 'Uplink slower than usual');
    // Begins to wait before the tap, as an answer that came earlier would be missed.
    const answer = page.waitForResponse(/force-clear-alarm/);
    await button(page, 'Clear Uplink slower than usual').tap();
    await answer;
    await expect(page.getByRole('heading', { name: left })).toBeVisible();
  }
  await expect(row(page, 'Uplink slower than usual')).toHaveCount(0);
  // A second tap doesn't clear the next one.
  await expect(button(page, 'Clear Channel changed often')).not.toBeFocused();

  // The home screen is made anew, and counts and lists only the alarms that are left.
  await page.locator('ion-header').getByRole('button', { name: 'Back' }).click();
  await expect(bell(page)).toHaveAccessibleName('6 Alarms');
  await expect(texts(page).last()).toHaveText('Channel changed often');
});

test('what is known stays on screen while it is asked anew', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await expect(texts(page)).toHaveCount(5);
  // Empties the log, so that the count below holds just the request made by opening the list.
  await steer('DELETE', 'requests');
  await seeAll(page);
  await expect(texts(page)).toHaveCount(7);
  await expect.poll(() => requests(steer, 'alarm-list')).toHaveLength(1);

  await steer('POST', 'faults', { ...ALARM_LIST, status: 500 });
  // While the answer is held back, the card has to show the five alarms it knows. They stay even
  // when the answer turns out to be an error, which is added to them.
  const letAnswerCome = await holdBack(page, /alarm-list/);
  await page.locator('ion-header').getByRole('button', { name: 'Back' }).click();
  const card = page.locator('app-dashboard app-alarm-list');
  await expect(card.locator('.alarm-desc')).toHaveCount(5);
  letAnswerCome();
  await expect(card).toContainText(ERROR);
  await expect(texts(page)).toHaveCount(5);
});

test('where the answer moves what stands below the alarms, a tap on its way does nothing', async ({
  page,
  signedIn,
}) => {
  // Comes before the sign-in, because the home screen asks for the alarms as soon as it opens.
  const letAnswerCome = await holdBack(page, /alarm-list/);
  await signedIn('nina');
  const card = page.locator('app-alarm-list');
  await expect(card.locator('app-loading')).toBeVisible();
  const below = card.locator('xpath=following-sibling::*[1]');
  await expect(below).toHaveCSS('pointer-events', 'auto');
  // The promise is wrapped in an object on purpose. Returned bare, it would be awaited here,
  // before the answer that settles it is let through, and the test would hang.
  const move = await card.evaluateHandle((element) => {
    const before = element.clientHeight;
    const tapsBelow = new Promise((resolve) => {
      // An observer reports once at the start, too. Comparing with the height before skips that
      // report and waits for the real change.
      new ResizeObserver(() => {
        if (element.clientHeight !== before) resolve(getComputedStyle(element.nextElementSibling!).pointerEvents);
      }).observe(element);
    });
    return { tapsBelow };
  });
  letAnswerCome();
  expect(await move.evaluate(({ tapsBelow }) => tapsBelow)).toBe('none');
  // The block has to end again: the trial passes once the button below the card takes taps.
  await button(page, 'Add Guest').click({ trial: true });
});

test('the keyboard reaches all of an alarm, and stays in the list when one is cleared', async ({ page, signedIn }) => {
  await signedIn('anna');
  await seeAll(page);
  const press = (key: string) => page.keyboard.press(key);
  await button(page, 'Clear AP disconnected from cloud').focus();
  // Tab goes from the Clear button to the source of the same alarm, and Shift+Tab back again.
  await press('Tab');
  await expect(button(page, 'Lobby-AP-7')).toBeFocused();
  await press('Shift+Tab');
  for (const next of [
    'Configuration failed',
    'Firmware update failed',
    'Many clients on one AP',
    'Uplink slower than usual',
    'Channel changed often',
    'Power restored',
  ]) {
    // Clears the alarm that has the focus, which then moves to the next one. Six rounds leave one
    // of the seven, and the Enter after the loop clears it.
    await press('Enter');
    await expect(button(page, `Clear ${next}`)).toBeFocused();
  }
  await press('Enter');
  const card = page.locator('app-alarm-list:visible');
  await expect(card).toHaveText('No active alarms');
  // With no button left the card itself takes the focus, so the keyboard user isn't thrown back to
  // the top of the page.
  await expect(card).toBeFocused();
});

test('all alarms are cleared once the user is sure', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await seeAll(page);
  await button(page, 'Clear All').click();
  await expect(popup(page)).toContainText('Are you sure you want to clear all alarms?');
  // Cancel must leave the seven alarms alone.
  await button(popup(page), 'Cancel').click();
  await expect(popup(page)).toHaveCount(0);
  await expect(texts(page)).toHaveCount(7);

  // The first confirmed try fails and stays on the list. The second goes through and leads back to
  // the home screen.
  await steer('POST', 'faults', { method: 'POST', path: 'force-clear-alarm', status: 500 });
  await button(page, 'Clear All').click();
  await button(popup(page), 'Yes').click();
  await expect(popup(page).filter({ hasText: ERROR })).toBeVisible();
  await sayOk(page);

  await button(page, 'Clear All').click();
  await button(popup(page), 'Yes').click();
  await page.waitForURL('#/app/dashboard');
  await expect(page.locator('app-dashboard').getByText('No active alarms')).toBeVisible();
  await expect(bell(page)).toHaveAccessibleName('0 Alarms');
});

test('the source of an alarm leads to its AP', async ({ page, signedIn, steer }) => {
  // The states of the APs, and the names of the four that have alarms.
  const asked = { method: 'POST', path: 'get-aps-info2', times: 5 };
  await steer('POST', 'faults', { ...asked, status: 500 });
  await signedIn('anna');
  // Waits until the five faults are used up. Otherwise a later request could still meet one, and
  // the names would stay away after the return.
  await expect.poll(() => requests(steer, asked.path)).toHaveLength(asked.times);
  // Without a name the address does, and there is no popup.
  const disconnected = row(page, 'AP disconnected from cloud');
  await button(disconnected, '02:00:5E:0A:1B:2C').click();
  await page.waitForURL('#/app/ap-details/501700001007');
  await button(page, 'Back').click();
  // Until then the AP, with an alarm of its own, is still sliding away.
  await expect(page.locator('app-ap-details')).toHaveCount(0);
  await expect(button(disconnected, 'Lobby-AP-7')).toBeVisible();
  await expect(button(row(page, 'Configuration failed'), 'Office-AP-3')).toBeVisible();

  await seeAll(page);
  await expect(button(row(page, 'Channel changed often'), 'Harbour-AP-1')).toBeVisible();
  const uplink = row(page, 'Uplink slower than usual');
  // This source is not an AP, so it is plain text without a button.
  await expect(uplink).toContainText('Source: Main Hall uplink');
  await expect(button(uplink, 'Main Hall uplink')).toHaveCount(0);
  // A thumb needn't meet the text.
  await button(row(page, 'Power restored'), 'AP-1').click({ position: { x: 20, y: -12 } });
  await page.waitForURL('#/app/ap-details/501700001011');
});

// The user and the number of alarms that user gets to see.
for (const [user, number] of [
  ['rita', 7],
  ['dora', 7],
  ['wanda', 1],
] as const) {
  test(`${user} can only look at the alarms`, async ({ page, signedIn, steer }) => {
    await steer('POST', 'aps', { serials: ['501700009001'], status: '3004' });
    await signedIn(user);
    await bell(page).click();
    await expect(texts(page)).toHaveCount(number);
    // Covers "Clear All" as well as the buttons of the single alarms.
    await expect(page.getByRole('button', { name: /^Clear/ })).toHaveCount(0);
  });
}

test('alarms that could not be loaded are no good news', async ({ page, signedIn, steer }) => {
  await steer('POST', 'faults', { ...ALARM_LIST, status: 500 });
  await signedIn('anna');
  const card = page.locator('app-alarm-list').first();
  // The whole text is compared, so "No active alarms" can't stand beside the error.
  await expect(card).toHaveText(`Alarms${ERROR}`);
  // Opening the list asks again, and the fault is spent, so the seven alarms come.
  await bell(page).click();
  await expect(texts(page)).toHaveCount(7);
});

test('a long text shows two lines and then more, and is never read as markup', async ({ page, signedIn, steer }) => {
  const long = `VLAN 120 is not allowed on the <b>switch port</b> of this access point${', nobody gets an address'.repeat(4)}`;
  // The answer is a flat list of names and values, five for each alarm, so two alarms make ten
  // entries.
  const body = [long, 'Short'].flatMap((text, number) => [
    { name: 'alarm/alarm-id', value: String(number) },
    { name: 'alarm/last-status-change', value: '2026-01-07T09:00:00+00:00' },
    { name: 'alarm/last-perceived-severity', value: 'critical' },
    { name: 'alarm/last-alarm-text', value: text },
    { name: 'alarm/root-cause-object', value: text },
  ]);
  await steer('POST', 'faults', { ...ALARM_LIST, status: 200, type: 'application/json', body });
  await signedIn('anna');
  // Finds the text with its <b> written out. Were it read as markup, the tags would be missing and
  // nothing would match.
  const text = texts(page).filter({ hasText: long });
  const more = page.locator('app-alarm-list .more:visible');
  const height = async () => (await text.boundingBox())!.height;
  // One button for two alarms: the short text fits and gets none.
  await expect(more).toHaveCount(1);
  expect(await height()).toBeLessThan(45);
  // The source stays on its line.
  expect((await row(page, long).boundingBox())!.height).toBeLessThan(90);
  await more.click();
  await expect(more).toHaveCount(0);
  expect(await height()).toBeGreaterThan(60);
});

test('a long list is drawn as far as it is reached', async ({ page, signedIn }) => {
  await signedIn('larry');
  await seeAll(page);
  await expect(page.getByRole('heading', { name: '1,200 Alarms' })).toBeVisible();
  const before = await texts(page).count();
  // Far fewer than the 1,200 are drawn at first. Bringing the last one into view has to add more.
  expect(before).toBeLessThan(100);
  await texts(page).last().scrollIntoViewIfNeeded();
  await expect.poll(() => texts(page).count()).toBeGreaterThan(before);
});
