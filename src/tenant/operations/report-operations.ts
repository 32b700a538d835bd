/*
 * Types the report requests of a tenant: those whose rows are read share one generic shape, and
 * the others stand as `Unread`.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { TreeList } from '../tree/tree-node';
import type { Answered, Listing, Operation, Unread } from './operation';

/**
 * `Row` changes only the rows of the tree list. The open record and the 'event' member are common
 * to both reports, so a change here reaches both.
 */
type Report<Row> = Operation<Record<string, unknown>, Listing<Wire.Report<unknown>, 'event', TreeList<Row>>>;

export type TrafficPoint = Answered<Wire.TrafficPoint>;

export type ClientSession = Answered<Wire.ClientSession>;

export interface ReportOperations {
  apTraffic: Report<TrafficPoint>;
  sessionInventory: Report<ClientSession>;
  // No screen uses what follows yet.
  numberOfUniqueClients: Unread;
  topDeviceManufacturers: Unread;
  topDeviceOs: Unread;
  firstExperienseOfNewClients: Unread;
  numberOfSessions: Unread;
  sessionBytesTransferred: Unread;
  sessionDuration: Unread;
  topClients: Unread;
  throughputEstimateOfClients: Unread;
  topApReboot: Unread;
  topApTopologyChange: Unread;
  avc: Unread;
  historicalStats: Unread;
  clientsTrafficTrend: Unread;
}
