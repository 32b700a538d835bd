/*
 * Starts Chromium with its own pull and swipe gestures turned on, then drags a finger across a
 * form that is half filled in. The page must neither navigate nor lose what was typed.
 */
import { findChromium } from '../tools/chromium.mjs';
import { field } from './network-wizard';
import { button, slide } from './on-screen';
import { expect, test } from './simulator';

test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: ['--pull-to-refresh=1', '--overscroll-history-navigation=1'],
  },
});

test("a finger that pulls or swipes doesn't load the page anew, or leave it", async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, 'Add Network').click();
  await field(page, 'Name').fill('Garden');
  let loads = 0;
  // Counts navigations from here on, so opening the form isn't among them.
  page.on('framenavigated', () => loads++);
  // Two drags go down, by 370 and 400 pixels, and the third goes right from the left edge, as a
  // swipe back would.
  for (const [start, end] of [
    [
      [200, 30],
      [200, 400],
    ],
    [
      [200, 400],
      [200, 800],
    ],
    [
      [20, 400],
      [380, 400],
    ],
  ] as const) {
    await slide(page, start, end);
    // The browser takes its time.
    await page.waitForTimeout(1000);
    expect(loads).toBe(0);
  }
  await expect(field(page, 'Name')).toHaveValue('Garden');
});
