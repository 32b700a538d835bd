/*
 * Checks what is worked out from the answers about an account: how its licences are used, when the
 * next one expires and where it stands in a sorted list. Throughout, undefined stands for an
 * answer that is still awaited and null for one that failed, and a failure of either request
 * outweighs what the other one told.
 */
import type { Licenses } from '../../../simulator/wire/operation-answers';
import { CustomersSortedBy } from '../../reference/customers-sorted-by';
import { getLicensesInfo, getNextExpiration, type ManagedAccount, sortCustomers } from './managed-account';

/**
 * Months count from 0, so this is 7 January 2026. Expiry is compared by day, so a licence that
 * ends at 20:00 on this date is not after today.
 */
const TODAY = new Date(2026, 0, 7, 10, 15);

/**
 * Dates have to be given in ascending order, because the search takes the first one after today
 * without sorting them.
 */
const license = (total: number | undefined, ...dates: string[]) =>
  ({
    'total-active-AP-licenses': total,
    license: dates.map((date) => ({ 'expires-date': date })),
  }) as Licenses;
const account = (accountName: string, known: Partial<ManagedAccount> = {}): ManagedAccount => ({
  accountId: accountName,
  accountName,
  delegatedBy: '',
  ...known,
});

// The percentage is rounded down and capped: 2 of 3 is 66, and 12 of 10 would be 120 but gives
// 100, while available may fall to -2. A total of 0 is answered before the division, with 0
// available and a full bar.
it.each<[Partial<ManagedAccount>, ReturnType<typeof getLicensesInfo>]>([
  [
    { license: license(50), activeAPs: 39 },
    { total: 50, inUse: 39, available: 11, filled: 78 },
  ],
  [
    { license: license(3), activeAPs: 2 },
    { total: 3, inUse: 2, available: 1, filled: 66 },
  ],
  [
    { license: license(10), activeAPs: 12 },
    { total: 10, inUse: 12, available: -2, filled: 100 },
  ],
  [
    { license: license(0), activeAPs: 1 },
    { total: 0, inUse: 1, available: 0, filled: 100 },
  ],
  [
    { license: license(undefined), activeAPs: 0 },
    { total: 0, inUse: 0, available: 0, filled: 100 },
  ],
  [{ license: license(5) }, undefined],
  [{ activeAPs: 5 }, undefined],
  [{ activeAPs: null }, null],
  [{ license: null, activeAPs: 5 }, null],
])('the licences of %o are used so: %o', (known, usage) => {
  expect(getLicensesInfo(account('a', known))).toEqual(usage);
});

it.each<[string, Partial<ManagedAccount>, string | null | undefined]>([
  [
    'the first after today',
    { license: license(1, '2026-01-07T20:00', '2026-01-08T00:00', '2027-01-01') },
    '2026-01-08T00:00',
  ],
  ['the last of those that are over', { license: license(0, '2025-11-01', '2026-01-07T20:00') }, '2026-01-07T20:00'],
  ['none without licences', { license: license(0) }, null],
  ['not known yet', { activeAPs: 1 }, undefined],
  ['not told beside a failure', { license: license(1, '2027-01-01'), activeAPs: null }, null],
])('the next expiration is %s', (_, known, date) => {
  expect(getNextExpiration(account('a', known), TODAY)).toBe(date);
});

it.each([
  [CustomersSortedBy.CUSTOMER_ACCOUNT_NAME, 'ash Birch cedar Dune'],
  [CustomersSortedBy.ACTIVE_ALARMS, 'cedar ash Birch Dune'],
  [CustomersSortedBy.TOTAL_LICENSES, 'Dune ash cedar Birch'],
  [CustomersSortedBy.NEAREST_LICENSE_EXPIRATION_DATE, 'Birch cedar Dune ash'],
])('customers are sorted by %s', (sortedBy, names) => {
  // Two accounts have 8 licences, so ash before cedar shows that equal totals keep the order by
  // name. By expiry, Birch (failed) and cedar (no dates) both sort as an empty text and so come
  // first.
  const customers = [
    account('Dune', { license: license(20, '2099-02-01'), activeAPs: 1, alarm: null }),
    account('cedar', { license: license(8), activeAPs: 1, alarm: 12 }),
    account('Birch', { license: null, alarm: 0 }),
    account('ash', { license: license(8, '2099-03-01'), activeAPs: 1, alarm: 3 }),
  ];
  const sorted = sortCustomers(customers, sortedBy);
  expect(sorted.map(({ accountName }) => accountName).join(' ')).toBe(names);
});
