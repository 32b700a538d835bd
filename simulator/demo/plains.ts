/*
 * Generates a large tenant by arithmetic alone, so every call yields equal data. All networks are
 * made first, then each venue takes a run of four from that list and makes its own APs.
 * createWorld hands over widePlains itself, so nothing is built before it is called.
 */
import type { TenantDocument, Venue } from '../wire/tenant-document';
import { dpskNetwork, onAllAps, openNetwork, passphraseNetwork, portalNetwork, type NetworkFamily } from './networks';
import { accountInformation, administrator, tenantDocument } from './tenants';
import { serialNumber, venue, wifiAp } from './venues';

/**
 * Together with the next line this makes 6000 APs.
 */
const VENUES = 300;
const APS_PER_VENUE = 20;
/**
 * Keep this a multiple of NETWORKS_PER_VENUE: the slice in field does not wrap, so a venue at the
 * end of the list would otherwise get fewer networks.
 */
const NETWORKS = 120;
const NETWORKS_PER_VENUE = 4;

/** Wide Plains, the large tenant by which the app is measured. */
export function widePlains(): TenantDocument {
  const networks = Array.from({ length: NETWORKS }, (_, i) => plainsNetwork(i + 1));
  return tenantDocument(
    'plains',
    ['wifi'],
    accountInformation('Wide Plains', [administrator('larry@example.com', 'Larry', 'Cole', 'primary-admin')]),
    { venues: { venue: Array.from({ length: VENUES }, (_, i) => field(i + 1, networks)) }, networks },
  );
}

/** The kinds of network take turns. */
function plainsNetwork(n: number): NetworkFamily {
  const code = `n${threeDigits(n)}`;
  const name = `Network ${threeDigits(n)}`;
  // Numbers 1 to 4 give open, passphrase, portal and DPSK, so each venue's run of four holds one
  // of each.
  switch (n % 4) {
    case 1:
      return openNetwork(code, name);
    case 2:
      return passphraseNetwork(code, name, `wide-plains-${threeDigits(n)}`);
    case 3:
      return portalNetwork(code, name, { type: 'anonymous', 'max-devices-per-user': '1' });
    default:
      return dpskNetwork(code, name, {
        'passphrase-length': 18,
        'passphrase-format': 'Secure',
        'passphrase-expiration': 'Unlimited',
      });
  }
}

/** Venue n on a grid of 20 by 15; ten neighbours make a town. */
function field(n: number, networks: NetworkFamily[]): Venue {
  const name = `Field ${threeDigits(n)}`;
  const index = n - 1;
  // Venue 30 starts at 116 and takes the last four; venue 31 gives 120 % 120 = 0 and starts over.
  // Each network is thus on at ten venues.
  const first = (index * NETWORKS_PER_VENUE) % NETWORKS;
  // Venue 25 has index 24: row 1, column 4, so latitude 37.20 and longitude -101.20, in Plainstown
  // 3. Serial numbers use 100 + n as tenant number, clear of the small numbers of the other
  // tenants.
  return venue(
    `v${threeDigits(n)}`,
    name,
    {
      address: {
        A1: `${n} Prairie Road`,
        A3: `Plainstown ${Math.floor(index / 10) + 1}`,
        'country-code': 'US',
      },
      position: [(37 + Math.floor(index / 20) / 5).toFixed(2), (-102 + (index % 20) / 5).toFixed(2)],
      timezone: 'America/Chicago',
    },
    {
      aps: {
        ap: Array.from({ length: APS_PER_VENUE }, (_, i) =>
          wifiAp(serialNumber(100 + n, i + 1), `Field${threeDigits(n)}-AP-${i + 1}`),
        ),
      },
      ...onAllAps(...networks.slice(first, first + NETWORKS_PER_VENUE)),
    },
  );
}

function threeDigits(n: number): string {
  return String(n).padStart(3, '0');
}
