/*
 * Assembles a tenant document from its account, venues and network families. A family keeps a
 * network's records together while the demo code works with them; the document wants them sorted
 * by type, so the families are taken apart here. The records stay linked through their names,
 * which are copied unchanged.
 */
import type {
  AccountInformation,
  Administrator,
  LteNetworkProfile,
  LteService,
  ProductType,
  RoleName,
  TenantDocument,
} from '../wire/tenant-document';
import type { NetworkFamily } from './networks';

/**
 * Venues arrive in their final form, whereas networks are still families.
 */
type Contents = Pick<TenantDocument, 'venues'> & {
  networks: NetworkFamily[];
  /**
   * Spread ahead of the subscriber portals, so a portal list given here would be replaced by the
   * one collected from the networks.
   */
  connectors?: TenantDocument['tenant-supplied-services']['auxiliary-access-services'];
  recoveryPassphrase?: string;
  lteServices?: LteService[];
};

/** Puts one tenant together: each network's records go to the lists that they belong to. */
export function tenantDocument(
  id: string,
  products: ProductType[],
  account: AccountInformation,
  { venues, networks, connectors, recoveryPassphrase, lteServices }: Contents,
): TenantDocument {
  // The optional records are collected with flatMap and an empty array as fallback, so a network
  // without one adds nothing, not an undefined entry. An onboarding service follows directly after
  // the service of its network. The DPSK and portal lists are present even when empty, while the
  // LTE and recovery keys appear only when given.
  return {
    name: id,
    'account-control': { 'product-types': products, maintenance: false },
    'account-information': account,
    'account-administration': {},
    venues,
    'network-profiles': {
      'access-network-profile': networks.map(({ profile }) => profile),
      ...(lteServices && { 'lte-network-profile': lteServices.map(lteNetworkProfile) }),
    },
    services: {
      'wlan-service': networks.flatMap(({ service, onboarding }) => [service, ...(onboarding ? [onboarding] : [])]),
      ...(lteServices && { 'lte-service': lteServices }),
      ...(recoveryPassphrase && { 'recovery-service': { 'recovery-wlan-psk': recoveryPassphrase } }),
      'auxiliary-access-services': {
        'guest-access-portal-service': networks.flatMap(({ portal }) => portal ?? []),
        'dpsk-wlan-service': networks.flatMap(({ dpsk }) => dpsk ?? []),
      },
    },
    'tenant-supplied-services': {
      'auxiliary-access-services': {
        ...connectors,
        'connector-to-subscriber-portal': networks.flatMap(({ subscriberPortal }) => subscriberPortal ?? []),
      },
    },
  };
}

function lteNetworkProfile({ name, 'display-name': displayName }: LteService): LteNetworkProfile {
  // Profile and service share a name, so a venue's LTE profile reference and the service reference
  // are the same text.
  return { name, 'display-name': displayName, 'lte-service-ref': name };
}

export function accountInformation(fullName: string, admin: Administrator[]): AccountInformation {
  // Both flags start as false; the partner tenants and Old Mill override theirs in a copy.
  return { 'full-name': fullName, 'is-a-var': false, 'is-migrated-to-teza': false, admin };
}

export function administrator(
  username: string,
  firstname: string,
  lastname: string,
  role: RoleName,
  region: 'NA' | 'EU' = 'NA',
): Administrator {
  // The single role is wrapped in a list under the tenant, and the region is "NA" unless the
  // caller names another.
  return { username, firstname, lastname, region, 'detail-level': 'sp', roles: { tenant: { roles: [role] } } };
}
