/*
 * Switches networks on for a venue, for its APs as a whole or for chosen AP groups, and reads the
 * outcome from the switches in the venue's list of networks. A network that is off is opened by
 * its switch, one that is on by its Manage button, and both ways lead to the same screen. What is
 * chosen there counts once Save is pressed, so the tests return to the list to see what was kept.
 * The last test changes the stored data between opening the screen and saving it.
 */
import type { Page } from '@playwright/test';
import { button, popup, sayOk, title } from './on-screen';
import { deleteElsewhere, expect, test } from './simulator';

const screen = (page: Page) => page.locator('app-ap-groups-selection');
/**
 * Exact, because a name otherwise matches as a part: 'Welcome' would also find the switch of
 * 'Welcome Test'.
 */
const network = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });
/**
 * Not exact, because the accessible name of the checkbox grows with the settings of the group:
 * 'Lobby' must still find it once the name also contains 'VLAN: 120'.
 */
const group = (page: Page, name: string) => page.getByRole('checkbox', { name });

async function openNetworksOfMainHall(page: Page): Promise<void> {
  await page.locator('app-dashboard .row-name', { hasText: 'Main Hall' }).click();
  await button(page, '3 Networks').click();
}

test('a network is on for all APs of a venue once that is saved', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworksOfMainHall(page);
  // Clicking the switch of a network that is off leads to the choice of APs first. After Cancel
  // the switch must be off again, which also lets the second round start from the same state.
  await network(page, 'Devices').click();
  await expect(title(page)).toHaveText('Devices');
  await expect(screen(page)).toContainText('Define how this network will be activated on venue Main Hall');
  await expect(screen(page)).toContainText('VLAN-1 (Default)');
  await button(page, 'Cancel').click();
  await expect(network(page, 'Devices')).not.toBeChecked();

  await network(page, 'Devices').click();
  await button(page, 'Radio Bands 2.4 GHz / 5 GHz').click();
  await page.getByRole('radio', { name: '5 GHz', exact: true }).click();
  // The button carries its current value in its name, so finding it as '5 GHz' shows that the
  // radio choice has arrived.
  await button(page, 'Radio Bands 5 GHz').click();
  await sayOk(page);
  await button(page, 'Save').click();
  await expect(network(page, 'Devices')).toBeChecked();
  // Opening the network once more shows that the band was stored with it and not just held by the
  // screen that was left.
  await button(page, 'Manage APs activation Devices').click();
  await expect(button(page, 'Radio Bands 5 GHz')).toBeVisible();
});

test('a network is on for some AP groups, each with its VLAN and radios', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworksOfMainHall(page);
  await button(page, 'Manage APs activation Welcome').click();
  await page.getByRole('radio', { name: /^APs by groups/ }).click();
  // Saving without a group is refused, and the screen stays open behind the popup, so the test can
  // go on from here.
  await button(page, 'Save').click();
  await expect(popup(page)).toContainText('Please select at least one group');
  await sayOk(page);

  await group(page, 'Lobby').click();
  await button(page, 'Settings Lobby').click();
  await expect(title(page)).toHaveText('Lobby');
  await button(page, 'VLAN VLAN-1 (Default)').click();
  const field = popup(page).getByRole('textbox', { name: 'VLAN' });
  await expect(field).toHaveValue('1 (Default)');
  await field.press('End');
  // Typed key by key, so that the field deals with each character: the letter is dropped, the
  // default text goes, and 120 is left.
  await field.pressSequentially('1a20');
  await expect(field).toHaveValue('120');
  await field.fill('');
  await expect(button(popup(page), 'Save')).toBeDisabled();
  await field.pressSequentially('120');
  await button(popup(page), 'Save').click();
  await expect(button(page, 'VLAN VLAN-120')).toBeVisible();

  // Who looks something up on the way finds everything as it was.
  await button(page, 'Search').click();
  await button(page, 'Back').click();
  await expect(button(page, 'VLAN VLAN-120')).toBeVisible();
  // The first Back left the search, this one leaves the settings of Lobby. The group must still be
  // ticked and show its VLAN, although the network itself has not been saved yet.
  await button(page, 'Back').click();
  await expect(group(page, 'Lobby')).toBeChecked();
  await expect(group(page, 'Lobby')).toHaveAccessibleName(/VLAN: 120/);
  await button(page, 'Save').click();

  await network(page, 'Welcome Test').click();
  await expect(title(page)).toHaveText('Welcome Test');
  // Lobby now has Welcome, which uses the same SSID. Welcome Test can't go there, nor to all APs,
  // since these include Lobby's. Offices is still free. This relies on the save just above.
  await expect(page.getByRole('radio', { name: /^All APs/ })).toBeDisabled();
  await expect(group(page, 'Lobby')).toBeDisabled();
  await expect(screen(page)).toContainText('Network with identical SSID already assigned to this AP Group');
  await group(page, 'Offices').click();
  await button(page, 'Save').click();
  await expect(network(page, 'Welcome Test')).toBeChecked();
});

test('a network that somebody else has turned off stays off when its APs are saved', async ({ page, signedIn }) => {
  await signedIn('anna');
  await openNetworksOfMainHall(page);
  await button(page, 'Manage APs activation Back Office').click();
  await group(page, 'Lobby').click();
  const references = 'venues/venue/Main_Hall_v01/tenant-services-refs';
  // Must happen after the screen has opened and before Save, so that the screen still believes the
  // network to be on.
  await deleteElsewhere(page, `${references}/access-service-profile-ref/Back_Office_n02`);
  await button(page, 'Save').click();
  // A list with one text also demands that there is exactly one popup, so a second message would
  // fail here.
  await expect(popup(page)).toHaveText(['Item not found OK']);
  await sayOk(page);
  await expect(network(page, 'Back Office')).not.toBeChecked();
  await expect(title(page)).toHaveText('Main Hall');
});
