import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { ReportFactory, TimeRangeEnum } from './report-factory';

const { LastTwentyFourHours, LastSevenDays, LastMonth } = TimeRangeEnum;

beforeEach(() => void vi.useFakeTimers({ now: new Date('2026-03-31T10:00:00.500Z'), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

/** What the service was asked in the last request for this report. */
async function open(report: string) {
  const { service } = await openTenant('anna@example.com', 'heron');
  return {
    factory: TestBed.inject(ReportFactory),
    lastQuestion: async () => {
      const log = `requests?method=POST&path=${report}`;
      return (await service.control<{ requests: { body: object }[] }>('GET', log)).requests.at(-1)!.body;
    },
  };
}

it('asks for the traffic of a period and of a part of the tenant', async () => {
  const { factory, lastQuestion } = await open('ap-traffic');
  const everything = {
    'records-per-page': 0,
    page: 0,
    'start-time': '2026-03-30T10:00:00Z',
    'end-time': '2026-03-31T10:00:00Z',
    granularity: 'fifteen_minute',
    'report-type': 'full',
    radio: 'All',
  };
  const charts = await factory.apTraffic(LastTwentyFourHours, { venue: '', ap: '', network: '' });
  expect(await lastQuestion()).toEqual(everything);
  expect(charts.map(({ title }) => title)).toEqual(['TRAFFIC_VOLUME', 'UNIQUE_CLIENTS']);

  await factory.apTraffic(LastSevenDays, { venue: 'Old_Town_v05', ap: '501700001001', network: 'Staff_n01' });
  const part = { venues: 'Old_Town_v05', aps: '501700001001', wlans: 'Staff_n01' };
  expect(await lastQuestion()).toEqual({ ...everything, ...part, 'start-time': '2026-03-24T10:00:00Z' });

  await factory.apTraffic(LastMonth);
  expect(await lastQuestion()).toEqual({ ...everything, 'start-time': '2026-02-28T10:00:00Z' });
});

it('has no charts where there was no traffic', async () => {
  const { factory } = await open('ap-traffic');
  expect(await factory.apTraffic(LastTwentyFourHours, { venue: 'North_Office_v06' })).toEqual([]);
});

it('asks for the sessions of one client', async () => {
  const { factory, lastQuestion } = await open('session-inventory');
  const client = { 'records-per-page': 100, page: 0, 'client-mac-address': '02:C1:00:00:00:02' };
  await factory.sessionInventory('02:C1:00:00:00:02');
  expect(await lastQuestion()).toMatchObject(client);
  expect(await lastQuestion()).not.toHaveProperty('criteria-value');
  await factory.sessionInventory('02:C1:00:00:00:02', 'Lobby');
  expect(await lastQuestion()).toMatchObject({ ...client, 'criteria-value': 'Lobby' });
});
