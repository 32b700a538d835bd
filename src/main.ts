/*
 * Loads the settings, the texts and the device's providers side by side, then sets up Ionic and
 * starts Angular with the results as finished values. Whatever injects `Settings` or `Texts` thus
 * never has to wait for them. A failure at any step ends in the same window event.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';
import { App } from './app/app';
import { screens } from './app/screens';
import { deviceProviders } from './device/device-providers';
import { SilentMessageCenter } from './messages/silent-message-center';
import { Texts } from './messages/texts';
import { SCREENS } from './navigation/screen';
import { Settings } from './reference/settings';
import { AnalyticsService } from './session/analytics-service';
import { sessionInterceptor } from './session/http-interceptor-and-timeout-service';
import { SharedService } from './session/shared-service';
import { Analytics } from './tenant/analytics';
import { MessageCenter } from './tenant/message-center';
import { SessionOfTenant } from './tenant/session-of-tenant';

/**
 * Used twice, for Ionic's own setup and under its Angular token, so that both agree. Reduced
 * motion is read once: a later change counts from the next page load.
 */
const phoneControls = {
  mode: 'md',
  rippleEffect: false,
  hardwareBackButton: true,
  animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
} as const;

async function start(): Promise<void> {
  // The first failure rejects the whole, and Angular isn't started at all.
  const [settings, texts, device] = await Promise.all([
    // The settings lie beside the start page, one folder above this build.
    readJson<Settings>('../settings.json'),
    readJson<Record<string, string>>('texts/en.json'),
    deviceProviders(),
  ]);
  // Comes before the bootstrap, so that the configuration stands when the first control is made.
  startPhoneControls();
  await bootstrapApplication(App, {
    providers: [
      provideZoneChangeDetection({ eventCoalescing: true }),
      { provide: ConfigToken, useValue: phoneControls },
      AngularDelegate,
      provideHttpClient(withInterceptors([sessionInterceptor])),
      { provide: SCREENS, useValue: screens },
      { provide: Settings, useValue: settings },
      { provide: Texts, useValue: new Texts(texts) },
      { provide: Analytics, useExisting: AnalyticsService },
      { provide: MessageCenter, useClass: SilentMessageCenter },
      { provide: SessionOfTenant, useExisting: SharedService },
      device,
    ],
  });
}

/** Does what the kit's own provider does, but for the router, the modals and the popovers that it would load with it. */
function startPhoneControls(): void {
  document.documentElement.classList.add('ion-ce');
  initialize(phoneControls);
}

/**
 * Addresses count from the document's base: under "/app/", "../settings.json" becomes
 * "/settings.json". `fetch` resolves on a 404 too, hence the check of `ok`. The type `T` is only
 * asserted, not checked against the content.
 */
async function readJson<T>(address: string): Promise<T> {
  const reply = await fetch(new URL(address, document.baseURI));
  if (!reply.ok) throw new Error(`${address} answers ${reply.status}`);
  return (await reply.json()) as T;
}

// The event reaches listeners outside Angular, which may not be running. Throwing again keeps the
// error visible as an unhandled rejection.
start().catch((error: unknown) => {
  window.dispatchEvent(new Event('startfailed'));
  throw error;
});
