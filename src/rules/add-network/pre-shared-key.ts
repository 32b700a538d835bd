import { WlanSecurity } from '../../reference/wlan-type';

export type SecurityProtocol = 'WPA2-Personal' | 'WPA-Personal' | 'WEP';

const WEP_KEY = /^[0-9a-fA-F]{26}$/;
const BYTES_OF_WEP_KEY = 13;
/** The last character may be any. */
const PASSPHRASE = /^[ -~]{7,31}.$/;

/** What users type to join a network, and the protocol for which it is. */
export class PreSharedKey {
  selectedProtocolType: SecurityProtocol = WlanSecurity.Wpa2Personal;
  /** Of an edited network it is empty as long as nobody knows it. */
  selectedPassphrase = '';

  isWepSelected(): boolean {
    return this.selectedProtocolType === WlanSecurity.Wep;
  }

  /** A stored passphrase may be of a form that this app doesn't take. */
  isPassphraseValid(stored?: PreSharedKey): boolean {
    const isStored =
      stored?.selectedPassphrase === this.selectedPassphrase && stored.isWepSelected() === this.isWepSelected();
    return isStored || (this.isWepSelected() ? WEP_KEY : PASSPHRASE).test(this.selectedPassphrase);
  }

  generateHexKey(): void {
    const bytes = crypto.getRandomValues(new Uint8Array(BYTES_OF_WEP_KEY));
    this.selectedPassphrase = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  }
}
