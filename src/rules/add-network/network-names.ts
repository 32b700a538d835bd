import { isNetworkName } from '../../models/wlans-model';

const NAMES = ['selectedNetworkName', 'selectedNetworkSsid'] as const;

/** How a network is called, in the app and over the air. */
export class NetworkNames {
  selectedNetworkName = '';
  selectedNetworkDesc = '';
  isSsidSameAsName = true;
  private differentSsid = '';

  get selectedNetworkSsid(): string {
    return this.isSsidSameAsName ? this.selectedNetworkName : this.differentSsid;
  }

  set selectedNetworkSsid(ssid: string) {
    this.differentSsid = ssid;
  }

  /** An SSID of its own begins as the name. */
  setNetworkSsidHandler(): void {
    this.differentSsid = this.selectedNetworkName;
    this.isSsidSameAsName = !this.isSsidSameAsName;
  }

  /** What is as it is stored needs no check. */
  isSelectedNetworkNameValid(stored?: NetworkNames): boolean {
    return NAMES.every((name) => this[name] === stored?.[name] || isNetworkName(this[name]));
  }
}
