/*
 * Checks the page of a single client: its connection or last session, its history, and how it is
 * thrown off the network. After a disconnect the page counts down, checks, and shows the client
 * again once it is back. The tests steer when the simulated client returns, which failures happen
 * meanwhile and whether the answer to the disconnect is lost. Users who may only look, and clients
 * that have already left, are covered too.
 */
import type { Page } from '@playwright/test';
import { button, openFromMenu, popup, pullDown } from './on-screen';
import { expect, test } from './simulator';

/**
 * The client stands on the last page of the list, so that page has to be opened first.
 */
const openReceptionPc = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Clients');
  await button(page, 'Last page').click();
  await page.locator('app-client-list .row', { hasText: 'reception-pc' }).click();
};
const top = (page: Page) => page.locator('.top-card');
const heading = (page: Page) => top(page).getByRole('heading');
/**
 * Finds a value by its label. The label must match in full, with its colon, so a longer label that
 * contains the same word isn't taken.
 */
const value = (page: Page, label: string) =>
  page.locator('app-client-details .values > div', { has: page.getByText(`${label}:`, { exact: true }) }).locator('dd');

test('a client that is thrown off is followed until it is back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openReceptionPc(page);
  await expect(value(page, 'Network')).toHaveText('Staff');
  // The recording starts before the click and runs inside the page. Checks from outside look from
  // time to time and could miss a text that stands for a second.
  const told = await top(page).evaluateHandle((card) => {
    const texts: string[] = [];
    const read = () => {
      const rows = [...card.querySelectorAll('dd')];
      // One entry joins the heading and the second value of the card, which is the address, or N/A
      // while there is none.
      const text = `${card.querySelector('.heading')!.textContent.trim()} ${rows[1]!.textContent.trim()}`;
      // Several changes in the document can leave the text as it was, so a text is noted when it
      // differs from the last one.
      if (text !== texts.at(-1)) texts.push(text);
    };
    new MutationObserver(read).observe(card, { childList: true, characterData: true, subtree: true });
    // The observer goes on filling this array after the return. The handle keeps it within reach,
    // and its content is fetched at the end.
    return texts;
  });
  await button(page, 'Disconnect Client').click();
  await expect(heading(page)).toHaveText('Not Connected.');
  await expect(value(page, 'Status')).toHaveText('Disconnected');
  // While the client is away it can't be thrown off a second time.
  await expect(button(page, 'Disconnect Client')).toBeDisabled();
  await expect(heading(page)).toHaveText('Connection');
  await expect(value(page, 'Status')).toHaveText('Connected');
  // The time starts anew with the new connection.
  await expect(value(page, 'Connected Time')).toHaveText('1 minute');
  await expect(button(page, 'Disconnect Client')).toBeEnabled();
  // The full course in order, eight entries: the address stays while disconnecting, is missing for
  // the five seconds and the check, and returns with the connection.
  expect(await told.jsonValue()).toEqual([
    'Disconnecting 10.1.0.2',
    ...[5, 4, 3, 2, 1].map((seconds) => `Not Connected.Checking connection in ${seconds}s N/A`),
    'Checking Connection N/A',
    'Connection 10.1.0.2',
  ]);
});

test('while a client stays away, nobody is told what fails meanwhile', async ({ page, signedIn, steer }) => {
  // With null the client doesn't come back during the test, so the page keeps asking.
  await steer('POST', 'clients', { returnAfter: null });
  await signedIn('anna');
  await openReceptionPc(page);
  await expect(page.getByText('Events History (7)')).toBeVisible();
  await button(page, 'Disconnect Client').evaluate((disconnect) => disconnect.scrollIntoView());
  // Makes sure that the heading is really out of sight. Otherwise the later check that the click
  // brings it back into view would show nothing.
  await expect(heading(page)).not.toBeInViewport();
  await button(page, 'Disconnect Client').click();
  await expect(heading(page)).toHaveText('Not Connected.');
  await expect(heading(page)).toBeInViewport();
  const path = 'event-report-query|get-clients-info2';
  // The path is a pattern that fits both requests, and two failures are enough for one of each.
  await steer('POST', 'faults', { method: 'POST', path, status: 500, times: 2 });
  // Without waiting for the answers, the missing popup would merely mean that nothing had failed
  // yet.
  await page.waitForResponse(/event-report-query/);
  await page.waitForResponse(/get-clients-info2/);
  await expect(heading(page)).toHaveText('Not Connected.');
  await expect(page.getByText('Events History (7)')).toBeVisible();
  await expect(popup(page)).toHaveCount(0);
});

test('a pull shows that a client has left meanwhile', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openReceptionPc(page);
  await expect(button(page, 'Disconnect Client')).toBeEnabled();
  // Changes the client at the service. The page still shows it as connected until it is pulled
  // down.
  await steer('POST', 'clients', { mac: '02:C1:00:00:00:02', connected: false });
  await pullDown(page, 'app-client-details');
  await expect(heading(page)).toHaveText('Last Session');
  // The last digit of the minute is left open, so 10:10 to 10:19 will do.
  await expect(value(page, 'End Time')).toContainText('Jan-07-2026, 10:1');
  await expect(button(page, 'Disconnect Client')).toHaveCount(0);
  // The pull must also come to an end, or its sign would stay on the page.
  await expect(page.locator('app-client-details ion-refresher')).not.toHaveClass(/refresher-active/);
  await button(page, 'Staff').click();
  await expect(page.locator('app-network-details')).toBeVisible();
});

test('a client that has left shows its last session', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Clients');
  await button(page, 'Search').click();
  await page.getByRole('searchbox').fill('laptop-007');
  await page.locator('app-search .row', { hasText: 'laptop-007' }).click();
  await expect(heading(page)).toHaveText('Last Session');
  await expect(value(page, 'Start Time')).toHaveText('Jan-07-2026, 02:15 AM');
  await expect(value(page, 'End Time')).toHaveText('Jan-07-2026, 03:15 AM');
  // From 02:15 to 03:15 is one hour.
  await expect(value(page, 'Session Duration')).toHaveText('1 hour');
  await expect(page.getByRole('heading', { name: 'Properties' })).toBeVisible();
  await expect(value(page, 'Status')).toHaveText('Disconnected');
  // A client that has left has no such button at all. This comes last, since the button is also
  // absent while the page loads.
  await expect(button(page, 'Disconnect Client')).toHaveCount(0);
});

test('who hears late that a client was thrown off sees it back', async ({ page, signedIn, steer }) => {
  // With 0 the client is back at once, before the page learns what became of its request.
  await steer('POST', 'clients', { returnAfter: 0 });
  await signedIn('anna');
  await openReceptionPc(page);
  await expect(value(page, 'Connected Time')).toHaveText('1 hour, 5 minutes');
  // The service throws the client off but its answer is lost. The fall from over an hour to 1
  // minute shows that it took effect, and no failure is reported to the user.
  await steer('POST', 'faults', { method: 'POST', path: 'clients-disconnect', drop: true, apply: true });
  await button(page, 'Disconnect Client').click();
  await expect(value(page, 'Connected Time')).toHaveText('1 minute');
  await expect(heading(page)).toHaveText('Connection');
  await expect(popup(page)).toHaveCount(0);
});

test('a client shows its last events and sessions, and leads to all of them', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openReceptionPc(page);
  await expect(page.getByText('Events History (7)')).toBeVisible();
  const days = page.locator('app-event-days section');
  await expect(days.getByRole('heading')).toHaveText(['07/01/2026', '06/01/2026']);
  // Three rows of the newer day and two of the older make five of the seven events, so See All
  // stands at the end, below the last day.
  await expect(days.first().locator('.row')).toHaveCount(3);
  await expect(days.last().locator('.row')).toHaveCount(2);
  await expect(button(days.last(), 'See All')).toBeVisible();

  const sessions = page.locator('app-client-details app-list-card-view', { hasText: 'Session History (6)' });
  // Five of the six sessions fit on the card. The full list shows the sixth.
  await expect(sessions.locator('.row')).toHaveCount(5);
  await expect(sessions.locator('.row').first()).toContainText('01:02:05');
  await expect(sessions.locator('.row').first()).toContainText('1.0 MB');
  await button(sessions, 'See All').click();
  await expect(page.locator('app-session-history-list .row')).toHaveCount(6);
  await button(page.locator('app-session-history-list .row').first(), 'Lobby-AP-2').click();
  await expect(page.locator('app-ap-details .top-card')).toContainText('Lobby-AP-2');
});

test('who may only look throws nobody off', async ({ page, signedIn }) => {
  await signedIn('rita');
  await openReceptionPc(page);
  await expect(value(page, 'Network')).toHaveText('Staff');
  // The button is there but disabled, unlike for a client that has left, where it is absent.
  await expect(button(page, 'Disconnect Client')).toBeDisabled();
});
