import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { AccountInformation } from '../tenant/tree/tenant-tree';

export type Customer = AccountInformation['supportAccount']['delegatedRoles']['delegatedFrom'][number];

@Injectable({ providedIn: 'root' })
export class PartnerModel {
  private readonly store = inject(DataStore);

  /** The accounts that the partner looks after: those who accepted, then the trial accounts that haven't yet. */
  getCustomers(): Customer[] {
    const { delegatedFrom } = this.store.tenant.accountInformation.supportAccount.delegatedRoles;
    const isAccepted = (customer: Customer) => customer.invitationStatus === 'accepted';
    return [
      ...delegatedFrom.filter(isAccepted),
      ...delegatedFrom.filter((customer) => !isAccepted(customer) && customer.varSwuId != null),
    ];
  }
}
