/*
 * Turns the draft of the wizard into the documents that are stored for a guest network: its own
 * portal settings, the portal and the page that guests see. Portal and page start from the stored
 * copy and lay the values of the draft over it, so that members which the wizard doesn't know stay
 * as they are. What differs by type of network is decided in one switch, whose result is laid over
 * the rest last. Nothing is sent from here.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import { AppConstants } from '../../reference/app-constants';
import { NetworkType } from '../../reference/network-type';
import { convertDuration, minutesOf, TimeDuration } from '../../reference/time-duration';
import { without } from '../../tenant/entities/prune';
import type { Plain } from '../../tenant/tree/tree-types';
import type { NetworkDraft } from './network-draft';
import type { SignInMethods } from './sign-in-methods';

type Portal = Plain<Wire.GuestAccessPortalService>;
type Page = Plain<Wire.WebpagePackage>;

/** In the order in which the service is sent them. */
const PROVIDERS = ['FACEBOOK', 'GOOGLE', 'LINKEDIN', 'TWITTER'] as const;

/** What a network itself keeps of its portal. */
export function captivePortalOf({ connection, login, selectedNetworkType }: NetworkDraft): Plain<Wire.CaptivePortal> {
  // Spreading false adds nothing, so only click-through networks get a walledGardenWhitelist. A
  // missing redirectUrl is written as an empty text.
  return {
    gracePeriod: String(connection.gracePeriod),
    cpReauthenticationInterval: String(minutesOf(connection.macAddressCaching)),
    sessionTimeout: String(minutesOf(connection.sessionTimeLimit)),
    startPage: login.redirectUrl ?? '',
    ...(selectedNetworkType === NetworkType.ClickThrough && { walledGardenWhitelist: {} }),
  };
}

/** The portal of a network, made from a new one or a copy of the stored one. */
export function guestPortalOf(draft: NetworkDraft, key: string, stored: Portal): Portal {
  const uiName = draft.names.selectedNetworkName;
  // The order matters: later members win. The stored providers are emptied first, and only a
  // captive portal fills the list again through ofKind, so a network of another type keeps none.
  const portal: Portal = { ...stored, name: key, uiName, externalIdentityProvider: [], ...ofKind(draft) };
  // Each entry is either false or the name of a member to leave out. With selfServiceEnabled
  // false, for example, a stored maxDevicesPerUser goes, too.
  const unset = [
    !portal.credentialDuration && 'credentialDuration',
    !portal.identityProviderRef?.length && 'identityProviderRef',
    !portal.selfServiceEnabled && 'maxDevicesPerUser',
  ] as const;
  return without(portal, ...unset.filter((name) => name !== false)) as Portal;
}

function ofKind({ connection, login, selectedNetworkType }: NetworkDraft): Partial<Portal> {
  const maxDevicesPerUser = String(connection.maxDevicesPerUser);
  switch (selectedNetworkType) {
    case NetworkType.CaptivePortal: {
      const { enableSmsLogin, passwordExpire } = login.methods;
      // The duration is given in hours, and only while guests can sign in by SMS.
      return {
        type: 'guest-defined-credential',
        selfServiceEnabled: true,
        maxDevicesPerUser,
        enableSmsLogin,
        ...(enableSmsLogin && {
          credentialDuration: convertDuration(passwordExpire.time, passwordExpire.type, TimeDuration.HOURS),
        }),
        externalIdentityProvider: providersOf(login.methods),
      };
    }
    case NetworkType.ClickThrough:
      // One device for each user, whatever the draft says.
      return {
        type: 'anonymous',
        selfServiceEnabled: true,
        sponsoredGuestAccessEnabled: false,
        maxDevicesPerUser: '1',
        reauthorizationDelay: minutesOf(connection.lockoutPeriod),
      };
    case NetworkType.GuestSelfSignup:
      return {
        type: 'host-confirmation',
        selfServiceEnabled: true,
        maxDevicesPerUser,
        hostDomain: login.hosts.hostDomain,
        durationChoice: login.hosts.passwordExpirationOptions,
      };
    default:
      // Other types only turn self-service off, whereupon guestPortalOf drops the number of
      // devices.
      return { selfServiceEnabled: false };
  }
}

function providersOf(methods: SignInMethods): NonNullable<Portal['externalIdentityProvider']> {
  // Filtering the fixed list keeps its order, however the methods were switched on: Twitter and
  // then Google still gives google, twitter. App ID and secret go along only for an app of the
  // tenant's own.
  return PROVIDERS.filter((method) => methods.isOn(method)).map((method) => {
    const { isOwnAPP, secret } = methods.guestLoginApps[method];
    return {
      name: method.toLowerCase(),
      source: isOwnAPP ? AppConstants.TENANT_GUEST_APP_NAME : AppConstants.VANTEL_GUEST_APP_NAME,
      ...(isOwnAPP && { oauthAuthenticationService: { appId: methods.appIdOf(method), secret } }),
    };
  });
}

/** The page that guests see. Its pictures travel by themselves. */
export function webpagePackageOf({ page }: NetworkDraft, stored: Page): Page {
  // A stored reauthorizationPage wins over the empty one, while the texts of the draft win over
  // stored ones. A text that is switched off is sent as an empty one, and '  Hi ' as 'Hi'.
  return {
    reauthorizationPage: {},
    ...stored,
    welcomeMessage: page.welcomeText?.trim() ?? '',
    tagLine: page.marketingMessage?.trim() ?? '',
    termsAndConditions: { content: page.termsAndConditions ?? '' },
    languageCode: page.webPortalLanguageCode,
  };
}
