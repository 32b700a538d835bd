import type { Page } from '@playwright/test';

type Answer = (options: Record<string, string>) => unknown;

/**
 * The native side of a phone, for the production build in a test's browser: the app finds a phone's bridge in its page, loads
 * its real plug-ins, and these ask here. The bridge must be there before the app starts, so nothing of this is in the build.
 * The fields say what the phone answers and may change at any time; what it keeps outlives a reload of the page.
 */
export class Phone {
  /** What the secure store holds. */
  readonly kept = new Map<string, string>();
  /** What the app asked for, such as "InAppBrowser.openInExternalBrowser", with the options of the call. */
  readonly asked: { name: string; options: Record<string, string> }[] = [];
  fingerprint: 'accepted' | 'cancelled' | 'failed' | 'none' = 'none';
  /** Without one the phone refuses to be registered. */
  pushToken?: string = 'push-token';
  /** A data URL; without one the user cancels. */
  picture?: string;
  /** What the next scan reads. Without one the user cancels. */
  barCode?: string;
  /** Whether the app may use the camera. */
  camera: 'granted' | 'denied' = 'granted';
  /** Android fetches its scanner when it is first needed. */
  hasScanner = true;
  /** How that ends: 4 is success, 7 a pause for want of a connection. */
  scannerInstallation = 4;
  /** The Wi-Fi network, as the phone writes it. */
  ssid = 'Hotel Office';
  /** Whether the app may know the network's name. Who is asked says yes. */
  location: 'granted' | 'prompt' | 'denied' = 'prompt';
  /** Without one the phone can't tell it. */
  gateway?: string = '192.168.1.1';

  private readonly answers: Record<string, Answer> = {
    'App.exitApp': nothing,
    'App.getInfo': () => ({ version: '2.4.0' }),
    'AppLauncher.openUrl': () => ({ completed: true }),
    'Badge.clear': nothing,
    'BarcodeScanner.checkPermissions': () => ({ camera: this.camera }),
    'BarcodeScanner.installGoogleBarcodeScannerModule': () => {
      const state = this.scannerInstallation;
      this.hasScanner = state === 4;
      void this.tell('BarcodeScanner.googleBarcodeScannerModuleInstallProgress', { state });
    },
    'BarcodeScanner.isGoogleBarcodeScannerModuleAvailable': () => ({ available: this.hasScanner }),
    'BarcodeScanner.scan': () => {
      if (this.camera === 'denied') throw new Refusal('No capture device available.');
      if (this.barCode === undefined) throw new Refusal('scan canceled.');
      return { barcodes: [{ rawValue: this.barCode }] };
    },
    'BiometricAuthNative.checkBiometry': () => ({ isAvailable: this.fingerprint !== 'none' }),
    'BiometricAuthNative.internalAuthenticate': () => {
      if (this.fingerprint === 'cancelled') throw new Refusal('Cancel', 'userCancel');
      if (this.fingerprint !== 'accepted') throw new Refusal('Too many attempts', 'biometryLockout');
    },
    'Camera.getPhoto': () => {
      if (!this.picture) throw new Refusal('User cancelled photos app');
      return { dataUrl: this.picture };
    },
    'CapacitorWifi.checkPermissions': () => ({ location: this.location }),
    'CapacitorWifi.getSsid': () => ({ ssid: this.ssid }),
    'CapacitorWifi.requestPermissions': () => {
      if (this.location === 'prompt') this.location = 'granted';
      return { location: this.location };
    },
    'Clipboard.write': nothing,
    'CapacitorCookies.clearAllCookies': () => this.page.context().clearCookies(),
    'Device.getId': () => ({ identifier: 'device-1' }),
    'Device.getInfo': () => ({ model: 'Pixel 8' }),
    'InAppBrowser.openInExternalBrowser': nothing,
    'Keyboard.getResizeMode': () => ({ mode: 'native' }),
    'Keyboard.hide': nothing,
    'Keyboard.setAccessoryBarVisible': nothing,
    'Keyboard.setScroll': nothing,
    'NativeSettings.open': () => ({ status: true }),
    'PushNotifications.register': () => {
      if (this.pushToken) void this.tell('PushNotifications.registration', { value: this.pushToken });
      else void this.tell('PushNotifications.registrationError', { error: 'No service' });
    },
    'PushNotifications.requestPermissions': () => ({ receive: 'granted' }),
    'PushNotifications.unregister': nothing,
    'SecureStorage.internalGetItem': ({ prefixedKey }) => ({ data: this.kept.get(prefixedKey!) ?? null }),
    'SecureStorage.internalSetItem': ({ prefixedKey, data }) => void this.kept.set(prefixedKey!, data!),
    'Share.share': () => ({}),
    'SplashScreen.hide': nothing,
    'SplashScreen.show': nothing,
    'StatusBar.setBackgroundColor': nothing,
    'SystemBars.setStyle': nothing,
    'WifiGateway.getAddress': () => {
      if (!this.gateway) throw new Refusal('No gateway');
      return { address: this.gateway };
    },
  };

  private constructor(private readonly page: Page) {}

  /** Puts the page into a phone. Call it before the app is opened. */
  static async around(page: Page, platform: 'android' | 'ios' = 'android'): Promise<Phone> {
    const phone = new Phone(page);
    await page.exposeFunction('askPhone', (name: string, options: Record<string, string>) =>
      phone.answer(name, options),
    );
    await page.addInitScript(installBridge, { platform, names: Object.keys(phone.answers) });
    return phone;
  }

  /** An event of a plug-in, such as "App.resume" or "PushNotifications.pushNotificationReceived". */
  async tell(event: string, what: Record<string, unknown> = {}): Promise<void> {
    await this.page.evaluate(([name, data]) => (window as never as BridgedWindow).tellApp(name, data), [
      event,
      what,
    ] as const);
  }

  /** The user leaves the app, for the phone's settings or another app, and comes back. */
  async leaveAndComeBack(): Promise<void> {
    await this.tell('App.appStateChange', { isActive: false });
    await this.tell('App.appStateChange', { isActive: true });
  }

  private async answer(name: string, options: Record<string, string>): Promise<Reply> {
    this.asked.push({ name, options });
    try {
      return { data: await this.answers[name]!(options) };
    } catch (error) {
      return { error: error as Refusal };
    }
  }
}

class Refusal {
  constructor(
    readonly message: string,
    readonly code?: string,
  ) {}
}

interface Reply {
  data?: unknown;
  error?: Refusal;
}

interface BridgedWindow {
  askPhone(name: string, options: unknown): Promise<Reply>;
  tellApp(event: string, data: unknown): void;
  androidBridge?: unknown;
  webkit?: unknown;
  Capacitor: Record<string, unknown> & { Exception?: new (message: string, code?: string) => Error };
}

function nothing(): void {}

/** Runs in the page. It stands where the phone's own code puts its side of the bridge. */
function installBridge({ platform, names }: { platform: string; names: string[] }): void {
  const page = window as never as BridgedWindow;
  let lastId = 0;
  const listeners = new Map<string, { event: string; callback: (data: unknown) => void }>();
  if (platform === 'android') page.androidBridge = {};
  else page.webkit = { messageHandlers: { bridge: {} } };
  const plugins = [...new Set(names.map((name) => name.split('.')[0]!))];
  page.Capacitor = {
    PluginHeaders: plugins.map((plugin) => ({
      name: plugin,
      methods: [
        { name: 'addListener' },
        { name: 'removeListener' },
        ...names
          .filter((name) => name.startsWith(`${plugin}.`))
          .map((name) => ({ name: name.slice(plugin.length + 1), rtype: 'promise' })),
      ],
    })),
    async nativePromise(plugin: string, method: string, options: unknown = {}) {
      const { data, error } = await page.askPhone(`${plugin}.${method}`, options);
      if (error) throw new page.Capacitor.Exception!(error.message, error.code);
      return data;
    },
    nativeCallback(
      plugin: string,
      method: string,
      options: { eventName: string; callbackId: string },
      callback: (data: unknown) => void,
    ) {
      if (method === 'removeListener') return listeners.delete(options.callbackId);
      const id = String(++lastId);
      listeners.set(id, { event: `${plugin}.${options.eventName}`, callback });
      return id;
    },
  };
  page.tellApp = (event, data) => {
    for (const listener of listeners.values()) if (listener.event === event) listener.callback(data);
  };
}
