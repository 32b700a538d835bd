/*
 * Types the rows and pages of connected and historical clients, and the request to disconnect
 * some. Both pages come from one wire page whose clientData is replaced by typed rows, so they
 * differ only in those rows.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { ClientData } from '../live/client-data';
import type { Answered, Listing, Operation, PageQuery } from './operation';

export type ConnectedClient = Answered<Wire.ConnectedClient> & ClientData;

export type HistoricalClient = Answered<Wire.HistoricalClient> & ClientData;

export type ClientPage = Listing<Wire.ClientPage<unknown>, 'clientData', ConnectedClient[]>;

export type HistoricalClientPage = Listing<Wire.ClientPage<unknown>, 'clientData', HistoricalClient[]>;

export interface ClientOperations {
  getClientsInfo: Operation<PageQuery, ClientPage>;
  clientsDisconnect: Operation<{ clientList: { apMac: string; mac: string }[] }, unknown>;
}
