/*
 * Turns query objects into plain records and passes them to the analytics operations of the tenant
 * in the store. The methods return what the operation returns, with no state or error handling of
 * their own, so a failed request reaches the caller.
 */
import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type {
  ApRebootQuery,
  AvcQuery,
  CommonPieQuery,
  CommonQuery,
  FirstExperienceOfNewClientsQuery,
  NumberOfUniqueClientsQuery,
  SessionBytesTransferredQuery,
  SessionDurationQuery,
  SessionInventoryQuery,
  TopApTopologyChangeQuery,
  TopClientsQuery,
} from './report-queries';
import type { ReportOperations } from '../tenant/operations/report-operations';

/** The reports that the service has. But for the sessions, the same question is sent once within a minute. */
@Injectable({ providedIn: 'root' })
export class ReportsModel {
  private readonly store = inject(DataStore);

  /**
   * Looked up at each call, so that the operations are those of the tenant the store holds at that
   * time.
   */
  private get reports(): ReportOperations {
    return this.store.tenant.reports.analytics;
  }

  apTraffic(query: CommonQuery) {
    return this.reports.apTraffic(query.toActionArgument());
  }

  /** Who has just thrown a client off wants to see what became of it. */
  sessionInventory(query: SessionInventoryQuery) {
    // The flag is added after the spread, because toActionArgument knows nothing of it. It is what
    // sets this request apart from the others, which may be answered from an earlier one.
    return this.reports.sessionInventory({ ...query.toActionArgument(), FORCE_ACTION: true });
  }

  // No screen uses what follows yet.

  numberOfUniqueClients(query: NumberOfUniqueClientsQuery) {
    return this.reports.numberOfUniqueClients(query.toActionArgument());
  }

  numberOfSessions(query: CommonQuery) {
    return this.reports.numberOfSessions(query.toActionArgument());
  }

  sessionDuration(query: SessionDurationQuery) {
    return this.reports.sessionDuration(query.toActionArgument());
  }

  sessionBytesTransferred(query: SessionBytesTransferredQuery) {
    return this.reports.sessionBytesTransferred(query.toActionArgument());
  }

  firstExperienceOfNewClients(query: FirstExperienceOfNewClientsQuery) {
    // The operation's name is spelt with an s in ReportOperations, and the call has to match it.
    return this.reports.firstExperienseOfNewClients(query.toActionArgument());
  }

  throughputEstimateOfClients(query: CommonQuery) {
    return this.reports.throughputEstimateOfClients(query.toActionArgument());
  }

  topClients(query: TopClientsQuery) {
    return this.reports.topClients(query.toActionArgument());
  }

  topApReboot(query: ApRebootQuery) {
    return this.reports.topApReboot(query.toActionArgument());
  }

  topApTopologyChange(query: TopApTopologyChangeQuery) {
    return this.reports.topApTopologyChange(query.toActionArgument());
  }

  /**
   * Only a CommonPieQuery can ask for 'pie-chart'; for the totals ReportFactory passes a
   * CommonQuery.
   */
  topDeviceManufacturers(query: CommonPieQuery | CommonQuery) {
    return this.reports.topDeviceManufacturers(query.toActionArgument());
  }

  topDeviceOs(query: CommonPieQuery | CommonQuery) {
    return this.reports.topDeviceOs(query.toActionArgument());
  }

  avc(query: AvcQuery) {
    return this.reports.avc(query.toActionArgument());
  }
}
