import { expect, test as base, type Page } from '@playwright/test';
import { createSimulator } from '../simulator/server';

/** Wednesday, 7 January 2026, 10:15 in Berlin: the moment for which the demo world is laid out. */
const demoMoment = new Date('2026-01-07T09:15:00Z');

export interface Steps {
  /** Steers the simulator, as its README says: `steer('POST', 'expire', {})`. */
  steer: (method: string, path: string, body?: unknown) => Promise<unknown>;
  /** The page of somebody who has consented and chosen a region before, with the sign-in form on it. */
  signInPage: Page;
  /** Signs a user of the demo world in, such as 'anna', and ends on the home screen. */
  signedIn: (user: string) => Promise<void>;
}

/** A journey's page opens the app from a simulator of its own worker, with both clocks at the demo moment. */
export const test = base.extend<Steps, { address: string }>({
  address: [
    async ({}, use) => {
      const simulator = createSimulator({ appFolder: 'dist/app', now: demoMoment, log: () => undefined });
      await simulator.listen(0, '127.0.0.1');
      await use(simulator.address);
      await simulator.close();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ address }, use) => use(address),
  steer: async ({ address }, use) =>
    use(async (method, path, body) => {
      const headers = { 'Content-Type': 'application/json' };
      const reply = await fetch(`${address}/_sim/${path}`, { method, headers, body: JSON.stringify(body) });
      if (!reply.ok) throw new Error(`${method} ${path}: ${await reply.text()}`);
      return reply.json();
    }),
  page: async ({ page, steer }, use) => {
    await steer('POST', 'reset', { now: demoMoment });
    await page.clock.install({ time: demoMoment });
    const blocked: string[] = [];
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) blocked.push(message.text());
    });
    await use(page);
    expect(blocked, 'What the start page lets nobody load or run').toEqual([]);
  },
  signInPage: async ({ page }, use) => {
    await skipFirstQuestions(page);
    await page.goto('/');
    await use(page);
  },
  signedIn: async ({ signInPage }, use) =>
    use(async (user) => {
      await signIn(signInPage, user);
      await signInPage.waitForURL(/#\/app\//);
    }),
});

/** As a second administrator does. The address is that below the tenant. */
export async function deleteElsewhere(page: Page, path: string): Promise<void> {
  const address = `/na/t/heron/api/running/tenants/tenant/heron/${path}`;
  expect((await page.request.delete(address)).ok()).toBe(true);
}

/** The next load of the page is that of somebody who has consented and chosen a region before. */
export async function skipFirstQuestions(page: Page): Promise<void> {
  await page.addInitScript(() => {
    localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true');
    localStorage.setItem('isHostingRegionSelected', 'true');
  });
}

export async function signIn(page: Page, user: string, password = 'demo'): Promise<void> {
  const form = page.locator('app-login');
  await form.getByLabel('Username').fill(`${user}@example.com`);
  await form.getByLabel('Password', { exact: true }).fill(password);
  await expect(page.getByRole('button', { name: 'Sign in', exact: true })).toBeEnabled();
  // The splash still lies over the page, and only keeps fingers away.
  await form.getByLabel('Password', { exact: true }).press('Enter');
}

export { expect };
