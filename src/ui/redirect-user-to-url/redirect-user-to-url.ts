import { Component, inject, model } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import { isRedirectUrl } from '../../reference/redirect-url';
import { ToggleBtnCellController } from '../toggle-btn-cell/toggle-btn-cell';

/** Whether guests are sent to a page of their host's once they have signed in, and to which. */
@Component({
  selector: 'app-redirect-user-to-url',
  imports: [IonInput, ToggleBtnCellController, TranslatePipe],
  templateUrl: './redirect-user-to-url.html',
  styleUrl: './redirect-user-to-url.css',
})
export class RedirectUserToUrlController {
  readonly toggleBtnModel = model.required<boolean>();
  /** Undefined while what is typed is no URL. */
  readonly urlRedirectInputModel = model.required<string | undefined>();
  /** What stands in the field while it is no URL. */
  readonly typed = model('');

  private readonly messages = inject(MessageHandlingService);

  protected readonly redirectUrlCallback = (): void => {
    this.toggleBtnModel.update((isOn) => !isOn);
    if (!this.toggleBtnModel()) this.take('');
  };

  protected take(text: string): void {
    const url = text.trim();
    const isTaken = !url || isRedirectUrl(url);
    this.typed.set(isTaken ? '' : text);
    this.urlRedirectInputModel.set(isTaken ? url : undefined);
  }

  protected showHelpPopUp(): void {
    void this.messages.showPopup({
      title: 'REDIRECT_USERS_TO',
      body: 'REDIRECT_USERS_TO_DESC',
      buttons: [{ text: 'GOT_IT' }],
    });
  }
}
