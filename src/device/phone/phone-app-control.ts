import { inject, NgZone } from '@angular/core';
import { App } from '@capacitor/app';
import { AppControl } from '../app-control';
import { endOf } from './end-of';

export class PhoneAppControl extends AppControl {
  private readonly zone = inject(NgZone);

  exit(): boolean {
    void App.exitApp();
    return true;
  }

  async getVersion(): Promise<string> {
    return (await App.getInfo()).version;
  }

  onResumed(listener: () => void): () => void {
    let isAway = false;
    return endOf(
      App.addListener('appStateChange', ({ isActive }) => {
        // On Android the app is also resumed, but was never away, after a question of the phone, as for a permission.
        if (isActive && isAway) this.zone.run(listener);
        isAway = !isActive;
      }),
    );
  }
}
