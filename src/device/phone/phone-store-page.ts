/*
 * Opens an app's page in the phone's store. The platform fixes the start of the address once; the
 * encoded id is appended.
 */
import { inject } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { PhoneBridge } from '../phone-bridge';
import { StorePage } from '../store-page';

export class PhoneStorePage extends StorePage {
  private readonly store =
    inject(PhoneBridge).platform === 'ios' ? 'itms-apps://apps.apple.com/app/' : 'market://details?id=';

  open(storeId: string): void {
    void AppLauncher.openUrl({ url: this.store + encodeURIComponent(storeId) });
  }
}
