import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../../../device/device-providers';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { AnalyticsService } from '../../../session/analytics-service';
import { InflationConfigService } from '../../../session/inflation-config-service';
import { registerIcons } from '../../../ui/icons';
import { AboutController } from './about';

it.each([
  [{ 'pexa-repo': 'Release/18.02', 'pexa-build': 345 }, '18.02 (Build 345)'],
  [{ 'pexa-repo': 'fixes/release/7', 'pexa-build': '1' }, 'fixes/release/7 (Build 1)'],
  [{ 'pexa-repo': 'release/18.02' }, 'N/A'],
  [null, 'N/A'],
])('of the answer %j the page shows %s', async (answer, shown) => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideHttpClient(),
      provideHttpClientTesting(),
      browserProviders,
      { provide: AnalyticsService, useValue: {} },
      { provide: InflationConfigService, useValue: { tenantBaseUrl: 'https://tenant.test/t/1/' } },
      { provide: Settings, useValue: {} },
      { provide: Texts, useValue: new Texts({ CLOUD_BUILD: '{version} (Build {build})', NOT_AVAILABLE: 'N/A' }) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: new View('app.about', {}) },
    ],
  });
  registerIcons();
  const page = TestBed.createComponent(AboutController);
  page.autoDetectChanges();
  const text = () => (page.nativeElement as HTMLElement).textContent;
  expect(text()).not.toContain(shown);
  const request = TestBed.inject(HttpTestingController).expectOne(
    'https://tenant.test/t/1/system-services/version-info',
  );
  expect(request.request.withCredentials).toBe(true);
  request.flush(answer);
  await page.whenStable();
  expect(text()).toContain(shown);
});
