import { HttpErrorResponse, type HttpInterceptorFn, type HttpRequest } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { map, Subject, takeUntil, tap, throwError, timeout } from 'rxjs';
import { AppControl } from '../device/app-control';
import { MessageHandlingService } from '../messages/message-handling-service';
import { ModalViewService } from '../messages/modal-view/modal-view-service';
import { TransitionService } from '../navigation/transition-service';
import { AppConstants } from '../reference/app-constants';
import type { TextKey } from '../reference/text-key';
import { HAS_TIME_LIMIT, IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { InflationConfigService } from './inflation-config-service';
import { SessionMemory } from './session-memory';

/** So long a sign-in waits for each answer. */
export const SIGN_IN_REQUEST_MS = 18_000;
const REQUEST_MS = 180_000;
const INACTIVITY_MS = 25 * 60_000;

interface SessionEndOptions {
  /** What the user is told over the sign-in page. */
  reason?: TextKey;
  /** The account has moved to the successor of this app: the sign-in page tells that by itself. */
  isMigratedToTeza?: boolean;
}

/** Every request of the app passes here. Callers get each failure as it came. */
export const sessionInterceptor: HttpInterceptorFn = (request, next) => {
  const service = inject(HttpInterceptorAndTimeoutService);
  const isOutside = request.context.get(IS_OUTSIDE_SESSION);
  if (!isOutside && service.isOver) return throwError(refusal);
  const session = service.currentSession;
  service.request(request);
  const reply = isOutside ? next(request) : next(request).pipe(takeUntil(service.cutOff));
  return (request.context.get(HAS_TIME_LIMIT) ? reply : reply.pipe(timeout(service.timeLimit()))).pipe(
    tap({
      error: (error: unknown) => {
        if (session === service.currentSession) service.responseError(request, error);
      },
    }),
  );
};

/** What a session asks for after its end is refused, by the app itself. */
const refusal = () => new HttpErrorResponse({ status: 401 });
const lostConnection = () => new HttpErrorResponse({ status: 0 });

/** Ends the session when a server refuses it, and when it was left alone for 25 minutes. */
@Injectable({ providedIn: 'root' })
export class HttpInterceptorAndTimeoutService {
  /** Counts the sessions: what a former one has asked for may be refused, however late. */
  currentSession = 0;
  /** From the end of a session to the next sign-in: what is asked for meanwhile would keep it alive on the server. */
  isOver = false;
  private readonly outcome = new Subject<HttpErrorResponse>();
  /**
   * Ends the requests that are under way. Those that a session has left end as if they were refused: until the former answer is
   * there, a web view may keep the next session waiting that asks for the same.
   */
  readonly cutOff = this.outcome.pipe(
    map((error): never => {
      throw error;
    }),
  );
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly memory = inject(SessionMemory);
  private readonly messages = inject(MessageHandlingService);
  private readonly modalViews = inject(ModalViewService);
  private readonly transition = inject(TransitionService);
  /** Nothing while no session has to be watched. */
  private sessionTimeoutTimer?: ReturnType<typeof setTimeout>;
  /** When the user last touched the page, typed, or asked for something of the tenant, in ms since 1970. */
  private lastActivity = 0;
  private isUnasked = false;

  constructor() {
    const appControl = inject(AppControl);
    const document = inject(DOCUMENT);
    // In the background the phone stops the timer, but the time counts.
    appControl.onResumed(() => {
      if (this.sessionTimeoutTimer !== undefined) this.checkInactivity();
    });
    // Outside the zone: nothing on the page depends on it.
    inject(NgZone).runOutsideAngular(() => {
      for (const event of ['pointerdown', 'keydown']) {
        document.addEventListener(event, () => this.touch(), { capture: true, passive: true });
      }
    });
  }

  request({ url }: HttpRequest<unknown>): void {
    if (!url.includes('/tenants/tenant') || this.isUnasked) return;
    this.lastActivity = Date.now();
    this.checkInactivity();
  }

  /** For the sign-in: from now on the servers are asked again. */
  beginSession(): void {
    this.isOver = false;
  }

  timeLimit(): number {
    return this.transition.isCurrentStateIsLoginPage() ? SIGN_IN_REQUEST_MS : REQUEST_MS;
  }

  responseError(request: HttpRequest<unknown>, error: unknown): void {
    const isRefused = error instanceof HttpErrorResponse && (error.status === 401 || error.status === 403);
    if (!isRefused || !this.belongsToSession(request)) return;
    void this.endSession({ reason: this.transition.isCurrentStateIsLoginPage() ? 'LOGIN_ERROR' : 'INACTIVITY_LOGOUT' });
  }

  /**
   * The end of every session, whatever has ended it: the sign-in page stands, and the app knows nothing of the session any
   * more.
   */
  async endSession({ reason, isMigratedToTeza = false }: SessionEndOptions = {}): Promise<void> {
    this.silence();
    // What the screens may still say of their failures is of no use any more.
    this.messages.shouldShowPopups = false;
    this.messages.hideOverlay();
    this.messages.closeAllPopups();
    void this.modalViews.closeModal();
    this.inflationConfig.setZpxFromLocalStorage();
    try {
      await this.transition.showSignInPage({ isFromDashboard: true, isMigratedToTeza });
      await this.memory.forget();
      if (reason) await this.messages.showPopup({ body: reason, forceShow: true });
    } finally {
      this.messages.shouldShowPopups = true;
    }
  }

  /** Nobody hears any more of what the session still asks for, and it asks for nothing new. */
  silence(): void {
    this.currentSession++;
    this.isOver = true;
    // However soon the app is started again, it must not offer the password. Who has "Remember Me" off keeps it off.
    const { AUTO_LOGIN } = AppConstants.LOCAL_STORAGE_KEYS;
    if (localStorage.getItem(AUTO_LOGIN) !== 'false') localStorage.removeItem(AUTO_LOGIN);
    this.outcome.next(refusal());
    clearTimeout(this.sessionTimeoutTimer);
    this.sessionTimeoutTimer = undefined;
  }

  /** Ends what is under way as if the connection was lost: the session moves to another tenant, and nobody waits for it. */
  giveUpRequests(): void {
    this.outcome.next(lostConnection());
  }

  /** What `send` asks for at once doesn't count as the user's activity. */
  withoutActivity<Result>(send: () => Result): Result {
    this.isUnasked = true;
    try {
      return send();
    } finally {
      this.isUnasked = false;
    }
  }

  /** Ends a session that was left alone, or looks again when the rest of its time is over. Tells whether it goes on. */
  checkInactivity(): boolean {
    clearTimeout(this.sessionTimeoutTimer);
    const remaining = this.remainingTime();
    if (remaining > 0) this.sessionTimeoutTimer = setTimeout(() => this.checkInactivity(), remaining);
    else if (!this.transition.isCurrentStateIsLoginPage()) void this.endSession({ reason: 'YOUR_SESSION_HAS_EXPIRED' });
    return remaining > 0;
  }

  /** Who comes back too late doesn't bring the session back to life. */
  private touch(): void {
    if (this.remainingTime() > 0) this.lastActivity = Date.now();
  }

  private remainingTime(): number {
    return this.lastActivity + INACTIVITY_MS - Date.now();
  }

  /** Metrics, and the servers of others, may refuse what they like. */
  private belongsToSession({ url, context }: HttpRequest<unknown>): boolean {
    const { zpxBaseUrl, authBaseUrl } = this.inflationConfig;
    const servers = [zpxBaseUrl, authBaseUrl, this.inflationConfig.getTPodUrl()].filter(Boolean);
    return !context.get(IS_OUTSIDE_SESSION) && servers.some((server) => url.startsWith(server));
  }
}
