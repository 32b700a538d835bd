/*
 * Walks a signed-in user to a screen, deletes from elsewhere what that screen depends on, and
 * checks what the user is told and where the app leads. The table of deletions is plain data, and
 * the loop below it turns each entry into one test. Within a test the order matters: the road
 * comes first, because a deletion before it would leave nothing to open, and the tap comes last,
 * because it makes the app find out. The last test stands apart, since there a load and a save
 * both run into the same deletion.
 */
import type { Page } from '@playwright/test';
import { button, drag, enterFloorplan, holdBack, popup, sayOk, title, waitAQuarter } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

/** Somebody else deletes what the user is at. The user is told once, and led back once, to where nothing of it is left. */
interface Deletion {
  name: string;
  /** From the home screen. */
  road: (page: Page) => Promise<void>;
  /** Below the tenant. */
  deleted: readonly string[];
  /** By what the user finds out. */
  tap: (page: Page) => Promise<void>;
  /** The title of the screen behind; the home screen has none. */
  back?: string;
}

/**
 * AP and floor plan paths are built on top of this one, so deleting the venue also concerns a user
 * who is at one of its APs. That is why the rows for the new name of an AP can take either HALL or
 * LOBBY_AP.
 */
const HALL = 'venues/venue/Main_Hall_v01';
/**
 * The first entry becomes venues/venue/Main_Hall_v01/floorplans/floorplan/Ground_Floor_f01. The
 * rows that use this list delete both plans, so that no other plan is left to show in place of the
 * one in use.
 */
const PLANS = ['Ground_Floor_f01', 'First_Floor_f02'].map((plan) => `${HALL}/floorplans/floorplan/${plan}`);
const LOBBY_AP = `${HALL}/aps/ap/501700001001`;

const openVenue = async (page: Page): Promise<void> => {
  await page.locator('app-dashboard .row-name').getByText('Main Hall', { exact: true }).click();
};
const openAp = async (page: Page): Promise<void> => {
  await button(page.locator('app-dashboard'), 'Lobby-AP-1').click();
};
const plans = (page: Page) => page.locator('app-view-aps-on-floorplan');
/**
 * The last marker in the document is taken for the AP that is being placed; the others belong to
 * APs that already have their place on the plan.
 */
const marker = (page: Page) => page.locator('app-ap-placing .marker').last();

/**
 * Stops before "Save", so that the deletion can happen while the changed name is still unsaved in
 * the form.
 */
const renameAp = async (page: Page): Promise<void> => {
  await openAp(page);
  await button(page, 'Edit AP').click();
  await page.getByLabel('AP Name').fill('Front Desk');
};
const addPlan = (page: Page) => button(page.locator('app-add-floorplan'), 'Add Floor Plan');
/**
 * Fills in the form but does not send it; the rows differ in whether "Add Floor Plan" is tapped
 * before or after the deletion.
 */
const enterPlan = async (page: Page): Promise<void> => {
  await openVenue(page);
  await enterFloorplan(page, 'Cellar');
};

const deletions: Deletion[] = [
  {
    name: 'the venue of a list of networks',
    road: async (page) => {
      await openVenue(page);
      await button(page, '3 Networks').click();
    },
    deleted: [HALL],
    tap: waitAQuarter,
  },
  {
    name: 'the AP of a list of networks',
    road: async (page) => {
      await openAp(page);
      await button(page, '2 Networks').click();
    },
    deleted: [LOBBY_AP],
    tap: waitAQuarter,
  },
  ...['12 APs', '40 Clients'].map((list) => ({
    name: `the venue of a list: ${list}`,
    road: async (page: Page) => {
      await openVenue(page);
      await button(page, list).click();
    },
    deleted: [HALL],
    tap: waitAQuarter,
  })),
  {
    name: 'the venue of an AP, behind which lies the list of its APs',
    road: async (page) => {
      await openVenue(page);
      await button(page, '12 APs').click();
      await page.locator('app-aps-list .row-name').getByText('Lobby-AP-2').click();
    },
    deleted: [HALL],
    tap: waitAQuarter,
  },
  {
    name: 'the venue at which a network gets hours for a day',
    road: async (page) => {
      await openVenue(page);
      await button(page, '3 Networks').click();
      await button(page, 'Scheduler Staff').click();
      await button(page, 'Always On (24/7)').click();
      await page.getByRole('radio', { name: 'Custom' }).click();
      await sayOk(page);
      await button(page, 'Wednesday ON All Day').click();
      // A click does not wait for the next screen, so the title has to confirm that the day is
      // open before anything is deleted.
      await expect(title(page)).toHaveText('Wednesday');
    },
    deleted: [HALL],
    tap: waitAQuarter,
  },
  {
    name: 'the venue at which a network gets a VLAN for an AP group',
    road: async (page) => {
      await openVenue(page);
      await button(page, '3 Networks').click();
      await button(page, 'Manage APs activation Back Office').click();
      await button(page, 'Settings Offices').click();
      await expect(title(page)).toHaveText('Offices');
    },
    deleted: [HALL],
    tap: waitAQuarter,
  },
  {
    name: 'all floor plans in the viewer',
    road: async (page) => {
      await openVenue(page);
      await button(plans(page), 'Ground Floor').click();
    },
    deleted: PLANS,
    tap: waitAQuarter,
    back: 'Main Hall',
  },
  ...[HALL, LOBBY_AP].map((deleted) => ({
    name: `${deleted === HALL ? 'the venue of an AP' : 'an AP'} that gets a new name`,
    road: renameAp,
    deleted: [deleted],
    // Here the user finds out by saving, not by waiting, so the message has to come from the
    // request of the save.
    tap: (page: Page) => button(page, 'Save').click(),
  })),
  {
    name: 'the floor plan on which an AP is moved',
    road: async (page) => {
      await openAp(page);
      await button(plans(page), 'Edit').click();
      await drag(page, marker(page), [200, 500]);
    },
    deleted: PLANS,
    // Going back from a moved marker brings up a question, and "Commit" is the answer that sends
    // the new place.
    tap: async (page) => {
      await button(page, 'Back').click();
      await button(page, 'Commit').click();
    },
    back: 'Lobby-AP-1',
  },
  {
    name: 'the floor plan on which an AP is put',
    road: async (page) => {
      await page.locator('app-dashboard .row-name').getByText('AP-1', { exact: true }).click();
      await button(page, 'Place on Floor Plan').click();
      await button(page, 'Ground Floor 7 APs').click();
      await drag(page, marker(page), [200, 500]);
    },
    deleted: PLANS,
    tap: (page) => button(page, 'Save').click(),
    back: 'AP-1',
  },
  {
    name: 'the venue of a new floor plan',
    road: async (page) => {
      await enterPlan(page);
      await page.getByRole('checkbox', { name: 'Calibrate Floor Plan' }).click();
    },
    deleted: [HALL],
    tap: (page) => addPlan(page).click(),
  },
  {
    name: 'the venue of a new floor plan, once that is calibrated',
    road: async (page) => {
      await enterPlan(page);
      await addPlan(page).click();
      await page.getByText('Accurately geo-position').click();
      // The map and the floor plan have pins of their own, and the first and the last pin of both
      // are dragged before "Done" is tapped.
      const pins = (place: string) => page.locator(`app-calibrate-floor-plan .${place} .pin`);
      await drag(page, pins('map').first(), [150, 200]);
      await drag(page, pins('map').last(), [250, 300]);
      await drag(page, pins('floorplan').first(), [100, 600]);
      await drag(page, pins('floorplan').last(), [200, 650]);
    },
    deleted: [HALL],
    tap: (page) => button(page, 'Done').click(),
  },
];

for (const { name, road, deleted, tap, back } of deletions) {
  test(`who finds deleted: ${name}`, async ({ page, signedIn }) => {
    await signedIn('anna');
    await road(page);
    // One after the other, and all of them before the tap, so that the app cannot meet a state in
    // which just one of the plans is gone because of the tap.
    for (const path of deleted) await deleteElsewhere(page, path);
    await tap(page);
    // An earlier popup may still be in the document while it closes, hence the last one.
    await expect(popup(page).last()).toHaveText('Item not found OK');
    await sayOk(page);
    // With a title in "back" the screen behind must show it, for example "Main Hall" after the
    // plans are gone; without one the dashboard must be visible.
    await expect(back ? title(page).getByText(back) : page.locator('app-dashboard')).toBeVisible();
    // A second message about the same deletion would show up here.
    await expect(popup(page)).toHaveCount(0);
  });
}

test('who has been told by a load hears nothing more when the save ends', async ({ page, signedIn }) => {
  await signedIn('anna');
  await renameAp(page);
  await deleteElsewhere(page, LOBBY_AP);
  // Leaves 30 seconds of the quarter of an hour after which the app loads by itself. The 45
  // seconds further down then bring the clock to 15:15, so that this load falls due while the save
  // is held back.
  await page.clock.fastForward('14:30');
  const letGo = await holdBack(page, /aps\/ap\/501700001001/);
  await button(page, 'Save').click();
  await page.clock.fastForward('00:45');
  await expect(popup(page).last()).toHaveText('Item not found OK');
  await sayOk(page);
  // Listening starts before the save is let go; otherwise the response could pass before anybody
  // waits for it.
  const isSaveOver = page.waitForResponse(/collect\/v1/);
  letGo();
  await isSaveOver;
  // Moving on to another screen shows that the end of the save neither leads the user away nor
  // opens another popup.
  await openVenue(page);
  await expect(title(page)).toHaveText('Main Hall');
  await expect(popup(page)).toHaveCount(0);
});
