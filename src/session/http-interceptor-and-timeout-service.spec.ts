/*
 * Checks how a signed-in session ends: refused by the server, left alone for 25 minutes, or cut
 * short by a logout, and how long a single request may take. Before each test a session is opened
 * and a user signed in at a simulated service. Tests send requests through session.http, steer the
 * service and read its request log with control(), and find what the user would see in
 * session.popups and session.screens.
 */
import { firstValueFrom } from 'rxjs';
import { type OpenSession, openSession, signIn } from './testing/open-session';
import { TestBed } from '@angular/core/testing';
import { SessionEnded } from '../reference/session-ended';
import { BpmService } from '../tenant/bpm-service';
import { waitFor } from '../testing/wait-for';
import { HttpInterceptorAndTimeoutService } from './http-interceptor-and-timeout-service';
import type { PexaData } from './pexa-data';

const MINUTE = 60_000;
const TO_SIGN_IN = ['login', { isFromDashboard: true, isMigratedToTeza: false }];

describe('a session', () => {
  let session: OpenSession;
  let pexaData: PexaData;

  beforeEach(async () => {
    session = await openSession();
    pexaData = await signIn(session, 'anna@example.com');
    localStorage.setItem('rememberCredentials', 'true');
  });

  // Done here rather than in the tests, so that a failed one doesn't leave its faked clock to the
  // next.
  afterEach(() => vi.useRealTimers());

  const get = (path: string) =>
    firstValueFrom(session.http.get(session.service.address + path, { withCredentials: true }));
  const tenantPath = '/na/t/heron/api/running/tenants/tenant/heron';

  describe('that is refused', () => {
    it('ends with one popup, however many replies say so, and each caller gets its failure', async () => {
      await session.service.control('POST', 'expire', {});
      // allSettled() waits for all three refusals; with all() the first would end the wait and
      // hide the others.
      const replies = await Promise.allSettled([get(tenantPath), get('/na/zpx-server/user'), pexaData.fetchData()]);
      expect(replies.map(({ status }) => status)).toEqual(['rejected', 'rejected', 'rejected']);
      // fetchData() fails with SessionEnded, not with the server's reply.
      expect(replies[2]).toMatchObject({ reason: new SessionEnded() });
      await waitFor(() => expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']));
      expect(session.screens.moves).toEqual([TO_SIGN_IN]);

      // A new session is begun without signing in, so the server still refuses. That one popup was
      // enough holds for one session only: the refusal in the next is told again, here as
      // LOGIN_ERROR.
      TestBed.inject(HttpInterceptorAndTimeoutService).beginSession();
      await expect(get(tenantPath)).rejects.toMatchObject({ status: 401 });
      await waitFor(() => expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT', 'LOGIN_ERROR']));
    });

    it('gives up at its end what it still asks for, and says nothing of it to the next user', async () => {
      const fault = { method: 'GET', path: 'version-info', delay: 5000 };
      // The delay keeps this reply out while one user leaves and the next signs in.
      await session.service.control('POST', 'faults', fault);
      const late = get('/na/t/heron/version-info');
      // The request is rejected during the logout, before the expectation below listens. Without a
      // handler by then it would be reported as an unhandled rejection.
      late.catch(() => undefined);
      // The request must have reached the service before the logout, or there would be nothing
      // under way to give up.
      await session.service.isAskedFor('version-info');
      await pexaData.logoutAndResetData();
      await signIn(session, 'lena@example.com');
      await expect(late).rejects.toMatchObject({ status: 401 });
      expect(session.popups.shown).toEqual([]);
    });

    it('goes on when others refuse: the metrics, and services that are not of the session', async () => {
      const { service } = session;
      // One refusal is for the metrics, the other for the outside service.
      await service.control('POST', 'faults', { method: '*', path: '/(collect|outside)/', status: 401, times: 2 });
      TestBed.inject(BpmService).sendMaInfo('login', 'loading page', 1);
      // sendMaInfo() is not awaited, so the service's own log tells when the record has arrived.
      await waitFor(async () =>
        expect(await service.control('GET', 'requests?path=/collect')).not.toEqual({ requests: [] }),
      );
      await expect(get('/outside/getTaskStatus')).rejects.toMatchObject({ status: 401 });
      expect(session.popups.shown).toEqual([]);
    });
  });

  describe('that is left alone', () => {
    // What isn't listed stays real. The user signed in before this, on the real clock, so each
    // test starts with a tenant request, which begins the count on the faked one.
    beforeEach(() =>
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] }),
    );

    const touch = () => document.dispatchEvent(new Event('pointerdown'));
    const pass = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * MINUTE);
    /** Another app is in front: this one's timers stand still, the clock goes on. */
    const background = (minutes: number) => {
      // This moves the clock without running the timers that would have come due; resume() then
      // tells the app that the user is back.
      vi.setSystemTime(Date.now() + minutes * MINUTE);
      session.phone.resume();
    };

    // The periodic check sends requests of its own meanwhile, and these must not prolong the
    // session: 24 minutes pass quietly, and the 25th ends it.
    it('ends after 25 minutes, whatever the app itself asks for meanwhile', async () => {
      await get(tenantPath);
      pexaData.initPeriodicCheckForMigration();
      await pass(24);
      expect(session.popups.shown).toEqual([]);
      await pass(1);
      expect(session.popups.shown).toEqual(['YOUR_SESSION_HAS_EXPIRED']);
      expect(session.screens.moves).toEqual([TO_SIGN_IN]);
    });

    it('asks for nothing more while its end is told', async () => {
      await get(tenantPath);
      pexaData.initPeriodicCheckForMigration();
      await session.service.control('POST', 'expire', {});
      // Long enough for the periodic check to ask once and be refused, which ends the session.
      await pass(15);
      await waitFor(() => expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']));
      // Empties the log, so that whatever is asked from here on shows up in it.
      await session.service.control('DELETE', 'requests');
      // This 401 is made in the app, as the empty log below proves. In the hour that follows
      // neither the periodic check nor the time limit adds a request or a second popup.
      await expect(get(tenantPath)).rejects.toMatchObject({ status: 401 });
      await pass(60);
      expect(await session.service.control('GET', 'requests')).toEqual({ requests: [] });
      expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']);
    });

    // A touch at minute 24 moves the end from minute 25 to 49: 24 more minutes pass without a
    // popup, and one more brings it.
    it.each([
      ['a request for the tenant', () => get(tenantPath), 20],
      ['a touch', async () => touch(), 1],
      ['a touch at the last moment', async () => touch(), 24],
    ])('is counted anew from %s', async (_, act, minute) => {
      await get(tenantPath);
      await pass(minute);
      await act();
      await pass(24);
      expect(session.popups.shown).toEqual([]);
      await pass(1);
      expect(session.popups.shown).toEqual(['YOUR_SESSION_HAS_EXPIRED']);
    });

    // Both count from the touch at minute 24. 20 and 10 minutes make 30, over the limit, so the
    // session is past its end on return. 5 and 10 make 15, which leaves 10: nine pass quietly and
    // the tenth ends it.
    it.each([
      [20, 10, 0],
      [5, 10, 10],
    ])('counts the background: %i minutes and %i there leave %i', async (before, away, left) => {
      await get(tenantPath);
      await pass(24);
      touch();
      await pass(before);
      background(away);
      if (left > 0) {
        await pass(left - 1);
        expect(session.popups.shown).toEqual([]);
        await pass(1);
      }
      // The time is up by now, so this touch must not start a new count.
      touch();
      await pass(0);
      expect(session.popups.shown).toEqual(['YOUR_SESSION_HAS_EXPIRED']);
    });

    // The clock jumps 26 minutes while no timer runs. Whichever comes first afterwards, the return
    // or the timer of the periodic check, the end has to be noticed by the clock before anything
    // is sent.
    it.each([
      ['is told that the user is back', () => session.phone.resume()],
      ['runs a late timer', () => pass(15)],
    ])('ends without another request when a phone that has slept too long first %s', async (_, wake) => {
      await get(tenantPath);
      pexaData.initPeriodicCheckForMigration();
      await session.service.control('DELETE', 'requests');
      vi.setSystemTime(Date.now() + 26 * MINUTE);
      await wake();
      await waitFor(() => expect(session.popups.shown).toEqual(['YOUR_SESSION_HAS_EXPIRED']));
      expect(await session.service.control('GET', 'requests')).toEqual({ requests: [] });
    });

    it('ends silently on the sign-in page', async () => {
      await get(tenantPath);
      // The user is on the sign-in page already, so 30 minutes, well over the limit, bring no
      // popup.
      session.screens.shown = 'login';
      await pass(30);
      expect(session.popups.shown).toEqual([]);
    });
  });

  // The second name also ends in "login" but gets the long limit: only the sign-in page itself has
  // the short one.
  it.each([
    ['login', 18_000],
    ['app.add-network.captive-portal-type-guest-login', 180_000],
  ])('gives a request on "%s" %i ms', async (screen, limit) => {
    session.screens.shown = screen;
    await session.service.control('POST', 'faults', { method: 'GET', path: '/user$', delay: 5000 });
    // Faked only after the fault is set. The reply stays out while the faked time runs through the
    // limit.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    const settled = vi.fn();
    const request = get('/na/zpx-server/user').finally(settled);
    // Keeps the timeout from being reported as unhandled, since it strikes while the time is moved
    // on, before the last line listens.
    request.catch(() => undefined);
    // One millisecond short of the limit the request is still open; the next one ends it, which
    // pins the limit exactly.
    await vi.advanceTimersByTimeAsync(limit - 1);
    expect(settled).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    await expect(request).rejects.toMatchObject({ name: 'TimeoutError' });
  });
});
