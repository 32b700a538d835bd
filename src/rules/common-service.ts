import { Injectable } from '@angular/core';

/** What screens tell each other while the app runs. Nothing of it is stored. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  /** Open alarms of the tenant, as the header's badge shows them. */
  alarmsNumber = 0;
  /** No dashboard was shown yet since the last sign-in. */
  isFirstTimeOfDashboardRedirection = true;
  /** The user looks after the accounts of customers. */
  isVarAccount = false;
  /** The partner's home is the current screen. */
  isPartnerState = false;
  /** The shared secrets of RADIUS servers may have changed: network details read them anew. */
  hasAddedNetworkContainsAuthOrAccService = true;
  /** The sign-in screen was reached from the consent screen. */
  isFromTocAgreement = false;
  /** Stays set as long as the app runs. */
  consentAccepted = false;
  /** To which page of the client list the way back leads. */
  currentPageInClientList = 1;
}
