import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** Whether the app runs on a phone, and on which. Everybody asks here. */
@Injectable({ providedIn: 'root' })
export class PhoneBridge {
  /** False in a browser, also in a phone's. */
  readonly isPresent = Capacitor.isNativePlatform();
  readonly platform = Capacitor.getPlatform() as 'android' | 'ios' | 'web';
}
