/*
 * Pins the mark for five severities; "minor" and "cleared" get yellow only through the fallback.
 */
import { markOfEvent } from './mark-of-event';

it.each([
  ['critical', 'red'],
  ['major', 'red'],
  ['minor', 'yellow'],
  ['informational', 'info'],
  ['cleared', 'yellow'],
] as const)('marks an event whose severity is %s as %s', (severity, mark) => {
  expect(markOfEvent({ severity })).toBe(mark);
});
