import { Component, inject } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import { Settings } from '../../../reference/settings';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { registerIcons } from '../../../ui/icons';

/** The support site's page for a forgotten password, framed. The sign-in page opens the same page outside the app. */
@Component({
  selector: 'app-forgot-password',
  imports: [IconButton, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  templateUrl: './forgot-password.html',
  styleUrl: './forgot-password.css',
})
export class ForgotPasswordController {
  /** The address is a setting of the installation: nobody else can put one here. */
  protected readonly page = inject(DomSanitizer).bypassSecurityTrustResourceUrl(inject(Settings).links.forgotPassword);
  private readonly transition = inject(TransitionService);

  constructor() {
    registerIcons();
    inject(SplashScreenService).hideSplashScreen();
  }

  protected close(): void {
    if (this.transition.backView()) this.transition.goBack();
    else this.transition.stateGo('login');
  }
}
