import type { Locator, Page } from '@playwright/test';
import { expect } from './simulator';

// What the journeys look for on many screens.

export const ERROR = 'Problem occurred. Please try again later.';

/** By its whole name. */
export const button = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', { name, exact: true });

export const popup = (page: Page) => page.locator('ion-modal');

/** Closes a popup by its "OK". A tap that comes while it goes away does nothing. */
export async function sayOk(page: Page): Promise<void> {
  const ok = button(page, 'OK');
  await ok.click();
  await expect(ok).toHaveCount(0);
}

export async function chooseBusinessCard(page: Page): Promise<void> {
  await button(page, 'Fill in from a business card').click();
  await choosePicture(page);
}

/** In a browser the picture is a file. */
export async function choosePicture(page: Page): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Upload from Gallery').click();
  await (await chooser).setFiles('src/img/guest-card.png');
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

/** The page takes a moment to get ready for it, and doesn't notice a pull before. */
export async function pullDown(page: Page, screen: string): Promise<void> {
  const cdp = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) });
  const refresher = page.locator(`${screen} ion-refresher`);
  await expect(async () => {
    await touch('touchStart', 200);
    for (let y = 210; y <= 300; y += 10) await touch('touchMove', y);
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
