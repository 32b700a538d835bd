/*
 * Runs a table of networks through getNetworkTypeName. Each row holds the expected type first,
 * then the arguments in call order: WLAN, profile and portal, the last two optional.
 */
import { NetworkType } from '../../reference/network-type';
import { getNetworkTypeName } from './network-type-name';

const portal = 'Open-CaptivePortal';

// An empty onboarding reference is enough to change the type of a WPA2-Enterprise network, because
// only undefined counts as absent. On a private open network even the reference 'a' changes
// nothing, and the result stays Unknown. The public captive portal row without a portal record
// covers the fallback for a missing portal type.
it.each<[NetworkType, ...Parameters<typeof getNetworkTypeName>]>([
  [NetworkType.OpenNetwork, { wlanType: 'public', wlanSecurity: 'Open' }],
  [NetworkType.PreSharedKey, { wlanType: 'private', wlanSecurity: 'WPA2-Personal' }],
  [NetworkType.PreSharedKey, { wlanType: 'private', wlanSecurity: 'WPA-Personal' }],
  [NetworkType.PreSharedKey, { wlanType: 'private', wlanSecurity: 'WEP' }],
  [NetworkType.AAAServer, { wlanType: 'private', wlanSecurity: 'WPA2-Enterprise' }],
  [NetworkType.Onvara, { wlanType: 'private', wlanSecurity: 'WPA2-Enterprise' }, { onboardingWlanBindingRef: '' }],
  [NetworkType.ExternalPortal, { wlanType: 'private', wlanSecurity: portal }],
  [NetworkType.ManagedGuest, { wlanType: 'private-guest', wlanSecurity: portal }],
  [NetworkType.CaptivePortal, { wlanType: 'public', wlanSecurity: portal }, {}, { type: 'guest-defined-credential' }],
  [NetworkType.ClickThrough, { wlanType: 'public', wlanSecurity: portal }, {}, { type: 'anonymous' }],
  [NetworkType.GuestSelfSignup, { wlanType: 'public', wlanSecurity: portal }, {}, { type: 'host-confirmation' }],
  [NetworkType.Unknown, { wlanType: 'public', wlanSecurity: portal }],
  [NetworkType.Dpsk, { wlanType: 'dpsk', wlanSecurity: 'Open' }],
  [NetworkType.Unknown, { wlanType: 'private', wlanSecurity: 'Open' }, { onboardingWlanBindingRef: 'a' }],
  [NetworkType.Unknown, { wlanType: 'onboarding', wlanSecurity: 'Open' }],
])('"%s" is %o', (type, ...network) => {
  expect(getNetworkTypeName(...network)).toBe(type);
});
