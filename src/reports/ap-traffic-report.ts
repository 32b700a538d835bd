/*
 * Turns traffic points into a chart: times are fitted to the granularity, the points sorted, and
 * their values split into three lists. Times and values are read from the same sorted array, so
 * equal indexes belong to the same moment. The chart also carries the function that later writes
 * the lines for one moment.
 */
import { StringUtils } from '../reference/string-utils';
import type { ChartSeries, IChartReport, TitledText, TitledValue } from './chart-report';
import type { BasicQuery } from './report-queries';
import { ReportUtils } from './report-utils';
import type { TrafficPoint } from '../tenant/operations/report-operations';

/**
 * Shared by seriesOf and linesOf: by this title linesOf knows the number that is no amount of
 * bytes and must stay out of the total.
 */
const CLIENTS = 'CLIENTS_WITHOUT_NUMBERS';

/** What went through the access points, as one chart of the traffic and the number of clients. */
export class APTrafficReport {
  constructor(
    private readonly reportData: { event?: readonly TrafficPoint[] },
    private readonly chartOptions: Pick<BasicQuery, 'startTime' | 'endTime' | 'granularity'>,
  ) {}

  getChart(): IChartReport {
    const { startTime, endTime } = this.chartOptions;
    const points = this.sortedPoints();
    return {
      isReady: true,
      title: 'ACCESS_POINT_TRAFFIC',
      from: Date.parse(startTime),
      to: Date.parse(endTime),
      times: points.map(({ time }) => time),
      series: points.length > 0 ? seriesOf(points) : [],
      linesOf,
    };
  }

  /**
   * Works on copies, so neither the new times nor the sorting changes the report data.
   */
  private sortedPoints() {
    const { event = [] } = this.reportData;
    return event
      .map((point) => ({
        ...point,
        time: ReportUtils.formatSeriesTimeByGranularity(point.time, this.chartOptions.granularity),
      }))
      .sort((one, other) => one.time - other.time);
  }
}

function seriesOf(points: readonly Omit<TrafficPoint, 'time'>[]): ChartSeries[] {
  // The values are texts. parseInt drops a fraction, and `|| 0` replaces the NaN of a missing one.
  const valuesOf = (name: 'download' | 'upload' | 'clientCount') => points.map((point) => parseInt(point[name]) || 0);
  return [
    { title: 'TO_CLIENT', color: '#7CCEEE', type: 'area', values: valuesOf('download') },
    { title: 'FROM_CLIENT', color: '#1456AA', type: 'area', values: valuesOf('upload') },
    { title: CLIENTS, color: '#CE6006', type: 'line', values: valuesOf('clientCount') },
  ];
}

/** The total counts the traffic that is shown, and stands below that from the clients. */
function linesOf(values: readonly TitledValue[]): TitledText[] {
  let total = 0;
  // TO_CLIENT has to come before FROM_CLIENT, as it does in seriesOf, because the total is written
  // as soon as FROM_CLIENT is added.
  return values.flatMap(({ title, value }) => {
    if (title === CLIENTS) return { title, text: String(value) };
    total += value;
    const line = { title, text: StringUtils.bytesToString(value, 1) };
    return title === 'FROM_CLIENT'
      ? [line, { title: 'TOTAL_TRAFFIC', text: StringUtils.bytesToString(total, 1) }]
      : line;
  });
}
