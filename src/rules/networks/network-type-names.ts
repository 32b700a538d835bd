import { NetworkType } from '../../reference/network-type';
import type { TextKey } from '../../reference/text-key';

/** Text keys of the types of networks, by the names that `wlanNetworkType` and `networkTypeIdentifier` have. */
export const prettyNetworkTypeHashMap: Readonly<Record<string, TextKey>> = {
  [NetworkType.PreSharedKey]: 'PRE_SHARED_KEY_DETAILS',
  [NetworkType.AAAServer]: 'EXTERNAL_AAA',
  [NetworkType.CaptivePortal]: 'PORTAL_SELF_SIGN_IN',
  [NetworkType.ClickThrough]: 'PORTAL_CLICK_THROUGH',
  [NetworkType.GuestSelfSignup]: 'GUEST_SELF_SINGUP',
  [NetworkType.ManagedGuest]: 'MANAGED_GUESTS',
  [NetworkType.Open]: 'PUBLIC_OPEN',
  [NetworkType.Onvara]: 'ONVARA_ORGANIZATION',
  [NetworkType.OpenNetwork]: 'PUBLIC_OPEN',
  [NetworkType.Dpsk]: 'DYNAMIC_PRE_SHARED_KEY',
  [NetworkType.ExternalPortal]: 'PORTAL_3RD_PARTY_CAPTIVE_PORTAL_WISPR',
};

/** What the app lists of a tenant's networks: those whose type has a name here, and those of type "lte". */
export const allowedNetworksToBeViewed: readonly string[] = [...Object.keys(prettyNetworkTypeHashMap), 'lte'];
