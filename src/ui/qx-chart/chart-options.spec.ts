/*
 * Checks what `chartOptions` tells the chart library: the labelled times, the points left after
 * thinning and the short numbers at the axis. `reportOf` makes one time for each value of the
 * first series, counted from the start.
 */
import type { IChartReport } from '../../reports/chart-report';
import { abbreviated, chartOptions } from './chart-options';

const HOUR = 3600 * 1000;
const TITLES = ['TO_CLIENT', 'FROM_CLIENT'] as const;

afterEach(() => vi.unstubAllEnvs());

/** A report with a point in each quarter of an hour. */
function reportOf(from: string, to: string, series: number[][] = [[]]): IChartReport {
  const [start, end] = [Date.parse(from), Date.parse(to)];
  return {
    isReady: true,
    title: { plain: '' },
    from: start,
    to: end,
    times: series[0]!.map((_, i) => start + (i * HOUR) / 4),
    series: series.map((values, i) => ({ title: TITLES[i]!, color: '', type: 'area', values })),
    linesOf: () => [],
  };
}

const optionsOf = (report: IChartReport) => chartOptions(report, getComputedStyle(document.body), () => document.body);

// Labels count from the midnight before the start. For the week that is 24 March, too early to
// show, so 26 March comes first.
it.each([
  ['a day on which the clocks go forward', '2026-03-28T11:30Z', '2026-03-29T11:30Z', '18:00 00:00 06:00 12:00'],
  ['a day on which they go back', '2026-10-24T11:30Z', '2026-10-25T11:30Z', '18:00 00:00 06:00 12:00'],
  ['a week', '2026-03-24T11:30Z', '2026-03-31T11:30Z', '26 Mar,28 Mar,30 Mar'],
  ['a month', '2026-03-09T11:30Z', '2026-04-09T11:30Z', '16 Mar,23 Mar,30 Mar,6 Apr'],
])('the time axis of %s shows what the clock of the phone showed', (_case, from, to, labels) => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const { customValues, formatter } = optionsOf(reportOf(from, to)).xAxis.axisLabel;
  expect(customValues.map(formatter)).toEqual(labels.split(labels.includes(',') ? ',' : ' '));
});

it('a month is drawn in fewer points, each with the values of one moment and with no peak lost', () => {
  const download = Array.from({ length: 2976 }, (_, i) => i % 7);
  const upload = download.map((value) => 10 * value);
  // 2976 points are thinned in groups of ceil(2976 / 700) = 5, which leaves 596. In the group 1230
  // to 1234 this peak makes the sum 5020 the largest, so `upload` shows its 20 of that moment, not
  // its own highest value, 60.
  download[1234] = 5000;
  const report = reportOf('2026-01-01T00:00Z', '2026-02-01T00:00Z', [download, upload]);
  const [first, second] = optionsOf(report).series.map(({ data }) => data);
  expect(first!.length).toBeLessThan(700);
  expect(first).toContainEqual([report.times[1234], 5000]);
  expect(second).toContainEqual([report.times[1234], upload[1234]]);
  expect(second!.map(([time]) => time)).toEqual(first!.map(([time]) => time));
});

// Zero has no finite logarithm and is held at the first unit; 2e21 lies beyond the last letter, so
// its amount grows past 1000.
it.each([
  [0, '0'],
  [999, '999'],
  [1000, '1k'],
  [1234, '1.23k'],
  [999_999, '1M'],
  [1_500_000, '1.5M'],
  [2e21, '2000E'],
])('%d stands at the axis as %s', (value, label) => {
  expect(abbreviated(value)).toBe(label);
});
