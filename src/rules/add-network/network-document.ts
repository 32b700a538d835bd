import type * as Wire from '../../../simulator/wire/tenant-document';
import type { NetworkSubmission } from '../../models/virtual-network-model';
import { NetworkType } from '../../reference/network-type';
import { WlanSecurity, WlanType } from '../../reference/wlan-type';
import { without } from '../../tenant/entities/prune';
import type { Plain } from '../../tenant/tree/tree-types';
import type { NetworkDraft } from './network-draft';

type WlanService = Plain<Wire.WlanService>;

/** The records of a network as they begin: those of a new one, or copies of the stored ones. */
export interface NetworkRecords {
  wlanService: WlanService;
  accessNetworkProfile: Plain<Wire.AccessNetworkProfile>;
}

/** The services to which the profile of a network refers. */
export type AuxiliaryServices = NonNullable<NetworkRecords['accessNetworkProfile']['auxiliaryAccessService']>;

/** What only networks of certain kinds have. The service keeps what isn't sent. */
const OF_SOME_KINDS = [
  'bypassCPUsingMacAddressAuthentication',
  'captivePortal',
  'dot11uAccessNetworkType',
  'enableMacAddressAuthentication',
  'pskPassphrase',
  'wepKey104',
] as const satisfies (keyof WlanService)[];

/** What the service is sent to make or change a network. */
export function networkDocumentOf(
  draft: NetworkDraft,
  { wlanService, accessNetworkProfile }: NetworkRecords,
  { key, isNew, services }: { key: string; isNew: boolean; services: AuxiliaryServices },
): NetworkSubmission {
  const { selectedNetworkDesc: description, selectedNetworkName: displayName, selectedNetworkSsid } = draft.names;
  const isAaa = draft.selectedNetworkType === NetworkType.AAAServer;
  return {
    wlanService: {
      ...without(wlanService, ...OF_SOME_KINDS, ...(wlanService.enabled ? [] : (['enabled'] as const))),
      ...securityOf(draft),
      ...(isNew && { vlanId: 1, advancedCustomization: advancedDefaults(wlanService, draft) }),
      name: key,
      displayName,
      description,
      ssid: selectedNetworkSsid || displayName,
    },
    accessNetworkProfile: {
      ...without(accessNetworkProfile, 'onboardingWlanBindingRef', 'connectorToSubscriberPortalRef'),
      name: key,
      displayName,
      accessServiceRef: key,
      ...(isAaa && { auxiliaryAccessService: services }),
    },
  };
}

function securityOf({ preSharedKey, selectedNetworkType }: NetworkDraft) {
  switch (selectedNetworkType) {
    case NetworkType.PreSharedKey: {
      const { selectedPassphrase: secret, selectedProtocolType: wlanSecurity } = preSharedKey;
      const name = preSharedKey.isWepSelected() ? 'wepKey104' : 'pskPassphrase';
      return { wlanType: WlanType.Private, wlanSecurity, ...(secret && { [name]: secret }) };
    }
    case NetworkType.AAAServer:
      return { wlanType: WlanType.Private, wlanSecurity: WlanSecurity.Wpa2Enterprise };
    case NetworkType.Open:
      return { wlanType: WlanType.Public, wlanSecurity: WlanSecurity.Open };
    default:
      throw new Error(`The wizard can't make a network of type ${selectedNetworkType}`);
  }
}

/** Guests who don't know each other are kept apart. */
function advancedDefaults({ advancedCustomization }: WlanService, { selectedNetworkType }: NetworkDraft) {
  const clientIsolation = selectedNetworkType === NetworkType.Open ? 1 : 0;
  return { ...advancedCustomization, hideSsid: false, forceMobileDeviceDhcp: false, clientIsolation };
}
