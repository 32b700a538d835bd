/*
 * Renders the AP list screen over a signed-in test tenant and checks its rows, title, tabs and
 * requests. The tests go through open(), which prepares the route parameters, the kept page and
 * the stored filter first and creates the component last, because the controller reads them while
 * it is being constructed. The model's getPage is only observed, so pages still arrive, while
 * transitions end in a mock. Texts knows a single sentence, which is why many expectations contain
 * bare text keys.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import type { ParamsOf } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { FilterType } from '../../../reference/filter-item';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { ApsListController } from './aps-list';

beforeAll(() => registerIcons());

/**
 * The parameters come from a callback because the ids are known only after the tenant is open, and
 * by then the View must already have been provided.
 */
async function open(paramsOf: (idOf: (name: string) => string) => object, status?: string, currentPage?: number) {
  const view = new View('app.aps-list', { id: '', type: '' } as ParamsOf<'app.aps-list'>);
  // Imitates a screen that was left at this page, with a total that no longer holds. Without a
  // page, or with 0, nothing is kept and the screen starts afresh.
  if (currentPage)
    view.kept['answered'] = { page: currentPage, filters: new ListFilters({}, {}), items: [], total: 200 };
  const stateGo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({ SHOWING_OUT_OF: '{fromItem}-{toItem} of {totalOfItems}' }) },
      { provide: TransitionService, useValue: { stateGo } },
      { provide: View, useValue: view },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const { services, venues, apGroups } = store.tenant;
  const places = [...services.wlanService, ...venues.venue, ...apGroups.apGroup];
  const idOf = (name: string) => places.find(({ displayName }) => displayName === name)!.id;
  // Fills the object that the View already holds instead of replacing it. This has to happen
  // before the component is created, whose fields read it.
  Object.assign(view.stateParams, paramsOf(idOf));
  if (status) {
    const record = { filterType: FilterType.STATUS_CATEGORIES, filterValue: status, filterSelected: '' };
    const filters = JSON.stringify([record]);
    TestBed.inject(FilterService).setFilter('AP_', { filters, areFiltered: true, numOfFiltersApplied: 1 });
  }
  // Has no implementation of its own, so the request still goes through. It must be in place
  // before the constructor opens the first page.
  const getPage = vi.spyOn(TestBed.inject(ApsMaModel), 'getPage');
  const page = TestBed.createComponent(ApsListController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const text = (selector: string) => element.querySelector(selector)?.textContent.replace(/\s+/g, ' ').trim();
  await waitFor(() => expect(element.querySelector('app-loading')).toBeNull());
  return { element, getPage, idOf, stateGo, store, text, view };
}

it.each([
  ['networks', 'Staff', 'wlan', 'Staff IS_ADVERTISED_ON_THE_FOLLOWING_APS'],
  ['venues', 'Main Hall', 'venue', 'THE_FOLLOWING_APS_ARE_LOCATED_AT_VENUE Main Hall'],
  ['apGroup', 'Offices', 'ap-group', undefined],
])('lists the APs of "%s" alone, without the tabs', async (type, name, filterParameter, sentence) => {
  const isGroup = type === 'apGroup';
  const { element, getPage, idOf, text, view } = await open((idOf) =>
    isGroup ? { type, apGroupId: idOf(name) } : { type, id: idOf(name) },
  );
  // With no filters stored, the query is the owner plus the default sort; a further filter with a
  // value would fail the comparison.
  const query = { filterParameter, filterValue: idOf(name), sortDirection: 'ASC', sortParameter: 'deviceName' };
  expect(getPage).toHaveBeenCalledWith(1, query);
  expect(element.querySelectorAll('.row').length).toBeGreaterThan(0);
  expect(view.title()).toBe(isGroup ? 'APS_WITHOUT_NUMBERS' : name);
  expect(text('.owner')).toBe(sentence);
  expect(text('.tabs')).toBeUndefined();
});

it('follows a reload with its names and states', async () => {
  const { element, store } = await open(() => ({}));
  const first = () => [element.querySelector('.row-name')!.textContent, element.querySelector('img')!.alt];
  expect(first()).toEqual(['AP-1', 'AP Operational']);
  const ap = store.tenant.aps.ap.find(({ provisioningData }) => provisioningData?.name === 'AP-1')!.cloneForUpdate();
  ap.provisioningData!.name = 'A new name';
  await ap.submit();
  await waitFor(() => expect(first()).toEqual(['A new name', 'AP Operational']));
});

it('has the name in its title that the venue has now', async () => {
  const { idOf, store, view } = await open((idOf) => ({ type: 'venues', id: idOf('Main Hall') }));
  const venue = store.tenant.venues.venue.byId(idOf('Main Hall'))!.cloneForUpdate();
  await Object.assign(venue, { displayName: 'New Hall' }).submit();
  // Needs no more waiting: the controller gave a function as title, which reads the name that the
  // venue has at the time.
  expect(view.title()).toBe('New Hall');
});

it('comes back to the last page there is when the page it was left at is gone', async () => {
  // 45 APs leave no ninth page, so the screen must end at the one that starts with AP 41 and has 5
  // rows.
  const { element, text } = await open(() => ({}), undefined, 9);
  await waitFor(() => expect(element.querySelectorAll('.row')).toHaveLength(5));
  expect(text('app-bold-text')).toBe('41-45 of 45');
});

it('counts only what the filters leave, and keeps them at hand when that is nothing', async () => {
  // The given total of 45 must be ignored once a filter applies; this status matches no AP, hence
  // the 0 in the tab.
  const { getPage, text } = await open(() => ({ totalOfAps: 45 }), 'unheard-of');
  expect(getPage.mock.calls[0]![1]).toMatchObject({
    specialFilters: [{ index: 1, parameter: 'ap-status', value: 'unheard-of' }],
  });
  expect(text('[role=tab]')).toBe('APS_WITHOUT_NUMBERS (0)');
  expect(text('.list-bar')).toBe('FILTER (1)');
  expect(text('ion-content')).toBe('EMPTY_APS_DASHBOARD_CARD_VIEW');
});

it('tells the search which of its tabs is open', async () => {
  // Nothing is kept yet, so the parameter opens the AP groups and shouldShowApsList becomes false,
  // the value that the search receives.
  const { stateGo, view } = await open(() => ({ shouldShowApGroup: true }));
  view.header.clickCallback!('app.search');
  expect(stateGo).toHaveBeenCalledWith('app.search', { shouldShowApsList: false });
});
