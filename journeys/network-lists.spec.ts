/*
 * Checks which networks are listed, in what order and with what text, for a whole tenant and for a
 * single AP. `rows` sees the page in front and `row` picks one of them by name, so the same two
 * serve for each list, also after Back.
 */
import type { Page } from '@playwright/test';
import { button, openFromMenu, title } from './on-screen';
import { expect, test } from './simulator';

const rows = (page: Page) => page.locator('.ion-page:not([hidden]) .row:visible');
/**
 * The exact name keeps "Welcome" from matching "Welcome Test".
 */
const row = (page: Page, name: string) => rows(page).filter({ has: page.getByText(name, { exact: true }) });

test('all networks are listed with their types, and lead to their details', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Networks');
  await expect(rows(page)).toHaveCount(14);
  // Anchored at both ends, so that the row holds nothing besides name, type and counts.
  await expect(row(page, 'Back Office')).toHaveText(/^\s*Back Office\s*Remote AAA\s*Venues: 2\s*APs: 8\s*$/);
  await expect(row(page, 'Free Wi-Fi')).toContainText('Captive Portal - Click Through');
  // "Venues" follows the name directly: no type is shown.
  await expect(row(page, 'Odd One')).toHaveText(/^\s*Odd One\s*Venues/);
  await row(page, 'Odd One').click();
  await page.waitForURL(/\/network\/Odd_One/);
});

test('LTE networks come last, and an LTE AP sends no Wi-Fi', async ({ page, signedIn }) => {
  await signedIn('lena');
  await openFromMenu(page, 'Networks');
  await expect(rows(page)).toHaveCount(3);
  await expect(rows(page).last()).toHaveText(/^\s*Yard LTE\s*Venues/);
  await button(page, 'Back').click();
  await row(page, 'Mast-1').click();
  await button(page, '0 Networks').click();
  await expect(page.getByText('There are no networks')).toBeVisible();
  // Checked once the message is there, so an empty list goes without the heading.
  await expect(page.getByText('advertises these')).toHaveCount(0);
});

test('an AP leads to the networks that it sends', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, 'Lobby-AP-7').click();
  await button(page, '2 Networks').click();
  await expect(page.getByText('AP Lobby-AP-7 advertises these Networks')).toBeVisible();
  await expect(rows(page)).toHaveText(['Staff', 'Welcome']);
  await rows(page).first().click();
  await page.waitForURL(/\/network\/Staff/);
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('Lobby-AP-7');
  await expect(rows(page)).toHaveCount(2);
});
