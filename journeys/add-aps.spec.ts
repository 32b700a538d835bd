/*
 * Drives the app in a browser through adding access points to the venue Main Hall and through
 * renaming one, against a simulated server. `addToMainHall` opens the form, `enter` takes one
 * serial number through it, and `enterThree` repeats that for a batch. With `steer` a test plants
 * faults in the server or reads its log of requests. A fault has to be planted before the tap
 * whose request it should meet. Without `times` it is spent on one request, which is why a second
 * try can succeed in the same test.
 */
import type { Page } from '@playwright/test';
import { button, ERROR, popup, sayOk, title, waitAQuarter } from './on-screen';
import { expect, test } from './simulator';

const SERIAL_EXISTS =
  'The serial you entered has already been used. Please make sure you entered the number correctly or use a different valid number.';
/**
 * Holds back the answer to one creation, so that the progress popup stays long enough to be
 * checked or aborted. The $ keeps longer paths, such as aps/ap/ with a serial number, out of it.
 */
const SLOW = { method: 'POST', path: 'aps$', delay: 3000 };

const serialNumber = (page: Page) => page.getByRole('textbox', { name: 'Enter Serial Number' });

/**
 * Expects the home screen to be open, so it comes after `signedIn`.
 */
async function addToMainHall(page: Page): Promise<void> {
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await button(page.locator('app-venue-details'), 'Add AP').click();
}

/** The field has the focus on entry, and Enter goes on. */
async function enter(page: Page, digits: string, name: string): Promise<void> {
  // The keys go to whatever has the focus, so digits typed before the field has it would be lost.
  await expect(serialNumber(page)).toBeFocused();
  await page.keyboard.type(digits);
  await page.keyboard.press('Enter');
  // The suggested name appears once the serial number is accepted. Waiting for it lets the caller
  // go straight on to the next button.
  await expect(page.getByLabel('AP Name')).toHaveValue(name);
}

async function enterThree(page: Page, ...serialNumbers: string[]): Promise<void> {
  // These are the names the form suggests in Main Hall, where AP-3 is left out. The loop runs
  // three times, so three serial numbers have to be passed.
  for (const [index, name] of ['AP-2', 'AP-4', 'AP-5'].entries()) {
    // The first serial number goes into the form that is open already. The later ones need a new
    // form.
    if (index) await button(page, 'Add Another Access Point').click();
    await enter(page, serialNumbers[index]!, name);
  }
}

test('hangs up one AP', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await addToMainHall(page);
  await expect(serialNumber(page)).toBeFocused();
  // Eleven of the twelve digits: the mask shows a gap at the end, and Next stays closed until the
  // 6 is typed.
  await page.keyboard.type('50170000104');
  await expect(serialNumber(page)).toHaveValue('5017-0000-104_');
  await expect(button(page, 'Next')).toBeDisabled();
  await page.keyboard.type('6');
  await button(page, 'Next').click();
  await expect(page.getByLabel('AP Name')).toHaveValue('AP-2');

  await steer('POST', 'faults', SLOW);
  await button(page, 'Create Access Point').click();
  await expect(popup(page)).toHaveText(/^Creating Access Point\s*0%$/);
  // Neither Escape nor the browser's way back may take the popup away while the creation is under
  // way.
  await page.keyboard.press('Escape');
  await page.goBack();
  await expect(popup(page)).toBeVisible();
  await expect(page.getByText('Access Point AP-2 Added')).toBeVisible();
  await expect(button(page, 'Add AP to Floor Plan')).toBeVisible();
  await button(page, 'Finish').click();
  await expect(title(page)).toHaveText('Main Hall');
  await expect(button(page, '13 APs')).toBeVisible();
});

// The serial number ending in 2001 is taken, the other two are free. One answer is held back, so
// the popup can be seen with one AP created, one failed and one still open.
test('adds three APs at once, and mends the one that fails', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await addToMainHall(page);
  await enterThree(page, '501700001046', '501700002001', '501700001048');
  await steer('POST', 'faults', SLOW);
  await button(page, 'Create 3 Access Points').click();
  // This check and the next wait separately, so the 50% need not belong to the same moment as "2
  // of 3". It is not the share of processed APs, which would be 67%.
  await expect(popup(page)).toContainText('50%');
  await expect(popup(page)).toContainText(/Processed\s*2 of 3\s*Created\s*1\s*Failed\s*1/);

  await expect(page.getByText('2 Created Successfully')).toBeVisible();
  await expect(page.getByText('1 Failed To Create')).toBeVisible();
  await expect(page.getByText(SERIAL_EXISTS)).toBeVisible();
  await page.getByText('5017-0000-2001').click();
  // Mends the serial number in place. The retry then brings the count from two to three, without a
  // complaint that the two finished ones exist already.
  await page.getByRole('textbox', { name: 'Serial Number' }).fill('501700001047');
  await button(page, 'Retry To Create').click();
  await expect(page.getByText('3 Created Successfully')).toBeVisible();
  await expect(page.getByText('Failed To Create')).toHaveCount(0);
  await button(page, 'Finish').click();
  await expect(title(page)).toHaveText('Main Hall');
});

test('aborts, and loses nothing by a tap on the X', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await addToMainHall(page);
  await enterThree(page, '501700001046', '501700001047', '501700001048');
  await button(page, 'Close').click();
  await button(popup(page), 'Cancel').click();
  await button(page, 'Remove AP-4').click();
  await button(page, 'Add Another Access Point').click();
  // Removing AP-4 has set its name free, so the form suggests it again. AP-5 is still in the
  // batch, which makes the next suggestion AP-6.
  await enter(page, '501700001049', 'AP-4');
  await button(page, 'Add Another Access Point').click();
  await enter(page, '501700001050', 'AP-6');

  // The longer delay leaves time for two taps, Abort and the OK that confirms it.
  await steer('POST', 'faults', { ...SLOW, delay: 5000 });
  await button(page, 'Create 4 Access Points').click();
  await button(popup(page), 'Abort').click();
  await expect(page.getByText('Abort Access Point creation?')).toBeVisible();
  await button(popup(page), 'OK').click();
  await expect(page.locator('app-busy-overlay')).toContainText('Aborting');
  await expect(page.getByText('3 Created Successfully')).toBeVisible();
  await button(page, 'Back').click();

  await button(page.locator('app-venue-details'), 'Add AP').click();
  // Three of four were created before the abort took hold. That the same serial number and the
  // name AP-6 are accepted now shows that the fourth was not.
  await enter(page, '501700001050', 'AP-6');
  await button(page, 'Create Access Point').click();
  await expect(page.getByText('Access Point AP-6 Added')).toBeVisible();
});

test('finds out at the next try that an AP was created after all', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await addToMainHall(page);
  await enterThree(page, '501700001046', '501700002001', '501700001048');
  // Neither its creation nor the question after it is answered.
  await steer('POST', 'faults', { method: 'POST', path: 'aps$', drop: true, apply: true });
  // Loses the answer to the check for the first AP as well, so the app can't tell that it exists
  // and has to show it as failed.
  await steer('POST', 'faults', { method: 'GET', path: 'aps/ap/501700001046', drop: true });
  await button(page, 'Create 3 Access Points').click();
  const card = page.locator('app-add-access-point-success section', { hasText: '5017-0000-1046' });
  await expect(card).toContainText('Failed to Add AP');
  await button(card, 'Try Again').click();
  await expect(page.getByText('2 Created Successfully')).toBeVisible();
  // The pattern spans the whole card: name and serial number are left, while the error and "Try
  // Again" are gone.
  await expect(card).toHaveText(/^\s*AP-2\s*AP Serial Number\s*5017-0000-1046\s*$/);
});

test('goes nowhere when the session ends before the creation was aborted', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await addToMainHall(page);
  await enterThree(page, '501700001046', '501700001047', '501700001048');
  await steer('POST', 'faults', SLOW);
  await button(page, 'Create 3 Access Points').click();
  await button(popup(page), 'Abort').click();
  await expect(page.getByText('Abort Access Point creation?')).toBeVisible();
  // Each new AP is read once it is created.
  const read = { status: 200 };
  // Asks for the log again and again until it holds exactly three reads answered with 200. By then
  // the creations are through, while the question about aborting is still open.
  await expect(async () =>
    expect(await steer('GET', 'requests?method=GET&path=aps/ap/')).toMatchObject({ requests: [read, read, read] }),
  ).toPass();
  // Moves the page's clock on by 25 minutes and one second, which ends the session without a real
  // wait.
  await page.clock.fastForward('25:01');
  await expect(page.getByText('Your session has expired.')).toBeVisible();
  await expect(page.locator('app-main-headers')).toHaveCount(0);
  await page.waitForURL('#/login');
});

test('takes two fast taps for one', async ({ page, signedIn, steer }) => {
  const tapTwice = async (name: string) => {
    // While a page slides in, the one before is there, too.
    await expect(button(page, name)).toHaveCount(1);
    // A trial waits until the button could be clicked, but doesn't click it.
    await button(page, name).click({ trial: true });
    // The place is measured once and both taps go there by mouse. The second thus hits whatever
    // stands there by then, as a finger would, whereas a locator would look for the button anew.
    const { x, y } = (await button(page, name).boundingBox())!;
    for (let tap = 0; tap < 2; tap++) await page.mouse.click(x + 22, y + 22);
  };
  await signedIn('anna');
  await addToMainHall(page);
  // Numeric keys come back as strings, which is what `enter` types.
  for (const [serial, name] of Object.entries({ 501700001046: 'AP-2', 501700001047: 'AP-4', 501700001048: 'AP-5' })) {
    await enter(page, serial, name);
    await tapTwice('Add Another Access Point');
  }
  await enter(page, '501700001049', 'AP-6');
  // One of four APs goes and three have to be left. Had the second tap counted, the button below
  // would not say 3.
  await tapTwice('Remove AP-2');
  // One refusal for each of the three creations, so the whole batch fails.
  await steer('POST', 'faults', { method: 'POST', path: 'aps$', status: 500, times: 3 });
  await tapTwice('Create 3 Access Points');
  await expect(page.getByText('3 Failed To Create')).toBeVisible();
  await tapTwice('Remove AP-4');
  await expect(page.getByText('2 Failed To Create')).toBeVisible();
});

test('renames an AP', async ({ page, signedIn, steer }) => {
  await signedIn('anna');
  await page.locator('app-dashboard .row-name').getByText('AP-1', { exact: true }).click();
  await button(page, 'Edit AP').click();
  await page.getByLabel('AP Name').fill('  ');
  await expect(button(page, 'Save')).toBeDisabled();
  // The blank at the end doesn't make it a new name: the comparison ignores it and finds the other
  // AP.
  await page.getByLabel('AP Name').fill('Lobby-AP-1 ');
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('This AP name already exists in this venue.');
  await sayOk(page);
  await page.getByLabel('AP Name').fill('Front Desk ');
  await steer('POST', 'faults', { method: 'PUT', path: 'aps/ap/', status: 500 });
  await button(page, 'Save').click();
  await expect(popup(page).getByText(ERROR)).toBeVisible();
  await sayOk(page);
  // After a failed save the field keeps what was typed, blank included. The blank is cut on the
  // way to the server, as the log shows further down.
  await expect(page.getByLabel('AP Name')).toHaveValue('Front Desk ');
  await button(page, 'Save').click();
  await expect(title(page)).toHaveText('Front Desk');
  expect(JSON.stringify(await steer('GET', 'requests?method=PUT'))).not.toContain('Front Desk ');
  await button(page, 'Back').click();
  await button(page.locator('app-list-card-view', { hasText: '45 APs' }), 'See All').click();
  await expect(page.locator('app-aps-list')).toContainText('Front Desk');
});

test('leaves a name as it is stored while nobody touches it', async ({ page, signedIn }) => {
  await signedIn('anna');
  await page.locator('app-dashboard .row-name').getByText('AP-1', { exact: true }).click();
  const address = '/na/t/heron/api/running/tenants/tenant/heron/venues/venue/Main_Hall_v01/aps/ap/501700001011';
  const headers = { Accept: 'application/vnd.yang.data+json', 'Content-Type': 'application/vnd.yang.data+json' };
  // "Edit AP" is back once the save is through, so the reply can't show the state before it. The
  // first value is taken because the reply wraps the AP in one outer key.
  const expectStored = async (ap: Record<string, unknown>) => {
    await expect(button(page, 'Edit AP')).toBeVisible();
    const reply = await page.request.get(`${address}?deep`, { headers });
    expect(Object.values((await reply.json()) as object)[0]).toMatchObject(ap);
  };
  // Changes the name behind the app's back and waits until the app has loaded it. `toHaveText`
  // evens out blanks, so the title matches with or without the one at the end.
  const store = async (name: string) => {
    await page.request.patch(address, { headers, data: { ap: { 'provisioning-data': { name } } } });
    await waitAQuarter(page);
    await expect(title(page)).toHaveText(name);
  };
  const save = async (label: string, text: string) => {
    await button(page, 'Edit AP').click();
    await page.getByLabel(label).fill(text);
    await button(page, 'Save').click();
  };

  // Taking away nothing but the blank is a change too, and has to be stored.
  await store('Window ');
  await save('AP Name', 'Window');
  await expectStored({ 'provisioning-data': { name: 'Window' } });

  // Without the blank it is the name of another AP.
  await store('LOBBY-AP-1 ');
  // The name goes untouched here, so it is neither trimmed nor compared, though without its blank
  // it would clash. Once the field is filled, the same name is refused, whatever its upper and
  // lower case.
  await save('Description', 'Above the bar');
  await expectStored({ 'provisioning-data': { name: 'LOBBY-AP-1 ' }, metadata: { description: 'Above the bar' } });
  await save('AP Name', 'LOBBY-AP-1');
  await expect(popup(page)).toContainText('This AP name already exists in this venue.');
});
