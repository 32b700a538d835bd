/*
 * Puts a NetworkDraft, new or read from a stored network, through SubmitChain and checks what the
 * simulated service receives and keeps. Tests of new networks look at the recorded PATCH body.
 * Tests of stored ones build an EditedNetwork, change its draft, and then compare either what the
 * service holds or what the draft and its stored counterpart contain. Each test opens a tenant
 * first, because the later steps work on that session. Faults are planted through service.control
 * ahead of the requests they shall hit, so their place among the steps matters.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { WlanGuestModel } from '../../models/wlan-guest-model';
import { base64In } from '../../reference/base64-in';
import { NetworkType } from '../../reference/network-type';
import { TimeDuration } from '../../reference/time-duration';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { openTenant } from '../../tenant/testing/tenant-session';
import { waitFor } from '../../testing/wait-for';
import type { AaaServers } from './aaa-servers';
import { EditedNetwork } from './edited-network';
import { saveLockoutPeriod } from './guest-connection';
import { NetworkDraft } from './network-draft';
import { guestPortalOf } from './portal-document';
import { DEFAULT_PICTURES } from './portal-page';
import { SubmitChain } from './submit-chain';

interface Body {
  tenant: {
    services: {
      'wlan-service': Record<string, unknown>[];
      'auxiliary-access-services'?: { 'guest-access-portal-service': Record<string, unknown>[] };
    };
    'network-profiles': { 'access-network-profile': Record<string, unknown>[] };
  };
}

/**
 * Submits a new network and picks its records out of the first PATCH request. SubmitChain gets no
 * EditedNetwork here, so nothing stored takes part. The portal is undefined where the body has no
 * auxiliary services.
 */
async function sentFor(enter: (draft: NetworkDraft) => void) {
  const { service } = await openTenant('anna@example.com', 'heron');
  const draft = new NetworkDraft();
  // Set before the callback runs, since setNetworkSsidHandler copies the name as it is at that
  // moment.
  draft.names.selectedNetworkName = 'Garden';
  enter(draft);
  await TestBed.runInInjectionContext(() => new SubmitChain(draft)).submit(() => undefined);
  const { requests } = await service.control<{ requests: { body: Body }[] }>('GET', 'requests?method=PATCH');
  const { 'network-profiles': profiles, services } = requests[0]!.body.tenant;
  return {
    wlanService: services['wlan-service'][0]!,
    profile: profiles['access-network-profile'][0]!,
    portal: services['auxiliary-access-services']?.['guest-access-portal-service'][0],
  };
}

/**
 * 26 hexadecimal digits, the length a WEP key of 104 bits needs: 26 times 4 bits.
 */
const hexKey = '0123456789abcdef0123456789';

// Each row has a title, what the user enters, and the fields expected in the body. An expected
// undefined means that the field must not be sent.
it.each<[string, (draft: NetworkDraft) => void, Record<string, unknown>]>([
  [
    'an open network',
    (draft) => (draft.selectedNetworkType = NetworkType.Open),
    {
      ssid: 'Garden',
      'wlan-type': 'public',
      'wlan-security': 'Open',
      'advanced-customization': { 'client-isolation': 1, 'hide-ssid': false, 'max-clients-onWlan-perRadio': 100 },
    },
  ],
  [
    'a WPA network with an SSID of its own',
    ({ names, preSharedKey }) => {
      // Has to come before the SSID is set: it turns isSsidSameAsName off and copies the name, so
      // the other way round Garden would overwrite Roses.
      names.setNetworkSsidHandler();
      names.selectedNetworkSsid = 'Roses';
      // The type isn't set in this row, because a draft begins as NetworkType.PreSharedKey.
      Object.assign(preSharedKey, { selectedPassphrase: 'green-gate-7', selectedProtocolType: 'WPA-Personal' });
    },
    {
      ssid: 'Roses',
      'wlan-type': 'private',
      'wlan-security': 'WPA-Personal',
      'psk-passphrase': 'green-gate-7',
      'wep-key-104': undefined,
      'advanced-customization': { 'client-isolation': 0 },
    },
  ],
  [
    'a WEP network',
    ({ preSharedKey }) => Object.assign(preSharedKey, { selectedPassphrase: hexKey, selectedProtocolType: 'WEP' }),
    { 'wlan-security': 'WEP', 'wep-key-104': hexKey, 'psk-passphrase': undefined },
  ],
  [
    'an enterprise network',
    (draft) => {
      draft.selectedNetworkType = NetworkType.AAAServer;
      const server = { ipAddress: '10.9.0.1', sharedSecret: 'oak' };
      Object.assign(draft.servers.authRadiusServerConfig.priRadiusServer, server);
    },
    { 'wlan-type': 'private', 'wlan-security': 'WPA2-Enterprise', 'psk-passphrase': undefined },
  ],
])('%s is sent as its kind asks for', async (_, enter, expected) => {
  const { profile, wlanService } = await sentFor(enter);
  // The key ends in three characters that differ from run to run, so a pattern stands in for it.
  const key = expect.stringMatching(/^Garden_\w{3}$/) as unknown;
  const common = { name: key, 'display-name': 'Garden', enabled: true, vlanId: 1, 'captive-portal': undefined };
  // toMatchObject fails where an expected undefined meets a missing key. These names are therefore
  // laid out as undefined first; a value that was really sent replaces its undefined and fails the
  // comparison.
  const absent = Object.fromEntries(
    ['captive-portal', 'psk-passphrase', 'wep-key-104'].map((name) => [name, undefined]),
  );
  expect({ ...absent, ...wlanService }).toMatchObject({ ...common, ...expected });
  // The profile carries the same key twice, as its own name and as its reference to the WLAN.
  expect(profile).toMatchObject({ name: wlanService['name'], 'access-service-ref': wlanService['name'] });
});

// Each row gives the entry, then what is expected in the captive portal of the WLAN, then what is
// expected of the portal service.
it.each<[string, (draft: NetworkDraft) => void, captivePortal: object, portal: Record<string, unknown>]>([
  [
    'click-through with a lockout',
    (draft) => {
      draft.selectedNetworkType = NetworkType.ClickThrough;
      // The lockout is sent in minutes: 2 hours become a reauthorization-delay of 120.
      saveLockoutPeriod(draft, { time: 2, type: TimeDuration.HOURS });
      Object.assign(draft.login, { isRedirected: true, redirectUrl: 'https://www.example.com' });
      Object.assign(draft.page, { webPortalLanguageCode: 'de', welcomeText: 'Hello', termsAndConditions: 'Be kind' });
    },
    { 'start-page': 'https://www.example.com', 'cp-reauthentication-interval': '1440', 'session-timeout': '1440' },
    {
      type: 'anonymous',
      'self-service-enabled': true,
      'sponsored-guest-access-enabled': false,
      'max-devices-per-user': '1',
      'reauthorization-delay': 120,
      'webpage-package': {
        'language-code': 'de',
        'welcome-message': 'Hello',
        'terms-and-conditions': { content: 'Be kind' },
      },
    },
  ],
  [
    'self sign-in with SMS and an app of its own',
    (draft) => {
      draft.selectedNetworkType = NetworkType.CaptivePortal;
      draft.switchSignInMethod('SMS_REGISTRATION');
      // These two calls switch methods off. Arrays in toMatchObject must agree in length, and the
      // expected list has just google and twitter.
      draft.switchSignInMethod('FACEBOOK');
      draft.switchSignInMethod('LINKEDIN');
      // The duration is sent in hours: 2 days become 48.
      draft.login.methods.passwordExpire = { time: 2, type: TimeDuration.DAYS };
      // An app of the tenant's own changes the source to tenant and adds the credentials. The
      // blanks around the ID are dropped, so ' 44 ' is sent as '44'.
      Object.assign(draft.login.methods.guestLoginApps.TWITTER, { isOwnAPP: true, appId: ' 44 ', secret: '12345678' });
      draft.connection.maxDevicesPerUser = 3;
    },
    { 'start-page': '', 'cp-reauthentication-interval': '240', 'grace-period': '60' },
    {
      type: 'guest-defined-credential',
      'max-devices-per-user': '3',
      'enable-sms-login': true,
      'credential-duration': 48,
      'external-identity-provider': [
        { name: 'google', source: 'vantel' },
        {
          name: 'twitter',
          source: 'tenant',
          'oauth-authentication-service': { 'app-id': '44', secret: '12345678' },
        },
      ],
    },
  ],
  [
    'host approval',
    (draft) => {
      draft.selectedNetworkType = NetworkType.GuestSelfSignup;
      // Four entries become two, because domains that differ only in case count as one. The first
      // place and the last spelling win, which gives Example.com before test.org.
      draft.login.hosts.allowedDomainForHost = 'example.com, test.org, Example.com,test.org';
      draft.login.hosts.passwordExpirationOptions = ['4', '720'];
    },
    {},
    {
      type: 'host-confirmation',
      'self-service-enabled': true,
      'host-domain': ['Example.com', 'test.org'],
      'duration-choice': ['4', '720'],
    },
  ],
  [
    'guest passes',
    (draft) => (draft.selectedNetworkType = NetworkType.ManagedGuest),
    {},
    { type: undefined, 'self-service-enabled': false },
  ],
])('a portal for %s is sent as its kind asks for', async (_, enter, captivePortal, expected) => {
  const { portal, profile, wlanService } = await sentFor(enter);
  // Portals that have a type belong to public networks, while guest passes have none and are
  // private-guest. The bypass flag isn't entered in the draft; it comes from the records with
  // which a new network begins.
  expect(wlanService).toMatchObject({
    'wlan-type': expected['type'] ? 'public' : 'private-guest',
    'wlan-security': 'Open-CaptivePortal',
    'bypassCP-using-macAddress-authentication': true,
    'captive-portal': captivePortal,
    'advanced-customization': { 'client-isolation': 1 },
  });
  // The undefined type is a default for guest passes, whose portal has no such key; without it the
  // comparison would fail on the missing key.
  expect({ type: undefined, ...portal }).toMatchObject({ name: wlanService['name'], 'ui-name': 'Garden', ...expected });
  expect(portal).not.toHaveProperty('identity-provider-ref');
  // Checked by presence and not by value, so that a key sent with an empty value is noticed, too.
  expect('max-devices-per-user' in portal!).toBe(expected['type'] !== undefined);
  expect('credential-duration' in portal!).toBe('credential-duration' in expected);
  expect(profile).toMatchObject({
    'auxiliary-access-service': { 'guest-access-portal-service-ref': wlanService['name'] },
  });
});

// One stored network for each type, and a second one with a pre-shared key. Saving without a
// change must not alter anything the service holds, including fields the wizard doesn't show.
it.each([
  ['Staff_n01', NetworkType.PreSharedKey],
  ['Old_Scanner_n13', NetworkType.PreSharedKey],
  ['Welcome_Test_n04', NetworkType.Open],
  ['Back_Office_n02', NetworkType.AAAServer],
  ['Free_Wi-Fi_n05', NetworkType.ClickThrough],
  ['Guest_Sign-In_n06', NetworkType.CaptivePortal],
  ['Visitors_n07', NetworkType.GuestSelfSignup],
  ['Day_Pass_n08', NetworkType.ManagedGuest],
])('%s is as it was after it was opened and saved', async (networkId, type) => {
  const { ask } = await openTenant('anna@example.com', 'heron');
  // A function, because the service has to be asked anew after saving. The second request is for
  // the passphrases in clear, so that a lost or changed one shows up in the comparison.
  const held = () =>
    Promise.all([
      ask('api/running/tenants/tenant/heron?deep&operations=false&with-defaults'),
      ask('api/operational/tenants/tenant/heron/services/wlan-service//?select=psk-passphrase-clear(name)'),
    ]);
  const before = await held();
  // The chain gets the same EditedNetwork whose draft it submits, and so can tell what the user
  // changed from what is stored.
  const { chain, network } = TestBed.runInInjectionContext(() => {
    const edited = new EditedNetwork(networkId, type);
    return { chain: new SubmitChain(edited.draft, edited), network: edited };
  });
  // Awaited before submitting, so this test covers drafts that already have their secrets. A
  // passphrase that couldn't be read has a test of its own below.
  await network.fetchSecrets();
  await chain.submit(() => undefined);
  expect(saysTheSame(await held(), before)).toBe(true);
});

// Entered lists are trimmed and freed of repetitions, but values that are stored that way must
// come back unchanged as long as the user leaves them alone.
it.each([
  [NetworkType.CaptivePortal, 'externalIdentityProvider'],
  [NetworkType.GuestSelfSignup, 'hostDomain'],
] as const)('%s keeps blanks and repetitions that are stored', async (type, list) => {
  const { store } = await openTenant('anna@example.com', 'heron');
  const portals = store.tenant.services.auxiliaryAccessServices.guestAccessPortalService;
  const oauthAuthenticationService = { appId: ' 44 ', secret: '12345678' };
  const stored = {
    externalIdentityProvider: [{ name: 'google', source: 'tenant', oauthAuthenticationService }],
    hostDomain: ['example.com', ' example.com'],
  };
  // Written into the store before the EditedNetwork is made, which takes its draft from there.
  // Both lists are set, and each row looks at the one that belongs to its type.
  Object.assign(portals.byId('Visitors_n07')!, stored);
  const { draft } = TestBed.runInInjectionContext(() => new EditedNetwork('Visitors_n07', type));
  // The base is a record from create() and not the stored one, so the list can only have come
  // through the draft.
  expect(guestPortalOf(draft, 'Visitors_n07', portals.create())[list]).toEqual(stored[list]);
});

it('asks again for the secrets of RADIUS servers that the service didn’t tell', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  // Makes the first reading of the authentication secrets fail. The second call below gets through
  // without the fault being cleared.
  await service.control('POST', 'faults', { method: 'GET', path: 'authentication.*secret-clear', status: 500 });
  const edited = TestBed.runInInjectionContext(() => new EditedNetwork('Back_Office_n02', NetworkType.AAAServer));
  const { priRadiusServer } = edited.draft.servers.authRadiusServerConfig;
  await expect(edited.fetchSecrets()).rejects.toMatchObject({ status: 500 });
  // Typed between the two calls: a secret that arrives later must fill gaps, not replace what the
  // user has entered.
  priRadiusServer.sharedSecret = 'typed meanwhile';
  await edited.fetchSecrets();
  expect(priRadiusServer.sharedSecret).toBe('typed meanwhile');
  expect(edited.draft.servers.accounting!.priRadiusServer.sharedSecret).toBe('acct-key');
});

// Each row changes the servers after the network was opened and before its secrets arrive. The
// expected secrets are those of the primary, the secondary and the accounting server, in this
// order.
it.each<[string, (servers: AaaServers) => void, secrets: string[]]>([
  ['those that stand', () => undefined, ['main-key-1', 'main-key-2', 'acct-key']],
  [
    'none that was removed',
    (servers) => {
      // A removed server must not get its secret back from a late answer, so two of the three stay
      // empty.
      servers.authRadiusServerConfig.removeSecondaryServer();
      servers.turnAccountingOff();
    },
    ['main-key-1', '', ''],
  ],
  [
    'no other one',
    (servers) => {
      // With another address this is another server, to which main-key-1 doesn't belong.
      // Accounting that is turned off and on again begins with an empty address, so acct-key
      // doesn't fit there either.
      servers.authRadiusServerConfig.priRadiusServer.ipAddress = '10.9.0.1';
      servers.turnAccountingOff();
      servers.isAccountingServerEnabled = true;
    },
    ['', 'main-key-2', ''],
  ],
])('fills the secrets of RADIUS servers that come late into %s', async (_, enter, expected) => {
  await openTenant('anna@example.com', 'heron');
  const edited = TestBed.runInInjectionContext(() => new EditedNetwork('Back_Office_n02', NetworkType.AAAServer));
  enter(edited.draft.servers);
  await edited.fetchSecrets();
  const secretsOf = ({ servers: { accRadiusServerConfig, authRadiusServerConfig } }: NetworkDraft) =>
    [
      authRadiusServerConfig.priRadiusServer,
      authRadiusServerConfig.secRadiusServer,
      accRadiusServerConfig.priRadiusServer,
    ].map(({ sharedSecret }) => sharedSecret);
  expect(secretsOf(edited.draft)).toEqual(expected);
  // The stored side gets all secrets whatever the user did, as it has to reflect what the service
  // holds.
  expect(secretsOf(edited.stored)).toEqual(['main-key-1', 'main-key-2', 'acct-key']);
});

it('leaves a passphrase out that the service didn’t tell', async () => {
  const { ask, service } = await openTenant('anna@example.com', 'heron');
  await service.control('POST', 'faults', { method: 'GET', path: 'psk-passphrase-clear', status: 500 });
  const edited = TestBed.runInInjectionContext(() => new EditedNetwork('Staff_n01', NetworkType.PreSharedKey));
  // Resolves in spite of the fault, unlike the reading of RADIUS secrets, which rejects. The draft
  // is left without a passphrase.
  await edited.fetchSecrets();
  // Gives the submission a change to send that has nothing to do with the passphrase.
  edited.draft.names.selectedNetworkDesc = 'Tills';
  const chain = TestBed.runInInjectionContext(() => new SubmitChain(edited.draft, edited));
  await chain.submit(() => undefined);
  const secrets = await ask(
    'api/operational/tenants/tenant/heron/services/wlan-service//?select=psk-passphrase-clear(name)',
  );
  // securityOf leaves an empty passphrase out of the body, and the service keeps what isn't sent.
  // An empty text sent in its place would have cost the network its passphrase.
  expect(JSON.stringify(secrets)).toContain('blue-kettle-42');
});

describe('the pictures of a portal', () => {
  const PICTURES = ['logoImageSrc', 'bannerImageSrc'] as const;
  const NEW_PICTURE = 'data:image/jpeg;base64,/9j/AAAA';
  const inContext = <Made>(make: () => Made) => TestBed.runInInjectionContext(make);

  /** Free Wi-Fi has a logo. Here it has an advert, too. */
  async function openPortal(fault?: object) {
    const { ask, service, store } = await openTenant('anna@example.com', 'heron');
    // A function, because inject works only while an injection context is active.
    const page = () => inject(WlanGuestModel).getWebpagePackage('Free_Wi-Fi_n05')!;
    const image = { name: 'sea', data: base64In(NEW_PICTURE) };
    await inContext(page).topImage.upload({ topImage: { name: 'sea', topImage: [image] } });
    // The store has to learn of the uploaded advert before the EditedNetwork is made from it.
    await store.refreshData();
    // Planted after the upload and the refresh, but before the network is opened, so that it hits
    // the reading of the pictures for the draft.
    if (fault) await service.control('POST', 'faults', { method: 'GET', path: 'select=(logo|top-)', ...fault });
    const edited = inContext(() => new EditedNetwork('Free_Wi-Fi_n05', NetworkType.ClickThrough));
    const chain = inContext(() => new SubmitChain(edited.draft, edited));
    return {
      edited,
      service,
      // Hands over the stored picture each time, so that a second call can bring back what the
      // first one took away.
      switchAll: () =>
        PICTURES.forEach((picture) => edited.draft.page.switchPicture(picture, edited.stored.page[picture])),
      // Saves with one and the same chain, so a second call goes on from whatever the first one
      // achieved before it failed.
      save: () => chain.submit(() => undefined),
      held: async () => {
        const tenant = JSON.stringify(await ask('api/running/tenants/tenant/heron?deep'));
        // Searches the raw JSON, so the texts depend on the order of the keys. The answers stand
        // in the order of PICTURES: logo, then advert.
        return ['"logo":{"name":"Free_Wi-Fi_n05"}', '"top-image":[{"name":"sea"'].map((text) => tenant.includes(text));
      },
    };
  }

  // Two failures, one for the reading of each picture.
  const failure = { status: 500, times: 2 };
  // The columns are the title, how often both pictures are switched, whether the service shall
  // hold them afterwards, and the fault.
  it.each([
    ['stay when they are left alone', 0, true, failure],
    ['go when they are switched off', 1, false, failure],
    ['stay when they are switched off and on again', 2, true, failure],
    ['stay when they were on screen before that', 2, true, undefined],
  ])('%s', async (_, taps, areHeld, fault) => {
    const { edited, held, save, service, switchAll } = await openPortal(fault);
    const { page } = edited.draft;
    // Both count as present even if their reading fails. Otherwise a failed download would look
    // like a picture the user had removed.
    expect(PICTURES.map((picture) => Boolean(page[picture]))).toEqual([true, true]);
    // Without a fault the test waits for the real addresses, so that the switching starts from
    // pictures that have arrived.
    if (!fault) await waitFor(() => PICTURES.forEach((picture) => expect(page[picture]).toMatch(/^http/)));
    for (let tap = 0; tap < taps; tap++) switchAll();
    await save();
    // No unused faults means that both failures took place; without this check the rows could pass
    // without testing them.
    expect(await service.control('DELETE', 'faults')).toEqual({ unused: [] });
    expect(await held()).toEqual([areHeld, areHeld]);
    // Opened afresh, to see that the app's own store agrees with the service after saving.
    const { stored } = inContext(() => new EditedNetwork('Free_Wi-Fi_n05', NetworkType.ClickThrough));
    expect(PICTURES.map((picture) => Boolean(stored.page[picture]))).toEqual([areHeld, areHeld]);
  });

  it('stay when their deletion has failed, and the user has switched them on again', async () => {
    const { held, save, service, switchAll } = await openPortal({ status: 500, times: 2 });
    switchAll();
    // The first save fails while deleting the logo. The second one then has to bring about the
    // opposite of what the first began.
    await service.control('POST', 'faults', { method: 'POST', path: 'logo/delete', status: 500 });
    await expect(save()).rejects.toThrow();
    switchAll();
    await save();
    expect(await held()).toEqual([true, true]);
  });

  it('go when they have arrived, their answers lost, and the user wants none any more', async () => {
    const { edited, held, save, service } = await openPortal({ status: 500, times: 2 });
    const { page } = edited.draft;
    page.logoImageSrc = NEW_PICTURE;
    // The upload is carried out but its answer is dropped, so the chain sees a failure although
    // the service has the new logo.
    await service.control('POST', 'faults', { method: 'POST', path: 'logo/upload', drop: true, apply: true });
    await expect(save()).rejects.toThrow();
    // The default picture means no logo of one's own. The next save must delete one whose arrival
    // was never confirmed, and leave the advert alone.
    page.logoImageSrc = DEFAULT_PICTURES.logoImageSrc;
    await save();
    expect(await held()).toEqual([false, true]);
  });

  it('come late where they are still wanted, and nothing else was sent meanwhile', async () => {
    const { edited, switchAll } = await openPortal();
    const { draft, stored } = edited;
    switchAll();
    // Switched on again without a stored picture at hand, so the banner depends on the answer
    // still to come. The logo stays off.
    draft.page.switchPicture('bannerImageSrc');
    // Acts as if a new logo had been sent in the meantime; the late answer with the old one must
    // not replace it.
    stored.page.logoImageSrc = NEW_PICTURE;
    await waitFor(() => expect(stored.page.bannerImageSrc).toMatch(/^http/));
    expect(draft.page).toMatchObject({ logoImageSrc: '', bannerImageSrc: stored.page.bannerImageSrc });
    expect(stored.page.logoImageSrc).toBe(NEW_PICTURE);
  });
});
