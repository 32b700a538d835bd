/*
 * Checks that a kept filter is dropped once its venue or AP is not found in the open tenant.
 * Records are put into FilterService as JSON and read back through ChosenFilters, which looks the
 * ids up in the models.
 */
import { TestBed } from '@angular/core/testing';
import { FilterType, SortState } from '../../reference/filter-item';
import { openTenant } from '../../tenant/testing/tenant-session';
import { ChosenFilters } from './chosen-filters';
import { FilterService } from './filter-service';

it('leaves out the venues and APs that the tenant no longer has', async () => {
  await openTenant('anna@example.com', 'heron');
  const filtersBy = (chosen: Partial<Record<FilterType, string>>) => {
    const records = Object.entries(chosen).map(([filterType, filterValue]) => ({ filterType, filterValue }));
    const kept = { filters: JSON.stringify(records), areFiltered: true, numOfFiltersApplied: 2 };
    // This key is what filterKeyOf makes for the client list without an id. The empty parameters
    // in the next call make the kept record count.
    TestBed.inject(FilterService).setFilter('CLIENT_', kept);
    const filters = TestBed.inject(ChosenFilters).of(SortState.CLIENT, {});
    return [filters.chosen(FilterType.VENUES), filters.chosen(FilterType.APS), filters.numOfFiltersApplied];
  };
  const [venue, ap] = ['Main_Hall_v01', '501700001002'];
  expect(filtersBy({ Venues: venue, APs: ap })).toEqual([venue, ap, 2]);
  // The count starts at 2 and loses one for each choice that is gone, here 2 - 1 = 1.
  expect(filtersBy({ Venues: venue, APs: 'gone' })).toEqual([venue, undefined, 1]);
  expect(filtersBy({ Venues: 'gone', APs: 'gone' })).toEqual([undefined, undefined, 0]);
});
