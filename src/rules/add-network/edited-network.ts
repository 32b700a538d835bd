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
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { Data } from '../../tenant/entities/entity-model';
import { detached } from '../../tenant/tree/names';
import type { LivePicture } from '../../tenant/live/live-values';
import type { AaaServers, TypedRadiusService } from './aaa-servers';
import { draftOf } from './draft-of-network';
import { NetworkDraft, type WizardNetworkType } from './network-draft';
import type { PreSharedKey } from './pre-shared-key';
import { DEFAULT_PICTURES, type PortalPicture, sourceOf } from './portal-page';

/** What is of use as a whole only: half of what others have set would be of none. */
interface Whole {
  holder: (draft: NetworkDraft) => object;
  members: readonly string[];
  /** It is changed, too, where one of these is, which stand before it. */
  parts?: readonly Whole[];
}

const SSID: Whole = { holder: ({ names }) => names, members: ['differentSsid', 'isSsidSameAsName'] };

const serversOf = (name: 'authRadiusServerConfig' | 'accRadiusServerConfig'): Whole[] => [
  { holder: ({ servers }) => servers[name], members: ['priRadiusServer'] },
  { holder: ({ servers }) => servers[name], members: ['hasSecondaryServer', 'secRadiusServer'] },
];
const ACCOUNTING = serversOf('accRadiusServerConfig');
/** Those that hold a secret. */
const SECRETS: Partial<Record<WizardNetworkType, readonly Whole[]>> = {
  [NetworkType.PreSharedKey]: [
    { holder: ({ preSharedKey }) => preSharedKey, members: ['selectedProtocolType'] },
    { holder: ({ preSharedKey }) => preSharedKey, members: ['selectedPassphrase'] },
  ],
  [NetworkType.AAAServer]: [
    ...serversOf('authRadiusServerConfig'),
    ...ACCOUNTING,
    { holder: ({ servers }) => servers, members: ['isAccountingServerEnabled'], parts: ACCOUNTING },
  ],
};

/** A network that is changed: as it was, and as it shall be. */
export class EditedNetwork {
  readonly draft: NetworkDraft;
  readonly stored: NetworkDraft;
  private secrets?: Promise<void>;
  /** What was changed at a try to save: the service may have it, whatever was told. */
  private readonly sent = new Set<Whole>();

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
    this.secrets ??= this.fillIn(this.stored, this.draft);
    try {
      await this.secrets;
    } catch (error) {
      this.secrets = undefined;
      throw error;
    }
  }

  /**
   * Begins a try to save with what the service has now: what the user has left alone of an SSID, a key or a server is that of
   * others, if they have set one since. False where somebody has deleted the network.
   */
  async load(): Promise<boolean> {
    await this.store.refreshData();
    if (!this.wlans.getOne(this.networkId)) return false;
    const now = this.open();
    const secrets = SECRETS[this.type] ?? [];
    for (const whole of [SSID, ...secrets]) this.noteChange(whole);
    this.follow(now, [SSID]);
    // They travel only with what the user has changed.
    if (!secrets.some((whole) => this.sent.has(whole))) return true;
    await this.fetchSecrets();
    await this.fillIn(now, now);
    const [typed, present] = [this.draft.preSharedKey, now.preSharedKey];
    if (typed.isWepSelected() === present.isWepSelected()) this.follow(now, secrets);
    // A key of the other form needs its protocol, whoever has changed that.
    else this.stored.preSharedKey.selectedProtocolType = present.selectedProtocolType;
    return true;
  }

  private follow(now: NetworkDraft, wholes: readonly Whole[]): void {
    for (const whole of wholes.filter((candidate) => !this.sent.has(candidate))) {
      const present = contentOf(whole, now);
      // A passphrase that isn't told.
      if (saysTheSame(present, {})) continue;
      for (const draft of [this.draft, this.stored]) Object.assign(whole.holder(draft), detached(present));
    }
  }

  private noteChange(whole: Whole): void {
    const isAsStored = saysTheSame(contentOf(whole, this.draft), contentOf(whole, this.stored));
    if (!isAsStored || whole.parts?.some((part) => this.sent.has(part))) this.sent.add(whole);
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

  private fillIn(stored: NetworkDraft, draft: NetworkDraft): Promise<void> {
    return this.type === NetworkType.AAAServer
      ? this.fetchSharedSecrets(stored.servers, draft.servers)
      : this.fetchPassphrase(stored.preSharedKey, draft.preSharedKey);
  }

  private async fetchPassphrase(stored: PreSharedKey, typed: PreSharedKey): Promise<void> {
    if (this.type !== NetworkType.PreSharedKey || stored.isWepSelected()) return;
    const passphrase = await this.wlans.fetchPassphrase(this.networkId).catch((error: unknown) => {
      if (!(error instanceof RequestFailed)) throw error;
      return undefined;
    });
    if (!passphrase) return;
    stored.selectedPassphrase = passphrase;
    // By now the user may want a key of another form.
    if (!typed.isWepSelected()) typed.selectedPassphrase ||= passphrase;
  }

  private async fetchSharedSecrets(stored: AaaServers, typed: AaaServers): Promise<void> {
    const [authentication, accounting] = await Promise.all([
      this.authentication.fetchSecrets(this.networkId, true),
      this.accounting.fetchSecrets(this.networkId, true),
    ]);
    fillInSecrets(authentication, stored.authRadiusServerConfig, typed.authRadiusServerConfig);
    fillInSecrets(accounting, stored.accRadiusServerConfig, typed.accRadiusServerConfig);
  }
}

function contentOf({ holder, members }: Whole, draft: NetworkDraft): Data {
  const held = holder(draft) as Data;
  return Object.fromEntries(members.map((name) => [name, held[name]]));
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
