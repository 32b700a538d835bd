import { screens } from '../src/app/screens';
import { addressOf, paramsFor } from '../src/navigation/screen-address';
import { expect, test } from './simulator';

test('the splash fades and the sign-in page stands there', async ({ page }) => {
  await page.goto('/');
  const splash = page.locator('#splash-screen-container');
  await expect(page.getByLabel('Username')).toBeAttached();
  await expect(splash).toBeVisible();
  await page.clock.runFor(4000);
  await expect(splash).toBeHidden();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  expect(new URL(page.url()).hash).toBe('#/login');
});

test('every screen opens by its address, and says its name while it is not built', async ({ page }) => {
  const names = Object.keys(screens).filter((name) => !screens[name]!.abstract);
  expect(names).toHaveLength(67);
  await page.goto('/');
  for (const name of names) {
    const address = addressOf(screens, name, paramsFor(screens, name, { id: 'Main Hall/1' }));
    await page.goto(`/#${address}`);
    if (name === 'login') await expect(page.getByLabel('Username')).toBeAttached();
    else await expect(page.locator('ion-content').getByText(name, { exact: true })).toBeAttached();
    expect(new URL(page.url()).hash).toBe(`#${address}`);
  }
});

test('the browser’s back button is the app’s own, and leaves the page from the dashboard', async ({ page }) => {
  await page.goto('data:text/html,before');
  await page.goto('/#/app/settings');
  await expect(page.getByText('app.settings')).toBeAttached();
  await page.evaluate(() => window.history.back());
  await expect.poll(() => page.evaluate(() => window.history.state as string)).toBe('app');
  await expect(page.getByText('app.settings')).toBeAttached();

  await page.goto('/#/app/dashboard');
  await expect(page.getByText('app.dashboard')).toBeAttached();
  await page.evaluate(() => window.history.back());
  await expect(page.getByText('before')).toBeVisible();
});

test('the stored flag starts the build of the previous release', async ({ page }) => {
  const isPrevious = () =>
    page.evaluate(() =>
      (window as never as Record<string, { isPreviousBundleImported(): boolean }>)[
        'PreviousReleaseBundleHelper'
      ]!.isPreviousBundleImported(),
    );
  await page.goto('/');
  expect(await isPrevious()).toBe(false);
  await page.evaluate(() => localStorage.setItem('shouldInjectPreviousReleaseBundle', 'true'));
  await page.reload();
  expect(await isPrevious()).toBe(true);
  await expect(page.getByLabel('Username')).toBeAttached();
  await page.evaluate(() => localStorage.setItem('shouldInjectPreviousReleaseBundle', 'TRUE'));
  await page.reload();
  expect(await isPrevious()).toBe(false);
});
