import type * as Wire from '../../../simulator/wire/operation-answers';
import type { StatusObject } from '../status-object';
import type { Node, Plain } from '../tree/tree-types';
import type { TreeList } from '../tree/tree-node';
import type { ClientData } from './client-data';
import type { RefreshOptions } from './live-model';
import type { Radios } from './radios';

/** What a node can do whose values the service tells on request. */
export interface Refreshable<Result = unknown> {
  /**
   * Brings the values up to date. Whoever asks while a request is under way, or within a minute after it, gets its outcome.
   * Rejected as every request is.
   */
  refresh(options?: RefreshOptions): Promise<Result>;
  /** Absent before the first refresh. */
  readonly _status?: StatusObject<unknown>;
}

/** A record of such values. They are absent until they have been fetched. */
export type Live<Values> = Node & Partial<Values> & Refreshable<Live<Values>>;

/** How many APs there are with each kind of status code: setting up, operational, critical, degraded. */
export interface StatusCounts {
  UI1xxx: number;
  UI2xxx: number;
  UI3xxx: number;
  UI4xxx: number;
}

interface ApStates {
  serialNumber: string;
  /** Four digits. */
  statusCode: string;
  /** Absent until the AP has been in contact. */
  details: Plain<Wire.ApDetails>;
  radios: { radio: Radios };
  lteDetails: Plain<Wire.LteDetails>;
}

export interface LiveVenue {
  /** From the last refresh of the list of venues. */
  statusCode?: string;
  /** From the last refresh of this venue alone. */
  status: Live<StatusCounts & { status: string; statusCode: string; wlanCount: number; apsCount: number }>;
  // No screen uses what follows yet.
  clients: Live<{ clients: unknown }> & LiveClients;
  /** The empty text where the service doesn't tell. */
  clientsTotalCount?: number | '';
  state?: StatusCounts;
}

export interface LiveAp {
  states: Live<ApStates> & {
    logRequestDownload: Live<Record<'status' | 'startTime' | 'endTime' | 'logUrl' | 'errorDescription', string>>;
  };
  // No screen uses what follows yet.
  clients: Live<{ totalCount: number }> & LiveClients;
  installationPicture: Live<{ name: string; uri: string }>;
  wlanStatus: Live<{ totalCount: number }> & { wlans: LiveList<{ bssid: string }> };
}

/** Refreshing a network fetches the logos of all guest portals. */
export interface LiveNetwork extends Refreshable {
  /** Its refresh fetches the banners of all guest portals. */
  networkImg: Node & Refreshable;
  /** Only on networks with a passphrase. Its refresh puts clear text in place of every network's `pskPassphrase`. */
  pskPassphraseClear?: Node & Refreshable;
}

/** A picture that is stored with an entity. */
export interface LivePicture {
  name?: string;
  uri?: string;
}

// No screen uses what follows yet.

type LiveList<Row> = TreeList<Row> & Refreshable<TreeList<Row>>;

interface LiveClients {
  clientData: LiveList<ClientData & { macAddress: string; getDynamicDetail: Live<Record<string, unknown>> }>;
}

export interface LiveTenant {
  apModelsDefaults: Node & { apModelLink?: unknown } & Refreshable;
  apStatus: Live<StatusCounts>;
  authenticationServices: Live<{ totalCount: number }> & { servicesData: LiveList<{ name: string }> };
  clientCount: Live<{ totalCount: number }>;
  clients: Node & LiveClients;
  guests: Live<{ totalCount: number }> & { guestsData: LiveList<{ id: string }> };
  statistics: Node & {
    counters: Live<
      Record<'tenants' | 'accessPoints' | 'connectedAccessPoints' | 'connectedClients' | 'alarms', number>
    >;
  };
}
