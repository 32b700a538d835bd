/*
 * Turns the severity of an event into the name of its mark by table lookup.
 */
import type { MarkName } from '../../reference/mark-name';
import type { LoggedEvent } from '../../tenant/operations/event-operations';

/** All other severities are yellow. */
const MARKS: ReadonlyMap<string, MarkName> = new Map([
  ['critical', 'red'],
  ['major', 'red'],
  ['informational', 'info'],
]);

export function markOfEvent({ severity }: Pick<LoggedEvent, 'severity'>): MarkName {
  // The match is exact: "Critical" with a capital letter would miss the table and be yellow.
  return MARKS.get(severity) ?? 'yellow';
}
