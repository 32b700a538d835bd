import type { Page } from '@playwright/test';
import { button, popup, sayOk } from './on-screen';
import { expect, test } from './simulator';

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
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', distance?: number) => {
    const ends = distance === undefined ? [] : [-distance / 2, distance / 2];
    const touchPoints = ends.map((way, id) => ({ x: 195, y: 450 + way, id }));
    return phone.send('Input.dispatchTouchEvent', { type, touchPoints });
  };
  await touch('touchStart', from);
  for (let step = 1; step <= 5; step++) await touch('touchMove', from + ((to - from) * step) / 5);
  await touch('touchEnd');
}

test('the floor plans of a venue show how each AP is doing', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openVenue(page);
  const dots = card(page).locator('app-slide-dots i');
  await expect(dots.first()).toHaveClass('present');
  await card(page).getByAltText('Office-AP-2, Firmware update failed').scrollIntoViewIfNeeded();
  await expect(dots.last()).toHaveClass('present');

  // A tap on the picture will do, too.
  await card(page).getByRole('listitem').first().click();
  await expect(slides(page)).toHaveCount(2);
  await button(page, 'Lobby-AP-7, Disconnected from cloud').click();
  await expect(popup(page).locator('dd')).toHaveText(['Disconnected from cloud', '--', '--', '0']);
  await sayOk(page);
  await button(page, 'Lobby-AP-1, Operational').click();
  await expect(popup(page).getByRole('heading')).toHaveText('Lobby-AP-1');
  await expect(popup(page).locator('dd').last()).toHaveText('5');
  await sayOk(page);
  await expect(viewer(page)).toBeVisible();
  await button(page, 'Back').click();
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
  await expect.poll(isWide).toBe(false);
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(isWide).toBe(true);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(viewer(page).getByText('First Floor')).toBeInViewport();
  await button(page, 'Back').click();
  await expect(button(card(page), 'First Floor')).toBeInViewport();
  await expect(button(card(page), 'Ground Floor')).not.toBeInViewport();
});

test('an AP is marked among the others on its floor', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  await expect(card(page).locator('.marker:not(.dimmed)')).toHaveAccessibleName('Lobby-AP-7, Disconnected from cloud');
  await card(page).getByRole('listitem').click();
  await expect(slides(page)).toHaveCount(1);
  await expect(viewer(page).locator('.marker').and(page.getByRole('button'))).toHaveCount(1);
  await button(page, 'Back').click();
  await button(card(page), 'Edit').click();
  await expect(page.getByText("This screen isn't built yet.")).toBeInViewport();
  await expect(page.locator('ion-title')).toHaveText('Lobby-AP-7');
});

test('two fingers enlarge a floor plan, and never make it smaller than the screen', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openGroundFloor(page);
  const picture = slides(page).first().locator('.picture');
  const box = async () => (await picture.boundingBox())!;
  const marker = button(page, 'Lobby-AP-4, Operational');
  // It takes no touches in its first moment.
  await marker.click({ trial: true });
  const before = await box();
  await pinch(page, 100, 300);
  const enlarged = await box();
  expect(enlarged.height / before.height).toBeCloseTo(3, 1);
  // What was between the fingers is still there.
  await expect(marker).toBeInViewport();
  await expect(button(page, 'Lobby-AP-1, Operational')).not.toBeInViewport();
  await pinch(page, 400, 40);
  expect(await box()).toEqual(before);
});
