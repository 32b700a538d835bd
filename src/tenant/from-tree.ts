import { computed, inject, type Signal } from '@angular/core';
import { DataStore } from './data-store';

/**
 * What a page works out from the tenant's tree: once, and again after each change of the tree's entities. A change may leave
 * the same node in place with other members, so whatever is worked out from this follows too.
 */
export function fromTree<Value>(work: () => Value): Signal<Value> {
  const { revision } = inject(DataStore);
  return computed(
    () => {
      revision();
      return work();
    },
    { equal: () => false },
  );
}
