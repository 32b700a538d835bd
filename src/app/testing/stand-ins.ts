/*
 * Builds a table of screens for tests from the real one, keeping names, urls and settings but
 * loading trivial pages.
 */
import { Component, type Type } from '@angular/core';
import type { ScreenTable } from '../../navigation/screen';
import { State } from '../../navigation/state';
import { ViewSlot } from '../../navigation/view-slot';
import { screens } from '../screens';

@Component({ template: '' })
class EmptyPage extends State {}

@Component({ imports: [ViewSlot], template: '<app-view-slot />' })
export class EmptyFrame {}

/** The app's own table of screens with empty pages, but for those that the test gives. */
export function withStandIns(pages: Partial<Record<keyof typeof screens, Type<unknown>>>): ScreenTable {
  // A page given by the test wins; otherwise abstract screens get a frame with a slot, so their
  // children can still be shown.
  const rows = Object.entries<ScreenTable[string]>(screens).map(([name, screen]) => {
    const page = pages[name as keyof typeof screens] ?? (screen.abstract ? EmptyFrame : EmptyPage);
    return [name, { ...screen, load: () => Promise.resolve(page) }];
  });
  return Object.fromEntries(rows);
}
