/*
 * Builds charts from handmade traffic points, without a service, and checks their order, their
 * times and the lines for one moment. One helper fixes the day and lets the points leave out
 * fields.
 */
import { APTrafficReport } from './ap-traffic-report';
import { GranularityEnum } from './report-queries';
import type { TrafficPoint } from '../tenant/operations/report-operations';

const DAY = { startTime: '2026-01-06T10:00:00Z', endTime: '2026-01-07T10:00:00Z' };

const chartOf = (event?: Partial<TrafficPoint>[], granularity: GranularityEnum | string = 0) =>
  new APTrafficReport({ event: event as TrafficPoint[] }, { ...DAY, granularity }).getChart();

it('draws the earliest point first, and 0 for what the service leaves out', () => {
  // The later point is given first, so the result shows the sorting. "1234.9" loses its fraction,
  // and the missing fields become 0.
  const { from, to, times, series } = chartOf([
    { time: new Date('2026-01-07T09:15:00Z'), download: '2048', upload: '1234.9', clientCount: '3' },
    { time: new Date('2026-01-07T09:00:00Z') },
  ]);
  expect([from, to]).toEqual([Date.parse(DAY.startTime), Date.parse(DAY.endTime)]);
  expect(times.map((time) => new Date(time).getUTCMinutes())).toEqual([0, 15]);
  expect(series.map(({ title, values }) => [title, values])).toEqual([
    ['TO_CLIENT', [0, 2048]],
    ['FROM_CLIENT', [0, 1234]],
    ['CLIENTS_WITHOUT_NUMBERS', [0, 3]],
  ]);
  // Without points there are no series at all, rather than three empty ones.
  expect(chartOf().series).toEqual([]);
});

it('puts the values of an hour or a day to its beginning', () => {
  // Both this time and the expected ones are made from local parts, as hours and days begin in
  // local time.
  const time = new Date(2026, 0, 7, 10, 37, 12);
  const timeOf = (granularity: GranularityEnum | string) => new Date(chartOf([{ time }], granularity).times[0]!);
  expect(timeOf(GranularityEnum.fifteen_minute)).toEqual(time);
  expect(timeOf('hour')).toEqual(new Date(2026, 0, 7, 10));
  expect(timeOf('day')).toEqual(new Date(2026, 0, 7));
});

it('the total counts the traffic that is shown, and follows that from the clients', () => {
  const toClient = { title: 'TO_CLIENT', value: 1536 } as const;
  const fromClient = { title: 'FROM_CLIENT', value: 512 } as const;
  const clients = { title: 'CLIENTS_WITHOUT_NUMBERS', value: 3 } as const;
  // 1536 bytes are 1.5 kB and 512 are 0.5 kB, together 2.0 kB. The total comes with the line from
  // the clients, so TO_CLIENT alone has none.
  const shown = [[toClient, fromClient, clients], [toClient], [fromClient]].map((values) =>
    chartOf()
      .linesOf(values)
      .map(({ title, text }) => `${title}: ${text}`),
  );
  expect(shown).toEqual([
    ['TO_CLIENT: 1.5 kB', 'FROM_CLIENT: 0.5 kB', 'TOTAL_TRAFFIC: 2.0 kB', 'CLIENTS_WITHOUT_NUMBERS: 3'],
    ['TO_CLIENT: 1.5 kB'],
    ['FROM_CLIENT: 0.5 kB', 'TOTAL_TRAFFIC: 0.5 kB'],
  ]);
});
