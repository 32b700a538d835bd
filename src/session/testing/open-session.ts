/*
 * Builds the surroundings for tests of the session: a simulated service reached through
 * HttpClient, and fakes for the phone, the screens and the popups. openSession has to come first,
 * as it configures the test bed and returns the handles which the other functions take. signIn
 * then loads a tenant, and enterCustomer goes on from there, because it reads the partner's id
 * from the loaded session. They all work on the services of the current test bed, so a test sees
 * the same state by injecting them.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { FakePhone } from '../../device/testing/fake-phone';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { SilentMessageCenter } from '../../messages/silent-message-center';
import { TransitionService } from '../../navigation/transition-service';
import { Settings } from '../../reference/settings';
import { Analytics } from '../../tenant/analytics';
import { DataAccess } from '../../tenant/data-access';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { MessageCenter } from '../../tenant/message-center';
import { SessionOfTenant } from '../../tenant/session-of-tenant';
import { SimulatedService } from '../../tenant/testing/simulated-service';
import { HttpInterceptorAndTimeoutService, sessionInterceptor } from '../http-interceptor-and-timeout-service';
import { InflationConfigService } from '../inflation-config-service';
import { PartnersService } from '../partners-service';
import { PexaData } from '../pexa-data';
import { SharedService } from '../shared-service';

/** In place of the screens: the name of the one that is shown. */
class FakeScreens {
  /**
   * When false, stateGo leaves the screen as it is and records nothing; showSignInPage takes no
   * notice of it.
   */
  canTransit = true;
  /**
   * The requested moves with their arguments, oldest first. Setting shown directly, as signIn
   * does, adds no entry.
   */
  readonly moves: unknown[][] = [];
  constructor(public shown: string) {}
  currentView(): { stateName: string } {
    return { stateName: this.shown };
  }
  isAtPartnerHome(): boolean {
    return this.shown === 'app.partner';
  }
  isCurrentStateIsLoginPage(): boolean {
    return this.shown === 'login';
  }
  async showSignInPage(params: unknown): Promise<void> {
    this.moves.push(['login', params]);
    this.shown = 'login';
  }
  stateGo(...move: [string, ...unknown[]]): void {
    if (!this.canTransit) return;
    this.moves.push(move);
    this.shown = move[0];
  }
}

/** In place of the popups: each stays open until the test closes it. */
class FakePopups {
  readonly shown: string[] = [];
  private close?: () => void;

  constructor(messages: MessageHandlingService) {
    // A popup is noted by its body, and only when popups are on or it is forced. The promise stays
    // open in either case. Each call replaces close, so confirm can end only the latest popup.
    vi.spyOn(messages, 'showPopup').mockImplementation(({ body, forceShow }) => {
      if (messages.shouldShowPopups || forceShow) this.shown.push(String(body));
      return new Promise((resolve) => (this.close = () => resolve(undefined)));
    });
  }

  /**
   * The two empty waits let code that awaits the popup run on before the test looks at the
   * outcome.
   */
  async confirm(): Promise<void> {
    this.close?.();
    await Promise.resolve();
    await Promise.resolve();
  }
}

export interface OpenSession {
  service: SimulatedService;
  phone: FakePhone;
  screens: FakeScreens;
  popups: FakePopups;
  http: HttpClient;
}

/** The session room over a simulator of its own, with nobody signed in. */
export async function openSession(screen = 'login'): Promise<OpenSession> {
  localStorage.clear();
  const phone = new FakePhone();
  const screens = new FakeScreens(screen);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([sessionInterceptor])),
      phone.providers,
      { provide: TransitionService, useValue: screens },
      { provide: Settings, useFactory: () => settings },
      { provide: Analytics, useValue: { trackEvent: () => undefined } },
      { provide: MessageCenter, useClass: SilentMessageCenter },
      { provide: SessionOfTenant, useExisting: SharedService },
    ],
  });
  const http = TestBed.inject(HttpClient);
  const service = await SimulatedService.start(http);
  // The address is known only once the simulator runs, so the settings arrive after the test bed
  // is configured. The factory above reads this constant when Settings is first injected; an
  // injection before this line would throw, as the constant has no value yet. That is why the
  // messages service is injected only below.
  const settings = (await (await fetch(`${service.address}/settings.json`)).json()) as Settings;
  return { service, phone, screens, popups: new FakePopups(TestBed.inject(MessageHandlingService)), http };
}

/** Signs in as the sign-in page does, up to the loaded tenant. */
export async function signIn({ service, screens }: OpenSession, username: string): Promise<PexaData> {
  screens.shown = 'login';
  TestBed.inject(HttpInterceptorAndTimeoutService).beginSession();
  await service.signIn(username);
  const pexaData = TestBed.inject(PexaData);
  const record = await TestBed.inject(LoggedInUserService).init(`${service.address}/na/zpx-server/user`);
  // Has to come before fetchData, since the record settles which tenant is loaded.
  pexaData.userConfigResponseCallback(record);
  await pexaData.fetchData();
  screens.shown = 'app.dashboard';
  return pexaData;
}

/** Moves the session of a signed-in partner to the account of a customer. */
export async function enterCustomer({ service }: OpenSession, tenantId: string): Promise<void> {
  const pexaData = TestBed.inject(PexaData);
  // Saved before tenantId is overwritten below. When the partner "heron" enters "finch",
  // varTenantId is "heron" and tenantId becomes "finch".
  TestBed.inject(PartnersService).varTenantId = pexaData.tenantId;
  TestBed.inject(InflationConfigService).setTenantBaseUrl(`${service.address}/na/t/${tenantId}/`);
  await TestBed.inject(DataAccess).get(`/zpx/redirect/${tenantId}`);
  pexaData.tenantId = tenantId;
  await pexaData.fetchData();
}
