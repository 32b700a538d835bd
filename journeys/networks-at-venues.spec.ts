/*
 * Turns networks on and off at venues, from the side of the venue and from that of the network,
 * and reads when they are on. `openNetworksOf` and `openVenuesOf` lead to the two lists, whose
 * rows are built alike, so `row` and `toggle` serve for both. Runs through all venues are slowed,
 * held or made to fail, to look at the states in between. The tests about hours move the page's
 * clock, while `holdBack` decides when the app learns the time zone.
 */
import type { Page } from '@playwright/test';
import { button, ERROR, holdBack, openFromMenu, popup, sayOk, title } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

/**
 * Found by the name of its switch, which is a network in the list of a venue and a venue in the
 * list of a network.
 */
const row = (page: Page, name: string) =>
  page.locator('app-network-at-venue').filter({ has: page.getByRole('switch', { name, exact: true }) });
const toggle = (page: Page, name: string) => row(page, name).getByRole('switch');

async function openNetworksOf(page: Page, venue: string): Promise<void> {
  await openFromMenu(page, 'Venues');
  await page.locator('app-venues-list .row-name').getByText(venue, { exact: true }).click();
  // The tile is known by its last word, in singular or plural: the pattern fits both "1 Network"
  // and "2 Networks".
  await page
    .locator('.tiles')
    .getByText(/Networks?$/)
    .click();
  // Both lists have switches of the same kind, so taps wait until the heading names this venue.
  await expect(page.getByText(`Venue ${venue} advertises these Networks`)).toBeVisible();
}

async function openVenuesOf(page: Page, network: string): Promise<void> {
  await openFromMenu(page, 'Networks');
  await page.locator('app-networks-list .row-name').getByText(network, { exact: true }).click();
  await page
    .locator('.tiles')
    .getByText(/Venues?$/)
    .click();
  await expect(page.getByText(`Network ${network} is advertised at the following Venues`)).toBeVisible();
}

// Makes one test of each case, with the names in its title.
for (const [venue, network, reason] of [
  ['Old Town', 'Devices', 'You cannot activate the network on this venue because it already has 7 active networks'],
  [
    'Main Hall',
    'Welcome Test',
    'You cannot activate this network because another network with the same SSID is already active on this venue',
  ],
] as const) {
  test(`${network} can't be turned on at ${venue}, and the app says why`, async ({ page, signedIn, steer }) => {
    await signedIn('anna');
    await openNetworksOf(page, venue);
    await toggle(page, network).click();
    await expect(page.getByText(reason)).toBeVisible();
    await sayOk(page);
    await expect(toggle(page, network)).not.toBeChecked();
    // The app refuses by itself: nothing was sent, so the switch hasn't been turned back by an
    // answer.
    expect(await steer('GET', 'requests?method=POST&path=tenant-services-refs')).toEqual({ requests: [] });
  });
}

test('a network is turned off at a venue', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openNetworksOf(page, 'Main Hall');
  await expect(row(page, 'Welcome')).toContainText('Always On (24/7)');
  // Keeps the request open long enough to look at the row while the network is being turned off.
  await steer('POST', 'faults', { method: 'DELETE', path: 'access-service-profile-ref/Welcome', delay: 3000 });
  await toggle(page, 'Welcome').click();
  // Lets one second of the page's timers run, which is less than the delay.
  await page.clock.runFor(1000);
  await expect(page.getByText('Turning Off')).toBeVisible();
  await expect(toggle(page, 'Welcome')).not.toBeChecked();
  await expect(row(page, 'Welcome')).not.toContainText('Always On (24/7)');
  await expect(button(row(page, 'Welcome'), 'Scheduler Welcome')).toBeDisabled();
  const deletes = await steer('GET', 'requests?method=DELETE&path=access-service-profile-ref');
  // One tap sends one request, and the switch already shows "off" before its answer is there.
  expect(deletes).toMatchObject({ requests: { length: 1 } });
  await button(page, 'Back').click();
  await expect(page.locator('.tiles')).toContainText('2 Networks');
});

test('a network is on at a venue once it is saved for which of its APs', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenuesOf(page, 'Day Pass');
  await toggle(page, 'Harbour House').click();
  await expect(page.getByText('Define how the network Day Pass will be activated on this venue')).toBeVisible();
  await button(page, 'Cancel').click();
  // The tap alone changes nothing: without Save the switch falls back, and the same tap asks
  // again.
  await expect(toggle(page, 'Harbour House')).not.toBeChecked();
  await toggle(page, 'Harbour House').click();
  await button(page, 'Save').click();
  await expect(toggle(page, 'Harbour House')).toBeChecked();
  await expect(row(page, 'Harbour House')).toContainText('Always On (24/7)');
});

test('a network is turned on at all venues in turn', async ({ page, signedIn, steer }) => {
  const all = page.getByRole('checkbox', { name: 'Activate all' });
  await signedIn('anna');
  await openVenuesOf(page, 'Old Scanner');
  await expect(toggle(page, 'Old Town')).toBeVisible();
  // Old Town has no room for one more.
  await expect(all).toHaveCount(0);
  // Back over the venues, the details and the list to the home screen, where the menu is opened
  // next.
  for (let steps = 3; steps > 0; steps--) await button(page, 'Back').click();

  await openVenuesOf(page, 'Visitors');
  // Visitors is on at Old Town, which is full with 7. Turning it off leaves 6, and so makes room
  // for the run.
  await toggle(page, 'Old Town').click();
  await expect(all).not.toBeChecked();
  // Each of the six requests takes a while, which leaves time to see the line of each venue. The
  // `$` keeps the fault to addresses that end there.
  await steer('POST', 'faults', { method: 'POST', path: 'tenant-services-refs$', delay: 700, times: 6 });
  await all.click();
  await expect(popup(page)).toContainText('Activate in all venues');
  for (const venue of ['Main Hall', 'Harbour House', 'Lakeside', 'Mill Lane Depot', 'Old Town', 'North Office']) {
    await expect(popup(page)).toContainText(`Activating network on Venue ${venue}...`);
  }
  await expect(popup(page)).toHaveCount(0);
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(6);
  await expect(all).toBeChecked();
});

test('a run through all venues passes over one that somebody else has deleted', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenuesOf(page, 'Visitors');
  await toggle(page, 'Old Town').click();
  // The run below must start with this one finished and Old Town off.
  await expect(toggle(page, 'Old Town')).not.toBeChecked();
  // The app isn't told, so its list still has the venue when the run starts.
  await deleteElsewhere(page, 'venues/venue/Harbour_House_v02');
  await page.getByRole('checkbox', { name: 'Activate all' }).click();
  // Six venues less the deleted one. No popup is left behind, and the venue's row goes as well.
  await expect(page.getByRole('switch', { checked: true })).toHaveCount(5);
  await expect(popup(page)).toHaveCount(0);
  await expect(toggle(page, 'Harbour House')).toHaveCount(0);
});

test('a run through all venues ends where it is cancelled, and where a venue refuses', async ({
  page,
  signedIn,
  steer,
}) => {
  const all = page.getByRole('checkbox', { name: 'Activate all' });
  const areOn = (count: number) => expect(page.getByRole('switch', { checked: true })).toHaveCount(count);
  await signedIn('anna');
  await openVenuesOf(page, 'Staff');
  await areOn(3);
  // Holds the first request of the run, so that Cancel surely comes while it is under way.
  const finishFirst = await holdBack(page, /access-service-profile-ref\/Staff/);
  // With some venues on, this tap turns off, as the counts show: 3, 2, 1, 0.
  await all.click();
  await button(popup(page), 'Cancel').click();
  await expect(popup(page)).toHaveCount(0);
  // What has been sent is still carried out, so one venue goes off, 3 to 2. The others aren't
  // begun any more.
  finishFirst();
  await areOn(2);
  // On at some venues but not at all of them.
  await expect(all).toBeChecked({ indeterminate: true });

  await steer('POST', 'faults', { method: 'DELETE', path: 'Old_Town_v05.*/Staff', status: 500 });
  await all.click();
  await expect(page.getByText(ERROR)).toBeVisible();
  await sayOk(page);
  // Of the two that were left, one is turned off and Old Town, which refused, stays on.
  await areOn(1);
  await expect(all).toBeChecked({ indeterminate: true });
  // The fault is used up, so the same tap now finishes what the last run left.
  await all.click();
  await areOn(0);
  await expect(all).not.toBeChecked();
});

test('who turns off a network that somebody else has deleted is told so once, and led back once', async ({
  page,
  signedIn,
}) => {
  await signedIn('anna');
  await openVenuesOf(page, 'Visitors');
  // Removes the network's entry at the venue as well as the network itself, while the app still
  // shows its switch.
  for (const path of [
    'venues/venue/Old_Town_v05/tenant-services-refs/access-service-profile-ref',
    'network-profiles/access-network-profile',
    'services/wlan-service',
  ]) {
    await deleteElsewhere(page, `${path}/Visitors_n07`);
  }
  await toggle(page, 'Old Town').click();
  // An array with one text allows exactly one popup, so a second message would fail here.
  await expect(popup(page)).toHaveText(['Item not found OK']);
  await sayOk(page);
  // The list of networks is two screens back, past the details of the deleted one. A second leap
  // back would have left it.
  await expect(title(page)).toHaveText('Networks');
  await expect(page.locator('app-networks-list')).not.toContainText('Visitors');
});

test('networks are on by the clocks at the venue', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // Held before the list opens, so that the rows are first drawn without knowing the time at the
  // venue.
  const tellTime = await holdBack(page, /timezone/);
  await openNetworksOf(page, 'Main Hall');
  // From the side the screen may still be sliding in.
  const topOfNext = async () => (await row(page, 'Welcome').boundingBox())!.y;
  // Measured while the time is still unknown, to compare with the place once the texts have come.
  const before = await topOfNext();
  tellTime();
  await expect(row(page, 'Back Office')).toContainText('Currently off, until 08:00');
  // The row has to stay where it was, or a tap could hit the wrong switch when the hours appear.
  // The text above is waited for first, as nothing could have moved before it.
  expect(await topOfNext()).toBe(before);
  for (let steps = 3; steps > 0; steps--) await button(page, 'Back').click();
  await openNetworksOf(page, 'Harbour House');
  await expect(row(page, 'Free Wi-Fi')).toContainText('Currently on, until 18:00');
  // One for each place.
  const asked = await steer('GET', 'requests?path=timezone');
  expect(asked).toMatchObject({ requests: { length: 2 } });
});

test('in the evening they are off until the next day', async ({ page, signedIn }) => {
  // A Wednesday evening, set before signing in. The next start is on another day, so the text
  // names the day, unlike "until 08:00" on the same day.
  await page.clock.setSystemTime(new Date('2026-01-07T18:00:00Z'));
  await signedIn('anna');
  await openNetworksOf(page, 'Harbour House');
  await expect(row(page, 'Free Wi-Fi')).toContainText('Currently off, until Thursday 08:00');
});

test('what is on changes by itself, also in the night in which the clocks change', async ({
  page,
  signedIn,
  steer,
}) => {
  // Saturday, 17:50 at Lakeside.
  await page.clock.setSystemTime(new Date('2026-03-28T15:50:00Z'));
  await signedIn('anna');
  await openNetworksOf(page, 'Lakeside');
  const line = row(page, 'Guest Sign-In');
  await expect(line).toContainText('Currently on, until 18:00');
  // Without an answer, the change at 18:00 has to come from what the app already knows.
  const tellTime = await holdBack(page, /timezone/);
  // Ten minutes, from 17:50 to 18:00.
  await page.clock.fastForward('10:00');
  await expect(line).toContainText('Currently off, until Sunday 08:00');
  const told = page.waitForResponse(/timezone/);
  tellTime();
  // This request has to be over before the fault is laid, so that the fault meets the next one.
  await told;

  // The phone has slept until 08:01, which was 07:01 the day before, and has no network at first.
  await steer('POST', 'faults', { method: '*', path: 'timezone', status: 503 });
  const refused = page.waitForResponse(/timezone/);
  // In the night the offset went from two hours to three, so 05:01 UTC is 08:01 at Lakeside, but
  // 07:01 by the old offset. Setting the time fires no timers.
  await page.clock.setSystemTime(new Date('2026-03-29T05:01:00Z'));
  // Sent by hand, as a phone that wakes would do, to make the app look at the time again.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  expect((await refused).status()).toBe(503);
  // By the old offset it is still 07:01, and with the request refused the app knows no better.
  await expect(line).toContainText('Currently off, until 08:00');
  // Two minutes in steps of 30 seconds, since a jump fires a due timer only once. By the old
  // offset it would then be 07:03 and still off, so the text below needs a new answer.
  for (let steps = 4; steps > 0; steps--) await page.clock.fastForward('00:30');
  await expect(line).toContainText('Currently on, until 18:00');
});

test('who may only look sees what is on, and can change nothing', async ({ page, signedIn }) => {
  await signedIn('rita');
  await openNetworksOf(page, 'Main Hall');
  // Waits for the whole list, since no enabled switch would also be found on an empty page.
  await expect(page.getByRole('switch')).toHaveCount(13);
  await expect(page.getByRole('switch', { disabled: false })).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Scheduler/ })).toHaveCount(3);
  await expect(button(page, 'Scheduler Staff')).toBeDisabled();
  await expect(button(page, 'Manage APs activation Staff')).toBeDisabled();
});
