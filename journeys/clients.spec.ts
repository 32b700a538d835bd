/*
 * Checks the list of clients: its pages, its filters, its order and what happens when it can't be
 * loaded. The line that says which clients are shown out of how many serves as evidence for the
 * page and the filters. The tests also fix how long a choice lasts: the page survives a look at a
 * client but not a fresh start from the menu, whereas filters and order are kept when the list is
 * opened again.
 */
import type { Page } from '@playwright/test';
import { button, chooseFilter, openFromMenu, popup, title } from './on-screen';
import { expect, test } from './simulator';

const names = (page: Page) => page.locator('app-client-list .row-name');
const shown = (page: Page) => page.locator('app-client-list app-bold-text');

test('the clients come page by page, and the page is still there on the way back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Clients');
  await expect(shown(page)).toHaveText('Showing 1-20 out of 57');
  // A name is a text, whatever a stranger's device calls itself.
  await expect(names(page).first()).toHaveText('<b>cam</b>');
  await button(page, 'Last page').click();
  // Pages hold 20 clients, so the third starts at 41 and has the remaining 17.
  await expect(shown(page)).toHaveText('Showing 41-57 out of 57');

  await names(page).getByText('reception-pc').click();
  await expect(page.locator('app-client-details')).toBeVisible();
  await button(page, 'Back').click();
  await expect(shown(page)).toHaveText('Showing 41-57 out of 57');
  await expect(names(page)).toHaveCount(17);

  // Leaving the list and opening it from the menu starts at the first page again, unlike coming
  // back from a client.
  await button(page, 'Back').click();
  await openFromMenu(page, 'Clients');
  await expect(shown(page)).toHaveText('Showing 1-20 out of 57');
});

test('clients are filtered by venue and AP, until somebody takes the filters back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Clients');
  await button(page, 'Filter').click();
  await expect(title(page)).toHaveText('Sort & Filter Clients');
  await chooseFilter(page, 'Venues', 'Main Hall');
  await page.locator('app-sort-and-filter .row', { hasText: 'APs' }).click();
  // Main Hall has 12 APs, and there is one more choice beside them. The venue narrows this list
  // before it is applied.
  await expect(page.getByRole('radio')).toHaveCount(1 + 12);
  // Closing without a choice leaves the APs unfiltered, so the venue alone decides on the 40
  // clients.
  await button(page, 'Close').click();
  await expect(popup(page)).toHaveCount(0);
  await button(page, 'Apply').click();
  await expect(shown(page)).toHaveText('Showing 1-20 out of 40 Filtered Clients');

  await button(page, 'Back').click();
  // The dashboard must have been reached before the menu is opened, so that the list is really
  // left in between.
  await page.waitForURL('#/app/dashboard');
  await openFromMenu(page, 'Clients');
  await expect(shown(page)).toHaveText('Showing 1-20 out of 40 Filtered Clients');
  // The number on the button counts the filters that are set: one for the venue, two with the AP.
  await button(page, 'Filter (1)').click();
  await chooseFilter(page, 'APs', 'Lobby-AP-2');
  await button(page, 'Apply').click();
  await expect(shown(page)).toContainText('out of 5 Filtered Clients');
  await button(page, 'Filter (2)').click();
  await button(page, 'Reset All').click();
  // Reset All takes effect on the list once it is applied, like any other choice on this page.
  await button(page, 'Apply').click();
  await expect(shown(page)).toHaveText('Showing 1-20 out of 57');
});

test('the clients of an AP are sorted, and stay so', async ({ page, signedIn }) => {
  const openClientsOfAp = () => button(page.locator('app-ap-details'), '5 Clients').click();
  const byName = ['<b>cam</b>', 'phone-07', 'phone-16', 'phone-25', 'phone-34'];
  await signedIn('anna');
  await openFromMenu(page, 'Clients');
  await names(page).getByText('<b>cam</b>').click();
  await button(page, 'Lobby-AP-1').click();
  await openClientsOfAp();
  await expect(names(page)).toHaveText(byName);
  await button(page, 'Sort').click();
  // This is how they are sorted already: the list stays for another choice.
  await page.getByRole('radio', { name: 'Host Name (A-Z)' }).click();
  await page.getByRole('radio', { name: 'Host Name (Z-A)' }).click();
  // toReversed gives a new array, so byName keeps its order and can be used again below.
  await expect(names(page)).toHaveText(byName.toReversed());
  // Goes back to the AP and opens its clients anew. The order must be kept, although the list was
  // left.
  await button(page, 'Back').click();
  await openClientsOfAp();
  await expect(names(page)).toHaveText(byName.toReversed());
});

test('clients that could not be loaded are asked for again', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // The first request uses up the failure, so the next one, made by Try Again, gets its answer.
  await steer('POST', 'faults', { method: 'POST', path: 'get-clients-info2', status: 500 });
  await openFromMenu(page, 'Clients');
  await button(page, 'Try Again').click();
  await expect(shown(page)).toHaveText('Showing 1-20 out of 57');
  await expect(button(page, 'Try Again')).toHaveCount(0);
});
