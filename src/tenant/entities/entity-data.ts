import { detached, isRecord } from '../tree/names';
import type { Data, EntityModel } from './entity-model';
import { prune } from './prune';

/** A new entity. The service takes an empty text for "not set". */
export function blank({ attributes, defaultValues }: EntityModel): Data {
  return { ...Object.fromEntries(attributes.map((name) => [name, ''])), ...structuredClone(defaultValues) };
}

/** Those of the named members that the source has. */
export function copyOf(source: Data, model: EntityModel, names = model.attributes): Data {
  const present = names.filter((name) => Object.hasOwn(source, name));
  const copy: Data = Object.fromEntries(present.map((name) => [name, detached(source[name])]));
  model.complete?.(copy);
  return copy;
}

/** What travels of an entity, still with the tree's names. */
export function southbound(entity: Data, { formatSouthbound, ncsAttributes }: EntityModel): Data {
  const formatted = (formatSouthbound?.(entity) ?? entity) as Data;
  return ncsAttributes ? prune(formatted, ncsAttributes) : formatted;
}

/** Whether two documents of the service tell one thing, in whatever order and with whatever they leave unset. */
export function saysTheSame(first: unknown, second: unknown): boolean {
  return JSON.stringify(contentOf(first)) === JSON.stringify(contentOf(second));
}

function contentOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 0 ? value.map(contentOf) : undefined;
  if (!isRecord(value)) return value === '' || value === null ? undefined : value;
  const members = Object.entries(value).map(([name, member]) => [name, contentOf(member)] as const);
  const present = members.filter(([, content]) => content !== undefined);
  return present.length > 0 ? Object.fromEntries(present.sort(([a], [b]) => (a < b ? -1 : 1))) : undefined;
}

/** What was sent, as the service would give it back. */
export function northbound(sent: Data): unknown {
  return isRecord(sent) ? Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== '')) : sent;
}
