import type { ParamsOf } from '../../navigation/screen';
import { SortState } from '../../reference/filter-item';
import type { TextKey } from '../../reference/text-key';
import type { FilterRow, FilterRows } from './filter-rows';

interface FilteredList {
  /** Follows "Sort & Filter" in the header. */
  title: TextKey;
  /** The list's own parameters, which it gets again with its filters. */
  keeps: readonly string[];
  /** What it can be sorted and filtered by. `id` is that of the venue, the network or the AP group whose list it is. */
  rows(make: FilterRows, id: string): FilterRow[];
}

/** The lists that this screen can be opened for. */
export type FilteredKind =
  SortState.VENUE | SortState.AP | SortState.AP_NETWORK | SortState.AP_VENUE | SortState.AP_FOR_AP_GROUPS;

const ofAps = {
  title: 'APS_WITHOUT_NUMBERS',
  keeps: ['id', 'type', 'apGroupId'] satisfies readonly (keyof ParamsOf<'app.aps-list'>)[],
} as const;

/** One row for each kind of list that has a "Filter" button. */
export const filteredLists: Readonly<Record<FilteredKind, FilteredList>> = {
  [SortState.VENUE]: {
    title: 'VENUES_WITHOUT_NUMBERS',
    keeps: [],
    rows: (make) => [make.cities(), make.sortOfVenues()],
  },
  [SortState.AP]: {
    ...ofAps,
    rows: (make) => [make.statusCategories(), make.venues(), make.apGroups(), make.sortOfAps()],
  },
  [SortState.AP_NETWORK]: {
    ...ofAps,
    rows: (make) => [make.statusCategories(), make.venues(), make.apGroups('Pexa-Default'), make.sortOfAps()],
  },
  [SortState.AP_VENUE]: {
    ...ofAps,
    rows: (make, id) => [make.statusCategories(), make.apGroups(undefined, id), make.sortOfAps()],
  },
  [SortState.AP_FOR_AP_GROUPS]: {
    ...ofAps,
    rows: (make) => [make.statusCategories(), make.sortOfAps()],
  },
};
