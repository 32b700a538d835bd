/*
 * Measures how smoothly an AP can be dragged over a crowded floor plan. It fills the plan through
 * the service, signs in again, opens the editor and slows the processor down. Then the page
 * records frame times while the mouse keeps moving a marker, and the median is returned.
 */
import type { Page } from '@playwright/test';
import { signIn } from './bench-signed-in';
import { median } from './median';

const APS_ON_PLAN = 40;
const FIRST_SERIAL_NUMBER = 501700007000;
const FRAMES = 120;
/** A phone is so much slower than this machine. */
const SLOWDOWN = 6;

/** What a frame takes at its median, in ms, while a finger drags an AP over a floor plan with 40 of them. */
export async function measureDragging(page: Page): Promise<number> {
  await signIn(page, 'anna');
  // Seven are there.
  for (let number = 8; number <= APS_ON_PLAN; number++) {
    // Spreads the markers over ten columns: number 8 lands at 6800, 720 and number 40 at 400,
    // 3600.
    const place = { 'floor-name': 'Ground_Floor_f01', 'x-loc': (number % 10) * 800 + 400, 'y-loc': number * 90 };
    const ap = {
      'serial-number': String(FIRST_SERIAL_NUMBER + number),
      'provisioning-data': { name: `AP ${number}` },
      metadata: { 'location-info': { 'pixel-location': place } },
      type: 'wifi',
    };
    const reply = await page.request.post(
      '/na/t/heron/api/running/tenants/tenant/heron/venues/venue/Main_Hall_v01/aps',
      { data: { ap } },
    );
    // Playwright does not throw for an error status by itself.
    if (!reply.ok()) throw new Error(await reply.text());
  }
  // Loads the tenant anew, now with the added APs.
  await signIn(page, 'anna');
  await page.locator('app-dashboard .source', { hasText: 'Lobby-AP-7' }).click();
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  const marker = page.locator('app-ap-placing .marker.placed');
  // A trial waits until the marker can be clicked, but does not click it.
  await marker.click({ trial: true });
  if ((await page.locator('app-ap-placing .marker').count()) !== APS_ON_PLAN) throw new Error('There are not all APs');

  // Only from here on, so the preparation runs at full speed.
  await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  // Not awaited yet: it waits in the page for the first pointer movement, which comes from below.
  // It takes 121 timestamps to get 120 differences.
  const frames = page.evaluate(async (count) => {
    await new Promise((resolve) => document.addEventListener('pointermove', resolve, { once: true }));
    const times: number[] = [];
    while (times.length <= count) times.push(await new Promise<number>((resolve) => requestAnimationFrame(resolve)));
    return times.slice(1).map((end, index) => end - times[index]!);
  }, FRAMES);
  const { x, y } = (await marker.boundingBox())!;
  await page.mouse.move(x + 12, y + 16);
  await page.mouse.down();
  let isDragging = true;
  void frames.then(() => (isDragging = false));
  // Swings between 50 and 350 pixels across until the frames are counted, so that there is
  // movement during each of them.
  for (let step = 1; isDragging; step++) await page.mouse.move(200 + 150 * Math.sin(step / 20), 480);
  await page.mouse.up();
  return median(await frames);
}
