import { Refusal } from '../request';
import { describe, type Step } from './address';
import { entries, keyOf, member, withMember } from './records';

export function valueAt(document: unknown, steps: readonly Step[]): unknown {
  return steps.reduce((value, { name, keys = [], key }) => {
    const found = member(value, name);
    return key === undefined ? found : entries(found).find((entry) => keyOf(entry, keys) === key);
  }, document);
}

/**
 * The document with another value at one place; undefined removes what is there.
 * The old document stays as it was, so that a change can still be refused when its outcome is known.
 */
export function withValueAt(document: unknown, [step, ...below]: readonly Step[], value: unknown): unknown {
  if (!step) return value;
  const { name, keys = [], key } = step;
  const old = member(document, name);
  if (key === undefined) return withMember(document, name, withValueAt(old, below, value));
  const list = entries(old);
  const index = list.findIndex((entry) => keyOf(entry, keys) === key);
  const changed = withValueAt(list[index], below, value);
  if (index < 0) return withMember(document, name, [...list, changed]);
  return withMember(document, name, changed === undefined ? list.toSpliced(index, 1) : list.with(index, changed));
}

export function requireValue(tenant: string, document: unknown, steps: readonly Step[]): unknown {
  const value = valueAt(document, steps);
  if (value === undefined) throw new Refusal(404, `object does not exist: ${describe(tenant, steps)}`);
  return value;
}

/** Every entry on the way must be there; records come into being when something is put into them. */
export function requireEntries(tenant: string, document: unknown, steps: readonly Step[]): void {
  requireValue(tenant, document, steps.slice(0, steps.findLastIndex(({ key }) => key !== undefined) + 1));
}
