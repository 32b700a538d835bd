/*
 * Builds the rows that a list can be sorted and filtered by. The constants hold what is fixed
 * about a row; `filterRow` and `sortRow` add the options and the starting choice, and `byName`
 * turns records of the tenant into options. Each call makes a new row object, since a choice is
 * later written into the row itself. Rows that depend on a venue also carry `optionsAt`, with
 * which their options can be made again when another venue is chosen.
 */
import { inject, Injectable } from '@angular/core';
import { ApGroupsModel } from '../../models/ap-groups-model';
import { ApsModel } from '../../models/aps-model';
import { VenuesModel } from '../../models/venues-model';
import { FilterApStatus, type FilterItem, type FilterOption, FilterType } from '../../reference/filter-item';
import { inOrder } from '../../reference/in-order';
import type { TextKey } from '../../reference/text-key';
import { nameOfAp } from '../../rules/aps/ap-name';
import { ALL } from '../../rules/sort-and-filter/filter-choice';

/** What a row is, whatever there is to choose in it. */
type Row = Omit<FilterItem, 'filterDefault' | 'filterList' | 'filterSelected' | 'filterValue'>;

/**
 * The values of a row change as the user chooses, so a row belongs to the screen that asked for it
 * and must not be shared.
 */
export interface FilterRow extends FilterItem {
  /** What there is to choose at a venue: so the row follows the one that is chosen in the row of the venues. */
  optionsAt?: (venueId: string) => FilterOption[];
}

const CITIES: Row = {
  filterType: FilterType.CITIES,
  filterName: 'CITIES',
  modalTitle: 'DISPLAY_CITIES',
  shouldSearch: true,
  iconOn: 'img/venue-icons/venue-orange-icon.svg',
  iconOff: 'img/filter/venue-gray.svg',
};

const STATUS_CATEGORIES: Row = {
  filterType: FilterType.STATUS_CATEGORIES,
  filterName: 'STATUS_CATEGORIES',
  modalTitle: 'DISPLAY_STATUS_CATEGORIES',
  shouldSearch: false,
  iconOn: 'img/filter/severiny-orange.svg',
  iconOff: 'img/filter/severiny-gray.svg',
};

const VENUES: Row = {
  filterType: FilterType.VENUES,
  filterName: 'VENUES_WITHOUT_NUMBERS',
  modalTitle: 'DISPLAY_VENUES',
  shouldSearch: false,
  iconOn: 'img/venue-icons/venue-orange-icon.svg',
  iconOff: 'img/filter/venue-gray.svg',
};

const APS: Row = {
  filterType: FilterType.APS,
  filterName: 'APS_WITHOUT_NUMBERS',
  modalTitle: 'DISPLAY_APS',
  shouldSearch: true,
  iconOn: 'img/ap-icons/ap-general-icon.png',
  iconOff: 'img/filter/ap-gray.svg',
};

/**
 * A whole `FilterRow`, as it doesn't go through `filterRow`: it has no `ALL` to start from. It
 * also has no `filterSelected`, so no chosen text stands in the row until a time is saved.
 */
const JUMP_TO_TIME: FilterRow = {
  filterType: FilterType.JUMP_TO_TIME,
  filterName: 'JUMP_TO_TIME',
  modalTitle: 'JUMP_TO_TIME',
  shouldSearch: false,
  iconOn: 'img/filter/time-orange.svg',
  iconOff: 'img/filter/time-gray.svg',
  // Not one of several, but any time.
  filterList: [],
  filterDefault: '',
  filterValue: '',
};

const SEVERITY: Row = {
  filterType: FilterType.SEVERITY,
  filterName: 'SEVERITY',
  modalTitle: 'DISPLAY_SEVERITY',
  shouldSearch: false,
  iconOn: 'img/filter/severiny-orange.svg',
  iconOff: 'img/filter/severiny-gray.svg',
};

const EVENT_TYPES: Row = {
  filterType: FilterType.EVENT_TYPES,
  filterName: 'EVENT_TYPES',
  modalTitle: 'DISPLAY_EVENTS_TYPES',
  shouldSearch: false,
  iconOn: 'img/filter/event-type-orange.svg',
  iconOff: 'img/filter/event-type-gray.svg',
};

const GROUPS: Row = {
  filterType: FilterType.GROUPS,
  filterName: 'GROUPS',
  modalTitle: 'DISPLAY_GROUPS',
  shouldSearch: false,
  iconOn: 'img/ap-icons/ap-group-orange.svg',
  iconOff: 'img/ap-icons/ap-group-gray.svg',
};

/**
 * The title is left out because it differs by list; `sortRow` puts it in.
 */
const SORT: Omit<Row, 'modalTitle'> = {
  filterType: FilterType.SORT,
  filterName: 'SORT',
  shouldSearch: false,
  iconOn: 'img/filter/sort-orange.svg',
  iconOff: 'img/filter/sort-gray.svg',
};

/**
 * The entry for `ALL` has to be here, since `filterRow` starts the row with that value whatever
 * the list holds.
 */
const STATUS_OPTIONS: FilterOption[] = [
  { name: 'ALL_STATUS_CATEGORIES', value: ALL },
  { name: 'REQUIRES_ATTENTION', value: FilterApStatus.REQUIRES_ATTENTION, mark: 'red' },
  { name: 'TEMPORARILY_DEGRADED', value: FilterApStatus.TEMPORARILY_DEGRADED, mark: 'yellow' },
  { name: 'IN_SETUP_PHASE', value: FilterApStatus.SETUP_PHASE, mark: 'grey' },
  { name: 'OPERATIONAL', value: FilterApStatus.OPERATIONAL, mark: 'green' },
];

/**
 * Each value is a direction and a field, joined by `::`. The order matters here and in the other
 * lists of sorts: the first entry becomes the default, so moving entries changes how an untouched
 * list is sorted.
 */
const VENUE_SORTS: FilterOption[] = [
  { name: 'VENUE_NAME_ASC', value: 'ASC::Venue' },
  { name: 'VENUE_NAME_DESC', value: 'DESC::Venue' },
  { name: 'NO_OF_NETWORKS_DESC', value: 'DESC::Networks' },
  { name: 'NO_OF_NETWORKS_ASC', value: 'ASC::Networks' },
  { name: 'NO_OF_APS_DESC', value: 'DESC::APs' },
  { name: 'NO_OF_APS_ASC', value: 'ASC::APs' },
];

const SEVERITY_OPTIONS: FilterOption[] = [
  { name: 'ALL_SEVERITIES', value: ALL },
  { name: 'CRITICAL', value: 'critical' },
  { name: 'MAJOR', value: 'major' },
  { name: 'MINOR', value: 'minor' },
  { name: 'WARNING', value: 'warning' },
  { name: 'INDETERMINATE', value: 'indeterminate' },
  { name: 'INFORMATIONAL', value: 'informational' },
];

const EVENT_TYPE_OPTIONS: FilterOption[] = [
  { name: 'ALL_EVENTS_TYPES', value: ALL },
  { name: 'ADMIN', value: 'admin' },
  { name: 'AP', value: 'ap' },
  { name: 'CLIENT', value: 'client' },
  { name: 'NETWORK', value: 'network' },
  { name: 'NOTIFICATION', value: 'notification' },
];

const CLIENT_SORTS: FilterOption[] = [
  { name: 'HOST_NAME_ASC', value: 'ASC::hostname' },
  { name: 'HOST_NAME_DESC', value: 'DESC::hostname' },
  { name: 'MAC_ADDRESS_ASC', value: 'ASC::macAddress' },
  { name: 'MAC_ADDRESS_DESC', value: 'DESC::macAddress' },
];

/**
 * The newest come first unless the user chooses otherwise, as `DESC::time` leads.
 */
const EVENT_SORTS: FilterOption[] = [
  { name: 'DATE_DESC', value: 'DESC::time' },
  { name: 'DATE_ASC', value: 'ASC::time' },
];

const AP_SORTS: FilterOption[] = [
  { name: 'AP_NAME_ASC', value: 'ASC::deviceName' },
  { name: 'AP_NAME_DESC', value: 'DESC::deviceName' },
];

/** Makes the rows of the screen. All that there is to choose comes from the tenant in memory. */
@Injectable({ providedIn: 'root' })
export class FilterRows {
  private readonly apGroupsModel = inject(ApGroupsModel);
  private readonly apsModel = inject(ApsModel);
  private readonly venuesModel = inject(VenuesModel);

  cities(): FilterRow {
    // A missing or empty `A3` gives an empty array, which `flatMap` drops, and the set removes
    // repeats: venues in Leeds, nowhere and Leeds give one city, Leeds.
    const cities = new Set(this.venuesModel.getAll().flatMap(({ streetAddress }) => streetAddress?.A3 || []));
    // A city has no id, so its name is also the value that is filtered by. The entry for all stays
    // ahead of the sorted ones.
    return filterRow(CITIES, [
      { name: 'ALL_CITIES', value: ALL },
      ...byName([...cities].map((city) => ({ displayName: city, id: city }))),
    ]);
  }

  statusCategories(): FilterRow {
    return filterRow(STATUS_CATEGORIES, STATUS_OPTIONS);
  }

  /**
   * `shouldSearch` is set on a copy, so asking for a searchable row leaves `VENUES` as it is for
   * others. Without venues, a single entry says so in place of the one for all.
   */
  venues(shouldSearch = false): FilterRow {
    const venues = byName(this.venuesModel.getAll());
    return filterRow(
      { ...VENUES, shouldSearch },
      venues.length > 0 ? [{ name: 'ALL_VENUES', value: ALL }, ...venues] : [{ name: 'NO_VENUES', value: 'no-venues' }],
    );
  }

  /** Those of a venue, or of all. `none` is what the service calls the group of the APs that are in none. */
  apGroups(none = 'Pexa-Default-AP-Group', venueId = ALL): FilterRow {
    // Keeps `none` from the first call, so a later change of venue still offers the same value for
    // "NONE". The models are read again at each call.
    const optionsAt = (venue: string): FilterOption[] => [
      { name: 'ALL_AP_GROUPS', value: ALL },
      { name: 'NONE', value: none },
      ...byName(venue === ALL ? this.apGroupsModel.getAll() : this.apGroupsModel.getByVenue(venue)),
    ];
    // The same function fills the row now and goes along with it, so the first options and the
    // later ones are made alike.
    return { ...filterRow(GROUPS, optionsAt(venueId)), optionsAt };
  }

  /** Those of a venue, or of all. */
  aps(venueId = ALL): FilterRow {
    const optionsAt = (venue: string): FilterOption[] => {
      const aps = venue === ALL ? this.apsModel.getAll() : this.apsModel.getByVenue(venue);
      // `nameOfAp` makes the name before the sorting, so the order is that of the names the user
      // sees.
      return [{ name: 'ALL_APS', value: ALL }, ...byName(aps.map((ap) => ({ displayName: nameOfAp(ap), id: ap.id })))];
    };
    return { ...filterRow(APS, optionsAt(venueId)), optionsAt };
  }

  jumpToTime(): FilterRow {
    // A copy, because saving a time writes into the row and would otherwise change the constant
    // for later screens. It is shallow: `filterList` is still the shared array, so replace it
    // rather than add to it.
    return { ...JUMP_TO_TIME };
  }

  severities(): FilterRow {
    return filterRow(SEVERITY, SEVERITY_OPTIONS);
  }

  eventTypes(): FilterRow {
    return filterRow(EVENT_TYPES, EVENT_TYPE_OPTIONS);
  }

  sortOfClients(): FilterRow {
    return sortRow('SORT_CLIENTS', CLIENT_SORTS);
  }

  sortOfEvents(): FilterRow {
    return sortRow('SORT_EVENTS', EVENT_SORTS);
  }

  sortOfVenues(): FilterRow {
    return sortRow('SORT_VENUES', VENUE_SORTS);
  }

  sortOfAps(): FilterRow {
    return sortRow('SORT_APS', AP_SORTS);
  }
}

/**
 * Value and default start out equal, which is how the row counts as unchanged. The text shown is
 * the short `ALL`, not the name of the list's first entry, such as `ALL_CITIES`.
 */
function filterRow(row: Row, filterList: FilterOption[]): FilterItem {
  return { ...row, filterList, filterDefault: ALL, filterValue: ALL, filterSelected: 'ALL' };
}

/** The first option is how the list is sorted unless the user says otherwise. */
function sortRow(modalTitle: TextKey, filterList: FilterOption[]): FilterItem {
  // The list must not be empty. For events this gives the value `DESC::time` and the text
  // `DATE_DESC`, both from the first entry.
  const { name, value } = filterList[0]!;
  return { ...SORT, modalTitle, filterList, filterDefault: value, filterValue: value, filterSelected: name };
}

/**
 * `plain` marks a name that comes from the tenant and is no key of a text to translate.
 */
function byName(items: readonly { displayName: string; id: string }[]): FilterOption[] {
  return inOrder(items, ({ displayName }) => displayName).map(({ displayName, id }) => ({
    name: { plain: displayName },
    value: id,
  }));
}
