/**
 * The configuration of one tenant as it travels between the app and the cloud service.
 * The app derives the types of its tree in memory from these, so that both sides can't drift apart.
 * Optional members may be absent from a document; "not set" is always absence, never an empty text.
 */

export type ProductType = 'wifi' | 'lte' | 'switch';
/**
 * A closed list. Accounts in the simulated world take their roles from it too, so a new role must
 * be added here before either side can use it.
 */
export type RoleName = 'primary-admin' | 'admin' | 'user' | 'office-admin' | 'support' | 'read-only';
/**
 * The bands are texts: the number 5 doesn't fit, "5" does.
 */
export type RadioBand = 'both' | '2.4' | '5';

/**
 * Most lists sit one level down, under a singular member: the venues are at venues.venue, the APs
 * of a venue at aps.ap. What belongs together across branches is tied by texts in members ending
 * in "-ref". The compiler can't tell whether such a reference leads anywhere, so whoever renames
 * or removes an entry has to look after those that point to it.
 */
export interface TenantDocument {
  name: string;
  'account-control'?: { 'product-types'?: ProductType[]; maintenance?: boolean };
  'account-information': AccountInformation;
  'account-administration'?: { 'delegated-to-customer-support-timestamp'?: string };
  /**
   * Required at both levels: a tenant without venues has { venue: [] }.
   */
  venues: { venue: Venue[] };
  'network-profiles': {
    'access-network-profile-venue-count-limit'?: number;
    'access-network-profile': AccessNetworkProfile[];
    'lte-network-profile'?: LteNetworkProfile[];
  };
  services: Services;
  'tenant-supplied-services': { 'auxiliary-access-services': TenantSuppliedServices };
}

/**
 * The user record takes the company's name from "full-name" here.
 */
export interface AccountInformation {
  'full-name': string;
  'is-a-var': boolean;
  'is-migrated-to-teza'?: boolean;
  'private-account-of-swu'?: string;
  admin: Administrator[];
  'notification-endpoints'?: {
    email?: EmailEndpoint[];
    sms?: SmsEndpoint[];
    'mobile-push'?: MobilePushEndpoint[];
  };
  'support-account'?: {
    'delegated-roles'?: { 'delegated-to'?: DelegatedTo[]; 'delegated-from'?: DelegatedFrom[] };
  };
}

/**
 * Just the username is certain. Code that shows a name needs an answer for when both parts of it
 * are absent.
 */
export interface Administrator {
  username: string;
  firstname?: string;
  lastname?: string;
  'swu-id'?: string;
  region?: string;
  'detail-level'?: string;
  'date-format'?: string;
  timezone?: string;
  'admin-status'?: string;
  'local-roles'?: string[];
  'password-salted-hash'?: string;
  /**
   * The two branches differ in shape: "tenant" has one list of roles, "delegated" one entry for
   * each role given. For example { tenant: { roles: ["admin"] }, delegated: [{ name: "t2", roles:
   * "read-only" }] }.
   */
  roles?: { tenant?: { roles: RoleName[] }; delegated?: DelegatedRole[] };
}

/** What an administrator may do in another tenant. */
export interface DelegatedRole {
  name: string;
  /**
   * A single role in spite of the plural, so looping over it would give letters.
   */
  roles: RoleName;
  created?: string;
  'last-modified'?: string;
  'is-authorized'?: boolean;
}

export interface EmailEndpoint {
  address: string;
  enable?: boolean;
  /**
   * A text, as in SmsEndpoint, whereas MobilePushEndpoint has a boolean under the same name. Code
   * shared by the three must not compare it with true.
   */
  activated?: string;
}

export interface SmsEndpoint {
  'mobile-phone-number': string;
  enable?: boolean;
  activated?: string;
}

export interface MobilePushEndpoint {
  'device-token': string;
  'application-name': string;
  platform: 'GCM' | 'APNS';
  'device-id': string;
  activated?: boolean;
  enable?: boolean;
}

/**
 * The other direction is DelegatedFrom. The two have just the id, the name and the invitation's
 * status in common, and of these the id alone is required.
 */
export interface DelegatedTo {
  'account-id': string;
  'account-name'?: string;
  'tenant-unique-name'?: string;
  created?: string;
  'last-modified'?: string;
  'invitation-status'?: string;
}

export interface DelegatedFrom {
  'account-id': string;
  'account-name'?: string;
  'invitation-status'?: string;
  'delegated-by'?: string;
  /** Only on trial accounts. */
  'var-swu-id'?: string;
}

/**
 * A venue contains its APs, groups and floor plans, but merely refers to its networks. Taking a
 * venue out of the document takes its APs along and leaves the network profiles in place.
 */
export interface Venue {
  name: string;
  'display-name': string;
  description?: string;
  timezone?: string;
  'street-address'?: StreetAddress;
  'geocoded-address'?: GeoCoordinates;
  'mesh-options'?: { enabled: boolean };
  'lte-configuration'?: { 'timing-master-ap-ref'?: string };
  'ap-radio-customization'?: VenueRadioCustomization;
  'ap-models'?: { 'ap-model'?: ApModel[] };
  'ap-groups'?: { 'ap-group'?: ApGroup[] };
  /**
   * Both levels may be absent, so it is read as aps?.ap ?? []. The same goes for the groups,
   * models and floor plans.
   */
  aps?: { ap?: Ap[] };
  floorplans?: { floorplan?: Floorplan[] };
  'tenant-services-refs'?: {
    'access-service-profile-ref'?: AccessServiceProfileRef[];
    'lte-network-profile-ref'?: string[];
  };
}

/**
 * Any part may be absent; joining them into one line means skipping the undefined ones.
 */
export interface StreetAddress {
  A1?: string;
  A2?: string;
  A3?: string;
  HNO?: string;
  'country-code'?: string;
  primaryRoadName?: string;
  zip?: string;
}

/** Decimal texts. */
export interface GeoCoordinates {
  latitude?: string;
  longitude?: string;
}

export interface ChannelSelection {
  method?: string;
  'scan-interval'?: number;
  'channel-change-interval'?: number;
}

/**
 * What both bands have in common. The lists of allowed channels are added where this is used,
 * since they differ between venues and APs.
 */
interface RadioParameters {
  'channel-bandwidth'?: string;
  txPower?: string;
}

/**
 * The parameter is the part of the 5 GHz settings in which a venue and an AP differ. The 2.4 GHz
 * settings are the same for both, so a change to them here reaches both exported types.
 */
interface RadioCustomization<Radio5G> {
  'channel-selection-mode-2.4G'?: ChannelSelection;
  'channel-selection-mode-5G'?: ChannelSelection;
  'radio-2.4G-params'?: RadioParameters & { 'allowed-channel-list'?: number[] };
  'radio-5G-params'?: RadioParameters & Radio5G;
}

/**
 * A venue has separate 5 GHz lists for indoors and outdoors, an AP has one list under another
 * name. Settings can't be copied from the venue to an AP without choosing between the two.
 */
export type VenueRadioCustomization = RadioCustomization<{
  'allowed-indoor-channel-list'?: number[];
  'allowed-outdoor-channel-list'?: number[];
}>;

export type ApRadioCustomization = RadioCustomization<{ 'allowed-channel-list'?: number[] }> & {
  'enabled-radios'?: string;
};

export interface ApModel {
  'model-name': string;
  'enable-poe-out'?: boolean;
  'lan-port'?: LanPort[];
}

/**
 * Used twice: for a model within a venue, and for a single AP under its "lan-ports".
 */
export interface LanPort {
  'lan-name': string;
  enabled?: boolean;
  'port-type'?: string;
  /**
   * One number, while "vlan-members" beside it is a text.
   */
  vlanId?: number;
  'vlan-members'?: string;
  'ethernet-profile-name'?: string;
}

/**
 * Members are listed by serial number alone; the APs themselves stay in the venue's aps. Moving an
 * AP to another group therefore changes two member lists and not the AP.
 */
export interface ApGroup {
  name: string;
  'display-name': string;
  description?: string;
  'ap-members'?: { 'serial-number': string }[];
}

export interface Ap {
  /** 12 digits; "29" as the fifth and sixth marks an LTE AP. */
  'serial-number': string;
  /**
   * Has no "switch", unlike ProductType. Where it is absent the serial number still tells:
   * 123429000001 has "29" as its fifth and sixth digits and is an LTE AP.
   */
  type?: 'wifi' | 'lte';
  'provisioning-data'?: { name?: string };
  tag?: string[];
  'soft-deletion-timestamp'?: string | null;
  /**
   * The description is in here, but the AP's name is under "provisioning-data"; either branch may
   * be absent without the other.
   */
  metadata?: {
    description?: string;
    'location-info'?: {
      'pixel-location'?: PixelLocation;
      'geospatial-location'?: { datum?: string; 'geo-coordinates'?: GeoCoordinates };
    };
  };
  'ap-radio-customization'?: ApRadioCustomization;
  'bonjour-policy-rules'?: BonjourPolicyRule[];
  'lte-customization'?: {
    'req-admin-state'?: string;
    'cell-id'?: string;
    'is-timing-master'?: boolean;
    'timing-role'?: 'Internal Clock' | 'External Source';
  };
  'installation-picture'?: { name?: string };
  'lan-ports'?: { 'enable-poe-out'?: boolean; 'lan-port'?: LanPort[] };
}

/** On the fixed grid of 8000 by 4000; 10000 or absent means not placed. */
export interface PixelLocation {
  'floor-name'?: string;
  'x-loc'?: number;
  'y-loc'?: number;
}

export interface BonjourPolicyRule {
  name: string;
  enable?: boolean;
  'bridge-service'?: string;
  'from-vlan'?: number;
  'to-vlan'?: number;
  protocol?: string;
}

export interface Floorplan {
  name: string;
  'display-name': string;
  'floor-number'?: number;
  image?: { uri?: string };
  'calibration-points'?: { 'calibration-point1'?: CalibrationPoint; 'calibration-point2'?: CalibrationPoint };
}

/**
 * Ties a spot on the plan to a spot on the earth. It takes two such points to work out scale and
 * direction, so a plan with one of them, or with a point lacking either half, can't be calibrated.
 */
export interface CalibrationPoint {
  'geo-coordinates'?: GeoCoordinates;
  'x-loc'?: number;
  'y-loc'?: number;
}

/** A network that is on at a venue. */
export interface AccessServiceProfileRef {
  'service-profile-ref': string;
  /** Absent or without a day: always on. */
  'schedule-service'?: ScheduleService;
  'wlan-ap-groups-mapping'?: WlanApGroupsMapping;
}

/**
 * As no day means always on, an empty list of days doesn't switch the network off.
 */
export interface ScheduleService {
  'day-of-week'?: ScheduleDay[];
}

export interface ScheduleDay {
  day: string;
  interval?: ScheduleInterval[];
}

export interface ScheduleInterval {
  'interval-num': number;
  'local-start-time': string;
  'local-stop-time': string;
}

/** Either "all-aps-radio" alone, or the members for single groups. */
export interface WlanApGroupsMapping {
  'all-aps-radio'?: RadioBand;
  'not-assigned-aps'?: boolean;
  'not-assigned-aps-radio'?: RadioBand;
  'not-assigned-aps-vlan'?: number;
  'ap-groups'?: { 'ap-group': string; radio?: RadioBand; vlan?: number }[];
}

/** The references are present only when they are set: screens decide by their presence. */
export interface AccessNetworkProfile {
  name: string;
  'display-name': string;
  'access-service-ref': string;
  'onboarding-wlan-binding-ref'?: string;
  'connector-to-subscriber-portal-ref'?: string;
  'access-service-to-local-networking-connector'?: string;
  'dns-override-service-ref'?: string;
  'auxiliary-access-service'?: {
    'auxiliary-access-service-ref'?: string;
    'auxiliary-accounting-service-ref'?: string;
    'guest-access-portal-service-ref'?: string;
    'dpsk-wlan-service-ref'?: string;
    'schedule-service-ref'?: string;
  };
}

/**
 * The plain counterpart of AccessNetworkProfile. Venues refer to it by a bare text in
 * "lte-network-profile-ref", with neither a schedule nor a mapping to groups.
 */
export interface LteNetworkProfile {
  name: string;
  'display-name': string;
  'lte-service-ref': string;
}

/**
 * The lists of WLAN services and the object of auxiliary services are required, even if empty.
 * That object has the same name as the one under "tenant-supplied-services" but other contents:
 * portals and DPSK services here, RADIUS servers and subscriber portals there.
 */
export interface Services {
  'wlan-service': WlanService[];
  'lte-service'?: LteService[];
  'recovery-service'?: { 'recovery-wlan-psk'?: string };
  'auxiliary-access-services': {
    'guest-access-portal-service'?: GuestAccessPortalService[];
    'dpsk-wlan-service'?: DpskWlanService[];
  };
  'access-service-to-local-networking-connectors'?: {
    'wlan-service-to-local-networking-connector'?: LocalNetworkingConnector[];
  };
}

/**
 * Type, security and keys are independent members here. The compiler accepts "WPA2-Personal"
 * without a passphrase, or a WEP key on an open network, so such rules have to be kept by the code
 * that builds or checks a service.
 */
export interface WlanService {
  name: string;
  'display-name': string;
  description?: string;
  /**
   * What clients see in the air; it is separate from both names and may differ from them.
   */
  ssid: string;
  enabled?: boolean;
  vlanId?: number;
  'wlan-type': 'public' | 'private' | 'private-guest' | 'onboarding' | 'dpsk';
  'wlan-security': 'Open' | 'Open-CaptivePortal' | 'WPA2-Personal' | 'WPA-Personal' | 'WEP' | 'WPA2-Enterprise';
  'psk-passphrase'?: string;
  'psk-passphrase-clear'?: string;
  'wep-key-104'?: string;
  'enable-mac-address-authentication'?: boolean;
  'bypassCP-using-macAddress-authentication'?: boolean;
  'bypass-cna'?: boolean;
  'dot11u-access-network-type'?: string;
  'guest-captive-portal'?: string;
  'wispr-aaa'?: { auth?: string; acct?: string };
  'basic-network-customization'?: { 'dataplane-type'?: string };
  'captive-portal'?: CaptivePortal;
  'advanced-customization'?: AdvancedCustomization;
}

/** Times in minutes, as texts. */
export interface CaptivePortal {
  'session-timeout'?: string;
  'grace-period'?: string;
  'cp-reauthentication-interval'?: string;
  'start-page'?: string;
  'walled-garden-whitelist'?: { domain?: string[] };
  'external-portal'?: string;
  'external-portal-nbi-password'?: string;
}

/**
 * Several limits come as a number or as a text and need converting before they are compared: as
 * texts, "10" is less than "9". The limits per user are texts throughout, and "client-isolation"
 * is a number, not a boolean.
 */
export interface AdvancedCustomization {
  'hide-ssid'?: boolean;
  'client-isolation'?: number;
  'max-clients-onWlan-perRadio'?: number | string;
  /**
   * Spelled without hyphens, unlike its neighbours. The names are those of the transmitted
   * document, so evening them out would break the exchange.
   */
  enableBandBalancing?: boolean;
  'client-load-balancing-enable'?: boolean;
  'force-mobile-device-dhcp'?: boolean;
  'total-uplinkRateLimiting'?: number | string;
  'total-downlinkRateLimiting'?: number | string;
  'user-uplinkRateLimiting'?: string;
  'user-downlinkRateLimiting'?: string;
  'user-traffic-policy'?: UserTrafficPolicy;
  'radio-customization'?: {
    'rf-band-usage'?: string;
    'phy-type-constraint'?: string;
    'bss-minimum-phy-rate'?: string;
    'management-frame-minimum-phy-rate'?: string;
  };
}

export interface UserTrafficPolicy {
  name?: string;
  'default-access'?: string;
  enabled?: boolean;
  rules?: TrafficRule[];
}

export interface TrafficRule {
  id?: string;
  /**
   * A text: sorted as such, "10" comes before "2".
   */
  priority?: string;
  description?: string;
  protocol?: string;
  access?: string;
  destination?: TrafficEndPoint;
  source?: TrafficEndPoint;
}

/**
 * There is room for a single address or a subnet with its mask, and for one port or a range such
 * as "8000" to "8080". The type doesn't keep the forms apart, so a reader has to look which
 * members are set.
 */
export interface TrafficEndPoint {
  ip?: string;
  'subnet-network-address'?: string;
  'subnet-mask'?: string;
  port?: string;
  'min-port'?: string;
  'max-port'?: string;
}

export interface LteService {
  name: string;
  'display-name': string;
  description?: string;
  /**
   * Being a text it keeps leading zeros: "00101" would become 101 as a number.
   */
  plmnid?: string;
  tac?: string;
  'group-id'?: string;
  'mme-ip-address'?: string[];
  'sec-gw-ip-address'?: string[];
  'enable-lte-tunnel'?: boolean;
  'phy-cell-id-min'?: number;
  'phy-cell-id-max'?: number;
}

/**
 * A missing type is a valid state that marks a guest pass network, so a switch over the three
 * kinds needs a branch for undefined.
 */
export interface GuestAccessPortalService {
  name: string;
  'ui-name'?: string;
  description?: string;
  /** Absent on guest pass networks. */
  type?: 'guest-defined-credential' | 'anonymous' | 'host-confirmation';
  'identity-provider-ref'?: string[];
  'self-service-enabled'?: boolean;
  'sponsored-guest-access-enabled'?: boolean;
  /** A number where hosts approve of their guests. */
  'max-devices-per-user'?: string | number;
  'credential-duration'?: number;
  'enable-sms-login'?: boolean;
  'password-delivery-method-choice'?: string;
  'reauthorization-delay'?: number;
  'reauthorization-delay-till-midnight'?: boolean;
  'host-domain'?: string[];
  'duration-choice'?: string[];
  'external-identity-provider'?: ExternalIdentityProvider[];
  'webpage-package'?: WebpagePackage;
}

/**
 * May carry a secret. The simulator holds it in clear text, so a document must go through masking
 * before it is sent.
 */
export interface ExternalIdentityProvider {
  name: string;
  source?: 'vantel' | 'tenant';
  'oauth-authentication-service'?: { 'app-id'?: string; secret?: string };
}

export interface WebpagePackage {
  title?: string;
  'language-code'?: string;
  'welcome-message'?: string;
  'tag-line'?: string;
  'terms-and-conditions'?: { content?: string };
  'reauthorization-page'?: Record<string, unknown>;
  'advert-pic'?: string;
  'background-image'?: string;
  logo?: { name?: string };
  'top-image'?: { name: string; description?: string; image?: { name?: string } }[];
}

export interface DpskWlanService {
  name: string;
  'passphrase-length'?: number;
  'passphrase-format'?: string;
  'passphrase-expiration'?: string;
}

export interface LocalNetworkingConnector {
  name: string;
  'access-vlanId'?: number;
  description?: string;
}

export interface TenantSuppliedServices {
  'connector-to-authentication-service'?: RadiusConnector[];
  'connector-to-accounting-service'?: RadiusConnector[];
  'connector-to-subscriber-portal'?: SubscriberPortalConnector[];
}

/**
 * Serves both authentication and accounting. The first server is required; the second has the same
 * shape and may be absent.
 */
export interface RadiusConnector {
  name: string;
  description?: string;
  'server-info': RadiusServer;
  'secondary-server-info'?: RadiusServer;
}

export interface RadiusServer {
  'ip-address': string;
  /**
   * A number, whereas the ports in TrafficEndPoint are texts.
   */
  port: number;
  'shared-secret': string;
}

export interface SubscriberPortalConnector {
  name: string;
  'display-name'?: string;
  description?: string;
  url?: string;
}
