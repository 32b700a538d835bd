import { inject, type Signal } from '@angular/core';
import { MessageHandlingService } from '../messages/message-handling-service';
import { fromTree } from '../tenant/from-tree';
import { TransitionService } from './transition-service';
import { View } from './view';

/**
 * What a details screen is about, as the tenant has it now; once it is gone, as it was last. Where the tenant doesn't have it
 * when the screen is opened, the user is told, and led back.
 */
export function entityOfScreen<Entity>(find: () => Entity | undefined): Signal<Entity | undefined> {
  const transition = inject(TransitionService);
  const view = inject(View);
  let last = find();
  if (!last) {
    void inject(MessageHandlingService)
      .showPopup({ body: 'ITEM_NOT_FOUND' })
      .then(() => transition.currentView() === view && transition.goBack());
  }
  return fromTree(() => (last = find() ?? last));
}
