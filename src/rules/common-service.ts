import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { Alarm } from '../tenant/operations/alarm-operations';

/** What screens tell each other while the app runs. Nothing of it is stored. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  /** Open alarms of the tenant, as the header's badge shows them. */
  alarmsNumber = 0;
  /** What each list of alarms was told last: the next one begins with it. Ends with the tenant and with the session. */
  readonly lastAlarms = new Map<string, readonly Alarm[]>();
  /** Alarms were cleared, or may have been: the lists that are still there ask anew. */
  readonly alarmsCleared = new Subject<void>();
  /** The tenant was loaded by itself, as it is every 15 minutes: what else is on screen may be as old. */
  readonly tenantReloaded = new Subject<void>();
  /** No dashboard was shown yet since the last sign-in. */
  isFirstTimeOfDashboardRedirection = true;
  /** The user looks after the accounts of customers. */
  isVarAccount = false;
  /** The shared secrets of RADIUS servers may have changed: network details read them anew. */
  hasAddedNetworkContainsAuthOrAccService = true;
  /** The user has just consented: the sign-in that was stopped for it goes on. */
  isFromTocAgreement = false;
}
