import { inject, Injectable } from '@angular/core';
import { AccountingServicesModel } from '../../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../../models/authentication-services-model';
import type { Network } from '../../../models/networks-model';
import type { ServerSecrets } from '../../../models/radius-services-model';
import { WlansModel } from '../../../models/wlans-model';
import { NetworkType } from '../../../reference/network-type';
import { WisprProvidersService } from '../../../tenant/operations/wispr-providers-service';
import { CommonService } from '../../common-service';

/**
 * What the tenant in memory has only masked of a network, or not at all. A member is absent until the service has answered,
 * and null where it didn't.
 */
export interface FetchedSettings {
  passphrase?: string | null;
  authenticationSecrets?: ServerSecrets | null;
  accountingSecrets?: ServerSecrets | null;
  /** The provider of a portal that is another company's, as it is described. */
  portalProvider?: string | null;
}

/** Asks for what a network of its type has of these. */
@Injectable({ providedIn: 'root' })
export class SettingsFetcher {
  private readonly accounting = inject(AccountingServicesModel);
  private readonly authentication = inject(AuthenticationServicesModel);
  private readonly common = inject(CommonService);
  private readonly wisprProviders = inject(WisprProvidersService);
  private readonly wlans = inject(WlansModel);

  /** It never fails: what isn't answered stays as it was known. */
  async fetch({ id, wlanNetworkType }: Network, known: FetchedSettings): Promise<FetchedSettings> {
    switch (wlanNetworkType) {
      case NetworkType.PreSharedKey:
      case NetworkType.Dpsk:
        return { passphrase: await answerTo(this.fetchPassphrase(id), known.passphrase) };
      case NetworkType.AAAServer:
      case NetworkType.Onvara:
        return this.fetchSharedSecrets(id, known);
      case NetworkType.ExternalPortal:
        return { portalProvider: await answerTo(this.fetchPortalProvider(id), known.portalProvider) };
      default:
        return {};
    }
  }

  private async fetchPassphrase(id: string): Promise<string> {
    return (await this.wlans.fetchPassphrase(id)) ?? '';
  }

  private async fetchSharedSecrets(id: string, known: FetchedSettings): Promise<FetchedSettings> {
    const forceRefresh = this.common.hasAddedNetworkContainsAuthOrAccService;
    this.common.hasAddedNetworkContainsAuthOrAccService = false;
    const [authenticationSecrets, accountingSecrets] = await Promise.all([
      answerTo(this.authentication.fetchSecrets(id, forceRefresh), known.authenticationSecrets),
      answerTo(this.accounting.fetchSecrets(id, forceRefresh), known.accountingSecrets),
    ]);
    return { authenticationSecrets, accountingSecrets };
  }

  private async fetchPortalProvider(id: string): Promise<string> {
    if (!this.wisprProviders.isLoaded()) this.wisprProviders.init();
    await this.wisprProviders.getPromise();
    const used = this.wlans.getOne(id)?.wisprAaa?.auth;
    return this.wisprProviders.getAuthList().find(({ name }) => name === used)?.description ?? '';
  }
}

async function answerTo<Answer>(request: Promise<Answer>, known: Answer | null | undefined): Promise<Answer | null> {
  const [outcome] = await Promise.allSettled([request]);
  return outcome.status === 'fulfilled' ? outcome.value : (known ?? null);
}
