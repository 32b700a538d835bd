/*
 * Types the orders for DPSK users and the answers to them. createDpskUser takes a list and
 * resolves to rows that also carry the optional members of RefusedUser, so callers have to look at
 * the rows to learn whether a user was refused.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { NetworkProfile } from '../tree/tenant-tree';
import type { Plain } from '../tree/tree-types';
import type { Operation, PageOf, RefusedUser } from './operation';

export interface DpskUserOrder {
  wlanName: string;
  /** 12 digits. */
  macAddress: string;
  regenerateStrategy?: 'try-create' | 'force-update';
  passphrase?: string;
  name?: string;
  vlanId?: number;
}

export type DpskUser = Plain<Wire.DpskUser> & RefusedUser;

export interface DpskUserOperations {
  createDpskUser: Operation<DpskUserOrder[], DpskUser[]>;
  // No screen uses what follows yet.
  getDpsks: Operation<DpsksQuery & { recordsPerPage: number }, PageOf<DpskUser & { network?: NetworkProfile }>>;
  deleteDpsks: Operation<string[], unknown>;
}

// No screen uses what follows yet.

export interface DpsksQuery {
  page?: number;
  query?: string;
  wlanName?: string;
  vlanId?: number;
  expired?: boolean | null;
  sortBy?: string;
  sortDirection?: string;
}
