/*
 * Reads the list of events as a user does: by filter, by page, by a jump to a time, and by looking
 * at one event and coming back. The simulator's events are fixed, so the tests compare exact
 * ranges, days and times; the text in the bar above the list serves as the sign that a page has
 * arrived. Where the position in the list counts, the first row in sight is measured in the
 * browser. One test holds an answer back to bring a reload and a tap on the pager into conflict.
 */
import type { Page } from '@playwright/test';
import { button, chooseFilter, holdBack, openFromMenu, popup, sayOk, tapTimes, title } from './on-screen';
import { expect, test } from './simulator';

/**
 * Rows of a screen that is still in the document but hidden are left out, which keeps the counts
 * and the positions right.
 */
const events = (page: Page) => page.locator('app-event-list .row:visible');
const range = (page: Page, text: string) => expect(page.locator('app-event-list .list-bar')).toContainText(text);

async function openEvents(page: Page): Promise<void> {
  await openFromMenu(page, 'Events');
  // Waits for a full first page, so that the callers can tap at once.
  await expect(events(page)).toHaveCount(50);
}

/** From the sort-and-filter screen: the time is reached from 23:59. */
async function jumpTo(page: Page, day: string, hour: number): Promise<void> {
  await button(page, 'Jump to Time').click();
  await button(page, '* Date 07/01/2026').click();
  // The months move to their place by themselves. A tap that has to move them meets another day.
  await expect(button(page, day)).toBeInViewport({ ratio: 1 });
  await button(page, day).click();
  await button(page, 'Done').click();
  await button(page, '* Time 23:59').click();
  await tapTimes(page, 'Increase Minute');
  // The minute goes from 59 to 00 without moving the hour, so the hour still starts from 23. For
  // hour 7 it takes 8 taps: one from 23 to 0, and seven more up to 7.
  await tapTimes(page, 'Increase Hour', hour + 1);
  await button(page, 'Done').click();
  await button(page, 'Save').click();
  await expect(popup(page)).toHaveCount(0);
}

/** Below the date, which sticks under the bar. */
const firstInSight = (page: Page) =>
  events(page).evaluateAll((rows) => {
    const date = rows[0]!.closest('section')!.querySelector('h2')!;
    const top = rows[0]!.closest('ion-content')!.getBoundingClientRect().top + date.offsetHeight;
    // The tolerance of one pixel keeps a row that is aligned to the edge from being passed over
    // because of fractions in its position.
    const row = rows.find((candidate) => candidate.getBoundingClientRect().top >= top - 1)!;
    const day = row.closest('section')!.querySelector('h2')!.textContent;
    return `${day} ${row.querySelector('.time')!.textContent}`;
  });

test('what was critical leads to the network where it happened', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openEvents(page);
  await range(page, 'Showing 1-50 out of 180');
  const days = page.locator('app-event-days section');
  await expect(days.locator('h2')).toHaveText(['07/01/2026', '06/01/2026']);
  await expect(days.first().locator('.row')).toHaveCount(21);
  // The 50 rows of the first page span two days: 21 of the newest and 29 of the day before.
  await expect(days.last().locator('.row')).toHaveCount(29);

  await button(page, 'Filter').click();
  await chooseFilter(page, 'Severity', 'Critical');
  await button(page, 'Apply').click();
  await range(page, 'Showing 1-20 out of 20 Filtered Events');
  await expect(button(page, 'Filter (1)')).toBeVisible();

  const yesterday = days.filter({ hasText: '06/01/2026' });
  await yesterday.locator('.row', { hasText: '16:05' }).click();
  await expect(title(page)).toHaveText('Event');
  await button(page, 'Staff').click();
  await expect(title(page)).toHaveText('Staff');
  await button(page, 'Back').click();
  await button(page, 'Lobby-AP-2').click();
  await expect(title(page)).toHaveText('Lobby-AP-2');
  await button(page, 'Back').click();
  await button(page, 'Back').click();
  // Two steps back, from the AP and then from the event, must end in the list with its filter
  // still applied.
  await range(page, 'Showing 1-20 out of 20 Filtered Events');
});

test('events are read page by page, and from the newest on after one was looked at', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openEvents(page);
  await button(page, 'Next 50').click();
  await range(page, '51-100');
  await button(page, 'Next 50').click();
  await range(page, '101-150');
  // The button names what is left: 180 events less the 150 passed so far make 30.
  await button(page, 'Next 30').click();
  await range(page, '151-180');
  await expect(button(page, 'Next 50')).toBeDisabled();
  await expect(button(page, 'Last page')).toBeDisabled();

  await events(page).last().click();
  await expect(title(page)).toHaveText('Event');
  await button(page, 'Back').click();
  // The event was opened from the last page, yet the list starts again with the newest events.
  await range(page, '1-50');
  expect(await firstInSight(page)).toBe('07/01/2026 10:05');
  await events(page).nth(30).click();
  await expect(title(page)).toHaveText('Event');
  await button(page, 'Back').click();
  // Index 30 is the 31st row. On the first page the list has to return to the place where the user
  // left it.
  await expect(events(page).nth(30)).toBeInViewport();
});

test('a jump ends at the event that came next, whichever comes first in the list', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openEvents(page);
  await button(page, 'Filter').click();
  await jumpTo(page, 'Monday 5 January', 7);
  await button(page, 'Apply').click();
  await range(page, 'Showing 101-150 out of 180 Filtered Events');
  // The list scrolls to its place after the page has arrived, so the measurement is repeated until
  // it fits.
  await expect(async () => expect(await firstInSight(page)).toBe('05/01/2026 07:05')).toPass();
  await button(page, 'First page').click();
  await range(page, '1-50');

  await button(page, 'Filter (1)').click();
  await expect(button(page, 'Jump to Time 05/01/2026 07:00')).toBeVisible();
  await chooseFilter(page, 'Sort', 'Data oldest - newest');
  await button(page, 'Apply').click();
  // Turning the order round moves an event from place p to place 181 - p. The event of 07:05 thus
  // changes from the page 101-150 to the page 51-100, and the jump must follow it.
  await range(page, 'Showing 51-100 out of 180 Filtered Events');
  await expect(async () => expect(await firstInSight(page)).toBe('05/01/2026 07:05')).toPass();

  await button(page, 'Filter (1)').click();
  await button(page, 'Jump to Time 05/01/2026 07:00').click();
  await button(popup(page), 'Reset').click();
  await expect(button(page, 'Jump to Time')).toBeVisible();
});

test('"Next" leads on from the page in sight while the first one is on its way', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openEvents(page);
  await button(page, 'Next 50').click();
  await range(page, '51-100');
  await events(page).first().click();
  await expect(title(page)).toHaveText('Event');
  // An answer of the last minute would do.
  await page.clock.fastForward('01:01');
  // Set up before "Back", since going back is what asks for the first page again.
  const letGo = await holdBack(page, /event-report-query/);
  await button(page, 'Back').click();
  await range(page, '51-100');
  await button(page, 'Next 50').click();
  letGo();
  // From 51-100 the tap leads to 101-150. Had the first page, answered late, taken over, the list
  // would show other events than the user asked for.
  await range(page, '101-150');
});

test('of more than 10,000 events the pager reaches the first ones', async ({ page, signedIn }) => {
  await signedIn('larry');
  await openEvents(page);
  await range(page, 'Showing 1-50 out of 12,000');
  await button(page, 'Last page').click();
  await expect(popup(page)).toContainText('There are more than 10000 records');
  await sayOk(page);
  // After the refused jump to the last page the list stays where it was.
  await range(page, '1-50');
});
