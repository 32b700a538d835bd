import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { NetworkType } from '../../../reference/network-type';
import { PASSWORD_EXPIRATION_OPTIONS } from '../../../rules/add-network/host-approval';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { RedirectUserToUrlController } from '../../../ui/redirect-user-to-url/redirect-user-to-url';
import { AddNetworkController } from '../add-network';
import { SocialLoginSelectionController } from '../social-login-selection/social-login-selection';

/** How guests get into a network with a portal: what is asked depends on its kind. */
@Component({
  selector: 'app-captive-portal-type-guest-login',
  imports: [
    CheckboxQxController,
    FormsModule,
    IconButton,
    IonButton,
    IonContent,
    IonInput,
    KeyboardHelper,
    RedirectUserToUrlController,
    SocialLoginSelectionController,
    TranslatePipe,
  ],
  templateUrl: './captive-portal-type-guest-login.html',
  styleUrl: './captive-portal-type-guest-login.css',
})
export class AddNetworkCaptivePortalTypeGuestLoginController extends State {
  protected readonly NetworkType = NetworkType;
  protected readonly passwordExpirationOptions = PASSWORD_EXPIRATION_OPTIONS;
  protected readonly transition = inject(TransitionService);
  protected readonly wizard = inject(AddNetworkController);
  protected readonly draft = this.wizard.draft;
  protected readonly login = this.draft.login;

  protected shouldEnableNextButton(): boolean {
    return this.login.isValid(this.draft.selectedNetworkType);
  }
}
