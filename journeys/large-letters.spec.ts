/*
 * Checks that the layout holds when letters are twice as large. `doubleLetters` rewrites the font
 * sizes in the app's own scripts and styles and reloads, so it runs before signing in. The tests
 * then measure elements with `sides` and compare their edges, or simply tap through screens, since
 * a tap fails if something else lies over its target.
 */
import type { Locator, Page } from '@playwright/test';
import { button, openFromMenu, untilStill } from './on-screen';
import { expect, test } from './simulator';

/** As phones do for those who have asked for large letters. */
async function doubleLetters(page: Page): Promise<void> {
  // Scripts are included because they can carry styles as well.
  await page.route(/\/current\/.*\.(js|css)$/, async (route) => {
    const response = await route.fetch();
    const text = await response.text();
    // Only sizes in px and rem are doubled, so 14px becomes 28px and 1.5rem becomes 3rem. Sizes in
    // em or percent follow their parent, and would grow twice if they were changed too.
    const body = text.replace(/(font-size:\s*)([\d.]+)(px|rem)/g, (_, name, size, unit) => `${name}${size * 2}${unit}`);
    // Passing the response along keeps its status and headers, and replaces the body alone.
    await route.fulfill({ response, body });
  });
  // What the page has already loaded went past the route, so it has to be fetched again.
  await page.reload();
}

/** Where it lies from the left to the right, with all that it holds. */
async function sides(element: Locator): Promise<{ left: number; right: number }> {
  await element.waitFor();
  // An element that is still moving would give edges that don't fit those measured next.
  await untilStill(element.page());
  return element.evaluate((box) => {
    const { left, right } = box.getBoundingClientRect();
    // Content that spills over doesn't widen the box itself. A box from 20 to 120 whose content is
    // 130 wide therefore ends at 150.
    return { left, right: Math.max(right, left + box.scrollWidth) };
  });
}

test('letters of twice the size are neither cut nor covered', async ({ page, signedIn }) => {
  await doubleLetters(page);
  await signedIn('larry');
  const bell = button(page, '1,200 Alarms');
  const badge = await sides(bell.getByText('1,200'));
  // The drawing of the bell leaves a little room in its box.
  expect((await sides(bell.locator('ion-icon'))).right - badge.left).toBeLessThan(4);
  expect(badge.right).toBeLessThanOrEqual((await sides(button(page, 'More options'))).left);

  const card = await sides(page.locator('.shortcuts'));
  // `all` takes what is there without waiting. Measuring the card first has made sure that it is
  // on screen.
  for (const shortcut of await page.locator('.shortcuts').getByRole('button').all()) {
    expect((await sides(shortcut)).right).toBeLessThanOrEqual(card.right);
  }

  await openFromMenu(page, 'Settings');
  await button(page, 'Default Region United States').click();
  await expect(button(page, 'SELECT')).toBeVisible();
  const popup = await sides(page.locator('.popup-buttons'));
  for (const name of ['Cancel', 'SELECT']) {
    const { left, right } = await sides(button(page, name));
    // Strictly inside on both sides: a button that merely touches the edge of the row fails.
    expect(left).toBeGreaterThan(popup.left);
    expect(right).toBeLessThan(popup.right);
  }
});

test('letters of twice the size leave a serial number whole', async ({ page, signedIn }) => {
  await doubleLetters(page);
  await signedIn('anna');
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await button(page.locator('app-venue-details'), 'Add AP').click();
  const field = page.locator('.main-serial-number input');
  // Typed key by key, so that the field can put in its dashes on the way.
  await field.pressSequentially('501700002001');
  await expect(field).toHaveValue('5017-0000-2001');
  // 0 means that the number with its dashes fits without being scrolled.
  await expect.poll(() => field.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
});

test('letters of twice the size keep a long address in its card', async ({ page, signedIn }) => {
  await doubleLetters(page);
  await signedIn('anna');
  await openFromMenu(page, 'Networks');
  await page.locator('app-networks-list .row-name').getByText('Campus').click();
  const address = await sides(button(page, 'https://onboarding.example.com/campus'));
  // The right edge of the address includes any overflow, so a long line that isn't wrapped would
  // exceed the card.
  expect(address.right).toBeLessThanOrEqual((await sides(page.locator('.values').first())).right);
});

test('letters of twice the size cover nothing that can be tapped', async ({ page, signedIn }) => {
  await doubleLetters(page);
  await signedIn('anna');
  await openFromMenu(page, 'Venues');
  await page.locator('app-venues-list .row-name').getByText('Main Hall').click();
  // The taps from here on are checks themselves: each waits until its target can really be hit.
  await button(page, '3 Networks').click();
  await button(page, 'Manage APs activation Back Office').click();
  await page.getByRole('checkbox', { name: 'APs not assigned to any group' }).click();
  await button(page, 'Settings APs not assigned to any group').click();
  await expect(button(page, 'Radio Bands 2.4 GHz / 5 GHz')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Cancel').click();

  await button(page, 'Scheduler Back Office').click();
  await button(page, '08:00 to 18:00 weekdays').click();
  // The row of buttons serves as the measure for the width of the popup. Waiting for it also
  // ensures that the presets are there for `all`.
  const popup = await sides(page.locator('.popup-buttons'));
  for (const preset of await page.getByRole('radio').all()) {
    expect((await sides(preset)).right).toBeLessThanOrEqual(popup.right);
  }
});
