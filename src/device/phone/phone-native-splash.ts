/*
 * Shows and hides the system's splash. Without `autoHide: false` it could vanish before `hide` is
 * called.
 */
import { SplashScreen } from '@capacitor/splash-screen';
import { NativeSplash } from '../native-splash';

export class PhoneNativeSplash extends NativeSplash {
  show(): void {
    void SplashScreen.show({ autoHide: false });
  }

  hide(): void {
    void SplashScreen.hide();
  }
}
