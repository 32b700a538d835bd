/*
 * Types what can be asked of access points, as a list or one at a time. Queries take a PageQuery
 * and resolve to a total with rows, while a Command has no arguments of its own and an unknown
 * answer.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { LiveAp } from '../live/live-values';
import type { ClientPage } from './client-operations';
import type { Answered, Command, Operation, PageQuery, Picture } from './operation';

/** Its live values are those that the tree has from then on. */
export interface ListedAp extends Omit<Answered<Wire.ListedAp>, 'radios'>, Pick<LiveAp['states'], 'radios'> {
  /**
   * enrichApData fills this in: the venue's display name if the tree has the venue, otherwise the
   * venue id that was sent, otherwise an empty text.
   */
  venueDisplayName: string;
  venueStatusCode: string;
}

export interface MeshAp {
  apSerial: string;
  apName: string;
  upLinkRssi?: string;
  downLinkRssi?: string;
  venue: { id: string; displayName: string };
  /**
   * Set by enrichMeshData only if both RSSI texts are there, and crosswise: upLinkRssi '30' with
   * downLinkRssi '20' gives uplink '20' and downlink '30'.
   */
  signal?: { uplink: string; downlink: string };
}

export interface ApPage {
  totalCount: number;
  apMetadata: ListedAp[];
}

export interface ApListOperations {
  getApList: Operation<PageQuery, ApPage>;
  // No screen uses what follows yet.
  getRootAps: Operation<PageQuery, MeshApPage>;
  getMeshAps: Operation<PageQuery & { macAddress?: string }, MeshApPage>;
}

export interface ApOperations {
  reboot: Command;
  // No screen uses what follows yet.
  testConnection: Operation<Record<never, never>, { result: string; systemTime: string }>;
  downloadLog: Operation<Record<never, never>, { log: string; result: string }>;
  factoryReset: Command;
  softDelete: Command;
  undelete: Command;
  getApClientsInfo: Operation<PageQuery, ClientPage>;
}

// No screen uses what follows yet.

export interface MeshApPage {
  totalCount: number;
  apMetadata: MeshAp[];
}

export interface ApGroupListOperations {
  getApGroupStatus: Operation<Record<never, never>, { venue?: { name: string; apGroup: { name: string }[] }[] }>;
}

export interface SupportLogOperations {
  uploadSupportLog: Command;
}

export interface InstallationPictureOperations {
  upload: Operation<{ image: Picture }, unknown>;
  delete: Command;
}
