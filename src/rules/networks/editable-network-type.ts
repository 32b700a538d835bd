import { NetworkType } from '../../reference/network-type';

/** The wizard would take a network of another type for one that it knows, and change more than it shows. */
const NOT_EDITABLE = [NetworkType.Unknown, NetworkType.Dpsk, NetworkType.ExternalPortal, NetworkType.Onvara];

/** The name that the wizard has for the type of a network. None where it can't edit such a network: LTE is among those. */
export function editableNetworkType({ wlanNetworkType }: { wlanNetworkType: NetworkType }): NetworkType | undefined {
  if (NOT_EDITABLE.includes(wlanNetworkType)) return undefined;
  return wlanNetworkType === NetworkType.OpenNetwork ? NetworkType.Open : wlanNetworkType;
}
