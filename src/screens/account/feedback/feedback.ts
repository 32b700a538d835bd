/*
 * Passes the typed text to the feedback model, says thanks and goes back. The sending runs inside
 * the message service's attempt, which accounts for the overlay and the report of a failure. After
 * a failure the page stays open with its text.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { FeedbackModel } from '../../../models/feedback-model';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';

/** Sends a text to the makers of the service. */
@Component({
  selector: 'app-feedback',
  imports: [FormsModule, IonButton, IonContent, IonTextarea, KeyboardHelper, TranslatePipe],
  templateUrl: './feedback.html',
  styleUrl: './feedback.css',
})
export class FeedbackController extends State {
  protected feedbackText = '';
  private readonly feedback = inject(FeedbackModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('SEND_FEEDBACK');
  }

  protected goBack(): void {
    this.transition.goBack();
  }

  protected async submitFeedbackForm(): Promise<void> {
    // Wrapped in a function, so that the request starts inside attempt and not before it.
    const send = () => this.feedback.create('mobile', this.feedbackText);
    // A success is truthy even if create resolves with nothing, because attempt wraps the result
    // in an object.
    if (!(await this.messages.attempt('SENDING_FEEDBACK', send))) return;
    // Awaited, so that the page isn't left before the popup is done with.
    await this.messages.showPopup({ body: 'THANK_YOU_FOR_SENDING_US_YOUR_FEEDBACK' });
    this.goBack();
  }
}
