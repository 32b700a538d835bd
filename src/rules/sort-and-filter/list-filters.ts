import { type FilterTimeItem, FilterType, SortState, SortType } from '../../reference/filter-item';
import type { Phrase } from '../../reference/text-key';
import { ALL } from './filter-choice';

/** What one row of the sort-and-filter screen was set to. */
export interface FilterRecord {
  filterType: FilterType;
  /** Null for a jump to no time. */
  filterValue: string | null;
  /** How it reads. */
  filterSelected?: Phrase;
  /** Date and time of a jump. */
  filterList?: readonly FilterTimeItem[];
}

export interface Sort {
  direction: SortType;
  field: string;
}

/** The lists of a venue, a network and so on keep their filters each for itself. */
export function filterKeyOf(list: SortState, id = ''): string {
  return list === SortState.VENUE ? list : `${list}_${id}`;
}

export function sortOf(sortValue: string): Sort {
  const [direction, field = ''] = sortValue.split('::');
  return { direction: direction === SortType.ASC ? SortType.ASC : SortType.DESC, field };
}

/** How a list is sorted and filtered. */
export class ListFilters {
  /** Whether anything is chosen, be it only the sort. */
  readonly areFiltered: boolean;
  /** Without the sort. */
  readonly numOfFiltersApplied: number;
  readonly records: readonly FilterRecord[];

  /**
   * What the list's entry of the history was given comes before what is kept for the list. A filter by what is gone since lets
   * everything through.
   */
  constructor(
    stateParams: Record<string, unknown>,
    kept: Record<string, unknown>,
    isGone: (record: FilterRecord) => boolean = () => false,
  ) {
    const { filters, areFiltered, numOfFiltersApplied } = stateParams['filters'] ? stateParams : kept;
    this.records = filters ? JSON.parse(String(filters)) : [];
    const gone = this.records.filter((record) => record.filterValue !== ALL && isGone(record));
    for (const record of gone) Object.assign(record, { filterValue: ALL, filterSelected: 'ALL' });
    // In an address these are texts.
    this.areFiltered = String(areFiltered) === 'true';
    this.numOfFiltersApplied = Number(numOfFiltersApplied ?? 0) - gone.length;
  }

  /** What the list is narrowed to; undefined for all. */
  chosen(filterType: FilterType): string | undefined {
    const value = this.valueOf(filterType);
    return value === ALL ? undefined : value;
  }

  get sort(): Sort | undefined {
    const value = this.valueOf(FilterType.SORT);
    return value === undefined ? undefined : sortOf(value);
  }

  areSameAs({ records }: ListFilters): boolean {
    return JSON.stringify(records) === JSON.stringify(this.records);
  }

  private valueOf(filterType: FilterType): string | undefined {
    return this.records.find((record) => record.filterType === filterType)?.filterValue ?? undefined;
  }
}
