/*
 * Exercises what surrounds the pages: the header, the side menu with its regions, the add menu,
 * and the way between pages and home. Most journeys start on the dashboard after signing in, open
 * a menu or a page and check where they end up. Several deal with timing, such as fast taps,
 * scripts that are held back, or a popup that comes while a menu is open; these use raw touches or
 * the page's clock where an ordinary click would wait too patiently.
 */
import type { Page } from '@playwright/test';
import { button, holdBack, openFromMenu, popup, sayOk, title } from './on-screen';
import { expect, test } from './simulator';

/**
 * Scoped to the open dialog, so that a button of the same name on the page beneath is not taken.
 */
const menuEntry = (page: Page, name: string) => button(page.getByRole('dialog'), name);
const home = (page: Page) => page.locator('app-dashboard');

/**
 * Works only while the session is in the US region, since the label of the entry names the current
 * one.
 */
async function openMenuOfRegions(page: Page): Promise<void> {
  await button(page, 'Menu').click();
  await button(page, 'Region: US').click();
}

test.describe('the add menu', () => {
  // Each pair becomes a test of its own. An array in toHaveText fixes the number and the order of
  // the buttons, so rita must see Home and nothing else.
  for (const [user, entries] of [
    ['anna', ['Add Network', 'Add AP', 'Add Guest', 'Add DPSK User', 'Home']],
    ['rita', ['Home']],
  ] as const) {
    test(`offers ${user} ${entries.join(', ')}`, async ({ page, signedIn }) => {
      await signedIn(user);
      await button(page, 'More options').click();
      await expect(page.getByRole('dialog').getByRole('button')).toHaveText(entries);
    });
  }

  test('leads to the forms, and home again', async ({ page, signedIn }) => {
    await signedIn('anna');
    await button(page, 'More options').click();
    await menuEntry(page, 'Add AP').click();
    await expect(page.getByRole('heading', { name: 'Choose Venue' })).toBeVisible();
    await button(page, 'Close').click();
    await expect(home(page)).toBeVisible();
    await button(page, 'More options').click();
    await button(page, 'Home').click();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(home(page)).toBeVisible();
  });

  test('says why no DPSK user can be added', async ({ page, signedIn }) => {
    await signedIn('nina');
    await button(page, 'More options').click();
    await menuEntry(page, 'Add DPSK User').click();
    await expect(popup(page)).toContainText('DPSK Passphrase cannot be added because there are no DPSK Networks.');
    await expect(popup(page)).toContainText('To add DSPK Network use Vantel Cloud Portal.');
    await sayOk(page);
    await expect(popup(page)).toBeHidden();
    await expect(home(page)).toBeVisible();
  });

  test('asks for the kind of network where there is LTE', async ({ page, signedIn }) => {
    await signedIn('lena');
    await button(page, 'More options').click();
    await menuEntry(page, 'Add Network').click();
    await button(page, 'LTE').click();
    await expect(page.getByRole('textbox', { name: 'PLMN ID' })).toBeVisible();
    // Nothing was entered: nothing is asked.
    await button(page, 'Close').click();
    await expect(home(page)).toBeVisible();
  });
});

test.describe('the region of the session', () => {
  test('changes at once, and is not kept', async ({ page, signedIn }) => {
    await signedIn('anna');
    const storedRegion = () => page.evaluate(() => localStorage.getItem('zpxBaseUrl'));
    // Read before the change, so that the end of the test can show that the stored address is
    // still the same, although the session already shows Fjord Hotel in Europe.
    const before = await storedRegion();
    await openMenuOfRegions(page);
    await page.getByRole('radio', { name: 'Europe' }).click();
    await expect(page.getByRole('img', { name: 'Vantel Cloud EU' })).toBeVisible();
    await button(page, 'Menu').click();
    await expect(button(page, 'Region: EU')).toBeVisible();
    await expect(page.getByRole('dialog', { name: 'Menu' })).toContainText('Fjord Hotel');
    expect(await storedRegion()).toBe(before);
  });

  test('ends on the sign-in page when the account has none there', async ({ page, signedIn }) => {
    await signedIn('rita');
    await openMenuOfRegions(page);
    await page.getByRole('radio', { name: 'Europe' }).click();
    await expect(page.getByText('Something went wrong. Please try again later')).toBeVisible();
    await sayOk(page);
    await expect(page.getByLabel('Username')).toBeVisible();
  });
});

test.describe('getting around', () => {
  test('the side menu opens the lists, and the way back leads home', async ({ page, signedIn }) => {
    await signedIn('anna');
    await button(page, 'Menu').click();
    await button(page, 'Venues').click();
    await expect(page.getByRole('dialog', { name: 'Menu' })).toBeHidden();
    await expect(page.locator('app-venues-list')).toBeVisible();
    await button(page, 'Back').click();
    await expect(home(page)).toBeVisible();
    // Home is the end of the way back, so its header has no Back button.
    await expect(button(page, 'Back')).toBeHidden();
  });

  for (const menu of ['Menu', 'More options']) {
    test(`the back key and a tap beside it close "${menu}"`, async ({ page, signedIn }) => {
      await signedIn('anna');
      const dialog = page.getByRole('dialog', { name: menu });
      await button(page, menu).click();
      await expect(dialog).toBeVisible();
      // Going back in the history stands for the back key. It must close the menu and stay on the
      // dashboard.
      await page.evaluate(() => window.history.back());
      await expect(dialog).toBeHidden();
      await button(page, menu).click();
      await expect(dialog).toBeVisible();
      // A single touch may come while the menu is still moving, so the tap is repeated until the
      // dialog is hidden. isHidden answers at once and doesn't wait by itself, which leaves the
      // repeating to toPass.
      await expect(async () => {
        await page.touchscreen.tap(360, 800);
        expect(await dialog.isHidden()).toBe(true);
      }).toPass();
      await expect(home(page)).toBeVisible();
    });
  }

  test('the second of two fast taps does nothing', async ({ page, signedIn }) => {
    const tapTwice = async (name: string) => {
      // A trial click waits until the button is steady and can be hit, but doesn't press it. The
      // two touches then go to fixed coordinates without any waiting, so the second one hits
      // whatever lies there by then.
      await button(page, name).click({ trial: true });
      const { x, y } = (await button(page, name).boundingBox())!;
      await page.touchscreen.tap(x + 22, y + 22);
      await page.touchscreen.tap(x + 22, y + 22);
    };
    await signedIn('anna');
    await tapTwice('7 Alarms');
    await expect(page.getByRole('heading', { name: 'Alarms', exact: true })).toBeVisible();
    await button(page, 'Back').click();
    const menu = page.getByRole('dialog', { name: 'More options' });
    await tapTwice('More options');
    // The menu has to be open after both touches: the second may neither close it nor choose an
    // entry.
    await expect(menu).toBeVisible();
    await menuEntry(page, 'Add AP').click();
    await expect(page.getByRole('heading', { name: 'Choose Venue' })).toBeVisible();
    await tapTwice('Close');
    await expect(home(page)).toBeVisible();
    // The second touch on Close can reach the page that appears beneath it, and must not open the
    // menu there.
    await expect(menu).toBeHidden();
    await button(page, 'Menu').click();
    await button(page, 'Administration').click();
    await tapTwice('Vantel Support Access');
    // The switch is waited for until it is enabled. Only then does its state show that the second
    // touch didn't turn it on.
    await expect(page.getByRole('switch', { name: 'Allow Vantel Support Access' })).toBeEnabled();
    await expect(page.getByRole('switch', { name: 'Allow Vantel Support Access' })).not.toBeChecked();
  });

  test('a page takes no more taps once the next one is on its way, but the header does', async ({ page, signedIn }) => {
    await signedIn('anna');
    await openFromMenu(page, 'About');
    // While the scripts of the first page are held back, neither a click nor the Enter key on the
    // other entry may count; Privacy Policy is still what opens.
    const letGo = await holdBack(page, /\.js$/);
    await button(page, 'Vantel Cloud Privacy Policy').click();
    await button(page, 'Vantel Cloud Terms & Conditions').click();
    await button(page, 'Vantel Cloud Terms & Conditions').press('Enter');
    letGo();
    await expect(title(page)).toHaveText('Privacy Policy');
    await button(page, 'Back').click();
    // This time nothing is let go, so the next page can't arrive, and Back in the header has to
    // work without it.
    await holdBack(page, /\.js$/);
    await button(page, 'Vantel Cloud Terms & Conditions').click();
    await button(page, 'Back').click();
    await expect(home(page)).toBeVisible();
  });

  test('a popup takes the place of an open menu', async ({ page, signedIn, steer }) => {
    await signedIn('anna');
    await button(page, 'Menu').click();
    await steer('POST', 'expire', {});
    // The session has ended on the server, but the page learns of it only when its clock has moved
    // on by 15 minutes. The popup must then be within reach although the menu was open.
    await page.clock.fastForward('15:00');
    await sayOk(page);
    await expect(page.getByLabel('Username')).toBeVisible();
  });

  test('everything in the header is large enough for a thumb', async ({ page, signedIn }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    await signedIn('anna');
    const targets = page.locator('ion-header').getByRole('button');
    // Waiting for the four buttons comes first, because evaluateAll measures what is there and
    // doesn't wait.
    await expect(targets).toHaveCount(4);
    // As laid out: what is measured on screen while the page slides in is rounded.
    const sizes = await targets.evaluateAll((buttons: HTMLElement[]) =>
      buttons.map(({ offsetWidth, offsetHeight }) => Math.min(offsetWidth, offsetHeight)),
    );
    // The shorter side of each button counts: one of 60 by 40 pixels would give 40 and fail.
    expect(Math.min(...sizes)).toBeGreaterThanOrEqual(44);
  });
});
