import { inject, Injectable } from '@angular/core';
import type * as Wire from '../../simulator/wire/tenant-document';
import { DataStore } from '../tenant/data-store';
import type { Plain } from '../tenant/tree/tree-types';

/** The records of one network: new ones, or edit copies. They all bear the network's key as their name. */
export interface NetworkSubmission {
  accessNetworkProfile: Plain<Wire.AccessNetworkProfile>;
  wlanService: Plain<Wire.WlanService>;
  wlanOnvaraOnboarding?: Plain<Wire.WlanService>;
  /** This and the following records are saved only where the profile refers to them. */
  wlanGuest?: Plain<Wire.GuestAccessPortalService>;
  /** The page of the guest portal, which gets it. */
  webpagePackage?: Plain<Wire.WebpagePackage>;
  wlanDpsk?: Plain<Wire.DpskWlanService>;
  connectorToSubscriberPortal?: Plain<Wire.SubscriberPortalConnector>;
}

/** Saves the records that make up a Wi-Fi network, all at once. */
@Injectable({ providedIn: 'root' })
export class VirtualNetworkModel {
  private readonly store = inject(DataStore);

  async submitNetwork(submission: NetworkSubmission): Promise<void> {
    const { accessNetworkProfile, wlanGuest, wlanService, wlanOnvaraOnboarding, webpagePackage } = submission;
    // The caller may send the portal by itself afterwards: without its page, it would replace the one that has it.
    if (wlanGuest && webpagePackage) wlanGuest.webpagePackage = webpagePackage;
    const document = this.store.tenant.create();
    document.networkProfiles = { accessNetworkProfile: [accessNetworkProfile] };
    document.services = {
      wlanService: wlanOnvaraOnboarding ? [wlanService, wlanOnvaraOnboarding] : [wlanService],
      auxiliaryAccessServices: auxiliaryServicesOf(submission),
    };
    const { connectorToSubscriberPortal } = submission;
    if (connectorToSubscriberPortal && accessNetworkProfile.connectorToSubscriberPortalRef) {
      document.tenantSuppliedServices = {
        auxiliaryAccessServices: { connectorToSubscriberPortal: [connectorToSubscriberPortal] },
      };
    }
    await document.submit({ forcePatch: true, shallRefreshData: false });
  }
}

function auxiliaryServicesOf({ accessNetworkProfile, wlanDpsk, wlanGuest }: NetworkSubmission) {
  const used = accessNetworkProfile.auxiliaryAccessService;
  if (wlanDpsk && used?.dpskWlanServiceRef) return { dpskWlanService: [wlanDpsk] };
  if (wlanGuest && used?.guestAccessPortalServiceRef) return { guestAccessPortalService: [wlanGuest] };
  return undefined;
}
