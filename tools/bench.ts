import { gzipSync } from 'node:zlib';
import { chromium, type Page } from '@playwright/test';
import { createSimulator } from '../simulator/server';
import { LONGEST_SIGN_IN, measurePass, measureSignIn } from './bench-signed-in';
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
  const openPage = () => browser.newPage({ baseURL: simulator.address, viewport: { width: 390, height: 844 } });
  const page = await openPage();
  report('first load up to the sign-in page', `${Math.round((await firstLoad(page)) / 1000)} kB`, '200 kB');
  report('a tap answers', `${Math.round(await tapAnswer(page))} ms`, '100 ms');

  const signIn = await measureSignIn(await openPage());
  report('sign-in to a usable dashboard, slow replies', `${Math.round(signIn)} ms`, `${LONGEST_SIGN_IN} ms`);
  report(
    'one change-detection pass with a full list',
    `${(await measurePass(await openPage())).toFixed(2)} ms`,
    '1 ms',
  );
} finally {
  await browser.close();
  await simulator.close();
}

function report(name: string, figure: string, budget: string): void {
  console.log(`${name}: ${figure}, budget ${budget}`);
}

/** Bytes of all scripts and styles, gzipped, but for those that are loaded ahead once the sign-in page is made. */
async function firstLoad(page: Page): Promise<number> {
  const bodies = new Map<string, Promise<Buffer>>();
  page.on('response', (response) => {
    if (['script', 'stylesheet'].includes(response.request().resourceType())) {
      bodies.set(response.url(), response.body());
    }
  });
  await page.addInitScript(() => {
    const createElement = document.createElement.bind(document);
    document.createElement = (name: string) => {
      if (name === 'app-login') performance.mark(name);
      return createElement(name);
    };
  });
  await page.goto('/', { waitUntil: 'networkidle' });
  const needed = await page.evaluate(() => {
    const [made] = performance.getEntriesByName('app-login');
    const files = performance.getEntriesByType('resource');
    return files.filter(({ startTime }) => startTime < made!.startTime).map(({ name }) => name);
  });
  const files = await Promise.all(needed.flatMap((name) => bodies.get(name) ?? []));
  return files.reduce((sum, body) => sum + gzipSync(body).length, 0);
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
