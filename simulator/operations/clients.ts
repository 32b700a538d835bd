/*
 * Answers the lists of connected and of former clients, and disconnects clients by MAC address.
 * Both lists go through clientPage, which filters, searches, sorts and cuts out the page; each
 * list hands it its clients, the values to search and a function that makes a row. The rows share
 * the members built by commonMembers.
 */
import { isConnected, type Client } from '../live/client';
import { apNames } from '../live/listed-ap';
import { requireWriteAccess, type Reply, type TenantRequest } from '../request';
import type { ClientPage, ConnectedClient, HistoricalClient } from '../wire/operation-answers';
import { Input } from './input';
import { inOrder, pageFromOne } from './page';
import { output, wireDate } from './reply-forms';

/** What the lists can be sorted by; without a field the order stays as it is. */
const sortKeys: Record<string, (client: Client) => string> = {
  hostname: ({ hostname }) => hostname.toLowerCase(),
  clientMac: ({ mac }) => mac,
  ipAddress: ({ ip }) => ip.replace(/\d+/g, (number) => number.padStart(3, '0')),
  osType: ({ osType }) => osType.toLowerCase(),
  // Clients without a user sort as if the name were empty.
  user: ({ user = '' }) => user.toLowerCase(),
};

export function connectedClients(request: TenantRequest): Reply {
  const names = apNames(request.tenant);
  const { live } = request.tenant;
  // The AP is searched by its name, looked up by serial number. 'connection-duration' carries a
  // point in time: returnsAt if there is one, otherwise connectedSince.
  return clientPage<ConnectedClient>(
    request,
    live.connectedClients(),
    ({ hostname, user, mac, osType, ip, ap, vlan }) => [hostname, user, mac, osType, ip, names.get(ap.serial), vlan],
    (client) => ({
      ...commonMembers(client, names),
      'os-type': client.osType,
      'ap-mac-address': client.ap.mac,
      wlan: client.wlan,
      vlan: client.vlan,
      'rf-channel': 36,
      'connection-duration': wireDate(client.returnsAt ?? client.connectedSince),
      'tx-bytes': client.bytesToClient,
      'tx-packets': client.packets,
      'tx-packets-dropped': 0,
      'rx-bytes': client.bytesFromClient,
      'rx-packets': client.packets,
      rssi: client.rssi,
      snr: client.snr,
      status: 'authorized',
      'auth-method': 'none',
    }),
  );
}

/** Those who were here and left, the latest first. */
export function formerClients(request: TenantRequest): Reply {
  const names = apNames(request.tenant);
  const { live } = request.tenant;
  // The tenant keeps clients that have left, and isConnected tells them apart at the simulator's
  // present time. The code below relies on each of these having a leftAt.
  const gone = live.clients.filter((client) => !isConnected(client, live.now));
  return clientPage<HistoricalClient>(
    request,
    inOrder(gone, ({ leftAt }) => leftAt!, true),
    ({ hostname, user, mac }) => [hostname, user, mac],
    (client) => ({
      ...commonMembers(client, names),
      'last-seen': wireDate(client.leftAt!),
      'session-duration': Math.round((client.leftAt! - client.connectedSince) / 1000),
    }),
  );
}

export function disconnectClients(request: TenantRequest): Reply {
  // Checked before the loop, so a caller without write access disconnects nobody.
  requireWriteAccess(request);
  for (const client of Input.of(request).records('clientList')) {
    request.tenant.live.disconnectClient(client.text('mac') ?? '');
  }
  return output({});
}

/**
 * Shared by both lists. A client has to lie in the scope and, if a text is given, have it in one
 * of the searched values.
 */
function clientPage<Row>(
  request: TenantRequest,
  clients: Client[],
  searched: (client: Client) => (string | number | undefined)[],
  show: (client: Client) => Row,
): Reply {
  const input = Input.of(request);
  const wanted = input.text('criteria-value')?.toLowerCase();
  const isInScope = scope(input.text('filter-parameter'), input.text('filter-value'));
  // Values are turned into text, so "3" also finds VLAN 30. Undefined ones are skipped, or else
  // "undefined" would be found.
  const found = clients.filter(
    (client) =>
      isInScope(client) &&
      (!wanted ||
        searched(client).some((value) => value !== undefined && String(value).toLowerCase().includes(wanted))),
  );
  // A sort parameter that isn't in sortKeys is treated like none, so former clients then stay with
  // the latest first.
  const keyOf = sortKeys[input.text('sort-parameter') ?? ''];
  const sorted = keyOf ? inOrder(found, keyOf, input.text('sort-direction') === 'DESC') : found;
  // The total counts the clients on all pages, while rows are made only for the page asked for.
  return output({
    'total-count': found.length,
    'client-data': pageFromOne(sorted, input.number('page', 1), input.number('records-per-page', 20)).map(show),
  } satisfies ClientPage<Row>);
}

/** An AP is named by its MAC address for connected clients, by its serial number for former ones. */
function scope(parameter: string | undefined, value = ''): (client: Client) => boolean {
  switch (parameter) {
    case 'venue':
      return ({ ap }) => ap.venue === value;
    case 'ap':
      // Only the value sought is put in capitals, so this relies on the AP's MAC address being
      // stored in capitals. The serial number must match exactly.
      return ({ ap }) => ap.mac === value.toUpperCase() || ap.serial === value;
    default:
      return () => true;
  }
}

function commonMembers(client: Client, names: Map<string, string>) {
  const { ap } = client;
  return {
    'mac-address': client.mac,
    hostname: client.hostname,
    user: client.user,
    ip: client.ip,
    'ap-name': names.get(ap.serial),
    'ap-serial-number': ap.serial,
    venue: ap.venue,
    ssid: client.ssid,
    bssid: ap.mac,
  };
}
