import { TestBed } from '@angular/core/testing';
import { NetworksModel } from '../../models/networks-model';
import { VenuesModel } from '../../models/venues-model';
import { openTenant } from '../../tenant/testing/tenant-session';
import { NetworkSwitch } from './network-switch';

const [welcome, hall] = ['Welcome_n03', 'Main_Hall_v01'];
const DELETE = { method: 'DELETE', path: 'access-service-profile-ref/Welcome' };
const LOAD = { method: 'GET', path: 'with-defaults' };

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
  const [end] = await Promise.allSettled([networkSwitch.turnOff(welcome, hall)]);
  expect([end.status, networkSwitch.isOn(welcome, hall)]).toEqual([isDone ? 'fulfilled' : 'rejected', !isDone]);
  await service.control('DELETE', 'faults');
  await networkSwitch.turnOff(welcome, hall);
  expect(networkSwitch.isOn(welcome, hall)).toBe(false);
});

it('turns on what may be on, by the tenant as it is at that moment', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const networkSwitch = TestBed.inject(NetworkSwitch);
  const oldTown = 'Old_Town_v05';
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
  const [yard] = TestBed.inject(NetworksModel).getAll().slice(-1);
  const venue = TestBed.inject(VenuesModel).getAll()[1]!;
  await networkSwitch.turnOn(yard!.id, venue.id);
  expect(networkSwitch.isOn(yard!.id, venue.id)).toBe(true);
});
