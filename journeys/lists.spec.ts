/*
 * Drives the app's lists in a browser, page by page, sorted, filtered and reopened by Back, also
 * while answers are late or fail. Each test signs in before it opens a list, then taps buttons by
 * their accessible names and waits for text on screen, so the expectations between taps also keep
 * the steps in order. `names` reads the rows of the page in front and serves for APs, AP groups
 * and venues alike. Faults and held requests are set up before the tap that sends the request they
 * are meant for.
 */
import type { Locator, Page } from '@playwright/test';
import { button, chooseFilter, ERROR, holdBack, openFromMenu, popup, sayOk, title } from './on-screen';
import { expect, test } from './simulator';

/**
 * Spread into the faults below, and its path also makes the pattern for `holdBack`, so that a
 * fault and a hold meet the same request.
 */
const AP_LIST = { method: 'POST', path: 'get-aps-info2' };

/**
 * Ionic keeps the pages underneath in the document. Without these conditions the rows of a list
 * that lies behind could be counted as well.
 */
const names = (page: Page) => page.locator('.ion-page:not([hidden]) .row-name:visible');

/** By "See All" of the home screen's card. */
async function openAps(page: Page): Promise<void> {
  // The card is found by its count, so this works only for a tenant with 45 APs. Tests with
  // another tenant tap their card themselves.
  await page.locator('app-list-card-view', { hasText: '45 APs' }).getByRole('button', { name: 'See All' }).click();
  await expect(page.getByText('Showing 1-20 out of 45')).toBeVisible();
  // Until then the home screen is still sliding away.
  await expect(names(page)).toHaveCount(20);
}

test('the APs come page by page, and the page is still there on the way back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openAps(page);
  await button(page, 'Next 20').click();
  await expect(page.getByText('Showing 21-40 out of 45')).toBeVisible();
  await button(page, 'Last page').click();
  await expect(page.getByText('Showing 41-45 out of 45')).toBeVisible();
  // At 20 a page, 45 APs fill two pages and leave 45 - 40 = 5 for the third. An array in
  // `toHaveText` checks number and order, too.
  const lastPage = ['OldTown-AP-1', 'OldTown-AP-2', 'OldTown-AP-3', 'OldTown-AP-4', 'OldTown-AP-5'];
  await expect(names(page)).toHaveText(lastPage);

  await names(page).first().click();
  // Without this wait, Back could still be the one of the list and lead away from it.
  await page.waitForURL(/ap-details/);
  await button(page, 'Back').click();
  // A list that began anew would say 1-20 here.
  await expect(page.getByText('Showing 41-45 out of 45')).toBeVisible();
  await expect(names(page)).toHaveText(lastPage);
});

test('a long page of APs is where it was left', async ({ page, signedIn }) => {
  await signedIn('larry');
  await page.locator('app-list-card-view', { hasText: '6,000 APs' }).getByRole('button', { name: 'See All' }).click();
  await expect(page.getByRole('tab').first()).toHaveText('APs (6,000)');
  await expect(names(page)).toHaveCount(20);
  await button(page, 'Next 20').click();
  await expect(page.getByText('Showing 21-40 out of 6,000')).toBeVisible();
  // The last of 20 rows is scrolled to, so that there is a position to come back to besides the
  // page number.
  await names(page).last().scrollIntoViewIfNeeded();
  await names(page).last().click();
  await page.waitForURL(/ap-details/);
  await button(page, 'Back').click();
  // Any part of the row in sight is enough. The text of the range alone wouldn't tell whether the
  // scroll position was kept.
  await expect(names(page).last()).toBeInViewport();
});

test('a page that was left before it came doesn’t come any more', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openAps(page);
  await steer('POST', 'faults', { ...AP_LIST, delay: 1500 });
  // Listening starts before the tap, since a request that has already gone out isn't reported. It
  // catches the one of "Next 20", which is the first to follow.
  const late = page.waitForRequest(/get-aps-info2/);
  await button(page, 'Next 20').click();
  // Tapped while the answer for 21-40 is still delayed, so the page asked for later is the first
  // to arrive.
  await button(page, 'Last page').click();
  await expect(names(page)).toHaveCount(5);
  // Five rows prove nothing until the late answer has come in whole: `response()` waits for its
  // head and `finished()` for its body.
  await (await (await late).response())!.finished();
  // Gives the app a moment to draw the late answer. The count below would otherwise pass at once,
  // before a wrong page could show.
  await page.evaluate(() => new Promise((drawn) => setTimeout(drawn, 100)));
  await expect(names(page)).toHaveCount(5);
});

test('AP groups are sorted by what counts', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, '(3 AP Groups)').click();
  await expect(title(page)).toHaveText('AP Groups');
  await expect(page.getByRole('tab')).toHaveText(['APs (45)', 'AP Groups (3)']);
  // The two orders are the reverse of each other, so a list that ignored the choice would fail at
  // one of them.
  for (const [sort, sorted] of [
    ['Members (Low to High)', ['Terrace', 'Offices', 'Lobby']],
    ['Members (High to Low)', ['Lobby', 'Offices', 'Terrace']],
  ] as const) {
    await button(page, 'Sort').click();
    await page.getByRole('radio', { name: sort }).click();
    await expect(names(page)).toHaveText(sorted);
  }

  await names(page).first().click();
  await page.waitForURL(/ap-group/);
  // Back has to lead to the tab with the groups, not to the one with the APs beside it.
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('AP Groups');
});

test('venues are filtered by city, and back leads past the filters', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Venues');
  await button(page, 'Filter').click();
  await expect(title(page)).toHaveText('Sort & Filter Venues');
  await button(page, 'Cities All').click();
  await page.getByRole('searchbox', { name: 'Search' }).fill('nowhere');
  await expect(page.getByText('Item not found')).toBeVisible();
  await page.getByRole('searchbox', { name: 'Search' }).fill('all');
  // "all" stands inside D-all-as and T-all-inn, so the search also finds the middle of a name. The
  // array allows no third entry, such as one that offers all cities.
  await expect(page.getByRole('radiogroup').locator('label')).toHaveText(['Dallas', 'Tallinn']);
  await page.getByRole('radio', { name: 'Dallas' }).click();
  await expect(button(page, 'Cities Dallas')).toBeVisible();
  await button(page, 'Apply').click();
  await expect(names(page)).toHaveText(['Main Hall', 'Mill Lane Depot']);
  await expect(page.getByText('2 Filtered Venues')).toBeVisible();
  // One city is chosen, hence the 1.
  await expect(button(page, 'Filter (1)')).toBeVisible();

  // A single Back is enough, because the filter screen has left no step of its own behind.
  await button(page, 'Back').click();
  await page.waitForURL(/dashboard/);
});

test('hundreds of choices come as they are reached', async ({ page, signedIn }) => {
  await signedIn('larry');
  await page.locator('app-list-card-view', { hasText: '6,000 APs' }).getByRole('button', { name: 'See All' }).click();
  await button(page, 'Filter').click();
  await page.locator('app-sort-and-filter .row', { hasText: 'Venues' }).click();
  const choices = page.getByRole('radio');
  await expect(choices.first()).toBeVisible();
  // `count()` doesn't wait, unlike `toHaveCount`, so the first choice has to be in sight before.
  // Fewer than 150 of the 301 may be drawn at the start.
  expect(await choices.count()).toBeLessThan(150);
  // Scrolling to the last choice drawn so far brings more of them, and `last()` is looked up anew
  // in each round. The short timeout ends a round quickly, so that the next one scrolls further.
  await expect(async () => {
    await choices.last().scrollIntoViewIfNeeded();
    await expect(choices).toHaveCount(301, { timeout: 100 });
  }).toPass();
});

test('a double tap does no more than a single one', async ({ page, signedIn }) => {
  // The place is measured before the first tap, since the target may move or vanish by it. The
  // second tap goes to the middle of that place, whatever lies there by then: a box at 10, 100 of
  // 300 by 40 is tapped at 160, 120. Tapping the locator again would wait for the target instead.
  const tapTwice = async (target: Locator) => {
    const { x, y, width, height } = (await target.boundingBox())!;
    await target.tap();
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  };
  await signedIn('anna');
  await openAps(page);
  await button(page, 'Filter').click();
  await expect(title(page)).toHaveText('Sort & Filter APs');
  // The list has to be gone first, or the double tap could fall into the change of screens.
  await expect(page.locator('app-aps-list')).toBeHidden();
  await tapTwice(page.locator('app-sort-and-filter .row', { hasText: 'Venues' }));
  // Still the choice from before, so the second tap hasn't picked an option in the popup.
  await expect(page.getByRole('radio', { name: 'All Venues' })).toBeChecked();
  await button(page, 'Close').click();
  // One Close leaves none, so the two taps have opened only one popup.
  await expect(popup(page)).toHaveCount(0);
  await button(page, 'Back').click();
  // From here on Back is the button of the list, which is the one to be tapped twice.
  await expect(page.locator('app-sort-and-filter')).toBeHidden();
  await tapTwice(button(page, 'Back'));
  await page.waitForURL(/dashboard/);
  // The second tap may land on the home screen, where Back was. "Log Out" in sight would mean that
  // it has opened something there.
  await expect(button(page, 'Log Out')).toBeHidden();
});

test('on a small phone the title fits beside the button that resets', async ({ page, signedIn }) => {
  // Set before signing in, so that the app is laid out at this width from the start.
  await page.setViewportSize({ width: 320, height: 568 });
  await signedIn('anna');
  await openFromMenu(page, 'Venues');
  await button(page, 'Filter').click();
  await chooseFilter(page, 'Cities', 'Dallas');
  await chooseFilter(page, 'Sort', 'Venue name (Z-A)');
  await expect(button(page, 'Reset All')).toBeVisible();
  // The part of the text that is cut off, in pixels: 180 wide in a box of 150 gives 30, and a
  // title that fits gives 0. The text lies in the shadow root of the title, so it is measured
  // inside the page.
  const hidden = await title(page).evaluate((element) => {
    const text = element.shadowRoot!.querySelector('.toolbar-title')!;
    return text.scrollWidth - text.clientWidth;
  });
  expect(hidden).toBe(0);
});

test('APs are filtered by state and place, until the filters are reset', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openAps(page);
  await button(page, 'Filter').click();
  await chooseFilter(page, 'Status Categories', 'Requires Attention');
  await chooseFilter(page, 'Venues', 'Main Hall');
  await chooseFilter(page, 'Sort', 'AP Name (Z-A)');
  await button(page, 'Apply').click();
  await expect(names(page)).toHaveText(['Office-AP-3', 'Office-AP-2', 'Lobby-AP-7']);
  await expect(page.getByText('Showing 1-3 out of 3 Filtered APs')).toBeVisible();

  // Counts the state and the venue. The sort order was changed as well, but is no filter.
  await button(page, 'Filter (2)').click();
  await chooseFilter(page, 'Groups', 'None');
  await button(page, 'Apply').click();
  // The third filter narrows what the other two have left, and an empty result still keeps the
  // Filter button for the way out.
  await expect(page.getByText('No APs Configured')).toBeVisible();

  await button(page, 'Filter (3)').click();
  await button(page, 'Reset All').click();
  await button(page, 'Apply').click();
  await expect(page.getByText('Showing 1-20 out of 45')).toBeVisible();
  // After three rounds through the filters one Back still leads home.
  await button(page, 'Back').click();
  await page.waitForURL(/dashboard/);
});

test('a list that can’t be loaded says so', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // The home screen may still be asking for APs, too.
  await steer('POST', 'faults', { ...AP_LIST, status: 500, times: 20 });
  // Not by `openAps`, which waits for a range that never comes here.
  await page.locator('app-list-card-view', { hasText: '45 APs' }).getByRole('button', { name: 'See All' }).click();
  await expect(page.locator('app-aps-list').getByText(ERROR)).toBeVisible();
  // A failure must not look like an empty list. This is checked after the error is in sight, since
  // before that it would hold for a blank screen, too.
  await expect(page.getByText(/No APs Configured|Showing/)).toHaveCount(0);
});

test('a page of APs stays until the next one is there, and where none comes', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openAps(page);
  const first = await names(page).allTextContents();
  const stays = async () => {
    await expect(page.getByText('Showing 1-20 out of 45')).toBeVisible();
    await expect(names(page)).toHaveText(first);
    // The name is matched whole, so "Filter (1)" would fail: filters whose answer hasn't come, or
    // has failed, aren't counted.
    await expect(button(page, 'Filter')).toBeVisible();
  };
  // The request waits in the browser and meets the fault only when it is let go. Until then the
  // test can look at the screen as it is while loading.
  const failWhenLetGo = async () => {
    await steer('POST', 'faults', { ...AP_LIST, status: 500 });
    return holdBack(page, new RegExp(AP_LIST.path));
  };
  const coming = page.locator('app-paged-list').getByRole('img', { name: 'Loading' });

  let letAnswerCome = await failWhenLetGo();
  await names(page).last().scrollIntoViewIfNeeded();
  await button(page, 'Next 20').click();
  // A second tap while the first is under way. `sayOk` below needs every OK to be gone, so one
  // error may be told, not two.
  await button(page, 'Next 20').click();
  // Without this, `stays` could look before the loading has begun.
  await expect(coming).toBeVisible();
  await stays();
  letAnswerCome();
  await sayOk(page);
  await expect(coming).toHaveCount(0);
  await stays();

  await button(page, 'Filter').click();
  await chooseFilter(page, 'Status Categories', 'Requires Attention');
  letAnswerCome = await failWhenLetGo();
  await button(page, 'Apply').click();
  await expect(coming).toBeVisible();
  await stays();
  letAnswerCome();
  await sayOk(page);
  await stays();

  // Scrolled down first, so that the last check can tell whether the new page starts at its top.
  // The holds were let go above, so this request passes straight through.
  await names(page).last().scrollIntoViewIfNeeded();
  await button(page, 'Next 20').click();
  await expect(page.getByText('Showing 21-40 out of 45')).toBeVisible();
  await expect(names(page).first()).toBeInViewport();
});

test('names are shown as they are, also where they read like the app’s own keys', async ({ page, signedIn }) => {
  const renamed = { 'Main Hall': 'ERROR', Lobby: 'CANCEL', 'Lobby-AP-1': 'ABOUT' };
  // Set up before signing in, so that the first load already brings the new names.
  await page.route(/deep&operations=false/, async (route) => {
    const response = await route.fetch();
    // The quotes are part of what is replaced, so only whole strings change: "Lobby" becomes
    // "CANCEL", while "Lobby-AP-1" isn't turned into "CANCEL-AP-1".
    const tenant = Object.entries(renamed).reduce(
      (text, [name, key]) => text.replaceAll(`"${name}"`, `"${key}"`),
      await response.text(),
    );
    // Status and headers stay those of the real answer; only the body is exchanged.
    await route.fulfill({ response, body: tenant });
  });
  await signedIn('anna');
  await openAps(page);
  await button(page, 'Filter').click();
  await chooseFilter(page, 'Venues', 'ERROR');
  await chooseFilter(page, 'Groups', 'CANCEL');
  await expect(page.locator('.chosen')).toHaveText(['All', 'ERROR', 'CANCEL', 'AP Name (A-Z)']);
  await button(page, 'Apply').click();
  await expect(names(page).first()).toHaveText('ABOUT');
  // The venue stands beside the name, so the check goes up to the parent element.
  await expect(names(page).first().locator('xpath=..')).toContainText('Venue: ERROR');
  await button(page, 'Filter (2)').click();
  await expect(page.locator('.chosen')).toHaveText(['All', 'ERROR', 'CANCEL', 'AP Name (A-Z)']);
});
