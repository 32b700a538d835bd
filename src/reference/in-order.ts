import { SortType } from './filter-item';

/** A sorted copy. Capitals don't count; what is equal stays in its order. */
export function inOrder<Item>(
  items: readonly Item[],
  keyOf: (item: Item) => number | string,
  direction: SortType = SortType.ASC,
): Item[] {
  const sign = direction === SortType.ASC ? 1 : -1;
  return items
    .map((item) => {
      const key = keyOf(item);
      return { item, key: typeof key === 'string' ? key.toLowerCase() : key };
    })
    .sort((a, b) => (a.key < b.key ? -sign : a.key > b.key ? sign : 0))
    .map(({ item }) => item);
}
