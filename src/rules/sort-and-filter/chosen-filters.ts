import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { VenuesModel } from '../../models/venues-model';
import { FilterType, type SortState } from '../../reference/filter-item';
import { FilterService } from './filter-service';
import { filterKeyOf, type FilterRecord, ListFilters } from './list-filters';

/** How the user wants a list to be shown, as far as the tenant still has what was chosen. */
@Injectable({ providedIn: 'root' })
export class ChosenFilters {
  private readonly aps = inject(ApsModel);
  private readonly filters = inject(FilterService);
  private readonly venues = inject(VenuesModel);

  /** Of a list whose entry of the history has these parameters. `id` is that of what it belongs to. */
  of(list: SortState, stateParams: Record<string, unknown>, id?: string): ListFilters {
    const kept = this.filters.getFilterValue(filterKeyOf(list, id));
    return new ListFilters(stateParams, kept, (record) => this.isGone(record));
  }

  private isGone({ filterType, filterValue }: FilterRecord): boolean {
    const id = filterValue ?? '';
    if (filterType === FilterType.VENUES) return !this.venues.getOne(id);
    return filterType === FilterType.APS && !this.aps.getOne(id);
  }
}
