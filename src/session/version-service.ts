import { inject, Injectable } from '@angular/core';
import { AppControl } from '../device/app-control';
import { PhoneBridge } from '../device/phone-bridge';
import { StorePage } from '../device/store-page';
import { MessageHandlingService } from '../messages/message-handling-service';
import { isLowerVersion } from './is-lower-version';

/** What the tenant's server says of the app for one kind of phone. */
interface AppVersions {
  minimum_version: string;
  current_version: string;
  /** The app's id in the phone's store; empty where the app doesn't come from a store. */
  package_name: string;
}

/** What the tenant's server tells about itself and about the apps that it works with. */
export interface ServerDetails {
  version?: string;
  mobile?: { platform: { android: AppVersions; ios: AppVersions } };
}

/** Keeps an app out that is too old for the tenant's server. Off the phone, no app is. */
@Injectable({ providedIn: 'root' })
export class VersionService {
  private readonly appControl = inject(AppControl);
  private readonly bridge = inject(PhoneBridge);
  private readonly messages = inject(MessageHandlingService);
  private readonly storePage = inject(StorePage);
  /** Nothing while every app is let in. */
  private required?: AppVersions;
  private installedVersion = '';

  async initVersionService({ mobile }: ServerDetails): Promise<void> {
    this.required = undefined;
    if (!this.bridge.isPresent || !mobile) return;
    this.installedVersion = await this.getCurrentVersion();
    this.required = mobile.platform[this.bridge.platform === 'android' ? 'android' : 'ios'];
  }

  /** Throws when a version can't be read. */
  isCurrentVersionBlocked(): boolean {
    return this.required !== undefined && isLowerVersion(this.installedVersion, this.required.minimum_version);
  }

  /** Completes once the store's page is open, and is rejected when the user can't or won't update. */
  async showUpdatePopup(): Promise<void> {
    const { package_name: storeId, current_version: version } = this.required!;
    const openStore = () => {
      this.storePage.open(storeId);
      return true;
    };
    const isStoreOpen = await this.messages.showPopup({
      title: 'NEW_UPDATE_AVAILABLE',
      body: { key: storeId ? 'UPDATE_MESSAGE' : 'UPDATE_MESSAGE_FROM_ADMIN', values: { version } },
      buttons: storeId ? [{ text: 'CANCEL' }, { text: 'OK', handler: openStore }] : [],
    });
    if (!isStoreOpen) throw new Error('The app was not updated');
  }

  getCurrentVersion(): Promise<string> {
    return this.appControl.getVersion();
  }
}
