/*
 * Draws the list of venues over a signed-in tenant and checks that its rows follow changes of the
 * tenant's data. `open` prepares the page with an optional stored filter, and the tests then
 * change the store and wait for the rows to show it.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { FilterType, SortState } from '../../../reference/filter-item';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import type { FilterRecord } from '../../../rules/sort-and-filter/list-filters';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { VenuesListController } from './venues-list';

beforeAll(() => registerIcons());

/**
 * The filter is stored after the tenant is open and before `entered`, which reads it. `entered` is
 * called by hand because no navigation runs here. `rows` is a function, so each call reads the
 * rows as they are now.
 */
async function open(filters: FilterRecord[] = []) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: new View('app.venuesList', {}) },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  TestBed.inject(FilterService).setFilter(SortState.VENUE, { filters: JSON.stringify(filters) });
  const page = TestBed.createComponent(VenuesListController);
  page.autoDetectChanges();
  page.componentInstance.entered();
  return { rows: () => [...(page.nativeElement as HTMLElement).querySelectorAll('.row')], store };
}

it('follows a reload: a new name comes to its place, and every state stays', async () => {
  const { rows, store } = await open();
  const shown = () =>
    rows().map((row) => [row.querySelector('.row-name')!.textContent, row.querySelector('img')!.alt].join(': '));
  // The states come later than the names. Without this wait, `before` could be taken from rows
  // that have no state yet.
  await waitFor(() => expect(shown()[1]).toBe('Lakeside: Temporarily degraded'));
  const before = shown();

  const venue = store.tenant.venues.venue.find(({ displayName }) => displayName === 'Main Hall')!.cloneForUpdate();
  await Object.assign(venue, { displayName: 'A new name' }).submit();
  const others = before.filter((row) => !row.startsWith('Main Hall'));
  // Without a sort order the names decide, so 'A new name' comes first; the other rows must keep
  // both their order and their states.
  await waitFor(() => expect(shown()).toEqual(['A new name: Requires attention', ...others]));
});

it('is sorted by the number of APs that the rows show: without those that are being deleted', async () => {
  const { rows, store } = await open([{ filterType: FilterType.SORT, filterValue: 'DESC::APs' }]);
  // Takes the last number in the row's text: '3 networks, 12 APs' gives 12.
  const numbers = () =>
    rows().map((row) => Number(row.querySelector('.row-infos')!.textContent.match(/\d+(?=\D*$)/)![0]));
  await waitFor(() => expect(numbers()[0]).toBe(12));
  const mainHall = store.tenant.venues.venue.find(({ displayName }) => displayName === 'Main Hall')!;
  // Of the 12 APs, 11 are marked as being deleted, which leaves the 1 expected below. The rows are
  // looked at only after `enrich` has run on the changed records.
  for (const ap of mainHall.aps.ap.slice(0, 11)) ap.softDeletionTimestamp = '2026-01-07T09:00:00Z';
  store.enrich();
  await waitFor(() => expect(numbers()[0]).toBeLessThan(12));
  expect(numbers()).toContain(1);
  // Compares with a descending copy, so the order is checked without naming the venues.
  expect(numbers()).toEqual(numbers().toSorted((one, other) => other - one));
});
