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
const reference = (venue: string, network: string) =>
  `venues/venue/${venue}/tenant-services-refs/access-service-profile-ref/${network}`;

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
      [
        'network-profiles/access-network-profile/Back_Office_n02',
        { 'auxiliary-access-service': { 'auxiliary-access-service-ref': 'radius_lab' } },
      ],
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

const edits: [what: string, network: keyof typeof networks, edit: (draft: NetworkDraft, wizard: Wizard) => void][] = [
  ['its description', 'Staff_n01', ({ names }) => (names.selectedNetworkDesc = 'Open late')],
  ['its name', 'Staff_n01', ({ names }) => (names.selectedNetworkName = 'Team')],
  ['its VLAN', 'Staff_n01', ({ advanced }) => (advanced.vlanId = '12')],
  ['its protocol', 'Staff_n01', ({ preSharedKey }) => (preSharedKey.selectedProtocolType = 'WPA-Personal')],
  [
    'its protocol and key',
    'Staff_n01',
    ({ preSharedKey }) => {
      Object.assign(preSharedKey, { selectedProtocolType: 'WEP', selectedPassphrase: '0123456789abcdef0123456789' });
    },
  ],
  ['a venue', 'Staff_n01', (_, { chain }) => chain.venues.switch('Mill_Lane_Depot_v04', true)],
  ['its description', 'Back_Office_n02', ({ names }) => (names.selectedNetworkDesc = 'Open late')],
  ['its accounting', 'Back_Office_n02', ({ servers }) => servers.turnAccountingOff()],
  [
    'its second server',
    'Back_Office_n02',
    ({ servers: { authRadiusServerConfig: service } }) => {
      service.addSecondaryServer();
      Object.assign(service.secRadiusServer, { ipAddress: '10.9.0.2', port: 1812, sharedSecret: 'oak' });
    },
  ],
  ['a way to sign in', 'Guest_Sign-In_n06', (draft) => draft.switchSignInMethod('LINKEDIN')],
  ['its welcome', 'Guest_Sign-In_n06', ({ page }) => (page.welcomeText = 'Hello')],
  ['a domain of its hosts', 'Visitors_n07', ({ login }) => (login.hosts.allowedDomainForHost += ',example.edu')],
  ['how long guests stay', 'Visitors_n07', ({ login }) => login.hosts.passwordExpirationCallback('720', true)],
];

/** Changes a network that others change, too: before it is opened, or while it is open. */
async function save(when: 'before' | 'meanwhile', [, key, edit]: (typeof edits)[number], fault?: object) {
  TestBed.resetTestingModule();
  const { others, type } = networks[key]!;
  const changeByOthers = async () => {
    for (const [path, change] of others) await changeElsewhere(path, change);
  };
  const wizard = await openWizard({ edits: [key, type], prepare: when === 'before' ? changeByOthers : undefined });
  if (when === 'meanwhile') await changeByOthers();
  edit(wizard.draft, wizard);
  if (fault) {
    await wizard.session.service.control('POST', 'faults', fault);
    await wizard.submit().catch(() => undefined);
  }
  await wizard.submit();
  return wizard.held();
}

it.each(edits)('whoever changes %s of %s leaves the rest as others have set it meanwhile', async (...edit) => {
  const expected = inOrder(await save('before', edit));
  for (const fault of [undefined, { method: 'PATCH', path: 'heron$', drop: true, apply: true }]) {
    const held = inOrder(await save('meanwhile', edit, fault));
    if (!saysTheSame(held, expected)) expect(held).toEqual(expected);
  }
});

/** The service keeps no order in lists of texts and of records with names. */
function inOrder(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(inOrder).sort((a, b) => (JSON.stringify(a) < JSON.stringify(b) ? -1 : 1));
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value as Data).map(([name, member]) => [name, inOrder(member)]));
}
