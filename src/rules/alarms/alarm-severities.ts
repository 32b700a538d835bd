/*
 * Gives an alarm its coloured mark and its place in a list, both from the one table `MARKS`, whose
 * order is the ranking.
 */
import type { MarkName } from '../../reference/mark-name';
import type { Alarm } from '../../tenant/operations/alarm-operations';

/** The worst first. */
const MARKS: Readonly<Record<string, MarkName>> = {
  critical: 'red',
  major: 'red',
  minor: 'yellow',
  warning: 'yellow',
  indeterminate: 'info',
  cleared: 'green',
};

/**
 * Text keys keep the order they are written in, so moving a line of `MARKS` changes the sorting.
 */
const RANKS = Object.keys(MARKS);

export function markOfAlarm({ lastPerceivedSeverity = '' }: Partial<Alarm>): MarkName {
  return MARKS[lastPerceivedSeverity.toLowerCase()] ?? 'yellow';
}

/** The worst first, and of these the newest. What isn't known comes last. */
export function alarmsSortingFunction(first: Alarm, second: Alarm): number {
  return rankOf(first) - rankOf(second) || Number(second.lastStatusChange ?? 0) - Number(first.lastStatusChange ?? 0);
}

function rankOf({ lastPerceivedSeverity = '' }: Partial<Alarm>): number {
  const rank = RANKS.indexOf(lastPerceivedSeverity.toLowerCase());
  // An unknown severity would have -1 and come first; 6 puts it after "cleared", which has 5.
  return rank < 0 ? RANKS.length : rank;
}
