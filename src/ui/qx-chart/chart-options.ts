import dayjs from 'dayjs/esm';
import type { LineSeriesOption } from 'echarts/charts';
import type { GridComponentOption, LegendComponentOption, TooltipComponentOption } from 'echarts/components';
import type { ComposeOption } from 'echarts/core';
import type { ChartSeries, IChartReport } from '../../reports/chart-report';

type ChartOptions = ComposeOption<
  GridComponentOption | LegendComponentOption | LineSeriesOption | TooltipComponentOption
>;

/** Makes the content of the tooltip for one of the report's times, with the series that are shown. */
type Tooltip = (point: number, shown: ChartSeries[]) => HTMLElement;

const DAY = 24;
/** All of a week. Of a month, more than a phone can show. */
const MOST_POINTS = 700;
const LETTERS = ['', 'k', 'M', 'G', 'T', 'P', 'E'];
const AXIS_LINE = { show: true, lineStyle: { color: '#C4C4C4', width: 2 } };

/** What the chart library is told to draw, in the colour and the font of the place where the chart stands. */
export function chartOptions(report: IChartReport, { color, fontFamily }: CSSStyleDeclaration, tooltip: Tooltip) {
  const points = pointsToDraw(report);
  const hoursBetweenLabels = labelDistance(report);
  return {
    animation: false,
    textStyle: { fontFamily },
    grid: { top: 15, right: 18, bottom: 26, left: 38 },
    // Without it no series can be hidden.
    legend: { show: false },
    tooltip: {
      trigger: 'axis',
      // Not by a finger that only scrolls past.
      triggerOn: 'click',
      confine: true,
      axisPointer: { lineStyle: { color } },
      backgroundColor: 'var(--vc-bar)',
      borderWidth: 0,
      extraCssText: 'box-shadow: none',
      textStyle: { color: '#fff', fontSize: 12 },
      formatter: (params) => {
        const shown = [params].flat();
        return tooltip(
          points[shown[0]!.dataIndex]!,
          shown.map(({ seriesIndex }) => report.series[seriesIndex!]!),
        );
      },
    },
    xAxis: {
      type: 'time',
      min: report.from,
      max: report.to,
      axisLine: AXIS_LINE,
      axisTick: { show: false },
      splitLine: { show: false },
      axisLabel: {
        color,
        fontSize: 12,
        margin: 10,
        customValues: timesToLabel(report, hoursBetweenLabels),
        formatter: (time: number) => dayjs(time).format(hoursBetweenLabels < DAY ? 'HH:mm' : 'D MMM'),
      },
    },
    yAxis: {
      type: 'value',
      min: 0,
      minInterval: 1,
      axisLine: AXIS_LINE,
      splitLine: { show: false },
      axisLabel: { color, fontSize: 10, formatter: abbreviated },
    },
    series: report.series.map(({ title, color, type, values }, index) => ({
      type: 'line',
      name: title,
      color,
      data: points.map((point) => [report.times[point]!, values[point]!]),
      // A lone point makes neither a line nor an area.
      showSymbol: points.length === 1,
      symbol: 'circle',
      symbolSize: 10,
      lineStyle: { width: type === 'area' ? 0 : 2 },
      areaStyle: type === 'area' ? { opacity: 1 } : undefined,
      // The last one stays in front also of a highlighted one. The legend alone highlights.
      z: index + 2,
      silent: true,
      emphasis: { focus: 'series', areaStyle: { color } },
    })),
  } satisfies ChartOptions;
}

/** The position of the moment at which most happened. */
export function busiestPoint({ times, series }: IChartReport, first = 0, end = times.length): number {
  const sumAt = (point: number) => series.reduce((sum, { values }) => sum + values[point]!, 0);
  let busiest = first;
  for (let point = first + 1; point < end; point++) {
    if (sumAt(point) > sumAt(busiest)) busiest = point;
  }
  return busiest;
}

/** All, or of so many in a row the busiest: the same for every series, so that the tooltip finds a value of each. */
function pointsToDraw(report: IChartReport): number[] {
  const total = report.times.length;
  const step = Math.ceil(total / MOST_POINTS);
  return Array.from({ length: Math.ceil(total / step) }, (_, i) =>
    busiestPoint(report, i * step, Math.min((i + 1) * step, total)),
  );
}

/** In hours. */
function labelDistance({ from, to }: IChartReport): number {
  const days = dayjs(to).diff(from, 'day');
  return days < 2 ? 6 : days < 8 ? 2 * DAY : 7 * DAY;
}

/** Hours and midnights of the phone's clock, also where that is put forward or back. */
function timesToLabel({ from, to }: IChartReport, distance: number): number[] {
  const firstDay = dayjs(from).startOf('day');
  const times = [];
  for (let hour = 0, time = firstDay; !time.isAfter(to); hour += distance, time = firstDay.hour(hour)) {
    if (!time.isBefore(from)) times.push(time.valueOf());
  }
  return times;
}

/** 1234 is "1.23k", 999999 is "1M". */
export function abbreviated(value: number): string {
  let power = Math.min(Math.max(0, Math.floor(Math.log10(value) / 3)), LETTERS.length - 1);
  let amount = Math.round((value / 1000 ** power) * 100) / 100;
  if (amount >= 1000 && power < LETTERS.length - 1) {
    amount = 1;
    power++;
  }
  return `${amount}${LETTERS[power]}`;
}
