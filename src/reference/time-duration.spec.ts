/*
 * Checks conversion to a larger and a smaller unit: 90 / 60 gives 1.5 hours.
 */
import { convertDuration, TimeDuration } from './time-duration';

it('converts durations into another unit', () => {
  expect(convertDuration(90, TimeDuration.MINUTES, TimeDuration.HOURS)).toBe(1.5);
  expect(convertDuration(1, TimeDuration.DAYS, TimeDuration.MINUTES)).toBe(1440);
});
