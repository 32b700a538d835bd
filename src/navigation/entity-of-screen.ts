import { inject, type Signal } from '@angular/core';
import { MessageHandlingService } from '../messages/message-handling-service';
import { unlessGone } from '../reference/item-gone';
import type { TextKey } from '../reference/text-key';
import { fromTree } from '../tenant/from-tree';
import { TransitionService } from './transition-service';
import { View } from './view';
import { whenTenantIsReloaded } from './when-tenant-is-reloaded';

interface EntityOptions {
  /** Says that the tenant doesn't have it when the screen is opened. */
  neverFound?: TextKey;
  /** See `leadingBack`. */
  viewOfFrame?: () => View;
}

/**
 * What a screen is about, as the tenant has it now; once it is gone, as it was last. Where the tenant doesn't have it when the
 * screen is opened, or somebody else has deleted it meanwhile, the user is told, and led back.
 */
export function entityOfScreen<Entity>(
  find: () => Entity | undefined,
  { neverFound = 'ITEM_NOT_FOUND', viewOfFrame }: EntityOptions = {},
): Signal<Entity | undefined> {
  const leadBack = leadingBack(viewOfFrame);
  inject(View).isDeleted = () => !find();
  let last = find();
  let isThere = Boolean(last);
  if (!isThere) void leadBack(neverFound);
  // Who has deleted it here is told by then.
  whenTenantIsReloaded(() => {
    if (isThere && !find()) void leadBack('ITEM_NOT_FOUND');
  }, viewOfFrame);
  return fromTree(() => {
    const found = find();
    isThere = Boolean(found);
    return (last = found ?? last);
  });
}

/**
 * Gives what tells the user why the screen can't go on, and leads back from it: once, on whichever roads that is found out.
 * What the screen was asking needs no answer then. A frame says which view it has by then: that changes with its steps.
 */
export function leadingBack(viewOfFrame?: () => View): (reason: TextKey) => Promise<void> {
  const transition = inject(TransitionService);
  const ownView = inject(View);
  const viewNow = () => viewOfFrame?.() ?? ownView;
  const messages = inject(MessageHandlingService);
  return async (reason) => {
    const view = viewNow();
    // Another road may have led from the screen already.
    if (view.isLeadingBack || transition.currentView() !== view) return;
    view.isLeadingBack = true;
    messages.closeAllPopups();
    await messages.showPopup({ body: reason });
    view.isLeadingBack = false;
    if (transition.currentView() === viewNow()) transition.goBackFromDeleted();
  };
}

/**
 * Gives a `messages.attempt` for changes of what the screen is about: where somebody else has deleted that, the user is told, and
 * led back.
 */
export function attemptingChange(viewOfFrame?: () => View): MessageHandlingService['attempt'] {
  const leadBack = leadingBack(viewOfFrame);
  const messages = inject(MessageHandlingService);
  return async (text, work, failure) => {
    const attempt = await messages.attempt(
      text,
      (tell) => unlessGone(async () => ({ result: await work(tell) })),
      failure,
    );
    if (attempt && !attempt.result) await leadBack('ITEM_NOT_FOUND');
    return attempt?.result;
  };
}
