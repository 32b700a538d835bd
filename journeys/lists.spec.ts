import type { Page } from '@playwright/test';
import { expect, test } from './simulator';

const AP_LIST = { method: 'POST', path: 'get-aps-info2' };
const ERROR = 'Problem occurred. Please try again later.';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const title = (page: Page) => page.locator('ion-title').first();
const names = (page: Page) => page.locator('.ion-page:not([hidden]) .row-name:visible');

/** By "See All" of the home screen's card. */
async function openAps(page: Page): Promise<void> {
  await page.locator('app-list-card-view', { hasText: '45 APs' }).getByRole('button', { name: 'See All' }).click();
  await expect(page.getByText('Showing 1-20 out of 45')).toBeVisible();
}

/** Sets a row of the sort-and-filter screen. */
async function choose(page: Page, row: string, option: string): Promise<void> {
  await page.locator('app-sort-and-filter .row', { hasText: row }).click();
  await page.getByRole('radio', { name: option, exact: true }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

test('the APs come page by page, and the page is still there on the way back', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await openAps(signInPage);
  await button(signInPage, 'Next 20').click();
  await expect(signInPage.getByText('Showing 21-40 out of 45')).toBeVisible();
  await button(signInPage, 'Last page').click();
  await expect(signInPage.getByText('Showing 41-45 out of 45')).toBeVisible();
  const lastPage = ['OldTown-AP-1', 'OldTown-AP-2', 'OldTown-AP-3', 'OldTown-AP-4', 'OldTown-AP-5'];
  await expect(names(signInPage)).toHaveText(lastPage);

  await names(signInPage).first().click();
  await signInPage.waitForURL(/ap-details/);
  await button(signInPage, 'Back').click();
  await expect(signInPage.getByText('Showing 41-45 out of 45')).toBeVisible();
  await expect(names(signInPage)).toHaveText(lastPage);
});

test('a long page of APs is where it was left', async ({ signInPage, signedIn }) => {
  await signedIn('larry');
  await signInPage
    .locator('app-list-card-view', { hasText: '6,000 APs' })
    .getByRole('button', { name: 'See All' })
    .click();
  await expect(signInPage.getByRole('tab').first()).toHaveText('APs (6,000)');
  await button(signInPage, 'Next 20').click();
  await expect(signInPage.getByText('Showing 21-40 out of 6,000')).toBeVisible();
  await names(signInPage).last().scrollIntoViewIfNeeded();
  await names(signInPage).last().click();
  await signInPage.waitForURL(/ap-details/);
  await button(signInPage, 'Back').click();
  await expect(names(signInPage).last()).toBeInViewport();
});

test('a page that was left before it came doesn’t come any more', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await openAps(signInPage);
  await steer('POST', 'faults', { ...AP_LIST, delay: 1500 });
  const late = signInPage.waitForRequest(/get-aps-info2/);
  await button(signInPage, 'Next 20').click();
  await button(signInPage, 'Last page').click();
  await expect(names(signInPage)).toHaveCount(5);
  await (await (await late).response())!.finished();
  await signInPage.evaluate(() => new Promise((drawn) => setTimeout(drawn, 100)));
  await expect(names(signInPage)).toHaveCount(5);
});

test('AP groups are sorted by what counts', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await button(signInPage, '(3 AP Groups)').click();
  await expect(title(signInPage)).toHaveText('AP Groups');
  await expect(signInPage.getByRole('tab')).toHaveText(['APs (45)', 'AP Groups (3)']);
  for (const [sort, sorted] of [
    ['Members (Low to High)', ['Terrace', 'Offices', 'Lobby']],
    ['Members (High to Low)', ['Lobby', 'Offices', 'Terrace']],
  ] as const) {
    await button(signInPage, 'Sort').click();
    await signInPage.getByRole('radio', { name: sort }).click();
    await expect(names(signInPage)).toHaveText(sorted);
  }

  await names(signInPage).first().click();
  await signInPage.waitForURL(/ap-group/);
  await button(signInPage, 'Back').click();
  await expect(title(signInPage)).toHaveText('AP Groups');
});

test('venues are filtered by city, and back leads past the filters', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await button(signInPage, 'Menu').click();
  await button(signInPage, 'Venues').click();
  await button(signInPage, 'Filter').click();
  await expect(title(signInPage)).toHaveText('Sort & Filter Venues');
  await button(signInPage, 'Cities All').click();
  await signInPage.getByRole('searchbox', { name: 'Search' }).fill('all');
  await expect(signInPage.getByRole('radiogroup').locator('label')).toHaveText(['Dallas', 'Tallinn']);
  await signInPage.getByRole('radio', { name: 'Dallas' }).click();
  await expect(button(signInPage, 'Cities Dallas')).toBeVisible();
  await button(signInPage, 'Apply').click();
  await expect(names(signInPage)).toHaveText(['Main Hall', 'Mill Lane Depot']);
  await expect(signInPage.getByText('2 Filtered Venues')).toBeVisible();
  await expect(button(signInPage, 'Filter (1)')).toBeVisible();

  await button(signInPage, 'Back').click();
  await signInPage.waitForURL(/dashboard/);
});

test('on a small phone the title fits beside the button that resets', async ({ signInPage, signedIn }) => {
  await signInPage.setViewportSize({ width: 320, height: 568 });
  await signedIn('anna');
  await button(signInPage, 'Menu').click();
  await button(signInPage, 'Venues').click();
  await button(signInPage, 'Filter').click();
  await choose(signInPage, 'Cities', 'Dallas');
  await choose(signInPage, 'Sort', 'Venue name (Z-A)');
  await expect(button(signInPage, 'Reset All')).toBeVisible();
  const hidden = await title(signInPage).evaluate((element) => {
    const text = element.shadowRoot!.querySelector('.toolbar-title')!;
    return text.scrollWidth - text.clientWidth;
  });
  expect(hidden).toBe(0);
});

test('APs are filtered by state and place, until the filters are reset', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await openAps(signInPage);
  await button(signInPage, 'Filter').click();
  await choose(signInPage, 'Status Categories', 'Requires Attention');
  await choose(signInPage, 'Venues', 'Main Hall');
  await choose(signInPage, 'Sort', 'AP Name (Z-A)');
  await button(signInPage, 'Apply').click();
  await expect(names(signInPage)).toHaveText(['Office-AP-3', 'Office-AP-2', 'Lobby-AP-7']);
  await expect(signInPage.getByText('Showing 1-3 out of 3 Filtered APs')).toBeVisible();

  await button(signInPage, 'Filter (2)').click();
  await choose(signInPage, 'Groups', 'None');
  await button(signInPage, 'Apply').click();
  await expect(signInPage.getByText('No APs Configured')).toBeVisible();

  await button(signInPage, 'Filter (3)').click();
  await button(signInPage, 'Reset All').click();
  await button(signInPage, 'Apply').click();
  await expect(signInPage.getByText('Showing 1-20 out of 45')).toBeVisible();
  await button(signInPage, 'Back').click();
  await signInPage.waitForURL(/dashboard/);
});

test('a list that can’t be loaded says so', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await openAps(signInPage);
  await steer('POST', 'faults', { ...AP_LIST, status: 500 });
  await button(signInPage, 'Next 20').click();
  await expect(signInPage.getByText(ERROR)).toBeVisible();
  await expect(signInPage.getByText(/No APs Configured|Showing/)).toHaveCount(0);
  await button(signInPage, 'Next 5').click();
  await expect(signInPage.getByText('Showing 41-45 out of 45')).toBeVisible();
});
