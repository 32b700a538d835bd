import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** What screens tell each other while the app runs. Nothing of it is stored. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  /**
   * The page in sight asks anew. The tenant was loaded by itself, as it is every 15 minutes, and what else is on screen may be as
   * old; or what the page was asking for was given up, and the user has stayed all the same.
   */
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
