/*
 * Checks the app for people who use a screen reader or the keyboard. The axe library is put into
 * the page once, and runs at each place that the walk through the lists reaches; its findings are
 * gathered as lines of text that should be none. Each subject behind the sign-in is a test of its
 * own and so begins with a fresh page, which matters for lists that end in half-filled forms. A
 * last test works a list of choices by keys alone.
 */
import type { Page } from '@playwright/test';
import axe, { type RunOptions } from 'axe-core';
import { button, openFromMenu, popup } from './on-screen';
import { type Places, PLACES_INSIDE, PLACES_OF_PARTNER, PLACES_OUTSIDE, visit } from './places';
import { expect, test } from './simulator';

const options: RunOptions = {
  iframes: false,
  resultTypes: ['violations'],
  // Two fingers can't enlarge the page, on purpose.
  rules: { 'meta-viewport': { enabled: false } },
};

/** What would stop somebody who hears the screens, or goes through them by keyboard. */
async function read(page: Page, places: Places): Promise<void> {
  // Defines axe as a global of the loaded page. Taps within the app keep it, but loading the page
  // anew would lose it, so this runs after each load.
  await page.evaluate(axe.source);
  await visit(page, places, async (place) => {
    const faults = await page.evaluate(async (options) => {
      // The phone control's own calendar marks the chosen day in a way that buttons don't know. Its name says enough.
      const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(
        { exclude: { fromShadowDom: ['ion-datetime', '.calendar-day-active'] } },
        options,
      );
      return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
    }, options);
    // A soft check notes the findings under the name of the place and lets the walk go on, so one
    // run reports them for the whole list.
    expect.soft(faults, place).toEqual([]);
  });
}

test('every screen, menu and popup before the sign-in can be read', async ({ page }) => {
  for (const [address, places] of Object.entries(PLACES_OUTSIDE)) {
    // Addresses that differ only after the # don't load the page again. The blank page in between
    // forces a fresh start for each.
    await page.goto('about:blank');
    await page.goto(`/#${address}`);
    await page.clock.runFor(4000);
    await read(page, places);
  }
});

for (const [subject, places] of Object.entries(PLACES_INSIDE)) {
  test(`every screen, menu and popup of ${subject} can be read`, async ({ page, signedIn }) => {
    await signedIn('anna');
    await read(page, places);
  });
}

test('every screen, menu and popup of a partner can be read', async ({ page, signedIn }) => {
  await signedIn('paul');
  for (const account of ['Fern Street IT', 'Cedar School']) await button(page, account).click();
  await read(page, PLACES_OF_PARTNER);
});

test('arrow keys move through a list of choices, Enter and Space choose', async ({ page, signedIn }) => {
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  const chosen = () => page.locator('app-sort-and-filter .row', { hasText: 'Cities' }).locator('.chosen');
  await signedIn('anna');
  await openFromMenu(page, 'Venues');
  await button(page, 'Filter').click();
  for (const [key, city] of [
    ['Enter', 'Hamburg'],
    ['Space', 'Leeds'],
  ] as const) {
    await page.locator('app-sort-and-filter .row', { hasText: 'Cities' }).click();
    const list = page.getByRole('dialog', { name: 'Display Cities' });
    await expect(list).toBeVisible();
    await page.getByRole('radio', { checked: true }).focus();
    // Three down and one up make two down. The first round ends on Hamburg; the second starts from
    // the city then checked and ends on Leeds. Moving alone must leave the list open.
    await press('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp');
    await expect(list).toBeVisible();
    await press(key);
    await expect(popup(page)).toHaveCount(0);
    await expect(chosen()).toHaveText(city);
  }
});
