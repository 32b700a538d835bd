/*
 * Builds reports on load times and failures and posts them to the collector of the tenant's
 * server. Both public methods only put together the members of their report; `send` adds what the
 * two kinds share and posts it. Nothing is returned, so a caller can't learn whether a report
 * arrived.
 */
import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { RequestFailed } from '../reference/request-failed';
import { DataStore } from './data-store';
import { LoggedInUserService } from './logged-in-user-service';
import { IS_OUTSIDE_SESSION } from './request-context';
import { SessionOfTenant } from './session-of-tenant';

export type MeasuredAction = 'loading page' | 'adding item';
export type MeasuredView = 'login' | 'dashboard' | 'addAp' | 'addNetwork';

/** Tells the tenant's server how the app does. Nobody waits for it, and nobody hears when it fails. */
@Injectable({ providedIn: 'root' })
export class BpmService {
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly session = inject(SessionOfTenant);

  /** How long something took, in seconds. */
  sendMaInfo(view: MeasuredView, action: MeasuredAction, seconds: number): void {
    this.send('info', {
      'user-name': this.loggedInUser.getUsername(),
      state: 'finished',
      view,
      action,
      duration: seconds,
      'duration-unit': 'seconds',
    });
  }

  /** A failure, and whether the user was told of it. */
  sendError({ error, displayed }: { error: unknown; displayed: boolean }): void {
    this.send('error', {
      api: error instanceof RequestFailed ? error.url : 'N/A',
      view: this.session.getCurrentView(),
      state: displayed ? 'displayed' : 'hidden',
    });
  }

  private send(level: 'info' | 'error', members: Record<string, unknown>): void {
    // The store is looked up at each report and not when this service is made, so making the
    // service doesn't build the store. Before the first load the tenant has no name; `undefined`
    // then keeps the member out of the JSON.
    const tenantId = this.injector.get(DataStore).tenant.name || undefined;
    // The request goes out only because of `subscribe`. The empty error handler is needed, as RxJS
    // would otherwise report a failed post as an unhandled error. Reading the reply as text keeps
    // a reply that isn't JSON from counting as a failure.
    this.http
      .post(
        `${this.session.getTPodUrl()}/collect/v1`,
        { 'data-source': 'ma', 'log-level': level, 'tenant-id': tenantId, ...members },
        { context: new HttpContext().set(IS_OUTSIDE_SESSION, true), responseType: 'text' },
      )
      .subscribe({ error: () => undefined });
  }
}
