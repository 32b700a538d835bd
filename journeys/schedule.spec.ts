/*
 * Drives the weekly hours of a network in the browser, and checks what the page shows and, in
 * places, what reaches the simulated server. A journey signs in, goes to the networks of a venue
 * or the venues of a network, enters the scheduler and edits there. Saving has two steps: the
 * hours of a day go into the week, and the week goes to the server, so leaving between the two
 * raises a question. The later tests empty a whole week or delete data behind the page's back, and
 * then look at the network's switch.
 */
import type { Page } from '@playwright/test';
import { button, openFromMenu, popup, sayOk, tapTimes, title, waitAQuarter } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

/**
 * A row is found by the calendar button inside it, so that the status text beside that button can
 * be read.
 */
const row = (page: Page, network: string) =>
  page.locator('app-schedule-status-cell').filter({ has: calendar(page, network) });
const calendar = (page: Page, network: string) => button(page, `Scheduler ${network}`);
const day = (page: Page, name: string) => page.locator('app-scheduler-selection li').filter({ hasText: name });
const saveDay = (page: Page) => button(page.locator('app-scheduler-selection-day'), 'Save').click();
/**
 * The day and the week have a Save button each, so the click is scoped to its element. A tag
 * selector matches the whole tag name: this one doesn't match app-scheduler-selection-day.
 */
const saveWeek = (page: Page) => button(page.locator('app-scheduler-selection'), 'Save').click();

async function openNetworks(page: Page, venue: string): Promise<void> {
  await openFromMenu(page, 'Venues');
  await page.locator('app-venues-list .row-name').getByText(venue, { exact: true }).click();
  // The count is part of the button's name, so a venue opened this way has to show 3 networks.
  await button(page, '3 Networks').click();
}

async function openSchedule(page: Page, network: string): Promise<void> {
  await calendar(page, network).click();
  await expect(title(page)).toHaveText('Scheduler');
}

/**
 * The button that opens the presets is labelled with the present choice, so former must be what
 * the week is set to at that moment.
 */
async function choosePreset(page: Page, former: string, name: string): Promise<void> {
  await button(page, former).click();
  await page.getByRole('radio', { name }).click();
  await sayOk(page);
}

/** One popup may still be leaving when the next one asks. */
async function answer(page: Page, question: string, name: string): Promise<void> {
  // The array form accepts other popups beside the one that asks; a plain string would demand a
  // single element.
  await expect(popup(page)).toContainText([question]);
  await button(popup(page), name).click();
  await expect(popup(page)).toHaveCount(0);
}

test('a preset sets the opening hours of a network for the whole week', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworks(page, 'Harbour House');
  await openSchedule(page, 'Staff');
  await expect(page.getByText('Availability at Harbour House')).toBeVisible();
  await choosePreset(page, 'Always On (24/7)', '08:00 to 18:00 weekdays');
  await expect(day(page, 'Friday')).toContainText('08:00 to 18:00');
  await expect(day(page, 'Saturday')).toContainText('OFF All Day');
  await saveWeek(page);
  // This text depends on the clock of the page too: it fits a weekday between 08:00 and 18:00.
  await expect(row(page, 'Staff')).toContainText('Currently on, until 18:00');
});

test('a day has hours of its own, which are dropped only after a question', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openNetworks(page, 'Harbour House');
  await openSchedule(page, 'Staff');
  await choosePreset(page, 'Always On (24/7)', 'Custom');
  await day(page, 'Wednesday').getByRole('button').click();
  await page.getByRole('radio', { name: 'Set Custom Ranges' }).click();
  await expect(button(page, 'To: 24:00')).toBeVisible();
  await expect(button(page, 'Add Range')).toBeDisabled();

  await button(page, 'From: 00:00').click();
  // Eight taps lead from 00:00 to 08:00, and the focus must return to the button, which has a new
  // name by then.
  await tapTimes(page, 'Increase Hour', 8);
  await button(page, 'Done').click();
  await expect(button(page, 'From: 08:00')).toBeFocused();
  // The week isn't saved, either.
  await button(page, 'Search').click();
  await answer(page, 'Discard changes?', 'Cancel');
  await saveDay(page);
  await expect(day(page, 'Wednesday')).toContainText('08:00 - 24:00');

  // The ways are functions, so that the second starts only after the question of the first was
  // answered. Cancel must keep both the page and the hours of Wednesday.
  for (const way of [() => button(page, '7 Alarms').click(), () => page.goBack()]) {
    await way();
    await answer(page, 'Discard changes?', 'Cancel');
    await expect(day(page, 'Wednesday')).toContainText('08:00 - 24:00');
  }
  await button(page, 'Cancel').click();
  await answer(page, 'Discard changes?', 'OK');
  await expect(row(page, 'Staff')).toContainText('Always On (24/7)');
  // The day was saved into the week, but the week was discarded, so no PUT may have been sent.
  expect(await steer('GET', 'requests?method=PUT')).toEqual({ requests: [] });
});

test('a time that a range cannot have is asked for again', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworks(page, 'Lakeside');
  await openSchedule(page, 'Guest Sign-In');
  await day(page, 'Tuesday').getByRole('button').click();
  await button(page, 'To: 18:00').click();
  // Ten hours down from 18:00 is 08:00, which is the start of the range, and an end equal to the
  // start is refused. The picker then opens again with the former 18.
  await tapTimes(page, 'Decrease Hour', 10);
  await button(page, 'Done').click();
  await expect(popup(page)).toHaveText(['Change the end time to be after the start of the range OK']);
  await button(page, 'OK').click();
  await expect(popup(page).getByRole('group', { name: 'Hour' })).toHaveText('18');
  // 18 and two taps make 20:00, which runs into a later range of that day. After OK the two are
  // one range, and its end, 22:00, is that of the later one.
  await tapTimes(page, 'Increase Hour', 2);
  await button(page, 'Done').click();
  await answer(page, 'The new range overlaps another range', 'OK');
  await saveDay(page);
  await expect(day(page, 'Tuesday')).toContainText('08:00 - 22:00');
  // Only what the user changed is another week.
  await button(page, 'Back').click();
  await answer(page, 'Discard changes?', 'OK');
});

test('a network that is off every day is turned off at the venue', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworks(page, 'Lakeside');
  await openSchedule(page, 'Lab Devices');
  // Wednesday is the last day with hours here: once it is off, saving the week raises the question
  // about a network that is never available.
  await day(page, 'Wednesday').getByRole('button').click();
  await page.getByRole('radio', { name: 'OFF All Day' }).click();
  await saveDay(page);
  await saveWeek(page);
  await answer(page, 'Network is configured to be unavailable at all times.', 'OK');
  await expect(page.getByRole('switch', { name: 'Lab Devices' })).not.toBeChecked();
});

test('who saves the hours of a network that somebody else has turned off is told so', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworks(page, 'Harbour House');
  await openSchedule(page, 'Staff');
  const references = 'venues/venue/Harbour_House_v02/tenant-services-refs';
  await deleteElsewhere(page, `${references}/access-service-profile-ref/Staff_n01`);
  await waitAQuarter(page);
  await answer(page, 'Item not found', 'OK');
  await expect(page.getByRole('switch', { name: 'Staff' })).not.toBeChecked();
});

test('who saves the hours of a network at a venue that somebody else has deleted is told so once', async ({
  page,
  signedIn,
}) => {
  await signedIn('anna');
  await openFromMenu(page, 'Networks');
  await page.locator('app-networks-list .row-name').getByText('Staff', { exact: true }).click();
  await button(page, '3 Venues').click();
  await openSchedule(page, 'Harbour House');
  await choosePreset(page, 'Always On (24/7)', '08:00 to 18:00 weekdays');
  // The venue has to vanish after the scheduler was opened and before the week is saved, so that
  // the save itself meets the missing item.
  await deleteElsewhere(page, 'venues/venue/Harbour_House_v02');
  await saveWeek(page);
  await answer(page, 'Item not found', 'OK');
  await expect(title(page)).toHaveText('Staff');
  // Old Town is awaited first, because a list that is still empty would also have no Harbour
  // House.
  await expect(page.getByRole('switch', { name: 'Old Town' })).toBeChecked();
  await expect(page.getByRole('switch', { name: 'Harbour House' })).toHaveCount(0);
});
