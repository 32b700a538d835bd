import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';

/** Whether the maker's support staff may look into the account. */
@Injectable({ providedIn: 'root' })
export class SupportModel {
  private readonly store = inject(DataStore);

  private get account() {
    return this.store.tenant.accountAdministration;
  }

  /** Always asks the service. */
  async isAllowAccessToVantelSupport(): Promise<boolean> {
    const { delegatedToCustomerSupport } = await this.account.delegatedToCustomerSupport.refresh({
      forceRefresh: true,
    });
    return delegatedToCustomerSupport === true;
  }

  invite(): Promise<unknown> {
    return this.account.inviteSupport();
  }

  revoke(): Promise<unknown> {
    return this.account.revokeSupport();
  }

  // No screen uses what follows yet.

  /** Nothing is sent before it is submitted. */
  create() {
    return this.account.create();
  }
}
