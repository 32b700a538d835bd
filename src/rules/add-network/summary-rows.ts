/*
 * Turns the draft of a network into the rows of its summary. An LTE network gets its name alone;
 * any other gets its names, then the rows of its kind: a passphrase, RADIUS services or a portal.
 * What doesn't apply gets no row, instead of an empty one. The function openLink is passed down to
 * the one row that can be clicked, that of the redirection.
 */
import type { RadiusServer } from '../../models/radius-servers';
import type { KeyValue } from '../../reference/key-value';
import { NetworkType } from '../../reference/network-type';
import type { Phrase, TextKey } from '../../reference/text-key';
import { phraseOfDuration } from '../../reference/time-duration';
import { prettyNetworkTypeHashMap } from '../networks/network-type-names';
import { secretRow, settingRow } from '../networks/network-settings/setting-row';
import type { TypedRadiusService } from './aaa-servers';
import { PASSWORD_EXPIRATION_OPTIONS } from './host-approval';
import type { NetworkDraft } from './network-draft';
import type { NetworkNames } from './network-names';
import { PORTAL_LANGUAGES } from './portal-page';
import type { PreSharedKey } from './pre-shared-key';
import { pictureOfMethod } from './sign-in-methods';

/** What was entered for a new network, for a last look. */
export function summaryRows(draft: NetworkDraft, openLink: (url: string) => void): KeyValue[] {
  if (draft.isLte) return [settingRow('NAME', draft.names.selectedNetworkName)];
  return [...nameRows(draft.names), ...rowsOfType(draft, openLink)];
}

function rowsOfType(draft: NetworkDraft, openLink: (url: string) => void): KeyValue[] {
  const { preSharedKey, selectedNetworkType, servers } = draft;
  switch (selectedNetworkType) {
    case NetworkType.PreSharedKey:
      return preSharedKeyRows(preSharedKey);
    case NetworkType.AAAServer:
      // The accounting part hangs on servers.accounting: without it, its heading is left out too.
      return [
        typeRow('REMOTE_AAA_802_1_X'),
        ...serviceRows('AUTHENTICATION_RADIUS_SERVICE', servers.authRadiusServerConfig),
        ...(servers.accounting ? serviceRows('ACCOUNTING_RADIUS_SERVICE', servers.accounting) : []),
      ];
    default:
      // A kind without settings of its own ends up with the type row alone. Each kind that gets
      // here needs an entry in the map of names, as the lookup isn't checked.
      return [
        typeRow(prettyNetworkTypeHashMap[selectedNetworkType]!),
        ...(draft.isPortalGuestNetwork() ? portalRows(draft, openLink) : []),
      ];
  }
}

/**
 * While the SSID follows the name, one row stands for both, and whatever selectedNetworkSsid holds
 * is ignored.
 */
function nameRows({ isSsidSameAsName, selectedNetworkName, selectedNetworkSsid }: NetworkNames): KeyValue[] {
  return isSsidSameAsName
    ? [settingRow('NAME_SSID', selectedNetworkName)]
    : [settingRow('NAME', selectedNetworkName), settingRow('SSID', selectedNetworkSsid)];
}

function typeRow(firstValue: Phrase): KeyValue {
  return { colName: 'TYPE', firstValue };
}

function portalRows({ login, page, selectedNetworkType }: NetworkDraft, openLink: (url: string) => void): KeyValue[] {
  const { hosts, methods, redirectUrl: url } = login;
  const isSelfSignIn = selectedNetworkType === NetworkType.CaptivePortal;
  // Filters the options on offer, not the chosen hours, so the titles come in the order of the
  // offer, whatever the order of choosing. Chosen hours that aren't on offer don't show.
  const options = PASSWORD_EXPIRATION_OPTIONS.filter(({ hours }) => hosts.passwordExpirationOptions.includes(hours));
  // A name without a dot is known in the guests' own network alone: there is nothing to open from here.
  const callback = url?.includes('.') ? () => openLink(url) : undefined;
  // The order here is that of the screen. Rows that don't apply are false until the filter at the
  // end drops them. The password's duration needs both self sign-in and SMS. A missing or empty
  // url gives the text for the original address; one like 'intranet' is shown, but without a
  // callback.
  const rows: (KeyValue | false)[] = [
    isSelfSignIn && {
      colName: 'SIGN_IN_OPTIONS',
      lines: methods.chosen().map((text) => ({ picture: pictureOfMethod(text), text })),
    },
    ...(selectedNetworkType === NetworkType.GuestSelfSignup
      ? [
          settingRow('HOST_DOMAINS', hosts.hostDomain.join('\n')),
          settingRow('PASSWORD_EXPIRATION_OPTIONS', options.map(({ title }) => title).join('\n')),
        ]
      : []),
    url
      ? { ...settingRow('REDIRECT_URL', url), callback }
      : { colName: 'REDIRECT_URL', firstValue: 'ORIGINAL_URL_REQUESTED' },
    isSelfSignIn &&
      methods.enableSmsLogin && {
        colName: 'PASSWORD_EXPIRATION',
        firstValue: phraseOfDuration(methods.passwordExpire, 'AMOUNT_OF_TIME_IN_SENTENCE'),
      },
    { colName: 'PORTAL_DISPLAY_LANGUAGE', firstValue: PORTAL_LANGUAGES[page.webPortalLanguageCode] },
  ];
  return rows.filter((row) => row !== false);
}

function preSharedKeyRows(key: PreSharedKey): KeyValue[] {
  // 'WPA2-Personal' becomes 'WPA2', which then takes the place of 'PSK' in the name of the type. A
  // protocol without that ending stays as it is.
  const protocol = key.selectedProtocolType.replace('-Personal', '');
  return [
    typeRow({ plain: NetworkType.PreSharedKey.replace('PSK', protocol) }),
    secretRow(key.isWepSelected() ? 'HEX_KEY' : 'PASSPHRASE', key.selectedPassphrase),
  ];
}

/**
 * One row for the heading and two for each server: three with a primary server alone, five with a
 * secondary.
 */
function serviceRows(heading: TextKey, { servers }: TypedRadiusService): KeyValue[] {
  return [
    { colName: heading, look: 'heading' },
    ...serverRows('PRIMARY_SERVER', servers.primary),
    ...(servers.secondary ? serverRows('SECONDARY_SERVER', servers.secondary) : []),
  ];
}

/**
 * The look comes after the spread, so it wins over one that the row may bring along.
 */
function serverRows(name: TextKey, { ipAddress, port, sharedSecret }: RadiusServer): KeyValue[] {
  return [
    { ...settingRow(name, `${ipAddress}:${port}`), look: 'part' },
    { ...secretRow('SHARED_SECRET', sharedSecret), look: 'part' },
  ];
}
