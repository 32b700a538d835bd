import { NetworkType } from '../../reference/network-type';
import { WlanSecurity } from '../../reference/wlan-type';
import type { ApChoice } from '../networks/ap-choice';
import type { ApGroupsMapping } from '../networks/ap-groups-service';
import { AaaServers } from './aaa-servers';
import { AdvancedSettings } from './advanced-settings';
import { GuestConnection, startSessionsAnew } from './guest-connection';
import { GuestLogin } from './guest-login';
import { LteValues } from './lte-values';
import { NetworkNames } from './network-names';
import { PortalPage } from './portal-page';
import { PreSharedKey } from './pre-shared-key';
import type { SignInMethod } from './sign-in-methods';

/** Stands for all networks with a portal until the user has chosen which kind it shall be. */
export const CAPTIVE_PORTAL_MULTI_TYPES = 'CAPTIVE_PORTAL_MULTI_TYPES';

export const LTE = 'LTE';

export type WizardNetworkType = NetworkType | typeof CAPTIVE_PORTAL_MULTI_TYPES | typeof LTE;

/** Networks at whose portal guests arrive. */
const OF_GUESTS: readonly WizardNetworkType[] = [
  NetworkType.ClickThrough,
  NetworkType.CaptivePortal,
  NetworkType.GuestSelfSignup,
  NetworkType.ManagedGuest,
];

/** What the user enters while making or changing a network. Each step has its own group of values here. */
export class NetworkDraft {
  private type: WizardNetworkType = NetworkType.PreSharedKey;
  readonly names = new NetworkNames();
  readonly preSharedKey = new PreSharedKey();
  servers = new AaaServers();
  readonly lte = new LteValues();
  login = new GuestLogin();
  page = new PortalPage();
  readonly connection = new GuestConnection();
  advanced = new AdvancedSettings(this.type);
  /** Where the user wants the network to be on or off, by the keys of the venues. All others stay as they are. */
  switchedVenues: Record<string, boolean> = {};
  /** Where the user has chosen the APs on which the network shall be, by the keys of the venues. */
  readonly chosenAps = new Map<string, { choice: ApChoice; mapping: ApGroupsMapping }>();

  get selectedNetworkType(): WizardNetworkType {
    return this.type;
  }

  set selectedNetworkType(type: WizardNetworkType) {
    if (type === this.type) return;
    this.type = type;
    this.connection.gracePeriod = new GuestConnection().gracePeriod;
    this.advanced.updateClientIsolationDependingOnWlanType(type);
  }

  /** Where it changes, what the service has of the network doesn't fit any more. */
  get kind(): string {
    const isWep = this.type === NetworkType.PreSharedKey && this.preSharedKey.isWepSelected();
    return isWep ? WlanSecurity.Wep : this.type;
  }

  get isLte(): boolean {
    return this.type === LTE;
  }

  isPortalGuestNetwork(): boolean {
    return OF_GUESTS.includes(this.type);
  }

  /** A new choice of the type begins here: what depends on it starts anew. */
  initVariables(): void {
    const { lockoutPeriod, sessionTimeLimit } = new GuestConnection();
    Object.assign(this.connection, { lockoutPeriod, sessionTimeLimit });
    this.connection.cutGracePeriod();
    this.login = new GuestLogin();
    this.page = new PortalPage();
    this.advanced = new AdvancedSettings(this.type);
    this.switchedVenues = {};
    this.chosenAps.clear();
  }

  resetAdvancedSettings(): void {
    this.advanced = new AdvancedSettings(this.type);
    Object.assign(this.connection, new GuestConnection());
  }

  switchSignInMethod(method: SignInMethod): void {
    this.login.methods.switch(method);
    if (method === 'SMS_REGISTRATION') startSessionsAnew(this);
  }

  /** What is as it is stored needs no check. */
  areAdvancedSettingsValid(stored: NetworkDraft): boolean {
    const { advanced, connection } = this;
    const isVlanAsStored = advanced.vlanId === stored.advanced.vlanId;
    const areTimesValid = connection.isGracePeriodValid() || connection.hasTimesOf(stored.connection);
    return (advanced.isVlanValid() || isVlanAsStored) && (areTimesValid || !this.isPortalGuestNetwork());
  }
}
