import type { Phrase } from './text-key';

/** Unit of a duration. The names are text keys. */
export enum TimeDuration {
  MINUTES,
  HOURS,
  DAYS,
}

export interface TimeDurationContent {
  time: number;
  type: TimeDuration;
}

const MINUTES_OF: Readonly<Record<TimeDuration, number>> = {
  [TimeDuration.MINUTES]: 1,
  [TimeDuration.HOURS]: 60,
  [TimeDuration.DAYS]: 24 * 60,
};

export function convertDuration(amount: number, from: TimeDuration, to: TimeDuration): number {
  return (amount * MINUTES_OF[from]) / MINUTES_OF[to];
}

export function minutesOf({ time, type }: TimeDurationContent): number {
  return convertDuration(time, type, TimeDuration.MINUTES);
}

/** In the largest unit of which the minutes are a multiple, up to the given one. */
export function durationOf(minutes: number, largest = TimeDuration.DAYS): TimeDurationContent {
  const units = [TimeDuration.DAYS, TimeDuration.HOURS].filter((unit) => unit <= largest);
  const type = units.find((unit) => minutes % MINUTES_OF[unit] === 0) ?? TimeDuration.MINUTES;
  return { time: minutes / MINUTES_OF[type], type };
}

/** "12 Hours", or "12 hours" inside a sentence. */
export function phraseOfDuration(
  { time, type }: TimeDurationContent,
  key: 'AMOUNT_OF_TIME' | 'AMOUNT_OF_TIME_IN_SENTENCE' = 'AMOUNT_OF_TIME',
): Phrase {
  return { key, values: { time, unit: TimeDuration[type] } };
}
