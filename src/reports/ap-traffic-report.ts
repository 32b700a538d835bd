import { StringUtils } from '../reference/string-utils';
import type { TrafficPoint } from '../tenant/operations/operation-types';
import type { ChartSeries, IChartReport, TitledText, TitledValue } from './chart-report';

/** Makes the two charts of the traffic card. Without a point there is nothing to draw. */
export function apTrafficReport(points: readonly TrafficPoint[], [from, to]: [from: Date, to: Date]): IChartReport[] {
  if (points.length === 0) return [];
  const sorted = points
    .map((point) => ({ ...point, time: new Date(point.time).getTime() }))
    .sort((one, other) => one.time - other.time);
  const valuesOf = (name: 'download' | 'upload' | 'clientCount') => sorted.map((point) => parseInt(point[name]) || 0);
  const chart = (title: string, series: ChartSeries[], linesOf: IChartReport['linesOf']): IChartReport => ({
    title,
    from: from.getTime(),
    to: to.getTime(),
    times: sorted.map(({ time }) => time),
    series,
    linesOf,
  });
  return [
    chart(
      'TRAFFIC_VOLUME',
      [
        { title: 'TO_CLIENT', color: '#7CCEEE', type: 'area', values: valuesOf('download') },
        { title: 'FROM_CLIENT', color: '#1456AA', type: 'area', values: valuesOf('upload') },
      ],
      volumeLines,
    ),
    chart(
      'UNIQUE_CLIENTS',
      [{ title: 'CLIENTS_WITHOUT_NUMBERS', color: '#CE6006', type: 'line', values: valuesOf('clientCount') }],
      (values) => values.map(({ title, value }) => ({ title, text: String(value) })),
    ),
  ];
}

/** The total counts what is shown, and stands below the traffic from the clients. */
function volumeLines(values: readonly TitledValue[]): TitledText[] {
  const total = { title: 'TOTAL_TRAFFIC', value: values.reduce((sum, { value }) => sum + value, 0) };
  const hasTotal = values.some(({ title }) => title === 'FROM_CLIENT');
  return [...values, ...(hasTotal ? [total] : [])].map(({ title, value }) => ({
    title,
    text: StringUtils.bytesToString(value, 1),
  }));
}
