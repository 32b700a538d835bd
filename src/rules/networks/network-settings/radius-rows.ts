/*
 * Lists the RADIUS servers of a network, each as an address row followed by its shared secret.
 * Both exported functions take a connector and the secrets fetched for it, decide whether there is
 * a secondary server, and leave the rows to `serverRows`. They differ in what they ask of a
 * connector before they show anything.
 */
import type { ServerSecrets } from '../../../models/radius-services-model';
import type { KeyValue } from '../../../reference/key-value';
import type { TextKey } from '../../../reference/text-key';
import type { RadiusConnector } from '../../../tenant/tree/tenant-tree';
import { fetchedRow, secretRow, settingRow } from './setting-row';

type Server = RadiusConnector['serverInfo'];

/** Where users sign in. */
export function authenticationRows(
  connector: RadiusConnector | undefined,
  secrets: ServerSecrets | null | undefined,
  isOnvara: boolean,
): KeyValue[] {
  if (!connector) return [];
  const { serverInfo, secondaryServerInfo } = connector;
  // A secondary server counts only with both address and port. For accounting, below, the address
  // is enough.
  const hasSecondary = Boolean(secondaryServerInfo.ipAddress && secondaryServerInfo.port);
  return [
    { colName: isOnvara ? 'EXTERNAL_AUTHENTICATION_SERVICE' : 'AUTHENTICATION_SERVICE', look: 'heading' },
    ...serverRows(isOnvara && !hasSecondary ? 'EXTERNAL_SERVER' : 'PRIMARY_SERVER', serverInfo, secrets, 'primary'),
    ...(hasSecondary ? serverRows('SECONDARY_SERVER', secondaryServerInfo, secrets, 'secondary') : []),
  ];
}

/** Where it is recorded who was connected. */
export function accountingRows(
  connector: RadiusConnector | undefined,
  secrets: ServerSecrets | null | undefined,
): KeyValue[] {
  // A connector without a primary address gives no rows either, whatever its secondary server has.
  if (!connector?.serverInfo.ipAddress) return [];
  const { serverInfo, secondaryServerInfo } = connector;
  return [
    { colName: 'ACCOUNTING_SERVICE', look: 'heading' },
    ...serverRows('PRIMARY_SERVER', serverInfo, secrets, 'primary'),
    ...(secondaryServerInfo.ipAddress ? serverRows('SECONDARY_SERVER', secondaryServerInfo, secrets, 'secondary') : []),
  ];
}

function serverRows(
  colName: TextKey,
  { ipAddress, port }: Partial<Server>,
  secrets: ServerSecrets | null | undefined,
  place: keyof ServerSecrets,
): KeyValue[] {
  // Keeps three states apart for `fetchedRow`: `undefined` is not answered yet, `null` is failed,
  // and a secret missing from an answer becomes an empty text. Without that last step it would
  // look as if it were still awaited.
  const secret = secrets ? (secrets[place] ?? '') : secrets;
  return [
    settingRow(colName, `${ipAddress || '-'}:${port || '-'}`),
    { ...fetchedRow('SHARED_SECRET', secret, secretRow), look: 'part' },
  ];
}
