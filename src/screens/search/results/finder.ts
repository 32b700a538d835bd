/*
 * Searches venues, networks, AP groups, access points and clients and gives them all the same
 * shape. Venues, networks and groups are filtered in memory; access points and clients are asked
 * of the service page by page. Results hold functions instead of finished rows: rowsOf calls them
 * when the rows are needed, so a row is built from what is known at that moment. Each row carries
 * its own way to the matching details screen.
 */
import { inject, Injectable } from '@angular/core';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import type { ApsFilter } from '../../../models/aps-model';
import { type ClientsQuery, ClientsModel } from '../../../models/clients-model';
import type { Network } from '../../../models/networks-model';
import { VenuesModel } from '../../../models/venues-model';
import type { ParamsOf } from '../../../navigation/screen';
import { TransitionService } from '../../../navigation/transition-service';
import { APStatusService } from '../../../reference/ap-status-service';
import { VenueStatusService } from '../../../reference/venue-status-service';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { ImageSelectorHelper } from '../../../rules/image-selector-helper';
import { NetworksMaModel } from '../../../rules/networks/networks-ma-model';
import type { ConnectedClient, HistoricalClient } from '../../../tenant/operations/client-operations';
import type { ApGroup, Venue } from '../../../tenant/tree/tenant-tree';
import type { Finding, Found, FoundKind, FoundPage } from './found';

/** Whose clients are searched; those of the tenant without it. */
export type SearchedClients = Pick<ParamsOf<'app.client-list'>, 'id' | 'type'>;

/**
 * Serves both as the page size of the request and as the upper limit of the total that is
 * reported.
 */
const MOST_HISTORICAL_CLIENTS = 50;

/** Finds what the tenant has, in memory or by asking the service. Texts are found whatever their capitals. */
@Injectable({ providedIn: 'root' })
export class Finder {
  private readonly apGroups = inject(ApGroupsModel);
  private readonly aps = inject(ApsMaModel);
  private readonly apStatus = inject(APStatusService);
  private readonly clients = inject(ClientsModel);
  private readonly networks = inject(NetworksMaModel);
  private readonly pictures = inject(ImageSelectorHelper);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  private readonly venueStatus = inject(VenueStatusService);

  /**
   * Returns the venues themselves rather than rows, for callers that need more than a line of
   * text; findVenues builds on it.
   */
  venuesWith(text: string): Venue[] {
    const fields = ['displayName', 'description'] as const;
    return this.venues.filterCommon({ text: { query: text.toLowerCase(), fields }, city: '' });
  }

  findVenues(text: string): FoundKind {
    const venues = this.venuesWith(text).map((venue) => () => this.rowOfVenue(venue));
    return { header: 'VENUES', items: venues, total: venues.length };
  }

  findNetworks(text: string): FoundKind {
    // A network has either an ssid or a plmnid, so the check picks the one that exists. The name
    // is searched as well, and a match in one of the two is enough.
    const networks = this.networks
      .getAll()
      .filter((network) => hasText(text, network.displayName, 'ssid' in network ? network.ssid : network.plmnid))
      .map((network) => () => this.rowOfNetwork(network));
    return { header: 'NETWORKS', items: networks, total: networks.length };
  }

  /**
   * Gives a page without a header, unlike the finders for venues and networks, so the caller has
   * to supply the heading.
   */
  findApGroups(text: string): FoundPage {
    const groups = this.apGroups.getAll().filter(({ displayName }) => hasText(text, displayName));
    return { items: groups.map((group) => () => this.rowOfApGroup(group)), total: groups.length };
  }

  async getApsPage(text: string, page: number, scope: ApsFilter = {}): Promise<FoundPage> {
    // The text comes after the scope, so a criteriaValue in the scope can't replace it.
    const filter = { ...scope, criteriaValue: text.toLowerCase() };
    // The service may leave out the list, which then counts as empty. Only the serial numbers are
    // used from the answer; the rest of a row comes from the access point in memory.
    const { apMetadata = [], totalCount } = await this.aps.getPage(page, filter);
    return { items: apMetadata.map((ap) => () => this.rowOfAp(ap.serialNumber)), total: totalCount };
  }

  async findAps(text: string): Promise<FoundKind> {
    // Kept in the result so that further pages can be read with the same text. The first page is
    // awaited before returning, so items and total are there from the start, and a failure of that
    // request rejects the whole search.
    const fetch = (page: number) => this.getApsPage(text, page);
    return { header: 'ACCESS_POINTS_WITH_NUMBER', fetch, ...(await fetch(1)) };
  }

  async findConnectedClients(text: string, scope?: SearchedClients): Promise<FoundKind> {
    // Text and scope are held by this function, so page 2 is asked for with the same restriction
    // as page 1.
    const fetch = async (page: number): Promise<FoundPage> => {
      const { clientData = [], totalCount } = await this.askForClients(
        { page, criteriaValue: text.toLowerCase() },
        scope,
      );
      return { items: clientData.map((client) => () => this.rowOfClient(client)), total: totalCount };
    };
    return { header: 'CONNECTED_CLIENT', fetch, ...(await fetch(1)) };
  }

  /** At most 50 of them. */
  async findHistoricalClients(text: string, { id, type }: Partial<SearchedClients> = {}): Promise<FoundKind> {
    // Only the first page is asked for, and the result has no fetch, so there is no way to read
    // on. The filter is sent only with a type; an id alone has no effect.
    const { clientData = [], totalCount } = await this.clients.getPageForHistoricalClients(1, {
      criteriaValue: text.toLowerCase(),
      recordsPerPage: MOST_HISTORICAL_CLIENTS,
      ...(type && { filterParameter: type, filterValue: id }),
    });
    // The total is capped to match the rows that can be shown: 120 clients on the service are
    // reported as 50, while 7 stay 7.
    return {
      header: 'HISTORICAL_CLIENT',
      items: clientData.map((client) => () => this.rowOfHistoricalClient(client)),
      total: Math.min(totalCount, MOST_HISTORICAL_CLIENTS),
    };
  }

  /**
   * Without a type, or with one that is neither venue nor ap, the whole tenant is searched and the
   * id is ignored.
   */
  private askForClients(query: ClientsQuery, { id = '', type }: Partial<SearchedClients> = {}) {
    if (type === 'venue') return this.clients.getDataByVenue(id, query);
    if (type === 'ap') return this.clients.getDataByAp(id, query);
    return this.clients.getDataByTenant(query);
  }

  private rowOfVenue({ displayName, id, statusCode }: Venue): Found {
    return {
      picture: this.pictures.getVenueImageSrcCallback(statusCode),
      state: this.venueStatus.getStatus(statusCode).message,
      name: displayName,
      open: () => this.transition.stateGo('app.venueDetails', { id }),
    };
  }

  private rowOfNetwork(network: Network): Found {
    return {
      picture: this.pictures.getNetworkImageSrc(network),
      name: network.displayName,
      open: () => this.transition.stateGo('app.networkDetails', { id: network.id }),
    };
  }

  private rowOfApGroup({ displayName, id }: ApGroup): Found {
    return {
      picture: 'img/ap-icons/ap_groups.png',
      name: displayName,
      open: () => this.transition.stateGo('app.apGroupDetails', { id }),
    };
  }

  private rowOfAp(serialNumber: string): Found | undefined {
    const ap = this.aps.getOne(serialNumber);
    // The service can name an access point that isn't in memory. Its row is then missing rather
    // than half empty, so fewer rows than the total may appear. As the lookup runs at each call,
    // the row can turn up later.
    if (!ap) return undefined;
    // The details may be absent. Their labels then stay without values, and a search doesn't match
    // them.
    const { details, statusCode } = ap.states;
    return {
      picture: this.pictures.getApImageSrc(ap),
      state: this.apStatus.getStatus(statusCode).message,
      name: nameOfAp(ap),
      details: [
        { label: 'MAC_ADDRESS', value: details?.macAddress },
        { label: 'IP_ADDRESS', value: details?.ipAddressInternal },
        { label: 'MODEL', value: details?.model },
      ],
      open: () => this.transition.stateGo('app.ap-details', { id: ap.id }),
    };
  }

  private rowOfClient(client: ConnectedClient): Found {
    return { ...this.rowOfAnyClient(client, false), picture: this.pictures.getClientsImageSrc(client) };
  }

  private rowOfHistoricalClient(client: HistoricalClient): Found {
    return { ...this.rowOfAnyClient(client, true), picture: 'img/general-disconnect-client.png' };
  }

  /**
   * Builds what both kinds of client have in common. The type leaves out the picture, so each
   * caller has to add its own.
   */
  private rowOfAnyClient(
    { hostname, ip, macAddress, user }: ConnectedClient | HistoricalClient,
    isHistoricalClient: boolean,
  ): Omit<Found, 'picture'> {
    // Clients are opened by their MAC address. The flag goes along because a connected and a
    // historical client share the same details screen.
    const params = { clientId: macAddress, clientName: hostname, isHistoricalClient };
    // A user given as 'N/A' becomes undefined, so that searching for "n/a" doesn't bring up
    // clients without a user name.
    return {
      name: hostname,
      isClient: true,
      details: [
        { label: 'MAC_ADDRESS', value: macAddress },
        { label: 'IP_ADDRESS', value: ip },
        { label: 'USER_NAME', value: user === 'N/A' ? undefined : user },
      ],
      open: () => this.transition.stateGo('app.client-details', params),
    };
  }
}

/** What is there of the findings by now. */
export function rowsOf(findings: readonly Finding[]): Found[] {
  // flatMap drops the empty array that stands in for a missing row: three findings of which one
  // gives undefined make two rows.
  return findings.flatMap((finding) => finding() ?? []);
}

/**
 * Lowers both sides, so "LOB" is found in "Lobby". Undefined values never match, whereas an empty
 * text matches every value that is defined.
 */
export function hasText(text: string, ...values: (string | undefined)[]): boolean {
  return values.some((value) => value?.toLowerCase().includes(text.toLowerCase()));
}
