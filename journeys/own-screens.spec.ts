/*
 * Goes through the settings, support access, feedback and about screens of a signed-in user,
 * starting from the menu. Faults are handed to the simulator with steer shortly before the step
 * that should run into them, so that signing in still works. After a failure the tests look at
 * what the app kept, and where it should go through they make the same step again without a fault.
 */
import { button, ERROR, openFromMenu, popup, sayOk, title } from './on-screen';
import { expect, signIn, test } from './simulator';

test('another default region is kept, and the session goes on there', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Settings');
  await button(page, 'Default Region United States').click();
  await expect(page.getByRole('radio', { name: 'United States' })).toBeChecked();
  await page.getByRole('radio', { name: 'Europe' }).click();
  await button(page, 'SELECT').click();

  await page.waitForURL('#/app/dashboard');
  await button(page, 'Menu').click();
  await expect(page.getByRole('dialog').getByText('Fjord Hotel')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('zpxBaseUrl'))).toMatch(/\/eu\/zpx-server\/$/);
  await button(page, 'Settings').click();
  await expect(button(page, 'Default Region Europe')).toBeVisible();
});

test('a default region to which the session can’t move is not kept', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  const faults = [
    { path: '/eu/zpx-server/user', status: 500 },
    { path: '/eu/t/.*deep', status: 403 },
    { path: '/eu/t/.*deep', drop: true },
  ];
  for (const fault of faults) {
    await openFromMenu(page, 'Settings');
    // From the second round on, this name also proves that the failed move left nothing behind:
    // had Europe been kept, the button would read Default Region Europe.
    await button(page, 'Default Region United States').click();
    await page.getByRole('radio', { name: 'Europe' }).click();
    await steer('POST', 'faults', { method: 'GET', ...fault });
    await button(page, 'SELECT').click();
    await sayOk(page);
    await page.waitForURL(/#\/login/);
    await expect(page.getByLabel('Username')).toHaveCount(1);
    await signIn(page, 'anna');
    await page.waitForURL('#/app/dashboard');
  }
});

test('support access stays as it was set, and can only be set by those who may', async ({ page, signedIn, steer }) => {
  const access = page.getByRole('switch', { name: 'Allow Vantel Support Access' });
  const open = async () => {
    await openFromMenu(page, 'Administration');
    await button(page, 'Vantel Support Access').click();
  };
  await signedIn('anna');
  await open();
  await steer('POST', 'faults', { method: 'POST', path: 'invite-support', status: 500 });
  await access.click();
  await expect(popup(page)).toHaveText(`${ERROR} OK`);
  await sayOk(page);
  await expect(access).not.toBeChecked();
  await access.click();
  await expect(access).toBeChecked();

  // The reload drops what the page had in memory, so the switch must be set from what was kept
  // elsewhere. After the second reload rita sees the same value but can't change it.
  await page.reload();
  await signedIn('anna');
  await open();
  await expect(access).toBeChecked();
  await expect(access).toBeEnabled();

  await page.reload();
  await signedIn('rita');
  await open();
  await expect(access).toBeChecked();
  await expect(access).toBeDisabled();
});

test('feedback is sent, or stays to be sent again', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Send Feedback');
  const field = page.getByRole('textbox', { name: 'Send us your feedback and help us improve' });
  await expect(button(page, 'Send')).toBeDisabled();
  await field.fill('More light');

  // The fault sets no error status; the failure stands in the body, and the app has to read it
  // there and not take the answer for a success.
  await steer('POST', 'faults', { method: 'POST', path: 'send-feedback', body: { 'action result': 'FAILED' } });
  await button(page, 'Send').click();
  await expect(popup(page)).toHaveText(`${ERROR} OK`);
  await sayOk(page);
  await expect(field).toHaveValue('More light');

  await button(page, 'Send').click();
  await expect(popup(page)).toHaveText('Thank you for sending us your feedback OK');
  await sayOk(page);
  await page.waitForURL('#/app/dashboard');
  await openFromMenu(page, 'Send Feedback');
  await expect(field).toHaveValue('');
});

test('a second tap on "Send" neither sends again nor closes the thanks unread', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openFromMenu(page, 'Send Feedback');
  await page.getByRole('textbox').fill('More light');
  await steer('POST', 'faults', { method: 'POST', path: 'send-feedback', delay: 100 });
  // The place is measured before the tap, since the button may be covered afterwards. Ten pixels
  // in from the corner lies inside it.
  const { x, y } = (await button(page, 'Send').boundingBox())!;
  // What a tap would hit there, picture by picture, until the popup has come up.
  const hits = page.evaluate(
    ([left, top]) =>
      new Promise((resolve) => {
        // Gathers the text of the button found at that place in each picture, undefined where
        // there is none. A set keeps each answer once, so ten pictures without a button still give
        // one undefined.
        const found = new Set<string | undefined>();
        const look = () => {
          found.add(document.elementFromPoint(left, top)?.closest('ion-button')?.textContent.trim());
          if (document.querySelector('ion-modal:not(.overlay-hidden)')) resolve([...found]);
          else requestAnimationFrame(look);
        };
        // Looking starts one picture after the tap, so the button as it was before doesn't count.
        document.addEventListener('click', () => requestAnimationFrame(look), { once: true });
      }),
    [x + 10, y + 10] as const,
  );
  await button(page, 'Send').click();
  // Send or OK in the list would mean that a second tap could have hit that button.
  expect(await hits).toEqual([undefined]);
  await sayOk(page);
  await page.waitForURL('#/app/dashboard');
});

test('the about page names the versions that are in use', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await openFromMenu(page, 'About');
  await expect(page.getByText('2.0.10')).toBeVisible();
  await expect(page.getByText('18.02 (Build 345)')).toBeVisible();
  await expect(page.getByText('© 2026')).toBeVisible();
  await button(page, 'Back').click();

  // Set before the page is opened again, so this time the version has to be asked for and can't be
  // had: N/A takes its place.
  await steer('POST', 'faults', { method: 'GET', path: 'version-info', status: 500 });
  await openFromMenu(page, 'About');
  await expect(page.getByText('N/A')).toBeVisible();
  await button(page, 'Vantel Cloud Privacy Policy').click();
  await expect(title(page)).toContainText('Privacy Policy');
});
