/*
 * Tries the list of APs being added against a tenant that already has some. `start` opens the
 * tenant and fixes the venue; the tests then type a name and a serial number with `enter` and ask
 * for a proposal, a problem or a change of the list. Entries build up within a test, so the order
 * of its steps matters.
 */
import { TestBed } from '@angular/core/testing';
import { ApsModel } from '../../models/aps-model';
import { AddedApStatus } from '../../reference/added-ap-status';
import { openTenant } from '../../tenant/testing/tenant-session';
import { NewAps } from './new-aps';

/** Main Hall has AP-1, which is 501700001011. Another venue has AP-3. */
async function start() {
  const { store } = await openTenant('anna@example.com', 'heron');
  const newAps = new NewAps(TestBed.inject(ApsModel));
  newAps.venueId = 'Main_Hall_v01';
  // Returns `newAps` itself, so that a call can follow at once.
  const enter = (typedName: string, apSerialNumber: string) => Object.assign(newAps, { typedName, apSerialNumber });
  return { newAps, enter, store };
}

it('proposes the first name that neither the tenant nor the list has', async () => {
  const { newAps, enter, store } = await start();
  expect(newAps.getAPDefaultValue()).toBe('AP-2');
  enter('AP-2', '501700001046').addNewApToList();
  // AP-2 is on the list and AP-3 in another venue, which counts here too.
  expect(newAps.getAPDefaultValue()).toBe('AP-4');
  const stored = store.tenant.aps.ap.byId('501700001011')!.provisioningData!;
  stored.name = 'AP-1 ';
  expect(newAps.getAPDefaultValue()).toBe('AP-4');
  // Capitals count for the proposal, so "ap-1" leaves "AP-1" free.
  stored.name = 'ap-1';
  expect(newAps.getAPDefaultValue()).toBe('AP-1');
});

it("says why an AP can't stand on the list", async () => {
  const { enter } = await start();
  enter('Lobby', '501700001046').addNewApToList();
  const TAKEN = 'THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE';
  // The first problem found wins: a taken name comes before a bad number, and a bad number before
  // a bad name. The last row types 50 characters, but 49 remain without the blank.
  for (const [name, serialNumber, problem] of [
    ['ap-1', '', TAKEN],
    ['Lobby', '501700001047', TAKEN],
    ['Lobby ', '501700001047', TAKEN],
    ['', '', 'ENTER_VALID_SERIAL_NUMBER'],
    ['AP-2', '50170000104', 'ENTER_VALID_SERIAL_NUMBER'],
    ['', '501700001047', 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID'],
    ['   ', '501700001047', 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID'],
    ['n'.repeat(50), '501700001047', 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID'],
    ['AP-2', '501700001011', 'SERIAL_NUMBER_ALREADY_REGISTERED'],
    ['AP-2', '501700001046', 'SERIAL_NUMBER_ALREADY_REGISTERED'],
    [`${'n'.repeat(49)} `, '501700001047', undefined],
  ] as const) {
    expect(enter(name, serialNumber).problemOfNewAp(), `${name} ${serialNumber}`).toBe(problem);
  }
});

it('corrects a failed AP, or says why not', async () => {
  const { newAps, enter } = await start();
  for (const [index, name] of ['AP-2', 'AP-4'].entries()) enter(name, `50170000104${6 + index}`).addNewApToList();
  newAps.listOfAps.get('AP-2')!.status = AddedApStatus.FAILURE;
  // Here the number is checked before the name. AP-2 may keep its own 501700001046, but not take
  // the 501700001047 of AP-4.
  for (const [name, serialNumber, problem] of [
    ['AP-2', '501700001046', undefined],
    ['AP-9', '501700001049', undefined],
    ['AP-1', '5017', 'ENTER_VALID_SERIAL_NUMBER'],
    ['AP-1', '501700001011', 'SERIAL_NUMBER_ALREADY_REGISTERED'],
    ['AP-2', '501700001047', 'SERIAL_NUMBER_ALREADY_REGISTERED'],
    ['   ', '501700001046', 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID'],
    ['ap-1', '501700001046', 'THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE'],
    ['AP-4', '501700001046', 'THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE'],
  ] as const) {
    expect(enter(name, serialNumber).problemOfFailedAp('AP-2'), `${name} ${serialNumber}`).toBe(problem);
  }
  // Without its blank this is the former name, so the entry keeps its place.
  enter('AP-2 ', '501700001048').updateFailedApDetails('AP-2');
  expect([...newAps.listOfAps.keys()]).toEqual(['AP-2', 'AP-4']);
  const ap = enter(' AP-9', '501700001049').updateFailedApDetails('AP-2');
  expect([...newAps.listOfAps]).toEqual([
    ['AP-4', expect.anything()],
    ['AP-9', { serialNumber: '501700001049', status: AddedApStatus.FAILURE, shouldRetry: true }],
  ]);
  // `ap` is the very object on the list, so the counts see this. `shouldRetry` still keeps it
  // among the failed ones, while AP-4 is pending and counts nowhere.
  ap.status = AddedApStatus.SUCCESS;
  expect([
    newAps.getFailedAps().length,
    newAps.getNumberOfFailedAps(),
    newAps.getNumberOfApsAddedSuccessfuly(),
  ]).toEqual([1, 0, 1]);
});
