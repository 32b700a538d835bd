/*
 * Checks which events the list asks the log for, what range it shows, and how it behaves when its
 * owner is gone or can have no events. The helper puts the chosen filters into the view's
 * parameters, opens a tenant session and watches the log's query without replacing it, so the
 * answers come from the session's own store. It returns the queries made until the first page was
 * there, along with the spies for navigation and popups.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import type { ParamsOf } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { FilterType } from '../../../reference/filter-item';
import { Settings } from '../../../reference/settings';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { EventListController } from './event-list';

type Params = Partial<ParamsOf<'app.event-list'>>;

const RECEPTION_PC = '02:C1:00:00:00:02';

beforeAll(() => registerIcons());

/** The list, once it is answered, and what the log was asked for. */
async function open(
  params: Params,
  chosen: Partial<Record<FilterType, string>> = {},
  [user, tenant]: [string, string] = ['anna@example.com', 'heron'],
) {
  // With nothing chosen the three filter parameters are left out, as for a list that was never
  // filtered. Otherwise each record counts, the order included: three choices give
  // numOfFiltersApplied '3'.
  const records = Object.entries(chosen).map(([filterType, filterValue]) => ({ filterType, filterValue }));
  const filters = JSON.stringify(records);
  const view = new View('app.event-list', {
    type: '',
    id: '',
    ...(records.length && { filters, areFiltered: 'true', numOfFiltersApplied: `${records.length}` }),
    ...params,
  } as ParamsOf<'app.event-list'>);
  const stateGo = vi.fn();
  const goBackFromDeleted = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Settings, useValue: { maps: {} } },
      { provide: Texts, useValue: new Texts({ SHOWING_OUT_OF: '{fromItem}-{toItem} of {totalOfItems}' }) },
      { provide: TransitionService, useValue: { currentView: () => view, goBackFromDeleted, stateGo } },
      { provide: View, useValue: view },
    ],
  });
  const { store } = await openTenant(user, tenant);
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  // The spy lets the call through and must be set before the component is created, whose
  // constructor asks for the first page.
  const ask = vi.spyOn(store.tenant.reports.logging, 'eventReportQuery');
  const page = TestBed.createComponent(EventListController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  await waitFor(() => expect(element.querySelector('app-loading')).toBeNull());
  // Runs of white space in the template shrink to one blank, so that the expected texts don't
  // depend on its line breaks.
  const text = (selector: string) => element.querySelector(selector)?.textContent.replace(/\s+/g, ' ').trim();
  return { asked: ask.mock.calls.map(([query]) => query), element, goBackFromDeleted, showPopup, stateGo, text };
}

// The venue is opened with a total of 7, but 9 is shown: the answer's number replaces the one
// handed over. The log is asked for networks by SSID, so the id 'Staff_n01' turns into 'Staff',
// and for an AP together with its venue. The list's first page is the log's page 0.
it.each<[Params, string, object]>([
  [{}, '1-50 of 180', { venues: null }],
  [{ type: 'venue', id: 'Harbour_House_v02', totalOfEvents: 7 }, '1-9 of 9', { venues: 'Harbour_House_v02' }],
  [{ type: 'ap', id: '501700001001' }, '1-1 of 1', { aps: '501700001001', venues: 'Main_Hall_v01' }],
  [{ type: 'wlan', id: 'Staff_n01' }, '1-7 of 7', { ssids: 'Staff' }],
  [{ type: 'network', id: 'Staff_n01' }, '1-7 of 7', { ssids: 'Staff' }],
])('lists the events of %o', async (params, range, scope) => {
  const { asked, text } = await open(params);
  expect(text('app-bold-text')).toBe(range);
  expect(asked).toEqual([expect.objectContaining({ page: 0, sortOrder: 'desc', sortColumn: 'time', ...scope })]);
});

it.each<Params['type']>(['ap', 'network', 'venue', 'wlan'])('leads back where the %s is gone', async (type) => {
  const { goBackFromDeleted, showPopup } = await open({ type, id: 'gone' });
  // Leaving may happen only after the loading sign is gone, so it is waited for.
  await waitFor(() => expect(goBackFromDeleted).toHaveBeenCalledOnce());
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ITEM_NOT_FOUND' });
});

// Neither case is an error: the list is empty and no popup appears, unlike for an AP or a venue
// that is gone. The second opening needs another user and tenant, hence the reset between them.
it('has no events of a client that is long gone, and of an LTE network', async () => {
  const client = await open({ type: 'client', id: '02:C1:00:00:FF:FF' });
  TestBed.resetTestingModule();
  const network = await open({ type: 'wlan', id: 'Yard_LTE_n03' }, {}, ['lena@example.com', 'quarry']);
  for (const { showPopup, text } of [client, network]) {
    expect(text('app-empty-state')).toBe('EMPTY_EVENTS_LIST');
    expect(showPopup).not.toHaveBeenCalled();
  }
});

// A client has no kind of filter list of its own: the type sent is the general 'EVENT', and only
// "from" tells that a client's list was left.
it('shows of a client what happened in the last day, without its name, and filters it without types', async () => {
  const { asked, element, stateGo } = await open({ type: 'client', id: RECEPTION_PC });
  const { startTime, endTime } = asked[0]!;
  expect(Date.parse(endTime!) - Date.parse(startTime!)).toBe(24 * 60 * 60 * 1000);
  expect(element.querySelector('.source')).toBeNull();
  element.querySelector<HTMLElement>('.list-bar button')!.click();
  const params = { type: 'EVENT', from: 'client', id: RECEPTION_PC };
  expect(stateGo).toHaveBeenCalledWith('app.sort-and-filter', params);
});

// The one chosen severity is sent as a list, and 'ASC::time' is split into a lower-case direction
// and a column.
it('asks only for what the filters leave', async () => {
  const { asked } = await open(
    {},
    { [FilterType.SEVERITY]: 'critical', [FilterType.EVENT_TYPES]: 'ap', [FilterType.SORT]: 'ASC::time' },
  );
  expect(asked).toEqual([
    expect.objectContaining({ severities: ['critical'], eventSourceType: 'ap', sortOrder: 'asc', sortColumn: 'time' }),
  ]);
});
