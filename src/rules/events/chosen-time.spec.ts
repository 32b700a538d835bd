/*
 * Tests how a chosen time is turned into a place in a paged list of events, and into the span of
 * time that is asked for. Both functions are pure, so plain tables of input and expected output
 * suffice.
 */
import { SortType } from '../../reference/filter-item';
import { placeOfTime, windowOfClient } from './chosen-time';

const { ASC, DESC } = SortType;

// With 130 of 180 events since the chosen time, newest first gives index 129: page 3, row 29.
// Oldest first gives index 50: page 2, row 0. Rows count from 0, pages from 1.
it.each([
  ['newest first, in the middle of a page', DESC, 130, 180, 3, 29],
  ['newest first, at the end of a page', DESC, 100, 180, 2, 49],
  ['newest first, at the start of a page', DESC, 51, 180, 2, 0],
  ['newest first, before the first event', DESC, 180, 180, 4, 29],
  ['newest first, after the last event', DESC, 0, 180, 1, 0],
  ['oldest first, in the middle of a page', ASC, 130, 180, 2, 0],
  ['oldest first, at the end of a page', ASC, 81, 180, 2, 49],
  ['oldest first, before the first event', ASC, 180, 180, 1, 0],
  ['oldest first, after the last event', ASC, 0, 180, 4, 29],
  ['oldest first, after the last event of a full page', ASC, 0, 100, 2, 49],
  ['newest first, without any event', DESC, 0, 0, 1, 0],
  ['oldest first, without any event', ASC, 0, 0, 1, 0],
  // One more has happened between the two questions.
  ['oldest first, counted late', ASC, 181, 180, 1, 0],
])('finds a time %s', (_case, direction, since, total, page, readFrom) => {
  expect(placeOfTime({ since, total, itemsPerPage: 50 }, direction)).toEqual({ page, readFrom });
});

// A day before the fixed now is 6 January, 09:15. A chosen time after that changes nothing; an
// earlier one moves the start back. It comes without a zone and is returned with "Z".
it.each([
  [undefined, '2026-01-06T09:15:00Z'],
  ['2026-01-07T05:00:00', '2026-01-06T09:15:00Z'],
  ['2026-01-04T16:30:00', '2026-01-04T16:30:00Z'],
])('asks for a client’s last 24 hours, with the chosen time %s', (chosenTime, startTime) => {
  const now = Date.parse('2026-01-07T09:15:00Z');
  expect(windowOfClient(now, chosenTime)).toEqual({ startTime, endTime: '2026-01-07T09:15:00Z' });
});
