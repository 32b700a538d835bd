import { toCamelCase } from '../tree/names';
import type { Ap, GuestAccessPortalService, RadiusConnector, Tenant, Venue } from '../tree/tenant-tree';
import type { TreeList, TreeNode } from '../tree/tree-node';
import { placeAt } from '../tree/tree-shape';
import { noteMacAddress } from './mac-addresses';
import type { ApSelection, WriteContext } from './live-model';
import type { LivePicture } from './live-values';
import { radiosByBand } from './radios';

const SETUP = 'setup-phase';

interface ClientCount {
  'client-count'?: { 'total-count': number };
}

export function writeClientTotals(
  venues: Tenant['venues'],
  answer: { venue?: ({ name: string } & ClientCount)[] },
): void {
  for (const { name, 'client-count': count } of answer.venue ?? []) {
    const venue = venues.venue.byId(name);
    if (venue) venue.clientsTotalCount = count?.['total-count'] ?? 0;
  }
}

type StateRecord = Partial<Record<'status', string> & Record<`UI-${1 | 2 | 3 | 4}xxx`, number>>;

export function writeVenueStates(
  venues: TreeList<Venue>,
  answer: { venue?: { name: string; state?: StateRecord }[] },
  { logger }: WriteContext,
): void {
  for (const { name, state } of answer.venue ?? []) {
    if (!state) logger.warn('Server missing venue state');
    const venue = venues.byId(name);
    if (!venue) continue;
    venue.statusCode = state?.status || SETUP;
    const count = (kind: 1 | 2 | 3 | 4) => state?.[`UI-${kind}xxx`] || 0;
    venue.state = { UI1xxx: count(1), UI2xxx: count(2), UI3xxx: count(3), UI4xxx: count(4) };
    for (const ap of venue.aps.ap) ap.venue.statusCode = venue.statusCode;
  }
}

export function completeVenueStatus(node: Venue['status']): void {
  if (!node.status) {
    Object.assign(node, { status: SETUP, statusCode: SETUP, UI1xxx: 0, UI2xxx: 0, UI3xxx: 0, UI4xxx: 0 });
  }
  const { UI1xxx = 0, UI2xxx = 0, UI3xxx = 0, UI4xxx = 0 } = node;
  node.apsCount = UI1xxx + UI2xxx + UI3xxx + UI4xxx;
}

export function completeApStates(states: Ap['states'], tenant: Tenant): void {
  const { serialNumber } = (states as unknown as TreeNode)._parent as unknown as Ap;
  noteMacAddress(tenant, serialNumber, states.details?.macAddress);
  const radio: unknown = states.radios?.radio;
  if (Array.isArray(radio)) states.radios = { radio: radiosByBand(radio) };
  else if (!radio) states.radios = undefined;
}

interface ApRecord {
  'serial-number': string;
  states?: { 'status-code'?: string; details?: object };
}

/** Writes to the APs of the list, though the answer always tells of all that the tenant has. */
export function writeApStates(
  aps: TreeList<Ap>,
  { venues }: { venues?: { venue?: ({ name: string; aps?: { ap?: ApRecord[] } } & ClientCount)[] } },
  { tenant }: WriteContext,
): void {
  for (const record of venues?.venue ?? []) {
    const venue = tenant.venues.venue.byId(record.name);
    if (venue) venue.clientsTotalCount = record['client-count']?.['total-count'] ?? '';
    for (const { 'serial-number': serial, states: sent } of record.aps?.ap ?? []) {
      const states = aps.byId(serial)?.states;
      if (!states || !sent) continue;
      const { macAddress, model, ipAddressInternal, fwVersion, numClients, meshRole } = toCamelCase(
        sent.details ?? {},
      ) as NonNullable<Ap['states']['details']>;
      states.statusCode = sent['status-code'];
      states.details = { macAddress, model, ipAddressInternal, fwVersion, numClients, meshRole };
      noteMacAddress(tenant, serial, macAddress);
    }
  }
}

/** The nodes of the states that such an answer refreshes. */
export function statesOf(aps: TreeList<Ap>, { tenant }: WriteContext, selection?: ApSelection): TreeNode[] {
  const selected =
    typeof selection === 'string'
      ? (tenant.venues.venue.byId(selection)?.aps.ap ?? [])
      : (selection?.flatMap((serial) => tenant.aps.ap.byId(serial) ?? []) ?? aps);
  return selected.map(({ states }) => states as unknown as TreeNode);
}

export function writeFloorplanAddresses(
  node: Venue['floorplans'],
  { floorplan }: { floorplan?: { name: string; image?: { uri: string } }[] },
): void {
  for (const { name, image } of floorplan ?? []) {
    const plan = node.floorplan.byId(name);
    if (plan && image) plan.image.uri = image.uri;
  }
}

interface PortalPictures {
  'guest-access-portal-service'?: {
    name: string;
    'webpage-package'?: { logo?: LivePicture; 'top-image'?: { image?: LivePicture }[] };
  }[];
}

export function writeLogos(_node: TreeNode, answer: PortalPictures, { tenant }: WriteContext): void {
  for (const { name, 'webpage-package': sent } of answer['guest-access-portal-service'] ?? []) {
    const portal = portalByName(tenant, name);
    if (portal && sent?.logo) Object.assign(portal.webpagePackage.logo, { uri: sent.logo.uri, name: sent.logo.name });
  }
}

/** A portal shows one banner. */
export function writeTopImages(_node: TreeNode, answer: PortalPictures, { tenant, root }: WriteContext): void {
  const place = placeAt(root, 'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage');
  for (const { name, 'webpage-package': sent } of answer['guest-access-portal-service'] ?? []) {
    const page = portalByName(tenant, name)?.webpagePackage;
    const image = sent?.['top-image']?.[0]?.image;
    if (!page || !image) continue;
    const banner = { name: page.topImage[0]?.name ?? image.name, image };
    page.topImage = place.grow([banner], page as unknown as TreeNode, 'topImage') as typeof page.topImage;
  }
}

function portalByName(tenant: Tenant, name: string): GuestAccessPortalService | undefined {
  return tenant.services.auxiliaryAccessServices.guestAccessPortalService.byId(name);
}

export function writePassphrases(
  _node: TreeNode,
  answer: { 'wlan-service'?: { name: string; 'psk-passphrase-clear'?: string }[] },
  { tenant }: WriteContext,
): void {
  for (const { name, 'psk-passphrase-clear': passphrase } of answer['wlan-service'] ?? []) {
    const network = tenant.services.wlanService.byId(name);
    if (network) network.pskPassphrase = passphrase;
  }
}

interface ClearSecret {
  'shared-secret-clear': string;
}

type ConnectorSecrets = Record<
  string,
  { name: string; 'server-info'?: ClearSecret; 'secondary-server-info'?: ClearSecret }[]
>;

/** For the connectors of either list: the answer has one member, named like the list. */
export function writeSharedSecrets(connectors: TreeList<RadiusConnector>, answer: ConnectorSecrets): void {
  for (const { name, 'server-info': primary, 'secondary-server-info': secondary } of Object.values(answer).flat()) {
    const connector = connectors.byId(name);
    if (connector && primary) connector.serverInfo.sharedSecret = primary['shared-secret-clear'];
    if (connector && secondary) connector.secondaryServerInfo.sharedSecret = secondary['shared-secret-clear'];
  }
}

export function writeRecoveryPassphrase(
  _node: TreeNode,
  { 'recovery-wlan-psk-clear': passphrase }: { 'recovery-wlan-psk-clear': string },
  { tenant }: WriteContext,
): void {
  tenant.services.recoveryService.recoveryWlanPsk = passphrase;
}

export function writeApModels(
  node: Tenant['apModelsDefaults'],
  { 'ap-models-link': links }: { 'ap-models-link'?: unknown },
): unknown {
  if (links !== undefined) node.apModelLink = toCamelCase(links);
  return node.apModelLink;
}
