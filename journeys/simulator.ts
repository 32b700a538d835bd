import { test as base } from '@playwright/test';
import { createSimulator } from '../simulator/server';

/** Wednesday, 7 January 2026, 10:15 in Berlin: the moment for which the demo world is laid out. */
export const demoMoment = new Date('2026-01-07T09:15:00Z');

/** A journey's page opens the app from a simulator of its own worker, with both clocks at the demo moment. */
export const test = base.extend<object, { address: string }>({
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
  page: async ({ page, address }, use) => {
    await fetch(`${address}/_sim/reset`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ now: demoMoment }),
    });
    await page.clock.install({ time: demoMoment });
    await use(page);
  },
});

export { expect } from '@playwright/test';
