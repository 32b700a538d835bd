/*
 * Lists the settings of an LTE network as rows of a name and a value, in the order in which they
 * are shown. The first MME and the first gateway have names of their own, and further ones are
 * numbered.
 */
import type { KeyValue } from '../../../reference/key-value';
import type { LteService } from '../../../tenant/tree/tenant-tree';
import { settingRow } from './setting-row';

export function lteRows(network: LteService): KeyValue[] {
  const { phyCellIdMin = '', phyCellIdMax = '' } = network;
  const [mme, ...otherMmes] = network.mmeIpAddress ?? [];
  const [gateway, ...otherGateways] = network.secGwIpAddress ?? [];
  // The numbers go on from the first address, which has none: the second is 2.
  const numbered = (key: 'MME_NUMBER' | 'SECURITY_GATEWAY_NUMBER', addresses: readonly string[]) =>
    addresses.map((address, index) => settingRow({ key, values: { number: index + 2 } }, address));
  return [
    settingRow('PLMN_ID', network.plmnid),
    settingRow('MME', mme),
    ...numbered('MME_NUMBER', otherMmes),
    { colName: 'LTE_SECURITY_GATEWAY', firstValue: gateway ? 'ENABLED' : 'DISABLED' },
    ...(gateway ? [settingRow('SECURITY_GATEWAY', gateway)] : []),
    ...numbered('SECURITY_GATEWAY_NUMBER', otherGateways),
    settingRow('TRACKING_AREA_CODE', network.tac),
    settingRow('PHYSICAL_CELL_ID', `${phyCellIdMin}-${phyCellIdMax}`),
    settingRow('GROUP_ID', network.groupId),
  ];
}
