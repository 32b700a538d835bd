/*
 * Hands an address to the phone's own browser, outside the app.
 */
import { InAppBrowser } from '@capacitor/inappbrowser';
import { SystemBrowser } from '../system-browser';

export class PhoneSystemBrowser extends SystemBrowser {
  open(url: string): Promise<void> {
    return InAppBrowser.openInExternalBrowser({ url });
  }
}
