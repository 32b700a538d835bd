/*
 * Builds the documents of two partner tenants, one per region. Both go through the same partner
 * step, which marks the account as one that looks after others and lists the tenants that
 * delegated to it. Only the American one has customers and a venue with an AP; the European one
 * has an empty delegation list and an empty venue.
 */
import type { DelegatedFrom, TenantDocument } from '../wire/tenant-document';
import { accountInformation, administrator, tenantDocument } from './tenants';
import { serialNumber, venue, wifiAp } from './venues';

/** Fern Street IT, the partner that looks after other tenants. */
export function fernStreet(): TenantDocument {
  const place = {
    address: { A1: '4 Fern Street', A3: 'Chicago', 'country-code': 'US' },
    position: ['41.88', '-87.63'] as [string, string],
    timezone: 'America/Chicago',
  };
  return tenantDocument('fern', ['wifi'], partner('Fern Street IT', 'NA', customers()), {
    venues: { venue: [venue('v01', 'Fern Street', place, { aps: { ap: [wifiAp(serialNumber(11, 1), 'AP-1')] } })] },
    networks: [],
  });
}

export function fernStreetEurope(): TenantDocument {
  return tenantDocument('fern-eu', ['wifi'], partner('Fern Street IT Europe', 'EU', []), {
    venues: { venue: [] },
    networks: [],
  });
}

function partner(fullName: string, region: 'NA' | 'EU', delegations: DelegatedFrom[]) {
  return {
    ...accountInformation(fullName, [administrator('paul@example.com', 'Paul', 'Reed', 'primary-admin', region)]),
    'is-a-var': true,
    'support-account': { 'delegated-roles': { 'delegated-from': delegations } },
  };
}

function customers(): DelegatedFrom[] {
  // The delegating office's mail domain comes from the name, lowercased and without spaces: "Heron
  // Inns" gives "heroninns".
  const customer = (id: string, name: string, status = 'accepted'): DelegatedFrom => ({
    'account-id': id,
    'account-name': name,
    'invitation-status': status,
    'delegated-by': `office@${name.toLowerCase().replaceAll(' ', '')}.example`,
  });
  // The ids have to equal the names of the other demo documents to lead anywhere. "glen" has none
  // in createWorld; its delegation is merely invited, not accepted.
  return [
    customer('heron', 'Heron Inns'),
    customer('quarry', 'Quarry Rail'),
    customer('fjord', 'Fjord Hotel'),
    customer('dune', 'Dune Camping'),
    customer('cedar', 'Cedar School'),
    customer('birch', 'Birch Clinic'),
    { ...customer('elm', 'Elm Library'), 'var-swu-id': 'fern-trial-1' },
    customer('glen', 'Glen Museum', 'invited'),
  ];
}
