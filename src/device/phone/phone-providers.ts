/*
 * Names the plug-in class behind each device service on a phone. `deviceProviders` loads this
 * module on demand, and with it the classes and their plug-ins, so a static import from code that
 * browsers load as well would undo that. Whether push messages can be had is settled once, while
 * the module loads, and decides which class stands for them.
 */
import type { Provider } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { AppBadge } from '../app-badge';
import { AppControl } from '../app-control';
import { BiometricPrompt } from '../biometric-prompt';
import { Cookies } from '../cookies';
import { DeviceInfo } from '../device-info';
import { Keyboard } from '../keyboard';
import { NativeSplash } from '../native-splash';
import { PushMessages, WithoutPushMessages } from '../push-messages';
import { SecureStore } from '../secure-store';
import { StatusBar } from '../status-bar';
import { StorePage } from '../store-page';
import { SystemBrowser } from '../system-browser';
import { PhoneAppBadge } from './phone-app-badge';
import { PhoneAppControl } from './phone-app-control';
import { PhoneBiometricPrompt } from './phone-biometric-prompt';
import { PhoneCookies } from './phone-cookies';
import { PhoneDeviceInfo } from './phone-device-info';
import { PhoneKeyboard } from './phone-keyboard';
import { PhoneNativeSplash } from './phone-native-splash';
import { PhonePushMessages } from './phone-push-messages';
import { PhoneSecureStore } from './phone-secure-store';
import { PhoneStatusBar } from './phone-status-bar';
import { PhoneStorePage } from './phone-store-page';
import { PhoneSystemBrowser } from './phone-system-browser';

/** Android's package has the plug-in only where it was made with an account for push messages. */
const hasPushMessages = Capacitor.isPluginAvailable('PushNotifications');

/**
 * Angular creates each class when it is first injected, and one injector shares the instance.
 * State such as the keyboard's `isVisible`, and listeners added in a constructor, therefore exist
 * once, and only from that first use on. Without the plug-in `PushMessages` still resolves, but
 * its `register` rejects.
 */
export const phoneProviders: Provider[] = [
  { provide: AppBadge, useClass: PhoneAppBadge },
  { provide: AppControl, useClass: PhoneAppControl },
  { provide: BiometricPrompt, useClass: PhoneBiometricPrompt },
  { provide: Cookies, useClass: PhoneCookies },
  { provide: DeviceInfo, useClass: PhoneDeviceInfo },
  { provide: Keyboard, useClass: PhoneKeyboard },
  { provide: NativeSplash, useClass: PhoneNativeSplash },
  { provide: PushMessages, useClass: hasPushMessages ? PhonePushMessages : WithoutPushMessages },
  { provide: SecureStore, useClass: PhoneSecureStore },
  { provide: StatusBar, useClass: PhoneStatusBar },
  { provide: StorePage, useClass: PhoneStorePage },
  { provide: SystemBrowser, useClass: PhoneSystemBrowser },
];
