import { SLOTS_OF_DAY, timeAt } from '../../models/schedule-service-model';
import { inOrder } from '../../reference/in-order';
import type { TextKey } from '../../reference/text-key';
import { areSameRanges, asStop, merged, type TimeRange, WHOLE_DAY } from '../../reference/time-range';
import { DateTimeSchedulerStatus } from '../../reference/weekly-schedule';
import type { DayOfWeekObj } from './week-schedule';

const { ON_ALL_DAY, SET_CUSTOM_RANGES } = DateTimeSchedulerStatus;

/** One day of a week while it is edited. The week has nothing of it before it is given `toWeek()`. */
export class DaySchedule {
  status: DateTimeSchedulerStatus;
  /** The user's own ranges. They may overlap until they are given to the week. */
  ranges: TimeRange[];
  private readonly rangesBefore: readonly TimeRange[];

  constructor(private readonly before: DayOfWeekObj) {
    this.status = before.timeDateStatus;
    this.rangesBefore = this.isCustom() ? before.interval : [];
    this.ranges = this.rangesBefore.map((range) => ({ ...range }));
  }

  isCustom(): boolean {
    return this.status === SET_CUSTOM_RANGES;
  }

  /** Own ranges begin with one for the whole day. */
  choose(status: DateTimeSchedulerStatus): void {
    if (status === this.status) return;
    this.status = status;
    if (this.isCustom()) this.ranges = [{ ...WHOLE_DAY }];
  }

  isUnsaved(): boolean {
    return this.status !== this.before.timeDateStatus || !areSameRanges(merged(this.ranges), merged(this.rangesBefore));
  }

  /** Why a range can't start or stop at a time. */
  refusalOf(range: TimeRange, end: keyof TimeRange, time: string): TextKey | undefined {
    if (end === 'start') {
      return time < range.stop ? undefined : 'CHANGE_THE_START_TIME_TO_BE_BEFORE_THE_END_OF_THE_RANGE';
    }
    return asStop(time) > range.start ? undefined : 'CHANGE_THE_END_TIME_TO_BE_AFTER_THE_START_OF_THE_RANGE';
  }

  /** Tells whether the range now meets another at this end. */
  change(range: TimeRange, end: keyof TimeRange, time: string): boolean {
    range[end] = end === 'stop' ? asStop(time) : time;
    this.ranges = inOrder(this.ranges, ({ start }) => start);
    return this.ranges.some(
      (other) =>
        other !== range &&
        (end === 'start'
          ? other.start <= range.start && range.start <= other.stop
          : other.start <= range.stop && range.stop < other.stop),
    );
  }

  isFull(): boolean {
    return this.freeSlot() === undefined;
  }

  /** The first free half hour. */
  add(): void {
    const slot = this.freeSlot();
    if (slot === undefined) return;
    this.ranges = inOrder([...this.ranges, { start: timeAt(slot), stop: timeAt(slot + 1) }], ({ start }) => start);
  }

  remove(range: TimeRange): void {
    this.ranges = this.ranges.filter((other) => other !== range);
  }

  toWeek(): DayOfWeekObj {
    const interval = this.isCustom() ? merged(this.ranges) : this.status === ON_ALL_DAY ? [WHOLE_DAY] : [];
    return { day: this.before.day, timeDateStatus: this.status, interval };
  }

  private freeSlot(): number | undefined {
    const slots = [...new Array(SLOTS_OF_DAY).keys()];
    return slots.find(
      (slot) => !this.ranges.some(({ start, stop }) => start < timeAt(slot + 1) && timeAt(slot) < stop),
    );
  }
}
