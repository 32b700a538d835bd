/*
 * Checks how PexaData handles the tenant of a session: it is taken from the user record, loaded
 * anew by a timer, and left at logout or when the account has moved. Each test opens its own
 * session on a simulated service, whose faults delay or replace answers and whose list of requests
 * shows what has arrived. Tests of time switch to fake timers after the first sign-in and move the
 * clock by hand, while the service goes on answering in real time. That is why they often wait for
 * a request or a reload before the clock moves on.
 */
import { TestBed } from '@angular/core/testing';
import { CustomersSortedBy } from '../reference/customers-sorted-by';
import { KnownAlarms } from '../rules/alarms/known-alarms';
import { CommonService } from '../rules/common-service';
import { FilterService } from '../rules/sort-and-filter/filter-service';
import { DataStore } from '../tenant/data-store';
import { GlobalValuesService } from '../tenant/global-values-service';
import { waitFor } from '../testing/wait-for';
import { AccountSwitch } from './account-switch';
import { HttpInterceptorAndTimeoutService } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { PartnersService } from './partners-service';
import { PexaData } from './pexa-data';
import { PullToRefreshService } from './pull-to-refresh-service';
import { PushNotificationService } from './push-notification-service';
import { enterCustomer, type OpenSession, openSession, signIn } from './testing/open-session';

describe('the tenant of the session', () => {
  let session: OpenSession;

  beforeEach(async () => (session = await openSession()));
  // Fake timers left in place would stop the clock for the next test, which opens its session
  // before it sets any timers itself.
  afterEach(() => vi.useRealTimers());

  const requests = async (path: string) =>
    (await session.service.control<{ requests: { url: string }[] }>('GET', `requests?path=${path}`)).requests;

  // The private account's home wins over the user's when there is one. The tenant's id is the last
  // part of the address, and the stored base address gets a slash at its end.
  it.each([
    [{ user_home_url: 'https://a.test/t/abc', private_account_home_url: null }, 'abc', 'https://a.test/t/abc/'],
    [
      { user_home_url: 'https://a.test/t/abc', private_account_home_url: 'https://b.test/t/x' },
      'x',
      'https://b.test/t/x/',
    ],
  ])('is the home in the user record: %o', (record, tenantId, baseUrl) => {
    const pexaData = TestBed.inject(PexaData);
    pexaData.userConfigResponseCallback(record);
    expect(pexaData.tenantId).toBe(tenantId);
    expect(TestBed.inject(InflationConfigService).tenantBaseUrl).toBe(baseUrl);
    expect(JSON.parse(localStorage.getItem('userConfig')!)).toEqual(record);
  });

  it.each([null, '<!doctype html>'])('stays when %o comes in place of a record', (reply) => {
    const pexaData = TestBed.inject(PexaData);
    expect(() => pexaData.userConfigResponseCallback(reply)).toThrow('private_account_home_url');
    expect(() => pexaData.userConfigResponseCallback({})).toThrow('home');
    // The replies were refused before anything was changed: no tenant is set and no record is
    // stored that the next start could read.
    expect([pexaData.tenantId, localStorage.getItem('userConfig')]).toEqual(['', null]);
  });

  // A customer's account takes three things: a partner's tenant is known, the current one differs
  // from it, and the screen isn't the partner home. Each of the other rows breaks one of them.
  it.each([
    ['', 'heron', 'app.dashboard', false],
    ['fern', 'fern', 'app.dashboard', false],
    ['fern', 'heron', 'app.dashboard', true],
    ['fern', 'heron', 'app.partner', false],
  ])('of partner "%s" in %s, on %s, is a customer’s: %s', (varTenantId, tenantId, screen, isCustomer) => {
    const pexaData = TestBed.inject(PexaData);
    Object.assign(TestBed.inject(PartnersService), { varTenantId });
    session.screens.shown = screen;
    pexaData.tenantId = tenantId;
    expect(pexaData.isLoggedInAsCustomerAccount()).toBe(isCustomer);
  });

  it('has a server that tells its version and the regions', async () => {
    const { service } = session;
    const pexaData = await signIn(session, 'nina@example.com');
    expect(await pexaData.getTPodVersionInfo()).toMatchObject({ version: '18.02b' });
    // An answer that holds a list of errors in place of the details has to make the call fail,
    // even though the list is empty.
    await service.control('POST', 'faults', { method: 'GET', path: 'details$', body: { errors: { error: [] } } });
    await expect(pexaData.getTPodVersionInfo()).rejects.toThrow('no answer');
    await pexaData.getAvailableRegionsFromTnb();
    const servers = TestBed.inject(InflationConfigService);
    expect(servers.regionsUrl).toEqual({ naRegionUrl: `${service.address}/na/zpx-server/`, euRegionUrl: '' });
    await service.control('POST', 'faults', {
      method: 'GET',
      path: 'login-url$',
      body: { EU: 'https://eu.test/zpx-server/' },
    });
    // The regions are replaced as a whole: this answer names only the EU, so the North American
    // address of the answer before becomes empty.
    await pexaData.getAvailableRegionsFromTnb();
    expect(servers.regionsUrl).toEqual({ naRegionUrl: '', euRegionUrl: 'https://eu.test/zpx-server/zpx-server/' });
  });

  it('leaves nothing of its lists to a partner’s tenant in another region, and nothing at all to the next session', async () => {
    const filters = TestBed.inject(FilterService);
    const alarms = TestBed.inject(KnownAlarms);
    const common = TestBed.inject(CommonService);
    const partners = TestBed.inject(PartnersService);
    const known = () => [filters.getFilterValue('VENUE'), alarms.alarmsNumber, alarms.lastAlarms.size];
    const pexaData = await signIn(session, 'paul@example.com');
    const use = () => {
      filters.setFilter('VENUE', { filters: 'Berlin' });
      alarms.alarmsNumber = 3;
      alarms.lastAlarms.set('all', []);
    };
    use();
    Object.assign(partners, { varTenantId: 'fern', customersSortBy: CustomersSortedBy.ACTIVE_ALARMS });
    // The record moves the partner to a tenant on another server. Filters and alarms belong to the
    // tenant that was left and are dropped, while the order of the customer list belongs to the
    // partner and stays.
    pexaData.userConfigResponseCallback({ user_home_url: 'https://eu.test/t/fern-eu' });
    expect(known()).toEqual([{}, 0, 0]);
    expect(partners.customersSortBy).toBe(CustomersSortedBy.ACTIVE_ALARMS);

    // The move has emptied the lists, so they are filled again; otherwise the check after the end
    // of the session would prove nothing.
    use();
    Object.assign(common, { isVarAccount: true, isFirstTimeOfDashboardRedirection: false });
    localStorage.setItem('rememberCredentials', 'true');
    localStorage.setItem('isHostingRegionSelected', 'true');
    // Europe is chosen for this session only and isn't stored. The end of the session therefore
    // has to bring back the address of the simulated service.
    TestBed.inject(InflationConfigService).setZpxBaseUrl('https://eu.test/zpx-server/', false);
    await TestBed.inject(HttpInterceptorAndTimeoutService).endSession();
    expect(known()).toEqual([{}, 0, 0]);
    expect(partners).toMatchObject({ varTenantId: '', customersSortBy: CustomersSortedBy.CUSTOMER_ACCOUNT_NAME });
    expect(common).toMatchObject({ isVarAccount: false, isFirstTimeOfDashboardRedirection: true });
    expect(TestBed.inject(DataStore).tenant.name).toBe('');
    expect(TestBed.inject(GlobalValuesService).hasTenantFeatureWifi()).toBe(false);
    expect(TestBed.inject(InflationConfigService).zpxBaseUrl).toBe(`${session.service.address}/na/zpx-server/`);
    expect([localStorage.getItem('userConfig'), localStorage.getItem('rememberCredentials')]).toEqual([null, null]);
    // The choice of a region belongs to the device and not to the session, so the next sign-in
    // doesn't ask for it again.
    expect(localStorage.getItem('isHostingRegionSelected')).toBe('true');
  });

  describe('at logout', () => {
    it('waits 18 seconds for a server that hangs, and for no pull to refresh', async () => {
      const pexaData = await signIn(session, 'anna@example.com');
      localStorage.setItem('notificationRegistrationId', 'push-token');
      await TestBed.inject(PushNotificationService).init();
      // Each answer would take 30 seconds, longer than the whole logout may last. The fault holds
      // for nine requests, so that the refresh, the removal of the phone and the logout can all
      // hang.
      await session.service.control('POST', 'faults', { method: '*', path: '/heron/', delay: 30_000, times: 9 });
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
      // This refresh is still hanging when the logout begins, and must not add its own waiting
      // time to it.
      void TestBed.inject(PullToRefreshService).refreshContents();
      const end = Date.now() + 18_000;
      const isOut = pexaData.logoutAndResetData();
      await waitFor(async () => expect(await requests('mobile-push')).not.toEqual([]));
      // Each look at the requests has taken some of the time.
      await vi.advanceTimersByTimeAsync(end - 1 - Date.now());
      // One millisecond before the 18 seconds are over the dashboard still stands; the next
      // millisecond brings the sign-in page.
      expect(session.screens.shown).toBe('app.dashboard');
      await vi.advanceTimersByTimeAsync(1);
      await isOut;
      expect(session.screens.shown).toBe('login');
      // Giving up the wait doesn't mean leaving out the request: the server is still told of the
      // logout, once.
      await waitFor(async () => expect(await requests('t/heron/logout_rest')).toHaveLength(1));
    });

    it('waits for a phone that is just being registered for push messages, and then removes it', async () => {
      const pexaData = await signIn(session, 'anna@example.com');
      await session.service.control('POST', 'faults', { method: 'POST', path: 'endpoints$', delay: 300 });
      const registered = TestBed.inject(PushNotificationService).init();
      // The logout may start only when the registration has reached the service, whose answer
      // takes another 300 ms. Earlier, there would be no registration under way to wait for.
      await waitFor(async () => expect(await requests('endpoints$')).not.toEqual([]));
      await pexaData.logoutAndResetData();
      await registered;
      expect(await requests('mobile-push')).toContainEqual(expect.objectContaining({ method: 'DELETE', status: 204 }));
      expect(localStorage.getItem('notificationRegistrationId')).toBeNull();
    });

    it('waits 9 seconds for the registration of a phone, and has the rest of the time for its removal', async () => {
      const pexaData = await signIn(session, 'anna@example.com');
      await session.service.control('POST', 'faults', { method: 'POST', path: 'endpoints$', delay: 30_000 });
      await session.service.control('POST', 'faults', { method: 'DELETE', path: 'mobile-push', delay: 300 });
      TestBed.inject(PushNotificationService)
        .init()
        .catch(() => undefined);
      await waitFor(async () => expect(await requests('endpoints$')).not.toEqual([]));
      // The registration would take 30 seconds, but the logout stops waiting at 9,000 ms. At 8,999
      // ms the phone hasn't been asked to unregister yet. The removal then takes 300 ms of real
      // time, during which the fake clock stands still.
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      const isOut = pexaData.logoutAndResetData();
      await vi.advanceTimersByTimeAsync(8999);
      expect(session.phone.asked).toEqual([]);
      await vi.advanceTimersByTimeAsync(1);
      await isOut;
      expect(session.phone.asked).toEqual(['unregister from pushes']);
      // The order matters: the service must get the removal first and the logout last, when the
      // phone no longer has to be removed.
      const [removal, ...others] = await requests('mobile-push|heron/logout_rest');
      expect(removal).toMatchObject({ method: 'DELETE', status: 204 });
      expect(others.at(-1)).toMatchObject({ address: '/na/t/heron/logout_rest', status: 200 });
    });

    it.each([200, 401, 500])('is left for the sign-in page, also when the server answers %i', async (status) => {
      const pexaData = await signIn(session, 'anna@example.com');
      if (status !== 200)
        await session.service.control('POST', 'faults', { method: 'GET', path: 'logout_rest$', status });
      await pexaData.logoutAndResetData();
      expect(await requests('t/heron/logout_rest')).toHaveLength(1);
      expect(session.screens.shown).toBe('login');
      // In a running session a refusal with 401 makes the interceptor tell the user of inactivity.
      // Somebody who logs out on purpose must not see that, nor any other failure of the logout.
      expect(session.popups.shown).toEqual([]);
      expect(document.querySelector('app-busy-overlay')).toBeNull();
    });
  });

  it('is loaded anew every 15 minutes until the session ends, and is left when it has moved', async () => {
    const pexaData = await signIn(session, 'anna@example.com');
    const loads = async () => (await requests('operations=false')).length;
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
    pexaData.initPeriodicCheckForMigration();
    await TestBed.inject(HttpInterceptorAndTimeoutService).endSession();
    await vi.advanceTimersByTimeAsync(900_000);
    // The single load is that of the sign-in: 15 minutes after the end of the session, the timer
    // that was started in it has asked for nothing.
    expect(await loads()).toBe(1);

    await signIn(session, 'anna@example.com');
    pexaData.initPeriodicCheckForMigration();
    // Starting the check twice must not double the loads.
    pexaData.initPeriodicCheckForMigration();
    const moved = { 'vantel-tnb:tenant': { name: 'heron', 'account-information': { 'is-migrated-to-teza': true } } };
    await session.service.control('POST', 'faults', { method: 'GET', path: 'operations=false', body: moved });
    await vi.advanceTimersByTimeAsync(900_000);
    await waitFor(() =>
      expect(session.screens.moves.at(-1)).toEqual(['login', { isFromDashboard: true, isMigratedToTeza: true }]),
    );
    // Two sign-ins and one periodic load make three.
    expect(await loads()).toBe(3);
  });

  it('is left by a partner when the own account has moved, and not when that of a customer has', async () => {
    const pexaData = await signIn(session, 'paul@example.com');
    const reloaded = vi.fn();
    TestBed.inject(CommonService).tenantReloaded.subscribe(reloaded);
    const checkMoved = async (name: string) => {
      const body = { 'vantel-tnb:tenant': { name, 'account-information': { 'is-migrated-to-teza': true } } };
      await session.service.control('POST', 'faults', { method: 'GET', path: 'operations=false', body });
      // The fault waits for the next load, which is due after 15 minutes, 900,000 ms.
      await vi.advanceTimersByTimeAsync(900_000);
    };
    await enterCustomer(session, 'heron');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    pexaData.initPeriodicCheckForMigration();
    await checkMoved('heron');
    // The customer's account has moved, yet this counts as an ordinary reload and the partner
    // stays on the dashboard.
    await waitFor(() => expect(reloaded).toHaveBeenCalledOnce());
    expect(session.screens.shown).toBe('app.dashboard');
    // The way back doesn't wait for a load that hangs, nor does it take the customer's account for the partner's own.
    await session.service.control('POST', 'faults', { method: 'GET', path: 'operations=false', delay: 30_000 });
    await vi.advanceTimersByTimeAsync(900_000);
    await TestBed.inject(AccountSwitch).returnToPartner();
    expect(session.screens.shown).toBe('app.dashboard');
    // Now the partner's own tenant is current again, and the same mark in its answer ends the
    // session.
    await checkMoved('fern');
    await waitFor(() => expect(session.screens.shown).toBe('login'));
  });

  it('is loaded as soon as the user is back, unless that was done in the last minute', async () => {
    const pexaData = await signIn(session, 'anna@example.com');
    // Date is faked as well, because the age of the last load is measured by the clock and not by
    // a timer.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    await pexaData.fetchData();
    pexaData.initPeriodicCheckForMigration();
    const reloaded = vi.fn();
    TestBed.inject(CommonService).tenantReloaded.subscribe(reloaded);
    const load = vi.spyOn(TestBed.inject(DataStore), 'refreshData');
    /** Timers stand still meanwhile. */
    const comeBackAfter = (minutes: number) => {
      vi.setSystemTime(Date.now() + minutes * 60_000);
      session.phone.resume();
    };
    // 0.9 minutes are 54 seconds, still within the minute in which a return loads nothing.
    comeBackAfter(0.9);
    expect(load).not.toHaveBeenCalled();
    comeBackAfter(20);
    // A second return while the load is under way must not start another.
    session.phone.resume();
    await waitFor(() => expect(reloaded).toHaveBeenCalledOnce());
    session.phone.resume();
    // The 20 minutes away and the 15 that follow exceed the 25 minutes of inactivity. This touch
    // starts them anew, so the session is still there for the periodic load.
    document.dispatchEvent(new Event('pointerdown'));
    await vi.advanceTimersByTimeAsync(899_000);
    expect(load).toHaveBeenCalledOnce();
    await vi.advanceTimersByTimeAsync(1000);
    expect(load).toHaveBeenCalledTimes(2);
  });

  it('is loaded at once for a user who is back while an earlier load hangs', async () => {
    const pexaData = await signIn(session, 'anna@example.com');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    pexaData.initPeriodicCheckForMigration();
    const reloaded = vi.fn();
    TestBed.inject(CommonService).tenantReloaded.subscribe(reloaded);
    const load = vi.spyOn(TestBed.inject(DataStore), 'refreshData');
    await session.service.control('POST', 'faults', { method: 'GET', path: 'operations=false', delay: 30_000 });
    // The first round starts the load that hangs, the second must start another in spite of it.
    // Within a round, the second return adds none.
    for (const loads of [1, 2]) {
      vi.setSystemTime(Date.now() + 18 * 60_000);
      // Two rounds of 18 minutes exceed the limit of 25. The touch comes before the return, while
      // 7 minutes are left, and keeps the session alive.
      document.dispatchEvent(new Event('pointerdown'));
      session.phone.resume();
      session.phone.resume();
      expect(load).toHaveBeenCalledTimes(loads);
      // The load of the sign-in is in the list too, hence one more.
      await waitFor(async () => expect(await requests('operations=false')).toHaveLength(loads + 1));
    }
    // Only the first load was delayed, by 30 seconds, so the reload seen here comes from the
    // second.
    await waitFor(() => expect(reloaded).toHaveBeenCalledOnce());
  });

  it('is asked for each minute once a load has failed, whoever has asked for it, until one succeeds', async () => {
    const pexaData = await signIn(session, 'anna@example.com');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    pexaData.initPeriodicCheckForMigration();
    const store = TestBed.inject(DataStore);
    const failed = vi.fn();
    store.loadFailed.subscribe(failed);
    const reloaded = vi.fn();
    TestBed.inject(CommonService).tenantReloaded.subscribe(reloaded);
    const load = vi.spyOn(store, 'refreshData');
    // Two failures are set: the load that the test asks for takes the first, and the first
    // repetition takes the second.
    const fault = { method: 'GET', path: 'operations=false', status: 500, times: 2 };
    await session.service.control('POST', 'faults', fault);
    // This load is not one of the timer's own, but its failure must shorten the wait to a minute
    // all the same.
    await expect(store.refreshData()).rejects.toThrow();
    // Checks the wait from both sides: half a minute before the time nothing may have been loaded,
    // and 30 seconds later exactly one load has begun. The calls counted before are cleared first.
    const expectLoadAfter = async (minutes: number) => {
      load.mockClear();
      // To wait for an answer takes some of the time.
      await vi.advanceTimersByTimeAsync((minutes - 0.5) * 60_000);
      expect(load).not.toHaveBeenCalled();
      await vi.advanceTimersByTimeAsync(30_000);
      expect(load).toHaveBeenCalledOnce();
    };
    await expectLoadAfter(1);
    await waitFor(() => expect(failed).toHaveBeenCalledTimes(2));
    await expectLoadAfter(1);
    await waitFor(() => expect(reloaded).toHaveBeenCalledOnce());
    // The second repetition has succeeded, so the next load is due after the usual 15 minutes
    // again.
    await expectLoadAfter(15);
  });
});
