/*
 * Types into the search page and checks the groups, rows and popups that come of it, both for the
 * search everywhere and for the search within one list. The tests open the page from wherever they
 * are, and then change the text in the same field. Two of them hold requests back, so that a new
 * text is typed while something older is still on its way.
 */
import type { Page } from '@playwright/test';
import { button, holdBack, popup, sayOk, title } from './on-screen';
import { expect, test } from './simulator';

const field = (page: Page) => page.getByRole('searchbox');
const headings = (page: Page) => page.locator('app-search h2');
/**
 * Rows that are in the DOM but hidden, as on a page underneath, are not counted.
 */
const rows = (page: Page) => page.locator('.row-name:visible');

async function searchFrom(page: Page, text: string): Promise<void> {
  await button(page, 'Search').click();
  await field(page).fill(text);
}

test('everything is searched at once, and what was searched is offered again', async ({ page, signedIn }) => {
  await signedIn('anna');
  await searchFrom(page, 'ap-');
  await expect(headings(page)).toHaveText(['45 Access Points', '57 Connected Clients']);
  await expect(rows(page)).toHaveCount(10);
  await button(page, 'View All').first().click();
  const view = popup(page);
  await expect(view.locator('ion-title')).toHaveText('45 Access Points');
  // The 45 hits come as pages of 20, 20 and 5, and a new page replaces the former one. The first
  // two pages have equally many rows, so it is the label, Next 20 or Next 5, that tells them
  // apart. On the last page nothing is tapped.
  for (const [next, count] of [
    ['Next 20', 20],
    ['Next 5', 20],
    ['Next 20', 5],
  ] as const) {
    await expect(view.locator('.row-name')).toHaveCount(count);
    await expect(button(page, next)).toBeVisible();
    if (count === 20) await button(page, next).click();
  }
  await view.getByRole('button', { name: 'Operational OldTown-AP-5' }).click();
  await expect(title(page)).toHaveText('OldTown-AP-5');
  await expect(view).toHaveCount(0);
  await button(page, 'Back').click();
  await expect(headings(page)).toHaveCount(2);

  await field(page).fill('zzzz');
  await expect(page.getByText('No Matching Results')).toBeVisible();
  await button(page, 'Clear search').click();
  await expect(headings(page)).toHaveText('Recent Searches');
  // The latest text comes first, and a text without any result is kept as well.
  await expect(page.locator('app-search .row')).toHaveText(['zzzz', 'ap-']);
  await button(page, 'ap-').click();
  await expect(headings(page)).toHaveText(['45 Access Points', '57 Connected Clients']);
});

test('a device is found by a part of its address, and the next one is looked for meanwhile', async ({
  page,
  signedIn,
}) => {
  await signedIn('anna');
  await searchFrom(page, 'c1:00:00:00:02');
  const device = page.getByRole('button', { name: 'reception-pc MAC Address: 02:C1:00:00:00:02' });
  await expect(device).toBeVisible();
  // With scripts held back, the page of the device can't open yet, which leaves time to type the
  // next address. Going back must then show the result of the newer text.
  const letGo = await holdBack(page, /\.js$/);
  await device.click();
  await field(page).fill('c1:00:00:00:03');
  letGo();
  await expect(title(page)).toHaveText('reception-pc');
  await button(page, 'Back').click();
  await expect(rows(page)).toHaveText(['mara-tablet']);
});

test('a list is searched by itself', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, '(3 AP Groups)').click();
  await searchFrom(page, 'o');
  await expect(field(page)).toHaveAccessibleName('Search AP Groups');
  await expect(rows(page)).toHaveText(['Lobby', 'Offices']);
  await page.getByRole('tab', { name: 'Search APs' }).click();
  await field(page).fill('lobby');
  await expect(rows(page)).toHaveText([1, 2, 3, 4, 5, 6, 7].map((number) => `Lobby-AP-${number}`));
  // The field isn't filled again: the text lobby has to survive the change of tab.
  await page.getByRole('tab', { name: 'Search Everywhere' }).click();
  await expect(headings(page).first()).toHaveText('7 Access Points');
});

test('what comes of an earlier text is dropped, and a failure is told once', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await steer('POST', 'faults', { method: 'POST', path: 'get-clients-info2', status: 500 });
  const letGo = await holdBack(page, /get-clients-info2/);
  // The wait is set up before the typing, or the request could be missed. Only when the request
  // for lobby is under way may la replace it; otherwise there would be no outdated answer to drop.
  const isAsked = page.waitForRequest(/get-clients-info2/);
  await searchFrom(page, 'lobby');
  await isAsked;
  await field(page).fill('la');
  letGo();
  await expect(headings(page)).toHaveText(['2 Venues', '8 Access Points', '1 Network', /Connected/, /Historical/]);
  await expect(popup(page)).toHaveCount(0);

  await steer('POST', 'faults', { method: 'POST', path: 'client-historical-query', status: 500 });
  await field(page).fill('lak');
  await expect(popup(page)).toContainText('Cannot load results. Please try again soon.');
  await sayOk(page);
  // One failed query leaves more than its own group out: the access points are missing too, until
  // Try Again brings them.
  await expect(headings(page)).toHaveText('1 Venue');
  await button(page, 'Try Again').click();
  await expect(headings(page)).toHaveText(['1 Venue', '8 Access Points', /Connected/]);
});
