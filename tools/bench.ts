import { gzipSync } from 'node:zlib';
import { chromium, type Page } from '@playwright/test';
import { createSimulator } from '../simulator/server';
import { measureTenant } from './bench-tenant';
import { findChromium } from './chromium.mjs';

const { timesParse, bytesPerAp, lookupTime } = await measureTenant();
report('preparing the large tenant', `${timesParse.toFixed(1)}x JSON.parse`, '3x');
report('what the rows of a list ask while drawn', `${lookupTime.toFixed(2)} ms`, '0.2 ms');
console.log(`memory held per AP: ${Math.round(bytesPerAp)} bytes`);

const simulator = createSimulator({ appFolder: 'dist/app', log: () => undefined });
await simulator.listen(0, '127.0.0.1');
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const page = await browser.newPage({ baseURL: simulator.address, viewport: { width: 390, height: 844 } });
  report('first load up to the sign-in page', `${Math.round((await firstLoad(page)) / 1000)} kB`, '200 kB');
  report('a tap answers', `${Math.round(await tapAnswer(page))} ms`, '100 ms');
} finally {
  await browser.close();
  await simulator.close();
}

function report(name: string, figure: string, budget: string): void {
  console.log(`${name}: ${figure}, budget ${budget}`);
}

/** Bytes of all scripts and styles, gzipped. */
async function firstLoad(page: Page): Promise<number> {
  const bodies: Promise<Buffer>[] = [];
  page.on('response', (response) => {
    if (['script', 'stylesheet'].includes(response.request().resourceType())) bodies.push(response.body());
  });
  await page.goto('/', { waitUntil: 'networkidle' });
  await page.getByRole('button', { name: 'Sign in' }).waitFor({ state: 'attached' });
  return (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length, 0);
}

/** From the tap to the next drawn picture in which the page has changed, at its median. */
async function tapAnswer(page: Page): Promise<number> {
  await page.locator('#splash-screen-container').waitFor({ state: 'hidden' });
  const times: number[] = [];
  for (let tap = 0; tap < 9; tap++) {
    const answered = page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          let tapped = 0;
          document.addEventListener('pointerdown', () => (tapped = performance.now()), { once: true, capture: true });
          const changes = new MutationObserver(() => {
            if (!tapped) return;
            changes.disconnect();
            requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tapped)));
          });
          changes.observe(document.body, { subtree: true, childList: true, attributes: true });
        }),
    );
    await page.getByRole('button', { name: /(Show|Hide) password/ }).click();
    times.push(await answered);
  }
  return times.sort((a, b) => a - b)[4]!;
}
