import type { Locator, Page } from '@playwright/test';
import { expect } from './simulator';

// What the journeys look for on many screens.

export const ERROR = 'Problem occurred. Please try again later.';
export const CONNECTION_ERROR = 'Connection Error. Please check the internet connection and try again.';

/** By its whole name. */
export const button = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', { name, exact: true });

export const popup = (page: Page) => page.locator('ion-modal');

/** Of the screen. What lies over it may have one, too. */
export const title = (page: Page) => page.locator('ion-title').first();

export async function openFromMenu(page: Page, name: string): Promise<void> {
  await button(page, 'Menu').click();
  await button(page, name).click();
  await expect(title(page)).toHaveText(name);
}

/** Sets a row of the sort-and-filter screen. */
export async function chooseFilter(page: Page, row: string, option: string): Promise<void> {
  await page.locator('app-sort-and-filter .row', { hasText: row }).click();
  await page.getByRole('radio', { name: option, exact: true }).click();
  await expect(popup(page)).toHaveCount(0);
}

/** Closes a popup by its "OK". A tap that comes while it goes away does nothing. */
export async function sayOk(page: Page): Promise<void> {
  const ok = button(page, 'OK');
  await ok.click();
  await expect(ok).toHaveCount(0);
}

/** Closes a popup that offers something, without a choice. A tap that comes while it opens does nothing. */
export async function tapBeside(page: Page): Promise<void> {
  await expect(async () => {
    await page.touchscreen.tap(195, 200);
    await expect(popup(page)).toHaveCount(0, { timeout: 1000 });
  }).toPass();
}

export async function chooseBusinessCard(page: Page): Promise<void> {
  await button(page, 'Fill in from a business card').click();
  await choosePicture(page);
}

/** Taps a button that goes on by itself while it is held: by the key, since on a busy machine a tap may last too long. */
export async function tapTimes(page: Page, name: string, times = 1): Promise<void> {
  for (let taps = 0; taps < times; taps++) await button(page, name).press('Enter');
}

/** Nothing moves any more, and nothing in sight is still being loaded. */
export async function untilStill(page: Page): Promise<void> {
  await page.waitForFunction(() => {
    const popups = [...document.querySelectorAll('ion-modal')].map(({ shadowRoot }) => shadowRoot!);
    const motions = [document, ...popups].flatMap((place) => place.getAnimations());
    const isMoving =
      motions.some(
        ({ effect, playState }) => playState === 'running' && effect!.getComputedTiming().endTime !== Infinity,
      ) || popups.some((popup) => getComputedStyle(popup.querySelector('.modal-wrapper')!).opacity !== '1');
    const isLoading = [...document.querySelectorAll('app-loading')].some(
      (spinner) => spinner.checkVisibility() && spinner.getBoundingClientRect().top < innerHeight,
    );
    return !isMoving && !isLoading;
  });
}

/** In a browser the picture is a file. */
export async function choosePicture(page: Page): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Upload from Gallery').click();
  await (await chooser).setFiles('src/img/guest-card.png');
}

/** A new floor plan of the venue on screen, which isn't saved yet. */
export async function enterFloorplan(page: Page, name: string): Promise<void> {
  await button(page.locator('app-view-aps-on-floorplan'), 'Add Floor Plan').click();
  await page.getByLabel('Floorplan Name').fill(name);
  await tapTimes(page, 'Decrease');
  await button(page, 'Floor Plan').click();
  await choosePicture(page);
}

type Point = readonly [x: number, y: number];

/** Puts fingers on the screen, moves them and lifts them. */
export async function fingers(page: Page) {
  const phone = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: Point[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: places.map(([x, y], id) => ({ x, y, id })) });
}

/** One finger moves over the screen. */
export async function slide(page: Page, [startX, startY]: Point, [x, y]: Point): Promise<void> {
  const touch = await fingers(page);
  await touch('touchStart', [startX, startY]);
  for (let step = 1; step <= 5; step++) {
    await touch('touchMove', [startX + ((x - startX) * step) / 5, startY + ((y - startY) * step) / 5]);
  }
  await touch('touchEnd');
}

/** Holds a marker, which makes it larger, and lets it go where its tip is at that point. */
export async function drag(page: Page, marker: Locator, [x, tip]: Point): Promise<void> {
  // What has just come up takes no touches.
  await marker.click({ trial: true });
  const { x: left, y: top, width, height } = (await marker.boundingBox())!;
  await slide(page, [left + width / 2, top + height / 2], [x, tip - height * 1.25]);
}

/** Until the app has loaded what it loads ahead: nothing was asked for in a while. */
export async function untilQuiet(page: Page): Promise<void> {
  const asksAgain = () =>
    page
      .waitForRequest(() => true, { timeout: 2000 })
      .then(
        () => true,
        () => false,
      );
  while (await asksAgain());
}

/** By then the app has loaded the tenant by itself. */
export async function waitAQuarter(page: Page): Promise<void> {
  // Else the session ends by itself.
  await page.keyboard.press('Shift');
  await page.clock.fastForward('15:00');
}

/** The page takes a moment to get ready for it, and doesn't notice a pull before. */
export async function pullDown(page: Page, screen: string): Promise<void> {
  const touch = await fingers(page);
  const refresher = page.locator(`${screen} ion-refresher`);
  await expect(async () => {
    await touch('touchStart', [200, 200]);
    for (let y = 210; y <= 300; y += 10) await touch('touchMove', [200, y]);
    const isNoticed = await refresher.evaluate(({ classList }) => classList.contains('refresher-active'));
    await touch('touchEnd');
    expect(isNoticed).toBe(true);
  }).toPass({ intervals: [100] });
}

/** Keeps back what the page asks for at such an address, until the journey lets it go. */
export async function holdBack(page: Page, address: RegExp): Promise<() => void> {
  let letGo!: () => void;
  const isFree = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(address, async (route) => {
    await isFree;
    await route.continue();
  });
  return letGo;
}
