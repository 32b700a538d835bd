import type { Provider } from '@angular/core';
import { AppControl } from '../app-control';
import { Keyboard } from '../keyboard';
import { NativeSplash } from '../native-splash';
import { StatusBar } from '../status-bar';
import { PhoneAppControl } from './phone-app-control';
import { PhoneKeyboard } from './phone-keyboard';
import { PhoneNativeSplash } from './phone-native-splash';
import { PhoneStatusBar } from './phone-status-bar';

export const phoneProviders: Provider[] = [
  { provide: AppControl, useClass: PhoneAppControl },
  { provide: Keyboard, useClass: PhoneKeyboard },
  { provide: NativeSplash, useClass: PhoneNativeSplash },
  { provide: StatusBar, useClass: PhoneStatusBar },
];
