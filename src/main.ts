import { provideHttpClient } from '@angular/common/http';
import { provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';
import { App } from './app/app';
import { screens } from './app/screens';
import { deviceProviders } from './device/device-providers';
import { Texts } from './messages/texts';
import { SCREENS } from './navigation/screen';
import { Settings } from './reference/settings';

async function start(): Promise<void> {
  const [settings, texts, device] = await Promise.all([
    // The settings lie beside the start page, one folder above this build.
    readJson<Settings>('../settings.json'),
    readJson<Record<string, string>>('texts/en.json'),
    deviceProviders(),
  ]);
  await bootstrapApplication(App, {
    providers: [
      provideZoneChangeDetection({ eventCoalescing: true }),
      provideIonicAngular({ mode: 'md', rippleEffect: false, hardwareBackButton: true }),
      provideHttpClient(),
      { provide: SCREENS, useValue: screens },
      { provide: Settings, useValue: settings },
      { provide: Texts, useValue: new Texts(texts) },
      device,
    ],
  });
}

async function readJson<T>(address: string): Promise<T> {
  const reply = await fetch(new URL(address, document.baseURI));
  if (!reply.ok) throw new Error(`${address} answers ${reply.status}`);
  return (await reply.json()) as T;
}

void start();
