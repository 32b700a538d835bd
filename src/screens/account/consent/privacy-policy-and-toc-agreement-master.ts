/*
 * Builds the frame around the states whose names begin with its own: the question for consent and
 * the two documents that can be read before it is given. It also ends the splash screen, so that a
 * start leading here is not left covered.
 */
import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import { ViewSlot } from '../../../navigation/view-slot';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { registerIcons } from '../../../ui/icons';

/** The frame in which the consent is asked, before the first sign-in. */
@Component({
  selector: 'app-privacy-policy-and-toc-agreement-master',
  imports: [IconButton, IonHeader, IonTitle, IonToolbar, TranslatePipe, ViewSlot],
  templateUrl: './privacy-policy-and-toc-agreement-master.html',
})
export class PrivacyPolicyAndTocAgreementMasterController {
  /**
   * Protected rather than private, so that the template may use it.
   */
  protected readonly transition = inject(TransitionService);

  constructor() {
    registerIcons();
    // The service is needed once, so no field holds it; a constructor is an injection context.
    inject(SplashScreenService).hideSplashScreen();
  }
}
