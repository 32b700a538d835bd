/*
 * Checks that saving an edited network keeps what somebody else has changed of it meanwhile. Each
 * row of the edits is saved three times: once with the others' changes made before the wizard
 * opens, which gives the expected outcome, and twice with them made while it is open, the second
 * time with a fault in the first submit. So no outcome is written out by hand: a late change has
 * to end like an early one, whatever the order of lists. The last test stands apart, as there two
 * changes that are fine alone would together leave guests no way in.
 */
import { TestBed } from '@angular/core/testing';
import { NetworkType } from '../../reference/network-type';
import type { Data } from '../../tenant/entities/entity-model';
import { saysTheSame } from '../../tenant/entities/entity-data';
import { isRecord } from '../../tenant/tree/names';
import type { NetworkDraft } from './network-draft';
import { changeElsewhere, openWizard } from './testing/open-wizard';

type Wizard = Awaited<ReturnType<typeof openWizard>>;

const STAFF = 'services/wlan-service/Staff_n01';
const PORTALS = 'services/auxiliary-access-services/guest-access-portal-service';
const CONNECTORS = 'tenant-supplied-services/auxiliary-access-services';
/**
 * Where it is kept that a network is on at a venue, one entry for each pair of them. Used without
 * a change it stands for turning the network off there, as in the row for Main_Hall_v01.
 */
const reference = (venue: string, network: string) =>
  `venues/venue/${venue}/tenant-services-refs/access-service-profile-ref/${network}`;

const PROFILE_OF_OFFICE = 'network-profiles/access-network-profile/Back_Office_n02';

const server = (address: string, secret: string) => ({
  'ip-address': address,
  port: 1812,
  'shared-secret': secret,
});

/** What somebody else changes of a network while it is open here: all that this app or another can set. */
const networks: Record<string, { type: NetworkType; others: [path: string, change?: object][] }> = {
  Staff_n01: {
    type: NetworkType.PreSharedKey,
    others: [
      [
        STAFF,
        {
          'display-name': 'Crew',
          ssid: 'Crew',
          description: 'All day',
          vlanId: 77,
          'psk-passphrase': 'red-kettle-43',
          'advanced-customization': { 'hide-ssid': true, 'client-isolation': 1, 'total-uplinkRateLimiting': 30 },
        },
      ],
      ['network-profiles/access-network-profile/Staff_n01', { 'display-name': 'Crew' }],
      [reference('Old_Town_v05', 'Staff_n01')],
      [reference('Lakeside_v03', 'Staff_n01'), { 'wlan-ap-groups-mapping': { 'all-aps-radio': '5' } }],
    ],
  },
  Back_Office_n02: {
    type: NetworkType.AAAServer,
    others: [
      [PROFILE_OF_OFFICE, { 'auxiliary-access-service': { 'auxiliary-access-service-ref': 'radius_lab' } }],
      [`${CONNECTORS}/connector-to-authentication-service/radius_lab`, { 'server-info': server('10.8.0.1', 'fir') }],
      [`${CONNECTORS}/connector-to-accounting-service/acct_main`, { 'server-info': server('10.8.0.3', 'yew') }],
    ],
  },
  'Guest_Sign-In_n06': {
    type: NetworkType.CaptivePortal,
    others: [
      [
        `${PORTALS}/Guest_Sign-In_n06`,
        {
          'max-devices-per-user': '4',
          'external-identity-provider': [
            {
              name: 'google',
              source: 'tenant',
              'oauth-authentication-service': { 'app-id': '7', secret: 'elm-elm-7' },
            },
            { name: 'twitter', source: 'vantel' },
          ],
          'webpage-package': { 'tag-line': 'Two for one', 'welcome-message': 'Hi' },
        },
      ],
      ['services/wlan-service/Guest_Sign-In_n06', { 'captive-portal': { 'start-page': 'https://www.example.net' } }],
    ],
  },
  Visitors_n07: {
    type: NetworkType.GuestSelfSignup,
    others: [[`${PORTALS}/Visitors_n07`, { 'host-domain': ['example.net'], 'duration-choice': ['4'] }]],
  },
};

const MAPPING = 'wlan-ap-groups-mapping';
/**
 * The mapping as it is stored, made from names of groups: 'Lobby_g01' gives ap-groups with the one
 * record { 'ap-group': 'Lobby_g01' }.
 */
const onGroup = (...groups: string[]) => ({
  [MAPPING]: { 'not-assigned-aps': false, 'ap-groups': groups.map((group) => ({ 'ap-group': group })) },
});

/** Chooses the APs at Main Hall, where that network is on or shall be. */
function chooseAps({ chain }: Wizard, ...groups: string[]): void {
  const choice = chain.venues.choiceAt('Main_Hall_v01');
  // The wizard may open with groups that others have chosen already, and these must not mix with
  // the ones asked for here.
  choice.groups.clear();
  for (const group of groups) choice.check(group);
  // No groups means all APs, not none.
  const mapping = groups.length > 0 ? choice.onGroups(groups) : choice.onAllAps();
  chain.venues.chooseAps('Main_Hall_v01', choice, mapping);
  // The network may be off here when the wizard opens, as in the row where others turn it off, so
  // the venue is switched on in any case.
  chain.venues.switch('Main_Hall_v01', true);
}

interface Edit {
  what: string;
  /**
   * The table is typed with plain texts as keys, so the compiler doesn't notice a wrong name here:
   * the row fails only when it runs.
   */
  network: keyof typeof networks;
  edit: (draft: NetworkDraft, wizard: Wizard) => void;
  /** What others change, if it isn't all that the table above names. */
  others?: [path: string, change?: object][];
}

/**
 * Where a row and the others set the same field, the value of the row wins: in the run that gives
 * the expected outcome it is saved last. A row with others of its own replaces the list of its
 * network and doesn't add to it.
 */
const edits: Edit[] = [
  { what: 'its description', network: 'Staff_n01', edit: ({ names }) => (names.selectedNetworkDesc = 'Open late') },
  { what: 'its name', network: 'Staff_n01', edit: ({ names }) => (names.selectedNetworkName = 'Team') },
  {
    what: 'its name, and others its SSID',
    network: 'Staff_n01',
    // Others leave the name alone here, which shows whether saving a name puts an older SSID back
    // along with it.
    edit: ({ names }) => (names.selectedNetworkName = 'Team'),
    others: [[STAFF, { ssid: 'Crew-5G' }]],
  },
  { what: 'its VLAN', network: 'Staff_n01', edit: ({ advanced }) => (advanced.vlanId = '12') },
  {
    what: 'its protocol',
    network: 'Staff_n01',
    // Others set the passphrase to red-kettle-43 meanwhile, and it has to outlast the change of
    // protocol.
    edit: ({ preSharedKey }) => (preSharedKey.selectedProtocolType = 'WPA-Personal'),
  },
  {
    what: 'its protocol and key',
    network: 'Staff_n01',
    // Both change together, as WEP takes no passphrase but 26 hex digits, here 16 and 10.
    edit: ({ preSharedKey }) =>
      Object.assign(preSharedKey, { selectedProtocolType: 'WEP', selectedPassphrase: '0123456789abcdef0123456789' }),
  },
  {
    what: 'its key, and others its protocol',
    network: 'Staff_n01',
    // The protocol is set as well, though the title names only the key: where others come first,
    // the wizard opens with WEP, for which green-gate-7 has the wrong form.
    edit: ({ preSharedKey }) =>
      Object.assign(preSharedKey, { selectedProtocolType: 'WPA2-Personal', selectedPassphrase: 'green-gate-7' }),
    others: [[STAFF, { 'wlan-security': 'WEP', 'wep-key-104': '0123456789abcdef0123456789' }]],
  },
  { what: 'a venue', network: 'Staff_n01', edit: (_, { chain }) => chain.venues.switch('Mill_Lane_Depot_v04', true) },
  {
    what: 'its description',
    network: 'Back_Office_n02',
    edit: ({ names }) => (names.selectedNetworkDesc = 'Open late'),
  },
  { what: 'its accounting', network: 'Back_Office_n02', edit: ({ servers }) => servers.turnAccountingOff() },
  {
    what: 'its second server',
    network: 'Back_Office_n02',
    edit: ({ servers: { authRadiusServerConfig: service } }) => {
      service.addSecondaryServer();
      Object.assign(service.secRadiusServer, { ipAddress: '10.9.0.2', port: 1812, sharedSecret: 'oak' });
    },
  },
  {
    what: 'its accounting, which others turn off',
    network: 'Back_Office_n02',
    edit: ({ servers }) => {
      // Where others come first, accounting is off when the wizard opens, so it is turned on here
      // and its server typed in full.
      servers.isAccountingServerEnabled = true;
      const server = { ipAddress: '10.20.0.10', port: 1813, sharedSecret: 'oak' };
      Object.assign(servers.accRadiusServerConfig.priRadiusServer, server);
    },
    others: [[PROFILE_OF_OFFICE, { 'auxiliary-access-service': { 'auxiliary-accounting-service-ref': '' } }]],
  },
  {
    what: 'its APs, and others turn it off there',
    network: 'Back_Office_n02',
    edit: (_, wizard) => chooseAps(wizard, 'Lobby_g01'),
    others: [[reference('Main_Hall_v01', 'Back_Office_n02')]],
  },
  {
    what: 'its APs, of which others delete a group',
    network: 'Back_Office_n02',
    // Where others come first, Lobby_g01 is already gone when it is checked.
    edit: (_, wizard) => chooseAps(wizard, 'Offices_g02', 'Lobby_g01'),
    others: [['venues/venue/Main_Hall_v01/ap-groups/ap-group/Lobby_g01']],
  },
  {
    what: 'its APs, and others turn it on for a group',
    network: 'Visitors_n07',
    // All APs are chosen here, while others choose a single group in the same entry.
    edit: (_, wizard) => chooseAps(wizard),
    others: [[reference('Main_Hall_v01', 'Visitors_n07'), onGroup('Lobby_g01')]],
  },
  { what: 'a way to sign in', network: 'Guest_Sign-In_n06', edit: (draft) => draft.switchSignInMethod('LINKEDIN') },
  { what: 'its welcome', network: 'Guest_Sign-In_n06', edit: ({ page }) => (page.welcomeText = 'Hello') },
  {
    what: 'a domain of its hosts',
    network: 'Visitors_n07',
    // Added to the domains, not put in their place: others replace the stored ones by example.net,
    // and a field that was filled earlier must not bring the old ones back.
    edit: ({ login }) => (login.hosts.allowedDomainForHost += ',example.edu'),
  },
  {
    what: 'how long guests stay',
    network: 'Visitors_n07',
    edit: ({ login }) => login.hosts.passwordExpirationCallback('720', true),
  },
];

/** Changes a network that others change, too: before it is opened, or while it is open. */
async function save(when: 'before' | 'meanwhile', { edit, network: key, others }: Edit, fault?: object) {
  // One test saves three times, and each wizard needs an injector of its own, not the services of
  // the run before.
  TestBed.resetTestingModule();
  const { others: all, type } = networks[key]!;
  const changeByOthers = async () => {
    for (const [path, change] of others ?? all) await changeElsewhere(path, change);
  };
  const wizard = await openWizard({ edits: [key, type], prepare: when === 'before' ? changeByOthers : undefined });
  if (when === 'meanwhile') await changeByOthers();
  edit(wizard.draft, wizard);
  if (fault) {
    // Set only now, so that neither opening the wizard nor the changes of others run into it. The
    // first submit may fail. The next one uses the same wizard, and so whatever that has kept of
    // the failed try.
    await wizard.session.service.control('POST', 'faults', fault);
    await wizard.submit().catch(() => undefined);
  }
  await wizard.submit();
  return wizard.held();
}

it.each(edits)('whoever changes $what of $network leaves the rest as others have set it meanwhile', async (edit) => {
  const expected = inOrder(await save('before', edit));
  for (const fault of [undefined, { method: 'PATCH', path: 'heron$', drop: true, apply: true }]) {
    const held = inOrder(await save('meanwhile', edit, fault));
    // toEqual is asked only where saysTheSame finds a difference, and then shows which.
    if (!saysTheSame(held, expected)) expect(held).toEqual(expected);
  }
});

/** The service keeps no order in lists of texts and of records with names. */
function inOrder(value: unknown): unknown {
  // Members are put in order before their list is, so that nested lists don't affect the
  // comparison of texts. The records of Offices_g02 and Lobby_g01 change places, as "L" sorts
  // before "O". The list that was passed keeps its order, since map makes a new one.
  if (Array.isArray(value)) return value.map(inOrder).sort((a, b) => (JSON.stringify(a) < JSON.stringify(b) ? -1 : 1));
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value as Data).map(([name, member]) => [name, inOrder(member)]));
}

it('leaves guests a way to sign in where two take out the last ones at once', async () => {
  const guests = await openWizard({ edits: ['Guest_Sign-In_n06', NetworkType.CaptivePortal] });
  await changeElsewhere(`${PORTALS}/Guest_Sign-In_n06`, { 'enable-sms-login': false });
  // Seen from here SMS is still on, and others saw Google on when they turned SMS off. Nothing
  // would be left after both, so this submit has to bring SMS back.
  guests.draft.switchSignInMethod('GOOGLE');
  await guests.submit();
  const { guestAccessPortalService: portals } = guests.session.store.tenant.services.auxiliaryAccessServices;
  expect(portals.byId('Guest_Sign-In_n06')!.enableSmsLogin).toBe(true);
});
