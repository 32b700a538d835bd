/*
 * Prints each measured figure beside its budget. The large tenant is measured first, without a
 * browser. Then a simulator serves dist/app and one browser opens the pages, so the app must be
 * built beforehand. The measurements run strictly one after another, as two at once would slow
 * each other. Their figures go through `report`, which sets the exit code that the last lines
 * read.
 */
import { availableParallelism, loadavg } from 'node:os';
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from '@playwright/test';
import { createSimulator } from '../simulator/server';
import { measureDragging } from './bench-dragging';
import { LONGEST_SIGN_IN, measurePass, measureSignIn } from './bench-signed-in';
import { measureDetails, measureTaps, ROUNDS } from './bench-taps';
import { measureTenant } from './bench-tenant';
import { findChromium } from './chromium.mjs';
import { median } from './median';

/**
 * Measured before the simulator and the browser start, so neither takes processor time from it.
 */
const { timesParse, bytesPerAp, lookupTime } = await measureTenant();
report('preparing the large tenant, in times of JSON.parse', timesParse, 'x', 3);
report('what the rows of a list ask while drawn', lookupTime, 'ms', 0.2);
console.log(`memory held per AP: ${Math.round(bytesPerAp)} bytes`);

const simulator = createSimulator({ appFolder: 'dist/app', log: () => undefined });
// Port 0 lets the system pick a free one, so the pages take their address from the simulator.
await simulator.listen(0, '127.0.0.1');
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  // Each page made this way has a browser context of its own: no storage or cache passes from one
  // measurement to the next.
  const openPage = () => browser.newPage({ baseURL: simulator.address, viewport: { width: 390, height: 844 } });
  const page = await openPage();
  const { code, font, texts } = await firstLoad(page);
  report('first load up to the sign-in page, scripts and styles', code, 'kB', 200);
  console.log(`  without the font (${Math.round(font)} kB) and the texts (${Math.round(texts)} kB)`);
  // Goes on with the page of `firstLoad`, which still shows the sign-in page.
  report('a tap answers', await tapAnswer(page), 'ms', 100);
  report('sign-in to a usable dashboard, slow replies', await measureSignIn(await openPage()), 'ms', LONGEST_SIGN_IN);
  report('a details screen stands from memory', await measureDetails(await openPage()), 'ms', 100);
  report('one change-detection pass with a full list', await measurePass(await openPage()), 'ms', 1);

  console.log('\nOn a phone six times slower, on a thin line:');
  const { taps, wayBack, heap } = await measureTaps(await openPage());
  for (const { name, first, later, budget } of taps) {
    console.log(`${name}: ${Math.round(first)} ms at the first tap, ${Math.round(later)} ms later`);
    // 300 ms at first and 100 ms later make 3.00 x. The speed of the machine cancels out, so this
    // may fail the run.
    report('  the first tap, in times of a later one', first / later, 'x', budget);
  }
  report('back to the dashboard', wayBack, 'ms', 200);
  console.log(`Heap after ${ROUNDS} rounds: ${(heap.last / 1e6).toFixed(1)} MB`);
  report('  in times of that after the first round', heap.last / heap.first, 'x', 1.5);
  report('a frame while an AP is dragged among 40', await measureDragging(await openPage()), 'ms', 17);
} finally {
  // Also reached when a measurement throws; the error goes on after both are closed.
  await browser.close();
  await simulator.close();
}
// Still unset if only times were over budget, so the hint is then left out.
if (process.exitCode) {
  const load = `${loadavg()[0]!.toFixed(1)} on ${availableParallelism()} cores`;
  console.log(`\nOver budget. The load was ${load}: on a busy machine, measure again before you look for a cause.`);
}

/** Times depend on the machine, so only a ratio or a size makes the benchmark fail. */
function report(name: string, figure: number, unit: 'kB' | 'ms' | 'x', budget: number): void {
  // A figure that just meets its budget passes. The unrounded one is compared: 200.3 kB prints as
  // 200 and is still over.
  const isOver = figure > budget;
  const rounded = figure < 10 ? figure.toFixed(2) : Math.round(figure);
  console.log(`${name}: ${rounded} ${unit}, budget ${budget} ${unit}${isOver ? ' – OVER BUDGET' : ''}`);
  // Only sets the code instead of exiting, so the remaining measurements still run.
  if (isOver && unit !== 'ms') process.exitCode = 1;
}

/** In kB, gzipped, but for what is loaded ahead once the sign-in page is made. */
async function firstLoad(page: Page): Promise<Record<'code' | 'font' | 'texts', number>> {
  // The handler can't wait for a body, so the promises are kept, and `sizeOf` awaits those it
  // needs.
  const bodies = new Map<string, Promise<Buffer>>();
  page.on('response', (response) => void bodies.set(response.url(), response.body()));
  // Runs before the page's own scripts, so the app already finds the wrapped function. The mark is
  // set when the app creates its sign-in element.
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
    // What counts is when a request began: with the mark at 450 ms, a file asked for at 300 ms is
    // needed, one at 500 ms is not.
    return files.filter(({ startTime }) => startTime < made!.startTime).map(({ name }) => name);
  });
  const sizeOf = async (kind: RegExp) => {
    const files = await Promise.all(needed.filter((name) => kind.test(name)).map((name) => bodies.get(name)!));
    // Each file is compressed by itself: 60,000 and 30,000 bytes make 90 kB.
    return files.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1000;
  };
  return { code: await sizeOf(/\.(js|css)$/), font: await sizeOf(/\.woff2$/), texts: await sizeOf(/en\.json$/) };
}

/** From the tap to the next drawn picture in which the page has changed, at its median. */
async function tapAnswer(page: Page): Promise<number> {
  await page.locator('#splash-screen-container').waitFor({ state: 'hidden' });
  const times: number[] = [];
  for (let tap = 0; tap < 9; tap++) {
    // Not awaited yet: the promise resolves only after the click below, so waiting here would
    // never end.
    const answered = page.evaluate(
      () =>
        new Promise<number>((resolve) => {
          let tapped = 0;
          // In the capture phase this comes before the handlers of the button itself, so their
          // work is part of the time.
          document.addEventListener('pointerdown', () => (tapped = performance.now()), { once: true, capture: true });
          const changes = new MutationObserver(() => {
            // Changes before the tap, such as those from hovering, don't count.
            if (!tapped) return;
            changes.disconnect();
            // A frame callback runs before the picture is drawn, a timer set in it afterwards.
            requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tapped)));
          });
          changes.observe(document.body, { subtree: true, childList: true, attributes: true });
        }),
    );
    // The name changes with each tap, so the pattern takes both.
    await page.getByRole('button', { name: /(Show|Hide) password/ }).click();
    times.push(await answered);
  }
  return median(times);
}
