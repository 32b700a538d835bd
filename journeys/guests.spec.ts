/*
 * Lets a signed-in user hand out access: a guest pass in two steps, or a passphrase for a single
 * device. The helpers fill in the first page of a form and stop before it is sent, so that tests
 * can look at the buttons and errors first. The tests then compare the popups with what left the
 * app, which is either the requests that `steer` lists or the calls that the simulated phone has
 * recorded. Failures are set up with `steer` just before the step that is to meet them, and the
 * same step is then repeated to show that the form has survived.
 */
import type { Page } from '@playwright/test';
import { button, chooseBusinessCard, popup, sayOk, title } from './on-screen';
import { Phone } from './phone';
import { expect, test } from './simulator';

const amount = (page: Page) => page.getByRole('textbox', { name: 'Access expires in' });

/**
 * Stays on the first page, because some tests check whether "Next" can be pressed. An empty phone
 * number or address clears the field.
 */
async function enterGuest(page: Page, phoneNumber: string, email = ''): Promise<void> {
  await button(page, 'Add Guest').click();
  await expect(title(page)).toHaveText('Add Guest 1/2');
  await page.getByLabel('Guest Name').fill('Carla Jensen');
  await page.getByLabel('Mobile Phone Number').fill(phoneNumber);
  await page.getByLabel('Email Address').fill(email);
}

async function openDpskUser(page: Page, macAddress: string): Promise<void> {
  await button(page, 'Add DPSK User').click();
  await page.getByLabel('MAC Address').fill(macAddress);
}

async function chooseDevices(page: Page): Promise<void> {
  await button(page, '* Network Select network').click();
  await page.getByRole('radio', { name: 'Devices', exact: true }).click();
  // Waits until the list is gone, so that it can't catch the next tap.
  await expect(popup(page)).toHaveCount(0);
}

test('a guest gets a pass, and the password by SMS', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await enterGuest(page, '+49 151 23456789');
  await page.setViewportSize({ width: 320, height: 568 });
  // The whole number can be read, and lies on its card.
  const field = page.getByLabel('Mobile Phone Number');
  // A difference of 0 means that no part of the number is scrolled out of the field.
  expect(await field.evaluate((input) => input.scrollWidth - input.clientWidth)).toBe(0);
  // The screen is 320 wide here, so the field has to end more than 28 pixels before its right
  // edge.
  expect(await field.evaluate((input) => input.getBoundingClientRect().right)).toBeLessThan(292);
  await button(page, 'Next').click();
  await expect(title(page)).toHaveText('Add Guest 2/2');
  await expect(amount(page)).toHaveValue('7');
  await expect(button(page, 'Days')).toBeVisible();
  await expect(button(page, 'Number of devices: 3')).toBeVisible();

  await button(page, 'Days').click();
  // "Days" is the unit already chosen. Choosing it again must close the list all the same.
  await page.getByRole('radio', { name: 'Days' }).click();
  await expect(popup(page)).toHaveCount(0);
  await amount(page).fill('366');
  await expect(page.getByRole('alert')).toHaveText('Cannot be more than 365 days');
  await page.getByRole('radio', { name: 'Day Pass' }).click();
  // Choosing the kind of pass doesn't lift the limit: 366 days still block the button until the
  // amount is 7 again.
  await expect(button(page, 'Create Guest Pass')).toBeDisabled();
  await amount(page).fill('7');
  await button(page, 'Number of devices: 3').click();
  await page.getByRole('radio', { name: 'Unlimited' }).click();
  await button(page, 'Create Guest Pass').click();
  await expect(popup(page)).toContainText('New password was sent to guest’s phone.');
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toBeVisible();
  // The duration is sent in hours, so 7 days become 7 × 24 = 168. Unlimited devices are sent as
  // "-1", the spaces are gone from the number, and without an address SMS is the only delivery.
  // Arrays must agree in length, so this also proves that a single request was made.
  expect(await steer('GET', 'requests?path=end-user/create')).toMatchObject({
    requests: [
      {
        body: [
          {
            'credential-duration': 168,
            'password-delivery-method': ['sms'],
            identity: { 'mobile-phone-number': '+4915123456789', 'max-devices-per-user': '-1' },
          },
        ],
      },
    ],
  });
});

test('a guest with a national number gets the password by e-mail, too', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await enterGuest(page, '0151 23456789', 'aNa@example.com');
  // With the United States chosen, the number isn't accepted. It becomes valid once the country is
  // Germany, where 0151 turns into +49151.
  await expect(button(page, 'Next')).toBeDisabled();
  await button(page, 'Select Country: United States').click();
  await page.getByRole('searchbox').fill('germ');
  await page.getByRole('radio', { name: 'Germany (+49)' }).click();
  await button(page, 'Next').click();
  await page.getByRole('radio', { name: 'Day Pass' }).click();

  // Affects only the next attempt. The message comes in capitals and is expected on screen in
  // normal writing.
  await steer('POST', 'faults', { method: '*', path: 'end-user/create', body: [{ 'err-msg': 'TOO MANY GUESTS' }] });
  await button(page, 'Create Guest Pass').click();
  await expect(popup(page)).toContainText('Too many guests');
  await sayOk(page);
  await button(page, 'Create Guest Pass').click();
  await expect(popup(page)).toContainText('New password was sent to guest’s phone and Email.');
  // The empty object stands for the refused attempt and matches whatever it contained. The second
  // one shows that the address is sent in small letters and the number with the code of the
  // country in place of its leading zero.
  expect(await steer('GET', 'requests?path=end-user/create')).toMatchObject({
    requests: [
      {},
      { body: [{ identity: { 'email-address': 'ana@example.com', 'mobile-phone-number': '+4915123456789' } }] },
    ],
  });
});

test('a device gets a passphrase, and another one on demand', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openDpskUser(page, 'AA:BB:CC:DD:EE:01');
  await chooseDevices(page);
  await expect(page.getByText('Keyboard-friendly, 12 characters length, expiration 1 month')).toBeVisible();
  await button(page, 'Generate Passphrase').click();
  await expect(popup(page)).toContainText('Passphrase was generated successfully');
  await expect(popup(page)).toContainText('VLAN:-');
  // Kept to compare with the replacement at the end. Its length has to match the 12 characters
  // announced above.
  const passphrase = await popup(page).locator('.passphrase dd').textContent();
  expect(passphrase).toHaveLength(12);
  // Nobody will see the passphrase again: a slip of the finger doesn't close it.
  await page.mouse.click(20, 80);
  await page.keyboard.press('Escape');
  // Finds its button only if the popup has survived both the click beside it and the Escape key.
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toBeVisible();

  // The same address as before, without colons and in small letters. It has to be recognised as
  // existing.
  await openDpskUser(page, 'aabbccddee01');
  await chooseDevices(page);
  await button(page, 'Generate Passphrase').click();
  await expect(popup(page)).toContainText('MAC Address Already Exists');
  // Cancelling must leave the form as it was, because the next line sends it again without filling
  // it in.
  await button(popup(page), 'Cancel').click();
  await expect(popup(page)).toHaveCount(0);
  await button(page, 'Generate Passphrase').click();
  await button(page, 'Replace Passphrase').click();
  // Given as a list, the text may be in one of several popups, so the question before it may still
  // be closing.
  await expect(popup(page)).toContainText(['Passphrase was generated successfully']);
  await expect(popup(page).locator('.passphrase dd')).not.toHaveText(passphrase!);
});

test('the only network for devices is chosen at once, and the phone shares the passphrase', async ({
  signInPage: page,
  signedIn,
}) => {
  // The phone is set up before the reload, so that the app finds it when it starts. Signing in has
  // to wait until after that.
  const phone = await Phone.around(page);
  await page.reload();
  await signedIn('lena');
  await openDpskUser(page, 'AA:BB:CC:DD:EE:02');
  // No list is opened here: with a single network to choose from, it is already filled in.
  await expect(page.locator('app-field-qx')).toContainText('Handhelds');
  await page.getByLabel('Passphrase', { exact: true }).fill('green-lamp');
  await page.getByLabel('VLAN ID').fill('0012');
  await button(page, 'Generate Passphrase').click();
  await button(page, 'Share').click();
  // The VLAN was entered as 0012 and is shown without its leading zeros.
  await expect(popup(page)).toContainText('VLAN-12');
  const shared = phone.asked.find(({ name }) => name === 'Share.share')!.options;
  // Compared as a whole, spaces and line breaks included. The user name was never entered, and its
  // line stays with nothing after the colon.
  expect(shared['text']).toBe(
    `${shared['title']}: \n User Name: \n MAC Address: AA:BB:CC:DD:EE:02\n Passphrase: green-lamp\n` +
      ' Network: Handhelds\n VLAN: VLAN-12\n Expires: Unlimited\n',
  );
});

test('a business card fills in who the guest is', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await enterGuest(page, '', 'nobody@example.com');
  // Hits only the first card. The second one below gets the simulator's usual answer.
  await steer('POST', 'faults', {
    method: 'POST',
    path: 'processBusinessCard',
    type: 'application/xml',
    body: '<response><task id="1" status="NotEnoughCredits"/></response>',
  });
  await chooseBusinessCard(page);
  await expect(popup(page)).toContainText(['There are no credits to process Business Card.']);
  await sayOk(page);
  // A card that couldn't be read must not touch what was already entered.
  await expect(page.getByLabel('Email Address')).toHaveValue('nobody@example.com');

  await chooseBusinessCard(page);
  await expect(page.getByLabel('Email Address')).toHaveValue('carla@example.com');
  await expect(page.getByLabel('Guest Name')).toHaveValue('Carla Jensen');
  // The pattern leaves the grouping open: digits and spaces may stand between the country code and
  // the last four digits.
  await expect(page.getByLabel('Mobile Phone Number')).toHaveValue(/^\+49[\d ]+6789$/);
  await expect(button(page, 'Next')).toBeEnabled();
});
