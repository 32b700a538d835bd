/*
 * Picks the path of the picture that stands for a network, by its type and, for a captive portal,
 * by whether it has a login by SMS.
 */
import type { Network } from '../../models/networks-model';
import { NetworkType } from '../../reference/network-type';

/**
 * A type that is absent here gets the picture of an open network.
 */
const PICTURES: Readonly<Partial<Record<NetworkType, string>>> = {
  [NetworkType.PreSharedKey]: 'pre-shared-key',
  [NetworkType.Dpsk]: 'DPSK',
  [NetworkType.AAAServer]: 'authentication_aaa',
  [NetworkType.Onvara]: 'onvara',
  [NetworkType.CaptivePortal]: 'public-portal-no-sms',
  [NetworkType.ClickThrough]: 'click-through',
  [NetworkType.GuestSelfSignup]: 'guest-self-sign-up',
  [NetworkType.ManagedGuest]: 'managed-guest',
  [NetworkType.ExternalPortal]: 'WISPr',
};

/** Shows how devices come into the network. */
export function pictureOfNetwork({ type, wlanNetworkType }: Network, hasSmsLogin = false): string {
  // This goes first, so that `wlanNetworkType` plays no part for LTE.
  if (type === 'lte') return 'img/lte_diagram.png';
  if (wlanNetworkType === NetworkType.CaptivePortal && hasSmsLogin) return 'img/public-portal.png';
  return `img/${PICTURES[wlanNetworkType] ?? 'open'}.png`;
}
