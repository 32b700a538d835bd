import { Injectable } from '@angular/core';
import { PhoneWifiSettings } from './phone/phone-wifi-settings';
import { phoneOrBrowser } from './phone-or-browser';

/** Where the phone's user chooses a Wi-Fi network. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneWifiSettings, BrowserWifiSettings) })
export abstract class WifiSettings {
  /** Leaves the app. Rejects when it stays. */
  abstract open(): Promise<void>;
}

class BrowserWifiSettings implements WifiSettings {
  async open(): Promise<void> {
    throw new Error('A browser opens no settings');
  }
}
