/*
 * Lets the user pick one of four portal kinds and writes the choice straight into the wizard's
 * shared draft through a two-way binding. The constructor first makes sure that the draft holds a
 * portal kind and then has it set its variables up. The help icons and the footer button are
 * passed on to the wizard, which shows the explanation or moves to the next step.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { NetworkType } from '../../../reference/network-type';
import { AddNetworkController } from '../add-network';
import { KindChoices, type NetworkKind } from '../kind-choices/kind-choices';
import { StepFooter } from '../step-footer/step-footer';

/** In which way guests come into a new network with a portal. */
@Component({
  selector: 'app-captive-portal-type-selection',
  imports: [IonContent, KindChoices, StepFooter, TranslatePipe],
  template: `
    <ion-content role="none">
      <p class="introduction">{{ 'CAPTIVE_PORTAL_SELECTION_DESC' | translate }}</p>
      <div class="card">
        <app-kind-choices
          name="PORTAL_TYPE"
          [networks]="networks"
          [(chosen)]="draft.selectedNetworkType"
          (helpCallback)="wizard.showHelpPopUp($event.radioTitle, $event.desc)"
        />
      </div>
    </ion-content>
    <app-step-footer (nextCallback)="wizard.goToNextStep()" />
  `,
})
export class AddNetworkCaptivePortalTypeSelectionController extends State {
  protected readonly networks: readonly NetworkKind[] = [
    { networkType: NetworkType.ClickThrough, radioTitle: 'CLICK_THROUGH', desc: 'CLICK_THROUGH_DESC' },
    { networkType: NetworkType.CaptivePortal, radioTitle: 'SELF_SIGN_IN', desc: 'SELF_SIGN_IN_DESC' },
    { networkType: NetworkType.GuestSelfSignup, radioTitle: 'HOST_APPROVAL', desc: 'HOST_APPROVAL_DESC' },
    { networkType: NetworkType.ManagedGuest, radioTitle: 'GUEST_PASS', desc: 'GUEST_PASS_DESC' },
  ];
  protected readonly wizard = inject(AddNetworkController);
  protected readonly draft = this.wizard.draft;

  constructor() {
    super();
    // A kind picked earlier is kept; a type that the draft doesn't count as a portal one gives way
    // to ClickThrough, the first row of the list.
    if (!this.draft.isPortalGuestNetwork()) this.draft.selectedNetworkType = NetworkType.ClickThrough;
    // Comes after the line above, so that whatever depends on the type finds the final one.
    this.draft.initVariables();
  }
}
