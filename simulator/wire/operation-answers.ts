/**
 * What the cloud service answers to operations, as it travels: in most forms under "output", in some as a flat list of names
 * and values. The app derives what its screens read from these types, as it does from those of the tenant's document.
 */

/** In 25 characters, such as "2026-01-07T09:15:00+00:00". Nearly everywhere the app takes these for dates. */
export type DateText = `${number}-${number}-${number}T${string}`;

/** Without alarms there is no list. */
export interface AlarmList {
  'number-of-alarms': number;
  'last-changed'?: DateText;
  alarm?: Alarm[];
}

export interface Alarm {
  'alarm-id': string;
  name: string;
  'is-cleared': boolean;
  'last-status-change'?: DateText;
  'last-perceived-severity': string;
  'last-alarm-text': string;
  /** MAC address or serial number of an AP, or another text. */
  'root-cause-object': string;
}

export interface ApPage {
  'total-count': number;
  'ap-metadata': ListedAp[];
}

export interface ListedAp extends ApReport {
  'serial-number': string;
  name: string;
  venue?: string;
  /** Four digits. */
  'status-code': string;
  'connection-state'?: string;
  'configuration-state'?: string;
}

/** What an AP tells about itself; nothing before its first contact. */
export interface ApReport {
  details?: ApDetails;
  'lte-details'?: LteDetails;
  radios?: { radio: Radio[] };
}

export interface ApDetails {
  description?: string;
  'mac-address'?: string;
  'fw-version'?: string;
  model?: string;
  'outdoor-model'?: boolean;
  'ip-address-internal'?: string;
  'ip-address-external'?: string;
  /** Seconds. */
  'up-time'?: number;
  /** In ms since 1970. */
  'last-seen-timestamp'?: number;
  'mesh-role'?: string;
  'mesh-hops'?: number;
  'num-clients'?: number;
}

export interface LteDetails {
  band: string;
  ecgi: string;
  'physical-cell-id': number;
  'epc-connection-status': string;
  'timing-source-ip'?: string;
  'timing-sync-status': string;
  'management-vlan': number;
  'data-vlan': number;
  'timing-vlan': number;
}

export interface Radio {
  key?: string;
  /** "2.4 GHz" or "5 GHz". Without it an entry tells of the transmitter alone. */
  'rf-band'?: string;
  'rf-channel'?: number;
  'rf-bandwidth'?: string;
  'transmitter-power'?: string;
  mode?: string;
}

/** Without clients there may be no list. */
export interface ClientPage<Client> {
  'total-count': number;
  'client-data'?: Client[];
}

interface ListedClient {
  'mac-address': string;
  hostname: string;
  user?: string;
  ip: string;
  'ap-name'?: string;
  'ap-serial-number'?: string;
  venue?: string;
  ssid: string;
  bssid: string;
}

export interface ConnectedClient extends ListedClient {
  'os-type': string;
  'ap-mac-address': string;
  wlan: string;
  vlan: number;
  'rf-channel': number;
  /** Since when it is connected. */
  'connection-duration': DateText;
  'tx-bytes': number;
  'tx-packets': number;
  'tx-packets-dropped': number;
  'rx-bytes': number;
  'rx-packets': number;
  rssi: number;
  snr: number;
  status: string;
  'auth-method': string;
}

export interface HistoricalClient extends ListedClient {
  'last-seen': DateText;
  /** Seconds. */
  'session-duration': number;
}

/** Without events there is no list. */
export interface EventPage {
  'sort-column'?: string;
  'sort-order'?: string;
  page: number;
  'records-per-page'?: number;
  'number-of-pages': number;
  'number-of-events': number;
  event?: LoggedEvent[];
}

export interface LoggedEvent {
  time: DateText;
  'event-type-id': number;
  'event-type': string;
  severity: string;
  description: string;
  'event-source'?: string;
  'ap-name'?: string;
  'ap-mac'?: string;
  'ap-serial'?: string;
  'user-name'?: string;
  hostname?: string;
  'client-mac'?: string;
  ssid?: string;
  model?: string;
  'rf-band'?: string;
  ap?: { name?: string; model: string; 'mac-address': string; 'fw-version': string; 'rf-band'?: string };
  client?: {
    hostname: string;
    'client-name'?: string;
    'client-mac-address': string;
    ssid: string;
    'ap-name'?: string;
  };
  audit?: { 'audit-source': string };
}

/** The number is a text. Without rows there is no list. */
export interface Report<Row> {
  'number-of-events'?: string;
  event?: Row[];
}

/** Numbers are texts. */
export interface TrafficPoint {
  time: DateText;
  download: string;
  upload: string;
  'client-count': string;
}

/** Its numbers may be texts. */
export interface ClientSession {
  'session-associated-time': DateText;
  'session-authorized-time'?: DateText;
  'session-end-time'?: DateText;
  /** Milliseconds. */
  'session-duration': number | string;
  'client-mac-address'?: string;
  'client-name'?: string;
  'host-name'?: string;
  'os-type'?: string;
  'upstream-transferred-bytes': number | string;
  'downstream-transferred-bytes': number | string;
  /** Name and serial number, with a hyphen between them. */
  'connected-ap-name'?: string;
  'connected-ap-mac'?: string;
}

/** In place of a user that could not be made. */
export interface RefusedUser {
  'err-msg': string;
  'err-code'?: number;
}

export interface DpskUser {
  name?: string;
  'mac-address': string;
  passphrase: string;
  'wlan-name': string;
  vlanId?: number;
  'creation-date': DateText;
  'expires-date': DateText;
}

export interface Licenses {
  'total-active-AP-licenses'?: number;
  license: { 'expires-date': DateText }[];
}
