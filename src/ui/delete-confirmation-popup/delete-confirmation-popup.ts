/*
 * Draws the delete button and runs the whole course behind it in `confirm`: question, attempt,
 * word of success, way home. Each step waits for the one before, and a refusal or a failed attempt
 * ends the course there. The screen that uses it supplies the texts and the deletion itself.
 */
import { Component, inject, input, type TemplateRef } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import { TransitionService } from '../../navigation/transition-service';
import type { TextKey } from '../../reference/text-key';

/** The button at the end of a details screen that deletes what the screen is about: it asks first, and then leads home. */
@Component({
  selector: 'app-delete-confirmation-popup',
  imports: [IonButton, TranslatePipe],
  host: { '[attr.title]': 'null' },
  styles: ':host { display: block; margin: var(--vc-gap) var(--vc-gap) 0; }',
  template: `
    <ion-button expand="block" fill="outline" color="danger" (click)="confirm(question)">
      {{ title() | translate }}
    </ion-button>
    <ng-template #question>
      <p class="popup-text">
        {{ 'CONFIRM_DELETE_MSG' | translate }} <b>{{ itemName() }}</b> ?
      </p>
    </ng-template>
  `,
})
export class DeleteConfirmationPopupController {
  /**
   * Stands in bold within the question, so that the user sees what would go.
   */
  readonly itemName = input.required<string>();
  /** Of the button and of the question. */
  readonly title = input.required<TextKey>();
  readonly overlayMessage = input.required<TextKey>();
  readonly successMessage = input.required<TextKey>();
  /**
   * Handed to `attempt` as a function: the call with `()` in `confirm` only reads the input and
   * starts no deletion.
   */
  readonly deleteCallback = input.required<() => Promise<unknown>>();

  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);

  protected async confirm(body: TemplateRef<unknown>): Promise<void> {
    if (!(await this.messages.isConfirmed({ title: this.title(), body, danger: true }, 'DELETE'))) return;
    // Without success the user stays on the details screen, and neither the success popup nor the
    // change of screen follows.
    if (!(await this.messages.attempt(this.overlayMessage(), this.deleteCallback(), 'ERROR_DELETING_ITEM'))) return;
    await this.messages.showPopup({ body: this.successMessage() });
    // The screen left behind is about something that no longer exists, so the way back and the
    // kept views are cleared along with it.
    this.transition.stateGo('app.dashboard', {}, { clearBackHistory: true, clearCacheViews: true });
  }
}
