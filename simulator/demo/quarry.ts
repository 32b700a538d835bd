/*
 * Builds a tenant that has both Wi-Fi and LTE APs, spread over two venues. Masts and gates are
 * made as two lists of three, and each venue takes a slice: the first two of each go to the upper
 * quarry, the last to the lower. LTE is on where a venue refers to the LTE profile, which only the
 * upper one does, though both have masts.
 */
import type { Ap, LteService, TenantDocument } from '../wire/tenant-document';
import { dpskNetwork, onAllAps, passphraseNetwork } from './networks';
import { accountInformation, administrator, tenantDocument } from './tenants';
import { keyOf, serialNumber, venue, wifiAp } from './venues';

/** Quarry Rail, the tenant with LTE: on the masts of the upper quarry it is on, in the lower one it is off. */
export function quarryRail(): TenantDocument {
  const siteCrew = passphraseNetwork('n01', 'Site Crew', 'granite-steps-7');
  const handhelds = dpskNetwork('n02', 'Handhelds', {
    'passphrase-length': 18,
    'passphrase-format': 'Secure',
    'passphrase-expiration': 'Unlimited',
  });
  // This one record yields both the LTE service and, in tenantDocument, a profile of the same
  // name; that is why a venue can refer to the profile by yardLte.name.
  const yardLte: LteService = {
    name: keyOf('Yard LTE', 'n03'),
    'display-name': 'Yard LTE',
    plmnid: '31001',
    tac: '101',
    'group-id': '7',
    'mme-ip-address': ['10.30.1.1', '10.30.1.2', '10.30.1.3'],
    'sec-gw-ip-address': ['10.30.2.1', '10.30.2.2'],
    'enable-lte-tunnel': true,
    'phy-cell-id-min': 0,
    'phy-cell-id-max': 1,
  };
  // The first mast has to stay the one with the internal clock, because the upper quarry names
  // masts[0] as its timing master.
  const masts = [lteAp(1, 'Internal Clock'), lteAp(2, 'External Source'), lteAp(3, 'External Source')];
  // The 3 is this tenant's number in the serial scheme, so the first gate is 501700003001.
  const gates = [1, 2, 3].map((n) => wifiAp(serialNumber(3, n), `Gate-AP-${n}`));
  const denver = { A3: 'Denver', 'country-code': 'US' };

  // In the upper quarry the result of onAllAps is opened and its inner object spread, because the
  // LTE reference has to sit beside the Wi-Fi ones. A second 'tenant-services-refs' key after a
  // plain spread would drop the networks. The lower quarry has no LTE keys and turns on Site Crew
  // alone.
  return tenantDocument(
    'quarry',
    ['wifi', 'lte'],
    accountInformation('Quarry Rail', [administrator('lena@example.com', 'Lena', 'Fox', 'primary-admin')]),
    {
      venues: {
        venue: [
          venue(
            'v01',
            'Upper Quarry',
            {
              address: { A1: '1 Quarry Road', ...denver },
              position: ['39.76', '-105.20'],
              timezone: 'America/Denver',
            },
            {
              'lte-configuration': { 'timing-master-ap-ref': masts[0]!['serial-number'] },
              aps: { ap: [...gates.slice(0, 2), ...masts.slice(0, 2)] },
              'tenant-services-refs': {
                ...onAllAps(siteCrew, handhelds)['tenant-services-refs'],
                'lte-network-profile-ref': [yardLte.name],
              },
            },
          ),
          venue(
            'v02',
            'Lower Quarry',
            {
              address: { A1: '9 Quarry Road', ...denver },
              position: ['39.75', '-105.19'],
              timezone: 'America/Denver',
            },
            { aps: { ap: [...gates.slice(2), ...masts.slice(2)] }, ...onAllAps(siteCrew) },
          ),
        ],
      },
      networks: [siteCrew, handhelds],
      lteServices: [yardLte],
    },
  );
}

/**
 * The master flag is derived from the timing role, so the two cannot disagree.
 */
function lteAp(n: number, timingRole: 'Internal Clock' | 'External Source'): Ap {
  // Mast 1 becomes 501729000001, twelve digits like the Wi-Fi serials but with its own prefix.
  return {
    'serial-number': `501729${String(n).padStart(6, '0')}`,
    type: 'lte',
    'provisioning-data': { name: `Mast-${n}` },
    'lte-customization': { 'is-timing-master': timingRole === 'Internal Clock', 'timing-role': timingRole },
  };
}
