import type { ScheduleDay } from '../../../simulator/wire/tenant-document';
import { areSameRanges, asStop, merged, type TimeRange, toIntervals, WHOLE_DAY } from '../../reference/time-range';
import { DateTimeSchedulerStatus, DateTimeSelection, Days } from '../../reference/weekly-schedule';
import type { Plain } from '../../tenant/tree/tree-types';

const { ON_ALL_DAY, OFF_ALL_DAY, SET_CUSTOM_RANGES } = DateTimeSchedulerStatus;
const { AlwaysON, Custom, EightToMidnightEveryDayPreset, EightToSixEveryDayPreset, EightToSixWeekdays } =
  DateTimeSelection;

export interface DayOfWeekObj {
  readonly day: string;
  readonly timeDateStatus: DateTimeSchedulerStatus;
  /** The whole day while it is "on all day", nothing while it is "off all day". */
  readonly interval: readonly TimeRange[];
}

const WORKDAYS = [Days.monday, Days.tuesday, Days.wednesday, Days.thursday, Days.friday];
const WEEKEND = [Days.saturday, Days.sunday];

const ALWAYS = [WHOLE_DAY];
const EIGHT_TO_SIX = [{ start: '08:00', stop: '18:00' }];
const EIGHT_TO_MIDNIGHT = [{ start: '08:00', stop: '24:00' }];

/** From Monday to Friday, and at the weekend. Who chooses "Custom" begins with a network that is always on. */
const RANGES: Record<DateTimeSelection, [workdays: readonly TimeRange[], weekend: readonly TimeRange[]]> = {
  [AlwaysON]: [ALWAYS, ALWAYS],
  [EightToSixEveryDayPreset]: [EIGHT_TO_SIX, EIGHT_TO_SIX],
  [EightToMidnightEveryDayPreset]: [EIGHT_TO_MIDNIGHT, EIGHT_TO_MIDNIGHT],
  [EightToSixWeekdays]: [EIGHT_TO_SIX, []],
  [Custom]: [ALWAYS, ALWAYS],
};
const TIME_PRESETS = [EightToSixEveryDayPreset, EightToMidnightEveryDayPreset, EightToSixWeekdays];

/** The opening hours of a network at a venue while they are edited. */
export class WeekSchedule {
  /** From Monday on. */
  dayOfWeek: DayOfWeekObj[];
  preset: DateTimeSelection;
  private readonly backUp: string;

  /** Takes the days as the service keeps them: without any the network is always on, and a missing one is off. */
  constructor(stored: readonly Plain<ScheduleDay>[] = []) {
    const week = [...WORKDAYS, ...WEEKEND].map((day) => dayWith(day, rangesOn(day, stored)));
    this.preset = stored.length === 0 ? AlwaysON : (TIME_PRESETS.find((preset) => isWeekOf(preset, week)) ?? Custom);
    this.dayOfWeek = this.preset === AlwaysON ? weekOf(AlwaysON) : week;
    this.backUp = this.inOneText();
  }

  choosePreset(preset: DateTimeSelection): void {
    this.preset = preset;
    this.dayOfWeek = weekOf(preset);
  }

  isUnsaved(): boolean {
    return this.inOneText() !== this.backUp;
  }

  isAlwaysOn(): boolean {
    return this.dayOfWeek.every(({ interval }) => areSameRanges(merged(interval), ALWAYS));
  }

  isAlwaysOff(): boolean {
    return this.dayOfWeek.every(({ interval }) => interval.length === 0);
  }

  /** As the service takes it: from Sunday on, or no day at all for a network that is always on. */
  toStore(): Plain<ScheduleDay>[] {
    if (this.isAlwaysOn()) return [];
    return [...this.dayOfWeek.slice(-1), ...this.dayOfWeek.slice(0, -1)].map(({ day, interval }) => ({
      day,
      interval: toIntervals(interval),
    }));
  }

  /** Whether days that the service keeps mean the same. */
  isStoredAs(stored?: readonly Plain<ScheduleDay>[]): boolean {
    return JSON.stringify(new WeekSchedule(stored).toStore()) === JSON.stringify(this.toStore());
  }

  private inOneText(): string {
    const days = this.dayOfWeek.map(({ interval, timeDateStatus }) => [timeDateStatus, merged(interval)]);
    return JSON.stringify([this.preset, days]);
  }
}

function rangesOn(day: string, stored: readonly Plain<ScheduleDay>[]): TimeRange[] {
  const intervals = stored.filter((entry) => entry.day === day).flatMap(({ interval }) => interval ?? []);
  return intervals.map(({ localStartTime, localStopTime }) => ({ start: localStartTime, stop: asStop(localStopTime) }));
}

function dayWith(day: string, interval: readonly TimeRange[]): DayOfWeekObj {
  const isOn = areSameRanges(interval, ALWAYS);
  return { day, interval, timeDateStatus: isOn ? ON_ALL_DAY : interval.length > 0 ? SET_CUSTOM_RANGES : OFF_ALL_DAY };
}

function weekOf(preset: DateTimeSelection): DayOfWeekObj[] {
  const [workdays, weekend] = RANGES[preset];
  return [...WORKDAYS.map((day) => dayWith(day, workdays)), ...WEEKEND.map((day) => dayWith(day, weekend))];
}

function isWeekOf(preset: DateTimeSelection, week: readonly DayOfWeekObj[]): boolean {
  return weekOf(preset).every(({ interval }, index) => areSameRanges(interval, week[index]!.interval));
}
