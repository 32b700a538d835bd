/*
 * Follows a single network from its details: reading its settings, uncovering its passphrase, and
 * deleting it. Tests reach the details by a row of the dashboard or by `openNetwork`, then read
 * the card at the top through `top` and the settings through `value`. Where something must be
 * missing, another part of the screen is waited for first, because an absence also holds for a
 * page that is still empty.
 */
import type { Page } from '@playwright/test';
import { button, openFromMenu, popup, sayOk, waitAQuarter } from './on-screen';
import { expect, test } from './simulator';

const top = (page: Page) => page.locator('app-network-details .top-card');
const settings = (page: Page) => page.locator('app-network-details app-table-text-cardview');
/**
 * The colon ends the label, so "MME" finds "MME:" and not "MME #2:".
 */
const value = (page: Page, label: string) => settings(page).locator('.values > div', { hasText: `${label}:` });

/** Also those that the dashboard has no room for. */
async function openNetwork(page: Page, name: string): Promise<void> {
  await openFromMenu(page, 'Networks');
  await page.locator('app-networks-list .row-name').getByText(name, { exact: true }).click();
  // Taps that follow are meant for the details, so the helper ends only when their card names the
  // network.
  await expect(top(page)).toContainText(name);
}

test('a network shows its settings, and its passphrase on a tap', async ({ page, signedIn }) => {
  await signedIn('anna');
  await page.locator('app-dashboard .row', { hasText: 'Staff' }).click();
  await expect(top(page)).toContainText('All is Well Pre-Shared Key (PSK)');
  await expect(button(page, '3 Venues')).toBeVisible();
  await expect(button(page, '26 APs')).toBeVisible();
  // The short form, before "More" adds the rest.
  await expect(settings(page).locator('dt')).toHaveCount(5);
  // One asterisk for each of the passphrase's 14 characters.
  await expect(value(page, 'Passphrase')).toContainText('*'.repeat(14));
  await button(page, 'Show password').click();
  await expect(value(page, 'Passphrase')).toContainText('blue-kettle-42');
  await button(page, 'Hide password').click();
  await expect(value(page, 'Passphrase')).not.toContainText('blue');
  await button(page, 'More').click();
  await expect(value(page, 'Max Rate')).toContainText('Unlimited');
  await expect(value(page, 'Client isolation')).toContainText('Off');
  await button(page, 'Edit Network').click();
  await page.waitForURL(/choose-name-type/);
});

test('a shown passphrase stays when the tenant is loaded by itself', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await page.locator('app-dashboard .row', { hasText: 'Staff' }).click();
  await button(page, 'Show password').click();
  // Laid after the passphrase is shown, so that it meets the next request for it and not the
  // first.
  await steer('POST', 'faults', { method: 'GET', path: 'psk-passphrase-clear', status: 500 });
  // Listening starts before the clock jumps, or a quick answer could be missed.
  const isAskedAnew = page.waitForResponse(/psk-passphrase-clear/);
  await waitAQuarter(page);
  // The passphrase is in sight all along, so the check below means something only after the failed
  // answer has arrived.
  await isAskedAnew;
  await expect(value(page, 'Passphrase')).toContainText('blue-kettle-42');
});

test('an LTE network tells all its addresses and its APs, and can’t be edited', async ({ page, signedIn }) => {
  await signedIn('lena');
  await openNetwork(page, 'Yard LTE');
  await expect(settings(page).locator('dt')).toHaveText(['PLMN ID:', 'MME:', 'MME #2:']);
  await button(page, 'More').click();
  // `nth` counts from zero: this is the fourth label, the first that "More" adds to the three
  // above.
  await expect(settings(page).locator('dt').nth(3)).toHaveText('MME #3:');
  await expect(value(page, 'LTE Security Gateway')).toContainText('Enabled');
  await expect(button(page, 'Edit Network')).toHaveCount(0);
  await button(page, '2 APs').click();
  await expect(page.locator('app-aps-list .row-name')).toHaveText(['Mast-1', 'Mast-2']);
});

test('who may only look sees a network with its secrets, and can do nothing to it', async ({ page, signedIn }) => {
  await signedIn('rita');
  await page.locator('app-dashboard .row', { hasText: 'Staff' }).click();
  // Shows that the details are there, so that the two missing buttons below aren't just late.
  await expect(button(page, 'Show password')).toBeVisible();
  await expect(button(page, 'Edit Network')).toHaveCount(0);
  await expect(button(page, 'Delete Network')).toHaveCount(0);
});

test('a deleted network is gone, also when it takes a second try', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openNetwork(page, 'Odd One');
  await expect(top(page)).toContainText('Setup Open Network');
  await expect(button(page, 'Edit Network')).toHaveCount(0);
  await button(page, 'Back').click();
  await page.locator('app-networks-list .row-name').getByText('Guest Sign-In').click();
  // Goes through the question each time, as the second try has to start from the button again.
  const remove = async () => {
    await button(page, 'Delete Network').click();
    await expect(popup(page)).toContainText('Are you sure you want to delete Guest Sign-In ?');
    await button(popup(page), 'Delete').click();
  };
  // By then its portal is gone.
  await steer('POST', 'faults', { method: 'DELETE', path: 'wlan-service', status: 500 });
  await remove();
  await expect(page.getByText('Error while deleting item. Please try again later.')).toBeVisible();
  await sayOk(page);
  // The first try got as far as the portal and then failed. This one has to succeed although that
  // part no longer exists.
  await remove();
  await expect(page.getByText('Network deleted successfully.')).toBeVisible();
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toContainText('12 Networks');
  // No way leads back to the details of a network that is gone.
  await expect(button(page, 'Back')).toHaveCount(0);
});

test('the walled garden of a network lies over the whole screen', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetwork(page, 'Campus');
  await button(page, 'View').click();
  await expect(popup(page).getByRole('listitem')).toHaveText(['example.com', 'example.org']);
  await button(popup(page), 'Close').click();
  await expect(popup(page)).toHaveCount(0);
});
