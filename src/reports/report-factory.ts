import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs/esm';
import utc from 'dayjs/esm/plugin/utc';
import { DataStore } from '../tenant/data-store';
import type { ReportOperations } from '../tenant/operations/operation-types';
import { apTrafficReport } from './ap-traffic-report';
import type { IChartReport } from './chart-report';

dayjs.extend(utc);

/** What a report covers, up to now. */
export enum TimeRangeEnum {
  LastTwentyFourHours,
  LastSevenDays,
  LastMonth,
}

/** The part of the tenant that a report is about. What is empty doesn't narrow it. */
export interface ReportScope {
  venue?: string;
  /** A serial number. */
  ap?: string;
  network?: string;
}

/** Asks the service for its reports. The same question within the same second is sent once. */
@Injectable({ providedIn: 'root' })
export class ReportFactory {
  private readonly store = inject(DataStore);

  private get operations(): ReportOperations {
    return this.store.tenant.reports.analytics;
  }

  /** The traffic volume and the unique clients over time. Empty when there was no traffic. */
  async apTraffic(timeRange: TimeRangeEnum, { venue, ap, network }: ReportScope = {}): Promise<IChartReport[]> {
    const period = periodUpToNow(timeRange);
    const { event = [] } = await this.operations.apTraffic({
      ...queryOf(period),
      venues: venue || undefined,
      aps: ap || undefined,
      wlans: network || undefined,
    });
    return apTrafficReport(event, period);
  }

  /** The sessions of a client in the last 24 hours, at most a hundred: with a free text those that match it. */
  sessionInventory(macAddress: string, freeText?: string): ReturnType<ReportOperations['sessionInventory']> {
    return this.operations.sessionInventory({
      ...queryOf(periodUpToNow(TimeRangeEnum.LastTwentyFourHours)),
      'records-per-page': 100,
      'client-mac-address': macAddress,
      'criteria-value': freeText || undefined,
    });
  }
}

/** A month is one of the calendar's. */
function periodUpToNow(timeRange: TimeRangeEnum): [from: Date, to: Date] {
  const now = dayjs.utc();
  const from = {
    [TimeRangeEnum.LastTwentyFourHours]: now.subtract(1, 'day'),
    [TimeRangeEnum.LastSevenDays]: now.subtract(7, 'day'),
    [TimeRangeEnum.LastMonth]: now.subtract(1, 'month'),
  }[timeRange];
  return [from.toDate(), now.toDate()];
}

function queryOf([from, to]: [from: Date, to: Date]): Record<string, unknown> {
  return {
    'records-per-page': 0,
    page: 0,
    'start-time': dayjs.utc(from).format(),
    'end-time': dayjs.utc(to).format(),
    granularity: 'fifteen_minute',
    'report-type': 'full',
    radio: 'All',
  };
}
