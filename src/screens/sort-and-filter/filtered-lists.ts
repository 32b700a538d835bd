import type { ParamsOf } from '../../navigation/screen';
import { SortState } from '../../reference/filter-item';
import type { TextKey } from '../../reference/text-key';
import type { FilterRow, FilterRows } from './filter-rows';

interface FilteredList {
  /** Follows "Sort & Filter" in the header. */
  title: TextKey;
  /** The list's own parameters, which it gets again with its filters. */
  keeps: readonly string[];
  /**
   * What it can be sorted and filtered by. `id` is that of the venue, the network or the AP group whose list it is, `from` the
   * type that the list was given.
   */
  rows(make: FilterRows, id: string, from: string): FilterRow[];
}

/** The lists that this screen can be opened for. */
export type FilteredKind =
  | SortState.VENUE
  | SortState.AP
  | SortState.AP_NETWORK
  | SortState.AP_VENUE
  | SortState.AP_FOR_AP_GROUPS
  | SortState.CLIENT
  | SortState.CLIENT_VENUE
  | SortState.EVENT
  | SortState.EVENT_AP
  | SortState.EVENT_NETWORK
  | SortState.EVENT_VENUE;

const ofAps = {
  title: 'APS_WITHOUT_NUMBERS',
  keeps: ['id', 'type', 'apGroupId'] satisfies readonly (keyof ParamsOf<'app.aps-list'>)[],
} as const;

const ofClients = {
  title: 'CLIENTS_WITHOUT_NUMBERS',
  keeps: ['id', 'type', 'totalOfClients'] satisfies readonly (keyof ParamsOf<'app.client-list'>)[],
} as const;

const ofEvents: FilteredList = {
  title: 'EVENTS_WITHOUT_NUMBERS',
  keeps: ['id', 'type'] satisfies readonly (keyof ParamsOf<'app.event-list'>)[],
  rows: (make, _id, from) => [
    make.jumpToTime(),
    make.severities(),
    // Those of a client are all of one type.
    ...(from === 'client' ? [] : [make.eventTypes()]),
    make.sortOfEvents(),
  ],
};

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
  [SortState.CLIENT]: {
    ...ofClients,
    rows: (make) => [make.venues(true), make.aps(), make.sortOfClients()],
  },
  [SortState.CLIENT_VENUE]: {
    ...ofClients,
    rows: (make, id) => [make.aps(id), make.sortOfClients()],
  },
  [SortState.EVENT]: ofEvents,
  [SortState.EVENT_AP]: ofEvents,
  [SortState.EVENT_NETWORK]: ofEvents,
  [SortState.EVENT_VENUE]: ofEvents,
};
