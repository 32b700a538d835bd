/*
 * Times a tap with the page's own clock, from the click event to the frame after the awaited
 * element appears.
 */
import type { Locator, Page } from '@playwright/test';

/** From a tap until what it brings is drawn, in ms. `shown` selects that. */
export async function timeTap(page: Page, button: Locator, shown: string): Promise<number> {
  // Not awaited yet: the promise settles only after the tap, so waiting here would hang.
  const duration = page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        let tapped = 0;
        document.addEventListener('click', () => (tapped = performance.now()), { once: true, capture: true });
        const changes = new MutationObserver(() => {
          const found = [...document.querySelectorAll(selector)];
          // Changes before the tap don't count, nor do matches inside something hidden or inert.
          if (!tapped || !found.some((element) => !element.closest('[hidden], [inert]'))) return;
          changes.disconnect();
          // A frame callback runs before painting; the timeout lets the painting go first.
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tapped)));
        });
        changes.observe(document.body, { subtree: true, childList: true, attributes: true });
      }),
    shown,
  );
  await button.click();
  return duration;
}
