/*
 * Drives the network wizard and the editing of networks through their captive portal, advanced and
 * rate settings, always signed in as the same user. Tests of new portals share a helper that gets
 * them past the choice of the portal's kind. They try values on both sides of a rule, watching
 * whether a button is locked or a popup objects. Where it matters that something was stored, the
 * network is saved and opened again, since the form alone would only show what was just entered.
 */
import type { Page } from '@playwright/test';
import { begin, edit, field, goBack, goOn, radio, step } from './network-wizard';
import { button, choosePicture, popup, sayOk, tapTimes } from './on-screen';
import { expect, test } from './simulator';

/**
 * Playwright matches a name given as text by part and regardless of case. So the tab helper still
 * finds "Onboarding" when that tab has come to be called "Invalid Value Onboarding".
 */
const toggle = (page: Page, name: string) => page.getByRole('switch', { name });
const box = (page: Page, name: string) => page.getByRole('checkbox', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/**
 * The step that follows depends on the kind: host approval leads to "Host Settings", while the
 * other kinds used here lead to "Onboarding", the default.
 */
async function beginPortal(page: Page, kind: string, next = 'Onboarding'): Promise<void> {
  await begin(page, 'Garden', 'Captive Portal', 'Portal Type');
  await radio(page, kind).click();
  await goOn(page, next);
}

test('lets guests sign in by themselves', async ({ page, signedIn }) => {
  await signedIn('anna');
  await beginPortal(page, 'Self Sign In');
  for (const name of ['Facebook', 'Google', 'Twitter', 'LinkedIn']) await expect(toggle(page, name)).toBeChecked();
  await expect(toggle(page, 'SMS Token')).not.toBeChecked();
  // With SMS off as well, this leaves Facebook as the only way to sign in, and the last one can't
  // be switched off. Adding SMS makes two ways, and Facebook is free again.
  for (const name of ['Google', 'Twitter', 'LinkedIn']) await toggle(page, name).click();
  await expect(toggle(page, 'Facebook')).toBeDisabled();
  await toggle(page, 'SMS Token').click();
  await expect(toggle(page, 'Facebook')).toBeEnabled();
  await expect(button(page, 'Password expires after 12 Hours')).toBeVisible();

  await radio(page, 'Use your own app').click();
  await field(page, 'App ID').fill('4410982207');
  // Seven characters keep Next locked, the eight entered afterwards let it go on.
  await field(page, 'Secret').fill('1234567');
  await expect(button(page, 'Next')).toBeDisabled();
  await field(page, 'Secret').fill('12345678');
  await goOn(page, 'Portal Web Page');
  await goOn(page, 'Venues');
  await goOn(page, 'Summary');
  // Only white space may stand between the parts, so the pattern also fails if one of the three
  // services switched off above is still listed.
  await expect(page.locator('app-add-network-summary')).toContainText(
    /Self Sign In\s*Sign in options:\s*SMS Token\s*Facebook\s*Redirect URL:\s*Original URL requested\s*Password expiration:\s*12 hours/,
  );
  await button(page, 'Done').click();
  await expect(popup(page)).toContainText('Network added successfully.');
});

test('has hosts approve of their guests', async ({ page, signedIn }) => {
  await signedIn('anna');
  await beginPortal(page, 'Host Approval', 'Host Settings');
  // A name without a dot is refused, while two full domains with a comma between them are
  // accepted.
  await field(page, 'Host Domain').fill('example');
  await expect(button(page, 'Next')).toBeDisabled();
  await field(page, 'Host Domain').fill('example.com, test.org');
  await expect(button(page, 'Next')).toBeEnabled();
  // Each click flips a box, and whether 1 Day is locked depends on the others: it is after the
  // first two clicks, and no longer after the one on 1 Week. Playwright waits for a box to be
  // enabled before clicking, so 1 Week itself must not be locked then.
  await box(page, '1 Hours').click();
  await box(page, '4 Hours').click();
  await expect(box(page, '1 Day')).toBeDisabled();
  await box(page, '1 Week').click();
  await expect(box(page, '1 Day')).toBeEnabled();
});

test('gives guests a page of their host’s', async ({ page, signedIn }) => {
  await signedIn('anna');
  await beginPortal(page, 'Click-Through');
  await goOn(page, 'Portal Web Page');
  await toggle(page, 'Welcome Text').click();
  // Letters go to where the focus is: until the field can be typed into, that is the switch.
  await field(page, 'Welcome Text').click();
  // A blank may be the last letter for a while.
  await field(page, 'Welcome Text').pressSequentially('Hello w');
  // Removing the "w" leaves "Hello " with a blank at its end. If the field trimmed that blank at
  // once, the next letters would give "Helloyou".
  await field(page, 'Welcome Text').press('Backspace');
  await field(page, 'Welcome Text').pressSequentially('you');
  await expect(field(page, 'Welcome Text')).toHaveValue('Hello you');
  // A lone blank counts as no text. Next is clicked directly here because the wizard is expected
  // to stay where it is and object.
  await field(page, 'Welcome Text').fill(' ');
  await button(page, 'Next').click();
  await expect(popup(page)).toContainText('Please make sure you fill all the required information');
  await sayOk(page);
  await button(page, 'Default').click();
  await expect(field(page, 'Welcome Text')).toHaveValue('Welcome to the Guest Access login page');
  // The default text has 38 characters, and 38 + 62 makes a limit of 100.
  await expect(page.getByText('62 characters remaining')).toBeVisible();
  await toggle(page, 'Terms & Conditions').click();
  await button(page, 'Add').click();
  await field(page, 'Terms & Conditions').fill('Be kind to each other.');
  // Leaving with unsaved terms asks first. Cancel stays in the editor with the text intact, so
  // that Save can still keep it, and the button that said Add then says Edit.
  await goBack(page);
  await button(popup(page), 'Cancel').click();
  await button(page, 'Save').click();
  await expect(button(page, 'Edit')).toBeVisible();
  await goOn(page, 'Venues');
});

test('sets what any network has besides', async ({ page, signedIn }) => {
  await signedIn('anna');
  await beginPortal(page, 'Click-Through');
  await goOn(page, 'Portal Web Page');
  await goOn(page, 'Venues');
  await goOn(page, 'Summary');
  await button(page, 'Advanced Settings').click();
  const settings = page.locator('app-advanced-settings');
  // An empty VLAN ID isn't caught while typing but on leaving: the popup objects, and the settings
  // stay open.
  await field(page, 'VLAN ID').fill('');
  await goBack(page);
  await expect(popup(page)).toContainText('Invalid value for VLAN or Grace period.');
  await sayOk(page);
  await expect(settings).toBeVisible();

  await radio(page, 'Time Limited').click();
  await expect(button(page, 'Allow user to connect for 1 Days')).toBeVisible();
  await radio(page, 'Default').click();
  await button(page, '60 Minutes').click();
  // The popup for the grace period opens at 60, and the button found next reads 61 Minutes.
  await tapTimes(page, 'Increase');
  await sayOk(page);
  await button(page, '61 Minutes').click();
  // The popup itself accepts this amount; it is the settings screen behind it that reports it as
  // too long and locks Save.
  await popup(page).getByRole('textbox').fill('1441');
  await sayOk(page);
  await expect(settings).toContainText('The grace period can’t be longer');
  await expect(button(page, 'Save')).toBeDisabled();
  // The click frees the transmission rate, which then reads 2 Mbps. Under the defaults checked
  // below it reads 6 Mbps and is locked.
  await box(page, 'Enable OFDM only').click();
  await expect(button(page, 'Mgmt Tx Rate 2 Mbps')).toBeEnabled();

  // By now the VLAN ID is empty, the grace period too long and the rate changed, so the reset has
  // to repair all of them before Save can be clicked again.
  await button(page, 'Reset to Defaults').click();
  await expect(field(page, 'VLAN ID')).toHaveValue('1');
  await expect(button(page, '60 Minutes')).toBeVisible();
  await expect(button(page, 'Max Clients per radio 100')).toBeVisible();
  await expect(button(page, 'Mgmt Tx Rate 6 Mbps')).toBeDisabled();
  await button(page, 'Save').click();
  await expect(step(page)).toHaveText('Summary');
});

test('limits how fast a network may be', async ({ page, signedIn }) => {
  await signedIn('anna');
  await edit(page, /^Staff Pre-Shared/);
  await tab(page, 'Advanced').click();
  await button(page, 'Max Rate Unlimited').click();
  await radio(page, 'Per AP').click();
  await sayOk(page);
  await box(page, 'Upload Limit').click();
  await button(page, 'Unlimited').click();
  await expect(popup(page)).toContainText('Upload Limit per AP (Mbps)');
  // A locator is looked up anew at each use, so the same one sees the amount before and after the
  // slider is touched.
  const amount = popup(page).getByRole('textbox');
  // Unlimited is shown as an empty amount, not as a number. The first touch of the slider turns it
  // into 1.
  await expect(amount).toHaveValue('');
  // Its handle stands there already.
  await popup(page).getByRole('slider').click();
  await expect(amount).toHaveValue('1');
  await sayOk(page);
  await expect(button(page, '1 mbps')).toBeVisible();
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Network updated successfully');
});

test('changes a network with a portal', async ({ page, signedIn }) => {
  await signedIn('anna');
  await edit(page, /^Free Wi-Fi/);
  // Given a list, this checks the number and the order of the tabs as well as their texts.
  await expect(page.getByRole('tab')).toHaveText(['Details', 'Onboarding', 'Portal', 'Venues', 'Advanced']);
  await tab(page, 'Onboarding').click();
  await field(page, 'Redirect URL').fill('example');
  // The bad address is marked on its tab once another tab is open, so that it can be noticed from
  // there. It also locks Save for the whole form.
  await tab(page, 'Portal').click();
  await expect(tab(page, 'Invalid Value Onboarding')).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();
  await tab(page, 'Onboarding').click();
  await expect(field(page, 'Redirect URL')).toHaveValue('example');
  // Without the redirect its address no longer counts, which is what lets Save be clicked further
  // down.
  await toggle(page, 'Redirect Users to').click();

  await tab(page, 'Portal').click();
  await expect(toggle(page, 'Logo')).toBeChecked();
  await toggle(page, 'Logo').click();
  await toggle(page, 'Advert').click();
  await button(page, 'Edit Advert').click();
  await choosePicture(page);
  // The picture is shown from data within the page, before anything has been saved.
  await expect(page.locator('app-customize-captive-portal img[src^="data:image/"]')).toBeVisible();
  await toggle(page, 'Marketing Message').click();
  // Unlike the bad address, a missing message leaves Save enabled; the objection comes as a popup
  // after the click.
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Please make sure you fill all the required information');
  await sayOk(page);
  await field(page, 'Marketing Message').fill('Two coffees for one');
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Network updated successfully');
  await sayOk(page);

  // Opening the network again shows what was stored, the switches turned off as well as those
  // turned on.
  await button(page, 'Edit Network').click();
  await tab(page, 'Onboarding').click();
  await expect(toggle(page, 'Redirect Users to')).not.toBeChecked();
  await tab(page, 'Portal').click();
  await expect(toggle(page, 'Advert')).toBeChecked();
  await expect(toggle(page, 'Logo')).not.toBeChecked();
  await expect(field(page, 'Marketing Message')).toHaveValue('Two coffees for one');
});

// One test for each request that can fail: the one that asks where the logo is, and the one that
// fetches the picture itself.
for (const [lost, path] of [
  ['address', 'select=logo'],
  ['picture', '/pictures/'],
] as const) {
  test(`says that a portal has a logo, though its ${lost} can’t be had, and keeps it`, async ({
    page,
    signedIn,
    steer,
  }) => {
    await signedIn('anna');
    await steer('POST', 'faults', { method: 'GET', path, status: 500 });
    // The wait has to be set up before the network is opened, or the failed answer could pass
    // unnoticed. It is awaited only after the tab has been clicked.
    const failure = page.waitForResponse((response) => response.status() === 500 && response.url().includes(path));
    await edit(page, /^Free Wi-Fi/);
    await tab(page, 'Portal').click();
    await failure;
    await expect(button(page, 'Edit Logo').locator('img')).toHaveAttribute('src', 'img/managed-guest-default-logo.png');
    // Off and on again, so that the switch is used while only the substitute picture is there.
    await toggle(page, 'Logo').click();
    await expect(toggle(page, 'Logo')).not.toBeChecked();
    await toggle(page, 'Logo').click();
    await button(page, 'Save').click();
    await expect(popup(page)).toContainText('Network updated successfully');
    await sayOk(page);
    await button(page, 'Edit Network').click();
    await tab(page, 'Portal').click();
    // An address beginning with http shows that saving kept the stored logo and didn't replace it
    // with the substitute picture.
    await expect(button(page, 'Edit Logo').locator('img')).toHaveAttribute('src', /^http/);
  });
}
