/*
 * Edits single days through `DaySchedule` and checks both the ranges being edited and the week's
 * version from `toWeek`. The two differ on purpose: ranges may touch or overlap during editing and
 * are merged only for the week.
 */
import type { TimeRange } from '../../reference/time-range';
import { DateTimeSchedulerStatus } from '../../reference/weekly-schedule';
import { DaySchedule } from './day-schedule';

const { ON_ALL_DAY, OFF_ALL_DAY, SET_CUSTOM_RANGES } = DateTimeSchedulerStatus;
const TOO_LATE = 'CHANGE_THE_START_TIME_TO_BE_BEFORE_THE_END_OF_THE_RANGE';
const TOO_EARLY = 'CHANGE_THE_END_TIME_TO_BE_AFTER_THE_START_OF_THE_RANGE';

function open(...ranges: string[]): DaySchedule {
  // Cuts by position, so both times need the form 08:00 with five characters.
  const interval = ranges.map((range) => ({ start: range.slice(0, 5), stop: range.slice(6) }));
  return new DaySchedule({ day: 'monday', timeDateStatus: SET_CUSTOM_RANGES, interval });
}

const inWords = (ranges: readonly TimeRange[]) => ranges.map(({ start, stop }) => `${start}-${stop}`);
const saved = (day: DaySchedule) => inWords(day.toWeek().interval);

// Times are compared as text, and a range needs some length: 12:00 to 12:00 is refused. A stop at
// 00:00 means the end of the day, so it lies after 08:00.
it.each([
  ['start', '07:30', undefined],
  ['start', '00:00', undefined],
  ['start', '11:30', undefined],
  ['start', '12:00', TOO_LATE],
  ['stop', '08:30', undefined],
  ['stop', '00:00', undefined],
  ['stop', '08:00', TOO_EARLY],
] as const)('a range from 08:00 to 12:00 with its %s at %s: %s', (end, time, refusal) => {
  const day = open('08:00-12:00');
  expect(day.refusalOf(day.ranges[0]!, end, time)).toBe(refusal);
});

// Touching counts as meeting, as with a start at 10:00. A stop at 14:00 doesn't, because the other
// range must reach beyond it, yet the week still gets one merged range.
it.each([
  [1, 'start', '10:00', true, ['08:00-14:00']],
  [1, 'start', '07:30', false, ['07:30-14:00']],
  [1, 'start', '10:30', false, ['08:00-10:00', '10:30-14:00']],
  [0, 'stop', '12:00', true, ['08:00-14:00']],
  [0, 'stop', '13:00', true, ['08:00-14:00']],
  [0, 'stop', '14:00', false, ['08:00-14:00']],
  [0, 'stop', '00:00', false, ['08:00-24:00']],
] as const)(
  'of 08:00 to 10:00 and 12:00 to 14:00, range %i with its %s at %s meets the other: %s',
  (index, end, time, meets, week) => {
    const day = open('08:00-10:00', '12:00-14:00');
    expect(day.change(day.ranges[index]!, end, time)).toBe(meets);
    expect(day.ranges).toHaveLength(2);
    expect(saved(day)).toEqual(week);
  },
);

it('the first free half hour is added, until the day is full', () => {
  const day = open('08:00-24:00');
  day.add();
  expect(inWords(day.ranges)).toEqual(['00:00-00:30', '08:00-24:00']);
  expect(day.isFull()).toBe(false);
  // Closes the gap from 00:30 to 08:00, so no half hour is free and the next `add` does nothing.
  day.change(day.ranges[0]!, 'stop', '08:00');
  expect(day.isFull()).toBe(true);
  day.add();
  expect(day.ranges).toHaveLength(2);
  // The two ranges become one from 00:00, but the day keeps its own ranges as status and doesn't
  // turn into one that is on all day.
  expect(day.toWeek()).toMatchObject({ timeDateStatus: SET_CUSTOM_RANGES, interval: [{ start: '00:00' }] });
});

it('a range that lies in another can go, and nothing has changed', () => {
  const day = open('08:00-12:00', '09:00-10:00');
  day.remove(day.ranges[1]!);
  // Both versions merge to 08:00 to 12:00, and only merged ranges are compared.
  expect(day.isUnsaved()).toBe(false);
  day.change(day.ranges[0]!, 'stop', '11:30');
  expect(day.isUnsaved()).toBe(true);
});

it('the week has nothing of a day before it is saved', () => {
  const before = { day: 'monday', timeDateStatus: SET_CUSTOM_RANGES, interval: [{ start: '08:00', stop: '12:00' }] };
  const day = new DaySchedule(before);
  day.change(day.ranges[0]!, 'start', '10:00');
  day.choose(OFF_ALL_DAY);
  expect(saved(day)).toEqual([]);
  day.choose(ON_ALL_DAY);
  expect(saved(day)).toEqual(['00:00-24:00']);
  // Coming back to own ranges starts with the whole day; the earlier 10:00 to 12:00 is gone.
  day.choose(SET_CUSTOM_RANGES);
  expect(saved(day)).toEqual(['00:00-24:00']);
  // `change` writes into the range object, so this holds only because the constructor copies each
  // range.
  expect(before.interval).toEqual([{ start: '08:00', stop: '12:00' }]);
});
