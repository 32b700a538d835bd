/*
 * Checks the rows that `ApProperties` builds for an AP, with APs taken from a simulated tenant.
 * `open` starts a tenant, fetches a page of APs so that live data is in memory, and hands out
 * helpers that find an AP by its name and flatten its rows to text. The tests then change the AP
 * in memory, or the answer of the service, and compare the outcome by label. Since the flattened
 * form loses the order of the rows, the test of their order works on `rowsOf` itself.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../../reference/settings';
import type { TextKey } from '../../reference/text-key';
import { openTenant } from '../../tenant/testing/tenant-session';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { ApProperties, type KnownOfAp } from './ap-properties';
import { ApsMaModel } from './aps-ma-model';

const links = { openVenue: () => undefined, openApGroup: () => undefined };

/**
 * Different users and tenants are needed because one tenant has the Wi-Fi APs of these tests and
 * another one the LTE APs.
 */
async function open(user: string, tenantId: string) {
  // TestBed takes no more providers once something has been injected, so `Settings` is replaced
  // first.
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  const { service, store } = await openTenant(`${user}@example.com`, tenantId);
  const properties = TestBed.inject(ApProperties);
  const aps = TestBed.inject(ApsMaModel);
  // The tests write into `states.details!` and expect live values, which come with this page.
  await aps.getPage(1, { recordsPerPage: 50 });
  const rowsOf = (ap: Ap, known: Partial<KnownOfAp> = {}) =>
    properties.rowsOf(ap, { isLiveStateThere: true, ...known }, links);
  /** By label: "" for a value that is still being asked for, links in brackets, a problem with the name of its mark. */
  const valuesOf = (ap: Ap, known?: Partial<KnownOfAp>): Partial<Record<TextKey, string>> => {
    const { first, others } = rowsOf(ap, known);
    return Object.fromEntries(
      [...first, ...others].map(({ colName, firstValue, secondValue, callback, markText }) => {
        // Both values are missing while a live value is awaited, and the heading `VLANS` has none
        // at all: either way the text is "".
        const values = [firstValue, secondValue].map((value) => (value as { plain: string } | undefined)?.plain);
        const text = values.filter((value) => value !== undefined).join(' | ');
        return [colName, callback ? `[${text}]` : markText ? `${markText}! ${text}` : text];
      }),
    );
  };
  // Looks for the name that was given to the AP, so one that shows its serial number instead isn't
  // found here.
  const named = (name: string) => store.tenant.aps.ap.find((ap) => ap.provisioningData?.name === name)!;
  return { aps, named, rowsOf, service, valuesOf };
}

/**
 * 3700 seconds are 1 hour, 1 minute and 40 seconds, of which the seconds aren't shown. Month 0 is
 * January, and the date is built in local time.
 */
const UP = { upTime: 3700, lastSeenTimestamp: String(new Date(2026, 0, 7, 10, 15).getTime()) };

/** What there is to tell of a Wi-Fi AP, of one that is down, and of an LTE AP. Nothing: they have no such row. */
const VALUES: [label: TextKey, wifi?: string, down?: string, lte?: string][] = [
  ['VENUE', '[Main Hall]', '[Main Hall]', '[Upper Quarry]'],
  ['AP_GROUP', '[Lobby]', '[Lobby]', '--'],
  ['DESCRIPTION', 'Above the bar', undefined, 'On the crane'],
  ['RADIO', '2.4 GHz | 5 GHz', '2.4 GHz | 5 GHz'],
  ['RF_CHANNEL', '6 | 36', '-- | --'],
  ['RF_BAND', '20 MHz | 80 MHz', '-- | --'],
  ['TX_POWER', 'max | max', '-- | --'],
  ['SERIAL_NUMBER', '501700001001', '501700001007', '501729000002'],
  ['MAC_ADDRESS', '02:00:5E:10:00:01', '02:00:5E:0A:1B:2C', '02:00:5E:10:00:04'],
  ['IP_ADDRESS', '10.2.0.1', '10.2.0.7', '10.2.0.4'],
  ['EXT_IP_ADDRESS', '203.0.113.1', '203.0.113.7', '203.0.113.4'],
  ['MODEL', 'demo-200', 'demo-200', 'demo-200'],
  ['FW_VERSION', '18.02.100', '18.02.100', '18.02.100'],
  ['UP_TIME', '1 hour, 1 minute', undefined, '1 hour, 1 minute'],
  ['LAST_SEEN', '07/01/2026 10:15', undefined, '07/01/2026 10:15'],
  ['BAND', undefined, undefined, '48'],
  ['AP_ID_ECGI', undefined, undefined, '31001-0000002'],
  ['PHYSICAL_CELL_ID', undefined, undefined, '--'],
  ['EPC_CONNECTION_STATUS', undefined, undefined, 'Connected'],
  ['TIMING_ROLE', undefined, undefined, 'External Source'],
  ['TIMING_SOURCE', undefined, undefined, '10.30.0.1'],
  ['TIMING_SYNC_STATUS', undefined, undefined, 'Synchronized'],
  ['VLANS', undefined, undefined, ''],
  ['MGMT_VLAN', undefined, undefined, '1'],
  ['DATA_VLAN', undefined, undefined, '1'],
  ['TIMING_VLAN', undefined, undefined, '1'],
];

// The number picks the column of `VALUES`. Rows without an entry there are left out of what is
// expected, and as the whole object is compared, a row too many fails as well.
it.each([
  ['a Wi-Fi AP', 1, 'anna', 'heron', 'Lobby-AP-1', 'Above the bar'],
  ['an AP that is down', 2, 'anna', 'heron', 'Lobby-AP-7', ''],
  ['an LTE AP', 3, 'lena', 'quarry', 'Mast-2', 'On the crane'],
] as const)('tells of %s what is known of it', async (_, column, user, tenantId, name, description) => {
  const { named, valuesOf } = await open(user, tenantId);
  const ap = named(name);
  ap.metadata.description = description;
  // The AP that is down gets these values, too: that it has no `UP_TIME` and `LAST_SEEN` is then
  // due to its state, not to missing data.
  Object.assign(ap.states.details!, UP);
  const expected = VALUES.filter((row) => row[column] !== undefined).map((row) => [row[0], row[column]]);
  expect(valuesOf(ap)).toEqual(Object.fromEntries(expected));
});

it.each([
  ['a Wi-Fi AP', 'anna', 'heron', 'Lobby-AP-1', 'RF_BAND', 'SERIAL_NUMBER'],
  ['an LTE AP', 'lena', 'quarry', 'Mast-2', 'FW_VERSION', 'MODEL'],
])('begins with what matters most of %s, and has its description in one place', async (_, ...place) => {
  const [user, tenantId, name, lastOfFirst, beforeDescription] = place;
  const { named, rowsOf } = await open(user, tenantId);
  const ap = named(name);
  // Without a description there would be no such row whose place could be checked.
  ap.metadata.description = 'Above the bar';
  const { first, others } = rowsOf(ap);
  const labels = [...first, ...others].map(({ colName }) => colName);
  expect(first.at(-1)!.colName).toBe(lastOfFirst);
  expect(labels[labels.indexOf('DESCRIPTION') - 1]).toBe(beforeDescription);
});

it('has no links to nothing, and says where nothing is known', async () => {
  const { named, valuesOf } = await open('anna', 'heron');
  expect(valuesOf(named('AP-1')).AP_GROUP).toBe('--');
  const ap = named('Lobby-AP-1');
  // Zero, undefined and an empty text all end as "--". The rows themselves stay, as the AP is
  // still connected.
  Object.assign(ap.states.details!, { upTime: 0, lastSeenTimestamp: undefined, macAddress: '' });
  expect(valuesOf(ap)).toMatchObject({ MAC_ADDRESS: '--', UP_TIME: '--', LAST_SEEN: '--' });
});

it.each([{ radio: null }, {}])('has no radio values of an AP whose radios are told as %j', async (radios) => {
  const { aps, named, service, valuesOf } = await open('anna', 'heron');
  const { serialNumber } = named('Lobby-AP-1');
  const listed = { 'serial-number': serialNumber, 'status-code': '2000', radios };
  const body = { output: { 'total-count': 1, 'ap-metadata': [listed] } };
  // `open` has fetched its page by now, so this answer goes to the next one. Before it the AP had
  // channels 6 and 36: the dashes show that old values don't linger.
  await service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2', body });
  await aps.getPage(1, { criteriaValue: serialNumber });
  expect(valuesOf(named('Lobby-AP-1'))).toMatchObject({
    RF_CHANNEL: '-- | --',
    RF_BAND: '-- | --',
    TX_POWER: '-- | --',
  });
});

it('waits only for what the tenant does not hold', async () => {
  const { named, valuesOf } = await open('anna', 'heron');
  // The live details are in memory here, yet the flag alone keeps them back.
  expect(valuesOf(named('Lobby-AP-1'), { isLiveStateThere: false })).toMatchObject({
    VENUE: '[Main Hall]',
    AP_GROUP: '[Lobby]',
    RADIO: '2.4 GHz | 5 GHz',
    RF_CHANNEL: '',
    SERIAL_NUMBER: '501700001001',
    MAC_ADDRESS: '',
  });
});

it('marks an LTE AP that has nowhere to take its time from', async () => {
  const { named, valuesOf } = await open('lena', 'quarry');
  const roleOf = (name: string, timingMaster?: string) => valuesOf(named(name), { timingMaster }).TIMING_ROLE;
  expect([
    roleOf('Mast-1', '0.0.0.0'),
    roleOf('Mast-2', '10.30.0.1'),
    roleOf('Mast-3', '0.0.0.0'),
    roleOf('Mast-3'),
  ]).toEqual(['Internal Clock', 'External Source', 'CRITICAL! External Source', 'External Source']);
});
