import { WlanSecurity } from '../../reference/wlan-type';
import { NetworkType } from '../../reference/network-type';
import type { RadiusConnector, WlanService } from '../../tenant/tree/tenant-tree';
import { AaaServers } from './aaa-servers';
import { LteValues } from './lte-values';
import { NetworkNames } from './network-names';
import { PreSharedKey, type SecurityProtocol } from './pre-shared-key';

/** Stands for all networks with a portal until the user has chosen which kind it shall be. */
export const CAPTIVE_PORTAL_MULTI_TYPES = 'CAPTIVE_PORTAL_MULTI_TYPES';

export type WizardNetworkType = NetworkType | typeof CAPTIVE_PORTAL_MULTI_TYPES;

/** What the user enters while making or changing a network. Each step has its own group of values here. */
export class NetworkDraft {
  selectedNetworkType: WizardNetworkType = NetworkType.PreSharedKey;
  readonly names = new NetworkNames();
  readonly preSharedKey = new PreSharedKey();
  servers = new AaaServers();
  readonly lte = new LteValues();
  /** The keys of the venues where the network shall be on. None as long as those of an edited network stay as they are. */
  selectedVenues?: readonly string[] = [];
}

/** The draft of a network as it is stored. Its secrets are empty: the tenant in memory has them masked. */
export function draftOf(
  { description = '', displayName, ssid, wepKey104 = '', wlanSecurity }: WlanService,
  selectedNetworkType: WizardNetworkType,
  services: { authentication?: RadiusConnector; accounting?: RadiusConnector },
): NetworkDraft {
  const draft = new NetworkDraft();
  const { names, preSharedKey, servers } = draft;
  draft.selectedNetworkType = selectedNetworkType;
  draft.selectedVenues = undefined;
  Object.assign(names, {
    selectedNetworkName: displayName,
    selectedNetworkDesc: description,
    isSsidSameAsName: displayName === ssid,
    selectedNetworkSsid: ssid,
  });
  if (selectedNetworkType === NetworkType.PreSharedKey) {
    preSharedKey.selectedProtocolType = wlanSecurity as SecurityProtocol;
    preSharedKey.selectedPassphrase = wlanSecurity === WlanSecurity.Wep ? wepKey104 : '';
  }
  if (services.authentication) servers.authRadiusServerConfig.takeAddresses(services.authentication);
  takeAccounting(servers, services.accounting);
  return draft;
}

/** With a service that has an address, accounting is on. */
export function takeAccounting(servers: AaaServers, service: RadiusConnector | undefined): void {
  if (!service?.serverInfo.ipAddress) return;
  servers.isAccountingServerEnabled = true;
  servers.accRadiusServerConfig.takeAddresses(service);
}
