/*
 * Stands in for the native side of the app: `providers` gives Angular one plain object per device
 * service, and their functions read this phone's fields only when called. A test can therefore
 * change a field after injection, and the next call answers with the new value. What the app
 * orders goes into `asked`. Events run the other way: the app registers listeners through the
 * services, and the public methods call them synchronously.
 */
import type { Provider } from '@angular/core';
import { AppBadge } from '../app-badge';
import { AppControl } from '../app-control';
import { BarcodeScanner, type Scan } from '../barcode-scanner';
import { BiometricPrompt } from '../biometric-prompt';
import { Camera } from '../camera';
import { Clipboard } from '../clipboard';
import { Cookies } from '../cookies';
import { CurrentWifi } from '../current-wifi';
import { DeviceInfo } from '../device-info';
import { Keyboard } from '../keyboard';
import { NativeSplash } from '../native-splash';
import { PhoneBridge } from '../phone-bridge';
import { PushMessages } from '../push-messages';
import { SecureStore } from '../secure-store';
import { StatusBar } from '../status-bar';
import { StorePage } from '../store-page';
import { SystemBrowser } from '../system-browser';
import { WifiGateway } from '../wifi-gateway';
import { WifiSettings } from '../wifi-settings';

/**
 * A phone for tests. Its fields say what it answers and may change at any time; `asked` tells what the app wanted of it, such
 * as "open https://example.com". For the production build in a browser there is the one in journeys/.
 */
export class FakePhone {
  /** What the secure store holds. */
  readonly kept = new Map<string, string>();
  /**
   * In the order of the calls. Questions that a field answers leave no entry, nor does closing the
   * keyboard.
   */
  readonly asked: string[] = [];
  /**
   * With `none` the prompt isn't available. `cancelled` makes `ask` resolve to false, while
   * `failed` makes it reject.
   */
  fingerprint: 'accepted' | 'cancelled' | 'failed' | 'none' = 'none';
  /** Without one the phone refuses to be registered. */
  pushToken?: string = 'push-token';
  /** A data URL; without one the user cancels. */
  picture?: string;
  scan: Scan = 'cancelled';
  /** The Wi-Fi network, as the phone writes it. Without one it tells none. */
  ssid?: string;
  /** Without one the phone can't tell it. */
  gateway?: string = '192.168.1.1';
  model = 'Pixel 8';
  version = '2.4.0';
  /**
   * Keyed by event name, such as "resumed". The parameter type `never` lets listeners with
   * different arguments share one map.
   */
  private readonly listeners = new Map<string, ((what: never) => void)[]>();
  private isKeyboardVisible = false;

  constructor(private readonly platform: 'android' | 'ios' = 'android') {}

  resume(): void {
    this.tell('resumed');
  }

  showKeyboard(): void {
    // Set before the listeners are told, so that one that reads `isVisible` gets the new state.
    this.isKeyboardVisible = true;
    this.tell('keyboard');
  }

  hideKeyboard(): void {
    this.isKeyboardVisible = false;
    this.tell('no keyboard');
  }

  /**
   * Reaches the listener that was registered last, and does nothing while there is none.
   */
  push(text: string): void {
    this.tell('push', text);
  }

  /**
   * Builds new objects at each reading, but all of them work on this one phone.
   */
  get providers(): Provider[] {
    const ask = (what: string) => void this.asked.push(what);
    // Takes the event first and gives the registering function, which in turn gives the one that
    // unregisters. The arrays are replaced, not changed, so a listener that removes itself during
    // `tell` doesn't make the loop skip the next one.
    const listen = (event: string) => (listener: (what: never) => void) => {
      this.listeners.set(event, [...(this.listeners.get(event) ?? []), listener]);
      return () =>
        void this.listeners.set(
          event,
          this.listeners.get(event)!.filter((other) => other !== listener),
        );
    };
    const getPicture = async () => this.picture;
    // Inside the getter below, `this` would be the keyboard object. The arrow function keeps hold
    // of the phone.
    const isKeyboardVisible = () => this.isKeyboardVisible;
    return [
      provide(PhoneBridge, { isPresent: true, platform: this.platform }),
      provide(AppBadge, { clear: () => ask('clear badge') }),
      provide(AppControl, {
        exit: () => (ask('exit'), true),
        getVersion: async () => this.version,
        onResumed: listen('resumed'),
      }),
      provide(BarcodeScanner, {
        isPresent: true,
        prepare: async () => ask('prepare scanner'),
        scan: async () => this.scan,
      }),
      provide(BiometricPrompt, {
        isAvailable: async () => this.fingerprint !== 'none',
        ask: async () => {
          if (this.fingerprint === 'failed') throw new Error('The sensor is broken');
          return this.fingerprint === 'accepted';
        },
      }),
      provide(Camera, { takePhoto: getPicture, choosePhoto: getPicture }),
      provide(Clipboard, { copy: async (text) => ask(`copy ${text}`) }),
      provide(Cookies, { clear: async () => ask('clear cookies') }),
      provide(CurrentWifi, {
        askForSsid: async () => ask('ask for SSID'),
        // The rejected promise is made only when there is no SSID; returned from an async
        // function, it makes the call itself reject.
        getSsid: async () => this.ssid ?? Promise.reject(new Error('refused')),
      }),
      provide(DeviceInfo, { getId: async () => 'device-1', getModel: async () => this.model }),
      provide(Keyboard, {
        get isVisible() {
          return isKeyboardVisible();
        },
        prepare: () => undefined,
        // Goes the same way as a test's own call, so the listeners of `onHidden` hear of it.
        close: () => this.hideKeyboard(),
        onShown: listen('keyboard'),
        onHidden: listen('no keyboard'),
      }),
      provide(NativeSplash, { show: () => ask('show splash'), hide: () => ask('hide splash') }),
      provide(PushMessages, {
        register: async () => this.pushToken ?? Promise.reject(new Error('refused')),
        unregister: async () => ask('unregister from pushes'),
        // Replaces the earlier listener, unlike `listen`, which adds one.
        onReceived: (listener) => void this.listeners.set('push', [listener]),
      }),
      provide(SecureStore, {
        open: async () => true,
        read: async (key) => this.kept.get(key) ?? null,
        write: async (key, value) => void this.kept.set(key, value),
      }),
      provide(StatusBar, { show: (color) => ask(`status bar ${color}`) }),
      provide(StorePage, { open: (storeId) => ask(`store ${storeId}`) }),
      provide(SystemBrowser, { open: async (url) => ask(`open ${url}`) }),
      provide(WifiGateway, { getAddress: async () => this.gateway ?? Promise.reject(new Error('no gateway')) }),
      provide(WifiSettings, { open: async () => ask('open Wi-Fi settings') }),
    ];
  }

  /**
   * Runs the listeners before it returns, in the order of their registration. An event without
   * listeners is ignored.
   */
  private tell(event: string, what?: unknown): void {
    for (const listener of this.listeners.get(event) ?? []) listener(what as never);
  }
}

/**
 * The type parameter ties the object to the service, so a missing or wrongly typed member fails to
 * compile. `abstract new` admits abstract classes as tokens.
 */
function provide<Service>(service: abstract new () => Service, useValue: Service): Provider {
  return { provide: service, useValue };
}
