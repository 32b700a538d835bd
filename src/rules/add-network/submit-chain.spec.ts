/*
 * Submits the network wizard to a test service that records the changes it gets and can be told to
 * fail. Each scenario first goes through undisturbed, and what the service then holds becomes the
 * measure. The scenario is repeated with a fault at each of its changes, and at the reading of the
 * tenant, and has to end in the same state. The single tests below cover what repetition can't: a
 * user with second thoughts, or somebody else who changes things meanwhile. Fault tests need the
 * first test of their scenario, which fills the measure they share.
 */
import { TestBed } from '@angular/core/testing';
import { NetworkType } from '../../reference/network-type';
import { DataAccess } from '../../tenant/data-access';
import type { TenantSession } from '../../tenant/testing/tenant-session';
import type { NetworkDraft } from './network-draft';
import { changeElsewhere, openWizard, type WizardOfTest } from './testing/open-wizard';

/** What is entered, and the changes that the service is sent for it. */
interface Scenario extends WizardOfTest {
  enter: (draft: NetworkDraft) => void;
  /**
   * Each path is the source of a regular expression, listed in the order in which the changes have
   * to come. The fault tests hand the same text to the service to pick the request that fails.
   */
  changes: [method: string, path: string][];
}

/**
 * The closing $ keeps this from matching deeper addresses that merely begin with the tenant's.
 */
const TENANT = 'tenant/heron$';
const references = (venue: string) => `${venue}/tenant-services-refs`;
const PORTALS = 'services/auxiliary-access-services/guest-access-portal-service';
const CONNECTORS = 'auxiliary-access-services$';
/** Pictures by their first bytes. */
const LOGO = 'data:image/jpeg;base64,/9j/\r\nAAAA';
/**
 * Without a line break in its data, unlike LOGO, so that a scenario with both sends a picture of
 * either form.
 */
const BANNER = 'data:image/jpeg;base64,/9j/BBBB';

/**
 * The keys are test titles, and the single tests below look scenarios up by them: renaming one
 * breaks those lookups at run time only.
 */
const scenarios: Record<string, Scenario> = {
  'a network with a passphrase': {
    enter: (draft) => {
      draft.names.selectedNetworkName = 'Garden';
      draft.preSharedKey.selectedPassphrase = 'green-gate-7';
      // Lakeside is switched first, yet the changes expect Harbour House first: the order of the
      // requests must not hang on the order of switching.
      draft.switchedVenues = { Lakeside_v03: true, Harbour_House_v02: true };
    },
    changes: [
      ['PATCH', TENANT],
      ['POST', references('Harbour_House_v02')],
      ['POST', references('Lakeside_v03')],
    ],
  },
  'an enterprise network with servers of its own': {
    // Three servers make two services: primary and secondary go into one POST, accounting into the
    // other. Both come before the PATCH, because the network refers to them.
    enter: (draft) => {
      draft.names.selectedNetworkName = 'Garden';
      draft.selectedNetworkType = NetworkType.AAAServer;
      const { authRadiusServerConfig, accRadiusServerConfig } = draft.servers;
      Object.assign(authRadiusServerConfig.priRadiusServer, { ipAddress: '10.9.0.1', sharedSecret: 'oak' });
      authRadiusServerConfig.addSecondaryServer();
      Object.assign(authRadiusServerConfig.secRadiusServer, { ipAddress: '10.9.0.2', sharedSecret: 'elm' });
      draft.servers.isAccountingServerEnabled = true;
      Object.assign(accRadiusServerConfig.priRadiusServer, { ipAddress: '10.9.0.3', sharedSecret: 'ash' });
    },
    changes: [
      ['POST', CONNECTORS],
      ['POST', CONNECTORS],
      ['PATCH', TENANT],
    ],
  },
  'a network that leaves the servers of others, its accounting and a venue': {
    edits: ['Back_Office_n02', NetworkType.AAAServer],
    // The PATCH only adds to what the service has, so the reference to accounting goes by a PUT of
    // the profile. Only after that can acct_main be deleted, as nothing of this network refers to
    // it any more.
    enter: (draft) => {
      const { names, servers } = draft;
      draft.switchedVenues = { Old_Town_v05: false };
      names.selectedNetworkDesc = 'Tills';
      servers.authRadiusServerConfig.removeSecondaryServer();
      Object.assign(servers.authRadiusServerConfig.priRadiusServer, { ipAddress: '10.9.0.1', sharedSecret: 'oak' });
      servers.turnAccountingOff();
    },
    changes: [
      ['POST', CONNECTORS],
      ['PATCH', TENANT],
      ['PUT', 'access-network-profile/Back_Office_n02'],
      ['DELETE', 'acct_main'],
      ['DELETE', references('Old_Town_v05')],
    ],
  },
  'a network with a portal and its pictures': {
    // The pictures come last, since their addresses contain the key of the network, which has to
    // exist by then. For the name Garden the key is Garden_abc here.
    enter: (draft) => {
      draft.names.selectedNetworkName = 'Garden';
      draft.selectedNetworkType = NetworkType.ClickThrough;
      Object.assign(draft.page, { welcomeText: 'Hello', logoImageSrc: LOGO, bannerImageSrc: BANNER });
    },
    changes: [
      ['PATCH', TENANT],
      ['POST', 'Garden_abc/webpage-package/logo/upload'],
      ['POST', 'Garden_abc/webpage-package/top-image/upload'],
    ],
  },
  'a network that leaves a way to sign in, and gets a logo': {
    edits: ['Guest_Sign-In_n06', NetworkType.CaptivePortal],
    enter: (draft) => {
      draft.switchSignInMethod('FACEBOOK');
      draft.switchSignInMethod('GOOGLE');
      draft.page.logoImageSrc = LOGO;
    },
    changes: [
      ['PATCH', TENANT],
      ['PUT', 'guest-access-portal-service/Guest_Sign-In_n06'],
      ['POST', 'logo/upload'],
    ],
  },
  'a network whose portal loses its logo': {
    edits: ['Free_Wi-Fi_n05', NetworkType.ClickThrough],
    // An empty source takes the stored logo away, which is a POST to an address of its own. No PUT
    // is expected: the redirection isn't among the options for which the chain replaces a portal
    // as a whole.
    enter: ({ login, page }) => {
      Object.assign(login, { isRedirected: false, redirectUrl: '' });
      page.logoImageSrc = '';
    },
    changes: [
      ['PATCH', TENANT],
      ['POST', 'logo/delete'],
    ],
  },
  'an LTE network': {
    user: 'lena@example.com',
    tenant: 'quarry',
    isLte: true,
    // The profile names the service in lteServiceRef, so the service is made first, and the venue
    // comes after both.
    enter: (draft) => {
      draft.names.selectedNetworkName = 'Pit LTE';
      Object.assign(draft.lte, { plmnId: '31001', listOfMmes: [{ value: '10.30.1.9' }], trackingAreaCode: '7' });
      draft.lte.isSecurityGatewayEnabled = false;
      draft.switchedVenues = { Lower_Quarry_v02: true };
    },
    changes: [
      ['POST', 'quarry/services$'],
      ['POST', 'lte-network-profile$'],
      ['POST', references('Lower_Quarry_v02')],
    ],
  },
};

/**
 * To the wizard all three are a failed try. The last one differs at the service, where the change
 * has been made: the next try has to find it there instead of making it twice.
 */
const faults = {
  'has failed': { status: 500 },
  'was refused': { status: 400, body: { errors: { error: [{ 'error-message': 'not now' }] } } },
  'was carried out, its answer lost': { drop: true, apply: true },
};

/** Begins a network, or opens one to change it, up to what is entered. */
async function open({ enter, ...wizard }: Scenario) {
  const opened = await openWizard(wizard);
  enter(opened.draft);
  return opened;
}

/** Submits until it succeeds, as the user would. */
async function submit(scenario: Scenario, fault?: object) {
  // Here, changes is the function that reads the service's record, not the list of the scenario.
  // That record is emptied and the fault set only once the wizard is open, so both concern
  // submitting alone. The loop ends at the first success or the third failure, when ++failures
  // reaches 3, so a lasting fault can't keep it running.
  const { changes, held, session, submit: submitOnce } = await open(scenario);
  await session.service.control('DELETE', 'requests');
  if (fault) await session.service.control('POST', 'faults', fault);
  let failures = 0;
  for (let isDone = false; !isDone;) {
    isDone = await submitOnce().then(
      () => true,
      () => ++failures > 2,
    );
  }
  // Proves that the fault was met. Otherwise a path that matches no request would let the test
  // pass without testing anything.
  expect(await session.service.control('DELETE', 'faults')).toMatchObject({ unused: [] });
  // The properties are evaluated in this order, and that matters: tree has to show the memory as
  // submitting left it, before refreshData loads it anew for reloaded.
  return {
    changes: await changes(),
    failures,
    held: await held(),
    tree: outline(session),
    reloaded: await session.store.refreshData().then(() => outline(session)),
  };
}

/**
 * Reduces the tenant to names, so that memory and a fresh load can be compared. Two tests below
 * take the last of the services for the new network, so the order of joining counts.
 */
function outline({ store: { tenant } }: TenantSession) {
  const connectors = tenant.tenantSuppliedServices.auxiliaryAccessServices;
  return {
    services: [...tenant.services.wlanService, ...tenant.services.lteService].map(({ name, venues }) => [
      name,
      venues.map((venue) => venue.name),
    ]),
    connectors: [...connectors.connectorToAuthenticationService, ...connectors.connectorToAccountingService].map(
      ({ name, wlans }) => [name, wlans.map((network) => network.name)],
    ),
  };
}

describe.each(Object.entries(scenarios))('%s', (_, scenario) => {
  let expected: Awaited<ReturnType<typeof submit>>;

  it('is stored by these changes, in this order', async () => {
    // Assigned before anything is checked, so the fault tests have their measure even if a check
    // below fails.
    expected = await submit(scenario);
    // The loop goes through the expected changes only; a surplus one would show up here alone.
    expect(expected.changes).toHaveLength(scenario.changes.length);
    scenario.changes.forEach(([method, path], index) => {
      expect(expected.changes[index]).toMatchObject({
        method,
        address: expect.stringMatching(new RegExp(path)) as unknown,
      });
    });
    expect(expected.failures).toBe(0);
    expect(expected.tree).toEqual(expected.reloaded);
  });

  describe.each(Object.entries(faults))('is the same after a change %s', (__, fault) => {
    // Not in the scenario's list, because it changes nothing, but a try can fail at it as well.
    const rereading: Scenario['changes'][number] = ['GET', 'operations=false'];
    // A scenario with three changes has four rows here, and with the three faults twelve tests.
    it.each([...scenario.changes, rereading])('%s %s', async (method, path) => {
      const { failures, held, reloaded, tree } = await submit(scenario, { method, path, ...fault });
      // One fault may cost one try, so the second has to succeed. None is fine too, where
      // submitting gets over the fault by itself.
      expect(failures).toBeLessThanOrEqual(1);
      expect(held).toEqual(expected.held);
      expect(tree).toEqual(reloaded);
    });
  });
});

it('leaves nothing of what the user has thought better of, even where the answers were lost', async () => {
  const { chain, draft, session } = await open(scenarios['an enterprise network with servers of its own']!);
  const { connectors } = outline(session);
  draft.switchedVenues = { Lakeside_v03: true };
  // Each pass sets one fault and makes the one try that fails at it: at the first RADIUS service,
  // at the refresh that opens the second try, and at the venue, when the network is already there.
  for (const [method, path] of [
    ['POST', CONNECTORS],
    ['GET', 'operations=false'],
    ['POST', references('Lakeside_v03')],
  ]) {
    await session.service.control('POST', 'faults', { method, path, drop: true, apply: true });
    await expect(chain.submit(() => undefined)).rejects.toThrow();
  }
  // The network exists as an enterprise one by now. As the kind differs, the next try first takes
  // out its references and deletes it, then makes an open one under the same key.
  draft.selectedNetworkType = NetworkType.Open;
  draft.switchedVenues = {};
  chain.isNewRequest = true;
  await chain.submit(() => undefined);
  await session.store.refreshData();
  expect(outline(session).connectors).toEqual(connectors);
  expect(outline(session).services.at(-1)).toEqual(['Garden_abc', []]);
});

it('leaves no portal of a network that has become an open one', async () => {
  const { chain, draft, session } = await open(scenarios['a network with a portal and its pictures']!);
  const portals = () =>
    session.store.tenant.services.auxiliaryAccessServices.guestAccessPortalService.map(({ name }) => name);
  const before = portals();
  await session.service.control('POST', 'faults', { method: 'POST', path: 'top-image/upload', status: 500 });
  await expect(chain.submit(() => undefined)).rejects.toThrow();
  // Makes sure that there is a portal to get rid of; without it the last comparison would prove
  // nothing.
  expect(portals()).toEqual([...before, 'Garden_abc']);
  draft.selectedNetworkType = NetworkType.Open;
  chain.isNewRequest = true;
  await chain.submit(() => undefined);
  await session.store.refreshData();
  expect(portals()).toEqual(before);
  expect(outline(session).services.at(-1)).toEqual(['Garden_abc', []]);
});

it('sends a secret that was overridden, and then put back', async () => {
  const { chain, compareServers, draft } = await open({
    edits: ['Back_Office_n02', NetworkType.AAAServer],
    enter: () => undefined,
    changes: [],
  });
  const { authRadiusServerConfig: typed } = draft.servers;
  const secret = typed.priRadiusServer.sharedSecret;
  typed.priRadiusServer.sharedSecret = 'oak';
  const differs = [{ is: 'otherSecrets', name: 'radius_main' }, { is: 'none' }];
  expect(await compareServers()).toEqual(differs);
  await chain.authentication.override('radius_main', typed);
  // The service has 'oak' since the override, so the old secret is a change again. A comparison
  // with what was loaded at the start would find no difference and never send it.
  typed.priRadiusServer.sharedSecret = secret;
  expect(await compareServers()).toEqual(differs);
});

it('sends a picture of an edited portal once, however many tries its venues take', async () => {
  const { changes, failures } = await submit(
    {
      edits: ['Free_Wi-Fi_n05', NetworkType.ClickThrough],
      // The steps of an edited network are built anew at each try, so the second one, needed for
      // the venues, could come to the logo again.
      enter: (draft) => {
        draft.page.logoImageSrc = LOGO;
        draft.switchedVenues = { Harbour_House_v02: false, Old_Town_v05: false };
      },
      changes: [],
    },
    { method: 'DELETE', path: 'tenant-services-refs', status: 500 },
  );
  // Shows that there was a second try, without which a single upload would say little.
  expect(failures).toBe(1);
  expect(changes.filter(({ address }) => address.endsWith('logo/upload'))).toHaveLength(1);
});

it('keeps what no screen shows of a page that it sends as a whole', async () => {
  const key = 'Guest_Sign-In_n06';
  const { changes, draft, held, submit: save } = await openWizard({ edits: [key, NetworkType.CaptivePortal] });
  const page = {
    title: 'Inn',
    'advert-pic': 'pool',
    'background-image': 'lake',
    logo: { name: 'sign' },
    'top-image': [{ name: 'boat', description: 'Row on the lake', image: { name: 'boat' } }],
  };
  // Written after the wizard has opened, so the draft knows nothing of it. The PUT replaces the
  // whole portal, and would wipe out whatever it leaves out.
  await changeElsewhere(`${PORTALS}/${key}`, { 'webpage-package': page });
  draft.switchSignInMethod('GOOGLE');
  await save();
  const { body } = (await changes()).find(({ method }) => method === 'PUT')!;
  expect(body).toMatchObject({ 'guest-access-portal-service': { 'webpage-package': page } });
  expect(JSON.stringify(await held())).toContain('"background-image":"lake"');
});

it.each([
  ['Garden_abc', 'a network with a passphrase', 'Lakeside_v03'],
  ['Pit_LTE_abc', 'an LTE network', 'Lower_Quarry_v02'],
])('begins anew with %s that somebody else has deleted between two tries', async (name, scenario, venue) => {
  const { chain, draft, session, submit: submitOnce } = await open(scenarios[scenario]!);
  // One venue only, so that the fault meets the last step and the network itself is already made.
  draft.switchedVenues = { [venue]: true };
  const isThere = () => outline(session).services.some(([key]) => key === name);
  await session.service.control('POST', 'faults', { method: 'POST', path: references(venue), status: 500 });
  await expect(submitOnce()).rejects.toThrow();
  expect([isThere(), chain.isUnfinished]).toEqual([true, true]);
  const { networkProfiles, services } = session.store.tenant;
  const profile = networkProfiles.accessNetworkProfile.byId(name) ?? networkProfiles.lteNetworkProfile.byId(name);
  const service = services.wlanService.byId(name) ?? services.lteService.byId(name);
  // Goes past the store, whose memory still has both. The next try learns of it by its refresh and
  // begins at the first step, instead of going on with the venue.
  for (const entity of [profile!, service!]) await TestBed.inject(DataAccess).delete(entity.getServerPath());
  await submitOnce();
  await session.store.refreshData();
  expect([isThere(), chain.isUnfinished]).toEqual([true, false]);
});

it('makes a RADIUS service of its own at the next try where somebody has deleted the one that it was to use', async () => {
  const { chain, compareServers, draft, session } = await openWizard();
  draft.names.selectedNetworkName = 'Garden';
  draft.selectedNetworkType = NetworkType.AAAServer;
  const typed = { ipAddress: '10.20.0.30', sharedSecret: 'lab-key' };
  Object.assign(draft.servers.authRadiusServerConfig.priRadiusServer, typed);
  // Everything typed agrees with radius_lab, so the network would use that service and make none.
  expect(await compareServers()).toMatchObject([{ is: 'full', name: 'radius_lab' }, undefined]);
  await changeElsewhere(
    'tenant-supplied-services/auxiliary-access-services/connector-to-authentication-service/radius_lab',
  );
  // Fails because the chosen service is gone. The next try refreshes first, compares again, and
  // makes a service under the network's own key.
  await expect(chain.submit(() => undefined)).rejects.toThrow();
  await chain.submit(() => undefined);
  await session.store.refreshData();
  expect(outline(session).connectors).toContainEqual(['Garden_abc', ['Garden_abc']]);
});
