/*
 * Turns the plug-in's events into a promise for the token and a callback for texts. The
 * constructor adds the listeners once; they reach whatever `registration` and `listener` hold when
 * an event comes.
 */
import { DOCUMENT, inject, NgZone } from '@angular/core';
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications';
import { PushMessages } from '../push-messages';

export class PhonePushMessages extends PushMessages {
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);
  /**
   * The waiting promise of the latest `register` call. Events before the first call find nothing
   * and are dropped.
   */
  private registration?: { resolve(token: string): void; reject(reason: unknown): void };
  private listener?: (text: string) => void;

  constructor() {
    super();
    void PushNotifications.addListener('registration', ({ value }) => this.registration?.resolve(value));
    void PushNotifications.addListener('registrationError', ({ error }) => this.registration?.reject(new Error(error)));
    void PushNotifications.addListener('pushNotificationReceived', (message) => this.receive(message));
  }

  async register(): Promise<string> {
    const { receive } = await PushNotifications.requestPermissions();
    if (receive !== 'granted') throw new Error('The user wants no push messages');
    return new Promise((resolve, reject) => {
      // Set before the plug-in is called, since the token comes by event and not from `register()`
      // itself.
      this.registration = { resolve, reject };
      PushNotifications.register().catch(reject);
    });
  }

  unregister(): Promise<void> {
    return PushNotifications.unregister();
  }

  onReceived(listener: (text: string) => void): void {
    this.listener = listener;
  }

  private receive({ body, data }: PushNotificationSchema): void {
    // A message without a notification of its own carries its text as data.
    const text = body ?? (data as { message?: string } | undefined)?.message;
    // Empty texts are dropped, as are messages that come while the page is hidden. An empty `body`
    // doesn't fall back to `data`: `??` skips only null and undefined.
    if (text && this.document.visibilityState === 'visible') this.zone.run(() => this.listener?.(text));
  }
}
