import { inject, Injectable } from '@angular/core';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import { SessionOfTenant } from '../tenant/session-of-tenant';
import type { VenueState } from '../tenant/live/live-values';
import { isRecord } from '../tenant/tree/names';
import type { Venue } from '../tenant/tree/tenant-tree';
import { InflationConfigService } from './inflation-config-service';
import { PexaData } from './pexa-data';

/** Tells the tenant layer about the session, and venue lists about the state of their venues. */
@Injectable({ providedIn: 'root' })
export class SharedService extends SessionOfTenant {
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly pexaData = inject(PexaData);
  private readonly transition = inject(TransitionService);

  getTenantURL(): string {
    return AppConstants.APIS.TENANT_FETCH_URI.replace('{tenant_id}', this.pexaData.tenantId);
  }

  isWhiteLabelError(reply: unknown): boolean {
    return !isRecord(reply);
  }

  getTPodUrl(): string {
    return this.inflationConfig.getTPodUrl();
  }

  getCurrentView(): string {
    return this.transition.currentView()?.stateName ?? '';
  }

  /** Gives the venues of a list the states that its refresh has answered; one that isn't among them keeps its own. */
  updateVenueStatusCode(venues: readonly Pick<Venue, 'name' | 'statusCode'>[], states: readonly VenueState[]): void {
    for (const venue of venues) {
      const status = states.find(({ name }) => name === venue.name)?.state.status;
      if (status) venue.statusCode = status;
    }
  }
}
