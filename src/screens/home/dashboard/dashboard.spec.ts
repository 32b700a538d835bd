import { Component, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject } from 'rxjs';
import { SplashScreenService } from '../../../device/splash-screen-service';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import type { PopupOptions } from '../../../messages/popup/open-popup';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { CommonService } from '../../../rules/common-service';
import { FingerprintService } from '../../../session/fingerprint-service';
import { PartnersService } from '../../../session/partners-service';
import { PullToRefreshService } from '../../../session/pull-to-refresh-service';
import { PushNotificationService } from '../../../session/push-notification-service';
import { DurationCalculationService } from '../../../tenant/duration-calculation-service';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { AlarmList } from '../../../ui/alarm-list/alarm-list';
import { ChartCardViewController } from '../../../ui/chart-card-view/chart-card-view';
import { registerIcons } from '../../../ui/icons';
import { DashboardController } from './dashboard';

@Component({ selector: 'app-alarm-list', template: '' })
class NoAlarms {
  readonly alarmsPromise = output<Promise<unknown>>();
}

@Component({ selector: 'app-chart-card-view', template: '' })
class NoTraffic {
  readonly reportPromise = output<Promise<unknown>>();
}

async function open({ varTenantId = '', hasFingerprint = false } = {}) {
  const clearBadgeNumber = vi.fn();
  const showPopup = vi.fn((_: PopupOptions<unknown>) => Promise.resolve());
  const pullToRefresh = { refreshStart: new Subject<void>(), refreshComplete: new Subject<void>() };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: FingerprintService, useValue: { isAvailable: async () => hasFingerprint } },
      { provide: MessageHandlingService, useValue: { showPopup } },
      { provide: PartnersService, useValue: { varTenantId } },
      { provide: PullToRefreshService, useValue: pullToRefresh },
      { provide: PushNotificationService, useValue: { clearBadgeNumber } },
      { provide: SplashScreenService, useValue: { hideSplashScreen: () => undefined } },
      { provide: Texts, useValue: new Texts({ APS: '{count} APs', VENUES: '{count} venues' }) },
      { provide: TransitionService, useValue: { loadAhead: () => undefined } },
      { provide: View, useValue: new View('app.dashboard', {}) },
    ],
  });
  TestBed.overrideComponent(DashboardController, {
    remove: { imports: [AlarmList, ChartCardViewController] },
    add: { imports: [NoAlarms, NoTraffic] },
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const show = () => {
    const page = TestBed.createComponent(DashboardController);
    page.componentInstance.entered();
    page.detectChanges();
    return page;
  };
  return { clearBadgeNumber, pullToRefresh, show, showPopup, store };
}

beforeAll(registerIcons);
beforeEach(() => localStorage.clear());

it('shows at once what is in memory, and follows each reload', async () => {
  const { show, store } = await open();
  const page = show();
  const shown = () => (page.nativeElement as HTMLElement).textContent;
  expect(shown()).toContain('6 venues');
  const venue = store.tenant.venues.venue[0]!.cloneForUpdate();
  await Object.assign(venue, { displayName: 'A new name' }).submit();
  page.detectChanges();
  expect(shown()).toContain('A new name');
  store.forgetTenant();
  page.detectChanges();
  expect(shown()).toMatch(/EMPTY_VENUES_CARD_VIEW.*EMPTY_NETWORKS_CARD_VIEW.*EMPTY_APS_DASHBOARD_CARD_VIEW/s);
});

it('counts an AP that is being deleted, but doesn’t list it', async () => {
  const { show, store } = await open();
  const ap = store.tenant.aps.ap.find(({ provisioningData }) => provisioningData?.name === 'AP-1')!;
  ap.softDeletionTimestamp = '2026-01-07T09:00Z';
  const dashboard = show().nativeElement as HTMLElement;
  expect(dashboard.textContent).toContain('45 APs');
  const names = [...dashboard.querySelectorAll('.row-name')].map(({ textContent }) => textContent);
  expect(names.slice(-5)).toEqual(['AP-3', 'Depot-AP-1', 'Depot-AP-2', 'Depot-AP-3', 'Depot-AP-4']);
});

it('names the account only where a partner has stepped into it', async () => {
  expect((await open()).show().nativeElement.textContent).not.toContain('Heron Inns');
  TestBed.resetTestingModule();
  expect((await open({ varTenantId: 'fern' })).show().nativeElement.textContent).toContain('Heron Inns');
});

it('clears the badge of the app once for each sign-in', async () => {
  const { clearBadgeNumber, show } = await open();
  show();
  show();
  expect(clearBadgeNumber).toHaveBeenCalledTimes(1);
  TestBed.inject(CommonService).isFirstTimeOfDashboardRedirection = true;
  show();
  expect(clearBadgeNumber).toHaveBeenCalledTimes(2);
});

it('asks once whether the finger shall be enough from now on', async () => {
  const { show, showPopup } = await open({ hasFingerprint: true });
  await show().whenStable();
  const [no, yes] = showPopup.mock.calls[0]![0].buttons!;
  void no!.handler!();
  expect(localStorage.getItem('useFingerprint')).toBe('false');
  void yes!.handler!();
  expect(localStorage.getItem('useFingerprint')).toBe('true');
  await show().whenStable();
  expect(showPopup).toHaveBeenCalledTimes(1);
});

it('measures the way from the sign-in until alarms and traffic have been answered', async () => {
  const { show } = await open();
  const durations = TestBed.inject(DurationCalculationService);
  const measure = vi.spyOn(durations, 'durationForMaDashboard').mockReturnValue();
  durations.maDashboardStartTime = 1000;
  const page = show();
  const [alarms, report, later] = [Promise.resolve(1), Promise.resolve(2), Promise.resolve(3)];
  page.debugElement.query(({ name }) => name === 'app-alarm-list').componentInstance.alarmsPromise.emit(alarms);
  expect(measure).not.toHaveBeenCalled();
  const traffic = page.debugElement.query(({ name }) => name === 'app-chart-card-view').componentInstance as NoTraffic;
  traffic.reportPromise.emit(report);
  traffic.reportPromise.emit(later);
  expect(measure.mock.calls).toEqual([[alarms, report]]);
  expect(durations.maDashboardStartTime).toBe(-1);
});
