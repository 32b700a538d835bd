/*
 * Checks what the page shows for the cloud version in three outcomes of the request. A stub of
 * CloudVersion supplies the answer, the page is rendered with real texts, and the text of the
 * element is searched for the expected words.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../../../device/device-providers';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { AnalyticsService } from '../../../session/analytics-service';
import { CloudVersion } from '../../../session/cloud-version';
import { registerIcons } from '../../../ui/icons';
import { AboutController } from './about';

// An answer of undefined and a rejected promise must look the same to the user.
it.each([
  ['is known', async () => ({ version: '18.02', build: 345 }), '18.02 (Build 345)'],
  ['is not told', async () => undefined, 'N/A'],
  ['could not be read', () => Promise.reject(new Error('no connection')), 'N/A'],
])('where the version of the cloud %s, the page says so', async (_case, read, shown) => {
  // The empty stubs are enough because the test neither clicks nor calls entered, which are the
  // places where analytics, store ids and transitions are used.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      browserProviders,
      { provide: AnalyticsService, useValue: {} },
      { provide: CloudVersion, useValue: { read } },
      { provide: Settings, useValue: {} },
      { provide: Texts, useValue: new Texts({ CLOUD_BUILD: '{version} (Build {build})', NOT_AVAILABLE: 'N/A' }) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: new View('app.about', {}) },
    ],
  });
  registerIcons();
  const page = TestBed.createComponent(AboutController);
  page.autoDetectChanges();
  // The version arrives through a promise after the first rendering, so the text can only be
  // checked once the page has settled.
  await page.whenStable();
  expect((page.nativeElement as HTMLElement).textContent).toContain(shown);
});
