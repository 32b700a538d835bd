/*
 * Pairs abstract device services with the classes that serve them, once for browsers here and once
 * for phones in `phone-providers.ts`. `deviceProviders` picks one of the two lists by what
 * `PhoneBridge` says of the platform. It gives a promise, so the list must be awaited before an
 * injector can be built from it.
 */
import type { Provider } from '@angular/core';
import { AppBadge, BrowserAppBadge } from './app-badge';
import { AppControl, BrowserAppControl } from './app-control';
import { BiometricPrompt, BrowserBiometricPrompt } from './biometric-prompt';
import { BrowserCookies, Cookies } from './cookies';
import { BrowserDeviceInfo, DeviceInfo } from './device-info';
import { BrowserKeyboard, Keyboard } from './keyboard';
import { BrowserNativeSplash, NativeSplash } from './native-splash';
import { PhoneBridge } from './phone-bridge';
import { PushMessages, WithoutPushMessages } from './push-messages';
import { BrowserSecureStore, SecureStore } from './secure-store';
import { BrowserStatusBar, StatusBar } from './status-bar';
import { BrowserStorePage, StorePage } from './store-page';
import { NewWindow, SystemBrowser } from './system-browser';

/**
 * The abstract classes are themselves the tokens. Both lists hold the same ones: a service added
 * to one alone can't be injected on the other side.
 */
export const browserProviders: Provider[] = [
  { provide: AppBadge, useClass: BrowserAppBadge },
  { provide: AppControl, useClass: BrowserAppControl },
  { provide: BiometricPrompt, useClass: BrowserBiometricPrompt },
  { provide: Cookies, useClass: BrowserCookies },
  { provide: DeviceInfo, useClass: BrowserDeviceInfo },
  { provide: Keyboard, useClass: BrowserKeyboard },
  { provide: NativeSplash, useClass: BrowserNativeSplash },
  { provide: PushMessages, useClass: WithoutPushMessages },
  { provide: SecureStore, useClass: BrowserSecureStore },
  { provide: StatusBar, useClass: BrowserStatusBar },
  { provide: StorePage, useClass: BrowserStorePage },
  { provide: SystemBrowser, useClass: NewWindow },
];

/**
 * The choice between the phone's plug-ins and their stand-ins. Services that only a few screens need choose by
 * `phoneOrBrowser`, and aren't loaded with the app.
 */
export async function deviceProviders(): Promise<Provider[]> {
  // `PhoneBridge` injects nothing, so plain `new` works before there is an injector. The import
  // runs only on a phone.
  return new PhoneBridge().isPresent ? (await import('./phone/phone-providers')).phoneProviders : browserProviders;
}
