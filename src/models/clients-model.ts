import { inject, Injectable } from '@angular/core';
import { StringUtils } from '../reference/string-utils';
import { DataStore } from '../tenant/data-store';
import { ApsModel } from './aps-model';
import type {
  ClientPage,
  ConnectedClient,
  HistoricalClient,
  HistoricalClientPage,
} from '../tenant/operations/client-operations';
import type { PageQuery } from '../tenant/operations/operation';

/** The fields by which screens sort clients, as the service calls them. */
const SORT_PARAMETERS = new Map([
  ['ip', 'ipAddress'],
  ['macAddress', 'clientMac'],
  ['hostname', 'hostname'],
  ['osType', 'osType'],
  ['user', 'user'],
]);

export interface ClientsQuery {
  /** From 1. */
  page?: number;
  /** Looked for in names and addresses. */
  criteriaValue?: string;
  sortDirection?: string;
  sortParameter?: string;
}

export interface VenueClientsQuery extends ClientsQuery {
  recordsPerPage?: number;
  /** False: an answer of the last minute is good enough. */
  forceAction?: boolean;
}

export type HistoricalClientsFilter = Omit<PageQuery, 'page'>;

interface Scope {
  filterParameter: 'tenant' | 'venue' | 'ap';
  /** Name of the venue, or MAC address of the AP. */
  filterValue?: string;
}

/** The devices that are connected to the networks, or once were. */
@Injectable({ providedIn: 'root' })
export class ClientsModel {
  readonly recordsPerPage = 20;

  private readonly aps = inject(ApsModel);
  private readonly store = inject(DataStore);

  getDataByTenant(query: ClientsQuery = {}): Promise<ClientPage> {
    return this.getPage(query, { filterParameter: 'tenant' });
  }

  getDataByVenue(venueId: string, query: VenueClientsQuery = {}): Promise<ClientPage> {
    return this.getPage(query, { filterParameter: 'venue', filterValue: venueId });
  }

  /** An AP is known to the service by its MAC address here; one that never was in contact has none, and no clients. */
  async getDataByAp(apId: string, query: ClientsQuery = {}): Promise<ClientPage> {
    const details = () => this.aps.getOne(apId)?.states.details;
    if (this.aps.getOne(apId) && !details()) await this.aps.getPage(1, { criteriaValue: apId }, false);
    const macAddress = details()?.macAddress;
    if (!StringUtils.isValidMacAddress(macAddress)) return { totalCount: 0 };
    return this.getPage(query, { filterParameter: 'ap', filterValue: macAddress });
  }

  /** Clients that were connected earlier. Here an AP is known by its serial number. */
  getPageForHistoricalClients(page: number, filter: HistoricalClientsFilter = {}): Promise<HistoricalClientPage> {
    return this.store.tenant.reports.logging.getHistoricalClientsInfo({
      FORCE_ACTION: true,
      page,
      recordsPerPage: this.recordsPerPage,
      ...filter,
    });
  }

  /** Asked anew. */
  async getConnectedOne(macAddress: string): Promise<ConnectedClient | undefined> {
    const query = { FORCE_ACTION: true, criteriaValue: macAddress, filterParameter: 'tenant' };
    return withMacAddress(macAddress, await this.store.tenant.clients.getClientsInfo(query));
  }

  /** As it was connected last. */
  async getHistoricalOne(macAddress: string): Promise<HistoricalClient | undefined> {
    return withMacAddress(macAddress, await this.getPageForHistoricalClients(0, { criteriaValue: macAddress }));
  }

  /** Both are MAC addresses: that of the AP, and that of the client. */
  clientsDisconnect(client: { apMac: string; mac: string }): Promise<unknown> {
    return this.store.tenant.clients.clientsDisconnect({ clientList: [client] });
  }

  private getPage(query: VenueClientsQuery, scope: Scope): Promise<ClientPage> {
    return this.store.tenant.clients.getClientsInfo({
      FORCE_ACTION: query.forceAction ?? true,
      page: query.page ?? 1,
      recordsPerPage: query.recordsPerPage ?? this.recordsPerPage,
      criteriaValue: query.criteriaValue ?? '',
      sortDirection: query.sortDirection ?? 'ASC',
      sortParameter:
        SORT_PARAMETERS.get(query.sortParameter ?? '') ?? (scope.filterParameter === 'tenant' ? null : 'ipAddress'),
      ...scope,
    });
  }

  // No screen uses what follows yet.

  /** Any question of the list of clients. An answer of the last minute is good enough. */
  getClientsData(query: PageQuery): Promise<ClientPage> {
    return this.store.tenant.clients.getClientsInfo({
      page: 1,
      recordsPerPage: this.recordsPerPage,
      sortDirection: 'ASC',
      sortParameter: 'ipAddress',
      ...query,
    });
  }

  /** Of the clients that the tree knows from its last refresh. */
  getDataByVenueAndWlan(venueId: string, networkId: string) {
    const { clientData } = this.store.tenant.clients;
    return clientData.filter(({ venue, wlan }) => venue === venueId && wlan === networkId);
  }

  /** How many clients are connected in the whole tenant. */
  refreshDataByTenant(forceRefresh = false) {
    return this.store.tenant.clientCount.refresh({ forceRefresh });
  }
}

/** Devices choose their names themselves, and may call themselves by the address of another one. */
function withMacAddress<Client extends { macAddress: string }>(
  macAddress: string,
  { clientData = [] }: { clientData?: Client[] },
): Client | undefined {
  return clientData.find((client) => client.macAddress.toUpperCase() === macAddress.toUpperCase());
}
