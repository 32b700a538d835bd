import { Injectable } from '@angular/core';
import type { SortState } from '../../reference/filter-item';
import { filterKeyOf, ListFilters } from './list-filters';

type Filter = Record<string, unknown>;

/** How the user sorted and filtered each list, until the session ends. */
@Injectable({ providedIn: 'root' })
export class FilterService {
  private readonly filters = new Map<string, Filter>();

  setFilter(list: string, filter: Filter): void {
    this.filters.set(list, filter);
  }

  /** An empty record for a list that was left as it is. */
  getFilterValue(list: string): Filter {
    return this.filters.get(list) ?? {};
  }

  /** How a list is to be shown whose entry of the history has these parameters. `id` is that of what it belongs to. */
  filtersOf(list: SortState, stateParams: Record<string, unknown>, id?: string): ListFilters {
    return new ListFilters(stateParams, this.getFilterValue(filterKeyOf(list, id)));
  }

  clearAllFilter(): void {
    this.filters.clear();
  }
}
