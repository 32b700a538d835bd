import { TestBed } from '@angular/core/testing';
import { Settings } from '../../reference/settings';
import { openTenant } from '../../tenant/testing/tenant-session';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { ApProperties, type KnownOfAp } from './ap-properties';
import { ApsMaModel } from './aps-ma-model';

const links = { openVenue: () => undefined, openApGroup: () => undefined };

async function open(user: string, tenantId: string) {
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  const { service, store } = await openTenant(`${user}@example.com`, tenantId);
  const properties = TestBed.inject(ApProperties);
  const aps = TestBed.inject(ApsMaModel);
  await aps.getPage(1, { recordsPerPage: 50 });
  /** "" for a value that is still being asked for, links in brackets, a problem with the name of its mark. */
  const rowsOf = (ap: Ap, known: Partial<KnownOfAp> = {}) =>
    properties
      .rowsOf(ap, { isLiveStateThere: true, ...known }, links)
      .map(({ colName, firstValue, secondValue, callback, markText }) => {
        const [first = '', second] = [firstValue, secondValue].map((value) => (value as { plain: string })?.plain);
        const text = [colName, callback ? `[${first}]` : first, second].filter((part) => part !== undefined).join(' ');
        return markText ? `${markText}! ${text}` : text;
      });
  const named = (name: string) => store.tenant.aps.ap.find((ap) => ap.provisioningData?.name === name)!;
  return { aps, named, rowsOf, service };
}

it('tells of a Wi-Fi AP what is known of it', async () => {
  const { named, rowsOf } = await open('anna', 'heron');
  const ap = named('Lobby-AP-1');
  ap.states.details!.upTime = 3700;
  const rows = rowsOf(ap);
  expect(rows).toEqual([
    'VENUE [Main Hall]',
    'AP_GROUP [Lobby]',
    'RADIO 2.4 GHz 5 GHz',
    'RF_CHANNEL 6 36',
    'RF_BAND 20 MHz 80 MHz',
    'TX_POWER max max',
    'SERIAL_NUMBER 501700001001',
    'MAC_ADDRESS 02:00:5E:10:00:01',
    'IP_ADDRESS 10.2.0.1',
    'EXT_IP_ADDRESS 203.0.113.1',
    'MODEL demo-200',
    'FW_VERSION 18.02.100',
    'UP_TIME 1 hour, 1 minute',
    expect.stringMatching(/^LAST_SEEN \d\d\/\d\d\/\d{4} \d\d:\d\d/),
  ]);

  Object.assign(ap.states.details!, { upTime: 0, lastSeenTimestamp: undefined, macAddress: '' });
  ap.metadata.description = 'Above the bar';
  expect(rowsOf(ap)).toEqual([
    ...rows.slice(0, 7),
    'DESCRIPTION Above the bar',
    'MAC_ADDRESS --',
    ...rows.slice(8, 12),
    'UP_TIME --',
    'LAST_SEEN --',
  ]);
});

it('has no links to nothing, and no radio values of an AP that is down', async () => {
  const { named, rowsOf } = await open('anna', 'heron');
  expect(rowsOf(named('AP-1'))[1]).toBe('AP_GROUP --');
  const rows = rowsOf(named('Lobby-AP-7'));
  expect(rows.slice(2, 8)).toEqual([
    'RADIO 2.4 GHz 5 GHz',
    'RF_CHANNEL -- --',
    'RF_BAND -- --',
    'TX_POWER -- --',
    'SERIAL_NUMBER 501700001007',
    'MAC_ADDRESS 02:00:5E:0A:1B:2C',
  ]);
  expect(rows).toHaveLength(12);
});

it.each([{ radio: null }, {}])('has no radio values of an AP whose radios are told as %j', async (radios) => {
  const { aps, named, rowsOf, service } = await open('anna', 'heron');
  const { serialNumber } = named('Lobby-AP-1');
  const listed = { 'serial-number': serialNumber, 'status-code': '2000', radios };
  const body = { output: { 'total-count': 1, 'ap-metadata': [listed] } };
  await service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2', body });
  await aps.getPage(1, { criteriaValue: serialNumber });
  expect(rowsOf(named('Lobby-AP-1')).slice(2, 6)).toEqual([
    'RADIO 2.4 GHz 5 GHz',
    'RF_CHANNEL -- --',
    'RF_BAND -- --',
    'TX_POWER -- --',
  ]);
});

it('waits only for what the tenant does not hold', async () => {
  const { named, rowsOf } = await open('anna', 'heron');
  expect(rowsOf(named('Lobby-AP-1'), { isLiveStateThere: false }).slice(0, 9)).toEqual([
    'VENUE [Main Hall]',
    'AP_GROUP [Lobby]',
    'RADIO 2.4 GHz 5 GHz',
    'RF_CHANNEL ',
    'RF_BAND ',
    'TX_POWER ',
    'SERIAL_NUMBER 501700001001',
    'MAC_ADDRESS ',
    'IP_ADDRESS ',
  ]);
});

it('tells of an LTE AP where it takes its time, and marks one that has nowhere to', async () => {
  const { named, rowsOf } = await open('lena', 'quarry');
  expect(rowsOf(named('Mast-2')).slice(6, 19)).toMatchInlineSnapshot(`
    [
      "MODEL demo-200",
      "BAND 48",
      "FW_VERSION 18.02.100",
      "AP_ID_ECGI 31001-0000002",
      "PHYSICAL_CELL_ID --",
      "EPC_CONNECTION_STATUS Connected",
      "TIMING_ROLE External Source",
      "TIMING_SOURCE 10.30.0.1",
      "TIMING_SYNC_STATUS Synchronized",
      "VLANS ",
      "MGMT_VLAN 1",
      "DATA_VLAN 1",
      "TIMING_VLAN 1",
    ]
  `);
  const roleOf = (name: string, timingMaster?: string) => rowsOf(named(name), { timingMaster })[12];
  expect([
    roleOf('Mast-1', '0.0.0.0'),
    roleOf('Mast-2', '10.30.0.1'),
    roleOf('Mast-3', '0.0.0.0'),
    roleOf('Mast-3'),
  ]).toEqual([
    'TIMING_ROLE Internal Clock',
    'TIMING_ROLE External Source',
    'CRITICAL! TIMING_ROLE External Source',
    'TIMING_ROLE External Source',
  ]);
});
