/*
 * Checks that a week of opening hours survives being opened and saved: stored days go into a
 * WeekSchedule, which finds the matching preset, and toStore must give back days that mean the
 * same. The helpers below turn short texts such as "08:00-12:00" into stored days, so that the
 * tables can show input and outcome side by side. Later tests change the preset or replace
 * dayOfWeek and then ask isUnsaved, which compares with the state taken when the week was opened.
 */
import { DateTimeSchedulerStatus, DateTimeSelection } from '../../reference/weekly-schedule';
import { DaySchedule } from './day-schedule';
import { WeekSchedule } from './week-schedule';

const { AlwaysON, Custom, EightToMidnightEveryDayPreset, EightToSixEveryDayPreset, EightToSixWeekdays } =
  DateTimeSelection;
const WORKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'];
const FROM_SUNDAY = ['sunday', ...WORKDAYS, 'saturday'];

/** "08:00-12:00 13:00-18:00" */
function dayOf(day: string, ranges: string) {
  // An empty text has no match, so match gives null and the day ends up with an empty interval
  // list, which means off. Numbers start at 1: "08:00-12:00 13:00-18:00" gives intervals 1 and 2.
  const interval = ranges.match(/\S+/g)?.map((range, index) => {
    const [localStartTime = '', localStopTime = ''] = range.split('-');
    return { intervalNum: index + 1, localStartTime, localStopTime };
  });
  return { day, interval: interval ?? [] };
}

const week = (days: Record<string, string>) => Object.entries(days).map(([day, ranges]) => dayOf(day, ranges));
/**
 * Sunday comes first because toStore puts it there, and toEqual is strict about the order of an
 * array.
 */
const everyDay = (ranges: string) => FROM_SUNDAY.map((day) => dayOf(day, ranges));
const workdays = (ranges: string) => WORKDAYS.map((day) => dayOf(day, ranges));
/**
 * Saturday before Sunday differs from the order in which days are saved, which shows that stored
 * days are found by name and not by position.
 */
const weekend = (ranges: string) => [dayOf('saturday', ranges), dayOf('sunday', ranges)];
/**
 * Days that are not named get an empty interval list, as toStore writes a day that is off instead
 * of leaving it out.
 */
const whole = (days: Record<string, string>) => FROM_SUNDAY.map((day) => dayOf(day, days[day] ?? ''));

// Columns are the case, the stored days, the preset expected and the days expected on saving.
// Seven full days open as Custom, since only an empty list opens as AlwaysON, yet both are saved
// as an empty list.
it.each([
  ['nothing', undefined, AlwaysON, []],
  ['no days', [], AlwaysON, []],
  ['8 to 6 every day', everyDay('08:00-18:00'), EightToSixEveryDayPreset, everyDay('08:00-18:00')],
  ['8 to midnight', everyDay('08:00-24:00'), EightToMidnightEveryDayPreset, everyDay('08:00-24:00')],
  ['8 to midnight as 00:00', everyDay('08:00-00:00'), EightToMidnightEveryDayPreset, everyDay('08:00-24:00')],
  [
    '8 to 6 on workdays',
    [...workdays('08:00-18:00'), ...weekend('')],
    EightToSixWeekdays,
    [dayOf('sunday', ''), ...workdays('08:00-18:00'), dayOf('saturday', '')],
  ],
  [
    'workdays alone',
    workdays('08:00-18:00'),
    EightToSixWeekdays,
    [dayOf('sunday', ''), ...workdays('08:00-18:00'), dayOf('saturday', '')],
  ],
  [
    'a second range on Tuesday',
    everyDay('08:00-18:00').map((day) => (day.day === 'tuesday' ? dayOf('tuesday', '08:00-18:00 20:00-22:00') : day)),
    Custom,
    everyDay('08:00-18:00').map((day) => (day.day === 'tuesday' ? dayOf('tuesday', '08:00-18:00 20:00-22:00') : day)),
  ],
  ['one day', week({ wednesday: '22:00-00:00' }), Custom, whole({ wednesday: '22:00-24:00' })],
  ['a day without intervals', [{ day: 'monday' }], Custom, whole({})],
  ['every day all day', everyDay('00:00-24:00'), Custom, []],
  ['9 to 5', everyDay('09:00-17:00'), Custom, everyDay('09:00-17:00')],
  ['quarters of an hour', week({ friday: '08:15-12:45' }), Custom, whole({ friday: '08:15-12:45' })],
  [
    'ranges without order that touch',
    week({ friday: '12:00-14:00 20:00-21:00 08:00-12:00' }),
    Custom,
    whole({ friday: '08:00-14:00 20:00-21:00' }),
  ],
])('a week that holds %s means the same when it is saved as it was opened', (_, stored, preset, saved) => {
  const schedule = new WeekSchedule(stored);
  expect(schedule.preset).toBe(preset);
  // The copy to compare with is taken after the stored days were converted, so a stop of 00:00
  // that is read as 24:00 does not count as an edit.
  expect(schedule.isUnsaved()).toBe(false);
  expect(schedule.toStore()).toEqual(saved);
  expect(schedule.isStoredAs(stored)).toBe(true);
});

it('a preset takes the place of all days, and is unsaved until it is the one from before', () => {
  const schedule = new WeekSchedule(workdays('08:00-18:00'));
  // Custom starts out from full days, so it saves an empty list just as AlwaysON does.
  for (const [preset, saved] of [
    [AlwaysON, []],
    [EightToSixEveryDayPreset, everyDay('08:00-18:00')],
    [EightToMidnightEveryDayPreset, everyDay('08:00-24:00')],
    [Custom, []],
  ] as const) {
    schedule.choosePreset(preset);
    expect(schedule.toStore()).toEqual(saved);
    expect(schedule.isUnsaved()).toBe(true);
    expect(schedule.isStoredAs(workdays('08:00-18:00'))).toBe(false);
  }
  // The text that is compared holds the preset, the statuses and the ranges. Going back to the
  // preset found on opening makes all three equal again.
  schedule.choosePreset(EightToSixWeekdays);
  expect(schedule.isUnsaved()).toBe(false);
});

it('a network that is off on the last day, too, is never on', () => {
  const schedule = new WeekSchedule(week({ sunday: '08:00-18:00' }));
  expect(schedule.isAlwaysOff()).toBe(false);
  const timeDateStatus = DateTimeSchedulerStatus.OFF_ALL_DAY;
  // Index 6 is Sunday, because dayOfWeek runs from Monday although saving starts with Sunday. The
  // method with returns a new array, so the result has to be assigned.
  schedule.dayOfWeek = schedule.dayOfWeek.with(6, { day: 'sunday', timeDateStatus, interval: [] });
  expect(schedule.isAlwaysOff()).toBe(true);
  expect(schedule.isUnsaved()).toBe(true);
});

it.each(['', '00:00-24:00', '08:00-12:00', '08:00-12:00 12:00-14:00'])(
  'a week is as it was when its Monday (%s) was opened and saved as it is',
  (ranges) => {
    const schedule = new WeekSchedule([dayOf('monday', ranges), dayOf('friday', '09:00-17:00')]);
    // Every day takes the way through DaySchedule, not just Monday. The preset stays Custom, so a
    // difference could only come from a status or from the merged ranges.
    schedule.dayOfWeek = schedule.dayOfWeek.map((day) => new DaySchedule(day).toWeek());
    expect(schedule.isUnsaved()).toBe(false);
  },
);
