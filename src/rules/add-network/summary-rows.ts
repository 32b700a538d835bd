import type { KeyValue } from '../../reference/key-value';
import { NetworkType } from '../../reference/network-type';
import type { Phrase, TextKey } from '../../reference/text-key';
import { secretRow, settingRow } from '../networks/network-settings/setting-row';
import type { RadiusServer } from '../../models/radius-servers';
import type { TypedRadiusService } from './aaa-servers';
import type { NetworkDraft } from './network-draft';
import type { NetworkNames } from './network-names';
import type { PreSharedKey } from './pre-shared-key';

/** What was entered for a new network, for a last look. */
export function summaryRows({ names, preSharedKey, selectedNetworkType, servers }: NetworkDraft): KeyValue[] {
  switch (selectedNetworkType) {
    case NetworkType.PreSharedKey:
      return [...nameRows(names), ...preSharedKeyRows(preSharedKey)];
    case NetworkType.AAAServer:
      return [
        ...nameRows(names),
        typeRow('REMOTE_AAA_802_1_X'),
        ...serviceRows('AUTHENTICATION_RADIUS_SERVICE', servers.authRadiusServerConfig),
        ...(servers.accounting ? serviceRows('ACCOUNTING_RADIUS_SERVICE', servers.accounting) : []),
      ];
    default:
      return [...nameRows(names), typeRow('PUBLIC_OPEN')];
  }
}

function nameRows({ isSsidSameAsName, selectedNetworkName, selectedNetworkSsid }: NetworkNames): KeyValue[] {
  return isSsidSameAsName
    ? [settingRow('NAME_SSID', selectedNetworkName)]
    : [settingRow('NAME', selectedNetworkName), settingRow('SSID', selectedNetworkSsid)];
}

function typeRow(firstValue: Phrase): KeyValue {
  return { colName: 'TYPE', firstValue };
}

function preSharedKeyRows(key: PreSharedKey): KeyValue[] {
  const protocol = key.selectedProtocolType.replace('-Personal', '');
  return [
    typeRow({ plain: NetworkType.PreSharedKey.replace('PSK', protocol) }),
    secretRow(key.isWepSelected() ? 'HEX_KEY' : 'PASSPHRASE', key.selectedPassphrase),
  ];
}

function serviceRows(heading: TextKey, { servers }: TypedRadiusService): KeyValue[] {
  return [
    { colName: heading, look: 'heading' },
    ...serverRows('PRIMARY_SERVER', servers.primary),
    ...(servers.secondary ? serverRows('SECONDARY_SERVER', servers.secondary) : []),
  ];
}

function serverRows(name: TextKey, { ipAddress, port, sharedSecret }: RadiusServer): KeyValue[] {
  return [
    { ...settingRow(name, `${ipAddress}:${port}`), look: 'part' },
    { ...secretRow('SHARED_SECRET', sharedSecret), look: 'part' },
  ];
}
