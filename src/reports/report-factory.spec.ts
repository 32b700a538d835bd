/*
 * Runs the report factory against the simulated service and judges it mainly by the requests that
 * the service has logged. Each test opens its own tenant session, picks filters by name and reads
 * back the last question asked. The clock stands still unless a test moves it, so periods can be
 * compared to the second.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalValuesService } from '../tenant/global-values-service';
import { openTenant } from '../tenant/testing/tenant-session';
import { ReportFactory, ReportTypes, TimeRangeEnum } from './report-factory';

const { APTraffic, AvcClients, SessionInventory, UniqueClients } = ReportTypes;
const { LastSevenDays, LastMonth } = TimeRangeEnum;

// Only Date is faked; timers stay real, so waiting for the service still works. The 40.5 seconds
// past the minute must not show up in the periods asked for.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-31T10:00:40.500Z'), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

async function open() {
  const { service } = await openTenant('anna@example.com', 'heron');
  const factory = TestBed.inject(ReportFactory);
  return {
    factory,
    service,
    /** The filters of a report, with choices by name. */
    filtersOf: (report: typeof APTraffic | typeof SessionInventory, chosen: Record<string, string | number>) =>
      factory.getFilters(report).map((filter) => ({
        ...filter,
        selectedValue: chosen[filter.name] ?? filter.selectedValue,
      })),
    /** What the service was asked in the last request for this report. */
    lastQuestion: async (report: string) => {
      // Narrowed to POST requests for this report, so that other requests of the session aren't
      // taken for the question.
      const log = `requests?method=POST&path=${report}`;
      // Fails the test if nothing was asked, since there is no last request to read.
      return (await service.control<{ requests: { body: object }[] }>('GET', log)).requests.at(-1)!.body;
    },
  };
}

it('asks for the traffic of a period and of a part of the tenant', async () => {
  const { factory, filtersOf, lastQuestion } = await open();
  // The question when nothing is chosen: one day back from now, with no key for venues, APs or
  // networks. The later checks spread it and state only what differs.
  const everything = {
    'records-per-page': 0,
    page: 0,
    'start-time': '2026-03-30T10:00:00Z',
    'end-time': '2026-03-31T10:00:00Z',
    granularity: 'fifteen_minute',
    'report-type': 'full',
    radio: 'All',
  };
  const [chart] = await factory.getReport(APTraffic, factory.getFilters(APTraffic));
  expect(await lastQuestion('ap-traffic')).toEqual(everything);
  expect(chart.series.map(({ title }) => title)).toEqual(['TO_CLIENT', 'FROM_CLIENT', 'CLIENTS_WITHOUT_NUMBERS']);

  // The keys are the filters' names; in the request the same choices are called venues, aps and
  // wlans.
  const part = { Venues: 'Old_Town_v05', 'Access Points': '501700001001', Networks: 'Staff_n01' };
  await factory.getReport(APTraffic, filtersOf(APTraffic, { ...part, 'Time Range': LastSevenDays }));
  expect(await lastQuestion('ap-traffic')).toEqual({
    ...everything,
    ...{ venues: 'Old_Town_v05', aps: '501700001001', wlans: 'Staff_n01' },
    'start-time': '2026-03-24T10:00:00Z',
  });

  await factory.getReport(APTraffic, filtersOf(APTraffic, { 'Time Range': LastMonth }));
  // A month before 31 March would be 31 February, so the period starts on the last day of that
  // month, the 28th.
  expect(await lastQuestion('ap-traffic')).toEqual({ ...everything, 'start-time': '2026-02-28T10:00:00Z' });
  // The factory remembers the period of the report asked for last.
  expect(factory.getActiveTimeRange()).toEqual({ from: '2026-02-28T10:00:00Z', to: '2026-03-31T10:00:00Z' });
});

it('has nothing to draw where there was no traffic', async () => {
  const { factory, filtersOf } = await open();
  const [chart] = await factory.getReport(APTraffic, filtersOf(APTraffic, { Venues: 'North_Office_v06' }));
  // Ready but without series: an answer with no traffic must differ from one that is still
  // awaited.
  expect(chart).toMatchObject({ isReady: true, series: [] });
});

// Each row holds one argument, and that is itself an array: an empty body, then one with a count
// but no traffic points.
it.each([[[]], [[{ name: 'number-of-events', value: '96' }]]])('takes %j for no answer', async (body) => {
  const { factory, service } = await open();
  await service.control('POST', 'faults', { method: 'POST', path: 'ap-traffic$', body });
  // The request itself succeeded, so the error carries status 200 although the report is rejected.
  await expect(factory.getReport(APTraffic, factory.getFilters(APTraffic))).rejects.toMatchObject({ status: 200 });
});

it('asks for the same traffic once within a minute', async () => {
  const { factory, service } = await open();
  await factory.getReport(APTraffic, factory.getFilters(APTraffic));
  // Later, but still in the same minute, so both calls ask for a period that ends at 10:00:00.
  vi.setSystemTime(new Date('2026-03-31T10:00:59Z'));
  await factory.getReport(APTraffic, factory.getFilters(APTraffic));
  const { requests } = await service.control<{ requests: unknown[] }>('GET', 'requests?path=ap-traffic');
  expect(requests).toHaveLength(1);
});

it('asks for the sessions of one client, all or those that match a text', async () => {
  const { factory, filtersOf, lastQuestion } = await open();
  const filters = filtersOf(SessionInventory, { 'Client MAC': '02:C1:00:00:00:02' });
  const client = { 'records-per-page': 100, page: 0, 'client-mac-address': '02:C1:00:00:00:02' };
  await factory.getReport(SessionInventory, filters);
  expect(await lastQuestion('session-inventory')).toMatchObject(client);
  // Without a text to match, the key is left out rather than sent empty.
  expect(await lastQuestion('session-inventory')).not.toHaveProperty('criteria-value');
  // The free text isn't among the filters that getFilters returns for this report, so it is added
  // under the name that the factory gives it.
  const freeText = { name: factory.filterNames.FreeText, selectedValue: 'Lobby' };
  await factory.getReport(SessionInventory, [...filters, freeText]);
  expect(await lastQuestion('session-inventory')).toMatchObject({ ...client, 'criteria-value': 'Lobby' });
});

it('asks for the totals of a report alone', async () => {
  const { factory, lastQuestion } = await open();
  const filters = factory.getFilters(APTraffic);
  // The simulated service has no such reports.
  await factory.getReportHeader(UniqueClients, filters).catch(() => undefined);
  // The request is logged even though it fails, and only the question matters here.
  expect(await lastQuestion('number-of-unique-clients')).toMatchObject({ 'report-type': 'header' });
  await factory.getReportHeader(AvcClients, filters).catch(() => undefined);
  expect(await lastQuestion('avc')).toMatchObject({ 'report-type': 'header', 'top-by': 'clients' });
  // The types don't allow this report for getReport, hence the cast; at run time the error has to
  // name it.
  await expect(factory.getReport(UniqueClients as never, filters)).rejects.toThrow('UniqueClients');
});

it('asks for nothing where analytics are switched off', async () => {
  const { factory } = await open();
  // Switched off after the factory was made, so this also shows that the setting is read at the
  // time of the call.
  TestBed.inject(GlobalValuesService).setZovAvailability(false);
  await expect(factory.getReport(APTraffic, [])).rejects.toThrow('ZOV is disabled');
  await expect(factory.getReportHeader(APTraffic, [])).rejects.toThrow('ZOV is disabled');
});

it('offers the venues, the APs and the networks of the tenant, to each caller anew', async () => {
  const { factory } = await open();
  const filters = factory.getFilters(SessionInventory);
  // The numbers of venues, APs and networks depend on the simulated tenant, so a change to its
  // data changes them here.
  expect(filters.map(({ name, values }) => [name, values!.length])).toEqual([
    ['Time Range', 4],
    ['Venues', 7],
    ['Access Points', 46],
    ['Networks', 15],
    ['Radio', 3],
    ['Client MAC', 1],
  ]);
  // Index 1 is the venues filter. A choice made in one caller's list must not turn up in the next
  // list, neither as the selected value nor as the default.
  filters[1]!.selectedValue = 'Old_Town_v05';
  expect(factory.getFilters(APTraffic)[1]).toMatchObject({ selectedValue: '', defaultValue: '' });
});
