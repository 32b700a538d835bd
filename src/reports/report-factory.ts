/*
 * Offers the filters of a report, copies what was chosen in them into a query object and has
 * ReportsModel send it. A caller gets descriptors from getFilters, changes their selected values
 * and hands them back to getReport or getReportHeader, where narrowed matches them to query fields
 * by name. Both ask first whether analytics is available and fail if it isn't. Between calls the
 * service keeps the filters last created and the time range last put into a query.
 */
import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs/esm';
import utc from 'dayjs/esm/plugin/utc';
import { ApsModel } from '../models/aps-model';
import { NetworkProfileModel } from '../models/network-profile-model';
import { VenuesModel } from '../models/venues-model';
import { GlobalValuesService } from '../tenant/global-values-service';
import { Logger } from '../tenant/logger';
import { APTrafficReport } from './ap-traffic-report';
import type { IChartReport } from './chart-report';
import {
  ApRebootQuery,
  AvcQuery,
  type BasicQuery,
  CommonQuery,
  NumberOfUniqueClientsQuery,
  RadioEnum,
  ReportTypeEnum,
  SessionDurationQuery,
  SessionInventoryQuery,
  TopClientsQuery,
} from './report-queries';
import { ReportsModel } from './reports-model';
import type { ReportOperations } from '../tenant/operations/report-operations';

dayjs.extend(utc);

export enum ReportTypes {
  APTraffic,
  UniqueClients,
  TopClients,
  NumberOfSessions,
  SessionInventory,
  SessionDuration,
  APReboots,
  ClientFingerprint,
  ClientFingerprintManufacturer,
  Avc,
  AvcClients,
}

/** What a report covers, up to now. A month is one of the calendar's. */
export enum TimeRangeEnum {
  /**
   * The numbers are the positions of the labels in timeRangesAnd, so both orders have to change
   * together: 1 is 'Last 7 Days' there and LastSevenDays here.
   */
  LastTwentyFourHours,
  LastSevenDays,
  LastMonth,
  CustomRange,
}

export enum FilterTypeEnum {
  Dropdown,
  Text,
}

export interface IReportFilter {
  /** One of `filterNames`. */
  name: string;
  selectedValue: FilterValue;
  defaultValue?: FilterValue;
  values?: readonly Choice[];
  type?: FilterTypeEnum;
  /** The ends of a time range of one's own. */
  args?: { customFromDate?: Date; customToDate?: Date };
  /** What a time range takes for now: with the same moment, several reports cover the same time. */
  currentDate?: Date;
}

type FilterValue = number | string;

interface Choice {
  name: string;
  value: FilterValue;
}

/** In UTC: "2026-01-07T09:15:00Z". */
interface TimeRange {
  from: string;
  to: string;
}

type Filters = Record<'timeRange' | 'dateRange' | 'venue' | 'ap' | 'network' | 'radio' | 'clientMac', IReportFilter>;

/**
 * The venue, AP and network lists share this one object as their first entry, so a change to it
 * would show in all three.
 */
const ALL: Choice = { name: 'All', value: '' };

const filterNames = {
  TimeRange: 'Time Range',
  Venue: 'Venues',
  AP: 'Access Points',
  WLAN: 'Networks',
  Radio: 'Radio',
  SessionType: 'Session Type',
  Percent: 'Percent',
  MacAddress: 'Client MAC',
  MinSessionDuration: 'Minimum Value',
  MaxSessionDuration: 'Maximum Value',
  Top: 'Top APs',
  Metric: 'Traffic',
  Granularity: 'Time granularity',
  FreeText: 'Free Text',
} as const;

/** The fields of a query that take a list of keys, by the names of their filters. Without a key nothing is narrowed. */
const PLACES: Readonly<Record<string, string>> = {
  [filterNames.Venue]: 'venues',
  [filterNames.AP]: 'aps',
  [filterNames.WLAN]: 'wlans',
};

/** Those that take the chosen value as it is. */
const FIELDS: Readonly<Record<string, string>> = {
  [filterNames.Radio]: 'radio',
  [filterNames.SessionType]: 'sessionType',
  [filterNames.Percent]: 'percent',
  [filterNames.MacAddress]: 'macAddress',
  [filterNames.Metric]: 'metric',
  [filterNames.Granularity]: 'granularity',
  [filterNames.Top]: 'topAps',
  [filterNames.FreeText]: 'criteriaValue',
};

/** Turns what a report is filtered by into a question to the service, and the answer into what a screen shows. */
@Injectable({ providedIn: 'root' })
export class ReportFactory {
  readonly filterNames = filterNames;
  private readonly aps = inject(ApsModel);
  private readonly globalValues = inject(GlobalValuesService);
  private readonly logger = inject(Logger);
  private readonly networks = inject(NetworkProfileModel);
  private readonly reports = inject(ReportsModel);
  private readonly venues = inject(VenuesModel);
  private activeTimeRange?: TimeRange;
  private filters?: Filters;

  /** The caller's own, to choose in. With `doInit` false they are those of the last time. */
  getFilters(reportType: ReportTypes.APTraffic | ReportTypes.SessionInventory, doInit = true): IReportFilter[] {
    // The same objects come back when doInit is false, with what the caller chose in them. Venue,
    // AP, network and radio belong to both reports: a venue picked for the traffic is still picked
    // when the sessions are asked for that way.
    if (doInit || !this.filters) this.filters = this.createFilters();
    const { timeRange, dateRange, venue, ap, network, radio, clientMac } = this.filters;
    return reportType === ReportTypes.APTraffic
      ? [timeRange, venue, ap, network, radio]
      : [dateRange, venue, ap, network, radio, clientMac];
  }

  /** The traffic as one chart, or the sessions of the period, at most a hundred. */
  getReport(reportType: ReportTypes.APTraffic, filters: readonly IReportFilter[]): Promise<[IChartReport]>;
  getReport(
    reportType: ReportTypes.SessionInventory,
    filters: readonly IReportFilter[],
  ): ReturnType<ReportOperations['sessionInventory']>;
  async getReport(reportType: ReportTypes, filters: readonly IReportFilter[]): Promise<unknown> {
    // Comes before the query is built, so a refused report leaves the active time range as it was.
    // The method is async, so the caller sees a rejected promise.
    this.refuseWithoutAnalytics('body', reportType);
    if (reportType === ReportTypes.APTraffic) {
      const query = this.narrowed(new CommonQuery(), filters);
      return [new APTrafficReport(await this.reports.apTraffic(query), query).getChart()];
    }
    if (reportType === ReportTypes.SessionInventory) {
      const query = this.narrowed(new SessionInventoryQuery(), filters);
      // The limit is set after the filters, and page stays at 0, so it is the first hundred that
      // are asked for.
      return this.reports.sessionInventory(Object.assign(query, { recordsPerPage: 100 }));
    }
    throw new Error(`The report ${ReportTypes[reportType]} has totals alone`);
  }

  /** Stands in for a report until that is there. */
  createEmptyChartConfigObject(): IChartReport {
    return { isReady: false, title: { plain: '' }, from: 0, to: 0, times: [], series: [], linesOf: () => [] };
  }

  private refuseWithoutAnalytics(part: 'body' | 'header', reportType: ReportTypes): void {
    if (this.globalValues.getZovAvailability()) return;
    this.logger.debug(`Bypassed report ${part} of ${ReportTypes[reportType]}`);
    throw new Error('ZOV is disabled');
  }

  /**
   * Copies the lists as they are at this moment. A venue added later shows up once getFilters
   * creates the filters anew.
   */
  private createFilters(): Filters {
    const { TimeRange, Venue, AP, WLAN, Radio, MacAddress } = filterNames;
    const hasWifi = this.globalValues.hasTenantFeatureWifi();
    // Without the Wi-Fi feature the AP dropdown holds ALL alone.
    const aps = hasWifi ? this.aps.getByType(this.aps.getAll(), ApsModel.TYPE_WIFI) : [];
    return {
      timeRange: dropdown(TimeRange, timeRangesAnd('From/To')),
      dateRange: dropdown(TimeRange, timeRangesAnd('Custom Range')),
      venue: dropdown(Venue, [
        ALL,
        ...this.venues.getAll().map(({ displayName, name }) => ({ name: displayName, value: name })),
      ]),
      ap: dropdown(AP, [
        ALL,
        ...aps.map(({ provisioningData, serialNumber }) => ({
          name: provisioningData?.name ?? '',
          value: serialNumber,
        })),
      ]),
      network: dropdown(WLAN, [
        ALL,
        ...this.networks
          .getAll()
          .map(({ name, wlanService }) => ({ name: wlanService?.displayName ?? '', value: name })),
      ]),
      radio: dropdown(Radio, [
        { name: 'All', value: RadioEnum.All },
        { name: '2.4G', value: RadioEnum._2_4G },
        { name: '5G', value: RadioEnum._5G },
      ]),
      clientMac: {
        name: MacAddress,
        selectedValue: '',
        defaultValue: '',
        values: [{ name: 'Free text', value: 1 }],
        type: FilterTypeEnum.Text,
      },
    };
  }

  /** Of filters with the same name the last one counts. */
  private narrowed<Query extends BasicQuery>(query: Query, filters: readonly IReportFilter[]): Query {
    // The query is changed in place and returned. Object.assign checks no names: a field the query
    // class doesn't read, such as a radio on NumberOfUniqueClientsQuery, stays on the object and
    // isn't sent.
    for (const filter of filters) {
      const { name, selectedValue } = filter;
      // No name is in both maps. A venue 'hall' becomes venues: ['hall'], while a venue without a
      // key fails the first test, finds no field either and leaves the list empty. Values for
      // FIELDS are copied even when they are 0, as RadioEnum.All is.
      const place = PLACES[name];
      const field = FIELDS[name];
      if (name === filterNames.TimeRange) {
        // Kept as soon as the query is built, so it also changes when the request then fails.
        this.activeTimeRange = timeRangeOf(filter);
        const { from, to } = this.activeTimeRange;
        Object.assign(query, { startTime: from, endTime: to });
      } else if (place && selectedValue) Object.assign(query, { [place]: [selectedValue] });
      else if (field) Object.assign(query, { [field]: selectedValue });
    }
    return query;
  }

  // No screen uses what follows yet.

  /** The totals of a report. */
  async getReportHeader(reportType: ReportTypes, filters: readonly IReportFilter[]): Promise<unknown> {
    this.refuseWithoutAnalytics('header', reportType);
    const { reports } = this;
    // The header type is 1 in both ReportTypeEnum and ReportTypeFullEnum, so one assignment suits
    // all the query classes used below, and each sends it as 'header'.
    const header = <Query extends BasicQuery>(query: Query) =>
      Object.assign(this.narrowed(query, filters), { reportType: ReportTypeEnum.header });
    switch (reportType) {
      case ReportTypes.APTraffic:
        return reports.apTraffic(header(new CommonQuery()));
      case ReportTypes.UniqueClients:
        return reports.numberOfUniqueClients(header(new NumberOfUniqueClientsQuery()));
      case ReportTypes.TopClients:
        return reports.topClients(header(new TopClientsQuery()));
      case ReportTypes.NumberOfSessions:
        return reports.numberOfSessions(header(new CommonQuery()));
      case ReportTypes.SessionDuration:
        return reports.sessionDuration(header(new SessionDurationQuery()));
      case ReportTypes.APReboots:
        return reports.topApReboot(header(new ApRebootQuery()));
      case ReportTypes.ClientFingerprintManufacturer:
        return reports.topDeviceManufacturers(header(new CommonQuery()));
      case ReportTypes.ClientFingerprint:
        return reports.topDeviceOs(header(new CommonQuery()));
      case ReportTypes.Avc:
        return reports.avc(header(new AvcQuery()));
      case ReportTypes.AvcClients:
        return reports.avc(Object.assign(header(new AvcQuery()), { topBy: 'clients' }));
      case ReportTypes.SessionInventory:
        throw new Error('The sessions have no totals');
    }
  }

  /** What the last report covered. */
  getActiveTimeRange(): TimeRange | undefined {
    return this.activeTimeRange;
  }
}

/**
 * The first choice is both selected and the default, so the list mustn't be empty: values[0] would
 * be undefined and taking its value would throw.
 */
function dropdown(name: string, values: Choice[]): IReportFilter {
  const { value } = values[0]!;
  return { name, selectedValue: value, defaultValue: value, values, type: FilterTypeEnum.Dropdown };
}

/**
 * The index becomes the value, so a custom range is 3 whatever its label says.
 */
function timeRangesAnd(custom: string): Choice[] {
  return ['Last 24 Hours', 'Last 7 Days', 'Last Month', custom].map((name, value) => ({ name, value }));
}

/**
 * A currentDate at 09:15:42 UTC counts as 09:15:00, so LastTwentyFourHours runs from 09:15:00 on
 * the day before to 09:15:00. Without a currentDate the clock is read. A month before 31 March is
 * the last day of February.
 */
function timeRangeOf({ args, currentDate, selectedValue }: IReportFilter): TimeRange {
  // To the minute: what is asked again within it has an answer already.
  const now = dayjs.utc(currentDate).startOf('minute');
  // All four pairs are worked out and one is picked by number, so a value outside 0 to 3 finds
  // none and the destructuring throws. The ends of a custom range aren't cut to the minute, and
  // one that isn't given becomes the present moment.
  const [from, to] = {
    [TimeRangeEnum.LastTwentyFourHours]: [now.subtract(1, 'day'), now],
    [TimeRangeEnum.LastSevenDays]: [now.subtract(7, 'day'), now],
    [TimeRangeEnum.LastMonth]: [now.subtract(1, 'month'), now],
    [TimeRangeEnum.CustomRange]: [dayjs.utc(args?.customFromDate), dayjs.utc(args?.customToDate)],
  }[selectedValue as TimeRangeEnum] as [dayjs.Dayjs, dayjs.Dayjs];
  return { from: from.format(), to: to.format() };
}
