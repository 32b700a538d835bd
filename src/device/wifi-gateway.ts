import { Injectable } from '@angular/core';
import { PhoneWifiGateway } from './phone/phone-wifi-gateway';
import { phoneOrBrowser } from './phone-or-browser';

/** The device through which the phone's Wi-Fi network is reached. In the recovery network of an AP that is the AP itself. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneWifiGateway, BrowserWifiGateway) })
export abstract class WifiGateway {
  /** Such as "192.168.1.1". */
  abstract getAddress(): Promise<string>;
}

class BrowserWifiGateway implements WifiGateway {
  async getAddress(): Promise<string> {
    throw new Error('A browser knows no gateways');
  }
}
