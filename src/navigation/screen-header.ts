import type { TextKey } from '../reference/text-key';
import type { ScreenName } from './screen';

/**
 * What a screen and the shell's header tell each other. It belongs to the screen's entry of the history, so that no other
 * screen meets it: `this.view.header`.
 */
export class ScreenHeader {
  /** The text in the search field. */
  searchQuery = '';
  placeholderForSearchInput: TextKey = 'SEARCH';
  /** A style class of the search field. */
  inputCustomClass = '';
  resetFilterBtn: TextKey = 'RESET';
  /** No way leads away from the screen for now: what would is dim and takes no taps. */
  isLocked?: boolean;
  /** Takes one tap on the search icon, the bell or the X in place of the header. */
  clickCallback?: (stateName: ScreenName) => void;
  /** Set by the search screen: itself. */
  searchController?: SearchingScreen;
  /** Set by the sort-and-filter screen: itself. */
  sortAndFilterController?: FilteringScreen;
}

export interface SearchingScreen {
  /** The text in the field has changed. */
  search(searchQuery: string): void;
}

export interface FilteringScreen {
  numberOfFiltersApplied(): number;
  resetSortAndFilter(): void;
}
