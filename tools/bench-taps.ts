import type { Locator, Page } from '@playwright/test';
import { signIn } from './bench-signed-in';
import { median } from './median';
import { timeTap } from './time-tap';

/** A phone in a hotel's corridor: six times slower than this machine, on a thin line. */
const SLOWDOWN = 6;
const LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 };
export const ROUNDS = 10;
/** People look at a page before they tap, and longer when they see it for the first time. */
const FIRST_LOOK_MS = 3000;
const LOOK_MS = 500;
/** How many times as long the first tap may take as a later one. The AP of an alarm may have to be asked for. */
const BUDGETS = { Venues: 2, Filter: 2, APs: 2, 'The source of an alarm': 5 };

/** From the tap until what it opens is drawn, in ms: the first time since the sign-in, and later at its median. */
interface Tap {
  name: string;
  first: number;
  later: number;
  budget: number;
}

/** Goes from the dashboard to its neighbours and back, again and again. */
export async function measureTaps(
  page: Page,
): Promise<{ taps: Tap[]; wayBack: number; heap: Record<'first' | 'last', number> }> {
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Network.enable');
  await cdp.send('Network.emulateNetworkConditions', LINE);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const heldBytes = async () => {
    await cdp.send('HeapProfiler.collectGarbage');
    return (await cdp.send('Runtime.getHeapUsage')).usedSize;
  };

  await signIn(page, 'anna');
  const first = await goRound(page, FIRST_LOOK_MS);
  const heapAtFirst = await heldBytes();
  const rounds: Awaited<ReturnType<typeof goRound>>[] = [];
  while (rounds.length < ROUNDS) rounds.push(await goRound(page, LOOK_MS));
  const later = (name: keyof (typeof rounds)[number]) => median(rounds.map((times) => times[name]));
  const names = Object.keys(BUDGETS) as (keyof typeof BUDGETS)[];
  return {
    taps: names.map((name) => ({ name, first: first[name], later: later(name), budget: BUDGETS[name] })),
    wayBack: later('wayBack'),
    heap: { first: heapAtFirst, last: await heldBytes() },
  };
}

/** Screens to come add their taps here. */
async function goRound(page: Page, lookMs: number): Promise<Record<keyof typeof BUDGETS | 'wayBack', number>> {
  const seeAll = (heading: RegExp) =>
    page
      .locator('app-dashboard app-list-card-view', { has: page.getByRole('heading', { name: heading }) })
      .getByRole('button', { name: 'See All' });
  const filter = page.getByRole('button', { name: 'Filter' });
  const source = page.locator('app-dashboard .source').first();
  const back = page.getByRole('button', { name: 'Back', exact: true });

  const tap = async (button: Locator, shown: string) => {
    await button.scrollIntoViewIfNeeded();
    await page.waitForTimeout(lookMs);
    return timeTap(page, button, shown);
  };
  const Venues = await tap(seeAll(/Venues/), 'app-venues-list .row-name');
  const Filter = await tap(filter, 'app-sort-and-filter ion-content');
  await tap(back, 'app-venues-list .row-name');
  const wayBack = await tap(back, 'app-dashboard .row-name');
  const APs = await tap(seeAll(/APs/), 'app-aps-list .row-name');
  await tap(back, 'app-dashboard .row-name');
  const alarmSource = await tap(source, 'app-ap-details .top-card-name');
  await tap(back, 'app-dashboard .row-name');
  return { Venues, Filter, APs, 'The source of an alarm': alarmSource, wayBack };
}

/** From a tap on a row of the dashboard until the whole details screen is drawn from memory, in ms: the slower kind's median. */
export async function measureDetails(page: Page): Promise<number> {
  await signIn(page, 'anna');
  const medians: number[] = [];
  for (const [name, shown] of [
    ['Main Hall', 'app-venue-details .tiles > button'],
    ['AP-1', 'app-ap-details .tiles > button'],
    ['Staff', 'app-network-details .tiles > button'],
  ] as const) {
    const row = page.locator('app-dashboard .row', { has: page.getByText(name, { exact: true }) }).first();
    const times: number[] = [];
    while (times.length < ROUNDS) {
      await row.scrollIntoViewIfNeeded();
      await page.waitForTimeout(LOOK_MS);
      times.push(await timeTap(page, row, shown));
      await page.waitForTimeout(LOOK_MS);
      await timeTap(page, page.getByRole('button', { name: 'Back', exact: true }), 'app-dashboard .row-name');
    }
    medians.push(median(times));
  }
  return Math.max(...medians);
}
