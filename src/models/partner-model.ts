import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { AccountInformation } from '../tenant/tree/tenant-tree';
import type { ChangeOptions } from '../tenant/tree/tree-types';

type DelegatedRoles = AccountInformation['supportAccount']['delegatedRoles'];
export type Customer = DelegatedRoles['delegatedFrom'][number];

/** Who looks after whose account: partners after those of their customers, and one's own partners after one's own. */
@Injectable({ providedIn: 'root' })
export class PartnerModel {
  private readonly store = inject(DataStore);

  private get delegatedRoles(): DelegatedRoles {
    return this.store.tenant.accountInformation.supportAccount.delegatedRoles;
  }

  /** The accounts that the partner looks after: those who accepted, then the trial accounts that haven't yet. */
  getCustomers(): Customer[] {
    return [...new Set([...this.getDelegationRequests('accepted'), ...this.getAcceptedDelegationsForTrialAccounts()])];
  }

  /** Accounts that asked the partner to look after them, and how that went. */
  getDelegationRequests(status?: string): Customer[] {
    return this.delegatedRoles.delegatedFrom.filter(({ invitationStatus }) => !status || invitationStatus === status);
  }

  getAcceptedDelegationsForTrialAccounts(): Customer[] {
    return this.delegatedRoles.delegatedFrom.filter(({ varSwuId }) => varSwuId != null);
  }

  // No screen uses what follows yet.

  /** The tenant's own partners. */
  getAll() {
    return [...this.delegatedRoles.delegatedTo];
  }

  /** An invitation of a partner. Nothing is sent before it is submitted. */
  invite() {
    return this.delegatedRoles.delegatedTo.create();
  }

  findPartner(username: string): Promise<unknown> {
    return this.store.tenant.searchDelegatedOrganization({ username: username.toLowerCase() });
  }

  suggestPartner(): Promise<unknown> {
    return this.store.tenant.adminManagementActions.requestDelegatedOrganization();
  }

  accept(customer: Customer, options?: ChangeOptions): Promise<unknown> {
    return Object.assign(customer.cloneForUpdate(), { invitationStatus: 'accepted' }).submit(options);
  }

  reject(customer: Customer): Promise<unknown> {
    return Object.assign(customer.cloneForUpdate(), { invitationStatus: 'rejected' }).submit();
  }
}
