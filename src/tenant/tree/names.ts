/** Names that the general rule would not bring back: the tree's name and that of the service. */
const EXCEPTIONS = new Map([
  ['userUplinkRateLimiting', 'user-uplinkRateLimiting'],
  ['vlanId', 'vlanId'],
  ['userDownlinkRateLimiting', 'user-downlinkRateLimiting'],
  ['totalUplinkRateLimiting', 'total-uplinkRateLimiting'],
  ['totalDownlinkRateLimiting', 'total-downlinkRateLimiting'],
  ['maxClientsOnWlanPerRadio', 'max-clients-onWlan-perRadio'],
  ['enableBandBalancing', 'enableBandBalancing'],
  ['bypassCPUsingMacAddressAuthentication', 'bypassCP-using-macAddress-authentication'],
  ['maxAPs', 'max-APs'],
  ['primaryRoadName', 'primaryRoadName'],
  ['A1', 'A1'],
  ['A2', 'A2'],
  ['A3', 'A3'],
  ['HNO', 'HNO'],
  ['channelSelectionMode2.4G', 'channel-selection-mode-2.4G'],
  ['channelSelectionMode5G', 'channel-selection-mode-5G'],
  ['radio2.4GParams', 'radio-2.4G-params'],
  ['radio5GParams', 'radio-5G-params'],
  ['txPower', 'txPower'],
  ['wepKey104', 'wep-key-104'],
  ['calibrationPoint1', 'calibration-point1'],
  ['calibrationPoint2', 'calibration-point2'],
  ['clientList', 'clientList'],
  ['apMac', 'apMac'],
]);

const treeNames = new Map<string, string>();
const wireNames = new Map(EXCEPTIONS);

/** From the service's "serial-number" to the tree's "serialNumber". */
export function asCamelCase(name: string): string {
  let treeName = treeNames.get(name);
  if (treeName === undefined) {
    treeName = name.replace(/-([a-z0-9])/gi, (_, next: string) => next.toUpperCase());
    treeNames.set(name, treeName);
  }
  return treeName;
}

/** From the tree's "serialNumber" to the service's "serial-number". */
export function asHyphen(name: string): string {
  let wireName = wireNames.get(name);
  if (wireName === undefined) {
    wireName = name.replace(/([a-z0-9])([A-Z0-9])/g, '$1-$2').toLowerCase();
    wireNames.set(name, wireName);
  }
  return wireName;
}

/** A copy of a document of the service with the tree's names. */
export function toCamelCase(document: unknown): unknown {
  return renamed(document, asCamelCase);
}

/** A copy with the service's names. The app's own bookkeeping ("_…") and operations never travel. */
export function toHyphen(document: unknown): unknown {
  return renamed(document, (name) => (/^\d/.test(name) ? name : asHyphen(name)));
}

/** A copy of a part of the tree, or of what was made from one, that goes on without it. */
export function detached<Value>(value: Value): Value {
  return renamed(value, (name) => name) as Value;
}

function renamed(value: unknown, rename: (name: string) => string): unknown {
  if (Array.isArray(value)) return Array.from(value, (item) => renamed(item, rename));
  if (!isRecord(value)) return value;
  const copy: Record<string, unknown> = {};
  for (const [name, member] of Object.entries(value)) {
    if (name.startsWith('_') || typeof member === 'function') continue;
    copy[rename(name)] = renamed(member, rename);
  }
  return copy;
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date);
}

/** The service sends a page of HTML, with a success status, where it can't give an answer. */
export function isPage(reply: unknown): boolean {
  return typeof reply === 'string' && reply.trimStart().startsWith('<');
}
