import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppControl } from '../device/app-control';
import { MessageHandlingService } from '../messages/message-handling-service';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import { loadFile } from '../reference/load-file';
import { CommonService } from '../rules/common-service';
import { DataAccess, errorsIn, parsed } from '../tenant/data-access';
import type { DataStore } from '../tenant/data-store';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { isRecord } from '../tenant/tree/names';
import type { Tenant } from '../tenant/tree/tenant-tree';
import { Authentication } from './authentication';
import { HttpInterceptorAndTimeoutService, SIGN_IN_REQUEST_MS } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { PartnersService } from './partners-service';
import { SessionMemory } from './session-memory';
import type { ServerDetails } from './version-service';

/** The home addresses in the record of a user. Each ends in "/t/" and the id of a tenant. */
interface UserHomes {
  private_account_home_url?: string | null;
  user_home_url?: string;
}

const PERIODIC_CHECK_MS = 15 * 60_000;
const RETRY_MS = 60_000;

const { USER_CONFIG } = AppConstants.LOCAL_STORAGE_KEYS;
const { GET_VAR_REGIONS, TPOD_VERSION_API } = AppConstants.APIS;

/** Which tenant the session works on, from the sign-in to the logout. */
@Injectable({ providedIn: 'root' })
export class PexaData {
  /** The tenant that is loaded next; empty before the first sign-in. */
  tenantId = '';
  private readonly authentication = inject(Authentication);
  private readonly commonService = inject(CommonService);
  private readonly dataAccess = inject(DataAccess);
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly injector = inject(Injector);
  private readonly memory = inject(SessionMemory);
  private readonly messages = inject(MessageHandlingService);
  private readonly partners = inject(PartnersService);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly transition = inject(TransitionService);
  /** Nothing before the first load. */
  private store?: DataStore;
  /** The periodic check belongs to the session that has begun it. */
  private checkedSession?: number;
  private nextCheck?: ReturnType<typeof setTimeout>;
  /** Nothing once the session has moved: what a check finds out then counts no more. */
  private lastCheck?: Promise<unknown>;
  private isMoving = false;

  constructor() {
    // In the background the timer stands still.
    inject(AppControl).onResumed(() => {
      const load = this.store?.status;
      if (load?.canRefresh() || load?.isOverdue()) void this.checkTenant();
    });
  }

  /** A partner is at work in the account of a customer. In another region the partner's own has another id. */
  isLoggedInAsCustomerAccount(): boolean {
    const { varTenantId } = this.partners;
    return varTenantId !== '' && varTenantId !== this.tenantId && !this.transition.isAtPartnerHome();
  }

  /** Turns to the home of the user whose record this is. */
  userConfigResponseCallback(record: unknown): void {
    const baseUrl = this.storeUser(record);
    this.tenantId = baseUrl.split('/t/')[1]!.replace(/\/$/, '');
    this.inflationConfig.setTenantBaseUrl(baseUrl);
    // In another region a partner has another tenant.
    this.memory.forgetLists();
  }

  /**
   * Keeps the record of the user, and gives the address of their home. Throws when the service has sent something else, such as
   * a page; that error's message names "private_account_home_url".
   */
  storeUser(record: unknown): string {
    if (!isRecord(record)) throw new Error('There is no private_account_home_url: this is no user record');
    const home = this.getBaseApiUrlFromUserConfig(record);
    localStorage.setItem(USER_CONFIG, JSON.stringify(record));
    return home;
  }

  getBaseApiUrlFromUserConfig(record: object): string {
    const { private_account_home_url, user_home_url } = record as UserHomes;
    const home = private_account_home_url ?? user_home_url;
    if (!home?.includes('/t/')) throw new Error('The user has no home');
    return `${home}/`;
  }

  /** What the server of a tenant tells about itself. */
  async getTPodVersionInfo(baseUrl = this.inflationConfig.tenantBaseUrl): Promise<ServerDetails> {
    // What is refused by the server of another tenant says nothing of this session.
    const isElsewhere = baseUrl !== this.inflationConfig.tenantBaseUrl;
    const context = new HttpContext().set(IS_OUTSIDE_SESSION, isElsewhere);
    const options = { context, responseType: 'text', withCredentials: true } as const;
    const request = this.http.get(baseUrl + TPOD_VERSION_API, options);
    return recordIn(parsed(await firstValueFrom(request)));
  }

  /** Learns in which regions the user can work. */
  async getAvailableRegionsFromTnb(): Promise<unknown> {
    const answer = await this.dataAccess.get(GET_VAR_REGIONS.replace('{tenant_id}', this.tenantId));
    const { NA, EU }: { NA?: string; EU?: string } = recordIn(answer);
    this.inflationConfig.regionsUrl = { naRegionUrl: managementUrl(NA), euRegionUrl: managementUrl(EU) };
    return answer;
  }

  /** Loads the whole tenant anew. */
  async fetchData(): Promise<Tenant> {
    return (await this.loadStore()).refreshData();
  }

  /** For the sign-in: both at once, since neither needs the other. Where one fails, the other is given up. */
  async fetchRegionsAndData(): Promise<[regions: unknown, tenant: Tenant]> {
    // Were it loaded in between, the tenant could be asked for after the regions have failed.
    const store = await this.loadStore();
    try {
      return await Promise.all([this.getAvailableRegionsFromTnb(), store.refreshData()]);
    } catch (error) {
      this.timeouts.giveUpRequests();
      throw error;
    }
  }

  /** Ends on the sign-in page, whatever fails or hangs. */
  async logoutAndResetData(): Promise<void> {
    this.messages.showOverlay('LOGGING_OUT');
    this.timeouts.silence();
    const halfTime = wait(SIGN_IN_REQUEST_MS / 2);
    const timeIsUp = wait(SIGN_IN_REQUEST_MS);
    await settled(this.removePushEndpoint(halfTime), timeIsUp);
    await settled(this.authentication.tenantLogout(), timeIsUp);
    await this.timeouts.endSession();
  }

  /**
   * Keeps the tenant fresh, and notices when the account moves to the successor of this app. The server ends a session that
   * asks for nothing: so a load that has failed is soon tried again, and nothing is asked for once the session has ended.
   */
  initPeriodicCheckForMigration(): void {
    this.checkedSession = this.timeouts.currentSession;
    this.checkIn(PERIODIC_CHECK_MS);
  }

  /** Moves the session to another tenant. Gives up what is still asked for in this one, and lets no check begin meanwhile. */
  async moveSession(move: () => Promise<void>): Promise<void> {
    this.isMoving = true;
    this.lastCheck = undefined;
    this.timeouts.giveUpRequests();
    try {
      await move();
    } finally {
      this.isMoving = false;
    }
  }

  /** The sign-in page is there before the tenant layer is. */
  private async loadStore(): Promise<DataStore> {
    const { DataStore } = await loadFile(() => import('../tenant/data-store'));
    if (!this.store) {
      this.store = this.injector.get(DataStore);
      // Whoever has asked for it: what is on screen may not be true any more.
      this.store.loadFailed.subscribe(() => this.checkIn(RETRY_MS));
    }
    return this.store;
  }

  private checkIn(milliseconds: number): void {
    clearTimeout(this.nextCheck);
    this.nextCheck = setTimeout(() => void this.checkTenant(), milliseconds);
  }

  private async checkTenant(): Promise<void> {
    clearTimeout(this.nextCheck);
    const session = this.timeouts.currentSession;
    // The phone may have slept until after the end of the session.
    if (session !== this.checkedSession || !this.timeouts.checkInactivity()) return;
    // While the session moves, a load would ask for one tenant in the midst of the other.
    this.checkIn(this.isMoving ? RETRY_MS : PERIODIC_CHECK_MS);
    if (!this.isMoving) await this.checkForMigration(session);
  }

  private async checkForMigration(session: number): Promise<void> {
    const store = this.store!;
    const check = Promise.allSettled([this.timeouts.withoutActivity(() => store.refreshData())]);
    this.lastCheck = check;
    const [load] = await check;
    if (this.lastCheck !== check || session !== this.timeouts.currentSession) return;
    // In the account of a customer who has moved, a partner works on.
    if (store.getLoggedInTenant().accountInformation.isMigratedToTeza && !this.isLoggedInAsCustomerAccount()) {
      void this.timeouts.endSession({ isMigratedToTeza: true });
    } else if (load.status === 'fulfilled') {
      this.timeouts.withoutActivity(() => this.commonService.tenantReloaded.next());
    }
  }

  private async removePushEndpoint(halfTime: Promise<unknown>): Promise<void> {
    const { PushNotificationService } = await import('./push-notification-service');
    const pushNotifications = this.injector.get(PushNotificationService);
    // A phone that is just being registered may have nothing yet that could be removed. The removal needs time, too.
    await settled(pushNotifications.registration, halfTime);
    await pushNotifications.unregisterForSns(true);
  }
}

function wait(milliseconds: number): Promise<unknown> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** Waits for the step, whatever becomes of it, but no longer than until the time is up. */
function settled(step: Promise<unknown> | undefined, timeIsUp: Promise<unknown>): Promise<unknown> {
  return Promise.race([timeIsUp, Promise.allSettled([step])]);
}

/** Throws when the service has sent something else, such as a page or an error document. */
function recordIn(reply: unknown): object {
  if (!isRecord(reply) || errorsIn(reply)) throw new Error('This is no answer');
  return reply;
}

/** The management server of a region; empty for a region that isn't offered. */
function managementUrl(regionUrl?: string): string {
  return regionUrl ? `${regionUrl}${regionUrl.endsWith('/') ? '' : '/'}zpx-server/` : '';
}
