import { Injectable } from '@angular/core';

type Filter = Record<string, unknown>;

/** How the user sorted and filtered each list, until the session ends. `ChosenFilters` reads it for the lists. */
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

  clearAllFilter(): void {
    this.filters.clear();
  }
}
