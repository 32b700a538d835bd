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

  /** `areLost` is told where the user wants to go: another step of the same flow may well keep the changes. */
  askBeforeLeaving(areLost: (next: ScreenName) => boolean): void {
    const { transition } = this;
    const leave = async (...move: Parameters<TransitionService['stateGo']>) => {
      if (areLost(move[0]) && !(await this.mayBeDiscarded())) return;
      // The screen is left once the next one is loaded, and that may fail.
      transition.canTransit = true;
      transition.stateGo(...move);
      transition.canTransit = false;
    };
    transition.canTransit = false;
    transition.confirmPopUpCallBack = (...move) => void leave(...move);
  }

  private async mayBeDiscarded(): Promise<boolean> {
    const answer = await this.messages.showPopup({
      title: 'DISCARD_CHANGES',
      body: 'UNSAVED_CHANGES_WILL_BE_DISCARDED',
      buttons: [{ text: 'CANCEL' }, { text: 'OK', handler: () => true }],
    });
    return answer === true;
  }
}
