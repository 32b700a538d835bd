/*
 * Checks what the client list asks of the clients model, how it orders names, what it says when
 * nobody is there or the request fails, and when a visit is counted. The shared helper opens a
 * tenant session, puts a recorder in place of the model's three page queries, renders the
 * controller and hands back the recorded questions with the element. A case sets only what it is
 * about: the view's parameters, the filters kept by key, the answer or the screen before. All of
 * this has to stand before the component is created, since creating it already starts the first
 * request.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { ClientsModel } from '../../../models/clients-model';
import type { ParamsOf, ScreenName } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { FilterType } from '../../../reference/filter-item';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { AnalyticsService } from '../../../session/analytics-service';
import type { ClientPage, ConnectedClient } from '../../../tenant/operations/client-operations';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { ClientListController } from './client-list';

beforeAll(() => registerIcons());

const VENUE = 'Main_Hall_v01';
const AP = '501700001002';
const AP_OF_FILTER = '501700001001';

const client = (hostname: string) => ({ hostname, macAddress: '02:C1:00:00:00:01' }) as ConnectedClient;

interface Opened {
  params?: Partial<ParamsOf<'app.client-list'>>;
  /** What is kept for the lists, by their keys. */
  kept?: Record<string, string>;
  /**
   * A function and not a promise, so that a rejection comes into being only when the list asks and
   * is there to handle it.
   */
  answer?: () => Promise<ClientPage>;
  from?: ScreenName;
}

async function open({ params, kept = {}, answer = async () => ({ totalCount: 0 }), from = 'app.dashboard' }: Opened) {
  const trackView = vi.fn();
  const view = new View('app.client-list', { id: '', type: '', ...params } as ParamsOf<'app.client-list'>);
  // Some tests open the list twice, and a test module that has handed out services can't be
  // configured again without a reset.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: AnalyticsService, useValue: { trackView } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { backView: () => ({ stateName: from }), currentView: () => view } },
      { provide: View, useValue: view },
    ],
  });
  await openTenant('anna@example.com', 'heron');
  // The controller reads its filters while its fields are initialised, so a choice that is kept
  // after its creation would not reach the first question.
  for (const [key, filters] of Object.entries(kept)) TestBed.inject(FilterService).setFilter(key, { filters });
  const clients = TestBed.inject(ClientsModel);
  const asked: unknown[][] = [];
  for (const name of ['getDataByTenant', 'getDataByVenue', 'getDataByAp'] as const) {
    vi.spyOn(clients, name).mockImplementation((...question: unknown[]) => {
      // The method's name goes first, so one comparison shows both which query was chosen and with
      // what arguments.
      asked.push([name, ...question]);
      return answer();
    });
  }
  const page = TestBed.createComponent(ClientListController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  // The first answer, or its failure, is on the page once the loading sign is gone; reading
  // earlier would find no rows and no message.
  await waitFor(() => expect(element.querySelector('app-loading')).toBeNull());
  return { asked, element, trackView };
}

/**
 * Writes filters in the form in which they are kept: { APs: '0' } becomes
 * [{"filterType":"APs","filterValue":"0"}].
 */
const choice = (chosen: Partial<Record<FilterType, string>>) =>
  JSON.stringify(Object.entries(chosen).map(([filterType, filterValue]) => ({ filterType, filterValue })));
const byName = { page: 1, sortDirection: 'ASC', sortParameter: 'hostname' };
const byAddress = { page: 1, sortDirection: 'DESC', sortParameter: 'macAddress' };

// The value '0' means that a filter leaves everything, so it must not end up as an id in a query.
// An AP goes before a venue when both are chosen. The list of an AP keeps its order as a bare
// 'DESC::macAddress', not as a JSON list like the others.
it.each<[string, Opened, unknown[]]>([
  ['the tenant', {}, ['getDataByTenant', byName]],
  [
    'the tenant, all filters set to "all"',
    { kept: { CLIENT_: choice({ Venues: '0', APs: '0', Sort: 'DESC::macAddress' }) } },
    ['getDataByTenant', byAddress],
  ],
  ['a chosen venue', { kept: { CLIENT_: choice({ Venues: VENUE, APs: '0' }) } }, ['getDataByVenue', VENUE, byName]],
  [
    'a chosen AP, whatever venue',
    { kept: { CLIENT_: choice({ Venues: VENUE, APs: AP_OF_FILTER }) } },
    ['getDataByAp', AP_OF_FILTER, byName],
  ],
  ['a venue', { params: { type: 'venue', id: VENUE } }, ['getDataByVenue', VENUE, byName]],
  [
    'a chosen AP of a venue',
    { params: { type: 'venue', id: VENUE }, kept: { [`CLIENT_VENUE_${VENUE}`]: choice({ APs: AP_OF_FILTER }) } },
    ['getDataByAp', AP_OF_FILTER, byName],
  ],
  [
    'an AP, in the order that was chosen for it',
    { params: { type: 'ap', id: AP }, kept: { [`CLIENT_AP_${AP}`]: 'DESC::macAddress' } },
    ['getDataByAp', AP, byAddress],
  ],
])('asks for the clients of %s', async (_, opened, question) => {
  // Comparing with a list of one question also proves that the first page is not asked for twice.
  expect((await open(opened)).asked).toEqual([question]);
});

// "Ben" has to stand between "anna" and "carl"; a comparison by character codes would put the
// capital first. The two empty names are shown as the key of their text, because no texts are
// loaded here.
it.each([
  ['ASC', ['NOT_AVAILABLE', 'NOT_AVAILABLE', 'anna', 'Ben', 'carl']],
  ['DESC', ['carl', 'Ben', 'anna', 'NOT_AVAILABLE', 'NOT_AVAILABLE']],
])('sorts names as people do, with those who have none before all others (%s)', async (direction, sorted) => {
  const clientData = ['Ben', '', 'anna', '', 'carl'].map(client);
  const kept = { CLIENT_: choice({ Sort: `${direction}::hostname` }) };
  const { element } = await open({ kept, answer: async () => ({ clientData, totalCount: 5 }) });
  expect([...element.querySelectorAll('.row-name')].map(({ textContent }) => textContent)).toEqual(sorted);
});

it.each([
  ['', 'EMPTY_CLIENTS_LIST'],
  ['venue', 'EMPTY_VENUE_CLIENTS_LIST'],
  ['ap', 'EMPTY_AP_CLIENTS_LIST'],
] as const)('says of the type "%s" that there are none only when the service has said so', async (type, text) => {
  // For the empty type the id becomes '' as well. The total of 0 is handed over on purpose: a
  // number known beforehand must not pass for an answer when the request fails.
  const params = { type, id: type === 'venue' ? VENUE : type && AP, totalOfClients: 0 };
  const shown = ({ element }: Awaited<ReturnType<typeof open>>) => element.querySelector('.state')!.textContent.trim();
  expect(shown(await open({ params }))).toBe(text);
  const answer = () => Promise.reject<ClientPage>(new Error('no answer'));
  expect(shown(await open({ params, answer }))).toBe('ERROR');
});

it('counts who comes from a venue', async () => {
  expect((await open({})).trackView).not.toHaveBeenCalled();
  const { trackView } = await open({ from: 'app.venueDetails' });
  expect(trackView).toHaveBeenCalledExactlyOnceWith('Clients From Venue');
});
