/*
 * Turns a stored network and its services into the draft that the wizard edits. Names, settings,
 * key and servers are taken over for every type; login, page and connection only for a guest
 * network with a portal, whose record holds most of them. Values that are missing in the records
 * become empty ones, or the draft keeps its defaults.
 */
import { AppConstants } from '../../reference/app-constants';
import { NetworkType } from '../../reference/network-type';
import { durationOf, TimeDuration } from '../../reference/time-duration';
import { WlanSecurity } from '../../reference/wlan-type';
import { without } from '../../tenant/entities/prune';
import type { GuestAccessPortalService, RadiusConnector, WlanService } from '../../tenant/tree/tenant-tree';
import { detached } from '../../tenant/tree/names';
import type { GuestConnection } from './guest-connection';
import type { GuestLogin } from './guest-login';
import { NetworkDraft, type WizardNetworkType } from './network-draft';
import { sourceOf } from './portal-page';
import type { SecurityProtocol } from './pre-shared-key';
import { SOCIAL_METHODS } from './sign-in-methods';

/** What belongs to a network besides its own record. */
interface ServicesOfNetwork {
  /**
   * Each may be missing. Without authentication the draft keeps its own empty servers.
   */
  authentication?: RadiusConnector;
  accounting?: RadiusConnector;
  portal?: GuestAccessPortalService;
}

/** The draft of a network as it is stored. Its secrets are empty: the tenant in memory has them masked. */
export function draftOf(network: WlanService, type: WizardNetworkType, services: ServicesOfNetwork): NetworkDraft {
  const { description = '', displayName, ssid, vlanId, wepKey104 = '', wlanSecurity } = network;
  const draft = new NetworkDraft();
  const { advanced, names, preSharedKey, servers } = draft;
  // Comes before the stored settings, because the type decides on client isolation and the
  // network's own value has to win.
  draft.selectedNetworkType = type;
  Object.assign(names, {
    selectedNetworkName: displayName,
    selectedNetworkDesc: description,
    isSsidSameAsName: displayName === ssid,
    selectedNetworkSsid: ssid,
  });
  // A network without a VLAN gets an empty text, which isVlanValid would refuse as 0.
  advanced.vlanId = String(vlanId ?? '');
  // The radio settings are kept apart in the draft. If there are none, the empty record reads as
  // OFDM only and no least rate, since just 'none' turns OFDM off.
  const { radioCustomization = {}, ...customization } = detached(network.advancedCustomization);
  advanced.advancedCustomization = without(customization, 'userTrafficPolicy');
  advanced.radioCustomization = radioCustomization;
  if (type === NetworkType.PreSharedKey) {
    preSharedKey.selectedProtocolType = wlanSecurity as SecurityProtocol;
    preSharedKey.selectedPassphrase = wlanSecurity === WlanSecurity.Wep ? wepKey104 : '';
  }
  if (services.authentication) servers.authRadiusServerConfig.takeAddresses(services.authentication);
  // Called even without a service, so that the draft also learns that there is no accounting.
  servers.takeAccounting(services.accounting);
  if (draft.isPortalGuestNetwork() && services.portal) {
    takeLogin(draft.login, network, services.portal);
    takePage(draft.page, services.portal.webpagePackage);
    takeConnection(draft.connection, network, services.portal);
  }
  return draft;
}

function takeLogin(login: GuestLogin, { captivePortal }: WlanService, portal: GuestAccessPortalService): void {
  login.redirectUrl = captivePortal?.startPage ?? '';
  // There is no stored switch for this: an address to go to means that guests are redirected.
  login.isRedirected = login.redirectUrl !== '';
  login.hosts.takeDomains(portal.hostDomain ?? []);
  // A copy, so that choosing other durations leaves the tenant's list alone.
  login.hosts.passwordExpirationOptions = [...(portal.durationChoice ?? [])];
  const { guestLoginApps } = login.methods;
  login.methods.enableSmsLogin = portal.enableSmsLogin ?? false;
  // A duration of 0 counts as none, and the draft keeps its default.
  if (portal.enableSmsLogin && portal.credentialDuration) {
    login.methods.passwordExpire = { time: portal.credentialDuration, type: TimeDuration.HOURS };
  }
  for (const method of SOCIAL_METHODS) {
    // The stored names may be written in any case: Facebook is found as FACEBOOK.
    const provider = portal.externalIdentityProvider?.find(({ name }) => name.toUpperCase() === method);
    const { appId = '', secret = '' } = provider?.oauthAuthenticationService ?? {};
    const isOwnAPP = provider?.source === AppConstants.TENANT_GUEST_APP_NAME;
    // Written for methods without a provider too, which are then unchecked and empty. The app ID
    // is kept twice, so that the stored one is still known after an edit.
    Object.assign(guestLoginApps[method], {
      isChecked: provider !== undefined,
      isOwnAPP,
      appId,
      storedAppId: appId,
      secret,
    });
  }
}

/** The tenant in memory knows which pictures there are. Their addresses are asked for: they may have changed. */
function takePage(page: NetworkDraft['page'], stored: GuestAccessPortalService['webpagePackage']): void {
  page.webPortalLanguageCode = stored.languageCode ?? '';
  page.welcomeText = stored.welcomeMessage;
  page.marketingMessage = stored.tagLine;
  page.termsAndConditions = stored.termsAndConditions?.content;
  // Has to follow the three texts, since it goes by which of them are empty.
  page.switchEmptyTextsOff();
  page.logoImageSrc = sourceOf('logoImageSrc', { name: stored.logo.name });
  // Only the first of the top images counts, and the list may be empty.
  page.bannerImageSrc = sourceOf('bannerImageSrc', { name: stored.topImage[0]?.image?.name });
}

function takeConnection(
  connection: GuestConnection,
  { captivePortal }: WlanService,
  { maxDevicesPerUser = 1, reauthorizationDelay = 0 }: GuestAccessPortalService,
): void {
  connection.maxDevicesPerUser = Number(maxDevicesPerUser);
  // The lockout comes from the portal's record, so it is taken even if the network has no
  // captivePortal and the method ends on the next line.
  connection.lockoutPeriod = durationOf(reauthorizationDelay);
  if (!captivePortal) return;
  const { cpReauthenticationInterval = 0, gracePeriod = 0, sessionTimeout = 0 } = captivePortal;
  connection.sessionTimeLimit = durationOf(Number(sessionTimeout));
  // Unlike the other two periods, this one is passed with hours as its unit.
  connection.macAddressCaching = durationOf(Number(cpReauthenticationInterval), TimeDuration.HOURS);
  connection.gracePeriod = Number(gracePeriod);
}
