/*
 * Checks the page of an AP group: its properties, the short lists of its APs and networks, the
 * full lists behind them, and the way there from an AP. A card shows at most five rows here, and
 * See All leads to the rest. The last test holds the answer about the APs back and then lets it
 * fail, to see that the names stand in both cases.
 */
import type { Locator, Page } from '@playwright/test';
import { button, ERROR, holdBack, title } from './on-screen';
import { expect, test } from './simulator';

/**
 * Pages that were left can stay in the document while hidden. Without ':visible' their rows would
 * be counted too.
 */
const names = (place: Page | Locator) => place.locator('.row-name:visible');
const group = (page: Page) => page.locator('app-ap-group-details');
/**
 * The heading contains the number, as in '7 APs', so finding a card also checks its count.
 */
const card = (page: Page, heading: string) =>
  group(page)
    .locator('.card')
    .filter({ has: page.getByRole('heading', { name: heading, exact: true }) });

async function openGroup(page: Page, name: string): Promise<void> {
  await button(page, '(3 AP Groups)').click();
  await names(page).getByText(name, { exact: true }).click();
  // Waiting for the title keeps the next step from finding rows of the list that is being left.
  await expect(title(page)).toHaveText(name);
}

const FIRST_OF_LOBBY = ['Lobby-AP-1', 'Lobby-AP-2', 'Lobby-AP-3', 'Lobby-AP-4', 'Lobby-AP-5'];

test('an AP group shows its first APs and networks, and where to see all', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openGroup(page, 'Lobby');
  await expect(card(page, 'AP Group Properties')).toContainText(/Venue:\s*Main Hall.*Description:\s*Entrance and bar/);
  await expect(names(card(page, '7 APs'))).toHaveText(FIRST_OF_LOBBY);
  await expect(names(card(page, '2 Networks'))).toHaveCount(2);
  // Two networks fit on the card, so there is nothing more to see.
  await expect(button(card(page, '2 Networks'), 'See All')).toHaveCount(0);

  await button(card(page, '7 APs'), 'See All').click();
  // The comparison covers order and number: the same five come first, and two more make seven.
  await expect(names(page)).toHaveText([...FIRST_OF_LOBBY, 'Lobby-AP-6', 'Lobby-AP-7']);
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('Lobby');
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('AP Groups');

  await names(page).getByText('Terrace', { exact: true }).click();
  // A group without a description shows a dash, not an empty place.
  await expect(card(page, 'AP Group Properties')).toContainText(/Description:\s*-/);
  await expect(names(card(page, '2 APs'))).toHaveText(['OldTown-AP-1', 'OldTown-AP-2']);
  await expect(names(card(page, '7 Networks'))).toHaveCount(5);
  await button(card(page, '7 Networks'), 'See All').click();
  await expect(title(page)).toHaveText('Networks');
  await expect(names(page)).toHaveCount(7);
});

test('an AP leads to its group and back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-list-card-view', { hasText: '45 APs' }), 'See All').click();
  await button(page, 'Last page').click();
  await names(page).getByText('OldTown-AP-1').click();
  await expect(title(page)).toHaveText('OldTown-AP-1');
  await button(page, 'Terrace').click();
  await expect(title(page)).toHaveText('Terrace');
  // Back must lead to the AP from which the group was opened, not to the list of groups.
  await button(page, 'Back').click();
  await expect(title(page)).toHaveText('OldTown-AP-1');
});

test('the APs of a group stand before the service answers, and where it fails to', async ({
  page,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  await button(page, '(3 AP Groups)').click();
  // Several failures are prepared, so that a repeated request doesn't succeed and take the message
  // away.
  await steer('POST', 'faults', { method: 'POST', path: 'get-aps-info2', status: 500, times: 9 });
  // Must be in place before the group is opened, or the answer could arrive before the first look.
  const letAnswerCome = await holdBack(page, /get-aps-info2/);
  await names(page).getByText('Lobby', { exact: true }).click();
  await expect(names(card(page, '7 APs'))).toHaveText(FIRST_OF_LOBBY);
  // While the answer is pending there must be no error yet. It may appear once the answer has come
  // and failed.
  await expect(group(page).getByText(ERROR)).toHaveCount(0);
  letAnswerCome();
  await expect(card(page, '7 APs').getByText(ERROR)).toBeVisible();
  await expect(names(card(page, '7 APs'))).toHaveText(FIRST_OF_LOBBY);
});
