/*
 * Swaps the tenant's document for a changed one and carries the difference over to the live state.
 * References and the serial numbers of newly placed APs are checked first, and a Refusal thrown
 * there leaves the document, pictures and live APs as they were. APs are compared by serial number
 * and venue, so a move between venues counts as one removal and one addition.
 */
import { nameOf } from '../live/listed-ap';
import { Refusal, type TenantRequest } from '../request';
import type { TenantDocument } from '../wire/tenant-document';
import { describe } from './address';
import { requireWholeReferences } from './references';

interface PlacedAp {
  serial: string;
  name: string;
  venue: string;
}

/** Puts a changed document in place of the tenant's, unless something in it is against the rules. */
export function changeDocument({ world, tenant }: TenantRequest, changed: TenantDocument): void {
  requireWholeReferences(changed);
  const before = placedAps(tenant.document);
  const after = placedAps(changed);
  const added = without(after, before);
  if (added.length > 0) {
    const others = [...world.tenants.values()].filter((other) => other !== tenant);
    requireNewSerials(tenant.id, added, [...after, ...others.flatMap(({ document }) => placedAps(document))]);
  }

  const portals = new Set(portalsOf(changed));
  // Portals are compared by name, so one that is renamed loses its pictures too. The old names
  // must be read before the next line replaces the document.
  for (const portal of portalsOf(tenant.document)) if (!portals.has(portal)) forgetPictures(tenant, portal);
  tenant.document = changed;
  // For an AP moved from venue A to B both loops run with the same serial, so the removal has to
  // come before the addition.
  for (const { serial, name } of without(before, after)) tenant.live.removeAp(serial, name);
  for (const { serial, venue } of added) tenant.live.addAp(serial, venue);
}

function portalsOf({ services }: TenantDocument): string[] {
  return (services['auxiliary-access-services']['guest-access-portal-service'] ?? []).map(({ name }) => name);
}

function forgetPictures({ live }: TenantRequest['tenant'], portal: string): void {
  for (const kind of ['logo', 'top-image']) live.pictures.remove([kind, portal]);
}

function placedAps(document: TenantDocument): PlacedAp[] {
  return document.venues.venue.flatMap((venue) =>
    (venue.aps?.ap ?? []).map((ap) => ({ serial: ap['serial-number'], name: nameOf(ap), venue: venue.name })),
  );
}

function without(aps: PlacedAp[], others: PlacedAp[]): PlacedAp[] {
  const places = new Map(others.map(({ serial, venue }) => [serial, venue]));
  return aps.filter(({ serial, venue }) => places.get(serial) !== venue);
}

/** A serial number is unique in the whole service, not only in its tenant. */
function requireNewSerials(tenant: string, added: PlacedAp[], all: PlacedAp[]): void {
  for (const { serial, venue } of added) {
    const path = describe(tenant, [
      { name: 'venues' },
      { name: 'venue', key: venue },
      { name: 'aps' },
      { name: 'ap', key: serial },
    ]);
    if (!/^\d{12}$/.test(serial)) throw new Refusal(400, `invalid value for: serial-number in ${path}`);
    // The list holds the added AP itself, so one match is normal and a second is a duplicate, here
    // or at another tenant.
    if (all.filter((ap) => ap.serial === serial).length > 1) {
      throw new Refusal(400, `object already exists: ${path}`);
    }
  }
}
