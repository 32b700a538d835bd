import type { TrafficPoint } from '../tenant/operations/operation-types';
import { apTrafficReport } from './ap-traffic-report';

const DAY: [Date, Date] = [new Date('2026-01-06T10:00:00Z'), new Date('2026-01-07T10:00:00Z')];

it('draws the earliest point first, and 0 for what the service leaves out', () => {
  const points = [
    { time: new Date('2026-01-07T09:15:00Z'), download: '2048', upload: '1234.9', clientCount: '3' },
    { time: new Date('2026-01-07T09:00:00Z') },
  ];
  const [volume, clients] = apTrafficReport(points as TrafficPoint[], DAY);
  expect(volume!.times.map((time) => new Date(time).getUTCMinutes())).toEqual([0, 15]);
  expect(volume!.series.map(({ title, values }) => [title, values])).toEqual([
    ['TO_CLIENT', [0, 2048]],
    ['FROM_CLIENT', [0, 1234]],
  ]);
  expect(clients!.series.map(({ values }) => values)).toEqual([[0, 3]]);
});

it('the total counts the traffic that is shown, and follows that from the clients', () => {
  const point = { time: DAY[0], download: '', upload: '', clientCount: '' };
  const { linesOf } = apTrafficReport([point], DAY)[0]!;
  const toClient = { title: 'TO_CLIENT', value: 1536 };
  const fromClient = { title: 'FROM_CLIENT', value: 512 };
  const shown = [[toClient, fromClient], [toClient], [fromClient]].map((values) =>
    linesOf(values).map(({ title, text }) => `${title}: ${text}`),
  );
  expect(shown).toEqual([
    ['TO_CLIENT: 1.5 kB', 'FROM_CLIENT: 0.5 kB', 'TOTAL_TRAFFIC: 2.0 kB'],
    ['TO_CLIENT: 1.5 kB'],
    ['FROM_CLIENT: 0.5 kB', 'TOTAL_TRAFFIC: 0.5 kB'],
  ]);
});
