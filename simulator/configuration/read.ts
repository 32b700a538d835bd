/*
 * Writes the JSON text of GET replies, either one place under its own name or a list under a
 * collection. Both go through the same replacer, which masks secrets, and the text of the venues
 * is kept for later reads of the whole tenant.
 */
import type { Reply, TenantRequest } from '../request';
import type { TenantDocument } from '../wire/tenant-document';
import { namesOf, type Address } from './address';
import { hideSecrets } from './secrets';
import { requireEntries, requireValue, valueAt } from './tree';

export function readPlace({ tenant: { id, document } }: TenantRequest, { steps, isPlain }: Address): Reply {
  const name = steps.at(-1)?.name ?? 'tenant';
  const text = steps.length > 0 ? textOf(requireValue(id, document, steps)) : textOfTenant(document);
  return { type: isPlain ? undefined : 'application/vnd.yang.data+json', body: `{"vantel-tnb:${name}":${text}}` };
}

export function readList({ tenant: { id, document } }: TenantRequest, { steps }: Address): Reply {
  // A missing entry on the way is refused, while a list that isn't there yet reads as empty.
  requireEntries(id, document, steps);
  const list = { [namesOf(steps.slice(-1))]: valueAt(document, steps) ?? [] };
  return { type: 'application/vnd.yang.collection+json', body: `{"vantel-tnb:collection":${textOf(list)}}` };
}

function textOf(value: unknown): string {
  return JSON.stringify(value, hideSecrets);
}

/** By far the largest part of a document. Each change makes a new record of venues, so that a text never grows old. */
const venueTexts = new WeakMap<TenantDocument['venues'], string>();

function textOfTenant({ venues, ...others }: TenantDocument): string {
  const venuesText = venueTexts.get(venues) ?? textOf(venues);
  venueTexts.set(venues, venuesText);
  // Cutting the opening brace joins the two texts: {"a":1} becomes "a":1} after the comma, so the
  // others must have at least one member.
  return `{"venues":${venuesText},${textOf(others).slice(1)}`;
}
