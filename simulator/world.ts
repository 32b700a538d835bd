import type { Clock } from './clock';
import type { LiveState } from './live/live-state';
import type { RoleName, TenantDocument } from './wire/tenant-document';

/** Everything that the simulated service holds. It lives in memory and is made anew at each start and each reset. */
export interface World {
  clock: Clock;
  /** By the moment of the last reset the demo data is laid out: "20 minutes ago" means before this. */
  resetAt: Date;
  accounts: Account[];
  tenants: Map<string, Tenant>;
}

export type RegionName = 'NA' | 'EU';

export interface Tenant {
  id: string;
  region: RegionName;
  /** The regions that its users can choose from; both when not given. */
  offeredRegions?: RegionName[];
  /** "version" in the answer to /server/details. */
  serverVersion: string;
  /** The configuration, with its secrets in clear text. Replies are masked. */
  document: TenantDocument;
  /** What is never configured: AP states, clients, alarms, guests, pictures. */
  live: LiveState;
}

/** A person who can sign in. All share one password. */
export interface Account {
  username: string;
  firstName: string;
  lastName: string;
  /** What one sees by signing in as this person. */
  shows: string;
  /** The region that the sign-in form is sent to where the account has no tenant. */
  signInRegion: RegionName;
  /** The account's tenant in each region that knows the user. */
  homes: Partial<Record<RegionName, string>>;
  /** Roles by tenant, as the user record lists them. */
  roles: Record<string, RoleName[]>;
  isPartner: boolean;
}
