/*
 * Tests the sort and filter screen from the filters kept for a list to the parameters that the
 * list is given. `open` stores the kept filters, creates the screen and returns three handles: its
 * header, the texts shown in the rows, and `apply`, which presses the button. The navigation is a
 * stub that records where the screen would go, while the filter service and the tenant's data are
 * real.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import type { ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { FilterType, SortState } from '../../reference/filter-item';
import { Settings } from '../../reference/settings';
import type { Phrase } from '../../reference/text-key';
import { FilterService } from '../../rules/sort-and-filter/filter-service';
import { openTenant } from '../../tenant/testing/tenant-session';
import { SortAndFilterController } from './sort-and-filter';

/**
 * `kept` is a function because ids are known only once the tenant is open; it is given a lookup
 * from name to id.
 */
async function open(
  kept: (idOf: (name: string) => string) => [FilterType, string, Phrase][],
  type: SortState.AP | SortState.EVENT = SortState.AP,
) {
  const view = new View('app.sort-and-filter', { type, from: '', id: '' });
  const list = new View<ScreenName>('app.aps-list', { id: '', type: '', filters: 'old' });
  const stateGo = vi.fn();
  // Has to come before anything is injected, as `TestBed` takes no further configuration after
  // that.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Settings, useValue: { maps: {} } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { backView: () => list, stateGo } },
      { provide: View, useValue: view },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const places = [...store.tenant.venues.venue, ...store.tenant.apGroups.apGroup];
  const records = kept((name) => places.find(({ displayName }) => displayName === name)!.id);
  const filters = records.map(([filterType, filterValue, filterSelected]) => ({
    filterType,
    filterValue,
    filterSelected,
  }));
  const service = TestBed.inject(FilterService);
  // Stored before the component is created, so that the screen finds the filters when it starts.
  service.setFilter(`${type}_`, { filters: JSON.stringify(filters) });
  const page = TestBed.createComponent(SortAndFilterController);
  page.detectChanges();
  const element = page.nativeElement as HTMLElement;
  return {
    header: view.header,
    /** What each row is set to. */
    shown: () => {
      page.detectChanges();
      return [...element.querySelectorAll('.chosen')].map(({ textContent }) => textContent);
    },
    /** What the list is given, which is also what is kept for it. */
    apply: () => {
      element.querySelector('ion-button')!.click();
      // The last call, so a test can apply more than once and get the newest parameters.
      const [stateName, params] = stateGo.mock.lastCall!;
      expect(stateName).toBe('app.aps-list');
      // `toBe` asks for the very same object, not just an equal one.
      expect(service.getFilterValue(`${type}_`)).toBe(params);
      return params;
    },
  };
}

it('shows what the list is filtered by, and hands back what is chosen', async () => {
  const { apply, header, shown } = await open((idOf) => [
    [FilterType.STATUS_CATEGORIES, 'operational', 'OPERATIONAL'],
    [FilterType.VENUES, idOf('Main Hall'), { plain: 'Its name when it was chosen' }],
    [FilterType.GROUPS, idOf('Terrace'), { plain: 'Terrace' }],
    [FilterType.SORT, 'DESC::deviceName', 'AP_NAME_DESC'],
  ]);
  // The terrace isn't in the main hall.
  expect(shown()).toEqual(['OPERATIONAL', 'Main Hall', 'ALL', 'AP_NAME_DESC']);
  // More than the sort is changed here; with a sort alone the button says `RESET`, as the next
  // test shows.
  expect(header.resetFilterBtn).toBe('RESET_ALL');
  // Four records were kept, but two count: the group fell back to `ALL` with the venue, and a sort
  // is no filter. That leaves status and venue.
  expect(apply()).toMatchObject({ id: '', type: '', areFiltered: true, numOfFiltersApplied: 2 });
  // The sort is the last of the four rows, hence index 3.
  expect(JSON.parse(apply().filters)[3]).toEqual({
    filterType: 'Sort',
    filterValue: 'DESC::deviceName',
    filterSelected: 'AP_NAME_DESC',
  });

  header.sortAndFilterController!.resetSortAndFilter();
  // Resetting also sets the sort back to its first option, though it never counted as a filter.
  expect(shown()).toEqual(['ALL', 'ALL', 'ALL', 'AP_NAME_ASC']);
  expect(header.sortAndFilterController!.numberOfFiltersApplied()).toBe(0);
  expect(apply()).toMatchObject({ areFiltered: false, numOfFiltersApplied: 0 });
});

it('doesn’t count a changed sort, and still shows a choice that is gone', async () => {
  const sorted = await open(() => [[FilterType.SORT, 'DESC::deviceName', 'AP_NAME_DESC']]);
  expect(sorted.header.resetFilterBtn).toBe('RESET');
  // The two values differ on purpose: a changed sort makes the list count as filtered, yet adds
  // nothing to the number.
  expect(sorted.apply()).toMatchObject({ areFiltered: true, numOfFiltersApplied: 0 });

  // `open` configures the test module again, which needs a fresh one.
  TestBed.resetTestingModule();
  const gone = await open(() => [[FilterType.GROUPS, 'gone', { plain: 'Cellar' }]]);
  // The id `gone` is not among the options, so the text kept with it is shown. For a venue that
  // still exists, the current name is used instead, as the first test shows.
  expect(gone.shown()).toEqual(['ALL', 'ALL', 'Cellar', 'AP_NAME_ASC']);
});

it('hands back the time to which a list of events jumps, and none once it is reset', async () => {
  // The kept value is read as UTC and shown in local time: in January Berlin is one hour ahead, so
  // 06:00 becomes 07:00. Without a fixed zone the result would depend on the machine.
  vi.stubEnv('TZ', 'Europe/Berlin');
  const jump: [FilterType, string, Phrase] = [FilterType.JUMP_TO_TIME, '2026-01-05T06:00:00', { plain: '07:00' }];
  const { apply, header, shown } = await open(() => [jump], SortState.EVENT);
  expect(shown()).toEqual(['07:00', 'ALL', 'ALL', 'DATE_DESC']);
  expect(apply()).toMatchObject({ areFiltered: true, numOfFiltersApplied: 1 });
  const [filterType, filterValue, filterSelected] = jump;
  // The day's timestamp is local midnight, 23:00 UTC on the day before. The time's is the span
  // since midnight: 7 hours × 3,600,000 ms = 25,200,000.
  expect(JSON.parse(apply().filters)[0]).toEqual({
    filterType,
    filterValue,
    filterSelected,
    filterList: [
      { name: 'DATE', value: '05/01/2026', timestamp: Date.parse('2026-01-04T23:00:00Z') },
      { name: 'TIME', value: '07:00', timestamp: 25_200_000 },
    ],
  });

  header.sortAndFilterController!.resetSortAndFilter();
  // Three texts in place of four: a jump row that is reset has no chosen text, not even `ALL`.
  expect(shown()).toEqual(['ALL', 'ALL', 'DATE_DESC']);
  expect(apply()).toMatchObject({ areFiltered: false, numOfFiltersApplied: 0 });
  expect(JSON.parse(apply().filters)[0]).toMatchObject({ filterType, filterValue: null });
  vi.unstubAllEnvs();
});
