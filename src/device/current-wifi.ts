import { Injectable } from '@angular/core';
import { PhoneCurrentWifi } from './phone/phone-current-wifi';
import { phoneOrBrowser } from './phone-or-browser';

/** The Wi-Fi network that the phone is on. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneCurrentWifi, BrowserCurrentWifi) })
export abstract class CurrentWifi {
  /**
   * Asks the user to let the app know the network's name: it tells where the phone is. Asks nothing where that was answered
   * before. Never rejects: whoever refuses has a network without a name.
   */
  abstract askForSsid(): Promise<void>;
  /** As the phone writes it, perhaps in quotes. Rejects without the user's leave, and never asks for it. */
  abstract getSsid(): Promise<string>;
}

class BrowserCurrentWifi implements CurrentWifi {
  async askForSsid(): Promise<void> {}

  async getSsid(): Promise<string> {
    throw new Error('A browser knows no networks');
  }
}
