import type { ClientData } from '../live/client-data';
import type { LiveAp } from '../live/live-values';
import type { NetworkProfile } from '../tree/tenant-tree';
import type { TreeList } from '../tree/tree-node';
import type { Node } from '../tree/tree-types';

/** Asks the service for something, or to do something. */
export type Operation<Argument, Answer> = (
  /** With FORCE_ACTION true a query is sent although its answer is known; that member is taken out of the record. */
  argument?: Argument & { FORCE_ACTION?: boolean },
  options?: OperationOptions,
) => Promise<Answer>;

export interface OperationOptions {
  /** Goes to the message centre together with the failure. */
  customErrorHandler?: (error: unknown) => boolean;
  /** As FORCE_ACTION, for arguments that are a list. */
  ignoreCache?: boolean;
}

/** No screen sends these yet: what they take and give is known in outline. */
type Unread = Operation<object, unknown>;
type Command = Operation<Record<never, never>, unknown>;

export interface PageQuery {
  page?: number;
  recordsPerPage?: number;
  criteria?: string;
  criteriaValue?: string;
  sortDirection?: string;
  sortParameter?: string | null;
  filterParameter?: string;
  filterValue?: string;
  specialFilters?: { index: number; parameter: string; value: string }[];
}

export interface Alarm {
  id: string;
  alarmId: string;
  name: string;
  isCleared: boolean;
  lastStatusChange: Date;
  lastPerceivedSeverity: string;
  lastAlarmText: string;
  /** MAC address or serial number of an AP, or another text. */
  rootCauseObject: string;
}

export interface AlarmOperations {
  /** Without alarms there is no list. */
  alarmList: Operation<
    { venue?: string; ap?: string },
    { numberOfAlarms: number; lastChanged?: Date; alarm?: TreeList<Alarm> }
  >;
  alarmHandling: Operation<
    { venue?: string; ap?: string; alarmId: string; state: string; annotation?: string },
    unknown
  >;
  tenantAlarmClearAction: Operation<{ alarmId: string[] }, unknown>;
}

export interface SupportOperations {
  inviteSupport: Command;
  revokeSupport: Command;
}

export interface TenantOperations {
  getClientByAddress: Unread;
  feedbackAction: Operation<{ visitedPage: string; feedbackText: string }, unknown>;
  getTenantClientsInfo: Operation<PageQuery, ClientPage>;
  findAccountUsers: Operation<{ accountId: string }, unknown>;
  searchDelegatedOrganization: Operation<{ username: string }, unknown>;
}

/** Its live values are those that the tree has from then on. */
export interface ListedAp extends Pick<LiveAp['states'], 'details' | 'radios' | 'lteDetails'> {
  serialNumber: string;
  name: string;
  /** Four digits. */
  statusCode: string;
  venue?: string;
  venueDisplayName: string;
  venueStatusCode: string;
}

export interface MeshAp {
  apSerial: string;
  apName: string;
  upLinkRssi?: string;
  downLinkRssi?: string;
  venue: { id: string; displayName: string };
  signal?: { uplink: string; downlink: string };
}

export interface MeshApPage {
  totalCount: number;
  apMetadata: MeshAp[];
}

export interface ApPage {
  totalCount: number;
  apMetadata: ListedAp[];
}

export interface ApListOperations {
  getApList: Operation<PageQuery, ApPage>;
  getRootAps: Operation<PageQuery, MeshApPage>;
  getMeshAps: Operation<PageQuery & { macAddress?: string }, MeshApPage>;
}

export interface ApGroupListOperations {
  getApGroupStatus: Operation<Record<never, never>, { venue?: { name: string; apGroup: { name: string }[] }[] }>;
}

interface ListedClient extends ClientData {
  macAddress: string;
  hostname: string;
  user?: string;
  ip: string;
  ssid: string;
  bssid: string;
}

export interface ConnectedClient extends ListedClient {
  apMacAddress: string;
  osType: string;
  wlan: string;
  vlan: number;
  rfChannel: number;
  /** Since when it is connected. */
  connectionDuration: Date;
  txBytes: number;
  txPackets: number;
  txPacketsDropped: number;
  rxBytes: number;
  rxPackets: number;
  rssi: number;
  snr: number;
  status: string;
  authMethod: string;
}

export interface HistoricalClient extends ListedClient {
  lastSeen: Date;
  /** Seconds. */
  sessionDuration: number;
}

/** Without clients there may be no list. */
export interface ClientPage {
  totalCount: number;
  clientData?: ConnectedClient[];
}

export interface HistoricalClientPage {
  totalCount: number;
  clientData?: HistoricalClient[];
}

export interface ClientOperations {
  getClientsInfo: Operation<PageQuery, ClientPage>;
  clientsDisconnect: Operation<{ clientList: { apMac: string; mac: string }[] }, unknown>;
}

export interface DelegationOperations {
  requestDelegatedOrganization: Unread;
}

export interface LoggedEvent {
  time: Date;
  eventTypeId: number;
  eventType: string;
  severity: string;
  description: string;
  apName?: string;
  apMac?: string;
  apSerial?: string;
  userName?: string;
  hostname?: string;
  clientMac?: string;
  ssid?: string;
  eventSource?: string;
  ap?: { name: string; model: string; macAddress: string; fwVersion: string };
  client?: { hostname: string; clientName?: string; clientMacAddress: string; ssid: string };
  audit?: { auditSource: string };
}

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
  eventReportQuery: Operation<
    EventQuery,
    { page: number; numberOfPages: number; numberOfEvents: number; event?: TreeList<LoggedEvent> }
  >;
  getHistoricalClientsInfo: Operation<PageQuery, HistoricalClientPage>;
}

/** Numbers in the answers are texts. Without rows there is no list. */
type Report<Row> = Operation<Record<string, unknown>, { numberOfEvents?: string; event?: TreeList<Row> }>;

export interface TrafficPoint {
  time: Date;
  download: string;
  upload: string;
  clientCount: string;
}

export interface ClientSession {
  sessionAssociatedTime: Date;
  sessionEndTime?: Date;
  /** Milliseconds. */
  sessionDuration: number;
  downstreamTransferredBytes: number;
  upstreamTransferredBytes: number;
  /** Name and serial number, with a hyphen between them. */
  connectedApName: string;
}

export interface ReportOperations {
  apTraffic: Report<TrafficPoint>;
  sessionInventory: Report<ClientSession>;
  numberOfUniqueClients: Unread;
  topDeviceManufacturers: Unread;
  topDeviceOs: Unread;
  firstExperienseOfNewClients: Unread;
  numberOfSessions: Unread;
  sessionBytesTransferred: Unread;
  sessionDuration: Unread;
  topClients: Unread;
  throughputEstimateOfClients: Unread;
  topApReboot: Unread;
  topApTopologyChange: Unread;
  avc: Unread;
  historicalStats: Unread;
  clientsTrafficTrend: Unread;
}

/** In place of a user that could not be made. */
interface Refused {
  errMsg?: string;
  errCode?: number;
}

export interface GuestPass {
  commencesOnFirstLogon?: boolean;
  /** Hours. */
  credentialDuration?: number;
  description?: string;
  passwordDeliveryMethod?: string[];
  identity: {
    name: string;
    mobilePhoneNumber?: string;
    emailAddress?: string;
    maxDevicesPerUser?: string;
    accessServicePermissions: { homeWlanServices: { allSsids?: boolean; ssids?: string[]; wlanName: string } };
  };
}

/** Where a member may be null, null is sent and stands for no limit. */
export interface GuestsQuery {
  /** The first page is number 0. */
  page: number;
  query?: string | null;
  /** The earliest that are wanted. */
  creationTimestamp?: string | null;
  expired?: boolean | null;
  guestUserType?: string[];
}

/** A guest as the service keeps them. */
export interface Guest {
  createdBy?: string;
  clientData?: ConnectedClient[];
}

export interface DpsksQuery {
  page?: number;
  query?: string;
  wlanName?: string;
  vlanId?: number;
  expired?: boolean | null;
  sortBy?: string;
  sortDirection?: string;
}

type PageOf<Row> = Row[] & { totalRecords: number };

export interface GuestOperations {
  createGuestPass: Operation<GuestPass[], Refused[]>;
  getGuests: Operation<GuestsQuery & { recordsPerPage: number; excludeGuestUserType: string[] }, PageOf<Guest>>;
  deleteGuests: Operation<string[], unknown>;
  updateGuests: Operation<{ uuid: string; status: string }[], unknown>;
  regenerateGuestPassword: Operation<{ uuid: string; passwordDeliveryMethods: string[] }[], unknown>;
}

export interface DpskUserOrder {
  wlanName: string;
  /** 12 digits. */
  macAddress: string;
  regenerateStrategy?: 'try-create' | 'force-update';
  passphrase?: string;
  name?: string;
  vlanId?: number;
}

export interface DpskUser extends Refused {
  name?: string;
  macAddress: string;
  passphrase: string;
  wlanName: string;
  vlanId?: number;
  creationDate: string;
  expiresDate: string;
}

export interface DpskUserOperations {
  createDpskUser: Operation<DpskUserOrder[], DpskUser[]>;
  getDpsks: Operation<DpsksQuery & { recordsPerPage: number }, PageOf<DpskUser & { network?: NetworkProfile }>>;
  deleteDpsks: Operation<string[], unknown>;
}

export interface VenueOperations {
  softDelete: Command;
  undelete: Command;
  getVenueClientsInfo: Operation<PageQuery, ClientPage>;
}

export interface ApOperations {
  reboot: Command;
  testConnection: Operation<Record<never, never>, { result: string; systemTime: string }>;
  downloadLog: Operation<Record<never, never>, { log: string; result: string }>;
  factoryReset: Command;
  softDelete: Command;
  undelete: Command;
  getApClientsInfo: Operation<PageQuery, ClientPage>;
}

export interface SupportLogOperations {
  uploadSupportLog: Command;
}

/** `data` is the file in base64. */
interface Picture {
  name: string;
  data: string;
}

export interface FloorplanImageOperations {
  upload: Operation<{ name: string; image: Omit<Picture, 'name'> }, unknown>;
}

export interface InstallationPictureOperations {
  upload: Operation<{ image: Picture }, unknown>;
  delete: Command;
}

export interface LogoOperations {
  upload: Operation<{ logo: Picture }, unknown>;
  delete: Command;
}

export interface TopImageListOperations {
  upload: Operation<{ topImage: { name: string; topImage: Picture[] } }, unknown>;
}

export interface TopImageOperations {
  delete: Command;
}

/** Nodes of the tenant that are there for their operations alone. */
export interface OperationNodes {
  adminManagementActions: Node & DelegationOperations;
  alarm: Node & AlarmOperations;
  dpskUser: Node & DpskUserOperations;
  endUser: Node & GuestOperations;
  reports: Node & { analytics: Node & ReportOperations; logging: Node & LoggingOperations };
}

/** What the nodes of the tree can be asked to do, by their place; the empty text is the tenant itself. */
export interface OperationsByPlace {
  '': TenantOperations;
  alarm: AlarmOperations;
  accountAdministration: SupportOperations;
  adminManagementActions: DelegationOperations;
  aps: ApListOperations;
  apGroups: ApGroupListOperations;
  clients: ClientOperations;
  endUser: GuestOperations;
  dpskUser: DpskUserOperations;
  'reports.logging': LoggingOperations;
  'reports.analytics': ReportOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.logo': LogoOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage': TopImageListOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage.*': TopImageOperations;
  'venues.venue.*': VenueOperations;
  'venues.venue.*.floorplans.floorplan.*.image': FloorplanImageOperations;
  'venues.venue.*.aps.ap.*': ApOperations;
  'venues.venue.*.aps.ap.*.installationPicture': InstallationPictureOperations;
  'venues.venue.*.aps.ap.*.troubleshootingActions': SupportLogOperations;
}
