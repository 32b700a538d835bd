import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { KEEP_OPEN } from '../../../messages/popup/open-popup';
import { Settings } from '../../../reference/settings';
import { InflationConfigService, InflationType } from '../../../session/inflation-config-service';
import { type ServerAddresses, ServerConfiguration } from './server-configuration';

/** Points the app at the production servers or at those of a development environment. */
@Injectable({ providedIn: 'root' })
export class ServerConfigurationPopup {
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly messages = inject(MessageHandlingService);
  private readonly servers = inject(Settings).servers;

  showInflationConfigPopup(): void {
    const { zpxBaseUrl, authBaseUrl, inflationType = InflationType.PRODUCTION } = this.inflationConfig;
    const chosen: ServerAddresses = { inflationType, zpxBaseUrl, authServerUrl: authBaseUrl };
    void this.messages.showPopup({
      title: 'INFLATION_CONFIG',
      body: { component: ServerConfiguration, inputs: { inflationConfig: chosen } },
      buttons: [{ text: 'CANCEL' }, { text: 'SAVE', handler: () => this.setInflationConfigFromPopup(chosen) }],
    });
  }

  private setInflationConfigFromPopup({
    inflationType,
    zpxBaseUrl,
    authServerUrl,
  }: ServerAddresses): typeof KEEP_OPEN | undefined {
    if (!zpxBaseUrl) {
      void this.messages.showPopup({ body: 'CHECK_URLS' });
      return KEEP_OPEN;
    }
    const config = this.inflationConfig;
    const isDevelopment = inflationType === InflationType.DEVELOPMENT;
    config.setAuthBaseUrl(isDevelopment ? config.addMissingPartForAuthUrl(authServerUrl) : this.servers.authentication);
    config.setZpxBaseUrl(config.addMissingPartForZpxUrl(isDevelopment ? zpxBaseUrl : this.servers.northAmerica));
    config.setInflationType(inflationType);
    return undefined;
  }
}
