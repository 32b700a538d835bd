import type * as Wire from '../../../simulator/wire/tenant-document';
import type { Edit, Entity, EntityList, Node, Plain, Tree, TreeOf } from './tree-types';
import type { TreeList } from './tree-node';

/** The tenant in memory. Derived members are worked out at each load and after each change. */
export interface Tenant extends TreeOf<Wire.TenantDocument, 'venues' | 'networkProfiles' | 'services'> {
  readonly id: string;
  cloneForUpdate(): Edit<NetworkDocument>;
  create(): Edit<NetworkDocument>;
  venues: Node & { venue: EntityList<Venue, Plain<Wire.Venue>> };
  /** All APs of all venues. */
  aps: Node & { ap: EntityList<Ap, ApData> };
  /** All AP groups of all venues. */
  apGroups: Node & { apGroup: EntityList<ApGroup, ApGroupData> };
  networkProfiles: TreeOf<Wire.TenantDocument['network-profiles'], 'accessNetworkProfile' | 'lteNetworkProfile'> & {
    accessNetworkProfile: EntityList<AccessNetworkProfile, Plain<Wire.AccessNetworkProfile>>;
    lteNetworkProfile: EntityList<LteNetworkProfile, Plain<Wire.LteNetworkProfile>>;
  };
  services: TreeOf<Wire.Services, 'wlanService' | 'lteService'> & {
    wlanService: EntityList<WlanService, Plain<Wire.WlanService>>;
    lteService: EntityList<LteService, Plain<Wire.LteService>>;
  };
}

/** A network as it is saved at once: each list holds its one entity. */
export type NetworkDocument = Partial<Plain<Wire.TenantDocument>>;

/** Name and display name of what an entity belongs to; both empty when it belongs to none. */
export interface Link {
  name: string;
  displayName: string;
}

export interface Venue
  extends TreeOf<Wire.Venue, 'aps' | 'apGroups' | 'tenantServicesRefs'>, Entity<Plain<Wire.Venue>> {
  aps: Node & { ap: EntityList<Ap, ApData> };
  apGroups: Node & { apGroup: EntityList<ApGroup, ApGroupData> };
  tenantServicesRefs: Node & {
    accessServiceProfileRef: EntityList<AccessServiceProfileRef, AccessServiceProfileRefData>;
    lteNetworkProfileRef: EntityList<LteNetworkProfileRef, { name: string }>;
  };
  apsCount: number;
  /** Networks that are on here. */
  networksCount: number;
  /** False once 7 networks are on for all APs. */
  canHaveMoreWlans: boolean;
}

/** On new APs and edit copies `venue` says where the AP belongs; it is never sent. */
export type ApData = Plain<Wire.Ap> & { venue?: Link; apGroup?: Link };

export interface Ap extends TreeOf<Wire.Ap>, Entity<ApData> {
  venue: Link;
  apGroup: Link;
}

export type ApGroupData = Plain<Wire.ApGroup> & { venue?: Link };

export interface ApGroup extends TreeOf<Wire.ApGroup>, Entity<ApGroupData> {
  venue: Link;
  /** Networks that reach the group. */
  networksCount: number;
}

/** `venue` tells the tree where the reference belongs; it is never sent. */
export type AccessServiceProfileRefData = Plain<Wire.AccessServiceProfileRef> & { venue?: Link };

export interface AccessServiceProfileRef
  extends TreeOf<Wire.AccessServiceProfileRef>, Entity<AccessServiceProfileRefData> {}

/** The service lists plain names; the tree holds a record for each. */
export interface LteNetworkProfileRef extends Entity<{ name: string }> {
  name: string;
}

export interface AccessNetworkProfile
  extends TreeOf<Wire.AccessNetworkProfile>, Entity<Plain<Wire.AccessNetworkProfile>> {}

export interface LteNetworkProfile extends TreeOf<Wire.LteNetworkProfile>, Entity<Plain<Wire.LteNetworkProfile>> {}

/** Where a network is on. */
interface Reach {
  isAdvertised: boolean;
  venues: Venue[];
  aps: Ap[];
}

export interface WlanService extends TreeOf<Wire.WlanService>, Entity<Plain<Wire.WlanService>>, Reach {
  type: 'wifi';
}

export interface LteService extends TreeOf<Wire.LteService>, Entity<Plain<Wire.LteService>>, Reach {
  type: 'lte';
}

export type RadiusConnector = TreeOf<Wire.RadiusConnector> &
  Entity<Plain<Wire.RadiusConnector>> & {
    /** The profiles of the networks that use the connector. */
    wlans: AccessNetworkProfile[];
  };

export type Administrator = Tree<Wire.Administrator>;
export type Floorplans = TreeList<Tree<Wire.Floorplan>>;
