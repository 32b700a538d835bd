/*
 * Checks how ListFilters picks its source, reads its records and counts them. The parameters of
 * the history entry win over what is kept for the list, but only if they hold filters, and the
 * source is taken as a whole, so flag and count come from the same place as the records.
 */
import { FilterType, SortState, SortType } from '../../reference/filter-item';
import { filterKeyOf, ListFilters } from './list-filters';

const record = (filterType: FilterType, filterValue: string) => ({ filterType, filterValue, filterSelected: '' });
/**
 * The sort is a record like the others, with direction and field joined by "::", but it is left
 * out of the count.
 */
const dallas = JSON.stringify([record(FilterType.CITIES, 'Dallas'), record(FilterType.SORT, 'DESC::APs')]);
const leeds = JSON.stringify([record(FilterType.CITIES, 'Leeds')]);

// Values from an address are texts, so the flag is compared with "true"; the text "false" would
// otherwise pass as true. Empty texts beside missing filters do not hide what is kept.
it.each([
  ['nothing', {}, {}, undefined, false, 0],
  [
    'what the address gives, as texts',
    { filters: dallas, areFiltered: 'true', numOfFiltersApplied: '1' },
    {},
    'Dallas',
    true,
    1,
  ],
  ['a sort alone', { filters: dallas, areFiltered: 'true', numOfFiltersApplied: '0' }, {}, 'Dallas', true, 0],
  [
    'what is kept',
    { areFiltered: '', numOfFiltersApplied: '' },
    { filters: leeds, areFiltered: true, numOfFiltersApplied: 1 },
    'Leeds',
    true,
    1,
  ],
  [
    'what is given before what is kept',
    { filters: dallas, areFiltered: 'false', numOfFiltersApplied: '0' },
    { filters: leeds, areFiltered: true, numOfFiltersApplied: 1 },
    'Dallas',
    false,
    0,
  ],
])('a list is filtered by %s', (_case, given, kept, city, areFiltered, numOfFiltersApplied) => {
  const filters = new ListFilters(given, kept);
  expect(filters.chosen(FilterType.CITIES)).toBe(city);
  expect(filters).toMatchObject({ areFiltered, numOfFiltersApplied });
});

it('takes a sort apart, and "all" for no filter', () => {
  // The value "0" lets everything through, so chosen answers undefined although the record is
  // still there.
  const filters = new ListFilters({ filters: dallas.replace('Dallas', '0') }, {});
  expect(filters.sort).toEqual({ direction: SortType.DESC, field: 'APs' });
  expect(filters.chosen(FilterType.CITIES)).toBeUndefined();
});

it('lets everything through, and counts nothing, where the choice is gone', () => {
  const kept = { filters: dallas, areFiltered: true, numOfFiltersApplied: 1 };
  // The record of the city is set to "0" and the count goes from 1 to 0, while the sort record
  // stays untouched.
  const filters = new ListFilters(kept, {}, ({ filterType }) => filterType === FilterType.CITIES);
  expect(filters.chosen(FilterType.CITIES)).toBeUndefined();
  expect(filters).toMatchObject({ numOfFiltersApplied: 0, sort: { field: 'APs' } });
});

it('keeps the filters of each list apart', () => {
  expect(filterKeyOf(SortState.VENUE, '')).toBe('VENUE');
  expect(filterKeyOf(SortState.AP)).toBe('AP_');
  expect(filterKeyOf(SortState.AP_VENUE, 'v1')).toBe('AP_VENUE_v1');
});
