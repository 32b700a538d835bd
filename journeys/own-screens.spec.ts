import type { Page } from '@playwright/test';
import { expect, test } from './simulator';

const ERROR = 'Problem occurred. Please try again later.';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const popup = (page: Page) => page.locator('ion-modal');

/** Opens a screen from the side menu. */
async function choose(page: Page, item: string): Promise<void> {
  await button(page, 'Menu').click();
  await button(page, item).click();
  await expect(page.locator('ion-title')).toContainText(item);
}

test('another default region is kept, and the session goes on there', async ({ signInPage, signedIn }) => {
  await signedIn('anna');
  await choose(signInPage, 'Settings');
  await button(signInPage, 'Default Region United States').click();
  await expect(signInPage.getByRole('radio', { name: 'United States' })).toBeChecked();
  await signInPage.getByRole('radio', { name: 'Europe' }).click();
  await button(signInPage, 'SELECT').click();

  await signInPage.waitForURL('#/app/dashboard');
  await button(signInPage, 'Menu').click();
  await expect(signInPage.getByRole('dialog').getByText('Fjord Hotel')).toBeVisible();
  expect(await signInPage.evaluate(() => localStorage.getItem('zpxBaseUrl'))).toMatch(/\/eu\/zpx-server\/$/);
  await button(signInPage, 'Settings').click();
  await expect(button(signInPage, 'Default Region Europe')).toBeVisible();
});

test('support access stays as it was set, and can only be set by those who may', async ({
  signInPage,
  signedIn,
  steer,
}) => {
  const access = signInPage.getByRole('switch', { name: 'Allow Vantel Support Access' });
  const open = async () => {
    await choose(signInPage, 'Administration');
    await button(signInPage, 'Vantel Support Access').click();
  };
  await signedIn('anna');
  await open();
  await steer('POST', 'faults', { method: 'POST', path: 'invite-support', status: 500 });
  await access.click();
  await expect(popup(signInPage)).toHaveText(`${ERROR} OK`);
  await button(signInPage, 'OK').click();
  await expect(access).not.toBeChecked();
  await access.click();
  await expect(access).toBeChecked();

  await signInPage.reload();
  await signedIn('anna');
  await open();
  await expect(access).toBeChecked();
  await expect(access).toBeEnabled();

  await signInPage.reload();
  await signedIn('rita');
  await open();
  await expect(access).toBeChecked();
  await expect(access).toBeDisabled();
});

test('feedback is sent, or stays to be sent again', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await choose(signInPage, 'Send Feedback');
  const field = signInPage.getByRole('textbox', { name: 'Send us your feedback and help us improve' });
  await expect(button(signInPage, 'Send')).toBeDisabled();
  await field.fill('More light');

  await steer('POST', 'faults', { method: 'POST', path: 'send-feedback', body: { 'action result': 'FAILED' } });
  await button(signInPage, 'Send').click();
  await expect(popup(signInPage)).toHaveText(`${ERROR} OK`);
  await button(signInPage, 'OK').click();
  await expect(field).toHaveValue('More light');

  await button(signInPage, 'Send').click();
  await expect(popup(signInPage)).toHaveText('Thank you for sending us your feedback OK');
  await button(signInPage, 'OK').click();
  await signInPage.waitForURL('#/app/dashboard');
  await choose(signInPage, 'Send Feedback');
  await expect(field).toHaveValue('');
});

test('a second tap on "Send" neither sends again nor closes the thanks unread', async ({
  signInPage,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  await choose(signInPage, 'Send Feedback');
  await signInPage.getByRole('textbox').fill('More light');
  await steer('POST', 'faults', { method: 'POST', path: 'send-feedback', delay: 100 });
  const { x, y } = (await button(signInPage, 'Send').boundingBox())!;
  // What a tap would hit there, picture by picture, until the popup has come up.
  const hits = signInPage.evaluate(
    ([left, top]) =>
      new Promise((resolve) => {
        const found = new Set<string | undefined>();
        const look = () => {
          found.add(document.elementFromPoint(left, top)?.closest('ion-button')?.textContent.trim());
          if (document.querySelector('ion-modal:not(.overlay-hidden)')) resolve([...found]);
          else requestAnimationFrame(look);
        };
        document.addEventListener('click', () => requestAnimationFrame(look), { once: true });
      }),
    [x + 10, y + 10] as const,
  );
  await button(signInPage, 'Send').click();
  expect(await hits).toEqual([undefined]);
  await button(signInPage, 'OK').click();
  await signInPage.waitForURL('#/app/dashboard');
});

test('the about page names the versions that are in use', async ({ signInPage, signedIn, steer }) => {
  await signedIn('anna');
  await choose(signInPage, 'About');
  await expect(signInPage.getByText('2.0.10')).toBeVisible();
  await expect(signInPage.getByText('18.02 (Build 345)')).toBeVisible();
  await expect(signInPage.getByText('© 2026')).toBeVisible();
  await button(signInPage, 'Back').click();

  await steer('POST', 'faults', { method: 'GET', path: 'version-info', status: 500 });
  await choose(signInPage, 'About');
  await expect(signInPage.getByText('N/A')).toBeVisible();
  await button(signInPage, 'Vantel Cloud Privacy Policy').click();
  await expect(signInPage.locator('ion-title')).toContainText('Privacy Policy');
});
