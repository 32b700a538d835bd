/*
 * Checks the lookup by SSID, the state of networks at an AP group and the rules for names, on a
 * tenant that each test opens before it asks the models.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { NetworkProfileModel } from './network-profile-model';
import { WlansModel } from './wlans-model';

it('finds the network that sends an SSID, at the venue first', async () => {
  await openTenant('anna@example.com', 'heron');
  const model = TestBed.inject(WlansModel);
  // Two networks send it; at the venue only one of them is on.
  expect(model.getWlanIdBySSID('Welcome', 'Main_Hall_v01')).toBe('Welcome_n03');
  expect(model.getWlanIdBySSID('Free Wi-Fi', 'Main_Hall_v01')).toBe('Free_Wi-Fi_n05');
  // For an SSID that serves onboarding, the answer is the network whose profile refers to that
  // service, not the service's own name.
  expect(model.getWlanIdBySSID('Campus Setup')).toBe('Campus_n12');
  expect(model.getWlanIdBySSID('welcome')).toBeUndefined();
});

it('tells which networks of a venue are on at an AP group, with the band and VLAN there', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const at = (group: string) =>
    TestBed.inject(WlansModel)
      .getApGroupNetworks('Main_Hall_v01', group)
      .map(({ id, isAdvertised, radios, vlanId }) => [id, isAdvertised, radios, vlanId]);
  expect(at('Offices_g02')).toEqual([
    ['Staff_n01', true, 'both', 10],
    ['Welcome_n03', true, 'both', 1],
    ['Back_Office_n02', true, '5', 20],
  ]);
  // Off at this group, the network has no reach there: no radios, and its own VLAN 1 instead of
  // the 20 above.
  expect(at('Lobby_g01')[2]).toEqual(['Back_Office_n02', false, undefined, 1]);
  // The network itself keeps its own values.
  expect(store.tenant.services.wlanService.byId('Back_Office_n02')).toMatchObject({ isAdvertised: true, vlanId: 1 });
});

it('takes names of 2 to 32 characters, or bytes, and any name for a network whose SSID is another', async () => {
  await openTenant('anna@example.com', 'heron');
  const models = [TestBed.inject(WlansModel), TestBed.inject(NetworkProfileModel)];
  // 17 characters but 34 bytes in UTF-8: within the limit of 32 for the first model, beyond it for
  // the second.
  const long = 'é'.repeat(17);
  for (const [name, isEditable, ...isValid] of [
    ['é', false, false, true],
    [long, false, true, false],
    ['$(ls)', false, false, false],
    ['`', true, true, true],
    [long, true, true, false],
    ['', true, false, false],
  ] as const) {
    // With both flags set, a single character or a backtick will do, but the limit of 32 stays and
    // an empty name still fails.
    const form = { model: { isEditable, differentSSID: true } };
    expect(
      models.map((model) => model.validateWlanName(name, '', form)),
      name,
    ).toEqual(isValid);
  }
});
