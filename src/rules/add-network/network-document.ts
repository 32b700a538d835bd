/*
 * Turns a draft and the records a network begins with into the submission for the service. The
 * records supply what the wizard doesn't show, and the values of the draft are laid over them.
 * securityOf and advancedSettingsOf provide the parts of the WLAN that depend on the draft, and
 * the functions of portal-document those of a portal. One key ties the records together, as their
 * name and as the references between them. Nothing is sent from here.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import type { NetworkSubmission } from '../../models/virtual-network-model';
import { NetworkType } from '../../reference/network-type';
import { WlanSecurity, WlanType } from '../../reference/wlan-type';
import { without } from '../../tenant/entities/prune';
import type { Plain } from '../../tenant/tree/tree-types';
import type { NetworkDraft } from './network-draft';
import { captivePortalOf, guestPortalOf, webpagePackageOf } from './portal-document';

type WlanService = Plain<Wire.WlanService>;

/** The records of a network as they begin: those of a new one, or copies of the stored ones. */
export interface NetworkRecords {
  wlanService: WlanService;
  accessNetworkProfile: Plain<Wire.AccessNetworkProfile>;
  wlanGuest: Plain<Wire.GuestAccessPortalService>;
  webpagePackage: Plain<Wire.WebpagePackage>;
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
  { wlanService, accessNetworkProfile, wlanGuest, webpagePackage }: NetworkRecords,
  { key, services }: { key: string; services: AuxiliaryServices },
): NetworkSubmission {
  const { selectedNetworkDesc: description, selectedNetworkName: displayName, selectedNetworkSsid } = draft.names;
  const isAaa = draft.selectedNetworkType === NetworkType.AAAServer;
  const hasPortal = draft.isPortalGuestNetwork();
  // Turns false into undefined, so the flag is passed on only where the record has it set.
  const bypassCPUsingMacAddressAuthentication = wlanService.bypassCPUsingMacAddressAuthentication || undefined;
  // The order of the spreads decides, as later values win. Fields of certain kinds are taken out
  // of the record first, so that a network that was WEP and is now open doesn't bring its old key
  // along. An enabled that isn't true is left out, too. An empty SSID falls back to the name. The
  // two auxiliary services exclude each other, because AAAServer isn't among the types with a
  // portal.
  return {
    wlanService: {
      ...without(wlanService, ...OF_SOME_KINDS, ...(wlanService.enabled ? [] : (['enabled'] as const))),
      ...securityOf(draft),
      ...(hasPortal && { captivePortal: captivePortalOf(draft), bypassCPUsingMacAddressAuthentication }),
      ...advancedSettingsOf(draft, wlanService),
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
      ...(hasPortal && { auxiliaryAccessService: { guestAccessPortalServiceRef: key } }),
    },
    ...(hasPortal && {
      wlanGuest: guestPortalOf(draft, key, wlanGuest),
      webpagePackage: webpagePackageOf(draft, webpagePackage),
    }),
  };
}

/**
 * Derives the WLAN type and its security from the network type. Only networks with a pre-shared
 * key let the user choose the protocol.
 */
function securityOf({ preSharedKey, selectedNetworkType }: NetworkDraft) {
  switch (selectedNetworkType) {
    case NetworkType.PreSharedKey: {
      const { selectedPassphrase: secret, selectedProtocolType: wlanSecurity } = preSharedKey;
      // The protocol picks the field: 'green-gate-7' with WPA-Personal goes into pskPassphrase, a
      // WEP key into wepKey104. An empty secret adds no field, so one that couldn't be read
      // doesn't overwrite the stored one.
      const name = preSharedKey.isWepSelected() ? 'wepKey104' : 'pskPassphrase';
      return { wlanType: WlanType.Private, wlanSecurity, ...(secret && { [name]: secret }) };
    }
    case NetworkType.AAAServer:
      return { wlanType: WlanType.Private, wlanSecurity: WlanSecurity.Wpa2Enterprise };
    case NetworkType.Open:
      return { wlanType: WlanType.Public, wlanSecurity: WlanSecurity.Open };
    case NetworkType.ManagedGuest:
      return { wlanType: WlanType.PrivateGuest, wlanSecurity: WlanSecurity.CaptivePortal };
    case NetworkType.ClickThrough:
    case NetworkType.CaptivePortal:
    case NetworkType.GuestSelfSignup:
      return { wlanType: WlanType.Public, wlanSecurity: WlanSecurity.CaptivePortal };
    // Reached by CAPTIVE_PORTAL_MULTI_TYPES, for instance, as long as no kind of portal has been
    // chosen, and by LTE.
    default:
      throw new Error(`The wizard can't make a network of type ${selectedNetworkType}`);
  }
}

function advancedSettingsOf({ advanced }: NetworkDraft, { advancedCustomization }: WlanService): Partial<WlanService> {
  // An empty text gives 0 and other text NaN. Both are falsy, so no vlanId is returned and that of
  // the record stays.
  const vlanId = Number(advanced.vlanId);
  // The radio settings are merged on their own, since the spreads are shallow: those of the draft
  // would otherwise replace the whole stored object and lose what it doesn't mention.
  return {
    ...(vlanId && { vlanId }),
    advancedCustomization: {
      ...advancedCustomization,
      ...advanced.advancedCustomization,
      radioCustomization: { ...advancedCustomization?.radioCustomization, ...advanced.radioCustomization },
    },
  };
}
