/*
 * Fills the live state of one demo tenant with failing APs, alarms, clients, sessions, events,
 * device passphrases and pictures. APs are looked up by name in the document and changed in place
 * in the live state, so they must be registered beforehand. The steps build on each other: AP
 * states come first, because alarms copy the MAC address and clients are spread only over
 * operational APs. Sessions and events then pick clients by their position in the list. Alarm and
 * session times count back from the reset.
 */
import { firstFloorPlan, groundFloorPlan, signalLogo } from '../../files/demo-pictures';
import type { TenantDocument } from '../../wire/tenant-document';
import type { Alarm } from '../alarm';
import { isOperational, type ApState } from '../ap-state';
import { issueDpskUser } from '../dpsk-user';
import type { LiveState } from '../live-state';
import { numberedMac } from '../numbered-mac';
import { addFormerClient, connectClient } from './clients';
import { layOutEvents } from './events';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const MEBIBYTE = 1_048_576;

/** By the name of the AP. */
const states: Record<string, Partial<ApState>> = {
  'Lobby-AP-7': { status: '3004', mac: '02:00:5E:0A:1B:2C' },
  'Office-AP-3': { status: '3003' },
  'Office-AP-2': { status: '3002' },
  'Lakeside-AP-8': { status: '4001' },
  'Depot-AP-7': { status: '1001' },
  'North-AP-4': { status: '1007' },
  'Harbour-AP-8': { status: '2001' },
  'Harbour-AP-9': { status: '2002' },
};

/** Who is connected where, in the order of the clients' numbers. */
const crowds = [
  { venue: 'Main_Hall_v01', clients: 40, wlan: 'Welcome_n03' },
  { venue: 'Harbour_House_v02', clients: 8, wlan: 'Free_Wi-Fi_n05' },
  { venue: 'Old_Town_v05', clients: 4, wlan: 'Welcome_n03' },
  { venue: 'Lakeside_v03', clients: 3, wlan: 'Guest_Sign-In_n06' },
  { venue: 'Mill_Lane_Depot_v04', clients: 2, wlan: 'Welcome_n03' },
];
/**
 * Clients are numbered from 1, so this one stands at index 1 of live.clients.
 */
const RECEPTION_PC = 2;
/**
 * Steps of five, but without 16: that event goes to the fourth client and is the one that hides
 * its SSID.
 */
const EVENTS_OF_RECEPTION_PC = [1, 6, 11, 21, 26, 31, 36];

export function layOutHeron(document: TenantDocument, live: LiveState): void {
  const aps = apsByName(document, live);
  // Overwrites only the listed fields of the registered AP. It has to run before the alarms, which
  // take the MAC address as their source, and before the clients, which skip APs that are not
  // operational.
  for (const [name, state] of Object.entries(states)) Object.assign(aps(name), state);
  layOutAlarms(live, aps);
  layOutClients(document, live, aps);
  layOutSessions(live, aps);
  layOutEvents(live, 180, 'anna@example.com', (k) => ({
    client: live.clients[EVENTS_OF_RECEPTION_PC.includes(k) ? 1 : 3]!,
    hidesSsid: k === 16,
  }));
  const devices = document.services['auxiliary-access-services']['dpsk-wlan-service']!.find(
    ({ name }) => name === 'Devices_n09',
  )!;
  // No passphrase is given, so each is derived from the MAC address and comes out the same after
  // every reset.
  for (const mac of ['02DD0000000A', '02DD0000000B']) issueDpskUser(live, devices, { mac });

  const plan = (name: string): string[] => ['floorplan', 'Main_Hall_v01', name];
  live.pictures.store(plan('Ground_Floor_f01'), 'Ground Floor', groundFloorPlan());
  live.pictures.store(plan('First_Floor_f02'), 'First Floor', firstFloorPlan());
  live.pictures.store(['logo', 'Free_Wi-Fi_n05'], 'Free_Wi-Fi_n05', signalLogo());
}

function apsByName(document: TenantDocument, live: LiveState): (name: string) => ApState {
  // If two APs share a name, the later one in the document wins.
  const serials = new Map(
    document.venues.venue
      .flatMap(({ aps }) => aps?.ap ?? [])
      .map((ap) => [ap['provisioning-data']?.name, ap['serial-number']]),
  );
  // Hands out the state object itself, not a copy, so changes to it show in live.aps. A name that
  // the document lacks yields undefined despite the assertions, and the caller fails on its first
  // use.
  return (name) => live.aps.get(serials.get(name)!)!;
}

function layOutAlarms(live: LiveState, aps: (name: string) => ApState): void {
  // The age is in milliseconds before the reset.
  const raise = (severity: Alarm['severity'], text: string, ap: ApState, age: number, source = ap.mac): void =>
    live.raiseAlarm({ severity, text, source, venue: ap.venue, ap: ap.serial, since: live.resetAt - age });

  raise('critical', 'AP disconnected from cloud', aps('Lobby-AP-7'), 20 * MINUTE);
  raise('critical', 'Configuration failed', aps('Office-AP-3'), 2 * HOUR);
  raise('major', 'Firmware update failed', aps('Office-AP-2'), 5 * HOUR);
  raise('minor', 'Many clients on one AP', aps('Lobby-AP-1'), 24 * HOUR);
  // Raised directly because it concerns no AP; without a serial number it also stays when an AP is
  // removed.
  live.raiseAlarm({
    severity: 'minor',
    text: 'Uplink slower than usual',
    source: 'Main Hall uplink',
    venue: 'Main_Hall_v01',
    since: live.resetAt - 48 * HOUR,
  });
  raise('warning', 'Channel changed often', aps('Harbour-AP-1'), 30 * HOUR);
  raise('cleared', 'Power restored', aps('AP-1'), 120 * HOUR, aps('AP-1').serial);
}

function layOutClients(document: TenantDocument, live: LiveState, aps: (name: string) => ApState): void {
  const wlan = (name: string) => document.services['wlan-service'].find((service) => service.name === name)!;
  // Runs on across the crowds: the first venue gets numbers 1 to 40, the second 41 to 48, and the
  // last 56 and 57.
  let count = 0;
  for (const crowd of crowds) {
    // Needs at least one operational AP in the venue; with none, the remainder below is NaN and no
    // AP is found.
    const running = [...live.aps.values()].filter((ap) => ap.venue === crowd.venue && isOperational(ap.status));
    for (let i = 0; i < crowd.clients; i++) {
      count++;
      const network = count === RECEPTION_PC ? 'Staff_n01' : crowd.wlan;
      // Deals the clients out in turn: with three running APs, eight clients land on 0, 1, 2, 0,
      // 1, 2, 0, 1.
      connectClient(live, count, running[i % running.length]!, wlan(network));
    }
  }
  for (let n = 1; n <= 120; n++) {
    addFormerClient(live, n, aps('Lobby-AP-1'), wlan('Welcome_n03'), n === 120 ? 0 : HOUR);
  }
}

/** Of the reception's PC. The last of its APs is gone. */
function layOutSessions(live: LiveState, aps: (name: string) => ApState): void {
  const client = live.clients[RECEPTION_PC - 1]!.mac;
  const lobby = aps('Lobby-AP-2');
  const present = { apName: 'Lobby-AP-2', apSerial: lobby.serial, apMac: lobby.mac };
  const gone = { apName: 'Front-AP-9', apSerial: '501700001099', apMac: numberedMac('02:00:5E:10', 99) };
  // Each session starts three hours before the previous one and lasts an hour or little more at
  // most, so none overlap. For j = 6 that is a start 18 hours before the reset, 60 minutes, 6 MiB
  // to the client and 3 MiB from it.
  for (let j = 1; j <= 6; j++) {
    live.sessions.push({
      client,
      start: live.resetAt - 3 * j * HOUR,
      duration: j === 1 ? 3_725_900 : 10 * j * MINUTE,
      bytesToClient: j * MEBIBYTE,
      bytesFromClient: (j * MEBIBYTE) / 2,
      ...(j === 6 ? gone : present),
    });
  }
}
