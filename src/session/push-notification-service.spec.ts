/*
 * Drives the push service against a fake phone and a test server, and judges it by three traces:
 * the changes the server was asked for, the values in local storage, and what the phone was told
 * to do. `signIn` sets all of it up for a test and has to come before `requests`, which reads the
 * log of the session it opens. Faults are planted at the server just before the step they are to
 * hit. They show that an account counts as registered only once the server's state or, where that
 * can't be learnt, its answer confirms the endpoint.
 */
import { TestBed } from '@angular/core/testing';
import { PushMessages } from '../device/push-messages';
import { FakePhone } from '../device/testing/fake-phone';
import { MessageHandlingService } from '../messages/message-handling-service';
import { AppConstants } from '../reference/app-constants';
import { Settings } from '../reference/settings';
import { openTenant, type TenantSession } from '../tenant/testing/tenant-session';
import { waitFor } from '../testing/wait-for';
import { InflationConfigService } from './inflation-config-service';
import { PexaData } from './pexa-data';
import { PushNotificationService } from './push-notification-service';

const { IS_PUSH_NOTIFICATIONS_ENABLED, REGISTRATION_ID } = AppConstants.LOCAL_STORAGE_KEYS;

describe('push notifications', () => {
  let phone: FakePhone;
  let session: TenantSession;
  let service: PushNotificationService;
  const messages = { shouldShowPopups: true, showPopup: vi.fn<MessageHandlingService['showPopup']>() };

  // The service reads from local storage whether pushes are wanted as soon as it is created, so a
  // test that needs something stored puts it there before this call.
  async function signIn(platform: 'android' | 'ios' = 'android'): Promise<void> {
    phone = new FakePhone(platform);
    TestBed.configureTestingModule({
      providers: [
        phone.providers,
        { provide: Settings, useValue: { analyticsUrl: '', servers: {} } },
        { provide: MessageHandlingService, useValue: messages },
        { provide: PexaData, useValue: { tenantId: 'heron' } },
      ],
    });
    session = await openTenant('anna@example.com', 'heron');
    TestBed.inject(InflationConfigService).setTenantBaseUrl(`${session.service.address}/na/t/heron/`);
    service = TestBed.inject(PushNotificationService);
  }

  /** What this phone stores: its token, and whether the user wants pushes. */
  const stored = () => [REGISTRATION_ID, IS_PUSH_NOTIFICATIONS_ENABLED].map((key) => localStorage.getItem(key));

  /** The changes of endpoints since the sign-in, and what the service answered. */
  async function requests(): Promise<string[]> {
    type Log = { requests: { method: string; address: string; status: number }[] };
    const log = await session.service.control<Log>('GET', 'requests?path=notification-endpoints');
    // After each change the service asks with a GET whether the endpoint is there. Those are left
    // out, so that one registration is one entry.
    return log.requests
      .filter(({ method }) => method !== 'GET')
      .map(({ method, address, status }) => `${method} ${address.split('account-information/')[1]} ${status}`);
  }

  beforeEach(() => localStorage.clear());

  it.each([
    ['android', 'GCM'],
    ['ios', 'APNS'],
  ] as const)('get and lose an endpoint on %s', async (platform, name) => {
    await signIn(platform);
    expect(service.isEnabled).toBe(true);
    await service.init();
    expect(stored()).toEqual(['push-token', 'true']);
    // Token and account are stored by now, so this turns the messages on again without a second
    // POST.
    await service.init();
    const created = 'POST notification-endpoints 201';
    expect(await requests()).toEqual([created]);

    await service.unregisterForSns(true);
    expect(await requests()).toEqual([
      created,
      `DELETE notification-endpoints/mobile-push/push-token,pexa,${name},device-1 204`,
    ]);
    expect(stored()).toEqual([null, 'false']);
    expect(service.isEnabled).toBe(false);
    expect(phone.asked).toEqual(['unregister from pushes']);

    // Neither a token nor a registration is left, so this returns before it turns to the phone or
    // the server.
    await service.unregisterForSns(true);
    expect(phone.asked).toHaveLength(1);
  });

  it('leave everything as it was when phone or server refuse', async () => {
    await signIn();
    phone.pushToken = undefined;
    await expect(service.init()).rejects.toThrow('refused');
    phone.pushToken = 'push-token';
    const errors = { error: [{ 'error-message': 'not now' }] };
    const page = '<html><title>Sign in to the hotel’s Wi-Fi</title></html>';
    // A plain refusal, an error document and a foreign page. The last two come with status 200,
    // and the service itself makes errors of them, so the status of each fault is also that of the
    // rejection.
    for (const fault of [{ status: 403 }, { status: 200, body: { errors } }, { status: 200, body: page }]) {
      await session.service.control('POST', 'faults', { method: 'POST', path: 'endpoints$', ...fault });
      await expect(service.init()).rejects.toMatchObject({ status: fault.status });
      expect(stored()).toEqual([null, null]);
    }
  });

  it('are off after the end of a session, and an endpoint that is left there serves again', async () => {
    await signIn();
    await service.init();
    await session.service.control('POST', 'faults', { method: 'DELETE', path: 'mobile-push', status: 500 });
    await expect(service.unregisterForSns(true)).rejects.toMatchObject({ status: 500 });
    expect(stored()).toEqual([null, 'false']);
    await service.init();
    // The server refuses because the endpoint is still there, but the GET that follows finds it,
    // and that counts as success.
    expect(await requests()).toContain('POST notification-endpoints 400');
    expect(stored()).toEqual(['push-token', 'true']);
  });

  it('stay off when the phone was still being registered at the end of a session, and can’t be removed', async () => {
    await signIn();
    await session.service.control('POST', 'faults', { method: 'DELETE', path: 'mobile-push', status: 500 });
    await session.service.control('POST', 'faults', { method: 'POST', path: 'endpoints$', delay: 300 });
    // The expectation is attached before the session ends, so the rejection meets a handler
    // whenever it comes.
    const registered = expect(service.init()).rejects.toThrow('forget the token');
    // The POST has to be under way: no token is stored yet, and only the pending `registration`
    // makes `unregisterForSns` act.
    await waitFor(async () => expect(await requests()).not.toEqual([]));
    // Waits for the phone alone, so the failing DELETE doesn't reject here.
    await service.unregisterForSns();
    await registered;
    expect(phone.asked).toEqual(['unregister from pushes']);
    expect(stored()).toEqual([null, 'false']);
  });

  it.each(['unregisterForSns', 'forgetFormerUser'] as const)(
    'are as they were when the phone gives its token only after `%s`',
    async (end) => {
      await signIn();
      let answer!: (token: string) => void;
      const token = new Promise<string>((resolve) => (answer = resolve));
      vi.spyOn(TestBed.inject(PushMessages), 'register').mockReturnValueOnce(token);
      const registered = expect(service.init()).rejects.toThrow('forget the token');
      // Who logs out needn't wait for it.
      expect(service.registration).toBeUndefined();
      // With nothing stored and no endpoint asked for, there is nothing to take back. This merely
      // aborts the signal, which `register` checks when the token arrives, before any POST.
      await service[end]();
      answer('push-token');
      await registered;
      expect(await requests()).toEqual([]);
      expect(stored()).toEqual([null, null]);
    },
  );

  // The last column says whether the service can find out that the change was made. In the fourth
  // row the GET after the lost answer tells it. In the fifth that GET gets lost as well, so the
  // call rejects although the change was made.
  it.each([
    ['fails', { status: 500 }, false],
    ['is refused', { body: { errors: { error: [{ 'error-message': 'not now' }] } } }, false],
    ['is answered by nothing, and not made', { body: '' }, false],
    ['gets lost with its answer', { drop: true, apply: true }, true],
    ['gets lost with the connection', { drop: true, apply: true, method: '*', times: 2 }, false],
  ])('are as they were, or as the user wants them, when the change %s: the next try finishes it', async (...row) => {
    const [, fault, isKnownToBeDone] = row;
    await signIn();
    const isRegistered = async () => {
      const { accountInformation } = await session.store.refreshData();
      return accountInformation.notificationEndpoints.mobilePush.length === 1;
    };
    // The order matters: the DELETE needs the endpoint that the first round leaves behind.
    const changes = [
      ['POST', true, () => service.init()],
      ['DELETE', false, () => service.turnOff()],
    ] as const;
    for (const [method, isWanted, change] of changes) {
      await session.service.control('POST', 'faults', { method, path: 'notification-endpoints', ...fault });
      const [outcome] = await Promise.allSettled([change()]);
      expect(outcome.status).toBe(isKnownToBeDone ? 'fulfilled' : 'rejected');
      // A change that isn't known to be done leaves the former state: after such a POST `isOn` is
      // false, after such a DELETE it is still true.
      expect(service.isOn).toBe(isKnownToBeDone === isWanted);
      // In the fifth row this repeats what the server has already done. Its refusal doesn't
      // matter, as the GET then shows the wanted state.
      await change();
      expect(service.isOn).toBe(isWanted);
      expect(await isRegistered()).toBe(isWanted);
    }
  });

  it('of a former user end with another one’s sign-in, who gets an endpoint of his own', async () => {
    localStorage.setItem(REGISTRATION_ID, 'token-of-the-former-user');
    await signIn();
    // Clears the phone and local storage but sends no DELETE, which is why the log below holds
    // nothing but the new POST.
    await service.forgetFormerUser();
    expect(phone.asked).toEqual(['unregister from pushes']);
    await service.init();
    expect(await requests()).toEqual(['POST notification-endpoints 201']);
    expect(stored()).toEqual(['push-token', 'true']);
  });

  it('are on in each account that knows the phone, and in no other', async () => {
    await signIn();
    await service.init();
    const pexaData = TestBed.inject(PexaData);
    pexaData.tenantId = 'fjord';
    expect(service.isOn).toBe(false);
    // The endpoint's address is built from this base and the tenant's id, so both have to change
    // together.
    TestBed.inject(InflationConfigService).setTenantBaseUrl(`${session.service.address}/eu/t/fjord/`);
    await service.init();
    expect(service.isOn).toBe(true);
    // The second registration had the same token, so "fjord" was added to the list and "heron"
    // stayed in it.
    pexaData.tenantId = 'heron';
    expect(service.isOn).toBe(true);
  });

  it('show one popup at a time, however often the user signed in', async () => {
    await signIn();
    await service.init();
    await service.init();
    let close = (): void => undefined;
    messages.showPopup.mockImplementation(() => new Promise((resolve) => (close = () => resolve(undefined))));
    phone.push('AP offline');
    // Dropped, not queued: the first popup is still open.
    phone.push('AP online');
    expect(messages.showPopup.mock.calls).toEqual([[{ body: { plain: 'AP offline' }, title: 'NOTIFICATION' }]]);
    close();
    // The mark of an open popup falls in a microtask after the promise has resolved. A timer runs
    // later than that.
    await new Promise((resolve) => setTimeout(resolve));

    messages.shouldShowPopups = false;
    // This must not leave the mark of an open popup behind, or the next push would be lost, too.
    phone.push('Kept away');
    messages.shouldShowPopups = true;
    phone.push('AP offline again');
    expect(messages.showPopup.mock.calls.slice(1)).toEqual([
      [{ body: { plain: 'AP offline again' }, title: 'NOTIFICATION' }],
    ]);
  });
});
