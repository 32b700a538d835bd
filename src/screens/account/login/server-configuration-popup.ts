/*
 * Lets a popup change the servers the app talks to. The popup's body edits one plain object in
 * place, and the SAVE handler reads that object, completes the addresses and writes them to the
 * inflation configuration. What the handler gives becomes the popup's answer, from which the
 * caller learns whether an address has changed.
 */
import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { KEEP_OPEN } from '../../../messages/popup/open-popup';
import { AppConstants } from '../../../reference/app-constants';
import { Settings } from '../../../reference/settings';
import { InflationConfigService, InflationType } from '../../../session/inflation-config-service';
import { SecureStorageService } from '../../../session/secure-storage-service';
import { type ServerAddresses, ServerConfiguration } from './server-configuration';

/** Points the app at the production servers or at those of a development environment. */
@Injectable({ providedIn: 'root' })
export class ServerConfigurationPopup {
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly messages = inject(MessageHandlingService);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly servers = inject(Settings).servers;

  /** Gives true once the app has other servers. A password that was meant for the former ones must not reach them. */
  async showInflationConfigPopup(): Promise<boolean> {
    const { zpxBaseUrl, authBaseUrl, inflationType = InflationType.PRODUCTION } = this.inflationConfig;
    // A copy of the current values: the fields write into it while the popup stands, so CANCEL
    // leaves the configuration as it was.
    const chosen: ServerAddresses = { inflationType, zpxBaseUrl, authServerUrl: authBaseUrl };
    const hasOtherServers = await this.messages.showPopup({
      title: 'INFLATION_CONFIG',
      body: { component: ServerConfiguration, inputs: { inflationConfig: chosen } },
      buttons: [{ text: 'CANCEL' }, { text: 'SAVE', handler: () => this.setInflationConfigFromPopup(chosen) }],
    });
    return hasOtherServers ?? false;
  }

  private setInflationConfigFromPopup({
    inflationType,
    zpxBaseUrl,
    authServerUrl,
  }: ServerAddresses): Promise<boolean> | typeof KEEP_OPEN {
    const config = this.inflationConfig;
    const isDevelopment = inflationType === InflationType.DEVELOPMENT;
    // Production takes its addresses from the settings, so a missing address matters for
    // development alone.
    if (isDevelopment && !zpxBaseUrl) {
      void this.messages.showPopup({ body: 'CHECK_URLS' });
      return KEEP_OPEN;
    }
    return this.save(
      inflationType,
      config.addMissingPartForZpxUrl(isDevelopment ? zpxBaseUrl : this.servers.northAmerica),
      isDevelopment ? config.addMissingPartForAuthUrl(authServerUrl) : this.servers.authentication,
    );
  }

  private async save(inflationType: InflationType, zpxBaseUrl: string, authBaseUrl: string): Promise<boolean> {
    const config = this.inflationConfig;
    // The type isn't compared: a change of type between equal addresses is stored, but gives false
    // and keeps the password.
    const areOthers = zpxBaseUrl !== config.zpxBaseUrl || authBaseUrl !== config.authBaseUrl;
    try {
      // This has to come before the setters: if it fails, none of them has run, and the old
      // addresses still stand.
      if (areOthers) await this.secureStorage.setItem(AppConstants.LOCAL_STORAGE_KEYS.PASSWORD, '');
    } catch {
      // The next sign-in would send it: the former servers stay.
      void this.messages.showPopup({ body: 'ERROR' });
      return false;
    }
    config.setAuthBaseUrl(authBaseUrl);
    config.setZpxBaseUrl(zpxBaseUrl);
    config.setInflationType(inflationType);
    return areOthers;
  }
}
