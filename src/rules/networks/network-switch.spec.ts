/*
 * Runs `NetworkSwitch` against a test service that can be told to fail, to lose an answer, or to
 * carry out a request and still lose the answer. The tests hold that a change counts as made if
 * the data has it afterwards, whatever became of the request. Others check the rules for turning
 * on, and `ItemGone` where a venue or a network's place there was deleted meanwhile. Faults are
 * set after the tenant has been opened, so that the first load isn't hit by them.
 */
import { TestBed } from '@angular/core/testing';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { ItemGone } from '../../reference/item-gone';
import { DateTimeSelection } from '../../reference/weekly-schedule';
import { DataAccess } from '../../tenant/data-access';
import { openTenant } from '../../tenant/testing/tenant-session';
import { NetworkSwitch } from './network-switch';
import { WeekSchedule } from './week-schedule';

const [welcome, hall] = ['Welcome_n03', 'Main_Hall_v01'];
const VENUE = `api/running/tenants/tenant/heron/venues/venue/${hall}`;
const REFERENCES = `${VENUE}/tenant-services-refs/access-service-profile-ref`;
/**
 * `path` is matched against the address of a request, here by a part of it. `DELETE` and `LOAD`
 * only say which request is meant; the tests add what goes wrong with it.
 */
const DELETE = { method: 'DELETE', path: 'access-service-profile-ref/Welcome' };
const LOAD = { method: 'GET', path: 'with-defaults' };

// The flag says whether the network is off in the end. With `apply` the service has carried out
// the request although its answer is dropped, so that case counts as done. In the last case the
// request was dropped without `apply` and the load fails too, so the network still counts as on.
it.each<[string, object[], boolean]>([
  ['that fails', [{ ...DELETE, status: 500 }], false],
  ['whose answer is lost', [{ ...DELETE, drop: true, apply: true }], true],
  ['after which the tenant can’t be loaded', [{ ...LOAD, times: 2, status: 500 }], true],
  [
    'that fails, and nobody knows why',
    [
      { ...DELETE, drop: true },
      { ...LOAD, drop: true },
    ],
    false,
  ],
])('of a network’s end at a venue, %s, counts what holds afterwards', async (_, faults, isDone) => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const networkSwitch = TestBed.inject(NetworkSwitch);
  for (const fault of faults) await service.control('POST', 'faults', fault);
  // `allSettled` keeps a rejection from ending the test, so that the outcome can be compared
  // together with `isOn`.
  const [end] = await Promise.allSettled([networkSwitch.turnOff(welcome, hall)]);
  expect([end.status, networkSwitch.isOn(welcome, hall)]).toEqual([isDone ? 'fulfilled' : 'rejected', !isDone]);
  // With the faults gone, a second try has to end with the network off in each case: it does the
  // work where the first one failed, and returns at once where it had succeeded.
  await service.control('DELETE', 'faults');
  await networkSwitch.turnOff(welcome, hall);
  expect(networkSwitch.isOn(welcome, hall)).toBe(false);
});

it('turns on what may be on, by the tenant as it is at that moment', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const networkSwitch = TestBed.inject(NetworkSwitch);
  const oldTown = 'Old_Town_v05';
  // Refused at first, and allowed once another network has been turned off at the same venue. The
  // same call thus gives another result as soon as the tenant differs.
  await expect(networkSwitch.turnOn('Devices_n09', oldTown)).rejects.toMatchObject({
    textKey: 'VENUE_HAS_ACTIVE_NETWORKS',
  });
  await networkSwitch.turnOff('Visitors_n07', oldTown);
  await networkSwitch.turnOn('Devices_n09', oldTown);
  expect(store.tenant.venues.venue.byId(oldTown)).toMatchObject({ networksCount: 7, canHaveMoreWlans: false });
});

it('an LTE network has no SSID that another could have', async () => {
  await openTenant('lena@example.com', 'quarry');
  const networkSwitch = TestBed.inject(NetworkSwitch);
  // The last network of this tenant serves as the LTE network. For that type `NetworkSwitch`
  // passes on no SSID to the rules.
  const [yard] = TestBed.inject(NetworksModel).getAll().slice(-1);
  const venue = TestBed.inject(VenuesModel).getAll()[1]!;
  await networkSwitch.turnOn(yard!.id, venue.id);
  expect(networkSwitch.isOn(yard!.id, venue.id)).toBe(true);
});

it('counts hours as saved only where the service has them, also after a try whose answer was lost', async () => {
  const { service, store } = await openTenant('anna@example.com', 'heron');
  const networkSwitch = TestBed.inject(NetworkSwitch);
  // Looked up anew at each call, since a reference kept from before could be out of date after a
  // load.
  const staff = () => TestBed.inject(VenuesModel).getAccessServiceProfile(store.tenant.venues.venue[0], 'Staff_n01')!;
  const week = new WeekSchedule();
  const save = () => networkSwitch.setHours('Staff_n01', hall, week);
  week.choosePreset(DateTimeSelection.EightToSixEveryDayPreset);
  const put = { method: 'PUT', path: 'schedule-service$' };
  // The service stores the hours, but neither its answer nor the load that follows arrives.
  // Nothing shows that they were saved, so `save` has to fail.
  for (const fault of [
    { ...put, drop: true, apply: true },
    { ...LOAD, drop: true },
  ]) {
    await service.control('POST', 'faults', fault);
  }
  await expect(save()).rejects.toBeDefined();
  week.choosePreset(DateTimeSelection.AlwaysON);
  await service.control('POST', 'faults', { ...put, status: 500 });
  // This request isn't carried out, so the failure is passed on. The seven days found next are
  // those of the first try, which now turn out to have been stored.
  await expect(save()).rejects.toMatchObject({ status: 500 });
  expect(staff().scheduleService.dayOfWeek).toHaveLength(7);
  // Only the load fails here, not the saving, so `save` succeeds. Being always on is stored as an
  // empty list of days.
  await service.control('POST', 'faults', { ...LOAD, status: 500 });
  await save();
  expect(staff().scheduleService.dayOfWeek).toEqual([]);
});

it.each<[string, string, (networkSwitch: NetworkSwitch) => Promise<void>]>([
  [
    'hours where the network is off',
    `${REFERENCES}/Staff_n01`,
    (it) => it.setHours('Staff_n01', hall, new WeekSchedule()),
  ],
  ['hours at a venue', VENUE, (it) => it.setHours('Staff_n01', hall, new WeekSchedule())],
  ['a network that is turned on at a venue', VENUE, (it) => it.turnOn('Devices_n09', hall)],
])('tells what somebody else has just deleted: %s', async (_, address, change) => {
  await openTenant('anna@example.com', 'heron');
  // Sent past `NetworkSwitch`, so the change under test starts from a tenant in which the item was
  // still there.
  await TestBed.inject(DataAccess).delete(address);
  await expect(change(TestBed.inject(NetworkSwitch))).rejects.toBeInstanceOf(ItemGone);
  expect(TestBed.inject(VenuesModel).isAssigned(hall, 'Staff_n01')).toBe(false);
});
