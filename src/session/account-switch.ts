import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConstants } from '../reference/app-constants';
import { Refused } from '../reference/refused';
import { SessionEnded } from '../reference/session-ended';
import { CommonService } from '../rules/common-service';
import { DataAccess } from '../tenant/data-access';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { pathSegment } from '../tenant/tree/server-path';
import { HttpInterceptorAndTimeoutService } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { needsOtherBuild } from './needs-other-build';
import { PartnersService } from './partners-service';
import { PexaData } from './pexa-data';
import { SessionMemory } from './session-memory';
import { storedUser } from './stored-user';

const { GET_TPOD_URL_OF_TENANT, PARTNER_REDIRECT, USER_CONFIG_URI } = AppConstants.APIS;
const { USER_CONFIG } = AppConstants.LOCAL_STORAGE_KEYS;

/** Moves the session of a partner between accounts. A move that fails leaves it where it was. */
@Injectable({ providedIn: 'root' })
export class AccountSwitch {
  private readonly common = inject(CommonService);
  private readonly dataAccess = inject(DataAccess);
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly memory = inject(SessionMemory);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);

  /**
   * From the partner's own account into that of a customer. What the page still asks for in the partner's is given up when the
   * session moves, and nothing more may be asked for there until this has ended.
   */
  async enterCustomer(tenantId: string): Promise<void> {
    const session = this.timeouts.currentSession;
    const tenantBaseUrl = await this.findAccount(tenantId).catch(async (error: unknown) => {
      // Either the account is out of reach, or the session is over: then the partner's own account refuses, too.
      if (error instanceof HttpErrorResponse && [401, 403].includes(error.status)) await this.stay();
      throw error;
    });
    await this.checkRelease(tenantBaseUrl);
    // The next session may be somebody else's.
    if (session !== this.timeouts.currentSession) throw new SessionEnded();
    await this.pexaData.moveSession(() => this.moveTo(tenantId, tenantBaseUrl, () => this.loadUser(tenantBaseUrl)));
  }

  /** From a customer's account back to the partner's own. */
  async returnToPartner(): Promise<void> {
    await this.pexaData.moveSession(() =>
      this.moveTo(this.partners.varTenantId, this.pexaData.getBaseApiUrlFromUserConfig(storedUser())),
    );
  }

  /** Gives the account's address on the server that holds it. */
  private async findAccount(tenantId: string): Promise<string> {
    const id = pathSegment(tenantId);
    const { zpxBaseUrl } = this.inflationConfig;
    const question = this.http.get(zpxBaseUrl + GET_TPOD_URL_OF_TENANT.replace('{tenant_id}', id), {
      // An account out of reach is no reason to sign the user out.
      context: new HttpContext().set(IS_OUTSIDE_SESSION, true),
      responseType: 'text',
      withCredentials: true,
    });
    const address = (await firstValueFrom(question)).trim();
    const { origin, pathname } = new URL(address);
    if (!this.inflationConfig.isTrusted(address) || !pathname.endsWith(`/t/${id}`)) {
      throw new Error('This is no address of the account');
    }
    return `${origin}${pathname}/`;
  }

  private async checkRelease(tenantBaseUrl: string): Promise<void> {
    const { version } = await this.pexaData.getTPodVersionInfo(tenantBaseUrl);
    if (!version) throw new Error('The server does not tell its version');
    if (needsOtherBuild(version)) throw new Refused('CUSTOMER_ACCOUNT_HAS_DIFFERENT_SERVER_VERSION');
  }

  /** The user as the customer's account knows them. That record names the partner's home, too: the way back leads there. */
  private async loadUser(tenantBaseUrl: string): Promise<void> {
    this.pexaData.storeUser(await this.loggedInUser.init(`${tenantBaseUrl}zpx${USER_CONFIG_URI}`));
  }

  private async moveTo(tenantId: string, tenantBaseUrl: string, loadUser?: () => Promise<void>): Promise<void> {
    const putBack = this.remember();
    this.turnTo(tenantId, tenantBaseUrl);
    try {
      await this.redirectTo(tenantId);
      await loadUser?.();
      await this.pexaData.fetchData();
    } catch (error) {
      putBack();
      // The server may have moved the session, even where no answer has told so.
      await this.stay();
      // The page in sight is still there: what it was asking for was given up.
      this.common.tenantReloaded.next();
      throw error;
    }
    this.memory.forgetLists();
  }

  private remember(): () => void {
    const { tenantId } = this.pexaData;
    const { tenantBaseUrl } = this.inflationConfig;
    const userConfig = localStorage.getItem(USER_CONFIG)!;
    const putUserBack = this.loggedInUser.remember();
    return () => {
      this.turnTo(tenantId, tenantBaseUrl);
      localStorage.setItem(USER_CONFIG, userConfig);
      putUserBack();
    };
  }

  private turnTo(tenantId: string, tenantBaseUrl: string): void {
    this.inflationConfig.setTenantBaseUrl(tenantBaseUrl);
    this.pexaData.tenantId = tenantId;
  }

  /** Asks for the session to be in the account where the app is. Where it has ended, the user is signed out. */
  private async stay(): Promise<void> {
    await this.redirectTo(this.pexaData.tenantId).catch(() => undefined);
  }

  private redirectTo(tenantId: string): Promise<unknown> {
    return this.dataAccess.get(PARTNER_REDIRECT + tenantId);
  }
}
