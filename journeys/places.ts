/*
 * Lists the screens of an app as paths of taps and walks a page through them, calling back at each
 * stop. The walk notes where it begins, then follows one path after another: a path that continues
 * the last one costs only its remaining taps, any other is tapped from the beginning after going
 * back there. Movement is read from the address and the open popups, so a tap on a plain button
 * has to change one of these. The order within a list matters, because what one path has filled in
 * or created is still there for the next.
 */
import type { Page } from '@playwright/test';
import { button, choosePicture, untilStill } from './on-screen';
import { expect } from './simulator';

/**
 * Each place is told by the taps that lead there, from the screen on which the journey begins. "type 1234" types, and
 * "Name = Garden" fills a field.
 */
export type Places = readonly (readonly string[])[];

/** Every screen, menu and popup before the sign-in, below its address. */
export const PLACES_OUTSIDE: Record<string, Places> = {
  '/login': [[]],
  '/forgot-password': [[]],
  '/privacy-policy-and-toc-agreement-master/privacy-policy-and-toc-agreement': [[], ['Term of Service']],
  '/privacy-policy-and-toc-agreement-master/privacy-policy': [[]],
};

/**
 * The text by which the button is found, with its state and counts, so test data with another
 * number of networks or APs needs another text here. Several paths share it.
 */
const MAIN_HALL = 'Requires attention Main Hall Networks: 3 APs: 12';
const NETWORKS_OF_MAIN_HALL = ['Menu', 'Venues', MAIN_HALL, '3 Networks'];
const LAKESIDE = ['Menu', 'Venues', 'Temporarily degraded Lakeside Networks: 3 APs: 8'];

/**
 * No field is tapped before the digits are typed, so the screen itself must have put the focus
 * into the right field by then.
 */
const FIRST_AP = ['Add AP', MAIN_HALL, 'type 501700002001', 'Next'];
const TWO_APS = [...FIRST_AP, 'Add Another Access Point', 'type 501700001046', 'Next'];

const NEW_NETWORK = ['Add Network', 'Name = Garden'];
const ENTERPRISE = [...NEW_NETWORK, 'Remote AAA (802.1X)', 'Next'];
const PORTAL = [...NEW_NETWORK, 'Captive Portal', 'Next'];
/**
 * No kind of portal is tapped, so this goes on with the one that is already chosen when the step
 * opens. The paths for other kinds tap theirs first.
 */
const CLICK_THROUGH = [...PORTAL, 'Next', 'Next'];
const SELF_SIGN_IN = [...PORTAL, 'Self Sign In', 'Next'];
const BACK_OFFICE = ['Menu', 'Networks', 'Back Office Remote AAA Venues: 2 APs: 8', 'Edit Network'];

const PLANS_FOR_AP = ['AP Operational AP-1 Venue: Main Hall Networks: 2', 'Place on Floor Plan'];
/**
 * The picture step comes right after the tap on Floor Plan, and is carried out by the picture
 * helper instead of a search for a button of that name.
 */
const NEW_PLAN = [
  ...[...PLANS_FOR_AP, 'Add New Floor Plan', 'Floorplan Name = Attic', 'Floor = 2'],
  ...['Floor Plan', 'Upload from Gallery', 'Add Floor Plan'],
];
const HELP_WITH_PINS =
  'Accurately geo-position your APs by calibrating the floor plan to a map Drag pins to mark two corresponding features on the map and floor plan';

/** Every screen, menu and popup behind the sign-in, from the home screen. */
export const PLACES_INSIDE: Record<string, Places> = {
  'the home screen and the menus': [
    [],
    ['More options'],
    ['Menu'],
    ['Menu', 'Region: US'],
    ['Menu', 'Settings'],
    ['Menu', 'Settings', 'Default Region United States'],
    ['Menu', 'Administration'],
    ['Menu', 'Administration', 'Vantel Support Access'],
    ['Menu', 'About'],
    ['Menu', 'About', 'Vantel Cloud Privacy Policy'],
    ['Menu', 'About', 'Vantel Cloud Terms & Conditions'],
    ['Menu', 'Send Feedback'],
  ],
  'venues and networks': [
    ['Menu', 'Venues'],
    ['Menu', 'Venues', MAIN_HALL],
    ['Menu', 'Venues', MAIN_HALL, 'Ground Floor'],
    ['Menu', 'Venues', MAIN_HALL, 'Ground Floor', 'Lobby-AP-1, Operational'],
    ['Menu', 'Venues', 'Filter'],
    ['Menu', 'Venues', 'Filter', 'Cities All'],
    ['Menu', 'Networks'],
    ['Menu', 'Networks', 'Campus Onvara Venues: 1 APs: 4'],
    ['Menu', 'Networks', 'Campus Onvara Venues: 1 APs: 4', 'View'],
  ],
  'the networks of a venue': [
    NETWORKS_OF_MAIN_HALL,
    [...NETWORKS_OF_MAIN_HALL, 'Manage APs activation Staff'],
    [...NETWORKS_OF_MAIN_HALL, 'Manage APs activation Staff', 'Radio Bands 2.4 GHz / 5 GHz'],
    [...NETWORKS_OF_MAIN_HALL, 'Manage APs activation Back Office'],
    [...NETWORKS_OF_MAIN_HALL, 'Manage APs activation Back Office', 'Settings Offices'],
    [...NETWORKS_OF_MAIN_HALL, 'Manage APs activation Back Office', 'Settings Offices', 'VLAN VLAN-20'],
    [...LAKESIDE, '3 Networks', 'Scheduler Guest Sign-In'],
    [...LAKESIDE, '3 Networks', 'Scheduler Guest Sign-In', 'Custom'],
    [...LAKESIDE, '3 Networks', 'Scheduler Guest Sign-In', 'Tuesday 08:00 - 18:00, 1 more'],
    [...LAKESIDE, '3 Networks', 'Scheduler Guest Sign-In', 'Tuesday 08:00 - 18:00, 1 more', 'From: 08:00'],
  ],
  'clients and events': [
    ['Menu', 'Clients'],
    ['Menu', 'Clients', 'Filter'],
    ['Menu', 'Clients', 'Filter', 'APs All'],
    ['Menu', 'Clients', 'mara-tablet 02:C1:00:00:00:03 Network: Welcome'],
    ['Menu', 'Events'],
    ['Menu', 'Events', 'Major The client could not sign in. 09:35 frontdesk'],
    ['Menu', 'Events', 'Filter'],
    ['Menu', 'Events', 'Filter', 'Jump to Time'],
    ['Menu', 'Events', 'Filter', 'Jump to Time', '* Date 07/01/2026'],
  ],
  'guests and devices': [
    ['Add Guest'],
    ['Add Guest', 'Select Country: United States'],
    ['Add Guest', 'Fill in from a business card'],
    ['Add DPSK User'],
    ['Add DPSK User', '* Network Select network'],
  ],
  'the changing of a network': [
    BACK_OFFICE,
    [...BACK_OFFICE, 'AAA Settings'],
    [...BACK_OFFICE, 'AAA Settings', 'Venues'],
    [...BACK_OFFICE, 'AAA Settings', 'Venues', 'Advanced'],
  ],
  // Who has entered something is asked before it is lost.
  'a new network': [
    ['Add Network'],
    ['Add Network', 'Help Open Network'],
    [...NEW_NETWORK, 'Next'],
    [...NEW_NETWORK, 'Next', 'Passphrase = green-gate-7', 'Next'],
    [...NEW_NETWORK, 'Next', 'Passphrase = green-gate-7', 'Next', 'Next'],
    [...NEW_NETWORK, 'Next', 'Passphrase = green-gate-7', 'Next', 'Next', 'Close'],
  ],
  'the security of a new network': [[...NEW_NETWORK, 'Next', 'Security Protocol WPA2 (Recommended)']],
  'a new enterprise network': [ENTERPRISE],
  'a new network with a portal': [PORTAL, CLICK_THROUGH, [...CLICK_THROUGH, 'Display Language English']],
  'the terms of a portal': [[...CLICK_THROUGH, 'Terms & Conditions', 'Add']],
  'a portal at which guests sign in': [SELF_SIGN_IN, [...SELF_SIGN_IN, 'SMS Token', 'Password expires after 12 Hours']],
  'a portal for which hosts approve': [[...PORTAL, 'Host Approval', 'Next']],
  'the advanced settings': [
    [...CLICK_THROUGH, 'Next', 'Next', 'Advanced Settings'],
    [...CLICK_THROUGH, 'Next', 'Next', 'Advanced Settings', 'Max Clients per radio 100'],
  ],
  // No way leads back from an AP that is being added.
  'new APs': [
    ['Add AP'],
    ['Add AP', MAIN_HALL],
    FIRST_AP,
    TWO_APS,
    [...TWO_APS, 'Create 2 Access Points'],
    [...TWO_APS, 'Create 2 Access Points', 'Finish'],
  ],
  'floor plans': [
    PLANS_FOR_AP,
    [...PLANS_FOR_AP, 'Ground Floor 7 APs'],
    [...PLANS_FOR_AP, 'Add New Floor Plan'],
    NEW_PLAN,
    [...NEW_PLAN, HELP_WITH_PINS],
  ],
  'alarms and APs': [
    ['7 Alarms'],
    ['7 Alarms', 'Clear All'],
    ['(3 AP Groups)'],
    ['(3 AP Groups)', 'Sort'],
    ['(3 AP Groups)', 'Search'],
    ['(3 AP Groups)', 'APs (45)'],
    ['(3 AP Groups)', 'Terrace Members: 2 Networks: 7'],
    ['Lobby-AP-7'],
    ['Lobby-AP-7', '2 Networks'],
    ['Lobby-AP-7', 'Delete Access Point'],
    ['Lobby-AP-7', 'Troubleshoot'],
    ['Lobby-AP-7', 'Troubleshoot', 'Go to Wifi settings'],
    ['Lobby-AP-1', 'Edit AP'],
    ['Lobby-AP-1', 'Edit'],
  ],
};

/** Those that only a partner has, from the partner's home. */
export const PLACES_OF_PARTNER: Places = [[], ['Sort'], ['Menu']];

/** Goes from place to place, and looks at each as soon as all stands there. */
export async function visit(page: Page, places: Places, look: (place: string) => Promise<void>): Promise<void> {
  // The starting point has to be read from a settled screen: a passing state noted here could not
  // be found again on the way back.
  await untilStill(page);
  const start = await whatIsOpen(page);
  // The empty path is the beginning of every path, so the first place is reached without going
  // back.
  let here: readonly string[] = [];
  for (const taps of places) {
    // True if the last path is the beginning of this one. From "7 Alarms" to "7 Alarms", "Clear
    // All" it holds, and only "Clear All" is tapped. From there to "(3 AP Groups)" the first names
    // differ, so the walk returns to the start. A shorter path fails as well, since its missing
    // name is undefined.
    const isFurther = here.every((name, index) => name === taps[index]);
    if (!isFurther) await goBackTo(start, page);
    for (const name of taps.slice(isFurther ? here.length : 0)) await tap(page, name);
    // The joined names tell the caller which place it is looking at. For the empty path they join
    // to nothing, so the starting address stands in.
    await look(taps.join(' > ') || start);
    here = taps;
  }
}

/**
 * Tries the special forms first and looks for a control on the screen last. The forms that type,
 * fill or choose a picture return at once, since they need not change the address or open a popup.
 */
async function tap(page: Page, name: string): Promise<void> {
  if (name.startsWith('type ')) {
    await page.keyboard.type(name.slice('type '.length));
    return;
  }
  if (name === 'Upload from Gallery') {
    await choosePicture(page);
    return;
  }
  // "Floor = 2" gives the field "Floor" and the text "2". A name without the separator leaves the
  // text undefined and goes on to the controls below.
  const [field, text] = name.split(' = ');
  if (text) {
    // Required fields have a star before their name, hence the optional beginning. The anchors
    // keep "Floor" from also matching "Floorplan Name". The field name goes into the pattern
    // unescaped, so signs with a meaning in patterns would count as such.
    await page.getByRole('textbox', { name: new RegExp(`^(\\* )?${field}$`) }).fill(text);
    return;
  }
  const roles = (['tab', 'radio', 'switch'] as const).map((role) => page.getByRole(role, { name, exact: true }));
  const choice = roles.reduce((one, other) => one.or(other));
  // This asks once and doesn't wait, so the screen must be settled already; otherwise a tab or
  // switch still to come would be taken for a button.
  if (await choice.isVisible()) {
    await choice.click();
    // Choosing may leave the address and popups as they are, so the proof is the control's own
    // state. A switch that was on would be turned off by the click and fail here: paths may only
    // name switches that are off.
    await expect(choice.and(page.locator('[aria-selected=true], [aria-checked=true]'))).toBeVisible();
  } else await untilMoved(page, () => button(page, name).click());
  await untilStill(page);
}

/** The back key closes popups and menus, too. */
async function goBackTo(start: string, page: Page): Promise<void> {
  // One step back may only close a popup, so this repeats until address and popups both match the
  // start. Each step must change something, or the wait inside it doesn't end well.
  while ((await whatIsOpen(page)) !== start) await untilMoved(page, () => page.evaluate(() => window.history.back()));
  await untilStill(page);
}

/** On the way back the address changes twice. */
async function untilMoved(page: Page, move: () => Promise<void>): Promise<void> {
  const before = await whatIsOpen(page);
  let last = before;
  await move();
  await expect(async () => {
    const now = await whatIsOpen(page);
    // Two readings in a row must agree and differ from the first. If the address goes from A over
    // B to C, the readings B, C, C pass only at the third; a single B would be taken for a stop on
    // the way.
    const isThere = now !== before && now === last;
    last = now;
    expect(isThere).toBe(true);
  }).toPass({ intervals: [100] });
}

/** The address of the screen, and the menus and popups that lie over it. */
const whatIsOpen = (page: Page) =>
  page.evaluate(() =>
    [location.hash, ...[...document.querySelectorAll('dialog[open], ion-modal')].map(({ tagName }) => tagName)].join(
      ' ',
    ),
  );
