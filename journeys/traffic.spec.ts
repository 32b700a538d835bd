/*
 * Walks through the traffic card on the home screen: its two charts, the tabs that pick the time
 * span, and what stands there without traffic or without an answer. Every test signs a user in,
 * which ends on the home screen, and most then scroll, as the charts wait until they are in sight.
 * Locators are looked up again at each check, so they outlast a redrawn card.
 */
import type { Locator, Page } from '@playwright/test';
import { button } from './on-screen';
import { expect, test } from './simulator';

const volume = (page: Page) => page.getByRole('img', { name: /^Traffic Volume/ });
const clients = (page: Page) => page.getByRole('img', { name: /^Unique Clients/ });
/** The charts are drawn when they come in sight. */
const scrollToCharts = (page: Page) => page.getByRole('heading', { name: 'Unique Clients' }).scrollIntoViewIfNeeded();
/** A tap on what is newest. */
async function tapRightEdge(chart: Locator): Promise<void> {
  // Positions count from the chart's upper left corner, so a chart 350 wide is tapped at 330,
  // halfway down. An invisible chart has no box, and the test would stop here.
  const { height, width } = (await chart.boundingBox())!;
  await chart.tap({ position: { x: width - 20, y: height / 2 } });
}

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

test('the traffic card tells what went through the network, and when', async ({ page, signedIn }) => {
  await signedIn('anna');
  await expect(tab(page, 'Last 24 Hours')).toHaveAttribute('aria-selected', 'true');
  await scrollToCharts(page);
  await expect(volume(page)).toContainText('18:00');
  await tapRightEdge(volume(page));
  for (const line of ['To Client: 57.0 MB', 'From Client: 28.5 MB', 'Total Traffic: 85.5 MB']) {
    await expect(volume(page)).toContainText(line);
  }
  await tapRightEdge(clients(page));
  await expect(clients(page)).toContainText('Clients: 57');

  const fromClient = volume(page).locator('path[fill="#1456AA" i]');
  // Some shapes must be there first, or the count of zero after the tap would prove nothing.
  await expect(fromClient).not.toHaveCount(0);
  await button(page, 'From Client').tap();
  await expect(fromClient).toHaveCount(0);
  await button(page, 'From Client').tap();
  await expect(fromClient).not.toHaveCount(0);

  await tab(page, 'Last 7 Days').tap();
  await expect(tab(page, 'Last 7 Days')).toHaveAttribute('aria-selected', 'true');
  // The demo world stands at 7 January, so 2 January lies within seven days but not within the
  // last 24 hours.
  await expect(volume(page)).toContainText('2 Jan');
  await expect(clients(page)).toContainText('2 Jan');

  await page.getByRole('button', { name: 'Main Hall Networks: 3' }).click();
  await page.waitForURL(/\/venue\//);
  await button(page, 'Back').click();
  // Until then the venue, with tabs of its own, is still sliding away.
  await expect(page.locator('app-venue-details')).toHaveCount(0);
  await expect(tab(page, 'Last 7 Days')).toHaveAttribute('aria-selected', 'true');
  await scrollToCharts(page);
  await expect(volume(page)).toContainText('2 Jan');
});

test('no traffic is not the same as no answer', async ({ page, signedIn, steer }) => {
  await signedIn('nina');
  const card = page.locator('app-chart-card-view');
  await expect(card.getByText('No data to display')).toHaveCount(2);
  await expect(card.getByRole('heading')).toHaveText(['Traffic', 'Traffic Volume', 'Unique Clients']);
  expect((await card.boundingBox())!.height).toBeLessThan(160);

  // Set only now, so that the first load still gets its empty answer and the change of tab meets
  // the fault.
  await steer('POST', 'faults', { method: 'POST', path: 'ap-traffic$', status: 500 });
  await tab(page, 'Last 7 Days').tap();
  await expect(card.getByText('Analytics service is unavailable')).toHaveCount(2);
  await expect(card.getByText('No data to display')).toHaveCount(0);
});

test('after a failure a tap on any tab asks again', async ({ page, signedIn, steer }) => {
  // Has to come before signing in, because the home screen asks for the traffic at once. Nothing
  // takes the fault back later, so the tap succeeds only once it is used up.
  await steer('POST', 'faults', { method: 'POST', path: 'ap-traffic$', status: 500 });
  await signedIn('anna');
  await expect(page.getByText('Analytics service is unavailable')).toHaveCount(2);
  // This tab is the one already chosen, so even a tap that changes no span must ask again.
  await tab(page, 'Last 24 Hours').tap();
  await scrollToCharts(page);
  await expect(volume(page)).toBeVisible();
  await expect(clients(page)).toBeVisible();
  await expect(page.getByText('Analytics service is unavailable')).toHaveCount(0);
});

test('everything on the traffic card is large enough for a thumb', async ({ page, signedIn }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signedIn('anna');
  await scrollToCharts(page);
  await expect(volume(page)).toBeVisible();
  const targets = page.locator('app-chart-card-view').locator('button');
  // Waits for all five, since all() takes whatever is there at that moment.
  await expect(targets).toHaveCount(5);
  for (const target of await targets.all()) {
    const { width, height, x } = (await target.boundingBox())!;
    expect(Math.min(width, height)).toBeGreaterThanOrEqual(44);
    expect(x + width).toBeLessThanOrEqual(320);
  }
});
