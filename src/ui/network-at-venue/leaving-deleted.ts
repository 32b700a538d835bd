import { inject } from '@angular/core';
import { leadingBack } from '../../navigation/entity-of-screen';
import { View } from '../../navigation/view';
import { ItemGone } from '../../reference/item-gone';

/**
 * Gives what follows a change in a list: where it has turned out that somebody else has deleted what the whole screen is about,
 * the user is told that alone, and led back. A row that is gone is told as any failure.
 */
export function leavingDeleted(): (change: Promise<void>) => Promise<void> {
  const leadBack = leadingBack();
  const view = inject(View);
  return async (change) => {
    try {
      await change;
    } catch (error) {
      if (!(error instanceof ItemGone && view.isDeleted())) throw error;
    }
    // The busy overlay needn't wait for the answer.
    if (view.isDeleted()) void leadBack('ITEM_NOT_FOUND');
  };
}
