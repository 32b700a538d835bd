/*
 * Joins the records that make up one Wi-Fi network into a single view, starting from its access
 * network profile and following the references by name. The auxiliary service is resolved first,
 * because a guest portal found there helps to decide the network type.
 */
import { NetworkType } from '../../reference/network-type';
import { getNetworkTypeName } from './network-type-name';
import type { AccessNetworkProfile, NetworkProfile, Tenant } from './tenant-tree';

/** A Wi-Fi network consists of several records that refer to each other by name: the view that screens have of it. */
export function networkProfileOf(tenant: Tenant, profile: AccessNetworkProfile): NetworkProfile {
  const { name, accessServiceRef, connectorToSubscriberPortalRef = '', onboardingWlanBindingRef = '' } = profile;
  const { services, tenantSuppliedServices } = tenant;
  const wlanService = services.wlanService.byId(accessServiceRef);
  const auxiliary = auxiliaryServiceOf(tenant, profile);
  return {
    id: name,
    name,
    wlanService,
    networkTypeIdentifier: wlanService
      ? getNetworkTypeName(wlanService, profile, auxiliary.guestAccessPortalService)
      : NetworkType.Unknown,
    wlanServiceOnboarding: services.wlanService.byId(onboardingWlanBindingRef),
    connectorToSubscriberPortalUrl:
      tenantSuppliedServices.auxiliaryAccessServices.connectorToSubscriberPortal.byId(connectorToSubscriberPortalRef)
        ?.url,
    ...auxiliary,
  };
}

/** A network has one of them at most. */
function auxiliaryServiceOf(
  { services }: Tenant,
  { auxiliaryAccessService: used }: AccessNetworkProfile,
): Partial<NetworkProfile> {
  const { guestAccessPortalService, dpskWlanService } = services.auxiliaryAccessServices;
  // The guest portal is looked at first, so it wins if both references are set. An empty reference
  // counts as absent and falls through to the next check.
  if (used?.guestAccessPortalServiceRef) {
    return { guestAccessPortalService: guestAccessPortalService.byId(used.guestAccessPortalServiceRef) };
  }
  if (used?.dpskWlanServiceRef) return { dpskWlanService: dpskWlanService.byId(used.dpskWlanServiceRef) };
  // Here the reference is handed on as a plain name, without looking up a record; it is undefined
  // when the profile uses no auxiliary service.
  return { auxiliaryAccessServiceRef: used?.auxiliaryAccessServiceRef };
}
