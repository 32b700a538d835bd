/*
 * Derives a network's type from its WLAN, its profile and its guest portal. Special cases come
 * first, then a lookup by kind and security; whatever no table knows becomes Unknown.
 */
import { NetworkType } from '../../reference/network-type';
import type { AccessNetworkProfile, GuestAccessPortalService, WlanService } from './tenant-tree';

/** By the kind of WLAN and its security. */
const TYPES: Record<string, NetworkType> = {
  'private WPA2-Personal': NetworkType.PreSharedKey,
  'private WPA-Personal': NetworkType.PreSharedKey,
  'private WEP': NetworkType.PreSharedKey,
  'private WPA2-Enterprise': NetworkType.AAAServer,
  'private Open-CaptivePortal': NetworkType.ExternalPortal,
  'private-guest Open-CaptivePortal': NetworkType.ManagedGuest,
  'public Open': NetworkType.OpenNetwork,
};

/**
 * The key type makes the compiler demand an entry here for every portal type that is declared.
 */
const PORTAL_TYPES: Record<NonNullable<GuestAccessPortalService['type']>, NetworkType> = {
  'guest-defined-credential': NetworkType.CaptivePortal,
  anonymous: NetworkType.ClickThrough,
  'host-confirmation': NetworkType.GuestSelfSignup,
};

/** The type of a Wi-Fi network, by the records that make it up. */
export function getNetworkTypeName(
  { wlanType, wlanSecurity }: Pick<WlanService, 'wlanType' | 'wlanSecurity'>,
  { onboardingWlanBindingRef }: Pick<AccessNetworkProfile, 'onboardingWlanBindingRef'> = {},
  portal: Pick<GuestAccessPortalService, 'type'> = {},
): NetworkType {
  // Decided before security is read, so "dpsk" with "Open" is still Dpsk.
  if (wlanType === 'dpsk') return NetworkType.Dpsk;
  if (wlanType === 'public' && wlanSecurity === 'Open-CaptivePortal') {
    return (portal.type && PORTAL_TYPES[portal.type]) ?? NetworkType.Unknown;
  }
  const type = TYPES[`${wlanType} ${wlanSecurity}`] ?? NetworkType.Unknown;
  // Compared with undefined, not by truthiness: an empty reference still counts as onboarding. It
  // matters only for WPA2-Enterprise.
  return type === NetworkType.AAAServer && onboardingWlanBindingRef !== undefined ? NetworkType.Onvara : type;
}
