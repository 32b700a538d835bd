import { inject, NgZone } from '@angular/core';
import { App } from '@capacitor/app';
import { AppControl } from '../app-control';

export class PhoneAppControl extends AppControl {
  private readonly zone = inject(NgZone);

  exit(): boolean {
    void App.exitApp();
    return true;
  }

  async getVersion(): Promise<string> {
    return (await App.getInfo()).version;
  }

  onResumed(listener: () => void): void {
    void App.addListener('resume', () => this.zone.run(listener));
  }
}
