/*
 * Follows a user from the list of venues into one venue and checks its pin, address, streets and
 * the numbers that lead on to other lists. openVenue needs a signed-in user, as it starts from the
 * menu. What differs between the tests comes from the choice of user and from steering the
 * simulator, which changes the status of an AP or refuses the map tiles.
 */
import type { Page } from '@playwright/test';
import { button, holdBack, openFromMenu, title, waitAQuarter } from './on-screen';
import { expect, test } from './simulator';

const details = (page: Page) => page.locator('app-venue-details');
const pin = (page: Page) => details(page).locator('.pin img');
const streets = (page: Page) => details(page).locator('.leaflet-tile-loaded');

/** From the list of venues. */
async function openVenue(page: Page, name: string): Promise<void> {
  await openFromMenu(page, 'Venues');
  await page.locator('app-venues-list .row-name').getByText(name, { exact: true }).click();
  await expect(title(page)).toHaveText(name);
  // Until then the venue is still sliding in.
  await expect(page.locator('app-venues-list')).toBeHidden();
}

test('a venue shows where it is, what is wrong there and what it has', async ({ page, signedIn }) => {
  await signedIn('anna');
  // In place before the venue opens, or the first tiles would slip through.
  const letGo = await holdBack(page, /\/tiles\//);
  await openVenue(page, 'Main Hall');
  await expect(details(page).getByText('12 Elm Street, Dallas, US', { exact: true })).toBeVisible();
  await expect(pin(page)).toHaveAccessibleName('Requires attention');
  await expect(pin(page)).toHaveAttribute('src', /red/);
  // Its badge stands over the card's edge.
  await expect(details(page).locator('.top-card')).toHaveCSS('overflow', 'visible');
  await expect(button(page, 'Add AP')).toBeVisible();
  await expect(details(page).getByRole('heading', { name: '6 Alarms' })).toBeVisible();
  const plans = details(page).locator('app-view-aps-on-floorplan');
  await expect(plans.getByRole('heading', { name: 'Floor Plans' })).toBeVisible();
  await expect(plans.getByRole('listitem')).toHaveCount(2);
  await expect(details(page).locator('.tiles > button')).toHaveText(['3 Networks', '12 APs', '40 Clients', 'Events']);

  // The streets come behind the pin, and nothing moves.
  const place = await pin(page).boundingBox();
  await expect(details(page).getByText('Simulated map')).toBeHidden();
  letGo();
  await expect(details(page).getByText('Simulated map')).toBeVisible();
  await expect(streets(page).first()).toBeVisible();
  // Compares x, y, width and height, so a shift fails as well as a change of size.
  expect(await pin(page).boundingBox()).toEqual(place);
});

test('each number of a venue leads to its list, and back to where one was', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page, 'Main Hall');
  for (const [tile, address] of [
    ['3 Networks', '/advertised-network-list-of-venue/Main_Hall_v01'],
    ['12 APs', '/aps-list/Main_Hall_v01/venues'],
    ['40 Clients', '/client-list/venue/Main_Hall_v01'],
    ['Events', '/event-list/venue/Main_Hall_v01'],
  ] as const) {
    await button(details(page), tile).click();
    // The app keeps its route in the fragment, so the path of the URL would tell nothing.
    await page.waitForURL((url) => url.hash.includes(address));
    await button(page, 'Back').click();
    // Being visible would not be enough: an element scrolled out of sight still counts as visible,
    // and the test is about returning to the same spot.
    await expect(button(details(page), tile)).toBeInViewport();
  }
});

test('a venue without a street, or without any address, has a pin all the same', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page, 'North Office');
  await expect(details(page).getByText('Leeds, GB', { exact: true })).toBeVisible();
  await expect(streets(page).first()).toBeVisible();

  // signedIn fills the form on the page without opening one, so the reload has to bring it back
  // for the next user.
  await page.reload();
  await signedIn('nina');
  await openVenue(page, 'Corner Shop');
  await expect(pin(page)).toBeVisible();
  await expect(button(details(page), '1 AP')).toBeVisible();
  await expect(details(page).locator('app-street-tiles')).toHaveCount(0);
});

test('who may only look adds no AP', async ({ page, signedIn }) => {
  await signedIn('rita');
  await openVenue(page, 'Main Hall');
  // Waits until the venue is filled, as a missing button on an unfinished page would prove
  // nothing.
  await expect(button(details(page), '40 Clients')).toBeVisible();
  await expect(button(page, 'Add AP')).toHaveCount(0);
});

test('the pin of a venue follows its state', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await steer('POST', 'aps', { serials: ['501700001013'], status: '3004' });
  await openVenue(page, 'Harbour House');
  await expect(pin(page)).toHaveAccessibleName('Requires attention');
  // The venue stays open, so the pin has to change without a new visit.
  await steer('POST', 'aps', { serials: ['501700001013'], status: '2000' });
  await waitAQuarter(page);
  await expect(pin(page)).toHaveAccessibleName('Operational');
});

test('without streets the pin stands on plain ground', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // A map asks for a number of tiles, so the fault must outlast the first request.
  await steer('POST', 'faults', { method: 'GET', path: '/tiles/', status: 404, times: 99 });
  // Listening starts before the venue opens and is awaited afterwards, or a quick answer could be
  // missed.
  const tile = page.waitForResponse(/\/tiles\//);
  await openVenue(page, 'Main Hall');
  // Until the refusal has arrived in full, the counts of zero below could hold simply because
  // nothing was loaded yet.
  await (await tile).finished();
  await expect(pin(page)).toBeVisible();
  await expect(streets(page)).toHaveCount(0);
  await expect(details(page).getByText('Simulated map')).toHaveCount(0);
});
