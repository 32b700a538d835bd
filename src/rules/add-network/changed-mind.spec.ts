/*
 * Runs the wizard against a service that can be told to fail, and checks that a network ends up as
 * it was chosen last, whatever earlier tries left behind. An undisturbed run, or the state before
 * an edit, gives the expected records; a disturbed run is submitted again and compared with them.
 * A request either fails with a status or is carried out while its answer gets lost, so that the
 * client can't tell what happened. Where one test opens several wizards, TestBed is reset in
 * between.
 */
import { TestBed } from '@angular/core/testing';
import { NetworkType } from '../../reference/network-type';
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { NetworkDraft } from './network-draft';
import { openWizard, type WizardOfTest } from './testing/open-wizard';

/**
 * One way to fill in the wizard. Two kinds may share a type, as passphrase and WEP key do: then
 * only the entered values tell them apart. Without enter, the defaults of the type are enough.
 */
interface Kind {
  type: NetworkType;
  enter?: (draft: NetworkDraft) => void;
}

/** Pictures by their first bytes. */
const LOGO = 'data:image/jpeg;base64,/9j/AAAA';
/**
 * Begins like the logo and goes on differently, so that a mix-up of the two would show.
 */
const BANNER = 'data:image/jpeg;base64,/9j/BBBB';

/** Each with what networks of other kinds don't have. */
const kinds: Record<string, Kind> = {
  'with a passphrase': {
    type: NetworkType.PreSharedKey,
    enter: ({ preSharedKey }) => {
      Object.assign(preSharedKey, { selectedProtocolType: 'WPA2-Personal', selectedPassphrase: 'green-gate-7' });
    },
  },
  'with a WEP key': {
    type: NetworkType.PreSharedKey,
    // The 26 hexadecimal digits make 104 bits, the length of the longer common WEP key.
    enter: ({ preSharedKey }) => {
      Object.assign(preSharedKey, { selectedProtocolType: 'WEP', selectedPassphrase: '0123456789abcdef0123456789' });
    },
  },
  'with servers of its own': {
    type: NetworkType.AAAServer,
    // Both servers have their own address and secret, so one can't pass for the other in the
    // comparison.
    enter: ({ servers }) => {
      Object.assign(servers.authRadiusServerConfig.priRadiusServer, { ipAddress: '10.9.0.1', sharedSecret: 'oak' });
      servers.isAccountingServerEnabled = true;
      Object.assign(servers.accRadiusServerConfig.priRadiusServer, { ipAddress: '10.9.0.3', sharedSecret: 'ash' });
    },
  },
  'with a server that was there': {
    type: NetworkType.AAAServer,
    // This kind has authentication alone. After a kind with accounting, nothing of that may
    // remain.
    enter: ({ servers }) => {
      servers.turnAccountingOff();
      const server = { ipAddress: '10.20.0.30', sharedSecret: 'lab-key' };
      Object.assign(servers.authRadiusServerConfig.priRadiusServer, server);
    },
  },
  'that is open': { type: NetworkType.Open },
  'to click through': {
    type: NetworkType.ClickThrough,
    enter: ({ connection, login, page }) => {
      connection.lockoutPeriod = { time: 2, type: 1 };
      Object.assign(login, { isRedirected: true, redirectUrl: 'https://www.example.com' });
      Object.assign(page, { welcomeText: 'Hello', logoImageSrc: LOGO, bannerImageSrc: BANNER });
    },
  },
  'with passwords by SMS': {
    type: NetworkType.CaptivePortal,
    // Sets a logo but no banner: after the kind to click through, the banner has to be gone as
    // well.
    enter: (draft) => {
      draft.switchSignInMethod('SMS_REGISTRATION');
      draft.switchSignInMethod('FACEBOOK');
      Object.assign(draft.login.methods.guestLoginApps.TWITTER, { isOwnAPP: true, appId: '44', secret: '12345678' });
      draft.page.logoImageSrc = LOGO;
    },
  },
  'with an account elsewhere': { type: NetworkType.CaptivePortal },
  'with hosts': {
    type: NetworkType.GuestSelfSignup,
    // The domains are one text as a user types it, here with a space after the comma.
    enter: ({ login }) => {
      login.hosts.allowedDomainForHost = 'example.com, test.org';
      login.hosts.passwordExpirationOptions = ['4', '720'];
    },
  },
  'with guest passes': { type: NetworkType.ManagedGuest },
};

/**
 * What goes wrong while the first network is made. The paths are patterns, and the $ ties them to
 * the end of the address. The last entry has two faults: one for the first network, and one for
 * the moment when its remains are to be deleted.
 */
const faults: Record<string, object[]> = {
  'was refused': [{ method: 'PATCH', path: 'heron$', status: 400 }],
  'was made, its answer lost': [{ method: 'PATCH', path: 'heron$', drop: true, apply: true }],
  'was made and turned on, the answer lost, and can’t be deleted at once': [
    { method: 'POST', path: 'tenant-services-refs$', drop: true, apply: true },
    { method: 'DELETE', path: 'wlan-service', status: 500 },
  ],
};

/** Makes a network of the first kind, then one of the next in its place, as the wizard's screens do. */
async function make(names: string[], toFail: object[] = []): Promise<unknown> {
  const { chain, draft, held, session, submit } = await openWizard();
  for (const fault of toFail) await session.service.control('POST', 'faults', fault);
  draft.names.selectedNetworkName = 'Garden';
  for (const name of names) {
    const { type, enter } = kinds[name]!;
    // The type comes before the variables are initialized, and the entries come last, so that
    // initializing can't touch them.
    draft.selectedNetworkType = type;
    draft.initVariables();
    enter?.(draft);
    draft.switchedVenues = { Lakeside_v03: true };
    chain.isNewRequest = true;
    // Every kind but the last has to fail. This also proves that the fault struck, without which
    // the case would show nothing.
    if (name !== names.at(-1)) await expect(submit()).rejects.toThrow();
  }
  // With two faults, the second may still be waiting when the last kind is submitted, so that one
  // gets another try.
  await (toFail.length > 1 ? submit().catch(submit) : submit());
  return held();
}

/** Empty records don't count, nor does what a RADIUS service that was made anew says of itself. */
function expectSame(held: unknown, expected: unknown, message?: string): void {
  // Works on the JSON text, where the description can be cut out at any depth. The comma after it
  // goes too, so that the rest can be parsed again.
  const [first, second] = [held, expected].map(
    (all) => JSON.parse(JSON.stringify(all).replaceAll(/"description":"\w+ profile for [\w ]+",?/g, '')) as unknown,
  );
  // The decision lies with saysTheSame. The second comparison is reached only after a difference
  // and shows where it is.
  if (!saysTheSame(first, second)) expect(first, message).toEqual(second);
}

describe.each(Object.keys(kinds))('a new network %s', (second) => {
  let expected: unknown;
  beforeAll(async () => {
    // Made once for each kind and shared by all its cases, which only read it.
    expected = await make([second]);
    TestBed.resetTestingModule();
  });

  const others = Object.keys(kinds).filter((first) => first !== second);
  // With ten kinds, each has nine others and three faults: 27 cases.
  it.each(others.flatMap((first) => Object.entries(faults).map(([fault, toFail]) => [first, fault, toFail] as const)))(
    'is like any other where one %s %s',
    async (first, _, toFail) => {
      expectSame(await make([first, second], toFail), expected);
    },
  );
});

/**
 * Serves both as the change and as its undoing, since switching a provider a second time takes the
 * first back.
 */
function switchProviders(draft: NetworkDraft): void {
  draft.switchSignInMethod('FACEBOOK');
  draft.switchSignInMethod('GOOGLE');
}

/** What an edited network loses, and gets again before it is saved. */
const edits: Record<
  string,
  WizardOfTest & { change: (draft: NetworkDraft) => void; undo: (draft: NetworkDraft) => void }
> = {
  'its accounting and a venue': {
    edits: ['Back_Office_n02', NetworkType.AAAServer],
    change: (draft) => {
      draft.servers.turnAccountingOff();
      draft.switchedVenues = { Main_Hall_v01: false };
    },
    // Turning accounting on is not all: the server is entered again with address and secret. An
    // empty record of switched venues stands for no change against what is stored.
    undo: (draft) => {
      draft.servers.isAccountingServerEnabled = true;
      const server = { ipAddress: '10.20.0.10', sharedSecret: 'acct-key' };
      Object.assign(draft.servers.accRadiusServerConfig.priRadiusServer, server);
      draft.switchedVenues = {};
    },
  },
  'the server that it shares': {
    edits: ['Back_Office_n02', NetworkType.AAAServer],
    change: ({ servers }) => (servers.authRadiusServerConfig.priRadiusServer.ipAddress = '10.9.0.1'),
    undo: ({ servers }) => (servers.authRadiusServerConfig.priRadiusServer.ipAddress = '10.20.0.10'),
  },
  'two ways to sign in': {
    edits: ['Guest_Sign-In_n06', NetworkType.CaptivePortal],
    change: switchProviders,
    undo: switchProviders,
  },
  'a domain of its hosts': {
    edits: ['Visitors_n07', NetworkType.GuestSelfSignup],
    change: ({ login }) => (login.hosts.allowedDomainForHost = 'example.org'),
    // The same two domains in their stored order, since the records are compared as they were.
    undo: ({ login }) => (login.hosts.allowedDomainForHost = 'example.com,example.org'),
  },
};

it.each(Object.entries(edits))('an edited network that loses %s for a while is as it was', async (_, scenario) => {
  const { change, undo, ...wizard } = scenario;
  // This run is there to find out which requests the edit causes. Each of them then fails once in
  // either way, in a wizard of its own.
  const untroubled = await openWizard(wizard);
  change(untroubled.draft);
  await untroubled.submit();
  for (const { method, address } of await untroubled.changes()) {
    // The last two parts of the address are enough to find the request again: from a/b/c comes
    // b/c$.
    const path = `${address.split('/').slice(-2).join('/')}$`;
    for (const fault of [{ status: 500 }, { drop: true, apply: true }]) {
      TestBed.resetTestingModule();
      const { draft, held, session, submit } = await openWizard(wizard);
      const before = await held();
      change(draft);
      await session.service.control('POST', 'faults', { method, path, ...fault });
      // Whether this try fails as a whole depends on the request that is hit, so either outcome is
      // accepted. What counts is the state after the second one.
      await submit().catch(() => undefined);
      undo(draft);
      await submit();
      expectSame(await held(), before, `${method} ${path}`);
    }
  }
});

/** Two places for a network that is begun, each with what is on there before. */
const networks: Record<
  string,
  { wizard: WizardOfTest; venues: [string, string]; enter: (draft: NetworkDraft) => void }
> = {
  'an LTE network': {
    wizard: { user: 'lena@example.com', tenant: 'quarry', isLte: true },
    venues: ['Upper_Quarry_v01', 'Lower_Quarry_v02'],
    enter: ({ lte }) => {
      Object.assign(lte, { plmnId: '31001', listOfMmes: [{ value: '10.30.1.9' }], trackingAreaCode: '7' });
      lte.isSecurityGatewayEnabled = false;
    },
  },
  'a Wi-Fi network': {
    wizard: {},
    venues: ['Main_Hall_v01', 'Lakeside_v03'],
    enter: ({ preSharedKey }) => (preSharedKey.selectedPassphrase = 'green-gate-7'),
  },
};

it.each(Object.entries(networks))('%s is on at the last chosen venues alone', async (_, { enter, venues, wizard }) => {
  // None, the first, the second and both. Every choice follows every other and itself, with a
  // fault at each venue of the earlier one: for each last choice that makes (0 + 1 + 1 + 2) × 2 =
  // 8 disturbed runs.
  const choices = [[], [venues[0]], [venues[1]], venues];
  const attach = async (chosen: string[][], fault?: object) => {
    TestBed.resetTestingModule();
    const { chain, draft, held, session, submit } = await openWizard(wizard);
    draft.names.selectedNetworkName = 'Garden';
    enter(draft);
    if (fault) await session.service.control('POST', 'faults', fault);
    for (const names of chosen) {
      // Goes through all venues of the tenant, not just the chosen ones, so that a venue of the
      // earlier choice is switched off again.
      for (const { id } of session.store.tenant.venues.venue) chain.venues.switch(id, names.includes(id));
      chain.isNewRequest = true;
      await submit().catch(() => undefined);
    }
    return held();
  };
  for (const second of choices) {
    const expected = await attach([second]);
    for (const first of choices) {
      for (const path of first) {
        for (const outcome of [{ status: 500 }, { drop: true, apply: true }]) {
          // Any method will do: the fault meets whichever request comes to this venue first.
          const held = await attach([first, second], { method: '*', path: `${path}/tenant-services-refs`, ...outcome });
          expectSame(held, expected, `${first.join()} to ${second.join()}, failed at ${path}`);
        }
      }
    }
  }
});

it.each<[string, WizardOfTest]>([
  ['a new network', {}],
  ['an edited network', { edits: ['Back_Office_n02', NetworkType.AAAServer] }],
])('%s is on the APs of the last choice', async (_, wizard) => {
  // Both runs begin with the same two venues. The second then takes a detour and has to come back
  // to the result of the first.
  const open = async () => {
    TestBed.resetTestingModule();
    const opened = await openWizard(wizard);
    if (!wizard.edits) Object.assign(opened.draft.names, { selectedNetworkName: 'Garden' });
    opened.draft.preSharedKey.selectedPassphrase = 'green-gate-7';
    for (const id of ['Main_Hall_v01', 'Old_Town_v05']) opened.chain.venues.switch(id, true);
    return opened;
  };
  const untroubled = await open();
  await untroubled.submit();
  const expected = await untroubled.held();

  const { chain, draft, held, session, submit } = await open();
  const choice = chain.venues.choiceAt('Main_Hall_v01');
  choice.check('Lobby_g01');
  chain.venues.chooseAps('Main_Hall_v01', choice, choice.onGroups(['Lobby_g01']));
  // This venue is wanted only for its failure: it makes the try fail while the choice of APs is
  // already stored.
  chain.venues.switch('Lakeside_v03', true);
  await session.service.control('POST', 'faults', { method: 'POST', path: 'Lakeside_v03', status: 500 });
  await expect(submit()).rejects.toThrow();
  // Makes sure that the narrower choice did reach the service. Otherwise there would be nothing to
  // take back.
  expect(JSON.stringify(await held())).toContain('"ap-group":"Lobby_g01"');
  // Without an entry here the venue has no particular choice of APs any more, as in the
  // undisturbed run.
  draft.chosenAps.delete('Main_Hall_v01');
  chain.venues.switch('Lakeside_v03', false);
  chain.isNewRequest = true;
  await submit();
  expectSame(await held(), expected);
});

it('a new network is on the AP groups of the last choice alone', async () => {
  const { chain, draft, held, session, submit } = await openWizard();
  draft.names.selectedNetworkName = 'Garden';
  draft.preSharedKey.selectedPassphrase = 'green-gate-7';
  const choice = chain.venues.choiceAt('Main_Hall_v01');
  for (const [group, others] of [
    ['Lobby_g01', 'Offices_g02'],
    ['Offices_g02', 'Lobby_g01'],
  ] as const) {
    // The same choice is used in both rounds, so the group of the other round has to be taken out
    // first.
    choice.groups.delete(others);
    choice.check(group);
    chain.venues.chooseAps('Main_Hall_v01', choice, choice.onGroups([group]));
    chain.venues.switch('Main_Hall_v01', true);
    // On in the first round, where it fails, and off in the second.
    chain.venues.switch('Lakeside_v03', group === 'Lobby_g01');
    await session.service.control('POST', 'faults', { method: 'POST', path: 'Lakeside_v03', status: 500 });
    await submit().catch(() => undefined);
  }
  // Takes the list of groups from the first record that names this network, up to the nearest
  // closing bracket. If there is no such record, the test fails here.
  const mapping = /"service-profile-ref":"Garden_abc".*?"ap-groups":(.*?\])/.exec(JSON.stringify(await held()))![1]!;
  // The lengths of the lists are compared as well, so a group left over from the first round would
  // be noticed.
  expect(JSON.parse(mapping)).toMatchObject([{ 'ap-group': 'Offices_g02' }]);
});

it('a venue that is switched on again after a failed try has the hours and APs that it had', async () => {
  const { chain, held, session, submit } = await openWizard({
    edits: ['Back_Office_n02', NetworkType.AAAServer],
  });
  const before = await held();
  for (const id of ['Main_Hall_v01', 'Old_Town_v05']) chain.venues.switch(id, false);
  // Only one of the two venues refuses to go, so the failed try may leave the network half
  // detached.
  await session.service.control('POST', 'faults', { method: 'DELETE', path: 'Old_Town_v05', status: 500 });
  await expect(submit()).rejects.toThrow();
  // The store has to learn what the failed try left behind before the venues are switched on
  // again.
  await session.store.refreshData();
  // The choice of its APs lies in between: here the user leaves it as it begins.
  const choice = chain.venues.choiceAt('Main_Hall_v01');
  chain.venues.chooseAps('Main_Hall_v01', choice, choice.onGroups([...choice.groups.keys()]));
  for (const id of ['Main_Hall_v01', 'Old_Town_v05']) chain.venues.switch(id, true);
  await submit();
  expectSame(await held(), before);
});
