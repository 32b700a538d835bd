/*
 * Walks through the wizard that makes a network and the tabs that change one, for passphrase,
 * open, enterprise and LTE networks. The steps of the wizard are driven by the helpers of
 * network-wizard, and the tests look at what it refuses, what it keeps on the way back and what is
 * stored in the end. Results are read from another screen where possible, such as the home screen
 * or the venue, as those show what the server holds. Faults planted with `steer` slow down, refuse
 * or lose a single request, and come before the tap that sends it.
 */
import type { Page } from '@playwright/test';
import { begin, edit, field, goBack, goOn, radio, step } from './network-wizard';
import { button, ERROR, popup, sayOk, tapBeside, title, waitAQuarter } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

/**
 * The exact name keeps a venue from being found by a part of its name.
 */
const venue = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });

/**
 * Fills the first LTE page and leaves it ready for Next. The switch is toggled, not set, so a
 * second call on the same form would turn it back.
 */
async function fillInLteNetwork(page: Page): Promise<void> {
  await field(page, 'Network Name').fill('Pit LTE');
  await field(page, 'PLMN ID').fill('31001');
  // Keyboards put a space behind what they complete.
  await field(page, 'MME #1').fill('10.30.1.9 ');
  await page.getByRole('switch', { name: 'LTE Security Gateway' }).click();
  await field(page, 'Tracking Area Code').fill('7');
}

/**
 * Ends on the step where venues are chosen, with none chosen yet.
 */
async function beginWithPassphrase(page: Page, name: string): Promise<void> {
  await begin(page, name, 'Pre-Shared Key (PSK)', 'Onboarding');
  await field(page, 'Passphrase').fill('green-gate-7');
  await goOn(page, 'Venues');
}

test('makes a network with a passphrase', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await begin(page, 'Staff 2', 'Pre-Shared Key (PSK)', 'Onboarding');
  // Seven characters are one too few for a WPA2 passphrase, and eight are just enough.
  await field(page, 'Passphrase').fill('1234567');
  await expect(button(page, 'Next')).toBeDisabled();
  await field(page, 'Passphrase').fill('12345678');
  await goOn(page, 'Venues');
  // A tap on a venue opens the choice of its APs, with "All APs" preset. Going back accepts that
  // choice, which is why the switch is on afterwards.
  await venue(page, 'Harbour House').click();
  await expect(radio(page, /^All APs/)).toBeChecked();
  await goBack(page);
  await expect(venue(page, 'Harbour House')).toBeChecked();
  await goOn(page, 'Summary');
  const summary = page.locator('app-add-network-summary');
  // The summary shows stars in place of the passphrase.
  await expect(summary).toContainText(
    /Name\/SSID:\s*Staff 2.*Pre-Shared Key \(WPA2\)\s*Passphrase:\s*\*{8}\s*Activated/,
  );
  await expect(summary).toContainText('Harbour House');

  // Holds the wizard at its second of five steps, so that the progress text can be read before the
  // next one replaces it.
  await steer('POST', 'faults', { method: 'PATCH', path: 'heron$', delay: 3000 });
  await button(page, 'Done').click();
  await expect(page.getByText('Please wait while creating the network (2/5)')).toBeVisible();
  await expect(popup(page)).toContainText('Network added successfully.');
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toContainText('14 Networks');
});

test('makes an open network, which no venue needs to have', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, 'Add Network').click();
  await field(page, 'Name').fill('Welcome');
  await radio(page, 'Open Network').click();
  // Details, Venues and Summary: an open network has no Onboarding step, which is where the
  // passphrase would be asked for.
  await expect(page.locator('.steps > li')).toHaveCount(3);
  // The name is compared with the existing networks at Next, so the refusal comes before the other
  // steps are filled in.
  await button(page, 'Next').click();
  await expect(popup(page)).toContainText('Display name already exists');
  await sayOk(page);
  await field(page, 'Name').fill('Garden');
  await goOn(page, 'Venues');
  await goOn(page, 'Summary');
  await button(page, 'Done').click();
  await expect(popup(page)).toContainText('Network added successfully.');
});

test('has a network on some APs of a venue', async ({ page, signedIn }) => {
  await signedIn('anna');
  await beginWithPassphrase(page, 'Garden');
  await venue(page, 'Main Hall').click();
  await radio(page, /^APs by groups/).click();
  // "APs by groups" without a group can't be accepted, so the way back is barred until one is
  // ticked.
  await goBack(page);
  await expect(popup(page)).toContainText('Please select at least one group');
  await sayOk(page);
  await page.getByRole('checkbox', { name: 'Lobby' }).click();
  await button(page, 'Settings Lobby').click();
  await button(page, 'Radio Bands 2.4 GHz / 5 GHz').click();
  await page.getByRole('radio', { name: '5 GHz', exact: true }).click();
  await expect(button(page, 'Radio Bands 5 GHz')).toBeVisible();
  // The first step back leaves the settings of the group, the second accepts the choice for the
  // venue.
  await goBack(page);
  await goBack(page);
  await expect(venue(page, 'Main Hall')).toBeChecked();

  // The X leaves the choice out.
  await venue(page, 'Lakeside').click();
  await expect(title(page)).toHaveText('Lakeside');
  // Unlike the way back, the X drops the choice, so Lakeside stays off although its page was open.
  await button(page, 'Close').click();
  await expect(venue(page, 'Lakeside')).not.toBeChecked();
  await goOn(page, 'Summary');
  await button(page, 'Done').click();
  await sayOk(page);
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await button(page, '4 Networks').click();
  await button(page, 'Manage APs activation Garden').click();
  // Read from the venue after saving, so both the group and its band have reached the server.
  await expect(page.getByRole('checkbox', { name: /Lobby.*Radio Band: 5 GHz/ })).toBeChecked();
});

test('makes an enterprise network with servers that exist', async ({ page, signedIn }) => {
  await signedIn('anna');
  await begin(page, 'Office 2', 'Remote AAA (802.1X)', 'AAA Settings');
  const addresses = field(page, 'IP Address');
  await expect(addresses).toHaveCount(3);
  // Primary, secondary and accounting server come filled in from the ones that exist. Their
  // secrets stay empty, and that keeps Next closed.
  for (const [index, address] of ['10.20.0.10', '10.20.0.11', '10.20.0.10'].entries()) {
    await expect(addresses.nth(index)).toHaveValue(address);
    await expect(field(page, 'Shared Secret').nth(index)).toHaveValue('');
  }
  await expect(button(page, 'Next')).toBeDisabled();
  // Without the secondary and the accounting server one address is left, so the locators below
  // need no index.
  await button(page, 'Remove Secondary Server').click();
  await page.getByRole('switch', { name: 'Accounting Service' }).click();
  await expect(addresses).toHaveCount(1);
  await addresses.fill('10.20.0.20');
  await field(page, 'Shared Secret').fill('wrong');
  // The server's settings raise a question, not a refusal. Cancel stays on the step with the
  // values kept, so the next tap asks again, and Continue goes on with them.
  await button(page, 'Next').click();
  await expect(popup(page)).toContainText('AAA Server configuration');
  await button(page, 'Cancel').click();
  await expect(popup(page)).toHaveCount(0);
  await expect(step(page)).toHaveText('AAA Settings');
  await button(page, 'Next').click();
  await button(page, 'Continue').click();
  await expect(step(page)).toHaveText('Venues');
});

test('changes a network', async ({ page, signedIn }) => {
  await signedIn('anna');
  await edit(page, /^Welcome Open Network/);
  // An open network has no Onboarding tab.
  await expect(page.getByRole('tab')).toHaveText(['Details', 'Venues', 'Advanced']);
  await button(page, 'Set different SSID').click();
  await expect(field(page, 'SSID')).toHaveValue('Welcome');
  // The SSID of another network on the same venue is refused at Save. The form stays open with its
  // values, so putting the old SSID back is enough to go on.
  await field(page, 'SSID').fill('Staff');
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('SSID is already activated in a Venue or AP Group');
  await sayOk(page);
  await field(page, 'SSID').fill('Welcome');
  await field(page, 'Description').fill('For everybody');
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Network updated successfully');
  await sayOk(page);
  await expect(page.locator('app-network-details')).toContainText('For everybody');
});

// Each pair holds the end of the test's title and the act by which the app finds out. `as const`
// keeps the pairs as tuples, so that `notice` can be called.
for (const [when, notice] of [
  ['at “Save”', (page: Page) => button(page, 'Save').click()],
  ['by the next load', waitAQuarter],
] as const) {
  test(`who changes a network that somebody else has deleted hears so ${when}, and is led back`, async ({
    page,
    signedIn,
    steer,
  }) => {
    await signedIn('anna');
    await edit(page, /^Welcome Test/);
    await field(page, 'Description').fill('For everybody');
    // The network is stored as two entries, a profile and a WLAN service, and both have to go for
    // it to count as deleted.
    for (const path of ['network-profiles/access-network-profile', 'services/wlan-service']) {
      await deleteElsewhere(page, `${path}/Welcome_Test_n04`);
    }
    await page.getByRole('tab', { name: 'Advanced' }).click();
    await notice(page);
    // The whole text is compared, so a second message in the same popup would fail the test.
    // Further down the popup has to stay away once it is confirmed.
    await expect(popup(page)).toHaveText('Item not found OK');
    await sayOk(page);
    await expect(page.locator('app-networks-list .row')).toHaveCount(13);
    await expect(popup(page)).toHaveCount(0);
    // Nothing may have been written, not even by the tap on Save: a change sent now would go to a
    // network that no longer exists.
    expect(await steer('GET', 'requests?method=PATCH')).toEqual({ requests: [] });
  });
}

test('changes on which APs of a venue a network is', async ({ page, signedIn }) => {
  await signedIn('anna');
  await edit(page, /^Welcome Open Network/);
  await page.getByRole('tab', { name: 'Venues' }).click();
  await button(page, 'Manage APs activation Main Hall').click();
  await radio(page, /^APs by groups/).click();
  await page.getByRole('checkbox', { name: 'Lobby' }).click();
  // Going back takes the choice into the form, but it is stored by Save.
  await goBack(page);
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Network updated successfully');
  await sayOk(page);
  // Goes in again by way of the network's venues, to see the stored choice and not the one still
  // in the form.
  await button(page, '3 Venues').click();
  await button(page, 'Manage APs activation Main Hall').click();
  await expect(page.getByRole('checkbox', { name: 'Lobby' })).toBeChecked();
});

test('marks the tab that holds a refused value', async ({ page, signedIn }) => {
  await signedIn('anna');
  await edit(page, /^Staff Pre-Shared/);
  await page.getByRole('tab', { name: 'Onboarding' }).click();
  const passphrase = field(page, 'Passphrase');
  await expect(passphrase).toHaveValue('blue-kettle-42');
  await passphrase.fill('short');
  await page.getByRole('tab', { name: 'Details' }).click();
  // The mark is part of the tab's accessible name, so the refused value is noticed from another
  // tab, where the field itself is out of sight.
  await expect(page.getByRole('tab', { name: 'Invalid Value Onboarding' })).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();
  await goBack(page);
  await expect(popup(page)).toContainText('Discard changes?');
  await button(page, 'Discard').click();
  await expect(title(page)).toHaveText('Staff');
  await expect(button(page, 'Edit Network')).toBeVisible();
});

test('refuses a venue that has a network with the same SSID', async ({ page, signedIn }) => {
  await signedIn('anna');
  await button(page, 'Add Network').click();
  // The name is new but the SSID is not. Names are checked in the first step, while an SSID
  // clashes on a venue, so the refusal comes with the tap on Main Hall.
  await field(page, 'Name').fill('Lounge');
  await button(page, 'Set different SSID').click();
  await expect(field(page, 'SSID')).toHaveValue('Lounge');
  await field(page, 'SSID').fill('Welcome');
  await radio(page, 'Open Network').click();
  await goOn(page, 'Venues');
  await venue(page, 'Main Hall').click();
  await expect(popup(page)).toContainText(
    'You cannot activate this network because another network with the same SSID is already active on this venue',
  );
  await sayOk(page);
  await expect(venue(page, 'Main Hall')).not.toBeChecked();
});

test('makes an LTE network', async ({ page, signedIn, steer }) => {
  await signedIn('lena');
  await button(page, 'Add Network').click();
  await expect(popup(page)).toContainText(/Network Type.*WiFi.*LTE/s);
  // A tap beside the popup closes it without a choice, so the question has to be asked again.
  await tapBeside(page);
  await button(page, 'Add Network').click();
  await button(page, 'LTE').click();
  await fillInLteNetwork(page);
  await button(page, 'Next').click();
  await venue(page, 'Lower Quarry').click();
  await expect(venue(page, 'Lower Quarry')).toBeChecked();
  // The LTE pages have no step heading, unlike the Wi-Fi wizard.
  await expect(step(page)).toHaveCount(0);
  await button(page, 'Next').click();
  // Slows down the request that creates the service, so that the progress text can be seen.
  await steer('POST', 'faults', { method: 'POST', path: 'quarry/services$', delay: 3000 });
  await button(page, 'Done').click();
  await expect(page.getByText('Creating LTE Network')).toBeVisible();
  await expect(popup(page)).toContainText('Network added successfully.');
});

test('begins an LTE network and a Wi-Fi network from where a network’s APs are chosen', async ({ page, signedIn }) => {
  await signedIn('lena');
  await button(page, 'Operational Upper Quarry Networks: 3 APs: 4').click();
  await button(page, '3 Networks').click();
  await page.getByRole('button', { name: 'Manage APs activation' }).first().click();
  const add = async (kind: string) => {
    await button(page, 'More options').click();
    await button(page, 'Add Network').click();
    await button(page, kind).click();
  };
  await add('LTE');
  await fillInLteNetwork(page);
  await button(page, 'Next').click();
  await expect(venue(page, 'Lower Quarry')).toBeVisible();
  await expect(step(page)).toHaveCount(0);
  // From the venues back to the form, and from there out, where the values typed call for a
  // question.
  await goBack(page);
  await goBack(page);
  await expect(popup(page)).toContainText('Discard changes?');
  await button(page, 'Discard').click();
  await add('WiFi');
  await expect(step(page)).toHaveText('Network Details');
  // Nothing of the discarded LTE network may show up in the new wizard: the name is empty and the
  // preset type is back.
  await expect(field(page, 'Name')).toHaveValue('');
  await expect(radio(page, /Pre-Shared Key/)).toBeChecked();
  // Nothing has been typed, so it leaves without a question and lands on the network it was opened
  // from.
  await goBack(page);
  await expect(title(page)).toHaveText('Site Crew');
  await expect(popup(page)).toHaveCount(0);
});

test('shows whoever gives up what a try has made all the same', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await beginWithPassphrase(page, 'Garden');
  await goOn(page, 'Summary');
  // The server carries out the change but its answer is lost. The app reports an error, yet the
  // network exists, and the home screen has to count it even after Discard.
  await steer('POST', 'faults', { method: 'PATCH', path: 'heron$', drop: true, apply: true });
  await button(page, 'Done').click();
  await expect(popup(page)).toContainText('Connection Error');
  await sayOk(page);
  await button(page, 'Close').click();
  await button(page, 'Discard').click();
  await expect(page.locator('app-dashboard')).toContainText('14 Networks');
});

test('finishes at the next tap what has failed at a venue, and asks before it is given up', async ({
  page,
  signedIn,
  steer,
}) => {
  await signedIn('anna');
  await beginWithPassphrase(page, 'Garden');
  await page.getByRole('checkbox', { name: 'Select All' }).waitFor({ state: 'detached' });
  for (const name of ['Harbour House', 'Lakeside']) {
    await venue(page, name).click();
    // Each tap on a venue opens its page. The way back accepts the choice, and the check waits for
    // the list before the next venue is tapped.
    await goBack(page);
    await expect(venue(page, name)).toBeChecked();
  }
  await goOn(page, 'Summary');
  // Refuses one request, the one that attaches the network to Lakeside. Harbour House is not
  // touched by it, so the popup names Lakeside alone.
  await steer('POST', 'faults', { method: 'POST', path: 'Lakeside_v03/tenant-services-refs', status: 500 });
  await button(page, 'Done').click();
  await expect(popup(page)).toContainText('Error while attaching one or more venues');
  await expect(popup(page)).toContainText('(Lakeside)');
  await sayOk(page);
  await button(page, 'Close').click();
  await expect(popup(page)).toContainText('Discard changes?');
  // Cancel keeps the unfinished wizard, which still knows what is left to do.
  await button(page, 'Cancel').click();
  await expect(popup(page)).toHaveCount(0);
  // The fault is spent by now. The network made by the first tap must not get in the way as a
  // duplicate, so this tap has to end in success.
  await button(page, 'Done').click();
  await expect(popup(page)).toContainText('Network added successfully.');
  await sayOk(page);
  await expect(page.locator('app-dashboard')).toBeVisible();
  await expect(page.getByText(ERROR)).toHaveCount(0);
});
