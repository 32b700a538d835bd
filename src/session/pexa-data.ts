import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { MessageHandlingService } from '../messages/message-handling-service';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import { CommonService } from '../rules/common-service';
import { FilterService } from '../rules/sort-and-filter/filter-service';
import { DataAccess, errorsIn, parsed } from '../tenant/data-access';
import type { DataStore } from '../tenant/data-store';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { isRecord } from '../tenant/tree/names';
import type { Tenant } from '../tenant/tree/tenant-tree';
import { Authentication } from './authentication';
import { HttpInterceptorAndTimeoutService, SIGN_IN_REQUEST_MS } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { PartnersService } from './partners-service';
import type { ServerDetails } from './version-service';

/** The home addresses in the record of a user. Each ends in "/t/" and the id of a tenant. */
interface UserHomes {
  username?: string;
  private_account_home_url?: string | null;
  user_home_url?: string;
}

const PERIODIC_CHECK_MS = 900_000;

const { AUTO_LOGIN, USER_CONFIG } = AppConstants.LOCAL_STORAGE_KEYS;
const { GET_VAR_REGIONS, TPOD_VERSION_API } = AppConstants.APIS;

/** Which tenant the session works on, from the sign-in to the logout. */
@Injectable({ providedIn: 'root' })
export class PexaData {
  /** The tenant that is loaded next; empty before the first sign-in. */
  tenantId = '';
  private readonly authentication = inject(Authentication);
  private readonly commonService = inject(CommonService);
  private readonly dataAccess = inject(DataAccess);
  private readonly filterService = inject(FilterService);
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly injector = inject(Injector);
  private readonly messages = inject(MessageHandlingService);
  private readonly partners = inject(PartnersService);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly transition = inject(TransitionService);
  private username?: string;
  /** Nothing before the first load. */
  private store?: DataStore;
  private periodicCheck?: ReturnType<typeof setInterval>;
  private lastCheck = Promise.resolve();
  private isMoving = false;

  /** A partner is at work in the account of a customer. In another region the partner's own has another id. */
  isLoggedInAsCustomerAccount(): boolean {
    const { varTenantId } = this.partners;
    return varTenantId !== '' && varTenantId !== this.tenantId && !this.transition.isAtPartnerHome();
  }

  /** Turns to the home of the user whose record this is. */
  userConfigResponseCallback(record: unknown): void {
    const baseUrl = this.storeUser(record);
    const { username } = record as UserHomes;
    const tenantId = baseUrl.split('/t/')[1]!.replace(/\/$/, '');
    if (username !== this.username) this.forgetUser();
    else if (tenantId !== this.tenantId) this.forgetLists();
    // Not every session ends by a logout.
    this.commonService.lastAlarms.clear();
    this.username = username;
    this.tenantId = tenantId;
    this.inflationConfig.setTenantBaseUrl(baseUrl);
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
    // The sign-in page is there before the tenant layer is.
    const { DataStore } = await import('../tenant/data-store');
    this.store = this.injector.get(DataStore);
    return this.store.refreshData();
  }

  /** Ends on the sign-in page, whatever fails or hangs, and whatever holds the screen. */
  async logoutAndResetData(): Promise<void> {
    this.messages.showOverlay('LOGGING_OUT');
    this.timeouts.endSession();
    localStorage.removeItem(AUTO_LOGIN);
    const timeIsUp = new Promise((resolve) => setTimeout(resolve, SIGN_IN_REQUEST_MS));
    const settled = (step: Promise<unknown>) => Promise.race([timeIsUp, Promise.allSettled([step])]);
    await settled(this.removePushEndpoint());
    await settled(this.authentication.tenantLogout());
    await Promise.allSettled([this.clearTenantFeatures()]);
    this.commonService.isFirstTimeOfDashboardRedirection = true;
    this.commonService.isVarAccount = false;
    this.forgetLists();
    this.inflationConfig.setZpxFromLocalStorage();
    this.partners.resetCustomersSortByVariableToDefault();
    this.messages.hideOverlay();
    this.transition.setVariableAsDefault();
    this.showSignInPage({ isFromDashboard: true });
  }

  /**
   * Keeps the tenant fresh, and notices when the account moves to the successor of this app. Asks for nothing once the session
   * has ended: that would keep it alive on the server.
   */
  initPeriodicCheckForMigration(): void {
    const session = this.timeouts.currentSession;
    const isOver = () => session !== this.timeouts.currentSession;
    clearInterval(this.periodicCheck);
    this.periodicCheck = setInterval(() => {
      // While the session moves, a load would ask for one tenant in the midst of the other.
      if (!this.isMoving) this.lastCheck = this.checkForMigration(isOver);
    }, PERIODIC_CHECK_MS);
  }

  /** Moves the session to another tenant once no periodic check is under way, and lets none begin meanwhile. */
  async betweenChecks(move: () => Promise<void>): Promise<void> {
    this.isMoving = true;
    try {
      await this.lastCheck;
      await move();
    } finally {
      this.isMoving = false;
    }
  }

  /** What the screens remember of one tenant's lists. */
  forgetLists(): void {
    this.filterService.clearAllFilter();
    this.commonService.alarmsNumber = 0;
    this.commonService.lastAlarms.clear();
  }

  private async checkForMigration(isOver: () => boolean): Promise<void> {
    const { store } = this;
    if (!store || isOver()) return;
    const [load] = await Promise.allSettled([this.timeouts.withoutActivity(() => store.refreshData())]);
    if (isOver()) return;
    if (store.getLoggedInTenant().accountInformation.isMigratedToTeza) {
      this.showSignInPage({ isFromDashboard: true, isMigratedToTeza: true });
    } else if (load.status === 'fulfilled') {
      this.timeouts.withoutActivity(() => this.commonService.tenantReloaded.next());
    }
  }

  private async clearTenantFeatures(): Promise<void> {
    const { GlobalValuesService } = await import('../tenant/global-values-service');
    this.injector.get(GlobalValuesService).clearTenantFeatures();
  }

  private async removePushEndpoint(): Promise<void> {
    const { PushNotificationService } = await import('./push-notification-service');
    await this.injector.get(PushNotificationService).unregisterForSns(true);
  }

  private showSignInPage(params: { isFromDashboard: true; isMigratedToTeza?: true }): void {
    this.transition.stateGo('login', params, { clearBackHistory: true, clearCacheViews: true });
  }

  /** Sessions also end without a logout. */
  private forgetUser(): void {
    this.forgetLists();
    this.commonService.isFirstTimeOfDashboardRedirection = true;
    this.partners.resetCustomersSortByVariableToDefault();
    this.partners.customersSortedList = [];
    this.store?.forgetTenant();
  }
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
