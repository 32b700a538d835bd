import { inject } from '@angular/core';
import { AccessNetworkProfileModel } from '../../models/access-network-profile-model';
import { AccountingServicesModel } from '../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../models/authentication-services-model';
import { LteModel } from '../../models/lte-model';
import { NetworkProfileModel } from '../../models/network-profile-model';
import type { NetworkSubmission } from '../../models/virtual-network-model';
import { VenuesModel } from '../../models/venues-model';
import { WlanGuestModel } from '../../models/wlan-guest-model';
import { LoggerService } from '../../reference/logger-service';
import { NetworkType } from '../../reference/network-type';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { StringUtils } from '../../reference/string-utils';
import type { Phrase } from '../../reference/text-key';
import { DataStore } from '../../tenant/data-store';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { detached } from '../../tenant/tree/names';
import type { GuestAccessPortalService } from '../../tenant/tree/tenant-tree';
import { ApGroupsService } from '../networks/ap-groups-service';
import type { NetworkDraft } from './network-draft';
import { type AuxiliaryServices, networkDocumentOf, type NetworkRecords } from './network-document';
import { pictureSteps } from './picture-steps';
import { RadiusServiceChoice } from './radius-service-choice';

const withoutLoad = { shallRefreshData: false };
const LISTS_OF_PORTAL = ['durationChoice', 'externalIdentityProvider', 'hostDomain'] as const;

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
  private requests: Step[] = [];
  private totalNumberOfRequests = 0;
  /** The names of the venues at which the last try has failed. */
  private failedVenues: readonly string[] = [];
  /** The portal as it shall be. */
  private wantedPortal?: NetworkSubmission['wlanGuest'];
  /** The key of the network: that of an edited one, else one that is made at the first try. */
  networkId?: string;

  private readonly apGroups = inject(ApGroupsService);
  private readonly logger = inject(LoggerService);
  private readonly lteNetworks = inject(LteModel);
  private readonly networks = inject(NetworkProfileModel);
  private readonly portals = inject(WlanGuestModel);
  private readonly profiles = inject(AccessNetworkProfileModel);
  private readonly store = inject(DataStore);
  private readonly venues = inject(VenuesModel);
  readonly authentication: RadiusServiceChoice;
  readonly accounting: RadiusServiceChoice;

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
  }

  /**
   * Does all steps, or those that the last try has left, and tells which one of how many is under way. It fails with the first
   * that fails.
   */
  async submit(isLte: boolean, tell: (currentStep: number, totalSteps: number) => void): Promise<void> {
    this.failedVenues = [];
    this.networkId ??= StringUtils.createNcsKey(this.draft.names.selectedNetworkName);
    // The last step of all is to say that it is done.
    const tellStep = () => tell(this.totalNumberOfRequests - this.requests.length + 1, this.totalNumberOfRequests + 1);
    if (this.totalNumberOfRequests > 0) {
      tellStep();
      // What has failed may have been done all the same, and the user may want something else by now.
      await this.store.refreshData();
    }
    const hasDoneNothing = this.requests.length === this.totalNumberOfRequests;
    if (this.isNewRequest || this.edited || hasDoneNothing) {
      this.requests = isLte ? this.lteSteps() : this.wifiSteps();
      this.totalNumberOfRequests = this.requests.length;
      this.isNewRequest = false;
    }
    for (let step = this.requests[0]; step; step = this.requests[0]) {
      tellStep();
      this.logger.log(`sending request for :"${step.name}"`);
      await step.callback();
      this.requests.shift();
    }
  }

  /** What the user is told of a failed try. */
  textOf(error: unknown): Phrase {
    if (this.failedVenues.length > 0) {
      return { key: 'ERROR_ATTACHING_VENUES', values: { venueNames: this.failedVenues.join(', ') } };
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
        : [this.portals.getOne(this.networkId!) && { name: 'deletePortal', callback: () => this.deletePortal() }]),
      { name: 'attachVenues', callback: () => this.attachVenues() },
    ];
    return steps.filter((step) => step !== false && step !== undefined);
  }

  private lteSteps(): Step[] {
    return [
      { name: 'submit lte', callback: () => this.submitLteService() },
      { name: 'submit lte profile', callback: () => this.submitLteProfile() },
      { name: 'attach venues', callback: () => this.attachVenues() },
    ];
  }

  private async prepareNetworkProfileSubmitData(): Promise<void> {
    const { accounting, authentication, draft } = this;
    const key = this.networkId!;
    const services: AuxiliaryServices = {
      ...(authentication.reference && { auxiliaryAccessServiceRef: authentication.reference }),
      ...(accounting.reference && { auxiliaryAccountingServiceRef: accounting.reference }),
    };
    const document = networkDocumentOf(draft, this.records(), { key, services });
    this.wantedPortal = document.wlanGuest;
    await this.networks.submit(document);
    // The service adds to what it has. A service that the network has left has to be taken out by itself.
    const edit = this.profiles.getByName(key)!.cloneForUpdate();
    const wanted = document.accessNetworkProfile.auxiliaryAccessService || {};
    if (Object.keys(edit.auxiliaryAccessService ?? {}).every((name) => name in wanted)) return;
    edit.auxiliaryAccessService = wanted;
    await edit.submit(withoutLoad);
  }

  /** Of an edited network copies of what is stored: whoever has deleted it meanwhile makes this fail. */
  private records(): NetworkRecords {
    const { networkProfiles, services } = this.store.tenant;
    if (!this.edited) {
      return {
        wlanService: this.networks.create(),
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
      webpagePackage: portal ? { ...portal.webpagePackage.cloneForUpdate(), ...picturesOf(portal) } : {},
    };
  }

  /** The service adds to the lists of a portal, too. What was taken out of them goes with the portal as it was. */
  private async updateSocialLogin(): Promise<void> {
    const portal = this.portals.getOne(this.networkId!);
    const wanted = this.wantedPortal;
    if (!wanted || !portal) return;
    const isAsWanted = (list: (typeof LISTS_OF_PORTAL)[number]) => saysTheSame(detached(portal[list]), wanted[list]);
    if (LISTS_OF_PORTAL.every(isAsWanted)) return;
    await Object.assign(portal.cloneForUpdate(), wanted).submit(withoutLoad);
  }

  /** That of an earlier try, which was to have one. */
  private async deletePortal(): Promise<void> {
    await this.portals.getOne(this.networkId!)?.delete(withoutLoad);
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
    await this.store.tenant.networkProfiles.lteNetworkProfile.create(profile).submit(withoutLoad);
  }

  /** Turns the network on at the chosen venues and off at all others, side by side. */
  private async attachVenues(): Promise<void> {
    const { selectedVenues } = this.draft;
    const networkId = this.networkId!;
    if (!selectedVenues) return;
    const chosen = this.venues.getAll().filter(({ id }) => selectedVenues.includes(id));
    const left = this.venues.getDataByWlan(networkId).filter(({ id }) => !selectedVenues.includes(id));
    const changes = [
      ...chosen.map(({ displayName, id }) => ({ displayName, change: this.turnOn(networkId, id) })),
      ...left.map(({ displayName, id }) => ({
        displayName,
        change: this.venues.disconnectNetwork(id, networkId, withoutLoad),
      })),
    ];
    const outcomes = await Promise.allSettled(changes.map(({ change }) => change));
    const failures = outcomes.flatMap((outcome, index) =>
      outcome.status === 'rejected'
        ? { reason: outcome.reason as unknown, displayName: changes[index]!.displayName ?? '' }
        : [],
    );
    if (!failures[0]) return;
    this.failedVenues = failures.map(({ displayName }) => displayName);
    throw failures.find(({ reason }) => reason instanceof SessionEnded)?.reason ?? failures[0].reason;
  }

  /** On the APs that were chosen for the venue. Where it is on already, only a new choice is sent. LTE networks have none. */
  private async turnOn(networkId: string, venueId: string): Promise<void> {
    const isLte = this.lteNetworks.getOne(networkId) !== undefined;
    const isOn = this.venues.isAssigned(venueId, networkId);
    if (isOn && (isLte || this.apGroups.getApGroupPayloadIndexFromArray(venueId) < 0)) return;
    if (isLte) {
      await this.venues.connectNetwork(venueId, networkId, withoutLoad);
      return;
    }
    this.apGroups.setApGroupPayload(networkId, venueId, {
      scanInApGroupPayloadArray: true,
      ssid: this.draft.names.selectedNetworkSsid,
    });
    const { wlanApGroupsMapping } = this.apGroups.apGroupPayload;
    if (isOn) await this.venues.updateNetworkMapping(venueId, networkId, wlanApGroupsMapping, withoutLoad);
    else await this.venues.connectNetwork(venueId, networkId, { wlanApGroupsMapping, ...withoutLoad });
  }
}

/** The names under which the service keeps them: a portal that is sent as a whole has to refer to them. */
function picturesOf({ webpagePackage: { logo, topImage } }: GuestAccessPortalService) {
  return {
    ...(logo.name && { logo: { name: logo.name } }),
    ...(topImage.length > 0 && { topImage: [...topImage].map(({ name }) => ({ name, image: { name } })) }),
  };
}
