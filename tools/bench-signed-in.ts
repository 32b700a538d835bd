import type { Page } from '@playwright/test';
import { median } from './median';
import { timeTap } from './time-tap';

const REPLY_MS = 300;
/** Each is needed for the next: leaving the last session, signing in, the user, the server, the tenant with its regions. */
const REPLIES_OF_SIGN_IN = 5;
export const LONGEST_SIGN_IN = Math.round(REPLIES_OF_SIGN_IN * REPLY_MS * 1.15);

/** From the tap to the rows of the dashboard, in ms, while every reply of the service takes `REPLY_MS`. */
export async function measureSignIn(page: Page): Promise<number> {
  await fillIn(page, 'anna');
  await page.request.post('/_sim/faults', {
    data: { method: '*', path: '^/(na|login)', delay: REPLY_MS, times: 1000 },
  });
  const button = page.getByRole('button', { name: 'Sign in', exact: true });
  const duration = await timeTap(page, button, 'body:not(:has(app-busy-overlay)) app-dashboard .row-name');
  await page.request.delete('/_sim/faults');
  return duration;
}

/** What one change-detection pass takes at its median, in ms, while all 300 venues of the large tenant are drawn. */
export async function measurePass(page: Page): Promise<number> {
  await signIn(page, 'larry');
  await page.locator('app-list-card-view', { hasText: '300 Venues' }).getByRole('button', { name: 'See All' }).click();
  const rows = page.locator('app-venues-list .row');
  while ((await rows.count()) < 300) await rows.last().scrollIntoViewIfNeeded();
  const times = await page.evaluate(async () => {
    // What listens to this event runs in the zone whose end of work makes the app draw itself.
    let zone: { run(work: () => void): void } | undefined;
    const detail = {
      register() {
        zone = (window as unknown as { Zone: { current: typeof zone } }).Zone.current;
      },
    };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
    await new Promise((resolve) => setTimeout(resolve, 500));
    return Array.from({ length: 21 }, () => {
      const start = performance.now();
      for (let pass = 0; pass < 20; pass++) zone!.run(() => undefined);
      return (performance.now() - start) / 20;
    });
  });
  return median(times);
}

/** Completes with the dashboard. */
export async function signIn(page: Page, user: string): Promise<void> {
  await fillIn(page, user);
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  await page.locator('app-dashboard .row-name').first().waitFor();
}

async function fillIn(page: Page, user: string): Promise<void> {
  await page.goto('/');
  await page.evaluate(() => {
    localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true');
    localStorage.setItem('isHostingRegionSelected', 'true');
  });
  await page.reload();
  await page.locator('#splash-screen-container').waitFor({ state: 'hidden' });
  await page.getByLabel('Username').fill(`${user}@example.com`);
  await page.getByLabel('Password', { exact: true }).fill('demo');
}
