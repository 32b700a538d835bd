/*
 * Saves weeks of half hours for one network at one venue and reads the stored schedule back. The
 * steps build on each other: the last save takes the network off the venue, and the calls of the
 * one dialog mock add up.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { ScheduleServiceModel } from './schedule-service-model';

it('stores the half hours of a week, and asks before a network is on always or never', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const schedules = TestBed.inject(ScheduleServiceModel);
  const venue = () => store.tenant.venues.venue.byId('Main_Hall_v01')!;
  const show = vi.fn(() => Promise.resolve());
  const save = (slots: (slot: number) => boolean) => {
    const week = Array.from({ length: 7 * 48 }, (_, slot) => slots(slot));
    return schedules.update(venue(), week, 'Staff_n01', 'custom', { showMessage: () => ({ show }) });
  };

  // Slots 0 and 1 merge into 00:00 to 01:00, 46 and 47 run to 24:00, and 48 is Tuesday's first, so
  // midnight splits the range.
  await save((slot) => [0, 1, 46, 47, 48].includes(slot));
  const ranges = schedules.getIntervals(venue(), 'Staff_n01')!;
  expect(ranges.slice(0, 3)).toEqual([
    [
      ['00:00', '01:00'],
      ['23:00', '24:00'],
    ],
    [['00:00', '00:30']],
    [],
  ]);
  expect(show).not.toHaveBeenCalled();

  await save(() => true);
  expect(schedules.getIntervals(venue(), 'Staff_n01')).toEqual([[]]);
  // Cancelling rejects the question, which must stop the update before it disconnects the network.
  show.mockRejectedValueOnce(new Error('Cancelled'));
  await expect(save(() => false)).rejects.toThrow('Cancelled');
  expect(schedules.getOne(venue(), 'Staff_n01')).toBeDefined();
  await save(() => false);
  expect(schedules.getOne(venue(), 'Staff_n01')).toBeUndefined();
  expect(show).toHaveBeenCalledTimes(3);
});
