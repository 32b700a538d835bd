import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { AlarmsModel } from './alarms-model';

it('lists the alarms of the tenant, a venue and an AP, and clears them', async () => {
  await openTenant('anna@example.com', 'heron');
  const alarms = TestBed.inject(AlarmsModel);
  const inHall = { venueId: 'Main_Hall_v01', apId: '501700001007' };
  expect(await alarms.getAll()).toMatchObject({ numberOfAlarms: 7 });
  expect(await alarms.getByVenue(inHall.venueId)).toMatchObject({ numberOfAlarms: 6 });
  const ofAp = await alarms.getByAp(inHall);
  expect(ofAp).toMatchObject({ numberOfAlarms: 1, alarm: [{ lastAlarmText: 'AP disconnected from cloud' }] });

  await alarms.clearAlarm(ofAp.alarm![0]!.alarmId);
  expect(await alarms.getByAp(inHall, true)).toEqual({ numberOfAlarms: 0 });
  expect(await alarms.getAll()).toMatchObject({ numberOfAlarms: 7 });
  const rest = await alarms.getAll(true);
  await alarms.clearAlarms(rest.alarm!.slice(0, 4).map(({ alarmId }) => alarmId));
  expect(await alarms.getAll(true)).toMatchObject({ numberOfAlarms: 2 });
});

it.each([[{}], [null], [{ 'number-of-alarms': 3 }]])('takes %j for no answer, and asks again at once', async (body) => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const alarms = TestBed.inject(AlarmsModel);
  await service.control('POST', 'faults', { method: 'POST', path: 'alarm-list', status: 200, body });
  await expect(alarms.getAll()).rejects.toMatchObject({ status: 200 });
  expect(await alarms.getAll()).toMatchObject({ numberOfAlarms: 7 });
});
