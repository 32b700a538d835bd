/*
 * Turns create, replace, patch and delete requests on a tenant's configuration into a changed
 * document. Each function checks access and that the address leads somewhere, builds the new
 * value, puts it in with `withValueAt` and hands the result to `changeDocument`. `replace` and
 * `patch` share `update` and differ only in what they let the body be merged onto. Bodies come
 * bare or wrapped in one named member, which `hasBareBody` decides from the address.
 */
import { Refusal, requireWriteAccess, type Reply, type TenantRequest } from '../request';
import type { TenantDocument, Venue } from '../wire/tenant-document';
import { addressBelow, describe, isWholeList, namesOf, type Address, type Step } from './address';
import { changeDocument } from './change-document';
import { merged, mergedEntry } from './merge';
import type { Place } from './places';
import { entries, isRecord, keyOf, member } from './records';
import { withoutLeftovers } from './references';
import { withSecrets } from './secrets';
import { requireEntries, requireValue, valueAt, withValueAt } from './tree';

/** Adds what the body names to the addressed record, or the body itself to the addressed list. */
export function create(request: TenantRequest, address: Address): Reply {
  const { id, document } = request.tenant;
  const { target, content } =
    isWholeList(address) || hasBareBody(address)
      ? { target: address, content: request.body }
      : namedContent(request, address);
  // Only the parent must exist already, so the last step is split off; it has `keys` when the new
  // value is an entry of a list.
  const list = target.steps.slice(0, -1);
  const { name, keys } = target.steps.at(-1)!;
  // Write access is not asked for "mobile-push", here and in `remove`; `update` makes no such
  // exception.
  if (name !== 'mobile-push') requireWriteAccess(request);
  requireEntries(id, document, list);

  const names = namesOf(target.steps);
  const value = keys ? mergedEntry(undefined, content, names) : merged(undefined, content, names);
  // The address of a new entry has no key yet: it is read from the merged value.
  const steps = keys ? [...list, { name, keys, key: keyOf(value, keys) }] : target.steps;
  // A list entry is taken when its key is found, a plain record only when it has content, so an
  // empty one can still be filled.
  const isTaken = keys ? valueAt(document, steps) !== undefined : entries(valueAt(document, steps)).length > 0;
  if (isTaken) {
    throw new Refusal(400, `object already exists: ${describe(id, steps)}`);
  }
  changeDocument(request, withValueAt(document, steps, value) as TenantDocument);
  return { status: 201 };
}

/** Puts the body in the place of what is there, but for the members that no caller sends. */
export function replace(request: TenantRequest, address: Address): Reply {
  return update(request, address, (old) => lastingPart(old, address.place));
}

export function patch(request: TenantRequest, address: Address): Reply {
  return update(request, address, (old) => old);
}

function update(request: TenantRequest, address: Address, base: (old: unknown) => unknown): Reply {
  requireWriteAccess(request);
  const { id, document } = request.tenant;
  const { steps } = address;
  // Unlike in `create`, the whole address is checked here, not just the parent.
  requireEntries(id, document, steps);
  const old = valueAt(document, steps);
  const names = namesOf(steps);
  // An address without steps means the tenant itself. It gets a step of its own, so the body is
  // unwrapped from `tenant` and its name must stay the tenant's id.
  const { name, keys, key }: Step = steps.at(-1) ?? { name: 'tenant', keys: ['name'], key: id };
  // Secrets are matched against the full old value, because `base` may have dropped most of it.
  const sent = withSecrets(hasBareBody(address) ? request.body : unwrapped(request.body, name), old, names);
  const value = keys ? mergedEntry(base(old), sent, names) : merged(base(old), sent, names);
  // An update cannot rename an entry: a key that differs from the one in the address is refused
  // before anything changes.
  if (keys && keyOf(value, keys) !== key) {
    throw new Refusal(400, `invalid value for: ${keys.join(',')} in ${describe(id, steps)}`);
  }
  changeDocument(request, withValueAt(document, steps, value) as TenantDocument);
  return { status: 204 };
}

export function remove(request: TenantRequest, { steps }: Address): Reply {
  if (steps.at(-1)?.name !== 'mobile-push') requireWriteAccess(request);
  const { id, document } = request.tenant;
  requireValue(id, document, steps);
  changeDocument(request, withoutLeftoversAt(withValueAt(document, steps, undefined), steps) as TenantDocument);
  return { status: 204 };
}

/** Where an AP or an AP group was deleted, its venue forgets it. */
function withoutLeftoversAt(document: unknown, steps: Step[]): unknown {
  // For venues/venue/aps/ap the first two of four steps address the venue. With two steps or fewer
  // the venue itself may be gone, so nothing is left to tidy.
  const venue = steps.slice(0, 2);
  if (steps.length <= 2 || venue[0]?.name !== 'venues') return document;
  return withValueAt(document, venue, withoutLeftovers(valueAt(document, venue) as Venue));
}

function hasBareBody({ isPlain, place }: Address): boolean {
  return isPlain || place.hasBareBodies === true;
}

/** The one member that a body names, and its address below the one that the body was sent to. */
function namedContent(request: TenantRequest, address: Address): { target: Address; content: unknown } {
  // A body that is no record yields no names and is refused below, as is one with two members.
  const [name = '', ...others] = Object.keys(isRecord(request.body) ? request.body : {});
  const target = addressBelow(address, [name]);
  if (!name || others.length > 0 || !target || target.place.isContainer) {
    throw new Refusal(400, `unknown element: ${name} in ${describe(request.tenant.id, address.steps)}`);
  }
  return { target, content: member(request.body, name) };
}

function unwrapped(body: unknown, name: string): unknown {
  const content = member(body, name);
  if (content === undefined) throw new Refusal(400, `missing element: ${name}`);
  return content;
}

/** What stays of an entry that is replaced: its key, and what no caller sends. */
function lastingPart(old: unknown, { keys = [], lasting = [] }: Place): unknown {
  // A path such as "a/b" becomes two steps. If nothing is there to keep, the result is undefined,
  // the same base that `create` merges onto.
  return [...keys, ...lasting]
    .map((path) => path.split('/').map((name): Step => ({ name })))
    .filter((steps) => valueAt(old, steps) !== undefined)
    .reduce((kept: unknown, steps) => withValueAt(kept, steps, valueAt(old, steps)), undefined);
}
