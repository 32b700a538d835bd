/** A record of the document while only its form counts, not its meaning. */
export type JsonRecord = Record<string, unknown>;

export function isRecord(value: unknown): value is JsonRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A member of the record itself: names from outside must not reach what every object inherits. */
export function member(record: unknown, name: string): unknown {
  return isRecord(record) && Object.hasOwn(record, name) ? record[name] : undefined;
}

/** The record with another value for a member; undefined takes the member out. */
export function withMember(record: unknown, name: string, value: unknown): JsonRecord {
  const changed = { ...(isRecord(record) ? record : {}), [name]: value };
  return Object.fromEntries(Object.entries(changed).filter(([, content]) => content !== undefined));
}

export function entries(list: unknown): unknown[] {
  return Array.isArray(list) ? list : [];
}

/** The values of an entry's key members, joined by commas as in a path. */
export function keyOf(entry: unknown, keys: readonly string[]): string {
  return keys.map((name) => String(member(entry, name) ?? '')).join(',');
}
