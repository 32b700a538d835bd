import { isRecord } from './names';

/** Chooses elements of a list: a question, or the members that an element must have. */
export type ListFilter<Item> = ((item: Item, index: number, list: readonly Item[]) => boolean) | object;

/** Strict values are equal. Others hold the text of the pattern, whatever its capitals. */
export function matches(value: unknown, pattern: unknown, isStrict: boolean): boolean {
  if (Array.isArray(value)) return value.some((item) => matches(item, pattern, isStrict));
  if (isRecord(pattern)) {
    return Object.entries(pattern).every(
      ([name, expected]) =>
        expected === undefined ||
        typeof expected === 'function' ||
        matches((value as Record<string, unknown> | null | undefined)?.[name], expected, isStrict),
    );
  }
  if (isStrict || value == null || pattern === null) return value === pattern;
  return String(value).toLowerCase().includes(String(pattern).toLowerCase());
}
