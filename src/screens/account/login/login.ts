import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { Settings } from '../../../reference/settings';
import { registerIcons } from '../../../ui/icons';

/** The sign-in page: where the app starts and where every session ends. */
@Component({
  selector: 'app-login',
  imports: [FormsModule, IonButton, IonCheckbox, IonContent, IonIcon, IonInput, TranslatePipe],
  templateUrl: './login.html',
  styleUrl: './login.css',
})
export class LoginController implements ScreenPage {
  protected username = '';
  protected password = '';
  protected isPasswordShown = false;
  protected isRememberCredentialsEnabled = true;
  protected readonly forgotPasswordLink = inject(Settings).links.forgotPassword;
  private readonly messages = inject(MessageHandlingService);
  private readonly splash = inject(SplashScreenService);

  constructor() {
    registerIcons();
  }

  entered(): void {
    this.splash.showAnimatedSplashScreen();
    setTimeout(() => this.splash.hideSplashScreen(), this.splash.fadingPeriod);
  }

  protected isSubmitBtnDisabled(): boolean {
    return !this.username || !this.password;
  }

  protected login(): void {
    if (this.isSubmitBtnDisabled()) return;
    void this.messages.showPopup({ body: 'SIGNING_IN_IS_NOT_BUILT_YET' });
  }
}
