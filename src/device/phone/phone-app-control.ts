import { App } from '@capacitor/app';
import { AppControl } from '../app-control';

export class PhoneAppControl extends AppControl {
  exit(): boolean {
    void App.exitApp();
    return true;
  }
}
