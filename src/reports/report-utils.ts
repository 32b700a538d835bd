import dayjs from 'dayjs/esm';
import type { GranularityEnum } from './report-queries';

export class ReportUtils {
  /** Where a value stands on the time axis, in milliseconds: values of a day or an hour stand at its beginning. */
  static formatSeriesTimeByGranularity(time: Date | string, granularity?: GranularityEnum | string): number {
    const instant = dayjs(time);
    return (granularity === 'day' || granularity === 'hour' ? instant.startOf(granularity) : instant).valueOf();
  }
}
