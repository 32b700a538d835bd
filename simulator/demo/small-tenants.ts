/*
 * Builds the small tenants from short descriptions. Each description passes through smallTenant,
 * which fills the gaps and yields a complete document; special cases are then made by changing
 * that finished document, not by more options. Since every call builds new documents, such a
 * change stays within its own tenant.
 */
import type { Administrator, TenantDocument } from '../wire/tenant-document';
import { onAllAps, openNetwork } from './networks';
import { accountInformation, administrator, tenantDocument } from './tenants';
import { serialNumber, venue, wifiAp } from './venues';

/**
 * What sets one small tenant apart; smallTenant supplies a default for each optional field but the
 * place.
 */
interface SmallTenant {
  id: string;
  /**
   * Serves as account name and as the display name of the single venue.
   */
  name: string;
  /** By which its APs are numbered. */
  number: number;
  /**
   * Left out, the account has an empty administrator list, as with Birch Clinic, Cedar School and
   * Elm Library, which are reached as customers in Fern Street's delegations.
   */
  administrators?: Administrator[];
  /**
   * One if left out.
   */
  aps?: number;
  /**
   * Display name and SSID of the open network, "Guests" if left out.
   */
  network?: string;
  timezone: string;
  /**
   * Without it the venue has neither a street address nor coordinates, as with Corner Shop.
   */
  place?: { street: string; city: string; country: string; position: [latitude: string, longitude: string] };
}

/** Tenants of one venue and one open network, each there to show a single thing. */
export function smallTenants(): TenantDocument[] {
  const dryDock = smallTenant({
    id: 'drydock',
    name: 'Dry Dock',
    number: 9,
    administrators: [administrator('wanda@example.com', 'Wanda', 'Lee', 'primary-admin')],
    timezone: 'America/Los_Angeles',
    place: { street: '2 Pier Road', city: 'Seattle', country: 'US', position: ['47.60', '-122.34'] },
  });
  const oldMill = smallTenant({
    id: 'oldmill',
    name: 'Old Mill',
    number: 10,
    administrators: [administrator('mia@example.com', 'Mia', 'Roth', 'primary-admin')],
    timezone: 'America/New_York',
    place: { street: '6 River Street', city: 'Albany', country: 'US', position: ['42.65', '-73.75'] },
  });
  const cornerShop = smallTenant({
    id: 'corner',
    name: 'Corner Shop',
    number: 2,
    administrators: [administrator('nina@example.com', 'Nina', 'Hale', 'primary-admin')],
    network: 'Shop',
    timezone: 'America/New_York',
  });
  // Removes the key itself, so this account has no product list at all, which differs from an
  // empty one. smallTenant offers no option for it.
  delete cornerShop['account-control']?.['product-types'];

  // Dry Dock and Old Mill are copied with one nested flag changed. The inner spread matters:
  // without it the new object would hold the flag alone and lose the product list or the account's
  // name and administrators. One administrator's username at Fjord Hotel also occurs at Heron
  // Inns, so a username does not single out one tenant.
  return [
    smallTenant({
      id: 'fjord',
      name: 'Fjord Hotel',
      number: 4,
      administrators: [
        administrator('eva@example.com', 'Eva', 'Lund', 'primary-admin', 'EU'),
        administrator('anna@example.com', 'Anna', 'Berg', 'admin', 'EU'),
      ],
      aps: 3,
      timezone: 'Europe/Oslo',
      place: { street: '8 Harbour Street', city: 'Bergen', country: 'NO', position: ['60.39', '5.32'] },
    }),
    cornerShop,
    smallTenant({
      id: 'birch',
      name: 'Birch Clinic',
      number: 5,
      aps: 12,
      timezone: 'America/Los_Angeles',
      place: { street: '20 Birch Avenue', city: 'Portland', country: 'US', position: ['45.52', '-122.68'] },
    }),
    smallTenant({
      id: 'cedar',
      name: 'Cedar School',
      number: 6,
      timezone: 'America/Chicago',
      place: { street: '15 Cedar Road', city: 'Austin', country: 'US', position: ['30.27', '-97.74'] },
    }),
    smallTenant({
      id: 'elm',
      name: 'Elm Library',
      number: 7,
      timezone: 'America/New_York',
      place: { street: '1 Library Square', city: 'Boston', country: 'US', position: ['42.36', '-71.06'] },
    }),
    smallTenant({
      id: 'dune',
      name: 'Dune Camping',
      number: 8,
      administrators: [administrator('otto@example.com', 'Otto', 'Kern', 'primary-admin')],
      timezone: 'America/New_York',
      place: { street: '3 Beach Road', city: 'Savannah', country: 'US', position: ['32.08', '-81.09'] },
    }),
    { ...dryDock, 'account-control': { ...dryDock['account-control'], maintenance: true } },
    { ...oldMill, 'account-information': { ...oldMill['account-information'], 'is-migrated-to-teza': true } },
  ];
}

function smallTenant(tenant: SmallTenant): TenantDocument {
  const { id, name, number, administrators = [], aps = 1, network = 'Guests', timezone, place } = tenant;
  // The same family goes to the venue, as a reference, and to the tenant's list, as records; the
  // code n01 can repeat because each tenant has its own document.
  const family = openNetwork('n01', network);
  const address = place && { A1: place.street, A3: place.city, 'country-code': place.country };
  // Names start at AP-1 in each tenant; only the tenant number keeps the serials apart. Fjord
  // Hotel, number 4, runs from 501700004001 to 501700004003.
  const contents = {
    aps: { ap: Array.from({ length: aps }, (_, i) => wifiAp(serialNumber(number, i + 1), `AP-${i + 1}`)) },
    ...onAllAps(family),
  };
  // The address and position may be undefined here; venue then leaves those keys out.
  return tenantDocument(id, ['wifi'], accountInformation(name, administrators), {
    venues: { venue: [venue('v01', name, { address, position: place?.position, timezone }, contents)] },
    networks: [family],
  });
}
