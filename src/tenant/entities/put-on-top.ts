import { saysTheSame } from './entity-data';

/**
 * A list as the user wants it, put on top of what the service has now: what the user has added or changed is put in, what the
 * user has taken out is taken out, and the rest stays as others have set it. `sent` keeps from try to try the keys that were
 * changed once: the service may have them so, and they count as changed also where they are as they were.
 */
export function putOnTop<Item>(
  present: readonly Item[],
  { before, wanted }: { before: readonly Item[]; wanted: readonly Item[] },
  keyOf: (item: Item) => string,
  sent = new Set<string>(),
): Item[] {
  const [old, now] = [before, wanted].map((items) => new Map(items.map((item) => [keyOf(item), item])));
  for (const key of new Set([...old!.keys(), ...now!.keys()])) {
    if (!saysTheSame(old!.get(key), now!.get(key))) sent.add(key);
  }
  const there = new Map(present.map((item) => [keyOf(item), item]));
  for (const key of sent) {
    const item = now!.get(key);
    if (item === undefined) there.delete(key);
    else there.set(key, item);
  }
  const inOrder = new Set([...now!.keys(), ...there.keys()]);
  return [...inOrder].flatMap((key) => (there.has(key) ? there.get(key)! : []));
}
