/*
 * Checks the rows that tell of a network's settings, together with the fetching of what the tenant
 * in memory lacks, such as passphrases and shared secrets. `open` gives each test a session and
 * three helpers: `named` finds a network, `fetch` asks the service for its missing settings, and
 * `rowsOf` turns both into lines of text. Rows made without fetched settings show the state before
 * an answer. Faults and the log of requests at the test service show what happens on failure and
 * how often it is asked.
 */
import { TestBed } from '@angular/core/testing';
import { type Network, NetworksModel } from '../../../models/networks-model';
import { Settings } from '../../../reference/settings';
import type { Phrase } from '../../../reference/text-key';
import { DataStore } from '../../../tenant/data-store';
import { openTenant } from '../../../tenant/testing/tenant-session';
import type { WlanService } from '../../../tenant/tree/tenant-tree';
import { CommonService } from '../../common-service';
import { type FetchedSettings, SettingsFetcher } from './fetched-settings';
import { NetworkSettings } from './network-settings';

/**
 * The rows need these for their callbacks, which no test calls: it matters only whether a row has
 * one.
 */
const links = { openLink: () => undefined, openWalledGarden: () => undefined };
/**
 * Of the values of a phrase only the number is told, as in "MME_NUMBER 2". A missing phrase gives
 * the empty text.
 */
const textOf = (phrase?: Phrase) => {
  if (typeof phrase !== 'object') return phrase ?? '';
  return 'plain' in phrase ? phrase.plain : `${phrase.key} ${phrase.values!['number']}`;
};

async function open(user = 'anna', tenantId = 'heron') {
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  const { service } = await openTenant(`${user}@example.com`, tenantId);
  const networks = TestBed.inject(NetworksModel);
  // A name that the tenant doesn't have gives undefined, in spite of the type.
  const named = (name: string) => networks.getAll().find(({ displayName }) => displayName === name)!;
  /** "" for a value that is still being asked for, links in brackets, secrets in stars; a line between first and others. */
  const rowsOf = (network: Network, fetched: FetchedSettings = {}) => {
    const { first, others } = TestBed.inject(NetworkSettings).rowsOf(network, fetched, links);
    const [shown, hidden] = [first, others].map((rows) =>
      rows.map(({ colName, firstValue, callback, secret }) => {
        // The stars show that a value came as a secret. One put into `firstValue` by mistake would
        // lack them and fail the comparison.
        const value = secret ? `*${secret}*` : textOf(firstValue);
        return `${textOf(colName)} ${callback ? `[${value}]` : value}`.trim();
      }),
    );
    return [...shown!, '---', ...hidden!];
  };
  const fetch = (network: Network, known: FetchedSettings = {}) =>
    TestBed.inject(SettingsFetcher).fetch(network, known);
  return { named, rowsOf, fetch, service };
}

/**
 * Back Office and Campus share this service, so both tell the same servers and secrets.
 */
const RADIUS_MAIN = [
  'PRIMARY_SERVER 10.20.0.10:1812',
  'SHARED_SECRET *main-key-1*',
  'SECONDARY_SERVER 10.20.0.11:1812',
  'SHARED_SECRET *main-key-2*',
];
const NO_LIMITS = ['MAX_RATE UNLIMITED', 'MAX_CLIENTS_PER_RADIO 100', 'CLIENT_ISOLATION OFF'];
const PORTAL = ['VLAN 1', 'REDIRECT_URL -', 'PORTAL', 'LANGUAGE English'];
const STAY = 'SESSION_TIME_LIMIT 1 day';
const CACHING = 'MAC_CACHING 4 hours';

it('tells of each type of network what it has', async () => {
  const { fetch, named, rowsOf } = await open();
  const settings: Record<string, string[]> = {
    Staff: ['ENCRYPTION WPA2', 'PASSPHRASE *blue-kettle-42*', 'VLAN 10', '---', ...NO_LIMITS],
    'Old Scanner': ['ENCRYPTION WEP', 'HEX_KEY *0123456789abcdef0123456789*', 'VLAN 1', '---', ...NO_LIMITS],
    Devices: ['VLAN 1', 'BACKUP_PASSPHRASE -', '---'],
    'Back Office': [
      'VLAN 1',
      '---',
      'AUTHENTICATION_SERVICE',
      ...RADIUS_MAIN,
      'ACCOUNTING_SERVICE',
      'PRIMARY_SERVER 10.20.0.10:1813',
      'SHARED_SECRET *acct-key*',
      ...NO_LIMITS,
    ],
    Campus: [
      'VLAN 1',
      'WALLED_GARDEN [VIEW]',
      'ONBOARDING_PORTAL [https://onboarding.example.com/campus]',
      'ONBORDING_SSID Campus Setup',
      '---',
      'EXTERNAL_AUTHENTICATION_SERVICE',
      ...RADIUS_MAIN,
      ...NO_LIMITS,
    ],
    'Guest Sign-In': [...PORTAL, '---', ...NO_LIMITS, STAY, 'MAX_DEVICES_PER_GUEST 2', CACHING],
    Visitors: [
      ...PORTAL,
      'HOST_DOMAINS example.com\nexample.org',
      '---',
      ...NO_LIMITS,
      STAY,
      'MAX_DEVICES_PER_GUEST 1',
      CACHING,
    ],
    'Day Pass': [...PORTAL, '---', ...NO_LIMITS, STAY, CACHING],
    'Partner Portal': ['VLAN 1', 'PORTAL_PROVIDER Zone A Hotspots', '---'],
    'Odd One': ['---', ...NO_LIMITS],
  };
  for (const [name, rows] of Object.entries(settings)) {
    // Fetching comes first, for the rows are made from what is passed in and don't wait for an
    // answer.
    const told = rowsOf(named(name), await fetch(named(name)));
    expect(told, name).toEqual([`SSID ${name}`, 'DESCRIPTION -', ...rows]);
  }
  // The other portals above have no page to lead to and say "-" without a link.
  expect(rowsOf(named('Free Wi-Fi'))).toContain('REDIRECT_URL [https://www.example.com/welcome]');
});

// Nothing is fetched for these rows. The line between first and others falls amid the MMEs, and
// the numbers run on across it.
it('tells of an LTE network all its addresses', async () => {
  const { named, rowsOf } = await open('lena', 'quarry');
  expect(rowsOf(named('Yard LTE'))).toEqual([
    'PLMN_ID 31001',
    'MME 10.30.1.1',
    'MME_NUMBER 2 10.30.1.2',
    '---',
    'MME_NUMBER 3 10.30.1.3',
    'LTE_SECURITY_GATEWAY ENABLED',
    'SECURITY_GATEWAY 10.30.2.1',
    'SECURITY_GATEWAY_NUMBER 2 10.30.2.2',
    'TRACKING_AREA_CODE 101',
    'PHYSICAL_CELL_ID 0-1',
    'GROUP_ID 7',
  ]);
});

it('leaves out servers that there are not, and says "-" for what a portal lacks', async () => {
  const { named, rowsOf } = await open();
  // Rows of shared secrets match neither word and drop out, which leaves headings and addresses.
  const servers = (name: string) => rowsOf(named(name)).filter((row) => /SERVER|SERVICE/.test(row));
  const { connectorToAuthenticationService } =
    TestBed.inject(DataStore).tenant.tenantSuppliedServices.auxiliaryAccessServices;
  // Without its port the second server counts as absent. The change reaches both networks, as they
  // share the service, and Campus then names its one server differently.
  connectorToAuthenticationService.byId('radius_main')!.secondaryServerInfo.port = undefined as never;
  expect(servers('Campus')).toEqual(['EXTERNAL_AUTHENTICATION_SERVICE', 'EXTERNAL_SERVER 10.20.0.10:1812']);
  expect(servers('Back Office')).toEqual([
    'AUTHENTICATION_SERVICE',
    'PRIMARY_SERVER 10.20.0.10:1812',
    'ACCOUNTING_SERVICE',
    'PRIMARY_SERVER 10.20.0.10:1813',
  ]);

  const portal = (named('Free Wi-Fi') as WlanService).captivePortal!;
  // Each value is empty in its own way: a start page of blanks counts as none, an interval of "0"
  // turns caching off, and a missing time limit gives "-".
  Object.assign(portal, { startPage: '  ', cpReauthenticationInterval: '0', sessionTimeout: undefined });
  const rows = rowsOf(named('Free Wi-Fi'));
  for (const row of ['REDIRECT_URL -', 'MAC_CACHING DISABLED', 'SESSION_TIME_LIMIT -']) expect(rows).toContain(row);
});

it('never shows a mask as a secret, and keeps what was told', async () => {
  const { fetch, named, rowsOf, service } = await open();
  // The fault waits at the service until a request for that path uses it up, so the order in which
  // faults are set doesn't matter here.
  const fail = (path: string) => service.control('POST', 'faults', { method: 'GET', path, status: 500 });
  const secret = (name: string, fetched?: FetchedSettings) =>
    rowsOf(named(name), fetched).filter((row) => /^(PASSPHRASE|SHARED_SECRET|PORTAL_PROVIDER)/.test(row));

  // Before anything is fetched the rows have their names but no values.
  expect([...secret('Staff'), ...secret('Partner Portal')]).toEqual(['PASSPHRASE', 'PORTAL_PROVIDER']);
  await fail('psk-passphrase-clear');
  await fail('connector-to-accounting');
  await fail('wispr-aaa');
  // A failed request without an earlier answer gives null, which is told as an error, unlike a
  // value still being asked for.
  expect(secret('Staff', await fetch(named('Staff')))).toEqual(['PASSPHRASE ERROR']);
  expect(secret('Partner Portal', await fetch(named('Partner Portal')))).toEqual(['PORTAL_PROVIDER ERROR']);
  // Both services are asked at once but answered for separately: the failure of accounting leaves
  // the secrets of authentication in place.
  expect(secret('Back Office', await fetch(named('Back Office')))).toEqual([
    'SHARED_SECRET *main-key-1*',
    'SHARED_SECRET *main-key-2*',
    'SHARED_SECRET ERROR',
  ]);

  // The fault set earlier is spent, so this brings the passphrase.
  const known = await fetch(named('Staff'));
  await TestBed.inject(DataStore).refreshData();
  await fail('psk-passphrase-clear');
  // `fetch` falls back on the settings passed as `known`; without them this would say ERROR.
  expect(secret('Staff', await fetch(named('Staff'), known))).toEqual(['PASSPHRASE *blue-kettle-42*']);
});

it('asks for shared secrets once a minute, and anew after the wizard has saved some', async () => {
  const { fetch, named, service } = await open();
  const asked = async () => {
    // The log is kept by the test service, so it counts what was really sent and not the calls of
    // `fetch`.
    const log = 'requests?method=GET&path=shared-secret-clear';
    return (await service.control<{ requests: unknown[] }>('GET', log)).requests.length;
  };
  await fetch(named('Back Office'));
  await fetch(named('Campus'));
  // Both requests are for Back Office, one for authentication and one for accounting. Campus uses
  // the same authentication service and needs no other.
  expect(await asked()).toBe(2);
  // The next fetch of shared secrets takes this flag and sets it back to false, so it forces a
  // single round of requests.
  TestBed.inject(CommonService).hasAddedNetworkContainsAuthOrAccService = true;
  await fetch(named('Campus'));
  // Campus has no accounting service, so the forced round adds one request and not two.
  expect(await asked()).toBe(3);
});
