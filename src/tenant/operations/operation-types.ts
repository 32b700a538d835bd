/*
 * Maps places in the tenant tree to the requests that can be sent from them. Operation is the
 * common form of a call, Answered turns a wire answer into what callers read, and Listing swaps
 * the raw list for typed rows. The interfaces for each subject are built from these, and
 * OperationsByPlace ties them to their paths. All of it is types, so nothing here exists at run
 * time and no answer is checked against it.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { ClientData } from '../live/client-data';
import type { LiveAp } from '../live/live-values';
import type { NetworkProfile } from '../tree/tenant-tree';
import type { TreeList } from '../tree/tree-node';
import type { Node, Plain } from '../tree/tree-types';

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

/** An answer as callers read it: with the tree's names, and with dates. */
type Answered<Sent> = Sent extends Wire.DateText
  ? Date
  : Sent extends readonly (infer Item)[]
    ? Answered<Item>[]
    : Sent extends object
      ? { [Name in keyof Plain<Sent>]: Answered<Plain<Sent>[Name]> }
      : Sent;

/** The same for an answer with a list, whose rows callers read in a form of their own. */
type Listing<Sent, List extends string, Rows> = Omit<Answered<Sent>, List> & { [Name in List]?: Rows };

/** No screen sends these yet: what they take and give is known in outline. */
type Unread = Operation<object, unknown>;
/**
 * The argument has no members of its own besides FORCE_ACTION and can be left out. Since the
 * answer is unknown, callers have to narrow it before they can read anything from it.
 */
type Command = Operation<Record<never, never>, unknown>;

/**
 * All members are optional, so an operation that needs more adds it by intersection, as getMeshAps
 * does with macAddress.
 */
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

/**
 * Answered goes through the wire type member by member: a DateText becomes Date, lists and nested
 * objects are converted inside, and other values keep their type.
 */
export interface Alarm extends Answered<Wire.Alarm> {
  id: string;
}

export interface AlarmOperations {
  /**
   * Listing takes alarm out of the converted answer and puts it back as optional, so callers must
   * expect it to be missing even when the request succeeds.
   */
  alarmList: Operation<{ venue?: string; ap?: string }, Listing<Wire.AlarmList, 'alarm', TreeList<Alarm>>>;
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
export interface ListedAp extends Omit<Answered<Wire.ListedAp>, 'radios'>, Pick<LiveAp['states'], 'radios'> {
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
  /**
   * Not the length of apMetadata: enrichMeshData drops rows for APs that the tree doesn't know and
   * leaves this number alone. With a total of 10 and two unknown APs, 8 rows remain and the total
   * is still 10.
   */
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

export type ConnectedClient = Answered<Wire.ConnectedClient> & ClientData;
export type HistoricalClient = Answered<Wire.HistoricalClient> & ClientData;
/**
 * The row type of the wire page can stay unknown, because Listing discards clientData and puts the
 * typed rows in its place.
 */
export type ClientPage = Listing<Wire.ClientPage<unknown>, 'clientData', ConnectedClient[]>;
export type HistoricalClientPage = Listing<Wire.ClientPage<unknown>, 'clientData', HistoricalClient[]>;

export interface ClientOperations {
  getClientsInfo: Operation<PageQuery, ClientPage>;
  clientsDisconnect: Operation<{ clientList: { apMac: string; mac: string }[] }, unknown>;
}

export interface DelegationOperations {
  requestDelegatedOrganization: Unread;
}

export type LoggedEvent = Answered<Wire.LoggedEvent>;

interface EventQuery {
  /** The first page is number 0. */
  page: number;
  /**
   * As pages count from 0, page 2 with 50 records per page covers the 101st to the 150th event.
   */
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
  eventReportQuery: Operation<EventQuery, Listing<Wire.EventPage, 'event', TreeList<LoggedEvent>>>;
  getHistoricalClientsInfo: Operation<PageQuery, HistoricalClientPage>;
}

/**
 * The argument is an open record, so the compiler doesn't check the names of its members. Rows are
 * found under event, whatever the report is about.
 */
type Report<Row> = Operation<Record<string, unknown>, Listing<Wire.Report<unknown>, 'event', TreeList<Row>>>;

export type TrafficPoint = Answered<Wire.TrafficPoint>;
export type ClientSession = Answered<Wire.ClientSession>;

export interface ReportOperations {
  apTraffic: Report<TrafficPoint>;
  sessionInventory: Report<ClientSession>;
  /**
   * From here on the answers are unknown. To give one of them typed rows, replace Unread by Report
   * with a row type, as in the two above.
   */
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

/** Where a user could not be made, this tells why. */
type Refused = Partial<Plain<Wire.RefusedUser>>;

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

/**
 * Unlike in GuestsQuery, page may be left out here, and expired is the only member that may be
 * null.
 */
export interface DpsksQuery {
  page?: number;
  query?: string;
  wlanName?: string;
  vlanId?: number;
  expired?: boolean | null;
  sortBy?: string;
  sortDirection?: string;
}

/**
 * An array with one more property, not a record around an array. length counts the rows at hand,
 * and totalRecords is lost by map, filter, spread and JSON.stringify, so read it before making a
 * copy.
 */
type PageOf<Row> = Row[] & { totalRecords: number };

export interface GuestOperations {
  /**
   * A resolved promise doesn't prove that each pass was made: the rows of the answer can tell of
   * refusals, and all their members are optional.
   */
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

/**
 * Goes through Plain alone and not Answered, so the step that turns a DateText into a Date isn't
 * applied here, unlike in ConnectedClient.
 */
export type DpskUser = Plain<Wire.DpskUser> & Refused;

export interface DpskUserOperations {
  createDpskUser: Operation<DpskUserOrder[], DpskUser[]>;
  /**
   * enrichDpskData looks network up in the tree by wlanName, so it is undefined if no profile has
   * that id.
   */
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
  /**
   * The name stands beside the image and is therefore omitted from it: { name, image: { data } }.
   * A logo keeps its name inside the picture.
   */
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
  /**
   * topImage occurs at two levels: the outer one is a record with a name, the inner one its list
   * of pictures, so one call can carry several.
   */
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
  /**
   * reports has no operations of its own, only its two children have. That is why the map below
   * has keys for 'reports.logging' and 'reports.analytics' but none for reports.
   */
  reports: Node & { analytics: Node & ReportOperations; logging: Node & LoggingOperations };
}

/** What the nodes of the tree can be asked to do, by their place; the empty text is the tenant itself. */
export interface OperationsByPlace {
  '': TenantOperations;
  /**
   * Keys are dotted paths, and an asterisk stands for one element of a list. So upload belongs to
   * the list '…webpagePackage.topImage', while delete belongs to a single picture, whose key ends
   * in '.topImage.*'.
   */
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
