import { createHash } from 'node:crypto';

import type { DpskWlanService } from '../wire/tenant-document';
import type { LiveState } from './live-state';

/** A device with a passphrase of its own. */
export interface DpskUser {
  /** Key of the DPSK network. */
  network: string;
  /** 12 digits without separators, in capitals. */
  mac: string;
  passphrase: string;
  name?: string;
  vlanId?: number;
  created: number;
  expires: number;
}

type Order = Pick<DpskUser, 'mac' | 'name' | 'vlanId'> & { passphrase?: string };

const DAY = 24 * 3_600_000;

const alphabets: Record<string, string> = {
  Secure: 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789!#$%&*+-=?@',
  KeyboardFriendly: 'abcdefghijkmnpqrstuvwxyz23456789',
  NumbersOnly: '0123456789',
};

const daysValid: Record<string, number> = {
  OneDay: 1,
  TwoDays: 2,
  OneWeek: 7,
  TwoWeeks: 14,
  OneMonth: 30,
  SixMonths: 182,
  OneYear: 365,
  TwoYears: 730,
  Unlimited: 36_525,
};

/** Adds the user, or replaces the one with this device. A passphrase is made unless one is given. */
export function issueDpskUser(live: LiveState, service: DpskWlanService, { passphrase, ...order }: Order): DpskUser {
  const created = live.now;
  const known = live.dpskUsers.findIndex(({ mac }) => mac === order.mac);
  const user: DpskUser = {
    network: service.name,
    ...order,
    passphrase: passphrase ?? makePassphrase(service, order.mac + live.dpskUsers[known]?.passphrase),
    created,
    expires: created + (daysValid[service['passphrase-expiration'] ?? ''] ?? daysValid['Unlimited']!) * DAY,
  };
  live.dpskUsers.splice(known < 0 ? live.dpskUsers.length : known, 1, user);
  return user;
}

/** Follows from its seed alone, so that the same steps give the same passphrase again. */
function makePassphrase(service: DpskWlanService, seed: string): string {
  const alphabet = alphabets[service['passphrase-format'] ?? ''] ?? alphabets['Secure']!;
  const bytes = createHash('sha512').update(seed).digest();
  return Array.from(
    bytes.subarray(0, service['passphrase-length'] ?? 18),
    (byte) => alphabet[byte % alphabet.length],
  ).join('');
}
