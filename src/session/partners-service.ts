import { inject, Injectable, Injector } from '@angular/core';
import { CustomersSortedBy } from '../reference/customers-sorted-by';
import { loadFile } from '../reference/load-file';

/** A partner looks after the accounts of customers. */
@Injectable({ providedIn: 'root' })
export class PartnersService {
  /** The partner's own tenant, to which the way home leads; empty for everybody who landed on a dashboard. */
  varTenantId = '';
  customersSortBy = CustomersSortedBy.CUSTOMER_ACCOUNT_NAME;
  /** The ids of the customers' accounts, in the order in which they were last sorted. */
  customersSortedList: readonly string[] = [];
  private readonly injector = inject(Injector);

  /** Whether the signed-in user begins on the partner's home, and not on a dashboard. Asked once the tenant is loaded. */
  async shouldRedirectToPartnersView(): Promise<boolean> {
    // The sign-in page knows this service, and must not wait for the tenant layer.
    const [{ AdministratorModel }, { DataStore }] = await loadFile(() =>
      Promise.all([import('../models/administrator-model'), import('../tenant/data-store')]),
    );
    const administrator = this.injector.get(AdministratorModel);
    const { supportAccount, privateAccountOfSwu } = this.injector.get(DataStore).tenant.accountInformation;
    const hasDelegations = supportAccount.delegatedRoles.delegatedFrom.length > 0;
    const isPartner = administrator.isVarUser() && administrator.isVarTenant();
    return (
      (hasDelegations && (administrator.isLoggedInUserPrimeAdmin() || Boolean(privateAccountOfSwu))) ||
      (isPartner &&
        (administrator.isLoggedInUserPrimeAdmin() ||
          administrator.isLoggedInUserAdmin() ||
          administrator.isReadOnlyMode()))
    );
  }

  resetCustomersSortByVariableToDefault(): void {
    this.customersSortBy = CustomersSortedBy.CUSTOMER_ACCOUNT_NAME;
  }
}
