/*
 * Follows a partner from the list of accounts into a customer's account and back, by way of
 * sorting, searching and unfolding rows. The list starts with Fern Street IT, the partner's own
 * account, which stays on top when the customers are sorted or filtered by a name that is found.
 * Numbers arrive apart from the names, so holdBack is used to look at the screen before they are
 * there; it returns the function that lets the answers through.
 */
import type { Page } from '@playwright/test';
import { button, holdBack, popup, sayOk } from './on-screen';
import { expect, test } from './simulator';

const names = (page: Page) => page.locator('app-account-header .name');
const CUSTOMERS = [
  'Birch Clinic',
  'Cedar School',
  'Dune Camping',
  'Elm Library',
  'Fjord Hotel',
  'Heron Inns',
  'Quarry Rail',
];
const details = (page: Page) => page.locator('app-account-details dd');
const enter = async (page: Page, customer: string | RegExp) => {
  await button(page, customer).click();
  await button(page, 'View all details').click();
};

test('a partner sees at once who has alarms', async ({ page, signedIn }) => {
  const answerLicenses = await holdBack(page, /license-list/);
  await signedIn('paul');
  await expect(names(page)).toHaveText(['Fern Street IT', ...CUSTOMERS]);
  await expect(button(page, 'Heron Inns 7 Alarms')).toBeVisible();
  await expect(button(page, 'Quarry Rail 2 Alarms')).toBeVisible();
  await expect(page.getByRole('img', { name: /Alarm/ })).toHaveCount(2);
  await expect(page.locator('ion-header').getByRole('img', { name: 'Vantel Cloud US' })).toBeVisible();
  await expect(page.locator('ion-header').getByRole('button')).toHaveCount(1);
  await expect(button(page, /^Remove/)).toHaveCount(0);

  // Only names can be sorted by as long as the licences aren't known.
  await button(page, 'Sort').click();
  await expect(page.getByRole('radio', { name: 'Customer Account Name' })).toBeChecked();
  await expect(page.getByRole('radio', { name: 'Active Alarms' })).toBeDisabled();
  answerLicenses();
  // Playwright waits until the radio button is enabled, so the tap comes after the licences have
  // arrived.
  await page.getByRole('radio', { name: 'Active Alarms' }).click();
  await button(page, 'Apply').click();
  await expect(popup(page)).toHaveCount(0);
  // Heron Inns has 7 alarms and Quarry Rail 2. The first five names have none and stay in the
  // order of their names.
  const byAlarms = ['Heron Inns', 'Quarry Rail', ...CUSTOMERS.slice(0, 5)];
  await expect(names(page)).toHaveText(['Fern Street IT', ...byAlarms]);

  await button(page, 'Menu').click();
  const menu = page.getByRole('dialog').getByRole('button');
  await expect(menu).toHaveText(['Region: US', 'Settings', 'Help', 'About', 'Send Feedback']);
  await button(page, 'About').click();
  await button(page, 'Back').click();
  // The order lasts as long as the session.
  await expect(names(page)).toHaveText(['Fern Street IT', ...byAlarms]);
});

test('a partner finds a customer, and sees whose licences run out', async ({ page, signedIn }) => {
  await signedIn('paul');
  const search = page.getByRole('searchbox', { name: 'Search' });
  // One letter doesn't filter yet: Birch Clinic and Quarry Rail contain no e, and still all eight
  // names stay.
  await search.fill('E');
  await expect(names(page)).toHaveCount(8);
  // Two letters do, with the spaces around them left out and without regard to case. The marks
  // keep the spelling of the name, El in Elm and el in Hotel.
  await search.fill(' El ');
  await expect(names(page)).toHaveText(['Fern Street IT', 'Elm Library', 'Fjord Hotel']);
  await expect(page.locator('mark')).toHaveText(['El', 'el']);
  await search.fill('heron inns');
  await expect(names(page)).toHaveText(['Fern Street IT', 'Heron Inns']);
  await expect(search).toHaveValue('heron inns');
  // The keyboard goes with the focus.
  await search.press('Enter');
  await expect(search).not.toBeFocused();
  await search.fill('xyz');
  await expect(page.getByText('Item not found')).toBeVisible();
  await button(page, 'Clear search').click();
  await expect(search).toBeFocused();
  await expect(names(page)).toHaveCount(8);

  await button(page, 'Birch Clinic').click();
  await expect(details(page)).toHaveText([
    'Birch Clinic',
    'office@birchclinic.example',
    '0',
    '10 Total 12 In use, -2 Available',
    '07-Apr-26',
  ]);
  // 12 used of 10 would be 120%, but the bar stops at its full width, while the text goes on to
  // -2.
  expect(await page.locator('.bar > div').evaluate(({ style }) => style.width)).toBe('100%');
  await button(page, 'Birch Clinic').click();
  await button(page, 'Cedar School').click();
  await expect(details(page).last()).toHaveText('03-Dec-25');
  await expect(details(page).last().getByRole('img', { name: 'Expired' })).toBeVisible();
});

test('a partner steps into the account of a customer, and back', async ({ page, signedIn, steer }) => {
  await signedIn('paul');
  await enter(page, 'Dune Camping');
  await expect(popup(page)).toContainText(
    'Customer account has different server version. Please use a web browser to access the customer account.',
  );
  await sayOk(page);
  // Folds the row again. View all details has to match a single button below, or Playwright
  // refuses to choose.
  await button(page, 'Dune Camping').click();

  // What a row low on the screen unfolds comes into sight by itself.
  await button(page, 'Heron Inns 7 Alarms').click();
  await expect(button(page, 'View all details')).toBeInViewport({ ratio: 1 });
  await button(page, 'View all details').click();
  await page.waitForURL('#/app/dashboard');
  await expect(page.locator('app-dashboard .account')).toHaveText('Heron Inns');
  await expect(page.getByRole('heading', { name: '7 Alarms' })).toBeVisible();
  await button(page, 'Menu').click();
  await expect(button(page, 'Venues')).toBeVisible();
  await expect(button(page, /Region/)).toHaveCount(0);
  await button(page, 'VAR Home').click();
  await page.waitForURL('#/app/partner');
  await expect(names(page)).toHaveText(['Fern Street IT', ...CUSTOMERS]);

  // Forgets the requests made for Heron Inns, so that the empty list below speaks for the
  // partner's own account alone: opening it needs neither redirect nor with-defaults.
  await steer('DELETE', 'requests');
  await enter(page, 'Fern Street IT');
  await expect(page.locator('app-dashboard .account')).toHaveText('Fern Street IT');
  expect(await steer('GET', 'requests?path=redirect|with-defaults')).toEqual({ requests: [] });
});

test('numbers that don’t come keep nobody from a customer’s account, and are asked for again at home', async ({
  page,
  signedIn,
  steer,
}) => {
  // Alarm counts are kept waiting while the way into the account fails, so both troubles meet on
  // the same row.
  const answer = await holdBack(page, /alarm-count/);
  await signedIn('paul');
  await steer('POST', 'faults', { method: 'GET', path: 'redirect/heron', status: 500 });
  await enter(page, 'Heron Inns');
  await expect(popup(page)).toContainText('We were not able to load data for this account. Please try again later.');
  await sayOk(page);
  // The numbers are let through only after the failure, and must still reach the unfolded row: the
  // third value is the alarms, the fourth the licences, where 50 less 39 leaves 11.
  answer();
  await expect(details(page).nth(2)).toHaveText('7');
  await expect(details(page).nth(3)).toHaveText('50 Total 39 In use, 11 Available');
});
