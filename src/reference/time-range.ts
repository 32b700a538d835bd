import { inOrder } from './in-order';

/** When a network is on during a day. Times such as "08:30" are written so that they sort as texts. */
export interface TimeRange {
  start: string;
  stop: string;
}

const MIDNIGHT = '00:00';
const END_OF_DAY = '24:00';

export const WHOLE_DAY: Readonly<TimeRange> = { start: MIDNIGHT, stop: END_OF_DAY };

/** Midnight ends a day as "24:00", however it was written. */
export function asStop(time: string): string {
  return time === MIDNIGHT ? END_OF_DAY : time;
}

/** In their order, and those that touch or overlap as one. */
export function merged(ranges: readonly TimeRange[]): TimeRange[] {
  const apart: TimeRange[] = [];
  for (const { start, stop } of inOrder(ranges, (range) => range.start)) {
    const last = apart.at(-1);
    if (!last || last.stop < start) apart.push({ start, stop });
    else if (last.stop < stop) last.stop = stop;
  }
  return apart;
}

/** The same, as the service keeps them. */
export function toIntervals(ranges: readonly TimeRange[]) {
  return merged(ranges).map(({ start, stop }, index) => ({
    intervalNum: index + 1,
    localStartTime: start,
    localStopTime: stop,
  }));
}

export function areSameRanges(some: readonly TimeRange[], others: readonly TimeRange[]): boolean {
  return (
    some.length === others.length &&
    some.every(({ start, stop }, index) => start === others[index]!.start && stop === others[index]!.stop)
  );
}
