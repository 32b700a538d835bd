import { InjectionToken, type Type } from '@angular/core';

/** One row of the table of screens. "a.b.c" is shown inside the page of "a.b", which is shown inside that of "a". */
export interface Screen {
  /**
   * Own part of the address, such as "/venues/:areFiltered?numOfFiltersApplied": ":" marks a segment, "?" the first of
   * the names (joined by "&") that follow as a query. These parameters are texts, and may be empty.
   */
  url: string;
  /** Further parameters with their defaults. They carry any value and never stand in the address. */
  params?: Record<string, unknown>;
  /** Only a frame for the screens inside it: nothing can move to it. */
  abstract?: true;
  /** False: the page is made afresh on every entry. All others come back as they were left. */
  keep?: false;
  load: () => Promise<Type<unknown>>;
}

export type ScreenTable = Record<string, Screen>;

export const SCREENS = new InjectionToken<ScreenTable>('the table of screens');

/** What a page may implement to follow its showings: a kept page is entered and left many times. */
export interface ScreenPage {
  entered?(): void;
  left?(): void;
}

/** "a.b.c" gives "a", "a.b" and "a.b.c". */
export function levelsOf(stateName: string): string[] {
  const words = stateName.split('.');
  return words.map((_, index) => words.slice(0, index + 1).join('.'));
}
