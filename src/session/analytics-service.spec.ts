/*
 * Checks the records that AnalyticsService posts, against Angular's testing backend, so that no
 * request leaves the test. setUp() builds the service with the given address in its settings and a
 * fake phone that supplies the client id. The tracking methods return nothing to await, so a test
 * has to wait until the request turns up, or would have.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '../device/testing/fake-phone';
import { Settings } from '../reference/settings';
import { waitFor } from '../testing/wait-for';
import { AnalyticsService } from './analytics-service';

describe('AnalyticsService', () => {
  function setUp(analyticsUrl: string): { analytics: AnalyticsService; http: HttpTestingController } {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        new FakePhone().providers,
        { provide: Settings, useValue: { analyticsUrl, analyticsTrackingId: 'AA-1' } },
      ],
    });
    return { analytics: TestBed.inject(AnalyticsService), http: TestBed.inject(HttpTestingController) };
  }

  it('sends screens and events, and minds no failure', async () => {
    const { analytics, http } = setUp('https://example.com/usage');
    const common = {
      trackingId: 'AA-1',
      clientId: 'device-1',
      anonymizeIp: true,
      appName: 'Vantel Cloud MA',
      appVersion: '2.4.0',
    };
    analytics.trackView('About');
    // The device id is awaited before the post, so the request isn't there yet when trackView()
    // returns.
    const view = await waitFor(() => http.expectOne('https://example.com/usage'));
    expect(view.request.body).toEqual({ ...common, type: 'pageview', page: 'MA - About' });
    // send() swallows this failure, and the event below must still go out.
    view.error(new ProgressEvent('error'));

    analytics.trackEvent('APIs', '[GET] zpx/user');
    const event = await waitFor(() => http.expectOne('https://example.com/usage'));
    const what = { category: 'MA - APIs', action: '[GET] zpx/user', label: undefined, value: 0, nonInteraction: false };
    expect(event.request.body).toEqual({ ...common, type: 'event', ...what });
  });

  it('sends nothing without an address', async () => {
    const { analytics, http } = setUp('');
    analytics.trackView('About');
    // One turn of the timer queue lets pending promises run, so a request would be open by the
    // time verify() looks.
    await new Promise((resolve) => setTimeout(resolve));
    http.verify();
  });
});
