/*
 * Signs a user in, changes the loaded tenant in place and asks PartnersService where that user
 * begins. The changes must come after the sign-in, which loads the tenant, and before the
 * question, which reads it afresh from DataStore.
 */
import { TestBed } from '@angular/core/testing';
import type { RoleName } from '../../simulator/wire/tenant-document';
import { DataStore } from '../tenant/data-store';
import { PartnersService } from './partners-service';
import { openSession, signIn } from './testing/open-session';

/** What a case changes in the signed-in user's tenant. */
interface Change {
  role?: RoleName;
  delegations?: number;
  privateAccount?: string;
  isMaintained?: boolean;
}

// Delegations lead to the partner home only together with the prime admin or a private account:
// anna with one delegation gets there, as "admin" she doesn't, and with "swu" she does again.
// Without delegations, a private account alone is not enough.
it.each<[string, Change, boolean]>([
  ['paul@example.com', {}, true],
  ['paul@example.com', { role: 'read-only', delegations: 0 }, true],
  ['paul@example.com', { role: 'user', delegations: 0 }, false],
  ['paul@example.com', { role: 'user', delegations: 0, isMaintained: true }, true],
  ['anna@example.com', {}, false],
  ['anna@example.com', { delegations: 1 }, true],
  ['anna@example.com', { delegations: 1, role: 'admin' }, false],
  ['anna@example.com', { delegations: 1, role: 'admin', privateAccount: 'swu' }, true],
  ['anna@example.com', { delegations: 0, privateAccount: 'swu' }, false],
])('%s with %o begins on the partner home: %s', async (username, change, expected) => {
  const session = await openSession();
  await signIn(session, username);
  const { tenant } = TestBed.inject(DataStore);
  const information = tenant.accountInformation;
  const { delegatedFrom } = information.supportAccount.delegatedRoles;
  const administrator = information.admin.byId(username)!;
  if (change.role) administrator.roles.tenant!.roles = [change.role];
  // Zero is a change too: it takes away the delegations that the tenant came with.
  if (change.delegations !== undefined) {
    delegatedFrom.length = 0;
    // Only the length of the list is looked at, so empty objects will do.
    for (let made = 0; made < change.delegations; made++) delegatedFrom.push({} as (typeof delegatedFrom)[number]);
  }
  if (change.privateAccount) information.privateAccountOfSwu = change.privateAccount;
  if (change.isMaintained) tenant.accountControl = { ...tenant.accountControl!, maintenance: true };
  expect(await TestBed.inject(PartnersService).shouldRedirectToPartnersView()).toBe(expected);
});
