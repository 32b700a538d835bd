/*
 * Answers each question by asking the session's services at the time of the call. It keeps no copy
 * of the answers, so a change of tenant or screen shows in the next one.
 */
import { inject, Injectable } from '@angular/core';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import { SessionOfTenant } from '../tenant/session-of-tenant';
import { isRecord } from '../tenant/tree/names';
import { InflationConfigService } from './inflation-config-service';
import { PexaData } from './pexa-data';

/** Tells the tenant layer about the session. */
@Injectable({ providedIn: 'root' })
export class SharedService extends SessionOfTenant {
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly pexaData = inject(PexaData);
  private readonly transition = inject(TransitionService);

  getTenantURL(): string {
    return AppConstants.APIS.TENANT_FETCH_URI.replace('{tenant_id}', this.pexaData.tenantId);
  }

  /**
   * Goes by the shape of the reply alone: whatever isRecord turns down counts as this error.
   */
  isWhiteLabelError(reply: unknown): boolean {
    return !isRecord(reply);
  }

  getTPodUrl(): string {
    return this.inflationConfig.getTPodUrl();
  }

  getCurrentView(): string {
    return this.transition.currentView()?.stateName ?? '';
  }
}
