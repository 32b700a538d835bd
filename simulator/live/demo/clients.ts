/*
 * Fills the demo's live state with clients that are connected and clients that left. Names,
 * addresses and signal values follow from a running number, and times are counted back from the
 * reset, so the same calls lay out the same clients again.
 */
import type { WlanService } from '../../wire/tenant-document';
import type { ApState } from '../ap-state';
import type { Client } from '../client';
import type { LiveState } from '../live-state';
import { numberedMac } from '../numbered-mac';

const MINUTE = 60_000;
const CONNECTED_FOR = 65 * MINUTE;

/** The first clients have names of their own; the others are phones. */
const characters: Record<number, Pick<Client, 'hostname' | 'osType'> & Partial<Client>> = {
  1: { hostname: '<b>cam</b>', osType: 'Linux' },
  2: { hostname: 'reception-pc', osType: 'Windows 11', user: 'frontdesk', rssi: -60, snr: 42 },
  3: { hostname: 'mara-tablet', osType: 'Android 14' },
};

/** Connected client number i. */
export function connectClient(live: LiveState, i: number, ap: ApState, wlan: WlanService): Client {
  const phone = i - Object.keys(characters).length;
  const client: Client = {
    mac: numberedMac('02:C1:00:00', i),
    hostname: `phone-${String(phone).padStart(2, '0')}`,
    osType: phone % 2 === 1 ? 'iOS 17' : 'Android 14',
    ip: `10.1.${i >> 8}.${i & 255}`,
    ap,
    ...onAir(wlan),
    bytesToClient: 768 * i,
    bytesFromClient: 384 * i,
    packets: 1_234_567,
    rssi: -50 - 5 * (i % 8),
    snr: 50 - 4 * (i % 11),
    connectedSince: live.resetAt - CONNECTED_FOR,
    returnsAt: null,
    ...characters[i],
  };
  live.clients.push(client);
  return client;
}

/** Laptop number n left n hours ago, after `duration` milliseconds. */
export function addFormerClient(live: LiveState, n: number, ap: ApState, wlan: WlanService, duration: number): void {
  // For n = 3 this is 180 minutes before the reset. A leftAt with returnsAt null keeps the client
  // away for good.
  const leftAt = live.resetAt - n * 60 * MINUTE;
  live.clients.push({
    mac: numberedMac('02:C2:00:00', n),
    hostname: `laptop-${String(n).padStart(3, '0')}`,
    osType: 'Windows 11',
    ip: `10.1.1.${n}`,
    ap,
    ...onAir(wlan),
    bytesToClient: 0,
    bytesFromClient: 0,
    packets: 0,
    rssi: -65,
    snr: 30,
    connectedSince: leftAt - duration,
    leftAt,
    returnsAt: null,
  });
}

function onAir({ name, ssid, vlanId }: WlanService): Pick<Client, 'wlan' | 'ssid' | 'vlan'> {
  // A network without a VLAN id counts as VLAN 1.
  return { wlan: name, ssid, vlan: vlanId ?? 1 };
}
