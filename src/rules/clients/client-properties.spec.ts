/*
 * Checks the rows that `ClientProperties` makes of a client: its connection, last session, device
 * and traffic. `read` turns each row into one line of text, so a test can compare name, icon,
 * value and rating together. Clock, time zone and images are replaced before each test, which
 * keeps durations and times of day the same on every machine.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../../reference/settings';
import type { KeyValue } from '../../reference/key-value';
import type { ConnectedClient } from '../../tenant/operations/client-operations';
import { ImageSelectorHelper } from '../image-selector-helper';
import { ClientProperties } from './client-properties';

/**
 * They do nothing, as only their presence matters: `read` puts a value with a callback in
 * brackets.
 */
const links = { openAp: () => undefined, openVenue: () => undefined, openNetwork: () => undefined };
/**
 * This is 01:45 PM in Berlin, the time zone set below.
 */
const NOW = new Date('2026-01-07T12:45:30Z');

const connected: Partial<ConnectedClient> = {
  connectionDuration: new Date('2026-01-07T11:40:30Z'),
  ip: '10.1.0.2',
  apName: 'AP-2',
  venueDisplayName: 'Hall',
  wlanDisplayName: 'Staff',
  ssid: 'staff',
  vlan: 10,
  bssid: '02:00',
  macAddress: '02:C1',
  osType: 'Windows 11',
  hostname: 'pc',
  rfChannel: 36,
  txBytes: 1536,
  txPackets: 1_234_567,
  rxBytes: 0,
  rxPackets: 0,
  txPacketsDropped: 1000,
  rssi: -60,
  snr: 42,
};

/** "" for a value that is still being asked for, links in brackets. */
const read = (rows: KeyValue[]) =>
  rows.map(({ colName, firstValue, callback, icon, picture, mark, rating }) => {
    // A value is a text, an object with a plain text, or still undefined.
    const text = typeof firstValue === 'object' ? (firstValue as { plain: string }).plain : (firstValue ?? '');
    const parts = [colName, icon ?? picture ?? mark, callback ? `[${text}]` : text, rating];
    // Only undefined parts go. An empty text stays and leaves the blank at the end of "IP_ADDRESS
    // ".
    return parts.filter((part) => part !== undefined).join(' ');
  });

let properties: ClientProperties;

beforeEach(() => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  // Only `Date` stands still; real timers go on, so nothing that waits for one hangs.
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] });
  const getClientsImageSrc = ({ osType = '?' }) => `<${osType}>`;
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageSelectorHelper, useValue: { getClientsImageSrc } },
      { provide: Settings, useValue: { maps: {} } },
    ],
  });
  properties = TestBed.inject(ClientProperties);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it('tells how a client is connected, and keeps of one that was thrown off only what still holds', () => {
  expect(read(properties.connectionOf(connected, false, links))).toEqual([
    'CONNECTED_TIME 1 hour, 5 minutes',
    'IP_ADDRESS 10.1.0.2',
    'AP vc-ap [AP-2]',
    'VENUE vc-venue [Hall]',
    'NETWORK vc-network [Staff]',
    'SSID staff',
    'VLAN_ID 10',
    'BSSID 02:00',
  ]);
  // The same client, but thrown off: of all its values only the BSSID is still shown.
  expect(read(properties.connectionOf(connected, true, links))).toEqual([
    'CONNECTED_TIME 0',
    ...['IP_ADDRESS', 'AP', 'VENUE', 'NETWORK', 'SSID', 'VLAN_ID'].map((name) => `${name} N/A`),
    'BSSID 02:00',
  ]);
  // An AP named "N/A" gets no link, hence no brackets.
  expect(read(properties.connectionOf({ apName: 'N/A' }, false, links))).toEqual([
    'CONNECTED_TIME 1 minute',
    ...['IP_ADDRESS', 'AP', 'VENUE', 'NETWORK', 'SSID'].map((name) => `${name} N/A`),
    'VLAN_ID -',
    'BSSID N/A',
  ]);
  // No client at all means that it is still being asked for, so the values are empty and not
  // "N/A".
  expect(read(properties.connectionOf(undefined, false, links)).slice(0, 3)).toEqual([
    'CONNECTED_TIME ',
    'IP_ADDRESS ',
    'AP ',
  ]);
});

// The start is reckoned back from `lastSeen`: 3600 seconds before 01:45 PM is 12:45 PM. With no
// length both times are equal.
it.each([
  ['a session', { lastSeen: NOW, sessionDuration: 3600 }, '12:45 PM', '01:45 PM', '1 hour'],
  ['one of no length', { lastSeen: NOW, sessionDuration: 0 }, '01:45 PM', '01:45 PM', '--'],
])('tells of %s when it was', (_what, client, start, end, duration) => {
  expect(read(properties.lastSessionOf({ ...client, apName: 'AP-1', ssid: 'guests' }, links))).toEqual([
    `START_TIME Jan-07-2026, ${start}`,
    `END_TIME Jan-07-2026, ${end}`,
    `SESSION_DURATION ${duration}`,
    'LAST_IP_ADDRESS N/A',
    'LAST_AP_CONNECTED_TO [AP-1]',
    'LAST_VENUE N/A',
    'LAST_SSID [guests]',
  ]);
});

it('knows nothing of a client that has no record', () => {
  // An empty record, unlike a missing one, is an answer: its values read "N/A".
  const rows = [...properties.lastSessionOf({}, links), ...properties.propertiesOf({})];
  expect(read(rows).filter((row) => !row.endsWith(' N/A'))).toEqual(['STATUS DISCONNECTED']);
});

it('tells what the device is, and its access point only of one that is gone', () => {
  const rows = ['MAC_ADDRESS 02:C1', 'DEVICE_OS <Windows 11> Windows 11', 'HOSTNAME pc', 'USERNAME N/A'];
  // Here true stands for connected, while in `connectionOf` it stands for thrown off.
  expect(read(properties.deviceOf(connected, true))).toEqual([...rows, 'STATUS CONNECTED']);
  expect(read(properties.deviceOf(connected, false))).toEqual([...rows, 'STATUS DISCONNECTED']);
  expect(read(properties.propertiesOf({ hostname: 'pc', bssid: '02:00' })).slice(2)).toEqual([
    'HOSTNAME pc',
    'USERNAME N/A',
    'BSSID 02:00',
    'STATUS DISCONNECTED',
  ]);
});

// The record counts from the AP's side and the rows from the client's: `txBytes` of 1536 is what
// the client received, 1536 / 1024 = 1.5 kB.
it('counts what was sent, from where the client is', () => {
  expect(read(properties.operationalDataOf(connected, false))).toEqual([
    'RF_CHANNEL 36',
    'RECEIVED_BYTES 1.5 kB',
    'RECEIVED_PACKETS 1,234,567',
    'TRANSMITTED_BYTES 0 Bytes',
    'TRANSMITTED_PACKETS 0',
    'FRAMES_DROPPED 1,000',
    'RSSI green -60 dBm GOOD',
    'SNR vc-signal-4 42 dB EXCELLENT',
  ]);
  const rowsOfAway = read(properties.operationalDataOf(connected, true));
  expect(rowsOfAway.filter((row) => !row.endsWith(' N/A'))).toEqual([]);
});

// The rows stand at the edges of the ratings: -68 dBm is still good and -69 no longer, -80 is
// acceptable and -81 poor. For the SNR, 40 is excellent and 39 good, 10 is poor and 9 no signal.
it.each([
  [{ rssi: -68, snr: 40 }, 'green -68 dBm GOOD', 'vc-signal-4 40 dB EXCELLENT'],
  [{ rssi: -69, snr: 39 }, 'yellow -69 dBm ACCEPTABLE', 'vc-signal-3 39 dB GOOD'],
  [{ rssi: -80, snr: 15 }, 'yellow -80 dBm ACCEPTABLE', 'vc-signal-2 15 dB LOW'],
  [{ rssi: -81, snr: 10 }, 'red -81 dBm POOR', 'vc-signal-1 10 dB POOR'],
  [{ snr: 9 }, '-', 'vc-signal-0 9 dB NO_SIGNAL'],
  [{}, '-', '-'],
])('rates the signal %o', (client, rssi, snr) => {
  // RSSI and SNR are the last two rows.
  expect(read(properties.operationalDataOf(client, false)).slice(-2)).toEqual([`RSSI ${rssi}`, `SNR ${snr}`]);
});
