/*
 * Lets the user type the terms for guests in a text of its own and copies it into the wizard's
 * draft on saving. Until then the draft keeps its former terms, which serve as the yardstick for
 * whether anything would be lost by leaving.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { AddNetworkController } from '../add-network';

/** What guests have to agree to. Only "Save" makes it count. */
@Component({
  selector: 'app-terms-and-conditions',
  imports: [FormsModule, IonButton, IonContent, IonTextarea, KeyboardHelper, TranslatePipe],
  template: `
    <ion-content role="none">
      <div class="card fields">
        <ion-textarea
          fill="solid"
          rows="12"
          autocapitalize="sentences"
          [attr.aria-label]="'TERMS_AND_CONDITIONS' | translate"
          [placeholder]="'TYPE_OR_PASTE_TERMS_CONDITIONS' | translate"
          [(ngModel)]="termsAndConditions"
        />
      </div>
    </ion-content>
    <div appKeyboardHelper class="footer-buttons">
      <ion-button fill="outline" (click)="transition.goBack()">{{ 'BACK' | translate }}</ion-button>
      <ion-button (click)="click()">{{ 'SAVE' | translate }}</ion-button>
    </div>
  `,
})
export class NetworkPrivateGuestTypeTermsAndConditionsController extends State implements ScreenPage {
  protected readonly transition = inject(TransitionService);
  private readonly page = inject(AddNetworkController).draft.page;
  private readonly unsavedChanges = inject(UnsavedChanges);
  /**
   * Terms never set show as an empty text, and the check in entered() treats them alike.
   */
  protected termsAndConditions = this.page.termsAndConditions ?? '';

  entered(): void {
    // Leaving for anywhere but the portal page counts as a loss even when the text is untouched.
    // On the way to that page only a real difference counts: with "Be kind" stored, "Be kind " is
    // trimmed to the same text and nothing is asked.
    this.unsavedChanges.askBeforeLeaving(
      (next) =>
        next !== 'app.add-network.network-private-guest-type-customize-captive-portal' ||
        this.termsAndConditions.trim() !== (this.page.termsAndConditions ?? ''),
    );
  }

  protected click(): void {
    // Stored before going back, so that the check in entered() finds both texts equal.
    this.page.termsAndConditions = this.termsAndConditions.trim();
    this.transition.goBack();
  }
}
