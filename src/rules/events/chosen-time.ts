import { SortType } from '../../reference/filter-item';

const DAY = 24 * 60 * 60 * 1000;

/** So the service takes times: in UTC, to the second, without a zone. */
export function inUtc(time: Date | number): string {
  return new Date(time).toISOString().slice(0, 19);
}

/** What the log is asked for of a client: the last 24 hours, and what came before from the chosen time on. */
export function windowOfClient(now: number, chosenTime?: string): { startTime: string; endTime: string } {
  const dayAgo = inUtc(now - DAY);
  const startTime = chosenTime && chosenTime < dayAgo ? chosenTime : dayAgo;
  return { startTime: `${startTime}Z`, endTime: `${inUtc(now)}Z` };
}

interface Counts {
  /** Events since the chosen time. */
  since: number;
  total: number;
  itemsPerPage: number;
}

/**
 * Where a list of events begins to be read for a chosen time: at the event that came next after it. Without any that is the
 * newest one.
 */
export function placeOfTime({ since, total, itemsPerPage }: Counts, direction: SortType) {
  const index = direction === SortType.ASC ? Math.min(total - since, total - 1) : since - 1;
  const place = Math.max(0, index);
  return { page: Math.floor(place / itemsPerPage) + 1, readFrom: place % itemsPerPage };
}
