import { AppConstants } from '../../reference/app-constants';

/** What Android gives for the name of a network that it doesn't tell. */
const UNKNOWN = '<unknown ssid>';

/** The name of the Wi-Fi network by which an AP can be recovered: it ends in the last half of the AP's MAC address. */
export function recoverySsidOf(macAddress = ''): string | undefined {
  const lastOctets = macAddress.slice(9).replaceAll(':', '');
  return lastOctets ? AppConstants.RECOVER_ME_SSID_PREFIX + lastOctets : undefined;
}

/** Whether the phone is on that network, by the name that the phone gives; undefined when that says nothing. Capitals count. */
export function isOnNetwork(ssid: string, currentSsid: string): boolean | undefined {
  const current = currentSsid.replaceAll('"', '');
  return current && current !== UNKNOWN ? current === ssid : undefined;
}
