import type { Phrase, TextKey } from '../reference/text-key';

/** What one chart shows: values over time. */
export interface IChartReport {
  /** False as long as the service hasn't answered. */
  isReady: boolean;
  title: Phrase;
  /** The ends of the time axis, in milliseconds. */
  from: number;
  to: number;
  /** In milliseconds, the earliest first. Each series has a value for each of them. */
  times: number[];
  series: ChartSeries[];
  /** The lines that tell the values of one moment, given those of the series that are shown. */
  linesOf: (values: readonly TitledValue[]) => TitledText[];
}

export interface ChartSeries {
  title: TextKey;
  color: string;
  type: 'area' | 'line';
  values: number[];
}

export interface TitledValue {
  title: TextKey;
  value: number;
}

export interface TitledText {
  title: TextKey;
  text: string;
}
