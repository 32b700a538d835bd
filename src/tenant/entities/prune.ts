import type { Data, PruningTemplate } from './entity-model';
import { isRecord } from '../tree/names';

/** A copy with only the members that the template names. What isn't of the form that the template expects stays as it is. */
export function prune(data: Data, template: PruningTemplate): Data {
  const kept: Data = {};
  for (const entry of template) {
    for (const [name, inner] of typeof entry === 'string' ? [[entry] as const] : Object.entries(entry)) {
      if (name in data) kept[name] = inner ? pruneValue(data[name], inner) : data[name];
    }
  }
  return kept;
}

function pruneValue(value: unknown, template: PruningTemplate | readonly [PruningTemplate]): unknown {
  const [items] = template;
  if (Array.isArray(value))
    return Array.isArray(items) ? value.map((item) => pruneValue(item, items as PruningTemplate)) : value;
  return isRecord(value) && !Array.isArray(items) ? prune(value, template as PruningTemplate) : value;
}

export function without<Of extends object, Name extends keyof Of>(data: Of, ...names: Name[]): Omit<Of, Name> {
  return Object.fromEntries(Object.entries(data).filter(([name]) => !names.includes(name as Name))) as Omit<Of, Name>;
}
