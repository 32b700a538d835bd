import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable, timeout } from 'rxjs';
import { AppConstants } from '../reference/app-constants';
import { HAS_TIME_LIMIT, IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { SIGN_IN_REQUEST_MS } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';

const { USERNAME_FIELD_NAME, PASSWORD_FIELD_NAME, AUTHENTICITY_TOKEN } = AppConstants.AUTHENTICATION;
const { LOGOUT_URI } = AppConstants.APIS;

/**
 * The requests with which a session begins and ends. The session itself is in the cookies that the servers set. Each
 * request gives the reply's text as it came, and is rejected with the failed reply.
 */
@Injectable({ providedIn: 'root' })
export class Authentication {
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);

  /** A fresh sign-in page. It also ends a session that the cookies may still hold. */
  logout(): Promise<string> {
    return firstValueFrom(this.get(this.inflationConfig.zpxBaseUrl + LOGOUT_URI));
  }

  /** The token is that of a fresh sign-in page. */
  async login(username: string, password: string, authenticityToken: string): Promise<string> {
    const { authBaseUrl } = this.inflationConfig;
    // Without a whole address the browser would send the password to the server of this page.
    if (!/^https?:/.test(authBaseUrl)) throw new Error('No authentication server is set');
    const form = formEncoded([
      [AUTHENTICITY_TOKEN, authenticityToken],
      [PASSWORD_FIELD_NAME, password],
      [USERNAME_FIELD_NAME, username],
    ]);
    const headers = {
      'Content-Type': 'application/x-www-form-urlencoded',
      Accept: 'text/html,application/xhtml+xml,application/xml;q=0.9,image/webp,image/apng,*/*;q=0.8',
      mobile: 'true',
    };
    return firstValueFrom(this.http.post(authBaseUrl, form, { headers, responseType: 'text', withCredentials: true }));
  }

  /** The server may have ended the session before: that is no news to who logs out, and waits no longer than who signs in. */
  tenantLogout(): Promise<string> {
    const context = new HttpContext().set(IS_OUTSIDE_SESSION, true).set(HAS_TIME_LIMIT, true);
    return firstValueFrom(
      this.get(this.inflationConfig.tenantBaseUrl + LOGOUT_URI, context).pipe(timeout(SIGN_IN_REQUEST_MS)),
    );
  }

  private get(url: string, context?: HttpContext): Observable<string> {
    return this.http.get(url, { context, responseType: 'text', withCredentials: true });
  }
}

/** As the authentication server wants it: "+" for a blank, and "@", ":", "$", "," and ";" as they are. */
function formEncoded(fields: [name: string, value: string][]): string {
  const encode = (text: string) =>
    encodeURIComponent(text)
      .replace(/%(40|3A|24|2C|3B)/g, decodeURIComponent)
      .replaceAll('%20', '+');
  return fields.map(([name, value]) => `${encode(name)}=${encode(value)}`).join('&');
}
