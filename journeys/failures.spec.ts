/*
 * Drives the app through the sign-in and through a table of requests while the simulator spoils
 * the answer to one request at a time. A row tells how to reach a screen, which tap sends the
 * request, and what shows after failure and after success. The loop at the end plays a row on a
 * single page: first the failures, then a refusal, which usually ends the session, then a lost or
 * late answer that must still lead to success. After an ordinary failure the fault is withdrawn,
 * so the state that one step leaves behind is where the next begins.
 */
import type { Page, Request as Sent } from '@playwright/test';
import { begin, edit } from './network-wizard';
import {
  button,
  chooseBusinessCard,
  choosePicture,
  CONNECTION_ERROR,
  drag,
  enterFloorplan,
  ERROR,
  openFromMenu,
  popup,
  sayOk,
  title,
  waitAQuarter,
} from './on-screen';
import { Phone } from './phone';
import { expect, signIn, test } from './simulator';

// Whatever happens to a request, the user gets one clear message at most, nothing stays in the way, the next tap works, and the
// screen shows what the service has. A new screen joins by a row for each request that it sends.

// Nothing here is about motions, and there are hundreds to wait for.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/**
 * Later code compares faults by identity, not by content. The loop at the end leaves this very
 * object out for requests whose success has no answer, so a copy of it would not be recognised.
 */
const NOTHING = { body: '' };
/**
 * A well-formed error body for an answer whose status claims success; the sign-in tests use it as
 * one more way to fail.
 */
const ERRORS = { errors: { error: [{ 'error-message': 'not now' }] } };
/** Other errors, and a lost connection, come to the same as the first of these. */
const failures: Record<string, object> = {
  'an error': { status: 500 },
  'a page in place of the answer': { type: 'text/html', body: '<p>Welcome to our Wi-Fi</p>' },
  'an empty answer': NOTHING,
};
/**
 * Kept apart from the other failures because its outcome differs: within a session the user is
 * signed out, elsewhere it is one failure among others. Compared by identity, like the empty
 * answer.
 */
const REFUSAL = { status: 403 };
/**
 * The simulator waits while the page's own clock is pushed far ahead, so the app believes that
 * much more time has passed than the test takes.
 */
const LATE = { delay: 500 };
/**
 * In milliseconds of the page's clock, that is 20 seconds, which fastForward skips without real
 * waiting.
 */
const LATE_ON_THE_PAGE = 20_000;

const CANNOT_FETCH_ERROR = 'We were not able to load data for this account. Please try again later.';
const LOGIN_ERROR = 'There was a problem logging you in. Please try again soon.';
const INACTIVITY_LOGOUT = 'You were logged out due to inactivity, please sign in again.';

/** Tells the requests on which a fault with this path acts: the simulator passes over slashes that say nothing. */
const isSentTo = (path: string) => (request: Sent) => new RegExp(path).test(request.url().replace(/\/+(?=[/?])/g, ''));

/**
 * Checks a popup and closes it. The text must match as a whole and the array allows one popup, so
 * a second message on top makes this fail.
 */
async function expectMessage(page: Page, text: string): Promise<void> {
  // A popup that has asked before may still be leaving.
  await expect(popup(page)).toHaveText([`${text} OK`]);
  // A busy overlay that outlives the message would block the next tap.
  await expect(page.locator('app-busy-overlay')).toHaveCount(0);
  // A tap would have to wait until the popup takes any.
  await button(page, 'OK').press('Enter');
  // Callers go on tapping right away, so the popup has to be gone first.
  await expect(popup(page)).toHaveCount(0);
}

/** On the form, once the one before has left by its own motion. */
async function signInAgain(page: Page, user = 'anna'): Promise<void> {
  await expect(page.locator('app-login')).toHaveCount(1);
  await signIn(page, user);
}

for (const [what, path, told] of [
  ['the form', 'zpx-server/logout_rest$', CONNECTION_ERROR],
  ['the password', '/login$', CONNECTION_ERROR],
  ['the user', '/user$', CANNOT_FETCH_ERROR],
  ['the server', 'server/details$', CANNOT_FETCH_ERROR],
  ['the regions', 'login-url$', CANNOT_FETCH_ERROR],
  ['the tenant', 'with-defaults', CANNOT_FETCH_ERROR],
] as const) {
  // All ways to fail are played one after another on the same form, without a reload; that shows
  // that a failed sign-in leaves nothing behind that spoils the next.
  test(`a sign-in gets over what happens to its request for ${what}`, async ({ signInPage: page, steer }) => {
    // Longer than the 20 seconds by which the page's clock is moved, so the app gives up before
    // the answer is there. The object is kept in a constant because the step recognises it by
    // identity.
    const tooLate = { delay: 30_000 };
    const ways = { ...failures, 'errors under a status of success': { body: ERRORS }, 'a late answer': tooLate };
    // The refusal is added here and not in "ways", as it leads to a message of its own.
    for (const [way, fault] of Object.entries({ ...ways, 'a refusal': REFUSAL })) {
      await test.step(way, async () => {
        // A single page in place of the user's record is passed over.
        await steer('POST', 'faults', { method: '*', path, times: 2, ...fault });
        // The wait is set up before the sign-in starts, since the request may leave before
        // signInAgain returns.
        const request = page.waitForRequest(isSentTo(path));
        await signInAgain(page);
        await request;
        // The clock moves after the request has been sent; moved earlier, the time would not count
        // for it.
        if (fault === tooLate) await page.clock.fastForward(LATE_ON_THE_PAGE);
        // Any answer but the form lets the user in, and the next request is refused.
        const isRefused = fault === REFUSAL || (what === 'the password' && 'body' in fault);
        // For the password, the answers that have a body, such as the HTML page or the empty one,
        // end in the login error. The plain status 500 and the late answer have none and end in
        // the message of the row.
        await expectMessage(page, isRefused ? LOGIN_ERROR : told);
        // The user must not have to type the name again after a failure.
        await expect(page.getByLabel('Username')).toHaveValue('anna@example.com');
        // Withdrawn before the next way, so that a fault that was not used up cannot act on the
        // next sign-in.
        await steer('DELETE', 'faults');
      });
    }
    // With no fault left, the same form has to let the user in.
    await signInAgain(page);
    await page.waitForURL('#/app/dashboard');
  });
}

/**
 * One row of the table. The functions are called in a fixed order: road once, then for a failure
 * tap, failed and back, and at the end tap and done. After a refusal within a session the road is
 * walked a second time, so it has to work from a state that the first walk has changed.
 */
interface Request {
  name: string;
  /**
   * Without it the fault acts on all methods. It is needed where one path serves several, as for
   * an AP that is read by GET and then written by PUT.
   */
  method?: string;
  /**
   * The source of a regular expression and not a plain path: "$" ties it to the end, "|" joins
   * several requests, and a literal question mark has to be escaped.
   */
  path: string;
  /**
   * Such a test puts the simulated phone around the page before signing in.
   */
  isOnPhone?: true;
  /** 'anna' unless it says another. */
  user?: string;
  /** From the home screen to the first tap. */
  road?: (page: Page) => Promise<void>;
  /** Sends it. */
  tap: (page: Page) => Promise<void>;
  /** By a popup. Without it the screen tells the failure, or nobody has to know. */
  told?: string;
  /**
   * Runs after the popup has been closed, and must leave the screen ready for "back" or for the
   * next tap.
   */
  failed: (page: Page) => Promise<void>;
  /** To the next tap. */
  back?: (page: Page) => Promise<void>;
  /**
   * Used after a late answer as well as after a lost one, so it must hold whether or not the
   * change was sent twice.
   */
  done: (page: Page) => Promise<void>;
  /** For a change that the service has made, but whose answer got lost: mostly the app finds out by itself. */
  lost?: { told?: string; isSentAgain?: true };
  /** Its success has no answer. */
  isAnsweredByNothing?: true;
  /** The session goes on when it is refused. */
  isOutsideSession?: true;
}

/**
 * Taps "Back" until there is no such button. It works from any depth, also from the home screen
 * itself, where the loop does not run at all.
 */
const goHome = async (page: Page): Promise<void> => {
  while (await button(page, 'Back').isVisible()) {
    const former = page.url();
    await button(page, 'Back').click();
    // Without this wait the loop could still see the button of the screen that is leaving and tap
    // it again.
    await page.waitForURL((url) => url.href !== former);
  }
  await expect(page.locator('app-dashboard')).toBeVisible();
};
/** From a list, or from the home screen. */
const openSearch = async (page: Page, list?: string): Promise<void> => {
  if (list) await openFromMenu(page, list);
  await button(page, 'Search').click();
};
/**
 * The box is emptied first, so that the same text counts as a change when the search is repeated
 * after a failure.
 */
const searchFor = (text: string) => async (page: Page) => {
  await page.getByRole('searchbox').fill('');
  await page.getByRole('searchbox').fill(text);
};
/**
 * A count of 0 serves as the check for success. It tells that no error is shown, not that data has
 * arrived.
 */
const errors = (screen: string, count: number) => (page: Page) =>
  expect(page.locator(screen).getByText(ERROR)).toHaveCount(count);

const openAlarms = async (page: Page): Promise<void> => {
  await page.locator('ion-header').getByRole('button', { name: /Alarm/ }).click();
  await expect(title(page)).toHaveText('Alarms');
};
/**
 * Takes the number of entries expected, so one helper covers failure and success: 7 before, 6
 * after one is cleared, 0 after all are.
 */
const alarms = (count: number) => (page: Page) => expect(page.locator('app-show-alarm li')).toHaveCount(count);
const openAps = async (page: Page): Promise<void> => {
  await button(page.locator('app-list-card-view', { hasText: '45 APs' }), 'See All').click();
  await expect(title(page)).toHaveText('APs');
};
const aps = (range: string) => (page: Page) => expect(page.getByText(`Showing ${range} out of 45`)).toBeVisible();
const openEvents = (page: Page) => openFromMenu(page, 'Events');
const events = (range: string) => (page: Page) => expect(page.getByText(`Showing ${range} out of 180`)).toBeVisible();
const openVenue = async (page: Page): Promise<void> => {
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await expect(title(page)).toHaveText('Main Hall');
};
const openNetworksOfVenue = async (page: Page): Promise<void> => {
  // Opens the venue through the helper that waits for its title, so the button is looked for on
  // the right screen.
  await openVenue(page);
  await button(page, '3 Networks').click();
};
const openVenuesOfVisitors = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Networks');
  await page.locator('app-networks-list .row', { hasText: 'Visitors' }).click();
  await button(page, /^\d Venues?$/).click();
  // Callers count switches next, so all six venues must be there before they do.
  await expect(page.locator('app-network-at-venue')).toHaveCount(6);
};
const venueTile = (name: string) => (page: Page) =>
  expect(button(page.locator('app-venue-details'), name)).toBeVisible();
const openGroups = async (page: Page): Promise<void> => {
  // The list of all APs beside them is asked for, too.
  const isAnswered = page.waitForResponse(/get-aps-info2/);
  // The wait for the response is set up on the line above and ends after the tap. Otherwise a
  // fault set by the test could hit this request in place of the one it is meant for.
  await button(page, '(3 AP Groups)').click();
  await isAnswered;
};
const openRecovery = async (page: Page): Promise<void> => {
  await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
  await button(page.locator('app-ap-details'), 'Troubleshoot').click();
};
const tapAp = (page: Page) => page.locator('app-dashboard .row', { hasText: 'AP-1' }).first().click();
const openAp = async (page: Page): Promise<void> => {
  await tapAp(page);
  // The button tells that the details are in place; a fault that is set right after this no longer
  // meets the requests that led here.
  await expect(button(page, 'Reboot AP')).toBeVisible();
};
const plans = (page: Page) => page.locator('app-view-aps-on-floorplan');
const openGroundFloor = async (page: Page): Promise<void> => {
  await openVenue(page);
  await button(plans(page), 'Ground Floor').click();
  await expect(page.locator('app-floorplan-viewer')).toBeVisible();
};
const marker = (page: Page) => page.locator('app-ap-placing .marker').last();
const openPlansForAp = async (page: Page): Promise<void> => {
  await page.locator('app-dashboard .row-name').getByText('AP-1', { exact: true }).click();
  await button(page, 'Place on Floor Plan').click();
};
const addPlan = (page: Page) => button(page.locator('app-add-floorplan'), 'Add Floor Plan');
/**
 * Shared by the rows about saving a floor plan, which add their name and the request that fails.
 * The form stays open after a failure, so the next tap sends the same plan again.
 */
const savingOfPlan: Omit<Request, 'name' | 'path'> = {
  road: async (page) => {
    await openVenue(page);
    await enterFloorplan(page, 'Cellar');
    await page.getByRole('checkbox', { name: 'Calibrate Floor Plan' }).click();
  },
  tap: (page) => addPlan(page).click(),
  told: 'Cannot upload Floorplan.',
  // The button must take taps again, or the user could not repeat the saving.
  failed: (page) => expect(addPlan(page)).toBeEnabled(),
  // Exactly one plan of this name. When the answer got lost and the plan is sent again, a
  // duplicate would make it two.
  done: (page) => expect(button(plans(page), 'Cellar')).toHaveCount(1),
};
/**
 * Saving a new name reads the AP and then writes it, and the two rows that spread this object let
 * one of these requests fail. The failure must leave the typed name in the form.
 */
const renamingOfAp: Omit<Request, 'name' | 'path'> = {
  road: async (page) => {
    await openAp(page);
    await button(page, 'Edit AP').click();
    await page.getByLabel('AP Name').fill('Front Desk');
  },
  tap: (page) => button(page, 'Save').click(),
  told: ERROR,
  failed: (page) => expect(page.getByLabel('AP Name')).toHaveValue('Front Desk'),
  done: (page) => expect(title(page)).toHaveText('Front Desk'),
};
/**
 * Used for two rows as well: one spoils the reading of the floor plan, the other the writing of
 * the AP.
 */
const movingOfAp: Omit<Request, 'name' | 'path'> = {
  road: async (page) => {
    await button(page.locator('app-dashboard'), 'Lobby-AP-7').click();
    await button(plans(page), 'Edit').click();
    await drag(page, marker(page), [200, 500]);
  },
  // "Back" opens the question whether to keep the move and "Commit" sends it, so both taps belong
  // to the request.
  tap: async (page) => {
    await button(page, 'Back').click();
    await button(page, 'Commit').click();
  },
  told: ERROR,
  // The marker still being there means that the user has not been thrown out of the placing.
  failed: (page) => expect(marker(page)).toBeVisible(),
  done: (page) => expect(button(plans(page), 'Edit')).toBeVisible(),
};
/**
 * Checks the numbers in the popup of an AP and closes it. A failed request shows as dashes in
 * place of the three numbers, and the state "Operational" stays. As this popup is no error
 * message, the row has no "told".
 */
const seeNumbersOfAp =
  (...numbers: string[]) =>
  async (page: Page) => {
    await expect(popup(page).locator('dd')).toHaveText(['Operational', ...numbers]);
    await button(page, 'OK').press('Enter');
    await expect(popup(page)).toHaveCount(0);
  };
/**
 * Choosing by groups makes the checkboxes of the groups available; "Lobby" is then the one to be
 * saved.
 */
const chooseLobby = async (page: Page): Promise<void> => {
  await page.getByRole('radio', { name: /^APs by groups/ }).click();
  await page.getByRole('checkbox', { name: 'Lobby' }).click();
};
/**
 * Turning on a network that is not yet at the venue opens the choice of its APs, where this road
 * ends with a choice made but not saved.
 */
const openChoiceOfAps = async (page: Page): Promise<void> => {
  await openNetworksOfVenue(page);
  await turn('Day Pass')(page);
  await chooseLobby(page);
};
const tapNetwork = (name: string) => (page: Page) =>
  page
    .locator('app-dashboard .row', { has: page.getByText(name, { exact: true }) })
    .first()
    .click();
/**
 * Two taps, as the app asks before it deletes; the requests leave after the second.
 */
const deleteNetwork = async (page: Page): Promise<void> => {
  await button(page, 'Delete Network').click();
  await button(popup(page), 'Delete').click();
};
const settings = (page: Page) => page.locator('app-network-details app-table-text-cardview');
const openClients = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Clients');
  await button(page, 'Last page').click();
  // The end of the range is left open because the number of clients changes when the test makes
  // reception-pc come or go.
  await expect(page.getByText('Showing 41-')).toBeVisible();
};
const clients = (range: string) => (page: Page) => expect(page.getByText(`Showing ${range} out of 57`)).toBeVisible();
const sessions = (page: Page) => expect(page.getByText('Session History (6)')).toBeVisible();
const tapReceptionPc = (page: Page) => page.locator('app-client-list .row', { hasText: 'reception-pc' }).click();
/**
 * Reloads the list by way of the home screen, which leaves the details that could not be loaded.
 */
const goBackToClients = async (page: Page): Promise<void> => {
  await goHome(page);
  await openClients(page);
};
/**
 * Changes the simulator and not the app, so the page does not know of it until it asks again. The
 * check of the response stops the test at once if the simulator did not accept the change.
 */
const letReceptionPc = async (page: Page, change: 'come' | 'go'): Promise<void> => {
  const data = { mac: '02:C1:00:00:00:02', connected: change === 'come' };
  expect((await page.request.post('/_sim/clients', { data })).ok()).toBe(true);
};
/**
 * An enabled button stands for a client that was loaded and is connected.
 */
const canDisconnect = (page: Page) => expect(button(page, 'Disconnect Client')).toBeEnabled();
const openSupport = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Administration');
  await button(page, 'Vantel Support Access').click();
  await expect(title(page)).toHaveText('Support Access');
};
const turn = (name: string) => (page: Page) => page.getByRole('switch', { name, exact: true }).click();
/**
 * Looks for an enabled switch, so a switch that is locked while its change is under way does not
 * count as settled, whatever its position.
 */
const isOn = (name: string, checked: boolean) => (page: Page) =>
  expect(page.getByRole('switch', { name, exact: true, disabled: false })).toBeChecked({ checked });
const SUPPORT = 'Allow Vantel Support Access';
const PUSHES = 'Push Notifications';
const ERROR_SCHEDULE = 'Cannot update AP schedule. Please try again later.';
const openSchedule = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Venues');
  await page.locator('app-venues-list .row-name', { hasText: 'Lakeside' }).click();
  await button(page, '3 Networks').click();
  await button(page, 'Scheduler Lab Devices').click();
  await expect(title(page)).toHaveText('Scheduler');
};
const saveSchedule = (page: Page) => button(page.locator('app-scheduler-selection'), 'Save').click();
const openRegions = async (page: Page): Promise<void> => {
  await openFromMenu(page, 'Settings');
  await page.getByRole('button', { name: /^Default Region/ }).click();
  // Chooses the region but does not confirm it; "SELECT" is the tap that sends the request.
  await page.getByRole('radio', { name: 'Europe' }).click();
};
const isSignedOut = (page: Page) => expect(page.locator('app-login')).toBeVisible();
/**
 * After the sign-in it waits for any address within the app, as users do not all land on the same
 * home screen.
 */
const signInToHome = async (page: Page, user?: string): Promise<void> => {
  await signInAgain(page, user);
  await page.waitForURL(/#\/app\//);
};
const openHeron = (page: Page) => button(page, /^Heron Inns/).click();
/**
 * The place counts from 0 among the values in the account's details. Opening the account belongs
 * to the check, which is why the rows using it need no further tap.
 */
const seeHeron = (place: number, text: string) => async (page: Page) => {
  await openHeron(page);
  await expect(page.locator('app-account-details dd').nth(place)).toHaveText(text);
};
const viewHeron = (page: Page) => button(page.locator('app-account-details'), 'View all details').click();

const openNewAp = async (page: Page): Promise<void> => {
  await openVenue(page);
  await button(page.locator('app-venue-details'), 'Add AP').click();
  // The serial number is typed on the keyboard and not filled into a field, so it would go astray
  // if the field did not have the focus yet.
  await expect(page.getByLabel('Enter Serial Number')).toBeFocused();
  await page.keyboard.type('501700001046');
  await button(page, 'Next').click();
};

/**
 * Passes the venues without choosing one and stops at the summary, before anything is sent.
 */
const openSummary = async (page: Page): Promise<void> => {
  await begin(page, 'Garden', 'Open Network', 'Venues');
  await button(page.locator('app-add-network-select-venues'), 'Next').click();
  await expect(button(page, 'Done')).toBeVisible();
};
/** Servers that exist, with another secret. */
const enterServer = async (page: Page): Promise<void> => {
  await begin(page, 'Garden', 'Remote AAA (802.1X)', 'AAA Settings');
  await button(page, 'Remove Secondary Server').click();
  await page.getByRole('switch', { name: 'Accounting Service' }).click();
  // Removing the secondary server and switching off accounting leaves one address box. The check
  // makes sure of that before the box is filled, as the locator must not match several.
  await expect(page.getByRole('textbox', { name: 'IP Address' })).toHaveCount(1);
  await page.getByRole('textbox', { name: 'IP Address' }).fill('10.20.0.20');
  await page.getByRole('textbox', { name: 'Shared Secret' }).fill('wrong');
};
/**
 * Changes a switch in an existing portal network without saving, so that "Save" has something to
 * send.
 */
const changePortal = async (page: Page, tab: string, name: string): Promise<void> => {
  await edit(page, /^Guest Sign-In/);
  await page.getByRole('tab', { name: tab }).click();
  await page.getByRole('switch', { name }).click();
};
/**
 * What the saving of an edited network has in common, whichever of its requests fails. A row
 * spreads it and may override single fields afterwards.
 */
const savingOfNetwork: Pick<Request, 'tap' | 'told' | 'failed' | 'done' | 'lost' | 'isAnsweredByNothing'> = {
  tap: (page) => button(page, 'Save').click(),
  told: CONNECTION_ERROR,
  failed: (page) => expect(button(page, 'Save')).toBeVisible(),
  // Checks the message of success and closes it as well.
  done: (page) => expectMessage(page, 'Network updated successfully'),
  lost: { told: CONNECTION_ERROR, isSentAgain: true },
  isAnsweredByNothing: true,
};
/**
 * The secret that was typed has to survive the failure, so that the user can go on from there.
 */
const seeServer = (page: Page) => expect(page.getByRole('textbox', { name: 'Shared Secret' })).toHaveValue('wrong');
const goOnWithServer = (page: Page) => button(page.locator('app-add-network-remote-aaa-type'), 'Next').click();

/**
 * The table that the loop below turns into tests. The order of rows has no meaning for the tests,
 * while the order within a row that uses a spread does: a later field replaces an earlier one.
 */
const requests: Request[] = [
  {
    name: 'the tenant, when it is loaded by itself',
    path: 'with-defaults',
    tap: waitAQuarter,
    failed: errors('app-dashboard', 0),
    done: errors('app-dashboard', 0),
  },
  {
    name: 'alarms and states on the dashboard',
    path: 'alarm-list|venues\\?select|get-aps-info2',
    tap: waitAQuarter,
    failed: errors('app-dashboard', 3),
    // The dashboard loads by itself at the next quarter of an hour, and with the fault withdrawn
    // its three errors must vanish without a tap.
    back: async (page) => {
      await waitAQuarter(page);
      await errors('app-dashboard', 0)(page);
    },
    done: errors('app-dashboard', 0),
  },
  {
    name: 'the traffic',
    path: 'ap-traffic',
    tap: (page) => page.getByRole('tab', { name: 'Last 7 Days' }).click(),
    failed: (page) => expect(page.getByText('Analytics service is unavailable').first()).toBeVisible(),
    done: (page) => expect(page.getByRole('img', { name: /^Traffic Volume/ })).toBeVisible(),
  },
  {
    name: 'all alarms',
    path: 'alarm-list',
    tap: openAlarms,
    failed: errors('app-show-alarm', 1),
    back: goHome,
    done: alarms(7),
  },
  {
    name: 'the clearing of an alarm',
    path: 'force-clear-alarm',
    road: openAlarms,
    // Uses the keyboard on the button. The alarm must still be in the list when the service fails,
    // so the count stays at 7.
    tap: (page) => button(page, 'Clear Power restored').press('Enter'),
    failed: alarms(7),
    done: alarms(6),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the clearing of all alarms',
    path: 'force-clear-alarm',
    road: openAlarms,
    // All alarms are cleared after a question, unlike a single one, and here the failure is told
    // by a popup.
    tap: async (page) => {
      await button(page, 'Clear All').click();
      await button(popup(page), 'Yes').click();
    },
    told: ERROR,
    failed: alarms(7),
    done: alarms(0),
    lost: { told: ERROR },
    isAnsweredByNothing: true,
  },
  {
    name: 'the list of APs',
    path: 'get-aps-info2',
    tap: openAps,
    failed: errors('app-aps-list', 1),
    back: goHome,
    done: aps('1-20'),
  },
  {
    name: 'the next page of APs',
    path: 'get-aps-info2',
    // Waits for the first page, so that the fault acts on the request for the second.
    road: async (page) => {
      await openAps(page);
      await aps('1-20')(page);
    },
    tap: (page) => button(page, 'Next 20').click(),
    told: ERROR,
    failed: aps('1-20'),
    done: aps('21-40'),
  },
  {
    name: 'the list of events',
    path: 'event-report-query',
    tap: openEvents,
    failed: errors('app-event-list', 1),
    back: goHome,
    done: events('1-50'),
  },
  {
    name: 'the next page of events',
    path: 'event-report-query',
    road: async (page) => {
      await openEvents(page);
      await events('1-50')(page);
    },
    tap: (page) => button(page, 'Next 50').click(),
    told: ERROR,
    failed: events('1-50'),
    done: events('51-100'),
  },
  {
    name: 'the APs of a group',
    path: 'get-aps-info2',
    road: openGroups,
    tap: (page) => page.getByText('Terrace', { exact: true }).click(),
    failed: errors('app-ap-group-details', 1),
    // The group that failed has to be left and opened anew; the road is not walked again between
    // failures, so its steps are repeated here.
    back: async (page) => {
      await goHome(page);
      await openGroups(page);
    },
    // The title is checked together with the absence of errors, since the latter alone would also
    // hold on another screen.
    done: async (page) => {
      await expect(title(page)).toHaveText('Terrace');
      await errors('app-ap-group-details', 0)(page);
    },
  },
  {
    name: 'the passphrase of the recovery networks',
    path: 'recovery-wlan-psk-clear',
    tap: openRecovery,
    failed: errors('app-recover-me', 1),
    back: goHome,
    done: (page) => expect(page.getByText('recover-heron-1')).toBeVisible(),
  },
  {
    name: 'the state of an AP',
    path: 'get-aps-info2',
    tap: tapAp,
    told: 'There was a problem while fetching AP details.',
    // The rest of the details must be usable although the state is missing.
    failed: (page) => expect(button(page, 'Edit AP')).toBeVisible(),
    back: goHome,
    done: (page) => expect(page.locator('.top-card')).toContainText('02:00:5E:10:00:0B'),
  },
  {
    name: 'the reboot of an AP',
    path: 'reboot$',
    road: openAp,
    tap: (page) => button(page, 'Reboot AP').click(),
    told: 'Cannot Reboot AP',
    failed: (page) => expect(button(page, 'Reboot AP')).toBeVisible(),
    // expectMessage closes the popup, so the check also proves that nothing else is shown with it.
    done: (page) => expectMessage(page, 'The AP Rebooted'),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the end of an AP',
    method: 'DELETE',
    path: 'aps/ap/',
    road: openAp,
    tap: async (page) => {
      await button(page, 'Delete Access Point').click();
      await button(popup(page), 'Delete').click();
    },
    told: 'Error while deleting item. Please try again later.',
    failed: (page) => expect(button(page, 'Delete Access Point')).toBeVisible(),
    // The dashboard has to follow: of 45 APs there are 44 left.
    done: async (page) => {
      await expectMessage(page, 'AP deleted successfully.');
      await expect(page.locator('app-dashboard')).toContainText('44 APs');
    },
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the states of the venues to which APs can be added',
    path: 'venues\\?select',
    tap: async (page) => {
      // Those of the last minute will do.
      await page.clock.fastForward('01:01');
      await button(page, 'Add AP').click();
    },
    failed: errors('app-venue-list-to-add-access-point', 1),
    back: goHome,
    done: errors('app-venue-list-to-add-access-point', 0),
  },
  {
    name: 'a new AP',
    method: 'POST',
    path: 'aps$',
    road: openNewAp,
    // The first tap finds "Create Access Point". After a failure the same button of the flow is
    // called "Try Again", so the pattern takes both.
    tap: (page) => button(page, /^(Create Access Point|Try Again)$/).click(),
    // The failure is shown on a screen of its own and not by a popup, and the form must no longer
    // be there.
    failed: async (page) => {
      await expect(page.getByText('Failed to Add AP, please try again later.')).toBeVisible();
      await expect(page.locator('app-add-access-point-details')).toHaveCount(0);
    },
    done: (page) => expect(page.getByText('Access Point AP-2 Added')).toBeVisible(),
    lost: {},
    isAnsweredByNothing: true,
  },
  { name: 'an AP that gets a new name', method: 'GET', path: 'aps/ap/', ...renamingOfAp },
  {
    name: 'the new name of an AP',
    method: 'PUT',
    path: 'aps/ap/',
    ...renamingOfAp,
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'a new network',
    method: 'PATCH',
    path: 'heron$',
    road: openSummary,
    tap: (page) => button(page, 'Done').click(),
    told: CONNECTION_ERROR,
    // Staying on the summary lets the user send the network again without going through the wizard
    // once more.
    failed: (page) => expect(button(page, 'Done')).toBeVisible(),
    done: (page) => expectMessage(page, 'Network added successfully.'),
    lost: { told: CONNECTION_ERROR, isSentAgain: true },
    isAnsweredByNothing: true,
  },
  {
    name: 'the ways to sign in at a portal',
    method: 'PUT',
    path: 'guest-access-portal-service/',
    road: (page) => changePortal(page, 'Onboarding', 'Google'),
    ...savingOfNetwork,
  },
  {
    name: 'the logo of a portal',
    method: 'POST',
    path: 'logo/upload',
    // The picture is chosen on the road, but uploaded by "Save", which is the tap of the shared
    // part.
    road: async (page) => {
      await changePortal(page, 'Portal', 'Logo');
      await button(page, 'Edit Logo').click();
      await choosePicture(page);
    },
    ...savingOfNetwork,
  },
  {
    name: 'the secrets with which those of a new network are compared',
    path: 'shared-secret-clear',
    road: enterServer,
    tap: goOnWithServer,
    told: ERROR,
    failed: seeServer,
    // Success means here that the app has found another secret for the same server and asks what
    // to do about it.
    done: (page) => expect(popup(page)).toContainText('AAA Server configuration'),
  },
  {
    name: 'the tenant, before an edited network is saved',
    method: 'GET',
    path: 'heron.deep',
    // The fields after the spread replace its message and take "lost" away. As this request just
    // reads, the last step plays a late answer and not a lost one.
    road: (page) => changePortal(page, 'Onboarding', 'Google'),
    ...savingOfNetwork,
    told: ERROR,
    lost: undefined,
  },
  {
    name: 'the secret that is overridden',
    method: 'PUT',
    path: 'radius_annex$',
    road: enterServer,
    // The first tap compares the secrets and opens the question; "Continue" answers it and sends
    // the overriding secret.
    tap: async (page) => {
      await goOnWithServer(page);
      await button(page, 'Continue').click();
    },
    told: ERROR,
    failed: seeServer,
    // Going on a second time shows the effect: the secrets now agree, so the wizard passes to the
    // venues without a question.
    done: async (page) => {
      await goOnWithServer(page);
      await expect(page.locator('app-add-network-select-venues')).toBeVisible();
    },
    lost: { told: ERROR },
    isAnsweredByNothing: true,
  },
  {
    name: 'the passphrase of a network',
    path: 'psk-passphrase-clear',
    tap: tapNetwork('Staff'),
    failed: (page) => expect(settings(page)).toContainText(ERROR),
    back: goHome,
    // The passphrase appears as 14 asterisks, which tells that it was loaded while it stays
    // hidden.
    done: (page) => expect(settings(page)).toContainText('*'.repeat(14)),
  },
  {
    name: 'the secrets of RADIUS servers',
    path: 'shared-secret-clear',
    tap: tapNetwork('Back Office'),
    // The secrets lie behind "More". There are three of them, and each place has to show an error
    // of its own.
    failed: async (page) => {
      await button(settings(page), 'More').click();
      await expect(settings(page).getByText(ERROR)).toHaveCount(3);
    },
    back: goHome,
    done: async (page) => {
      await button(settings(page), 'More').click();
      await expect(button(settings(page), 'Show password')).toHaveCount(3);
    },
  },
  {
    name: 'the providers of portals',
    path: 'wispr-aaa',
    tap: async (page) => {
      await openFromMenu(page, 'Networks');
      await page.locator('app-networks-list .row-name').getByText('Partner Portal').click();
    },
    // The failure shows in the place of the provider, with the other settings of the network still
    // around it.
    failed: (page) => expect(settings(page)).toContainText(ERROR),
    back: goHome,
    done: (page) => expect(settings(page)).toContainText('Zone A Hotspots'),
  },
  {
    name: 'a network as it is before its end',
    path: 'heron\\?deep',
    road: tapNetwork('Staff'),
    tap: deleteNetwork,
    told: 'Error while deleting item. Please try again later.',
    // The network has not been touched yet when this reading fails, so its venues must still be
    // shown.
    failed: (page) => expect(button(page, '3 Venues')).toBeVisible(),
    done: (page) => expectMessage(page, 'Network deleted successfully.'),
  },
  {
    name: 'the end of a network',
    method: 'DELETE',
    path: 'access-network-profile/',
    road: tapNetwork('Staff'),
    tap: deleteNetwork,
    told: 'Error while deleting item. Please try again later.',
    failed: (page) => expect(button(page, 'Delete Network')).toBeVisible(),
    // After a lost answer the deletion is sent a second time for a network that is gone already,
    // and that has to end in the message of success, too.
    done: async (page) => {
      await expectMessage(page, 'Network deleted successfully.');
      await expect(page.locator('app-dashboard')).toContainText('12 Networks');
    },
    lost: { told: 'Error while deleting item. Please try again later.', isSentAgain: true },
    isAnsweredByNothing: true,
  },
  {
    name: 'the states of the venues',
    path: 'venues\\?select',
    tap: async (page) => {
      // Those of the last minute will do.
      await page.clock.fastForward('01:01');
      await openFromMenu(page, 'Venues');
    },
    failed: errors('app-venues-list', 1),
    back: goHome,
    done: errors('app-venues-list', 0),
  },
  {
    name: 'the numbers of a venue',
    path: 'get-clients-info2|event-report-query',
    tap: openVenue,
    told: 'There was a problem while fetching Venue details.',
    failed: venueTile('Clients'),
    back: goHome,
    done: venueTile('40 Clients'),
  },
  {
    name: 'the state of a venue',
    path: 'Main_Hall_v01/state',
    tap: openVenue,
    // The venue still opens, with a sign in place of its unknown state.
    failed: (page) => expect(page.locator('app-venue-details').getByAltText('Requires attention')).toBeVisible(),
    back: goHome,
    done: venueTile('40 Clients'),
  },
  {
    name: 'the pictures of floor plans',
    path: 'floorplans\\?select',
    tap: openVenue,
    // Both plans of the venue have to report the failure for themselves.
    failed: (page) => expect(plans(page).getByText('This floor plan could not be loaded.')).toHaveCount(2),
    back: goHome,
    // Ten markers across the plans mean that the pictures and the APs on them are drawn.
    done: (page) => expect(plans(page).locator('.marker')).toHaveCount(10),
  },
  {
    name: 'the pictures of floor plans on which an AP can be placed',
    path: 'floorplans\\?select',
    tap: openPlansForAp,
    // The same failure as on the venue's screen, met on the way to placing an AP.
    failed: (page) => expect(page.getByText('This floor plan could not be loaded.')).toHaveCount(2),
    back: goHome,
    done: (page) => expect(button(page, 'Ground Floor 7 APs')).toBeEnabled(),
  },
  {
    name: 'the place of a new AP',
    method: 'PUT',
    path: 'aps/ap/',
    // Drags the marker before saving, so that there is a place to be sent.
    road: async (page) => {
      await openPlansForAp(page);
      await button(page, 'Ground Floor 7 APs').click();
      await drag(page, marker(page), [200, 500]);
    },
    tap: (page) => button(page, 'Save').click(),
    told: ERROR,
    failed: (page) => expect(button(page, 'Save')).toBeVisible(),
    done: (page) => expect(plans(page).getByText('Ground Floor')).toBeVisible(),
    lost: {},
    isAnsweredByNothing: true,
  },
  { name: 'the floor plan on which an AP is moved', method: 'GET', path: 'floorplan/Ground', ...movingOfAp },
  {
    name: 'the new place of an AP',
    method: 'PUT',
    path: 'aps/ap/',
    ...movingOfAp,
    lost: {},
    isAnsweredByNothing: true,
  },
  { name: 'the venue of a new floor plan', method: 'GET', path: 'Main_Hall_v01.operations', ...savingOfPlan },
  ...(
    [
      ['a new floor plan', 'floorplans$'],
      ['the picture of a new floor plan', 'image/upload'],
    ] as const
  ).map(([name, path]): Request => ({
    name,
    method: 'POST',
    path,
    ...savingOfPlan,
    lost: { told: 'Cannot upload Floorplan.', isSentAgain: true },
    isAnsweredByNothing: true,
  })),
  {
    name: 'the opening hours of a network',
    method: 'PUT',
    path: 'schedule-service$',
    // Choosing the hours changes the form alone; the request leaves with the tap on "Save".
    road: async (page) => {
      await openSchedule(page);
      await button(page, 'Custom').click();
      await page.getByRole('radio', { name: '08:00 to 18:00 every day' }).click();
      await sayOk(page);
    },
    tap: saveSchedule,
    told: ERROR_SCHEDULE,
    failed: (page) => expect(button(page, '08:00 to 18:00 every day')).toBeVisible(),
    // The text stands in two places, so the check covers both and waits until the second has
    // followed.
    done: (page) => expect(page.getByText('Currently on, until 18:00')).toHaveCount(2),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the end of a network that has no opening hours',
    method: 'DELETE',
    path: 'access-service-profile-ref/',
    // Takes away the last hours that the network had, by setting the one day with hours to off.
    // Saving then means removing the network from the venue, which explains the DELETE in this
    // row.
    road: async (page) => {
      await openSchedule(page);
      await button(page, 'Wednesday 22:00 - 24:00').click();
      await page.getByRole('radio', { name: 'OFF All Day' }).click();
      await button(page.locator('app-scheduler-selection-day'), 'Save').click();
    },
    // Without any hours left the app asks first, and the request leaves after the "OK".
    tap: async (page) => {
      await saveSchedule(page);
      await button(popup(page), 'OK').click();
    },
    told: ERROR_SCHEDULE,
    failed: (page) => expect(button(page, 'Wednesday OFF All Day')).toBeVisible(),
    done: isOn('Lab Devices', false),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the states on a floor plan',
    path: 'get-aps-info2',
    tap: openVenue,
    // The plans are drawn without the states: all ten markers stay, though nothing is known about
    // their APs.
    failed: (page) => expect(plans(page).locator('.marker')).toHaveCount(10),
    back: goHome,
    done: (page) => expect(plans(page).getByAltText('Lobby-AP-7, Disconnected from cloud')).toBeVisible(),
  },
  {
    name: 'the state of an AP on a floor plan',
    path: 'get-aps-info2',
    road: openGroundFloor,
    tap: (page) => button(page, 'Lobby-AP-1, Operational').click(),
    failed: seeNumbersOfAp('-', '-', '-'),
    done: seeNumbersOfAp('6', '36', '5'),
  },
  {
    name: 'the time at a venue',
    path: 'timezone',
    tap: openNetworksOfVenue,
    // Without the time at the venue the app cannot tell whether a network is on by its schedule,
    // so it must not claim it.
    failed: (page) => expect(page.getByText('Currently off, until 08:00')).toHaveCount(0),
    back: goHome,
    done: (page) => expect(page.getByText('Currently off, until 08:00')).toBeVisible(),
    isOutsideSession: true,
  },
  {
    name: 'the end of a network at a venue',
    method: 'DELETE',
    path: 'access-service-profile-ref/Welcome',
    road: openNetworksOfVenue,
    tap: turn('Welcome'),
    told: ERROR,
    failed: isOn('Welcome', true),
    done: isOn('Welcome', false),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the APs of a network',
    path: 'tenant-services-refs$',
    road: openChoiceOfAps,
    tap: (page) => button(page, 'Save').click(),
    told: 'Error while updating AP Group, please try again later',
    // The choice of groups must stay as it was made, ready for another "Save".
    failed: (page) => expect(page.getByRole('checkbox', { name: 'Lobby' })).toBeChecked(),
    done: isOn('Day Pass', true),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the APs that a network has by now',
    path: 'access-service-profile-ref/Welcome',
    // "Welcome" is at the venue already, so its APs are changed through the settings and not by
    // the switch. The app first reads what the network has by now, and this reading is what fails.
    road: async (page) => {
      await openNetworksOfVenue(page);
      await button(page, 'Manage APs activation Welcome').click();
      await chooseLobby(page);
    },
    tap: (page) => button(page, 'Save').click(),
    told: 'Error while updating AP Group, please try again later',
    failed: (page) => expect(page.getByRole('checkbox', { name: 'Lobby' })).toBeChecked(),
    done: isOn('Welcome', true),
  },
  {
    name: 'a network at all venues',
    path: 'tenant-services-refs$',
    // Brings the network to a known start, as the road is walked again after the refusal. If it is
    // on at any venue, the checkbox turns it off everywhere; if it is on nowhere, pressing it
    // would turn it on, so it is left alone.
    road: async (page) => {
      await openVenuesOfVisitors(page);
      const isOnSomewhere = await page.getByRole('switch', { checked: true }).count();
      if (isOnSomewhere) await page.getByRole('checkbox').press('Space');
      // All six switches must be off before the tap, which would otherwise mean the opposite.
      await expect(page.getByRole('switch', { checked: false })).toHaveCount(6);
      await expect(popup(page)).toHaveCount(0);
    },
    tap: (page) => page.getByRole('checkbox').press('Space'),
    told: ERROR,
    // A failure has to bring the checkbox back, since none of the venues has changed.
    failed: (page) => expect(page.getByRole('checkbox')).not.toBeChecked(),
    done: (page) => expect(page.getByRole('checkbox')).toBeChecked(),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'the list of clients',
    path: 'get-clients-info2',
    tap: (page) => openFromMenu(page, 'Clients'),
    failed: errors('app-client-list', 1),
    back: goHome,
    done: clients('1-20'),
  },
  {
    name: 'the last page of clients',
    path: 'get-clients-info2',
    road: async (page) => {
      await openFromMenu(page, 'Clients');
      await clients('1-20')(page);
    },
    // With 20 to a page, 57 clients fill two pages and leave 41-57 for the third.
    tap: (page) => button(page, 'Last page').click(),
    told: ERROR,
    failed: clients('1-20'),
    done: clients('41-57'),
  },
  {
    name: 'a client',
    path: 'get-clients-info2',
    road: openClients,
    tap: tapReceptionPc,
    failed: errors('app-client-details', 1),
    back: goBackToClients,
    done: canDisconnect,
  },
  {
    name: 'a client that has left',
    path: 'client-historical-query',
    // The client has to be connected when the list is loaded, or there would be no row to tap.
    road: async (page) => {
      await letReceptionPc(page, 'come');
      await openClients(page);
    },
    // The client leaves after the list has shown it, so the tap meets a row that is out of date.
    // The app then has to look for the client in its history, and this is the request that fails.
    tap: async (page) => {
      await expect(page.locator('app-client-list')).toContainText('reception-pc');
      await letReceptionPc(page, 'go');
      await tapReceptionPc(page);
    },
    failed: errors('app-client-details', 1),
    // Makes the client connected again before the list is loaded, because the next tap has to find
    // its row once more.
    back: async (page) => {
      await letReceptionPc(page, 'come');
      await goBackToClients(page);
    },
    done: (page) => expect(page.locator('.top-card')).toContainText('Last Session'),
  },
  {
    name: 'the events and sessions of a client',
    path: 'event-report-query|session-inventory',
    road: openClients,
    tap: tapReceptionPc,
    told: ERROR,
    failed: errors('app-client-details', 2),
    back: goBackToClients,
    // The path covers two requests, so both lists are checked, just as the failure counts two
    // errors.
    done: async (page) => {
      await expect(page.getByText('Events History (7)')).toBeVisible();
      await sessions(page);
    },
  },
  {
    name: 'all sessions of a client',
    path: 'session-inventory',
    road: async (page) => {
      await openClients(page);
      await tapReceptionPc(page);
      await sessions(page);
    },
    tap: (page) => button(page.locator('app-list-card-view', { hasText: 'Session History' }), 'See All').click(),
    failed: errors('app-session-history-list', 1),
    // One step back is enough, as the client's details are still there with their sessions.
    back: async (page) => {
      await button(page, 'Back').click();
      await sessions(page);
    },
    done: (page) => expect(page.locator('app-session-history-list .row')).toHaveCount(6),
  },
  {
    name: 'the disconnection of a client',
    path: 'clients-disconnect',
    road: async (page) => {
      await openClients(page);
      await tapReceptionPc(page);
      // Waits until the client is loaded, so that the fault meets the disconnection and not an
      // earlier request.
      await canDisconnect(page);
    },
    tap: (page) => button(page, 'Disconnect Client').click(),
    told: 'Error while disconnecting client',
    failed: canDisconnect,
    done: (page) => expect(page.locator('.top-card')).toContainText('Not Connected.'),
    lost: {},
    isAnsweredByNothing: true,
  },
  {
    name: 'a guest pass',
    path: 'end-user/create',
    // Fills in the guest and the pass up to the last step, where one tap creates it.
    road: async (page) => {
      await button(page, 'Add Guest').click();
      await page.getByLabel('Guest Name').fill('Carla Jensen');
      await page.getByLabel('Mobile Phone Number').fill('+49 151 23456789');
      await button(page, 'Next').click();
      await page.getByRole('radio', { name: 'Day Pass' }).click();
    },
    tap: (page) => button(page, 'Create Guest Pass').click(),
    told: ERROR,
    // The chosen pass must still be chosen, so that the user can try again at once.
    failed: (page) => expect(page.getByRole('radio', { name: 'Day Pass' })).toBeChecked(),
    done: (page) => expectMessage(page, 'New password was sent to guest’s phone.'),
    lost: { told: ERROR, isSentAgain: true },
  },
  {
    name: 'the passphrase of a device',
    path: 'dpsk-create',
    road: async (page) => {
      await button(page, 'Add DPSK User').click();
      await button(page, '* Network Select network').click();
      await page.getByRole('radio', { name: 'Devices', exact: true }).click();
      await page.getByLabel('MAC Address').fill('AA:BB:CC:DD:EE:01');
    },
    tap: (page) => button(page, 'Generate Passphrase').click(),
    told: ERROR,
    failed: (page) => expect(page.getByLabel('MAC Address')).toHaveValue('AA:BB:CC:DD:EE:01'),
    // If the device already has a passphrase, as after an answer that got lost, the app asks
    // whether to replace it. The check waits for either outcome first, because isVisible looks
    // once and does not wait.
    done: async (page) => {
      const replace = button(page, 'Replace Passphrase');
      await expect(replace.or(page.getByText('New DPSK user details:'))).toBeVisible();
      if (await replace.isVisible()) await replace.click();
      await expect(popup(page)).toContainText('Passphrase was generated successfully');
      await sayOk(page);
    },
    lost: { told: ERROR, isSentAgain: true },
  },
  ...Object.entries({
    'the reading of a business card': 'processBusinessCard',
    'how far the reading of a business card is': 'getTaskStatus',
    'who stands on a business card': 'business-cards/',
  }).map(([name, path]): Request => ({
    name,
    path,
    // The card is read in three requests, one after the other: the upload, the question how far it
    // is, and the result. The rows differ in which of them fails, and the user must get the same
    // message for all three.
    road: (page) => button(page, 'Add Guest').click(),
    tap: chooseBusinessCard,
    told: 'Error getting Business Card info. Please try again later.',
    // No half-read data may get into the form.
    failed: (page) => expect(page.getByLabel('Guest Name')).toHaveValue(''),
    done: (page) => expect(page.getByLabel('Guest Name')).toHaveValue('Carla Jensen'),
    isOutsideSession: true,
  })),
  {
    name: 'the state of support access',
    path: 'delegated-to-customer-support',
    tap: openSupport,
    failed: errors('app-customer-support', 1),
    back: goHome,
    done: isOn(SUPPORT, false),
  },
  {
    name: 'support access',
    path: 'invite-support',
    road: openSupport,
    tap: turn(SUPPORT),
    told: ERROR,
    failed: isOn(SUPPORT, false),
    done: isOn(SUPPORT, true),
    lost: {},
  },
  {
    name: 'the end of support access',
    path: 'revoke-support',
    // Support access may be on already when the road is walked again after the refusal. The wait
    // for an enabled switch comes first, since isChecked would otherwise read a position that is
    // not settled.
    road: async (page) => {
      await openSupport(page);
      await expect(page.getByRole('switch', { name: SUPPORT, disabled: false })).toBeVisible();
      if (!(await page.getByRole('switch', { name: SUPPORT }).isChecked())) await turn(SUPPORT)(page);
      await isOn(SUPPORT, true)(page);
    },
    tap: turn(SUPPORT),
    told: ERROR,
    failed: isOn(SUPPORT, true),
    done: isOn(SUPPORT, false),
    lost: {},
  },
  {
    name: 'the version of the service',
    path: 'version-info',
    tap: (page) => openFromMenu(page, 'About'),
    // The screen opens without the version and says that it is not available.
    failed: (page) => expect(page.getByText('N/A')).toBeVisible(),
    back: goHome,
    done: (page) => expect(page.getByText('18.02 (Build 345)')).toBeVisible(),
  },
  {
    name: 'feedback',
    path: 'send-feedback',
    road: async (page) => {
      await openFromMenu(page, 'Send Feedback');
      await page.getByRole('textbox').fill('More light');
    },
    tap: (page) => button(page, 'Send').click(),
    told: ERROR,
    // The text that was written must not get lost with the request.
    failed: (page) => expect(page.getByRole('textbox')).toHaveValue('More light'),
    done: (page) => expectMessage(page, 'Thank you for sending us your feedback'),
    lost: { told: ERROR, isSentAgain: true },
  },
  {
    name: 'the user in another region',
    path: '/eu/zpx-server/user',
    road: openRegions,
    tap: (page) => button(page, 'SELECT').click(),
    told: 'Something went wrong. Please try again later',
    failed: isSignedOut,
    // This failure ends in the login form, so the way to the next tap is a new sign-in followed by
    // the choice of the region.
    back: async (page) => {
      await signInToHome(page);
      await openRegions(page);
    },
    done: (page) => expect(page.getByRole('img', { name: 'Vantel Cloud EU' })).toBeVisible(),
  },
  {
    name: 'push messages',
    isOnPhone: true,
    path: 'notification-endpoints$',
    // Push messages are on to begin with, so they are turned off here; the tap can then turn them
    // on. The check waits until that first change is done, before a fault is set.
    road: async (page) => {
      await openFromMenu(page, 'Settings');
      await turn(PUSHES)(page);
      await isOn(PUSHES, false)(page);
    },
    tap: turn(PUSHES),
    told: ERROR,
    failed: isOn(PUSHES, false),
    done: isOn(PUSHES, true),
    lost: {},
    isOutsideSession: true,
  },
  {
    name: 'the end of push messages',
    isOnPhone: true,
    method: 'DELETE',
    path: 'mobile-push',
    // No preparation is needed, as the switch is on at this point.
    road: (page) => openFromMenu(page, 'Settings'),
    tap: turn(PUSHES),
    told: ERROR,
    failed: isOn(PUSHES, true),
    done: isOn(PUSHES, false),
    lost: {},
    isOutsideSession: true,
  },
  {
    name: 'a search everywhere',
    path: 'client-historical-query',
    road: openSearch,
    tap: searchFor('la'),
    // Below its title.
    told: 'ErrorCannot load results. Please try again soon.',
    // One of the searches fails and the others still show what they found: two kinds of results in
    // place of five.
    failed: (page) => expect(page.locator('app-search h2')).toHaveText(['2 Venues', '1 Network']),
    done: (page) => expect(page.locator('app-search h2')).toHaveCount(5),
  },
  {
    name: 'a search in the list of APs',
    path: 'get-aps-info2',
    // Searches from the tab of all 45 APs, and success then means the 7 whose entries contain the
    // word.
    road: async (page) => {
      await button(page, '(3 AP Groups)').click();
      await page.getByRole('tab', { name: 'APs (45)' }).click();
      await openSearch(page);
    },
    tap: searchFor('lobby'),
    failed: errors('app-search', 1),
    done: (page) => expect(page.locator('app-search .row')).toHaveCount(7),
  },
  {
    name: 'a search in the list of events',
    path: 'event-report-query',
    road: (page) => openSearch(page, 'Events'),
    tap: searchFor('signed in'),
    failed: errors('app-search', 1),
    done: (page) => expect(page.locator('app-search .row').first()).toBeVisible(),
  },
  ...(
    [
      ['alarms', 'alarm-count', 2, '7'],
      ['licences', 'license-list/heron', 3, '50 Total 39 In use, 11 Available'],
      ['APs', 'connected-aps/heron', 3, '50 Total 39 In use, 11 Available'],
    ] as const
  ).map(([what, path, place, text]): Request => ({
    name: `the ${what} of a customer`,
    user: 'paul',
    path,
    // Goes away from the home screen first, because returning to it is what sends the request.
    road: (page) => openFromMenu(page, 'Settings'),
    // The partner's home asks for all its numbers anew.
    tap: (page) => button(page, 'Back').click(),
    failed: seeHeron(place, '--'),
    // Takes the user off the home screen again, from the account that the check has opened, so
    // that "Back" can be tapped once more.
    back: (page) => openFromMenu(page, 'Settings'),
    done: seeHeron(place, text),
  })),
  ...(
    [
      ['the address of', 'heron/pod', true],
      ['the server of', 'heron/server/details', true],
      ['the user in', 'heron/zpx/user', false],
    ] as const
  ).map(([what, path, isOutsideSession]): Request => ({
    name: `${what} a customer’s account`,
    user: 'paul',
    path,
    road: openHeron,
    tap: viewHeron,
    told: CANNOT_FETCH_ERROR,
    // The partner stays at the list of customers when an account cannot be opened.
    failed: (page) => expect(button(page, /^Heron Inns/)).toBeVisible(),
    done: (page) => expect(page.locator('app-dashboard .account')).toHaveText('Heron Inns'),
    ...(isOutsideSession && { isOutsideSession }),
  })),
  {
    name: 'the end of the session',
    path: 't/heron/logout_rest',
    // The user is signed out on this side whether or not the service answers, so failure and
    // success look the same.
    tap: async (page) => {
      await button(page, 'Menu').click();
      await button(page, 'Log Out').click();
    },
    failed: isSignedOut,
    back: signInToHome,
    done: isSignedOut,
    isOutsideSession: true,
  },
];

// Builds one test for each row. The steps share a page and a session, so they depend on their
// order.
for (const request of requests) {
  const { name, method = '*', path, road, tap, told, failed, back, done, lost, isOutsideSession } = request;
  test(`the user gets over what happens to the request for ${name}`, async ({ page, signedIn, steer }) => {
    // The phone has to be there when the app starts, hence the reload after it is put around the
    // page.
    if (request.isOnPhone) {
      await Phone.around(page);
      await page.reload();
    }
    await signedIn(request.user ?? 'anna');
    await road?.(page);

    // Sends the request once under the given fault and waits until it is over. With a message it
    // also checks and closes the popup, so that what follows sees a free screen.
    const play = async (fault: object, message?: string) => {
      await steer('POST', 'faults', { method, path, ...fault });
      // Set up before the tap, which may send the request before its own promise resolves.
      const isSent = page.waitForRequest(isSentTo(path));
      const isSeen = tap(page);
      // A session that is refused may be gone from the screen before all that the tap has opened was seen there.
      if (fault === REFUSAL && !isOutsideSession) void isSeen.catch(() => undefined);
      else await isSeen;
      const sent = await isSent;
      // The request must be on its way when the clock jumps, or its waiting time would not begin
      // until afterwards.
      if (fault === LATE) await page.clock.fastForward(LATE_ON_THE_PAGE);
      // Resolves with null when a request fails without an answer, so the dropped one passes here,
      // too.
      await sent.response();
      if (message) await expectMessage(page, message);
    };

    // Outside the session a refusal is an ordinary failure with the message of the row, so it
    // joins the others. Within the session it has a step of its own below.
    const ways = isOutsideSession ? { ...failures, 'a refusal': REFUSAL } : failures;
    for (const [way, fault] of Object.entries(ways)) {
      // For such a request an empty answer is what success looks like, so it cannot be played as a
      // failure.
      if (request.isAnsweredByNothing && fault === NOTHING) continue;
      await test.step(way, async () => {
        // Nine times covers requests that the app sends again, or several that match the path,
        // such as the three kinds of the dashboard. The spread comes second, so a fault that
        // brings its own number would win.
        await play({ times: 9, ...fault }, told);
        await failed(page);
        // Checked again after the screen was seen, since a second message might come later than
        // the first.
        await expect(popup(page)).toHaveCount(0);
        // Withdrawn before "back", which often loads the same data and has to succeed.
        await steer('DELETE', 'faults');
        await back?.(page);
      });
    }
    if (!isOutsideSession) {
      // The user is told about the end of the session and not about the request, so the message of
      // the row is not used here.
      await test.step('a refusal', async () => {
        await play(REFUSAL, INACTIVITY_LOGOUT);
        await signInToHome(page, request.user);
        // The new session starts on the home screen, so the whole road has to be walked again for
        // the last step.
        await road?.(page);
      });
    }
    // A row with "lost" changes something at the service, so its answer is dropped after the
    // change was made. The others get a late answer. Both must end in what "done" describes.
    await test.step(lost ? 'a lost answer' : 'a late answer', async () => {
      await play(lost ? { drop: true, apply: true } : LATE, lost?.told);
      // Where the app cannot find out by itself that the change was made, the user taps again, and
      // repeating it must do no harm.
      if (lost?.isSentAgain) await tap(page);
      await done(page);
    });
  });
}
