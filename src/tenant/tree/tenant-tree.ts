import type * as Wire from '../../../simulator/wire/tenant-document';
import type { NetworkType } from '../../reference/network-type';
import type { Edited } from '../entities/entity-records';
import type { Live, LiveAp, LiveNetwork, LivePicture, LiveTenant, LiveVenue, Refreshable } from '../live/live-values';
import type {
  Edit,
  Entity,
  EntityList,
  EntityListOf,
  EntityOf,
  EntityPart,
  EntityPartOf,
  Node,
  Plain,
  TenantWideList,
  Tree,
  TreeOf,
  With,
} from './tree-types';
import type { TreeList } from './tree-node';
import type {
  ApGroupListOperations,
  ApListOperations,
  ApOperations,
  InstallationPictureOperations,
  SupportLogOperations,
} from '../operations/ap-operations';
import type { ClientOperations } from '../operations/client-operations';
import type { FloorplanImageOperations, VenueOperations } from '../operations/venue-operations';
import type {
  LogoOperations,
  TopImageListOperations,
  TopImageOperations,
} from '../operations/portal-picture-operations';
import type { OperationNodes } from '../operations/operations-by-place';
import type { SupportOperations, TenantOperations } from '../operations/account-operations';

/** The tenant in memory. Derived members are worked out at each load and after each change. */
export interface Tenant
  extends
    TreeOf<
      Wire.TenantDocument,
      | 'accountAdministration'
      | 'accountInformation'
      | 'networkProfiles'
      | 'services'
      | 'tenantSuppliedServices'
      | 'venues'
    >,
    LiveTenant,
    TenantOperations,
    OperationNodes {
  readonly id: string;
  accountAdministration: EntityPartOf<
    NonNullable<Wire.TenantDocument['account-administration']>,
    '_accountAdministrationModel'
  > &
    SupportOperations & { delegatedToCustomerSupport: Live<{ delegatedToCustomerSupport: boolean }> };
  accountInformation: AccountInformation;
  clients: LiveTenant['clients'] & ClientOperations;
  cloneForUpdate(): Edit<Edited<'_tenantModel'>>;
  create(): Edit<Edited<'_tenantModel'>>;
  venues: Node & Refreshable & { venue: EntityList<Venue, '_venueModel'> & Refreshable };
  /** All APs of all venues. */
  aps: ApListOperations & Node & { ap: TenantWideList<Ap, '_apModel'> & Refreshable };
  /** All AP groups of all venues. */
  apGroups: ApGroupListOperations & Node & { apGroup: TenantWideList<ApGroup, '_apGroupModel'> };
  networkProfiles: TreeOf<Wire.TenantDocument['network-profiles'], 'accessNetworkProfile' | 'lteNetworkProfile'> & {
    accessNetworkProfile: EntityList<AccessNetworkProfile, '_accessNetworkProfileModel'>;
    lteNetworkProfile: EntityList<LteNetworkProfile, '_lteNetworkProfileModel'>;
  };
  services: Services;
  tenantSuppliedServices: Node & {
    auxiliaryAccessServices: Node & {
      connectorToAccountingService: EntityList<RadiusConnector, '_connectorToAccountingServiceModel'> & Refreshable;
      connectorToAuthenticationService: EntityList<RadiusConnector, '_connectorToAuthServiceModel'> & Refreshable;
      connectorToSubscriberPortal: EntityListOf<Wire.SubscriberPortalConnector, '_connectorToSubscriberPortalModel'>;
    };
  };
}

export interface AccountInformation extends TreeOf<
  Wire.AccountInformation,
  'admin' | 'notificationEndpoints' | 'supportAccount'
> {
  admin: EntityList<Administrator, '_administratorModel'>;
  notificationEndpoints: Node & {
    email: EntityListOf<Wire.EmailEndpoint, '_emailNotificationModel'>;
    mobilePush: TreeList<Tree<Wire.MobilePushEndpoint> & { readonly id: string }>;
    sms: EntityListOf<Wire.SmsEndpoint, '_smsNotificationModel'>;
  };
  supportAccount: Node & {
    delegatedRoles: Node & {
      delegatedFrom: TreeList<EntityOf<Wire.DelegatedFrom, '_PartnerDelegatedFromModel'>>;
      delegatedTo: EntityListOf<Wire.DelegatedTo, '_PartnerModel'>;
    };
  };
}

export interface Services extends Node {
  accessServiceToLocalNetworkingConnectors: Node & {
    wlanServiceToLocalNetworkingConnector: EntityListOf<
      Wire.LocalNetworkingConnector,
      'accessServiceToLocalNetworkingConnectorModel'
    >;
  };
  auxiliaryAccessServices: Node & {
    dpskWlanService: EntityListOf<Wire.DpskWlanService, '_dpskWlanServiceModel'>;
    guestAccessPortalService: EntityList<GuestAccessPortalService, '_guestAccessServiceModel'>;
  };
  lteService: EntityList<LteService, '_lteModel'>;
  /** Each Wi-Fi network as a whole. */
  networkProfileService: TreeList<NetworkProfile>;
  recoveryService: EntityPartOf<NonNullable<Wire.Services['recovery-service']>, '_recoveryServiceModel'> & {
    /** Only together with a passphrase. Its refresh puts clear text in the passphrase's place. */
    recoveryWlanPskClear?: Node & Refreshable;
  };
  wlanService: EntityList<WlanService, '_wlanModel'>;
}

/** A network as it is saved at once: each list holds its one entity. */
export type NetworkDocument = Partial<Omit<Plain<Wire.TenantDocument>, 'services'>> & {
  services?: Partial<Plain<Wire.Services>>;
};

/** Name and display name of what an entity belongs to; both empty when it belongs to none. */
export interface Link {
  name: string;
  displayName: string;
  /** Of a venue, once its state was refreshed. */
  statusCode?: string;
}

type VenueRecord = With<Tree<Wire.Venue>, 'apRadioCustomization' | 'geocodedAddress' | 'meshOptions'>;

export interface Venue
  extends
    Omit<VenueRecord, 'aps' | 'apGroups' | 'floorplans' | 'tenantServicesRefs'>,
    Entity<'_venueModel'>,
    LiveVenue,
    VenueOperations {
  aps: Pick<EntityPart<'_venueApModel'>, 'cloneForUpdate' | 'getServerPath'> &
    Node & { ap: EntityList<Ap, '_apModel'> & Refreshable };
  apGroups: Node & { apGroup: EntityList<ApGroup, '_apGroupModel'> };
  tenantServicesRefs: Node & {
    accessServiceProfileRef: EntityList<AccessServiceProfileRef, '_accessServiceProfileRefModel'>;
    lteNetworkProfileRef: TreeList<LteNetworkProfileRef> & EntityPart<'_lteNetworkProfileRefModel'>;
  };
  floorplans: Node & Refreshable & { floorplan: EntityList<Floorplan, '_floorplanModel'> };
  /** City and street; absent without an address. */
  venueStreetAddress?: string;
  /** The name of its country; absent without an address. */
  venueCountry?: string;
  apsCount: number;
  /** Networks that are on here. */
  networksCount: number;
  /** False once 7 networks are on for all APs. */
  canHaveMoreWlans: boolean;
}

export type Floorplan = EntityOf<Wire.Floorplan, '_floorplanModel'> & {
  image: Node & LivePicture & FloorplanImageOperations;
};

/** Of an AP: its place on a floor plan is always there to be written into, and empty while the AP has none. */
type Placed<Metadata extends { locationInfo?: { pixelLocation?: unknown } }> = Omit<Metadata, 'locationInfo'> & {
  locationInfo: With<NonNullable<Metadata['locationInfo']>, 'pixelLocation'>;
};

/** On new APs and edit copies `venue` says where the AP belongs; it is never sent. */
export type ApData = Omit<Plain<Wire.Ap>, 'metadata'> & {
  metadata: Placed<NonNullable<Plain<Wire.Ap>['metadata']>>;
  venue?: Link;
  apGroup?: Link;
  bonjourServicesEnabled?: boolean;
};

export interface Ap
  extends
    Omit<With<Tree<Wire.Ap>, 'bonjourPolicyRules' | 'tag'>, 'installationPicture' | 'metadata'>,
    Entity<'_apModel'>,
    LiveAp,
    ApOperations {
  installationPicture: LiveAp['installationPicture'] & InstallationPictureOperations;
  metadata: Placed<NonNullable<Tree<Wire.Ap>['metadata']>>;
  venue: Link;
  apGroup: Link;
  troubleshootingActions: Node & SupportLogOperations;
}

export type ApGroupData = Plain<Wire.ApGroup> & { venue?: Link };

export interface ApGroup extends TreeOf<Wire.ApGroup, 'apMembers'>, Entity<'_apGroupModel'> {
  /** With the names of the APs, where they have one. */
  apMembers: TreeList<Node & { readonly id: string; serialNumber: string; name?: string }>;
  venue: Link;
  /** Networks that reach the group. */
  networksCount: number;
}

export type AccessServiceProfileRefData = Plain<Wire.AccessServiceProfileRef>;

export interface AccessServiceProfileRef
  extends
    TreeOf<Wire.AccessServiceProfileRef, 'scheduleService' | 'wlanApGroupsMapping'>,
    Entity<'_accessServiceProfileRefModel'> {
  scheduleService: EntityPartOf<Wire.ScheduleService, '_scheduleServiceModel'>;
  wlanApGroupsMapping: EntityPartOf<Wire.WlanApGroupsMapping, '_wlanApGroupsMappingModel'>;
}

/** The service lists plain names; the tree holds a record for each. There is at most one at a venue. */
export interface LteNetworkProfileRef extends Node {
  readonly id: string;
  name: string;
}

export interface AccessNetworkProfile extends TreeOf<Wire.AccessNetworkProfile>, Entity<'_accessNetworkProfileModel'> {}

export interface LteNetworkProfile extends TreeOf<Wire.LteNetworkProfile>, Entity<'_lteNetworkProfileModel'> {}

/** What lists show of a network, whatever its kind. */
interface ListedNetwork {
  /** Its SSID, or the PLMN id of an LTE network. */
  networkId: string;
  /** Where it is on. */
  isAdvertised: boolean;
  venues: Venue[];
  aps: Ap[];
}

export interface WlanService
  extends
    With<TreeOf<Wire.WlanService, 'pskPassphraseClear'>, 'advancedCustomization'>,
    Entity<'_wlanModel'>,
    LiveNetwork,
    ListedNetwork {
  type: 'wifi';
  wlanNetworkType: NetworkType;
}

export interface LteService extends TreeOf<Wire.LteService>, Entity<'_lteModel'>, ListedNetwork {
  type: 'lte';
  wlanNetworkType: NetworkType.Unknown;
}

export interface RadiusConnector
  extends
    With<Tree<Wire.RadiusConnector>, 'secondaryServerInfo'>,
    Entity<'_connectorToAuthServiceModel' | '_connectorToAccountingServiceModel'> {
  /** The profiles of the networks that use the connector. */
  wlans: TreeList<AccessNetworkProfile>;
}

export interface GuestAccessPortalService
  extends TreeOf<Wire.GuestAccessPortalService, 'webpagePackage'>, Entity<'_guestAccessServiceModel'> {
  webpagePackage: EntityPartOf<Omit<Wire.WebpagePackage, 'logo' | 'top-image'>, '_webpagePackage'> & {
    logo: Node & LivePicture & LogoOperations;
    /** Holds the banner, where there is one. */
    topImage: TreeList<Node & TopImageOperations & { name: string; image?: LivePicture }> & TopImageListOperations;
  };
}

/** A Wi-Fi network with the records that make it up; which there are depends on the type of network. */
export interface NetworkProfile {
  /** The name of its access network profile. */
  readonly id: string;
  name: string;
  wlanService?: WlanService;
  networkTypeIdentifier: NetworkType;
  guestAccessPortalService?: GuestAccessPortalService;
  dpskWlanService?: EntityOf<Wire.DpskWlanService, '_dpskWlanServiceModel'>;
  auxiliaryAccessServiceRef?: string;
  wlanServiceOnboarding?: WlanService;
  connectorToSubscriberPortalUrl?: string;
}

export interface Administrator extends TreeOf<Wire.Administrator, 'roles'>, Entity<'_administratorModel'> {
  roles: Node & {
    tenant?: Tree<{ roles: Wire.RoleName[] }>;
    delegated: EntityListOf<Wire.DelegatedRole, '_PartnerDelegatedModel'>;
  };
}
