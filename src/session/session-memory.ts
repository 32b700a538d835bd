import { inject, Injectable, Injector } from '@angular/core';
import { AppConstants } from '../reference/app-constants';
import { KnownAlarms } from '../rules/alarms/known-alarms';
import { CommonService } from '../rules/common-service';
import { FilterService } from '../rules/sort-and-filter/filter-service';
import { PartnersService } from './partners-service';

/** What the app remembers of a session's work, beside its screens. */
@Injectable({ providedIn: 'root' })
export class SessionMemory {
  private readonly alarms = inject(KnownAlarms);
  private readonly common = inject(CommonService);
  private readonly filters = inject(FilterService);
  private readonly injector = inject(Injector);
  private readonly partners = inject(PartnersService);

  /** For the end of a session. What belongs to the phone stays. */
  async forget(): Promise<void> {
    this.forgetLists();
    this.common.isFirstTimeOfDashboardRedirection = true;
    this.common.isVarAccount = false;
    this.partners.varTenantId = '';
    this.partners.resetCustomersSortByVariableToDefault();
    this.partners.customersSortedList = [];
    localStorage.removeItem(AppConstants.LOCAL_STORAGE_KEYS.USER_CONFIG);
    // Where it can't be loaded, there is no tenant either.
    await import('../tenant/data-store').then(
      ({ DataStore }) => this.injector.get(DataStore).forgetTenant(),
      () => undefined,
    );
  }

  /** What the screens remember of one tenant's lists. */
  forgetLists(): void {
    this.filters.clearAllFilter();
    this.alarms.forget();
  }
}
