import dayjs from 'dayjs/esm';
import type { Licenses } from '../../../simulator/wire/operation-answers';
import { CustomersSortedBy } from '../../reference/customers-sorted-by';
import { SortType } from '../../reference/filter-item';
import { inOrder } from '../../reference/in-order';

/** A partner's own account or that of a customer, with what the service has told of it: null where that has failed. */
export interface ManagedAccount {
  readonly accountId: string;
  readonly accountName: string;
  /** The e-mail address that belongs to the account. */
  readonly delegatedBy: string;
  /** How many alarms are active. */
  alarm?: number | null;
  license?: Licenses | null;
  /** How many APs are connected. Each takes a licence. */
  activeAPs?: number | null;
}

interface LicenseUsage {
  total: number;
  inUse: number;
  available: number;
  /** Of a bar, in percent. */
  filled: number;
}

/** Undefined as long as the service is being asked, null where it can't be told. */
export function getLicensesInfo(account: ManagedAccount): LicenseUsage | null | undefined {
  const { license, activeAPs: inUse } = account;
  if (hasRequestFailed(account)) return null;
  if (!license || inUse == null) return undefined;
  const total = totalLicensesOf(account);
  if (total === 0) return { total, inUse, available: 0, filled: 100 };
  return { total, inUse, available: total - inUse, filled: Math.min(100, Math.floor((inUse * 100) / total)) };
}

/** When the next licence expires. Undefined as long as the service is being asked, null where there is no such day. */
export function getNextExpiration(account: ManagedAccount, now = new Date()): string | null | undefined {
  if (hasRequestFailed(account)) return null;
  return account.license && (getNearestLicenseExpirationDate(account.license, now) ?? null);
}

/** The first day after today on which a licence expires; the last one of all where they have all expired. */
function getNearestLicenseExpirationDate({ license }: Licenses, now: Date): string | undefined {
  const dates = license.map((each) => each['expires-date']);
  return dates.find((date) => dayjs(date).isAfter(now, 'day')) ?? dates.at(-1);
}

/** Accounts of which the sort knows nothing stand last, but those without an expiry stand first. */
export function sortCustomers(customers: readonly ManagedAccount[], sortedBy: CustomersSortedBy): ManagedAccount[] {
  const byName = inOrder(customers, ({ accountName }) => accountName);
  switch (sortedBy) {
    case CustomersSortedBy.CUSTOMER_ACCOUNT_NAME:
      return byName;
    case CustomersSortedBy.ACTIVE_ALARMS:
      return inOrder(byName, ({ alarm }) => alarm ?? -1, SortType.DESC);
    case CustomersSortedBy.TOTAL_LICENSES:
      return inOrder(byName, totalLicensesOf, SortType.DESC);
    case CustomersSortedBy.NEAREST_LICENSE_EXPIRATION_DATE:
      return inOrder(byName, (customer) => {
        const date = getNextExpiration(customer);
        return date ? dayjs(date).format('YYYY-MM-DD') : '';
      });
  }
}

function hasRequestFailed({ license, activeAPs }: ManagedAccount): boolean {
  return license === null || activeAPs === null;
}

function totalLicensesOf({ license }: ManagedAccount): number {
  return license?.['total-active-AP-licenses'] ?? 0;
}
