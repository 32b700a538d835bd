import type { Provider } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { AppControl, BrowserAppControl } from './app-control';
import { BrowserKeyboard, Keyboard } from './keyboard';
import { BrowserNativeSplash, NativeSplash } from './native-splash';
import { BrowserStatusBar, StatusBar } from './status-bar';

export const browserProviders: Provider[] = [
  { provide: AppControl, useClass: BrowserAppControl },
  { provide: Keyboard, useClass: BrowserKeyboard },
  { provide: NativeSplash, useClass: BrowserNativeSplash },
  { provide: StatusBar, useClass: BrowserStatusBar },
];

/** The one choice between the phone's plug-ins and their stand-ins: on a phone no stand-in ever takes a plug-in's place. */
export async function deviceProviders(): Promise<Provider[]> {
  return Capacitor.isNativePlatform() ? (await import('./phone/phone-providers')).phoneProviders : browserProviders;
}
