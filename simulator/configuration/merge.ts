import { Refusal } from '../request';
import { namesBelow, placeAt, type Place } from './places';
import { entries, isRecord, keyOf, member, withMember, type JsonRecord } from './records';

/** Members that the app keeps with an entry for itself, and may forget to take out. */
const callersOwn = new Set(['id', 'venue']);

/**
 * Lays what a caller sent over what there is: records member by member, lists by their keys, lists of texts by union.
 * "names" are those on the way to the place, joined by slashes.
 */
export function merged(old: unknown, sent: unknown, names: string): unknown {
  const { keys, isContainer } = placeAt(names) ?? {};
  if (isUnset(sent)) return keys || isContainer ? old : undefined;
  if (keys) return mergedList(entries(old), sent, keys, names);
  if (isRecord(sent)) return mergedRecord(old, sent, names);
  if (isContainer) throw new Refusal(400, `invalid value for: ${names} in /tenants/tenant`);
  if (!Array.isArray(sent)) return sent;
  if (sent.some(isRecord)) return sent.map((value) => merged(undefined, value, `${names}/*`));
  return [...new Set([...entries(old), ...sent])];
}

/** A list's only entry may come as a bare record. */
function mergedList(old: unknown[], sent: unknown, keys: readonly string[], names: string): unknown[] {
  return (Array.isArray(sent) ? sent : [sent]).reduce((list: unknown[], entry) => {
    const index = list.findIndex((candidate) => keyOf(candidate, keys) === keyOf(entry, keys));
    const changed = mergedEntry(list[index], entry, names);
    return index < 0 ? [...list, changed] : list.with(index, changed);
  }, old);
}

/** The same for one entry of the list that "names" leads to. */
export function mergedEntry(old: unknown, sent: unknown, names: string): JsonRecord {
  const place = placeAt(names) ?? {};
  const ownMembers = Object.entries(isRecord(sent) ? sent : {}).filter(([name]) => !callersOwn.has(name));
  const entry = withDefaults(mergedRecord(old, Object.fromEntries(ownMembers), names), place);
  const missing = place.keys?.find((name) => typeof member(entry, name) !== 'string');
  if (missing) throw new Refusal(400, `invalid value for: ${missing} in /tenants/tenant/${names}`);
  return entry;
}

function mergedRecord(old: unknown, sent: JsonRecord, names: string): JsonRecord {
  return Object.entries(sent)
    .filter(([name]) => !name.startsWith('_'))
    .reduce(
      (record, [name, value]) => withMember(record, name, merged(member(record, name), value, namesBelow(names, name))),
      isRecord(old) ? old : {},
    );
}

/** The app sends an empty text for whatever is not set. */
function isUnset(value: unknown): boolean {
  return value === '' || value === null;
}

function withDefaults(entry: JsonRecord, { defaults = {} }: Place): JsonRecord {
  return Object.entries(defaults)
    .filter(([name]) => Object.keys(member(entry, name) ?? {}).length === 0)
    .reduce((completed, [name, value]) => withMember(completed, name, value), entry);
}
