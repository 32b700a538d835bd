/*
 * Describes the reports as data: their groups, names, icons, ways of display and the ReportTypes
 * value by which ReportFactory knows them. getReports builds the list from three shared sets of
 * defaults, and nothing is fetched here; the factory is exposed for the caller to load a report
 * with.
 */
import { inject, Injectable } from '@angular/core';
import { ReportFactory, ReportTypes } from './report-factory';

export enum DisplayType {
  chart,
  grid,
  pie,
  bar,
}

const { chart, grid, pie } = DisplayType;

/** All reports by what they tell of, in the order in which they are offered. */
@Injectable({ providedIn: 'root' })
export class ReportsService {
  readonly reportFactory = inject(ReportFactory);

  // No screen uses what follows yet.

  /** A new list each time. */
  getReports(): ReportGroup[] {
    // The entries spread one of these sets first and then add their own fields, so a field written
    // after the spread wins.
    const asPie = { icon, reportIcon: 'graph-pie', displayType: chart, secondaryDisplayType: pie, reportHeader: true };
    // Keeps the pie as the second display and adds a grid as the third.
    const asAll = { ...asPie, reportIcon: 'graph-pie-table', additionalType: grid };
    // Says nothing of totals, so an entry that has them sets reportHeader itself.
    const asGraph = { icon, reportIcon: 'graph', displayType: chart };
    return [
      {
        group: 'Clients',
        groupIcon: 'group-clients',
        items: [
          { ...asPie, name: 'Client Traffic', reportType: ReportTypes.TopClients },
          { ...asPie, name: 'Client Fingerprint by OS', reportType: ReportTypes.ClientFingerprint },
          {
            ...asPie,
            name: 'Client Fingerprint By Manufacturer',
            reportType: ReportTypes.ClientFingerprintManufacturer,
          },
          { ...asGraph, name: 'Unique Clients', reportType: ReportTypes.UniqueClients, reportHeader: true },
        ],
      },
      {
        group: 'Sessions',
        groupIcon: 'group-sessions',
        items: [
          { ...asGraph, name: 'Number of Sessions', reportType: ReportTypes.NumberOfSessions },
          {
            name: 'Session Inventory',
            icon,
            reportIcon: 'rtable',
            reportType: ReportTypes.SessionInventory,
            displayType: grid,
            reportHeader: true,
          },
        ],
      },
      {
        group: 'Access Points',
        groupIcon: 'group-aps',
        items: [
          { ...asGraph, name: 'AP Traffic', reportType: ReportTypes.APTraffic, reportHeader: true },
          {
            name: 'TopN APs Reboots',
            icon,
            reportIcon: 'graph-pie-table',
            reportType: ReportTypes.APReboots,
            displayType: grid,
            secondaryDisplayType: pie,
          },
        ],
      },
      {
        group: 'Applications',
        groupIcon: 'group-applications',
        items: [
          { ...asAll, name: 'Application by Traffic', reportType: ReportTypes.Avc },
          { ...asAll, name: 'Application by Clients', reportType: ReportTypes.AvcClients },
        ],
      },
    ];
  }
}

// No screen uses what follows yet.

export interface ReportGroup {
  group: string;
  groupIcon: string;
  items: ReportInfo[];
}

export interface ReportInfo {
  name: string;
  icon: string;
  reportIcon: string;
  reportType: ReportTypes;
  displayType: DisplayType;
  /**
   * Is undefined where there is no second display. Compare with undefined, since chart is 0 and
   * would pass for missing.
   */
  secondaryDisplayType?: DisplayType;
  additionalType?: DisplayType;
  /** It also has totals, which are asked for by themselves. */
  reportHeader?: boolean;
}

/**
 * Declared below the class yet usable in getReports, which reads it when called. A call while this
 * module is still loading would throw.
 */
const icon = 'client-traffic';
