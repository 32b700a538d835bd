/*
 * Runs moves between a partner's account and a customer's against a test service that can be told
 * to fail, delay or replace answers. Each test starts signed in at the partner's account 'fern'
 * with an empty log of requests. The tests compare two things: `where`, a picture of what a move
 * changes in the app, and `sent`, the requests in their order. A move that fails has to leave the
 * first as it was.
 */
import { TestBed } from '@angular/core/testing';
import { Refused } from '../reference/refused';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import { CommonService } from '../rules/common-service';
import { DataAccess } from '../tenant/data-access';
import { DataStore } from '../tenant/data-store';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { waitFor } from '../testing/wait-for';
import { AccountSwitch } from './account-switch';
import { HttpInterceptorAndTimeoutService } from './http-interceptor-and-timeout-service';
import { InflationConfigService } from './inflation-config-service';
import { PartnersService } from './partners-service';
import type { PexaData } from './pexa-data';
import { openSession, type OpenSession, signIn } from './testing/open-session';

let session: OpenSession;
let pexaData: PexaData;

beforeEach(async () => {
  // The release check asks this global which build is running. The default here is the current
  // build; the test of releases replaces it.
  vi.stubGlobal('PreviousReleaseBundleHelper', { isPreviousBundleImported: () => false });
  session = await openSession();
  pexaData = await signIn(session, 'paul@example.com');
  // `returnToPartner` leads to this account, so it has to be named before a way back can be tried.
  TestBed.inject(PartnersService).varTenantId = 'fern';
  // Drops the requests of the sign-in, so that `sent` begins with those of the test.
  await session.service.control('DELETE', 'requests');
});

// One test replaces the timers; they must not stay replaced for the next.
afterEach(() => void vi.useRealTimers());

const enter = (tenantId: string) => TestBed.inject(AccountSwitch).enterCustomer(tenantId);
/**
 * The path is only a part of the address, and the fault adds what happens to the request: a
 * status, a delay, another body or a lost connection.
 */
const fail = (path: string, fault: object) =>
  session.service.control('POST', 'faults', { method: 'GET', path, ...fault });
/**
 * Holds the account, the loaded tree, the server in use and the stored one, and the user.
 * Comparing two such pictures shows whether a move has left anything behind. The service's own
 * address is cut off, so that servers can be compared with plain paths.
 */
const where = () => ({
  tenant: pexaData.tenantId,
  tree: TestBed.inject(DataStore).tenant.id,
  server: TestBed.inject(InflationConfigService).tenantBaseUrl.replace(session.service.address, ''),
  storedServer: localStorage.getItem('tenantBaseUrl')!.replace(session.service.address, ''),
  userConfig: localStorage.getItem('userConfig'),
  firstName: TestBed.inject(LoggedInUserService).getFirstName(),
});
/** In their order, without those for files. */
const sent = async () => {
  // Queries are cut off, so the addresses can be compared with `ROAD`.
  const { requests } = await session.service.control<{ requests: { address: string }[] }>('GET', 'requests');
  return requests.map(({ address }) => address.replace(/\?.*/, ''));
};

/**
 * The requests of a complete move to a customer: address, version, redirect, user and tenant. The
 * first goes to the partner's server, the others to the customer's. The tests of failures take the
 * beginning of this list.
 */
const ROAD = [
  '/na/zpx-server/tenant/fjord/pod',
  '/eu/t/fjord/server/details',
  '/eu/t/fjord/zpx/redirect/fjord',
  '/eu/t/fjord/zpx/user',
  '/eu/t/fjord/api/running/tenants/tenant/fjord',
];
/**
 * What is sent after a failed move to bring the session back. It goes to the partner's server,
 * because the address is put back before the request.
 */
const BACK = '/na/t/fern/zpx/redirect/fern';

it('leads into the account of a customer on another server, and back', async () => {
  const atHome = where();
  // The partner's own account is still asked for something that doesn't come.
  await fail('version-info', { delay: 30_000 });
  // The expectation is set up before the move, so the rejection is already awaited when the move
  // gives the request up.
  const question = expect(TestBed.inject(DataAccess).get('system-services/version-info')).rejects.toThrow(
    RequestFailed,
  );
  // The request must have reached the service; otherwise nothing would be under way when the
  // session moves.
  await session.service.isAskedFor('version-info');
  await enter('fjord');
  await question;
  // The first request is the one for the version info above, which is not part of the move.
  expect((await sent()).slice(1)).toEqual(ROAD);
  expect(where()).toMatchObject({
    tenant: 'fjord',
    tree: 'fjord',
    server: '/eu/t/fjord/',
    storedServer: '/eu/t/fjord/',
  });
  await TestBed.inject(AccountSwitch).returnToPartner();
  expect(where()).toEqual(atHome);
});

it('leaves the next session alone', async () => {
  // Keeps the version's answer back, so that the session can end and another begin in the middle
  // of `enterCustomer`.
  let answer!: (details: { version: string }) => void;
  vi.spyOn(pexaData, 'getTPodVersionInfo').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const entered = expect(enter('fjord')).rejects.toThrow(SessionEnded);
  await waitFor(() => expect(pexaData.getTPodVersionInfo).toHaveBeenCalled());
  await TestBed.inject(HttpInterceptorAndTimeoutService).endSession();
  await signIn(session, 'anna@example.com');
  const atHome = where();
  // Only now can the move go on. It finds a different session from the one it began with and stops
  // with `SessionEnded`.
  answer({ version: '18.02b' });
  await entered;
  // The first value makes sure that the new session is in 'heron', the second that the late answer
  // has changed nothing in it.
  expect([atHome.tenant, where()]).toEqual(['heron', atHome]);
  // The redirect would have moved the new user's session on the server.
  expect(await sent()).not.toContain(ROAD[2]);
});

it('isn’t crossed by the load of every 15 minutes, and waits for nothing that hangs', async () => {
  await enter('fjord');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // 15 minutes are 15 × 60 × 1000 = 900,000 milliseconds.
  const passTime = () => vi.advanceTimersByTime(900_000);
  pexaData.initPeriodicCheckForMigration();
  const store = TestBed.inject(DataStore);
  const load = vi.spyOn(store, 'refreshData');
  // Two loads hang: the periodic one and the one started by hand below.
  await fail('operations=false', { delay: 30_000, times: 2 });
  await session.service.control('DELETE', 'requests');
  passTime();
  await waitFor(async () => expect(await sent()).toHaveLength(1));
  // Such as the one that begins where the user gives a change up.
  const another = expect(store.refreshData()).rejects.toThrow(RequestFailed);
  await waitFor(async () => expect(await sent()).toHaveLength(2));
  // Not awaited yet, so that the next 15 minutes can pass while the move is under way.
  const returned = TestBed.inject(AccountSwitch).returnToPartner();
  passTime();
  await returned;
  await another;
  // The periodic load, the one started by hand and the one of the move make three. The time that
  // passed during the move has added none.
  expect(load).toHaveBeenCalledTimes(3);
  expect(where().tree).toBe('fern');
  passTime();
  // After the move the periodic load goes on, now for the partner's account.
  expect(load).toHaveBeenCalledTimes(4);
});

it('lets the page ask anew where the way back fails', async () => {
  await enter('fjord');
  // Checks at the moment of the signal that the customer's account is already in place again,
  // since the page sends its new requests then.
  const reloaded = vi.fn(() => expect(where()).toMatchObject({ tenant: 'fjord', server: '/eu/t/fjord/' }));
  TestBed.inject(CommonService).tenantReloaded.subscribe(reloaded);
  await fail('redirect/fern', { status: 500 });
  await expect(TestBed.inject(AccountSwitch).returnToPartner()).rejects.toThrow();
  expect(reloaded).toHaveBeenCalledOnce();
});

// The number tells how many requests of `ROAD` are sent, the failing one included.
it.each([
  ['the address', 'fjord/pod', 1],
  ['the version', 'server/details', 2],
  ['the move', 'zpx/redirect/fjord', 3],
  ['the user', 'zpx/user', 4],
  ['the tenant', 'tenants/tenant/fjord', 5],
])('leaves the partner where he was when the request for %s fails', async (_, path, steps) => {
  const atHome = where();
  // Somebody else's record must not stay, either.
  const other = { 'first-name': 'Other', user_home_url: `${session.service.address}/na/t/fern` };
  // Each step fails once with an error status and once with a dropped connection, where the app
  // gets no answer to go by.
  for (const fault of [{ status: 500 }, { drop: true, apply: true }]) {
    // Only when the tenant fails has the user's record been replaced already. Another first name
    // makes it visible if that record is not put back.
    if (steps === 5) await fail('zpx/user', { body: other });
    await fail(path, fault);
    await expect(enter('fjord')).rejects.toThrow();
    expect(where()).toEqual(atHome);
    // The first two steps come before the move, so nothing has to be taken back: a failing version
    // gives two requests. A failing user gives four and then `BACK`.
    expect(await sent()).toEqual([...ROAD.slice(0, steps), ...(steps > 2 ? [BACK] : [])]);
    // The partner's account must still answer after the failure. The request comes after the
    // comparison, so as not to be counted in it.
    await TestBed.inject(DataAccess).get('system-services/version-info');
    await session.service.control('DELETE', 'requests');
  }
  // Two failures in a row must not stand in the way of a later move.
  await enter('fjord');
  expect(where().tree).toBe('fjord');
});

it('tells an account out of reach from a session that is over', async () => {
  // Both statuses make the app ask for the partner's own account again. That succeeds, so only the
  // customer's account was out of reach and the session goes on.
  for (const status of [401, 403]) {
    await fail('fjord/pod', { status });
    await expect(enter('fjord')).rejects.toThrow();
  }
  const timeouts = TestBed.inject(HttpInterceptorAndTimeoutService);
  expect(timeouts.isOver).toBe(false);
  // With the session expired, the partner's account refuses as well, and this second refusal ends
  // the session.
  await session.service.control('POST', 'expire', {});
  await expect(enter('fjord')).rejects.toThrow();
  expect(timeouts.isOver).toBe(true);
  await waitFor(() => expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']));
});

// The bodies break different checks. The first two cannot be read as an address; '/t/heron' does
// not end in '/t/fjord'; an empty object has no version.
it.each([
  ['no address', 'fjord/pod', '<p>Welcome to our Wi-Fi</p>'],
  ['nothing', 'fjord/pod', ''],
  ['an address without encryption', 'fjord/pod', 'http://other.example/t/fjord'],
  ['the address of another account', 'fjord/pod', 'https://other.example/t/heron'],
  ['no version', 'server/details', {}],
  ['no user', 'zpx/user', '<p>Welcome to our Wi-Fi</p>'],
  ['a user without a home', 'zpx/user', { username: 'paul@example.com' }],
])('goes nowhere with %s', async (_, path, body) => {
  const atHome = where();
  await fail(path, { type: 'text/plain', body });
  await expect(enter('fjord')).rejects.toThrow();
  expect(where()).toEqual(atHome);
});

// The two builds exclude each other: release 18.02 is refused by the current build and accepted by
// the previous one, while 18.02b is the other way round.
it.each([
  [false, '18.02', false],
  [false, '18.02b', true],
  [false, '18.03', true],
  [true, '18.02', true],
  [true, '18.02b', false],
])(
  'with the previous build: %s, a server of release %s lets the partner in: %s',
  async (isPrevious, version, isLetIn) => {
    vi.stubGlobal('PreviousReleaseBundleHelper', { isPreviousBundleImported: () => isPrevious });
    await fail('server/details', { body: { version } });
    const entered = enter('fjord');
    if (isLetIn) await entered;
    else await expect(entered).rejects.toEqual(new Refused('CUSTOMER_ACCOUNT_HAS_DIFFERENT_SERVER_VERSION'));
    // A partner who is let in sends the whole `ROAD`. A refusal comes after address and version,
    // before anything has been moved.
    expect(await sent()).toHaveLength(isLetIn ? 5 : 2);
  },
);
