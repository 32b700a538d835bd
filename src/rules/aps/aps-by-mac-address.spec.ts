/*
 * Checks that APs are found by MAC address once live data has told it, and that the service isn't
 * asked more often than needed. The first test brings in the address in three ways and looks it up
 * across reloads of the tenant; the second counts the requests that `learn` causes.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../../tenant/testing/tenant-session';
import type { Tenant } from '../../tenant/tree/tenant-tree';
import { ApsByMacAddress } from './aps-by-mac-address';

const LOBBY_7 = '501700001007';

it.each<[string, (tenant: Tenant) => Promise<unknown>]>([
  ['of a page of APs', ({ aps }) => aps.getApList({ criteriaValue: LOBBY_7 })],
  ['of all APs', ({ aps }) => aps.ap.refresh()],
  ['of the AP itself', ({ aps }) => aps.ap.byId(LOBBY_7)!.states.refresh()],
])('finds an AP by the address in the live data %s, through every load', async (_, askLiveData) => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  const ap = [{ 'serial-number': LOBBY_7, states: { details: { 'mac-address': '02:00:5E:0A:1B:2C' } } }];
  const body = { 'vantel-tnb:tenant': { venues: { venue: [{ name: 'Main_Hall_v01', aps: { ap } }] } } };
  // The simulator has no answer of its own to the question for all APs.
  await service.control('POST', 'faults', { method: 'GET', path: 'select=venues/venue\\(', body });
  const aps = TestBed.inject(ApsByMacAddress);
  // The live data has the address in capitals, so this also checks that case is ignored.
  const found = () => aps.find('02:00:5e:0a:1b:2c');
  // Before any live data nothing is found, and an empty address matches no AP, not even one whose
  // address is unknown.
  expect([found(), aps.find('')]).toEqual([undefined, undefined]);
  await askLiveData(store.tenant);
  for (let load = 0; load < 2; load++) {
    expect(found()?.serialNumber).toBe(LOBBY_7);
    // After a reload it has to be the tenant's current record, not one kept from before.
    expect(found()).toBe(store.tenant.aps.ap.byId(LOBBY_7));
    await store.refreshData();
  }
});

it('asks for an address once, and again only after a failure', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const aps = TestBed.inject(ApsByMacAddress);
  const questions = async () => {
    const { requests } = await service.control<{ requests: unknown[] }>('GET', 'requests?path=get-aps-info2');
    return requests.length;
  };
  await service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2', status: 500 });
  await aps.learn('02:00:5e:0a:1b:2c');
  expect(aps.find('02:00:5E:0A:1B:2C')).toBeUndefined();
  // Both spellings make the same question, so two calls at once send one request.
  await Promise.all([aps.learn('02:00:5e:0a:1b:2c'), aps.learn('02:00:5E:0A:1B:2C')]);
  expect(aps.find('02:00:5E:0A:1B:2C')?.serialNumber).toBe(LOBBY_7);
  await aps.learn('02:00:5E:0A:1B:2C');
  // The failed request and the shared one. The call in between sent none, as the address was known
  // by then.
  expect(await questions()).toBe(2);
  // An address that the service doesn't know is asked for once, not twice: that makes three.
  for (let time = 0; time < 2; time++) await aps.learn('02:00:00:00:00:00');
  expect(await questions()).toBe(3);
});
