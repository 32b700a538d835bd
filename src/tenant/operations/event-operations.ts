/*
 * Types the queries for logged events and historical clients. In event rows date texts are read as
 * Date, while the query's own startTime and endTime are plain texts.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { TreeList } from '../tree/tree-node';
import type { HistoricalClientPage } from './client-operations';
import type { Answered, Listing, Operation, PageQuery } from './operation';

export type LoggedEvent = Answered<Wire.LoggedEvent>;

/**
 * Not exported: callers meet it only as the argument of eventReportQuery.
 */
interface EventQuery {
  /** The first page is number 0. */
  page: number;
  recordsPerPage: number;
  sortColumn?: string;
  sortOrder?: string;
  severities?: string[] | null;
  eventSourceType?: string | null;
  startTime?: string;
  endTime?: string;
  detailLevel?: string[];
  freeText?: string;
  venues?: string | null;
  aps?: string;
  ssids?: string;
  ues?: string;
}

export interface LoggingOperations {
  eventReportQuery: Operation<EventQuery, Listing<Wire.EventPage, 'event', TreeList<LoggedEvent>>>;
  getHistoricalClientsInfo: Operation<PageQuery, HistoricalClientPage>;
}
