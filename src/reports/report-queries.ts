export enum GranularityEnum {
  fifteen_minute,
  thirty_minute,
  day,
  hour,
  min,
}

export enum ReportTypeEnum {
  full,
  header,
}

export enum ReportTypeFullEnum {
  full,
  header,
  pieChart,
}

export enum RadioEnum {
  All,
  _2_4G,
  _5G,
}

export enum SessionTypeEnum {
  all,
  authenticated,
}

/** What is sent for a report, under the tree's names. */
export type ReportArgument = Record<string, unknown>;

/** As the service writes them, in the order of their numbers. */
const REPORT_TYPES = ['full', 'header', 'pie-chart'];
const RADIOS = ['All', '2.4G', '5G'];

/** What every report is asked for. Each of the queries below adds what its report takes besides. */
export class BasicQuery {
  recordsPerPage = 0;
  /** The first is number 0. */
  page = 0;
  /** In UTC: "2026-01-07T09:15:00Z". */
  startTime = '';
  endTime = '';
  /** A text is sent as it is. */
  granularity: GranularityEnum | string = GranularityEnum.fifteen_minute;

  /** Makes a new record. But for the page, what is nothing, 0 or empty isn't sent. */
  toActionArgument(): ReportArgument {
    const { recordsPerPage, page } = this;
    const argument: ReportArgument = {};
    this.appendArguments(argument);
    return { recordsPerPage, page, ...Object.fromEntries(Object.entries(argument).filter(([, value]) => value)) };
  }

  protected appendArguments(argument: ReportArgument): void {
    const { startTime, endTime, granularity } = this;
    const name = typeof granularity === 'number' ? GranularityEnum[granularity] : granularity;
    Object.assign(argument, { startTime, endTime, granularity: name });
  }
}

/** Can be narrowed to venues, APs and networks, by their keys. */
abstract class PlaceQuery extends BasicQuery {
  venues: string[] = [];
  aps: string[] = [];
  wlans: string[] = [];

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    const { venues, aps, wlans } = this;
    Object.assign(argument, { venues: venues.join(' '), aps: aps.join(' '), wlans: wlans.join(' ') });
  }
}

abstract class RadioQuery<ReportType extends number> extends PlaceQuery {
  reportType = 0 as ReportType;
  radio = RadioEnum.All;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { reportType: REPORT_TYPES[this.reportType], radio: RADIOS[this.radio] });
  }
}

export class CommonQuery extends RadioQuery<ReportTypeEnum> {}

export class SessionInventoryQuery extends CommonQuery {
  /** Of the client. */
  macAddress?: string;
  orderBy?: number;
  criteriaValue?: string;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    const { macAddress, orderBy, criteriaValue } = this;
    Object.assign(argument, { clientMacAddress: macAddress, orderBy, criteriaValue });
  }
}

// No screen uses what follows yet.

export class CommonPieQuery extends RadioQuery<ReportTypeFullEnum> {}

export class TopClientsQuery extends CommonPieQuery {
  percent?: number;

  /** The service draws no pie of it. */
  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { percentFrom: this.percent, reportType: ReportTypeEnum[this.reportType] });
  }
}

export class FirstExperienceOfNewClientsQuery extends CommonQuery {
  minDuration?: number;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { minDuration: this.minDuration });
  }
}

export class SessionDurationQuery extends FirstExperienceOfNewClientsQuery {
  maxDuration?: number;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { maxDuration: this.maxDuration });
  }
}

export class SessionBytesTransferredQuery extends CommonQuery {
  trafficVolumeThreshold?: number;

  /** The service takes the threshold under the name of a duration. */
  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { minDuration: this.trafficVolumeThreshold });
  }
}

export class NumberOfUniqueClientsQuery extends PlaceQuery {
  sessionType = SessionTypeEnum.all;
  reportType = ReportTypeEnum.full;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    const sessionType = SessionTypeEnum[this.sessionType];
    Object.assign(argument, { reportType: REPORT_TYPES[this.reportType], sessionType });
  }
}

export class ApRebootQuery extends BasicQuery {
  venues: string[] = [];
  wlans: string[] = [];
  reportType = ReportTypeFullEnum.full;
  topAps?: number;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    const { venues, wlans, topAps } = this;
    const reportType = REPORT_TYPES[this.reportType];
    Object.assign(argument, { venues: venues.join(' '), wlans: wlans.join(' '), topAps, reportType });
  }
}

export class TopApTopologyChangeQuery extends BasicQuery {
  reportType = ReportTypeFullEnum.full;
  topAps?: number;
  topologyChangeEvents: number[] = [];

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    Object.assign(argument, { reportType: REPORT_TYPES[this.reportType], topAps: this.topAps });
    if (this.topologyChangeEvents.length > 0) argument['topologyChangeEvents'] = this.topologyChangeEvents;
  }
}

export class AvcQuery extends PlaceQuery {
  /** Isn't sent. */
  radio = RadioEnum.All;
  metric?: string;
  topBy?: string;
  reportType = ReportTypeEnum.full;

  protected override appendArguments(argument: ReportArgument): void {
    super.appendArguments(argument);
    const { metric, topBy } = this;
    Object.assign(argument, { metric, reportType: REPORT_TYPES[this.reportType], topBy });
  }
}

export class ClientFingerprintQuery extends CommonQuery {
  /** Neither of the two is sent. */
  metric?: string;
  topBy?: string;
}
