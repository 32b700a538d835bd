import type { MarkName } from './mark-name';
import type { Phrase, TextKey } from './text-key';

/** Direction of a sort. A sort value is the direction, "::" and the field: "ASC::deviceName". */
export enum SortType {
  ASC = 'ASC',
  DESC = 'DESC',
}

/** Kind of a row of the sort-and-filter screen. */
export enum FilterType {
  CITIES = 'Cities',
  SORT = 'Sort',
  APS = 'APs',
  STATUS_CATEGORIES = 'Status_Categories',
  VENUES = 'Venues',
  GROUPS = 'Groups',
  SEVERITY = 'Severity',
  EVENT_TYPES = 'EVENT_TYPES',
  JUMP_TO_TIME = 'JUMP_TO_TIME',
}

/** The list that a sort or filter belongs to; saved filters are kept under it. */
export enum SortState {
  AP = 'AP',
  AP_VENUE = 'AP_VENUE',
  AP_NETWORK = 'AP_NETWORK',
  /** The AP groups. */
  AP_GROUP = 'AP_GROUP',
  /** The APs of an AP group. */
  AP_FOR_AP_GROUPS = 'AP_FOR_AP_GROUPS',
  VENUE = 'VENUE',
  CLIENT = 'CLIENT',
  CLIENT_VENUE = 'CLIENT_VENUE',
  CLIENT_AP = 'CLIENT_AP',
  EVENT = 'EVENT',
  EVENT_AP = 'EVENT_AP',
  EVENT_NETWORK = 'EVENT_NETWORK',
  EVENT_VENUE = 'EVENT_VENUE',
}

/** Values of the filter by the status of APs. */
export enum FilterApStatus {
  REQUIRES_ATTENTION = 'requires-attention',
  TEMPORARILY_DEGRADED = 'temporarily-degraded',
  SETUP_PHASE = 'setup-phase',
  OPERATIONAL = 'operational',
}

/** One row of the sort-and-filter screen, or the sort of a list that has no such screen. */
export interface FilterItem extends LongChoice {
  filterType: FilterType;
  filterName?: TextKey;
  /** Pictures of the row, while it differs from its default and while it doesn't. */
  iconOn?: string;
  iconOff?: string;
}

/** One of many things to choose, from a list that covers the screen. */
export interface LongChoice {
  filterType?: FilterType;
  filterDefault: string;
  filterValue: string;
  /** How the value reads; nothing where it has no option. */
  filterSelected?: Phrase;
  /** All there is to choose. */
  filterList: readonly FilterOption[];
  /** Whether the options can be searched. */
  shouldSearch: boolean;
  /** Title of the list of options. */
  modalTitle: TextKey;
}

export interface FilterOption {
  name: Phrase;
  value: string;
  /** Of a state. */
  mark?: MarkName;
}

/** The date or the time of the "jump to time" row. */
export interface FilterTimeItem {
  name: 'DATE' | 'TIME';
  value: string;
  /** Milliseconds: of a date since 1970, of a time since midnight. */
  timestamp: number;
}
