/*
 * Answers a partner's questions about a tenant: its licences, its APs in use and its alarms. Each
 * answer first gets the tenant from findAccount, which refuses ids that the caller has no access
 * to, and then reads from the licence table or the tenant's live state.
 */
import { isOperational } from '../live/ap-state';
import { Refusal, type Reply, type TenantRequest } from '../request';
import type { Licenses } from '../wire/operation-answers';
import type { Tenant } from '../world';
import { Input } from './input';
import { wireDate } from './reply-forms';

/**
 * In milliseconds, like the times it is added to.
 */
const DAY = 24 * 3_600_000;

/** How many APs a tenant may run, and in how many days after a reset its licence expires. */
const licences: Record<string, { total: number; expiresIn?: number }> = {
  fern: { total: 5, expiresIn: 365 },
  heron: { total: 50, expiresIn: 30 },
  quarry: { total: 20, expiresIn: 180 },
  fjord: { total: 8, expiresIn: 120 },
  dune: { total: 5, expiresIn: 60 },
  cedar: { total: 0, expiresIn: -35 },
  birch: { total: 10, expiresIn: 90 },
};

export function licenceList(request: TenantRequest, id?: string): Reply {
  // A tenant that isn't in the table has 0 licences and no expiry.
  const { total, expiresIn } = licences[findAccount(request, id).id] ?? { total: 0 };
  // A list of no or one time, so the answer needs no separate case. With a negative number of days
  // the licence has expired before the reset.
  const expiries = expiresIn === undefined ? [] : [request.world.resetAt.getTime() + expiresIn * DAY];
  return {
    body: {
      'total-active-AP-licenses': total,
      license: expiries.map((time) => ({ 'expires-date': wireDate(time) })),
    } satisfies Licenses,
  };
}

export function connectedAps(request: TenantRequest, id?: string): Reply {
  const { live } = findAccount(request, id);
  return { body: { 'active-devices': [...live.aps.values()].filter((ap) => isOperational(live.apStatus(ap))).length } };
}

/** The answer has no "output". */
export function alarmCount(request: TenantRequest): Reply {
  const { live } = findAccount(request, Input.of(request).text('target-tenant-id'));
  return { body: { 'number-of-alarms': live.alarms.length } };
}

/** The caller's own tenant, or a customer who let the caller in. */
function findAccount({ world, tenant }: TenantRequest, id = ''): Tenant {
  const customers = tenant.document['account-information']['support-account']?.['delegated-roles']?.['delegated-from'];
  // Being listed isn't enough: the invitation must be accepted, or the entry must have a
  // 'var-swu-id'.
  const isCustomer = customers?.some(
    (customer) =>
      customer['account-id'] === id && (customer['invitation-status'] === 'accepted' || customer['var-swu-id']),
  );
  // A customer that is listed but missing from the world ends in the same 404 as a stranger.
  const account = id === tenant.id || isCustomer ? world.tenants.get(id) : undefined;
  if (!account) throw new Refusal(404, `"${id}" is no customer of this account`);
  return account;
}
