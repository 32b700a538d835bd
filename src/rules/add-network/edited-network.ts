import { inject } from '@angular/core';
import { AccountingServicesModel } from '../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../models/authentication-services-model';
import { doesServersMatch, type RadiusServer } from '../../models/radius-servers';
import type { ServerSecrets } from '../../models/radius-services-model';
import { WlanGuestModel } from '../../models/wlan-guest-model';
import { WlansModel } from '../../models/wlans-model';
import { NetworkType } from '../../reference/network-type';
import { RequestFailed } from '../../reference/request-failed';
import { DataStore } from '../../tenant/data-store';
import type { LivePicture } from '../../tenant/live/live-values';
import type { TypedRadiusService } from './aaa-servers';
import { draftOf } from './draft-of-network';
import { NetworkDraft, type WizardNetworkType } from './network-draft';
import { DEFAULT_PICTURES, type PortalPicture, sourceOf } from './portal-page';

/** A network that is changed: as it was, and as it shall be. */
export class EditedNetwork {
  readonly draft: NetworkDraft;
  readonly stored: NetworkDraft;
  private secrets?: Promise<void>;

  private readonly accounting = inject(AccountingServicesModel);
  private readonly authentication = inject(AuthenticationServicesModel);
  private readonly portals = inject(WlanGuestModel);
  private readonly store = inject(DataStore);
  private readonly wlans = inject(WlansModel);

  constructor(
    readonly networkId: string,
    private readonly type: WizardNetworkType,
  ) {
    this.draft = this.open();
    this.stored = this.open();
    void this.fetchSecrets().catch(() => undefined);
    if (this.draft.isPortalGuestNetwork()) void this.fetchPictures();
  }

  /**
   * Until they are known: each load of the tenant masks them. It fails where a RADIUS service would lose its own, and asks
   * again at the next call. A passphrase can be left out of what is sent.
   */
  async fetchSecrets(): Promise<void> {
    this.secrets ??= this.type === NetworkType.AAAServer ? this.fetchSharedSecrets() : this.fetchPassphrase();
    try {
      await this.secrets;
    } catch (error) {
      this.secrets = undefined;
      throw error;
    }
  }

  /** Whether the service still has it. Where somebody else has deleted it, the tenant in memory follows. */
  async isStillThere(): Promise<boolean> {
    const isThere = await this.wlans.isStillThere(this.networkId);
    if (!isThere) await this.store.refreshData();
    return isThere;
  }

  private open(): NetworkDraft {
    const { networkId: id, type } = this;
    const network = this.wlans.getOne(id);
    if (!network) return new NetworkDraft();
    return draftOf(network, type, {
      authentication: this.authentication.getByNetwork(id),
      accounting: this.accounting.getByNetwork(id),
      portal: this.portals.getOne(id),
    });
  }

  /** One that can't be found out stays as it is, as long as the user leaves it alone. */
  private async fetchPictures(): Promise<void> {
    const network = this.wlans.getOne(this.networkId);
    const page = () => this.portals.getWebpagePackage(this.networkId);
    const logo = network?.refresh({ forceRefresh: true });
    const banner = network?.networkImg.refresh({ forceRefresh: true });
    await Promise.allSettled([
      this.takePicture('logoImageSrc', logo, () => page()?.logo),
      this.takePicture('bannerImageSrc', banner, () => page()?.topImage[0]?.image),
    ]);
  }

  /**
   * What the user has chosen by then stays. Whoever has only switched it on gets the picture that is there. Once something
   * else was sent, the answer is out of date.
   */
  private async takePicture(
    picture: PortalPicture,
    answer: Promise<unknown> | undefined,
    find: () => LivePicture | undefined,
  ): Promise<void> {
    const { page } = this.draft;
    const { page: stored } = this.stored;
    const before = stored[picture];
    await answer;
    if (stored[picture] !== before) return;
    const src = sourceOf(picture, find());
    const isOnlySwitchedOn = page[picture] === DEFAULT_PICTURES[picture];
    if (page[picture] === before || (isOnlySwitchedOn && src)) page[picture] = src;
    stored[picture] = src;
  }

  private async fetchPassphrase(): Promise<void> {
    if (this.type !== NetworkType.PreSharedKey || this.stored.preSharedKey.isWepSelected()) return;
    const passphrase = await this.wlans.fetchPassphrase(this.networkId).catch((error: unknown) => {
      if (!(error instanceof RequestFailed)) throw error;
      return undefined;
    });
    if (!passphrase) return;
    this.stored.preSharedKey.selectedPassphrase = passphrase;
    // By now the user may want a key of another form.
    if (!this.draft.preSharedKey.isWepSelected()) this.draft.preSharedKey.selectedPassphrase ||= passphrase;
  }

  private async fetchSharedSecrets(): Promise<void> {
    const [authentication, accounting] = await Promise.all([
      this.authentication.fetchSecrets(this.networkId, true),
      this.accounting.fetchSecrets(this.networkId, true),
    ]);
    const [stored, draft] = [this.stored.servers, this.draft.servers];
    fillInSecrets(authentication, stored.authRadiusServerConfig, draft.authRadiusServerConfig);
    fillInSecrets(accounting, stored.accRadiusServerConfig, draft.accRadiusServerConfig);
  }
}

function fillInSecrets({ primary, secondary }: ServerSecrets, stored: TypedRadiusService, typed: TypedRadiusService) {
  fillInSecret(primary, stored.priRadiusServer, typed.priRadiusServer);
  if (stored.hasSecondaryServer) fillInSecret(secondary, stored.secRadiusServer, typed.secRadiusServer);
}

/** What the user has typed by then stays, and another server gets none. */
function fillInSecret(secret = '', stored: RadiusServer, typed: RadiusServer): void {
  stored.sharedSecret = secret;
  if (doesServersMatch(stored, typed)) typed.sharedSecret ||= secret;
}
