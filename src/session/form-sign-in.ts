import { inject, Injectable } from '@angular/core';
import { Cookies } from '../device/cookies';
import { SplashScreenService } from '../device/splash-screen-service';
import { MessageHandlingService } from '../messages/message-handling-service';
import { AppConstants } from '../reference/app-constants';
import { LoggerService } from '../reference/logger-service';
import { Settings } from '../reference/settings';
import type { TextKey } from '../reference/text-key';
import { Authentication } from './authentication';
import { InflationConfigService } from './inflation-config-service';
import { SignInEnd } from './sign-in-end';

/**
 * Asks for the region to sign in to, and takes the busy overlay off once the question is there: until then nobody can sign
 * in a second time. Gives false when the user has chosen none.
 */
export type RegionQuestion = () => Promise<boolean>;

const { AUTHENTICATION, LOCAL_STORAGE_KEYS } = AppConstants;
const MILLISECONDS_FOR_COOKIES = 2000;
/** From region to region, in one sign-in. */
const MOST_REDIRECTS = 3;

/** Gets the user past the authentication server, which keeps a form of its own. */
@Injectable({ providedIn: 'root' })
export class FormSignIn {
  private readonly authentication = inject(Authentication);
  private readonly cookies = inject(Cookies);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);
  private readonly settings = inject(Settings);
  private readonly splash = inject(SplashScreenService);

  /**
   * Completes when a server has let the user in, and tells when the sign-in to that server began, in ms since 1970. Every other
   * outcome is a `SignInEnd`, after which the user's default region counts again.
   */
  async authenticate(username: string, password: string, chooseRegion: RegionQuestion): Promise<number> {
    try {
      return await this.signInWhereAccountIs(username, password, chooseRegion);
    } catch (end) {
      this.inflationConfig.setZpxFromLocalStorage();
      throw end;
    }
  }

  private async signInWhereAccountIs(
    username: string,
    password: string,
    chooseRegion: RegionQuestion,
  ): Promise<number> {
    const { inflationConfig } = this;
    for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
      const startTime = Date.now();
      this.messages.showOverlay('AUTHENTICATING');
      await this.clearCookies();
      if (this.shouldShowRegionSelectionPopup()) await this.askForRegion(chooseRegion);
      const reply = await this.postForm(username, password);
      const otherRegion = otherRegionIn(reply);
      if (otherRegion !== undefined) {
        if (!inflationConfig.isTrusted(otherRegion)) break;
        inflationConfig.setZpxBaseUrl(inflationConfig.addMissingPartForZpxUrl(otherRegion), false);
      } else if (isUserAuthenticated(reply)) {
        // Now it is worth remembering.
        inflationConfig.setZpxBaseUrl(inflationConfig.zpxBaseUrl);
        return startTime;
      } else {
        throw this.endWith('WRONG_CREDENTIALS', 'WRONG_CREDENTIALS_TITLE');
      }
    }
    throw this.endWith('CONNECTION_ERROR');
  }

  /** A plug-in that never answers holds nobody up. */
  private async clearCookies(): Promise<void> {
    const cleared = this.cookies.clear().catch((error: unknown) => this.logger.error(error));
    await Promise.race([cleared, new Promise((resolve) => setTimeout(resolve, MILLISECONDS_FOR_COOKIES))]);
  }

  /** The user has never chosen, and nothing else has led away from the region that is there at first. */
  private shouldShowRegionSelectionPopup(): boolean {
    return (
      localStorage.getItem(LOCAL_STORAGE_KEYS.IS_HOSTING_REGION_SELECTED) === null &&
      this.inflationConfig.zpxBaseUrl === this.settings.servers.northAmerica
    );
  }

  private async askForRegion(chooseRegion: RegionQuestion): Promise<void> {
    this.splash.hideSplashScreen();
    if (!(await chooseRegion())) throw new SignInEnd();
    this.messages.showOverlay('AUTHENTICATING');
  }

  private async postForm(username: string, password: string): Promise<string> {
    try {
      const token = extractAuthenticityTokenFromHtml(await this.authentication.logout());
      const reply = await this.authentication.login(username, password, token);
      if (!/maintenance/i.test(reply)) return reply;
    } catch {
      // Not logged: a server's answer to the form may hold the password.
    }
    throw this.endWith('CONNECTION_ERROR');
  }

  private endWith(body: TextKey, title?: TextKey): SignInEnd {
    return new SignInEnd(() => void this.messages.showPopup({ body, title }));
  }
}

/** The page is parsed, never shown: nothing in it runs or is loaded. */
function extractAuthenticityTokenFromHtml(signInPage: string): string {
  const page = new DOMParser().parseFromString(signInPage, 'text/html');
  const field = page.querySelector<HTMLInputElement>(`input[name="${AUTHENTICATION.AUTHENTICITY_TOKEN}"]`);
  if (!field) throw new Error('The sign-in page has no token');
  return field.value;
}

/** An account of another region is sent to that region's server. */
function otherRegionIn(reply: string): string | undefined {
  try {
    const address = (JSON.parse(reply) as Record<string, unknown> | null)?.['region_pod_url'];
    return typeof address === 'string' ? address : undefined;
  } catch {
    return undefined;
  }
}

/** The server answers a wrong name or password with its form; anything else, also nothing, means that the user is in. */
function isUserAuthenticated(reply: string): boolean {
  return ![AUTHENTICATION.USERNAME_FIELD_NAME, AUTHENTICATION.PASSWORD_FIELD_NAME].some((name) => reply.includes(name));
}
