/*
 * Checks that a local day and time turn into UTC text and back without loss, in zones on both
 * sides of UTC.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../../reference/settings';
import { JumpTime } from './jump-time';

afterEach(() => void vi.unstubAllEnvs());

// New York is four hours behind UTC on that date, so 23:59 falls on the next day in UTC. The last
// column is the time alone in milliseconds: 00:30 is 30 * 60,000 = 1,800,000, whatever the zone.
it.each([
  ['America/New_York', '2018-03-12', '23:59', '2018-03-13T03:59:00', '03/12/2018', 86_340_000],
  ['Europe/Berlin', '2018-03-12', '23:59', '2018-03-12T22:59:00', '12/03/2018', 86_340_000],
  ['Europe/Berlin', '2018-03-01', '00:30', '2018-02-28T23:30:00', '01/03/2018', 1_800_000],
  // On that day there is no 02:30.
  ['Europe/Berlin', '2026-03-29', '09:00', '2026-03-29T07:00:00', '29/03/2026', 32_400_000],
])('in %s, %s at %s is %s', (timeZone, day, time, value, date, timestamp) => {
  // The zone must be set before a Date is read or written.
  vi.stubEnv('TZ', timeZone);
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  const jumpTime = TestBed.inject(JumpTime);
  expect(jumpTime.write({ day, time })).toBe(value);
  expect(jumpTime.read(value)).toEqual({ day, time });
  expect(jumpTime.itemsOf({ day, time })).toEqual([
    { name: 'DATE', value: date, timestamp: new Date(`${day}T00:00`).getTime() },
    { name: 'TIME', value: time, timestamp },
  ]);
});
