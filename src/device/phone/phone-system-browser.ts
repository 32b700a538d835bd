import { DefaultSystemBrowserOptions, InAppBrowser } from '@capacitor/inappbrowser';
import { type LinkTarget, SystemBrowser } from '../system-browser';

export class PhoneSystemBrowser extends SystemBrowser {
  open(url: string, target: LinkTarget): Promise<void> {
    return target === '_system'
      ? InAppBrowser.openInExternalBrowser({ url })
      : InAppBrowser.openInSystemBrowser({ url, options: DefaultSystemBrowserOptions });
  }
}
