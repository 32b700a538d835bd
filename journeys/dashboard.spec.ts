/*
 * Checks the home screen: its cards for different users, how they follow changes, and what they
 * show when answers or pictures are missing. News reaches it in three ways, each tested here: by
 * time, by a pull and by coming back from another page. The names of rows stand without the
 * service's answer about states, so many tests compare the two. Where requests are counted, a test
 * first waits until the page is quiet and then empties the simulator's record of requests.
 */
import type { Locator, Page } from '@playwright/test';
import { button, ERROR, holdBack, pullDown, untilQuiet } from './on-screen';
import { expect, signIn, test } from './simulator';

/** The card of the home screen with this heading. */
const card = (page: Page, heading: string) =>
  page.locator('app-dashboard .card').filter({ has: page.getByRole('heading', { name: heading, exact: true }) });
const names = (list: Locator) => list.locator('.row-name');
const seeAll = (list: Locator) => list.getByRole('button', { name: 'See All' });
/**
 * A row tells its state by a picture, so the tests read the state from the picture's accessible
 * name.
 */
const states = (list: Locator) => list.getByRole('img');

test('the dashboard shows the tenant at a glance', async ({ page, signedIn }) => {
  await signedIn('anna');
  await expect(card(page, '7 Alarms').getByRole('listitem')).toHaveCount(5);
  await expect(page.locator('.shortcuts').getByRole('button')).toHaveText([
    'Add DPSK User',
    'Add Guest',
    'Add Network',
    'Add AP',
  ]);

  const venues = card(page, '6 Venues');
  await expect(names(venues)).toHaveText(['Harbour House', 'Lakeside', 'Main Hall', 'Mill Lane Depot', 'Old Town']);
  // The whole row is one button, and its name must give the state, the venue and both counts in
  // this order.
  await expect(
    venues.getByRole('button', { name: 'Requires attention Main Hall Networks: 3 APs: 12', exact: true }),
  ).toBeVisible();
  const networks = names(card(page, '13 Networks'));
  await expect(networks).toHaveText(['Staff', 'Back Office', 'Welcome', 'Welcome Test', 'Free Wi-Fi']);
  const aps = card(page, '45 APs');
  await expect(names(aps)).toHaveText(['AP-1', 'AP-3', 'Depot-AP-1', 'Depot-AP-2', 'Depot-AP-3']);
  await expect(aps).toContainText('(3 AP Groups)');

  // The four lists have 7, 6, 13 and 45 entries. Each is longer than the five rows a card shows,
  // so each has its button.
  await expect(seeAll(page.locator('app-dashboard'))).toHaveCount(4);
  // The button shows the bare number, while its accessible name also says what is counted.
  await expect(button(page, '7 Alarms')).toHaveText('7');
});

test('a dashboard that stays open follows what happens, and doesn’t keep the session alive', async ({
  page,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  const harbour = card(page, '6 Venues').getByRole('button', { name: 'Harbour House' });
  // Fixes the state beforehand, so that the later one is known to be a change.
  await expect(harbour).toHaveAccessibleName(/^Operational/);
  const serials = ['501700001011', '501700001013', '501700001014', '501700001015'];
  // What is asked for late counts as the user's own.
  await untilQuiet(page);
  await steer('POST', 'aps', { serials, status: '3004' });
  // Lets 15 minutes pass without a touch, so the news can come from nothing but the page's own
  // asking.
  await page.clock.fastForward('15:00');
  await expect(harbour).toHaveAccessibleName(/^Requires attention/);
  // Four APs have gone and each brings an alarm: 7 and 4 make 11.
  await expect(card(page, '11 Alarms')).toBeVisible();
  // Now 25 minutes have passed since the user did something. Had the page's own requests counted
  // as use, the session would have been renewed within the last ten minutes or so and would still
  // stand.
  await page.clock.fastForward('10:00');
  await expect(page.getByText('Your session has expired')).toBeVisible();
});

test('a short list is all there is to see', async ({ page, signedIn }) => {
  await signedIn('lena');
  for (const heading of ['2 Alarms', '2 Venues']) {
    await expect(card(page, heading)).toBeVisible();
    // Both entries fit on the card, so there is no button. The card was awaited first, because a
    // missing card has no button either.
    await expect(seeAll(card(page, heading))).toHaveCount(0);
  }
});

// Makes one test per user, so a failure names the user it concerns.
for (const user of ['rita', 'dora', 'wanda']) {
  test(`${user}, who may only look, is offered nothing to add`, async ({ page, signedIn }) => {
    await signedIn(user);
    // The venues must be there first, since the shortcuts are also absent while the page is empty.
    await expect(page.locator('app-dashboard').getByRole('heading', { name: /Venue/ })).toBeVisible();
    await expect(page.locator('.shortcuts')).toHaveCount(0);
  });
}

test('without an answer the lists stand, and say that their states are missing', async ({ page, signedIn, steer }) => {
  // The path is a pattern, hence the escaped question mark. Two failures cover one request for the
  // venues and one for the APs.
  const fault = { method: '*', path: 'venues\\?select|get-aps-info2', times: 2 };
  await steer('POST', 'faults', { ...fault, status: 500 });
  await signedIn('anna');
  for (const heading of ['6 Venues', '45 APs']) {
    await expect(card(page, heading).getByText(ERROR)).toBeVisible();
    // The names are still listed in full. What is lost is the state, which reads 'Unknown' instead
    // of an outdated or invented one.
    await expect(names(card(page, heading))).toHaveCount(5);
    await expect(states(card(page, heading)).first()).toHaveAccessibleName('Unknown');
    // They have moved: a tap on its way does nothing.
    await expect(card(page, heading).locator('.rows')).toHaveCSS('animation-name', 'ignore-taps');
  }

  await pullDown(page, 'app-dashboard');
  // The failures are used up by now, so the pull gets its answers: the states come, and the
  // messages must go.
  await expect(states(card(page, '6 Venues')).first()).toHaveAccessibleName('Operational');
  await expect(page.locator('app-dashboard').getByText(ERROR)).toHaveCount(0);
});

test('pulling the dashboard down brings what others have changed', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // This describes where to look and keeps no element, so the same constant reads the new state
  // after the pull.
  const state = states(card(page, '45 APs')).first();
  await expect(state).toHaveAccessibleName('AP Operational');
  await steer('POST', 'aps', { serials: ['501700001011'], status: '3004' });
  await pullDown(page, 'app-dashboard');
  await expect(state).toHaveAccessibleName('AP disconnected from cloud');
});

test('who logs out while a pull hangs can sign in again', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // Empties the record, so that requests made while signing in aren't taken for the one caused by
  // the pull.
  await steer('DELETE', 'requests');
  // A minute is longer than the steps that follow need, so the request is still pending at the
  // logout.
  await steer('POST', 'faults', { method: 'GET', path: 'with-defaults', delay: 60_000 });
  await pullDown(page, 'app-dashboard');
  // Asks until the record holds exactly one such request. Logging out sooner could miss the
  // hanging pull, which is the point of the test.
  await expect(async () =>
    expect(await steer('GET', 'requests?path=with-defaults')).toMatchObject({ requests: [{}] }),
  ).toPass();
  await button(page, 'Menu').click();
  await button(page, 'Log Out').click();
  await page.waitForURL('#/login');
  await signIn(page, 'anna');
  await page.waitForURL('#/app/dashboard');
});

test('the dashboard stays in place when its alarms arrive, and is where it was left on the way back', async ({
  page,
  signedIn,
  steer,
}) => {
  // Leaves a second and a half in which the place of the venues can be measured before the alarms
  // are there.
  await steer('POST', 'faults', { method: '*', path: 'alarm-list', delay: 1500 });
  await signedIn('larry');
  const venues = card(page, '300 Venues');
  await expect(page.locator('app-alarm-list').getByRole('status')).toBeVisible();
  const { y } = (await venues.boundingBox())!;
  await expect(card(page, '1,200 Alarms')).toBeVisible();
  // Allows for less than two pixels, as from rounding. Alarms that pushed the card down would
  // exceed that.
  expect(Math.abs((await venues.boundingBox())!.y - y)).toBeLessThan(2);
  await expect(button(page, '1,200 Alarms')).toHaveText('1,200');

  const content = page.locator('app-dashboard ion-content .inner-scroll');
  const howFar = () => content.evaluate(({ scrollTop }) => scrollTop);
  await content.evaluate((element) => element.scrollTo(0, 900));
  const row = page.locator('app-dashboard .row-name').filter({ visible: true }).nth(7);
  // The browser's driver moves the page where a row takes no taps yet.
  await row.click({ trial: true });
  const left = await howFar();
  // Makes sure that the page has really been scrolled, since a page left at the top would come
  // back to the top anyway.
  expect(left).toBeGreaterThan(200);
  await row.click();
  await page.waitForURL(/\/network\//);
  await button(page, 'Back').click();
  // Asks repeatedly, because the place may be restored a moment after the page appears.
  await expect.poll(howFar).toBe(left);
});

test('the way back leads to the same page, which asks once for what others may have changed', async ({
  page,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  // Holds the element itself. Comparing it after the way back tells the same page from a new one
  // that looks alike.
  const dashboard = await page.locator('app-dashboard').elementHandle();
  const state = states(card(page, '45 APs')).first();
  await expect(state).toHaveAccessibleName('AP Operational');
  await untilQuiet(page);
  await seeAll(card(page, '6 Venues')).click();
  await expect(names(page.locator('app-venues-list'))).toHaveCount(6);
  // The states of the venues hold for a minute.
  await page.clock.fastForward('02:00');
  await steer('POST', 'aps', { serials: ['501700001011'], status: '3004' });
  await untilQuiet(page);
  // Comes after the page is quiet, so that the count at the end covers just what the way back asks
  // for.
  await steer('DELETE', 'requests');
  // With the answers held, the old alarms and the old state must come from what the page has kept,
  // without an empty moment.
  const letAnswersCome = await holdBack(page, /alarm-list|ap-traffic|get-aps-info2|venues\?select/);
  await button(page, 'Back').click();
  await expect(card(page, '7 Alarms').getByRole('listitem')).toHaveCount(5);
  await expect(state).toHaveAccessibleName('AP Operational');
  expect(await page.locator('app-dashboard').evaluate((element, before) => element === before, dashboard)).toBe(true);

  letAnswersCome();
  // One AP has gone, so the 7 alarms become 8.
  await expect(card(page, '8 Alarms')).toBeVisible();
  await expect(button(page, '8 Alarms')).toHaveText('8');
  await expect(state).toHaveAccessibleName('AP disconnected from cloud');
  await untilQuiet(page);
  for (const path of ['alarm-list', 'ap-traffic$', 'get-aps-info2', 'venues\\?select']) {
    // The list with one empty object fits exactly one request, whatever it contains. A second
    // request for the same path would fail here, and the message names the path.
    expect(await steer('GET', `requests?path=${path}`), path).toMatchObject({ requests: [{}] });
  }
});

test('pictures that were missed come on the way back', async ({ page, signedIn }) => {
  const pictures = /venue-icons|ap-icons/;
  await page.route(pictures, (route) => route.abort());
  await signedIn('anna');
  const missed = () =>
    page.locator('app-dashboard img').evaluateAll((all: HTMLImageElement[]) => {
      // A picture that failed is complete but has no width, and one still under way isn't
      // complete. Both count as missed.
      return all.filter(({ complete, naturalWidth }) => !complete || !naturalWidth).length;
    });
  // Waits until enough pictures have failed, so that there is something to make up for after the
  // way back.
  await expect.poll(missed).toBeGreaterThan(5);
  await page.unroute(pictures);
  await seeAll(card(page, '6 Venues')).click();
  await button(page, 'Back').click();
  await expect.poll(missed).toBe(0);
});

test('all venues of a large tenant come as they are reached', async ({ page, signedIn }) => {
  await signedIn('larry');
  await seeAll(card(page, '300 Venues')).click();
  const list = page.locator('app-venues-list');
  await expect(list.getByText('300 Venues')).toBeVisible();
  const bar = button(page, 'Filter');
  await expect(bar).toBeInViewport();
  await names(list).last().scrollIntoViewIfNeeded();
  // The bar scrolls away with the list, so it takes no room while somebody reads on.
  await expect(bar).not.toBeInViewport();
  // Rows are added as the end comes into view, so each try scrolls to the row that is last by
  // then. The short wait for the count matters: a long one would stand still at the same row.
  await expect(async () => {
    await names(list).last().scrollIntoViewIfNeeded();
    await expect(names(list)).toHaveCount(300, { timeout: 100 });
  }).toPass();
  await names(list).last().click();
  await page.waitForURL(/\/venue\//);
  await button(page, 'Back').click();
  // Both the rows that were added and the place in the list must be there again.
  await expect(names(list).last()).toBeInViewport();
});

test('what is a tap away is there before the tap; the chart library comes with the chart', async ({
  page,
  signedIn,
}) => {
  await signedIn('anna');
  await expect(card(page, '6 Venues')).toBeVisible();
  await untilQuiet(page);
  // Starts after the page is quiet, so scripts fetched at the start or in advance aren't counted.
  const scripts: string[] = [];
  page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()));
  await seeAll(card(page, '6 Venues')).click();
  await expect(names(page.locator('app-venues-list'))).toHaveCount(6);
  await button(page, 'Back').click();
  // Must come before the scroll to the chart. Opening the venues and returning needed no further
  // script, whereas the chart has to bring at least one.
  expect(scripts).toEqual([]);
  await page.getByRole('heading', { name: 'Traffic Volume' }).scrollIntoViewIfNeeded();
  await expect(page.getByRole('img', { name: /^Traffic Volume/ })).toBeVisible();
  expect(scripts).not.toEqual([]);
});
