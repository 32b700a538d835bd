/*
 * Asks how guests sign in to a portal network, working on the login part of the draft that the
 * whole wizard shares. The class has no steps of its own: it takes the wizard from the injector,
 * picks the draft and its login from it, and offers these to the template together with the
 * network types and the password expiry choices.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { NetworkType } from '../../../reference/network-type';
import { PASSWORD_EXPIRATION_OPTIONS } from '../../../rules/add-network/host-approval';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { RedirectUserToUrlController } from '../../../ui/redirect-user-to-url/redirect-user-to-url';
import { AddNetworkController } from '../add-network';
import { SocialLoginSelectionController } from '../social-login-selection/social-login-selection';
import { StepFooter } from '../step-footer/step-footer';

/** How guests get into a network with a portal: what is asked depends on its kind. */
@Component({
  selector: 'app-captive-portal-type-guest-login',
  imports: [
    CheckboxQxController,
    FormsModule,
    IconButton,
    IonContent,
    IonInput,
    RedirectUserToUrlController,
    SocialLoginSelectionController,
    StepFooter,
    TranslatePipe,
  ],
  templateUrl: './captive-portal-type-guest-login.html',
  styleUrl: './captive-portal-type-guest-login.css',
})
export class AddNetworkCaptivePortalTypeGuestLoginController extends State {
  /**
   * Templates reach members of their class only, so imported constants need a field each to be
   * usable there.
   */
  protected readonly NetworkType = NetworkType;
  protected readonly passwordExpirationOptions = PASSWORD_EXPIRATION_OPTIONS;
  protected readonly wizard = inject(AddNetworkController);
  protected readonly draft = this.wizard.draft;
  /**
   * The draft's own object, not a copy. It is read once, so a login put in its place later would
   * not be seen here.
   */
  protected readonly login = this.draft.login;
}
