import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { DeviceInfo } from '../device/device-info';
import { AppConstants } from '../reference/app-constants';
import { Settings } from '../reference/settings';
import { Analytics } from '../tenant/analytics';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';

/** Tells how the app is used, one JSON record for each event or screen. What can't be sent is lost. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService extends Analytics {
  private readonly deviceInfo = inject(DeviceInfo);
  private readonly http = inject(HttpClient);
  private readonly settings = inject(Settings);

  trackEvent(category: string, action: string, label?: string): void {
    void this.send({ type: 'event', category: `MA - ${category}`, action, label, value: 0, nonInteraction: false });
  }

  trackView(view: string): void {
    void this.send({ type: 'pageview', page: `MA - ${view}` });
  }

  /** Of a screen that opens from the dashboard and from the menu. */
  trackWayIn(view: string, fromRightMenu = false): void {
    this.trackView(`${view} From ${fromRightMenu ? 'Right Menu' : 'Dashboard'}`);
  }

  private async send(what: Record<string, unknown>): Promise<void> {
    const { analyticsUrl, analyticsTrackingId } = this.settings;
    if (!analyticsUrl) return;
    try {
      const record = {
        trackingId: analyticsTrackingId,
        clientId: await this.deviceInfo.getId(),
        anonymizeIp: true,
        appName: 'Vantel Cloud MA',
        appVersion: AppConstants.APP_VERSION,
        ...what,
      };
      const context = new HttpContext().set(IS_OUTSIDE_SESSION, true);
      await firstValueFrom(this.http.post(analyticsUrl, record, { context, responseType: 'text' }));
    } catch {
      // Nobody waits for it.
    }
  }
}
