/*
 * Checks the page of a single AP: what it shows, and how the AP is rebooted, renamed and deleted.
 * Several tests set the page against the service: an answer is held back, the AP is deleted or
 * changed from elsewhere, or a save is carried out while its answer gets lost. What the page shows
 * is then compared with what the service holds, or with where the user is led.
 */
import type { Page } from '@playwright/test';
import { button, ERROR, holdBack, popup, sayOk, title, waitAQuarter } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

const properties = (page: Page) => page.locator('app-table-text-cardview dt');

test('an AP shows how it is, and reboots', async ({ page, signedIn }) => {
  await signedIn('anna');
  // The text matches as a part, so 'Depot-AP-1' would fit as well. The first row is taken.
  await page.locator('app-dashboard .row', { hasText: 'AP-1' }).first().click();
  const top = page.locator('.top-card');
  await expect(top).toContainText('Operational 02:00:5E:10:00:0B');
  // The list fixes the number and order of the buttons, so a third one would fail here.
  await expect(top.getByRole('button')).toHaveText(['Edit AP', 'Reboot AP']);
  await expect(properties(page)).toHaveCount(5);
  await button(page, 'More').click();
  await expect(properties(page)).toHaveCount(14);
  await button(page, 'Main Hall').click();
  await button(page, 'Back').click();
  // The table was opened from 5 to 14 rows before the visit to the venue and must still be open on
  // the way back.
  await expect(properties(page)).toHaveCount(14);
  await button(page, 'Less').click();
  await expect(properties(page)).toHaveCount(5);
  await button(page, 'Reboot AP').click();
  await expect(page.getByText('The AP Rebooted')).toBeVisible();
  await sayOk(page);
});

test('what the tenant holds of an AP stands before the service answers, and nothing moves when it does', async ({
  page,
  signedIn,
}) => {
  await signedIn('anna');
  // Has to start before the AP is opened. What the page shows until letGo is called can't come
  // from this answer.
  const letGo = await holdBack(page, /get-aps-info2/);
  await page.locator('app-dashboard .row', { hasText: 'AP-1' }).first().click();
  const card = page.locator('app-table-text-cardview');
  await expect(card).toContainText('Main Hall');
  await expect(page.locator('app-ap-details app-alarm-list')).toContainText('Power restored');
  // Until then the AP is still sliding in.
  await expect(page.locator('app-dashboard')).toBeHidden();
  // A box holds the position and the size, so a card that merely grows counts as moved too.
  const places = async () => [await page.locator('.top-card').boundingBox(), await card.boundingBox()];
  const before = await places();
  letGo();
  // The button is the sign that the answer has been worked in. Measuring sooner would compare the
  // page with itself.
  await expect(button(page, 'Reboot AP')).toBeVisible();
  expect(await places()).toEqual(before);
});

test('who may only look can do nothing to an AP', async ({ page, signedIn }) => {
  await signedIn('rita');
  await page.locator('app-dashboard .row', { hasText: 'AP-1' }).first().click();
  // The state must be there first: while the page still loads there are no buttons either, and the
  // next check would pass for the wrong reason.
  await expect(page.locator('.top-card')).toContainText('Operational');
  await expect(page.locator('.top-card').getByRole('button')).toHaveCount(0);
  await expect(button(page, 'Delete Access Point')).toHaveCount(0);
});

test('a deleted AP is gone everywhere', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-list-card-view', { hasText: '45 APs' }), 'See All').click();
  await button(page, /^Next/).click();
  await page.locator('app-aps-list .row-name').getByText('Office-AP-1', { exact: true }).click();
  await button(page, 'Delete Access Point').click();
  await expect(popup(page)).toContainText('Are you sure you want to delete Office-AP-1 ?');
  await button(popup(page), 'Delete').click();
  await expect(page.getByText('AP deleted successfully.')).toBeVisible();
  await sayOk(page);
  // The count falls from 45 to 44, and the user is back on the dashboard. The group must have
  // noticed as well.
  await expect(page.locator('app-dashboard')).toContainText('44 APs');
  await button(page, '(3 AP Groups)').click();
  await expect(page.locator('.row', { hasText: 'Offices' })).toContainText('Members: 2');
});

test('who looks at an AP that somebody else deletes is told, and led back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  await expect(page.locator('.top-card')).toContainText('Disconnected from cloud');
  await deleteElsewhere(page, 'venues/venue/Main_Hall_v01/aps/ap/501700001007');
  // The open page isn't told of the deletion. It finds out when it asks again after some time.
  await waitAQuarter(page);
  await expect(page.getByText('Item not found')).toBeVisible();
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toContainText('44 APs');
});

test('an AP gets its old name back after a try of which nobody knows, and keeps what others have set', async ({
  page,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  await page.locator('app-dashboard .row-name').getByText('AP-1', { exact: true }).click();
  await button(page, 'Edit AP').click();
  const address = '/na/t/heron/api/running/tenants/tenant/heron/venues/venue/Main_Hall_v01/aps/ap/501700001011';
  const headers = { Accept: 'application/vnd.yang.data+json', 'Content-Type': 'application/vnd.yang.data+json' };
  const set = { metadata: { description: 'Above the bar' }, tag: ['east'] };
  // Changes the AP after the form was opened, so the form now holds an outdated copy. The result
  // is checked because the rest of the test depends on this change.
  expect((await page.request.patch(address, { headers, data: { ap: set } })).ok()).toBe(true);

  await page.getByLabel('AP Name').fill('Front Desk');
  // The service carries out the save but the answer is lost: the AP is now called 'Front Desk',
  // while the page just sees a failure.
  await steer('POST', 'faults', { method: 'PUT', path: 'aps/ap/', drop: true, apply: true });
  // One read gets through and the next fails, so the page can't learn by reading whether its save
  // arrived.
  await steer('POST', 'faults', { method: 'GET', path: 'aps/ap/', skip: 1, status: 500 });
  await button(page, 'Save').click();
  await expect(popup(page).getByText(ERROR)).toBeVisible();
  await sayOk(page);
  // The form was opened before this description was set, so it must have taken it over in the
  // meantime.
  await expect(page.getByLabel('Description')).toHaveValue('Above the bar');
  // This is the name with which the form was opened. Compared with that there would be nothing to
  // save, yet the service holds 'Front Desk', so the name must be sent all the same.
  await page.getByLabel('AP Name').fill('AP-1');
  await button(page, 'Save').click();
  await expect(title(page)).toHaveText('AP-1');
  // Asks the service directly, since the title just shows what the page believes.
  const stored = (await (await page.request.get(`${address}?deep`, { headers })).json()) as object;
  // The answer wraps the AP in one outer key, which is skipped here. Fields not named are ignored,
  // but the description and the tag must have survived both saves.
  expect(Object.values(stored)[0]).toMatchObject({ 'provisioning-data': { name: 'AP-1' }, ...set });
});
