/*
 * Walks through the floor plans of a venue in a browser: looking at them, enlarging them, placing,
 * moving and removing an AP, and adding a plan with or without calibration. Tests sign in first,
 * then act through the helpers for buttons, popups, drags and fingers and wait for what the screen
 * shows. What was saved is read back from the service by `stored`, since the screen alone would
 * not prove it. `steer` sets up failing answers and lists the requests made, while
 * `deleteElsewhere` changes data behind the open page, which the tests expect to notice after
 * `waitAQuarter`. Helpers that open a screen wait until it has settled, because boxes measured
 * during a slide would be wrong.
 */
import type { Page } from '@playwright/test';
import {
  button,
  choosePicture,
  drag,
  ERROR,
  fingers,
  popup,
  sayOk,
  slide,
  tapBeside,
  tapTimes,
  title,
  waitAQuarter,
} from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

const card = (page: Page) => page.locator('app-view-aps-on-floorplan');
const viewer = (page: Page) => page.locator('app-floorplan-viewer');
const slides = (page: Page) => viewer(page).getByRole('listitem');

async function openVenue(page: Page): Promise<void> {
  await page.locator('app-dashboard .row-name').getByText('Main Hall', { exact: true }).click();
  await expect(card(page)).toBeVisible();
}

async function openGroundFloor(page: Page): Promise<void> {
  await openVenue(page);
  await button(card(page), 'Ground Floor').click();
  // Until then the viewer is still sliding in.
  await expect(card(page)).toBeHidden();
}

/** Two fingers, one above the other around the middle of the screen, change their distance. */
async function pinch(page: Page, from: number, to: number): Promise<void> {
  const touch = await fingers(page);
  // The distance is split evenly around y 450, so 100 gives fingers at 400 and 500, both at x 195.
  const apart = (distance: number) => [-distance / 2, distance / 2].map((way) => [195, 450 + way] as const);
  await touch('touchStart', ...apart(from));
  // Five even steps rather than one jump: from 100 to 300 the distances are 140, 180, 220, 260 and
  // 300. The last step lands exactly on `to`, so the expected scale is simply `to / from`.
  for (let step = 1; step <= 5; step++) await touch('touchMove', ...apart(from + ((to - from) * step) / 5));
  await touch('touchEnd');
}

test('the floor plans of a venue show how each AP is doing', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page);
  const dots = card(page).locator('app-slide-dots i');
  // A plain string has to equal the whole class attribute, so a dot with a further class would not
  // pass.
  await expect(dots.first()).toHaveClass('present');
  // Scrolling to this AP brings the last plan into view without a tap, and the dots have to
  // follow.
  await card(page).getByAltText('Office-AP-2, Firmware update failed').scrollIntoViewIfNeeded();
  await expect(dots.last()).toHaveClass('present');

  // A tap on the picture will do, too.
  await card(page).getByRole('listitem').first().click();
  await expect(slides(page)).toHaveCount(2);
  await button(page, 'Lobby-AP-7, Disconnected from cloud').click();
  // The array asks for exactly four values in this order. Here the AP is disconnected, and two of
  // them show dashes.
  await expect(popup(page).locator('dd')).toHaveText(['Disconnected from cloud', '--', '--', '0']);
  await sayOk(page);
  await button(page, 'Lobby-AP-1, Operational').click();
  await expect(popup(page).getByRole('heading')).toHaveText('Lobby-AP-1');
  await expect(popup(page).locator('dd').last()).toHaveText('5');
  await sayOk(page);
  await expect(viewer(page)).toBeVisible();
  await button(page, 'Back').click();
  // The viewer was left on the plan it was opened with, so the card has to show that plan again,
  // although it had been scrolled to the last one before.
  await expect(card(page).getByAltText('Lobby-AP-7, Disconnected from cloud')).toBeInViewport();
});

test('a floor plan opens where it is tapped, and is in sight again on the way back', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page);
  await button(card(page), 'First Floor').click();
  await expect(viewer(page).getByText('First Floor')).toBeInViewport();
  await expect(viewer(page).getByText('Ground Floor')).not.toBeInViewport();
  // It lies on its side, unless the phone is turned, too.
  const isWide = () =>
    viewer(page)
      .locator('.picture')
      .last()
      .boundingBox()
      .then((box) => box!.width > box!.height);
  // The bounding box is that of the picture as displayed, so a wide plan lying on its side
  // measures higher than wide. Polling gives the layout time to follow each change of the
  // viewport.
  await expect.poll(isWide).toBe(false);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(isWide).toBe(true);
  await page.setViewportSize({ width: 390, height: 844 });
  // Turning the phone there and back must not move the viewer to another plan.
  await expect(viewer(page).getByText('First Floor')).toBeInViewport();
  await button(page, 'Back').click();
  await expect(button(card(page), 'First Floor')).toBeInViewport();
  await expect(button(card(page), 'Ground Floor')).not.toBeInViewport();
});

test('an AP is marked among the others on its floor', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  // The locator must match a single element, so this also fails if a second marker is left
  // undimmed.
  await expect(card(page).locator('.marker:not(.dimmed) img')).toHaveAccessibleName(
    'Lobby-AP-7, Disconnected from cloud',
  );
  await card(page).getByRole('listitem').click();
  await expect(slides(page)).toHaveCount(1);
  // Of the markers in the viewer just one is a button as well; the others can't be tapped.
  await expect(viewer(page).locator('.marker').and(page.getByRole('button'))).toHaveCount(1);
});

test('two fingers enlarge a floor plan, and never make it smaller than the screen', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openGroundFloor(page);
  const picture = slides(page).first().locator('.picture');
  const box = async () => (await picture.boundingBox())!;
  const marker = button(page, 'Lobby-AP-4, Operational');
  // It takes no touches in its first moment.
  await marker.click({ trial: true });
  // Taken only after the trial click, which waits until the marker holds still and can be hit. A
  // box measured earlier would spoil both comparisons below.
  const before = await box();
  await pinch(page, 100, 300);
  const enlarged = await box();
  // The fingers go from 100 to 300 apart, so the height must triple, give or take 0.05.
  expect(enlarged.height / before.height).toBeCloseTo(3, 1);
  // What was between the fingers is still there.
  await expect(marker).toBeInViewport();
  await expect(button(page, 'Lobby-AP-1, Operational')).not.toBeInViewport();
  // Going from 400 to 40 asks for a tenth of the enlarged size, about 0.3 of the original. The
  // picture has to stop at its first size instead, and at its first position too, since the whole
  // box is compared.
  await pinch(page, 400, 40);
  expect(await box()).toEqual(before);
});

const screen = (page: Page) => page.locator('app-ap-placing');
/**
 * The tests take the last marker for the AP that is being placed, so they depend on the order in
 * which markers are rendered.
 */
const marker = (page: Page) => screen(page).locator('.marker').last();

/** From the details of an AP. */
async function openEditor(page: Page): Promise<void> {
  // The card offers "Edit" only for an AP that has a place. One without gets "Place on Floor Plan"
  // instead, and this helper would wait in vain.
  await button(card(page), 'Edit').click();
  // Until then the screen is sliding in.
  await marker(page).click({ trial: true });
}

/** A place on the floor plan that is on screen, in parts of its width and height. */
async function pointOnPlan(page: Page, across: number, down: number): Promise<[number, number]> {
  // The result is in pixels of the viewport, so ask again after a resize. For a box at 10, 200
  // that is 300 wide and 150 high, 0.5 and 0.75 give 160 and 312.5.
  const { x, y, width, height } = (await page.locator('.picture:visible').last().boundingBox())!;
  return [x + across * width, y + down * height];
}

/** What the service has of something at a venue. */
async function stored(page: Page, path: string): Promise<unknown> {
  const headers = { Accept: 'application/vnd.yang.data+json' };
  const venues = '/na/t/heron/api/running/tenants/tenant/heron/venues/venue';
  // Requests made through the page share its cookies, so the test has to be signed in by now.
  const reply = await page.request.get(`${venues}/${path}?deep`, { headers });
  // The reply wraps the item in an object under a single name. Taking the first value unwraps it
  // without knowing that name.
  return Object.values((await reply.json()) as object)[0];
}

/**
 * The path holds ids, which differ from the names on screen.
 */
const deletePlan = (page: Page) =>
  deleteElsewhere(page, 'venues/venue/Main_Hall_v01/floorplans/floorplan/Ground_Floor_f01');

const storedAp = (page: Page, serialNumber: string) => stored(page, `Main_Hall_v01/aps/ap/${serialNumber}`);
/**
 * Used with `toMatchObject`, which ignores whatever else the AP has. A place without a floor name
 * therefore checks the coordinates alone.
 */
const placedAt = (place: object) => ({ metadata: { 'location-info': { 'pixel-location': place } } });

test('a new AP gets its place', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page);
  await button(page.locator('app-venue-details'), 'Add AP').click();
  // The number is typed on the keyboard without tapping the field first, which works only because
  // the field has the focus.
  await expect(page.getByLabel('Enter Serial Number')).toBeFocused();
  await page.keyboard.type('501700001046');
  await button(page, 'Next').click();
  await button(page, 'Create Access Point').click();
  await button(page, 'Add AP to Floor Plan').click();
  await expect(button(page, 'First Floor 3 APs')).toBeVisible();
  await button(page, 'Ground Floor 7 APs').click();
  await expect(screen(page)).toContainText('Drag AP-2 to location');
  // There is nothing to save until the marker has landed on the plan.
  await expect(button(page, 'Save')).toHaveCount(0);

  // Beside the floor plan it goes back. At its edges it lands.
  await drag(page, marker(page), [200, 150]);
  await expect(screen(page)).toContainText('Drag AP-2 to location');
  await drag(page, marker(page), await pointOnPlan(page, 0, 1));
  await expect(screen(page)).not.toContainText('Drag AP-2 to location');
  await button(page, 'Save').click();
  await expect(button(page, 'Edit AP on Floor Plan')).toBeVisible();
  // Places are stored in units of the plan, counted from its upper left corner, not in pixels of
  // the screen. The lower left corner is stored as 0 and 4000, so this plan is 4000 high.
  const place = { 'floor-name': 'Ground_Floor_f01', 'x-loc': 0, 'y-loc': 4000 };
  expect(await storedAp(page, '501700001046')).toMatchObject(placedAt(place));

  // With its plan gone the AP has no place any more, so the button must change back from editing
  // to adding.
  await deletePlan(page);
  await waitAQuarter(page);
  await button(page, 'Add AP to Floor Plan').click();
  await expect(button(page, 'First Floor 3 APs')).toBeVisible();
});

test('an AP is moved, and taken off its floor plan', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  const placeOfMarker = async () => {
    // The marker points with the middle of its lower edge, so that spot is its place. Rounding
    // lets two measurements be compared with `toEqual`.
    const { x, y, width, height } = (await marker(page).boundingBox())!;
    return [Math.round(x + width / 2), Math.round(y + height)];
  };
  // Works only while there is a change to commit: without one, "Back" leaves at once and no
  // question comes up. It doesn't wait for the outcome, so callers check that themselves.
  const leaveBy = async (name: 'Commit' | 'Discard') => {
    await button(page, 'Back').click();
    await expect(popup(page)).toContainText('Commit Changes');
    await button(popup(page), name).click();
  };

  await openEditor(page);
  const before = await placeOfMarker();
  // Nothing has been moved yet, so "Back" must leave without asking, and "Edit" is there again for
  // the next `openEditor`.
  await button(page, 'Back').click();
  await expect(popup(page)).toHaveCount(0);
  await openEditor(page);
  await drag(page, marker(page), await pointOnPlan(page, 0.5, 0.75));
  // A tap beside the question leaves it open, unless it is the second one on "Back".
  await button(page, 'Back').dblclick();
  // Passes only while the question is open and can be tapped, so the second click on "Back" must
  // not have dismissed it.
  await button(popup(page), 'Commit').click({ trial: true });
  await tapBeside(page);
  // `leaveBy` needs the editor with its pending change, so the tap beside the question must have
  // neither committed nor discarded anything.
  await leaveBy('Discard');
  await openEditor(page);
  expect(await placeOfMarker()).toEqual(before);

  await drag(page, marker(page), await pointOnPlan(page, 0.5, 0.75));
  const moved = await placeOfMarker();
  // Set without `times`, this fault hits the first commit but not the second one below.
  await steer('POST', 'faults', { method: 'PUT', path: 'aps/ap/', status: 500 });
  await leaveBy('Commit');
  await expect(popup(page).getByText(ERROR)).toBeVisible();
  await sayOk(page);
  // A failed commit keeps the editor open with the marker where it was dropped, so the same change
  // can be sent again.
  expect(await placeOfMarker()).toEqual(moved);
  await leaveBy('Commit');
  await expect(button(card(page), 'Edit')).toBeVisible();
  // Half of the width and three quarters of the height are stored as 4000 and 3000, which makes
  // the plan 8000 wide and 4000 high.
  expect(await storedAp(page, '501700001007')).toMatchObject(placedAt({ 'x-loc': 4000, 'y-loc': 3000 }));

  await openEditor(page);
  // Dropped off the plan, the AP loses its place. That counts as a change too, so "Back" asks
  // before it is saved.
  await drag(page, marker(page), [195, 850]);
  await expect(screen(page)).toContainText('Drag Lobby-AP-7 to location');
  await leaveBy('Commit');
  await expect(button(card(page), 'Place on Floor Plan')).toBeVisible();
  // Searching the whole text finds a leftover place at any depth.
  expect(JSON.stringify(await storedAp(page, '501700001007'))).not.toContain('pixel-location');
});

test('an AP at the upper edge can be caught again, until somebody else deletes it', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  // There the floor plan takes all the height that it gets.
  await page.setViewportSize({ width: 740, height: 360 });
  await openEditor(page);
  // The marker stands on its lower edge, so at the top of the plan its body sticks out above the
  // picture. The next drag works only if it can still be caught there.
  await drag(page, marker(page), await pointOnPlan(page, 0.5, 0));
  await drag(page, marker(page), await pointOnPlan(page, 0.5, 1));
  const [{ x, y, width, height }, [middle, lowerEdge]] = [
    (await marker(page).boundingBox())!,
    await pointOnPlan(page, 0.5, 1),
  ];
  // Both values may be off by less than half a pixel, as boxes needn't lie on whole pixels.
  expect([x + width / 2, y + height]).toEqual([expect.closeTo(middle, 0), expect.closeTo(lowerEdge, 0)]);

  await deleteElsewhere(page, 'venues/venue/Main_Hall_v01/aps/ap/501700001007');
  await waitAQuarter(page);
  // The text has to match a single popup as a whole, so no question about changes may be open
  // beside it.
  await expect(popup(page)).toHaveText('Item not found OK');
  // There is nothing left to commit.
  await button(page, 'OK').click();
  await expect(screen(page)).toHaveCount(0);
});

test('nobody is held on a floor plan that somebody else has deleted', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  await openEditor(page);
  await drag(page, marker(page), await pointOnPlan(page, 0.5, 0.75));
  await deletePlan(page);
  // Not even by the question that is open by then.
  await button(page, 'Back').click();
  await expect(popup(page)).toContainText('Commit Changes');
  await waitAQuarter(page);
  // The question may still be in the page when this message arrives on top of it, hence the last
  // popup.
  await expect(popup(page).last()).toHaveText('Item not found OK');
  await sayOk(page);
  await button(card(page), 'Place on Floor Plan').click();
  await expect(title(page)).toHaveText('Lobby-AP-7');
  await expect(button(page, 'First Floor 3 APs')).toBeVisible();
  // The move was never sent: the deleted plan ended the editing before anything was committed.
  expect(await steer('GET', 'requests?method=PUT')).toEqual({ requests: [] });
});

/**
 * Leaves the form filled in but not sent, so each test decides about calibration before it presses
 * the button.
 */
async function enterPlan(page: Page): Promise<void> {
  await page.locator('app-dashboard .row-name').getByText('Harbour House', { exact: true }).click();
  await button(page, 'Add Floor Plan').click();
  const add = button(page.locator('app-add-floorplan'), 'Add Floor Plan');
  await page.getByLabel('Floorplan Name').fill('Quay Level');
  await button(page, 'Floor Plan').click();
  await choosePicture(page);
  // A lone minus sign is not yet a floor number, so the form can't be sent. "Increase" has to turn
  // it into 1, which the calibration test later finds stored. The exact name keeps longer labels
  // that begin the same way from matching.
  await page.getByRole('textbox', { name: '* Floor', exact: true }).fill('-');
  await expect(add).toBeDisabled();
  await tapTimes(page, 'Increase');
  await expect(page.getByRole('textbox', { name: '* Floor', exact: true })).toHaveValue('1');
  await expect(add).toBeEnabled();
}

test('a new floor plan is drawn from a picture', async ({ page, signedIn }) => {
  await signedIn('anna');
  await enterPlan(page);
  // The box is ticked from the start, so this click switches calibration off and the new plan goes
  // straight to the card.
  await page.getByRole('checkbox', { name: 'Calibrate Floor Plan' }).click();
  await button(page.locator('app-add-floorplan'), 'Add Floor Plan').click();
  await expect(button(card(page), 'Quay Level')).toBeVisible();
  const picture = card(page).locator('.picture');
  // An image reports 0 by 0 until it has loaded, so the size is polled.
  const size = () => picture.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]);
  await expect.poll(size).toEqual([2000, 1000]);
});

test('a new floor plan is calibrated', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  // Enough failures for every tile that the map asks for, until the faults are deleted.
  await steer('POST', 'faults', { method: 'GET', path: 'outside/tiles', status: 500, times: 99 });
  await enterPlan(page);
  const calibrate = page.locator('app-calibrate-floor-plan');
  await button(page.locator('app-add-floorplan'), 'Add Floor Plan').click();
  await page.getByText('Accurately geo-position').click();
  await expect(calibrate.getByText('The map could not be loaded.')).toBeVisible();
  // Has to come before "Try Again", or the new attempt would fail as well.
  await steer('DELETE', 'faults');
  await button(calibrate, 'Try Again').click();

  const pins = (place: 'map' | 'floorplan') => calibrate.locator(`.${place} .pin`);
  await drag(page, pins('map').first(), [150, 200]);
  // The map takes along what was put on it.
  const places = () => Promise.all([pins('map').first().boundingBox(), pins('map').last().boundingBox()]);
  const [put, waiting] = await places();
  // The slide starts away from the pin at 150, 200, so it moves the map, by 40 to the right and 30
  // down. The pin still waiting to be placed isn't on the map and must stay.
  await slide(page, [100, 300], [140, 330]);
  const [taken, stillWaiting] = await places();
  expect([taken!.x - put!.x, taken!.y - put!.y]).toEqual([expect.closeTo(40, 0), expect.closeTo(30, 0)]);
  expect(stillWaiting).toEqual(waiting);
  // Two fingers zoom the map, though one of them is on the pin: that isn't dragged.
  const touch = await fingers(page);
  // The first finger moves left by `by` from its spot on the pin, the second goes right and down
  // by as much from 290, 330. At 40 the second one is at 330, 370.
  const apart = (by: number) => [[taken!.x + 15 - by, taken!.y + 20] as const, [290 + by, 330 + by] as const] as const;
  // The finger on the pin comes down alone first, as it would for a drag. Only then does the
  // second one join it.
  await touch('touchStart', apart(0)[0]);
  await touch('touchStart', ...apart(0));
  for (let by = 8; by <= 40; by += 8) await touch('touchMove', ...apart(by));
  await expect.poll(async () => (await places())[0]).not.toEqual(taken);
  // Asked before the fingers lift, while a pin that was being dragged would still be held.
  await expect(calibrate.locator('.held')).toHaveCount(0);
  await touch('touchEnd');
  await drag(page, pins('floorplan').first(), await pointOnPlan(page, 0.25, 0.25));
  await drag(page, pins('floorplan').last(), await pointOnPlan(page, 0.75, 0.75));
  // Three of the four pins are placed by now, and "Done" waits for the last.
  await expect(button(page, 'Done')).toHaveCount(0);
  await drag(page, pins('map').last(), [250, 300]);
  await button(page, 'Done').click();
  await expect(button(card(page), 'Quay Level')).toBeVisible();
  // Where a pin ends up in the world depends on how far the map was slid and zoomed, so only the
  // start of the latitude is fixed. The points on the plan are exact: a quarter of 8000 by 4000 is
  // 2000 and 1000, three quarters are 6000 and 3000.
  const point = { 'geo-coordinates': { latitude: expect.stringMatching(/^53\./), longitude: expect.any(String) } };
  expect(await stored(page, 'Harbour_House_v02/floorplans')).toMatchObject({
    floorplan: [
      {
        'floor-number': 1,
        'calibration-points': {
          'calibration-point1': { ...point, 'x-loc': 2000, 'y-loc': 1000 },
          'calibration-point2': { ...point, 'x-loc': 6000, 'y-loc': 3000 },
        },
      },
    ],
  });
});

test('the map gets what it lacks once there is a connection again', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await steer('POST', 'faults', { method: 'GET', path: 'outside/tiles', status: 500, times: 99 });
  await enterPlan(page);
  await button(page.locator('app-add-floorplan'), 'Add Floor Plan').click();
  await page.getByText('Accurately geo-position').click();
  await expect(button(page, 'Try Again')).toBeVisible();
  await steer('DELETE', 'faults');
  const tiles = page.locator('app-calibrate-floor-plan .leaflet-tile');
  // Counted while the map still lacks its tiles, as the mark that the next count has to pass.
  const failed = await tiles.count();
  // "Try Again" is left alone on purpose: opening the tab has to be enough to fetch the tiles.
  await page.getByRole('tab', { name: 'Map', exact: true }).click();
  await expect.poll(() => tiles.count()).toBeGreaterThan(failed);
  // Comes after the count has grown, because a map without any tiles would pass this check as
  // well.
  await expect(tiles.and(page.locator(':not(.leaflet-tile-loaded)'))).toHaveCount(0);
});
