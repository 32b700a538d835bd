/*
 * Shows the sign-in methods that guests can use by themselves and lets the user turn them on or
 * off. The screen keeps no copy of its own: it works on the draft held by the surrounding wizard,
 * so each change is there for the later steps at once. Methods are switched through the draft,
 * while the password lifetime is written straight into its methods object once a popup has been
 * answered.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { capitalizeFirstLetterFilter } from '../../../reference/display-filters';
import { phraseOfDuration, TimeDuration } from '../../../reference/time-duration';
import {
  isSecret,
  pictureOfMethod,
  type SignInMethod,
  SOCIAL_METHODS,
  type SocialMethod,
} from '../../../rules/add-network/sign-in-methods';
import { DurationPopupController } from '../../../ui/duration-popup/duration-popup';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { SecretField } from '../../../ui/secret-field/secret-field';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';
import { AddNetworkController } from '../add-network';

/** The ways in which guests sign in by themselves. */
@Component({
  selector: 'app-social-login-selection',
  imports: [
    FieldLabel,
    FieldQxController,
    FormsModule,
    IonInput,
    IonRadio,
    IonRadioGroup,
    SecretField,
    ToggleBtnCellController,
    TranslatePipe,
  ],
  templateUrl: './social-login-selection.html',
  styleUrl: './social-login-selection.css',
})
export class SocialLoginSelectionController {
  protected readonly SOCIAL_METHODS = SOCIAL_METHODS;
  protected readonly isSecret = isSecret;
  protected readonly phraseOfDuration = phraseOfDuration;
  protected readonly pictureOfMethod = pictureOfMethod;
  protected readonly wizard = inject(AddNetworkController);
  /**
   * The draft's own object, not a copy, taken once when the screen is built. It has to stand below
   * wizard, as fields are set from top to bottom.
   */
  protected readonly methods = this.wizard.draft.login.methods;
  private readonly popup = inject(DurationPopupController);

  /**
   * An arrow function keeps its this even when the template hands it on as a value.
   */
  protected readonly switch = (method: SignInMethod): void => this.wizard.draft.switchSignInMethod(method);

  protected nameInSentence(method: SocialMethod): string {
    return capitalizeFirstLetterFilter(method);
  }

  protected async choosePasswordExpiration(): Promise<void> {
    const { methods } = this;
    // A popup that gives null or undefined leaves the lifetime as it is.
    methods.passwordExpire =
      (await this.popup.showDurationTimePopup('PASSWORD_EXPIRES_AFTER', methods.passwordExpire, {
        units: [TimeDuration.HOURS, TimeDuration.DAYS],
        // The same bounds hold for hours and for days.
        boundsOf: () => [1, 1440],
      })) ?? methods.passwordExpire;
  }
}
