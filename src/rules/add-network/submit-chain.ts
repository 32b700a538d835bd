import { inject } from '@angular/core';
import { AccessNetworkProfileModel } from '../../models/access-network-profile-model';
import { AccountingServicesModel } from '../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../models/authentication-services-model';
import { LteModel } from '../../models/lte-model';
import { NetworkProfileModel } from '../../models/network-profile-model';
import { NetworksModel } from '../../models/networks-model';
import type { NetworkSubmission } from '../../models/virtual-network-model';
import { WlanGuestModel } from '../../models/wlan-guest-model';
import { LoggerService } from '../../reference/logger-service';
import { NetworkType } from '../../reference/network-type';
import { RequestFailed } from '../../reference/request-failed';
import { StringUtils } from '../../reference/string-utils';
import type { Phrase } from '../../reference/text-key';
import { DataStore } from '../../tenant/data-store';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { without } from '../../tenant/entities/prune';
import { detached } from '../../tenant/tree/names';
import type { GuestAccessPortalService } from '../../tenant/tree/tenant-tree';
import { NetworkAtVenues } from './network-at-venues';
import { networkChanges, SentChanges } from './network-changes';
import { type AuxiliaryServices, networkDocumentOf, type NetworkRecords } from './network-document';
import type { NetworkDraft } from './network-draft';
import { pictureSteps } from './picture-steps';
import { RadiusServiceChoice } from './radius-service-choice';

const withoutLoad = { shallRefreshData: false };
/** What a portal can lose while its kind stays. */
const OPTIONS_OF_PORTAL = ['credentialDuration', 'durationChoice', 'externalIdentityProvider', 'hostDomain'] as const;
/** The services of a network's profile that the wizard decides on. */
const REFERENCES = [
  'auxiliaryAccessServiceRef',
  'auxiliaryAccountingServiceRef',
  'guestAccessPortalServiceRef',
] as const satisfies (keyof AuxiliaryServices)[];

export interface Step {
  name: string;
  callback: () => Promise<unknown>;
}

/**
 * Has the service store a network: what it refers to before the network itself, then the venues where it is on. Each step can
 * be repeated: what an earlier try has made is found under its key, and brought to what is wanted now.
 */
export class SubmitChain {
  /** Set when something may have been changed since the last try: the next one begins at the first step. */
  isNewRequest = true;
  /** A try has begun that hasn't come to its end: the service may have what the tenant in memory doesn't know. */
  isUnfinished = false;
  private requests: Step[] = [];
  private totalNumberOfRequests = 0;
  /** The portal as it shall be. */
  private wantedPortal?: NetworkSubmission['wlanGuest'];
  /** What the service was sent of an edited network. */
  private readonly sent = new SentChanges();
  /** The kind of a new network that an earlier try may have made. */
  private madeKind?: string;
  /** The key of the network: that of an edited one, else one that is made at the first try. */
  networkId?: string;

  private readonly logger = inject(LoggerService);
  private readonly lteNetworks = inject(LteModel);
  private readonly networks = inject(NetworksModel);
  private readonly portals = inject(WlanGuestModel);
  private readonly profiles = inject(AccessNetworkProfileModel);
  private readonly store = inject(DataStore);
  private readonly wifiNetworks = inject(NetworkProfileModel);
  readonly authentication: RadiusServiceChoice;
  readonly accounting: RadiusServiceChoice;
  readonly venues: NetworkAtVenues;

  constructor(
    private readonly draft: NetworkDraft,
    /** An edited network as it was. */
    private readonly edited?: { networkId: string; stored: NetworkDraft },
  ) {
    this.networkId = edited?.networkId;
    const networkId = () => this.networkId;
    const { store } = this;
    this.authentication = new RadiusServiceChoice(
      inject(AuthenticationServicesModel),
      store,
      'Authentication',
      networkId,
    );
    this.accounting = new RadiusServiceChoice(inject(AccountingServicesModel), store, 'Accounting', networkId);
    this.venues = new NetworkAtVenues(draft, edited !== undefined, networkId);
  }

  /**
   * Does all steps, or those that the last try has left, and tells which one of how many is under way. It fails with the first
   * that fails. What others have made of an edited network is known by then.
   */
  async submit(tell: (currentStep: number, totalSteps: number) => void): Promise<void> {
    this.isUnfinished = true;
    this.venues.failedVenues = [];
    this.networkId ??= StringUtils.createNcsKey(this.draft.names.selectedNetworkName);
    // The last step of all is to say that it is done.
    const tellStep = () => tell(this.totalNumberOfRequests - this.requests.length + 1, this.totalNumberOfRequests + 1);
    if (this.totalNumberOfRequests > 0 && !this.edited) {
      tellStep();
      // What has failed may have been done all the same, and the user may want something else by now.
      await this.store.refreshData();
    }
    const hasDoneNothing = this.requests.length === this.totalNumberOfRequests;
    // Somebody else may have deleted what the last try has made.
    if (this.isNewRequest || this.edited || hasDoneNothing || !this.networks.has(this.networkId)) {
      await this.deleteOtherKind();
      this.requests = this.draft.isLte ? this.lteSteps() : this.wifiSteps();
      this.totalNumberOfRequests = this.requests.length;
      this.isNewRequest = false;
    }
    for (let step = this.requests[0]; step; step = this.requests[0]) {
      tellStep();
      this.logger.log(`sending request for :"${step.name}"`);
      await step.callback();
      this.requests.shift();
    }
    this.isUnfinished = false;
  }

  /** What the user is told of a failed try. */
  textOf(error: unknown): Phrase {
    const { failedVenues } = this.venues;
    if (failedVenues.length > 0) {
      return { key: 'ERROR_ATTACHING_VENUES', values: { venueNames: failedVenues.join(', ') } };
    }
    return error instanceof RequestFailed && !error.message ? 'CONNECTION_ERROR' : 'ERROR';
  }

  private wifiSteps(): Step[] {
    const { accounting, authentication, draft, edited } = this;
    const name = draft.names.selectedNetworkName;
    const servers = draft.selectedNetworkType === NetworkType.AAAServer ? draft.servers : undefined;
    const stored = edited?.stored.servers;
    authentication.prepare(name, servers?.authRadiusServerConfig, stored?.authRadiusServerConfig);
    accounting.prepare(name, servers?.accounting, stored?.accounting);
    const steps: (Step | false | undefined)[] = [
      { name: 'submitAuthServer', callback: () => authentication.save(name) },
      servers?.accounting && { name: 'submitAccountingServer', callback: () => accounting.save(name) },
      { name: 'prepareNetworkProfileSubmitData', callback: () => this.prepareNetworkProfileSubmitData() },
      { name: 'updateSocialLogin', callback: () => this.updateSocialLogin() },
      authentication.hasLeftovers() && {
        name: 'deleteOldAuthenticationRef',
        callback: () => authentication.deleteLeftovers(),
      },
      accounting.hasLeftovers() && { name: 'deleteOldAccountingRef', callback: () => accounting.deleteLeftovers() },
      ...(draft.isPortalGuestNetwork()
        ? pictureSteps(draft.page, this.portals, this.networkId!, edited?.stored.page)
        : []),
      { name: 'attachVenues', callback: () => this.venues.submit() },
    ];
    return steps.filter((step) => step !== false && step !== undefined);
  }

  private lteSteps(): Step[] {
    return [
      { name: 'submit lte', callback: () => this.submitLteService() },
      { name: 'submit lte profile', callback: () => this.submitLteProfile() },
      { name: 'attach venues', callback: () => this.venues.submit() },
    ];
  }

  private async prepareNetworkProfileSubmitData(): Promise<void> {
    const { accounting, authentication, draft, edited } = this;
    const document = this.documentOf(draft, {
      ...(authentication.reference && { auxiliaryAccessServiceRef: authentication.reference }),
      ...(accounting.reference && { auxiliaryAccountingServiceRef: accounting.reference }),
    });
    const present = { sent: this.sent, portal: detached(this.portals.getOne(this.networkId!)) };
    const wanted = edited ? networkChanges(document, this.documentOf(edited.stored), present) : document;
    this.wantedPortal = wanted.wlanGuest;
    this.madeKind = draft.kind;
    await this.wifiNetworks.submit(wanted);
    const { auxiliaryAccessService } = wanted.accessNetworkProfile;
    if (auxiliaryAccessService) await this.referTo(auxiliaryAccessService);
  }

  private documentOf(draft: NetworkDraft, services = this.presentServices()): NetworkSubmission {
    return networkDocumentOf(draft, this.records(), { key: this.networkId!, services });
  }

  /** Those that the network has, of those that the wizard decides on. */
  private presentServices(): AuxiliaryServices {
    const present = this.profiles.getByName(this.networkId!)?.auxiliaryAccessService;
    return Object.fromEntries(REFERENCES.flatMap((name) => (present?.[name] ? [[name, present[name]]] : [])));
  }

  /** The service adds to what it has. A service that the network has left has to be taken out by itself. */
  private async referTo(wanted: AuxiliaryServices): Promise<void> {
    const edit = this.profiles.getByName(this.networkId!)?.cloneForUpdate();
    if (!edit) return;
    const present = edit.auxiliaryAccessService || {};
    edit.auxiliaryAccessService = { ...without(present, ...REFERENCES), ...wanted };
    if (!saysTheSame(present, edit.auxiliaryAccessService)) await edit.submit(withoutLoad);
  }

  /**
   * What an earlier try may have made of a new network that was to be of another kind: the service would keep what only such
   * networks have. The RADIUS services that were there before it stay.
   */
  private async deleteOtherKind(): Promise<void> {
    if (this.edited || !this.madeKind || this.madeKind === this.draft.kind) return;
    if (this.madeKind === NetworkType.AAAServer) await this.referTo({});
    await this.networks.delete(this.networkId!);
    this.madeKind = undefined;
  }

  /** Of an edited network copies of what is stored: whoever has deleted it meanwhile makes this fail. */
  private records(): NetworkRecords {
    const { networkProfiles, services } = this.store.tenant;
    if (!this.edited) {
      return {
        wlanService: this.wifiNetworks.create(),
        accessNetworkProfile: networkProfiles.accessNetworkProfile.create(),
        wlanGuest: this.portals.create(),
        webpagePackage: {},
      };
    }
    const { networkId } = this.edited;
    const portal = this.portals.getOne(networkId);
    return {
      wlanService: services.wlanService.byId(networkId)!.cloneForUpdate(),
      accessNetworkProfile: this.profiles.getByName(networkId)!.cloneForUpdate(),
      wlanGuest: portal?.cloneForUpdate() ?? this.portals.create(),
      webpagePackage: portal ? picturesOf(portal) : {},
    };
  }

  /** The service keeps what was taken out of a portal, too. It goes when the portal as it shall be takes its place. */
  private async updateSocialLogin(): Promise<void> {
    const portal = this.portals.getOne(this.networkId!);
    const wanted = this.wantedPortal;
    if (!wanted || !portal) return;
    const isAsWanted = (name: (typeof OPTIONS_OF_PORTAL)[number]) =>
      (this.edited && !(name in wanted)) || saysTheSame(detached(portal[name]), wanted[name]);
    if (OPTIONS_OF_PORTAL.every(isAsWanted)) return;
    const webpagePackage = { ...detached(portal.webpagePackage), ...picturesOf(portal) };
    const edit = Object.assign(portal.cloneForUpdate(), detached(portal), wanted, { webpagePackage });
    if (!this.edited && !wanted.credentialDuration) delete edit.credentialDuration;
    await edit.submit(withoutLoad);
  }

  private async submitLteService(): Promise<void> {
    const { lte, names } = this.draft;
    const gateways = lte.listOfSecurityGateways.map(({ value }) => value);
    const service = Object.assign(this.lteNetworks.create(), {
      name: this.networkId!,
      displayName: names.selectedNetworkName,
      plmnid: lte.plmnId,
      tac: lte.trackingAreaCode,
      mmeIpAddress: lte.listOfMmes.map(({ value }) => value),
      secGwIpAddress: gateways,
      enableLteTunnel: gateways.length > 0,
      phyCellIdMin: lte.phyCellId.min,
      phyCellIdMax: lte.phyCellId.max,
    });
    delete service.groupId;
    await service.submit(withoutLoad);
  }

  private async submitLteProfile(): Promise<void> {
    const name = this.networkId!;
    const profile = { name, displayName: this.draft.names.selectedNetworkName, lteServiceRef: name };
    // What is on at the venues by now comes back to them if the user thinks better of it.
    const { lteNetworkProfile } = this.store.tenant.networkProfiles;
    await this.store.loadAfter(lteNetworkProfile.create(profile).submit(withoutLoad));
  }
}

/** Those that are stored, without the addresses at which they can be seen. */
function picturesOf({ webpagePackage: { logo, topImage } }: GuestAccessPortalService) {
  const banners = topImage.map((banner) => ({ ...detached(banner), image: { name: banner.name } }));
  return { logo: logo.name ? { name: logo.name } : undefined, topImage: banners.length > 0 ? banners : undefined };
}
