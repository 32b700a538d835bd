import { sayOk } from './on-screen';
import { Phone } from './phone';
import { expect, signIn, test } from './simulator';

test('a phone shows what is pushed to it until its user logs out', async ({ page, steer }) => {
  const phone = await Phone.around(page);
  await page.addInitScript(() => {
    localStorage.setItem('isPrivacyPolicyAndTocApproved', 'true');
    localStorage.setItem('isHostingRegionSelected', 'true');
  });
  await page.goto('/');
  await signIn(page, 'anna');
  await page.waitForURL('#/app/dashboard');
  const token = () => page.evaluate(() => localStorage.getItem('notificationRegistrationId'));
  await expect.poll(token).toBe('push-token');

  await phone.tell('PushNotifications.pushNotificationReceived', { body: 'Lobby is offline' });
  await expect(page.getByText('Lobby is offline')).toBeVisible();
  await sayOk(page);

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await page.waitForURL('#/login');
  expect(phone.asked.map(({ name }) => name)).toContain('PushNotifications.unregister');
  expect(await steer('GET', 'requests?method=DELETE&path=mobile-push')).toMatchObject({ requests: [{ status: 204 }] });
});
