/*
 * Checks which rows each kind of list offers, in which order and with which options, by running
 * `filteredLists` on the real `FilterRows` over a test tenant. The choices are compared by their
 * translated names.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { FilterType, SortState } from '../../reference/filter-item';
import { openTenant } from '../../tenant/testing/tenant-session';
import { FilterRows } from './filter-rows';
import { type FilteredKind, filteredLists } from './filtered-lists';

it('offers for each list what it can be sorted and filtered by', async () => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const hall = store.tenant.venues.venue.find(({ displayName }) => displayName === 'Main Hall')!.id;
  const rows = TestBed.inject(FilterRows);
  // Without any texts, a key is given back as it is, so the expectations can name keys, while
  // names from the tenant appear plainly.
  const texts = new Texts({});
  const offered = (list: FilteredKind, id = '') =>
    Object.fromEntries(
      filteredLists[list]
        .rows(rows, id, '')
        .map(({ filterType, filterList }) => [filterType, filterList.map(({ name }) => texts.translate(name))]),
    );

  expect(offered(SortState.VENUE)).toMatchObject({
    [FilterType.CITIES]: ['ALL_CITIES', 'Dallas', 'Hamburg', 'Leeds', 'Tallinn'],
    [FilterType.SORT]: expect.arrayContaining(['VENUE_NAME_ASC']),
  });
  const groups = ['ALL_AP_GROUPS', 'NONE', 'Lobby', 'Offices', 'Terrace'];
  expect(offered(SortState.AP)).toMatchObject({ [FilterType.GROUPS]: groups });
  // The keys keep the order in which the rows were made, so this also checks their order on the
  // screen.
  expect(Object.keys(offered(SortState.AP))).toEqual(['Status_Categories', 'Venues', 'Groups', 'Sort']);
  expect(Object.keys(offered(SortState.AP_VENUE, hall))).toEqual(['Status_Categories', 'Groups', 'Sort']);
  // "Terrace" is missing, as that group isn't in this venue.
  expect(offered(SortState.AP_VENUE, hall)[FilterType.GROUPS]).toEqual(['ALL_AP_GROUPS', 'NONE', 'Lobby', 'Offices']);
  expect(Object.keys(offered(SortState.AP_FOR_AP_GROUPS))).toEqual(['Status_Categories', 'Sort']);
});
