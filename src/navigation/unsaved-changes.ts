import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../messages/message-handling-service';
import type { ScreenName } from './screen';
import { TransitionService } from './transition-service';

/**
 * Asks whether unsaved changes may be discarded, whichever way leads from their screen. The screen says so each time that it is
 * entered, and nothing when it is left:
 *
 *     entered(): void {
 *       this.unsavedChanges.askBeforeLeaving(() => this.isChanged);
 *     }
 */
@Injectable({ providedIn: 'root' })
export class UnsavedChanges {
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);

  /**
   * `areLost` is told where the user wants to go: another step of the same flow may well keep the changes. `mayBeDiscarded` asks
   * in the screen's own words.
   */
  askBeforeLeaving(
    areLost: (next: ScreenName) => boolean,
    mayBeDiscarded = (_next: ScreenName) => this.mayBeDiscarded(),
  ): void {
    const { transition } = this;
    const leave = async (...move: Parameters<TransitionService['stateGo']>) => {
      if (!areLost(move[0]) || (await mayBeDiscarded(move[0]))) transition.stateGoThroughLock(...move);
    };
    transition.canTransit = false;
    transition.confirmPopUpCallBack = (...move) => void leave(...move);
  }

  /** Asks whether all that was entered in a flow may go. */
  mayFlowBeDiscarded(): Promise<boolean> {
    return this.messages.isConfirmed({ title: 'DISCARD_CHANGES', body: 'DISCARD_CHANGES_DESC' }, 'DISCARD');
  }

  private mayBeDiscarded(): Promise<boolean> {
    return this.messages.isConfirmed({ title: 'DISCARD_CHANGES', body: 'UNSAVED_CHANGES_WILL_BE_DISCARDED' });
  }
}
