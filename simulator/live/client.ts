import type { ApState } from './ap-state';

/** A device that is or was connected. */
export interface Client {
  /** In capitals. */
  mac: string;
  hostname: string;
  user?: string;
  osType: string;
  ip: string;
  /** The AP of its present or last connection. */
  ap: ApState;
  /** The network's key, name on the air and VLAN. */
  wlan: string;
  ssid: string;
  vlan: number;
  bytesToClient: number;
  bytesFromClient: number;
  packets: number;
  rssi: number;
  snr: number;
  connectedSince: number;
  /** End of the last connection; absent while the first one lasts. */
  leftAt?: number;
  /** When it connects again after `leftAt`; null: it stays away. */
  returnsAt: number | null;
}

export function isConnected({ leftAt, returnsAt }: Client, now: number): boolean {
  return leftAt === undefined || (returnsAt !== null && returnsAt <= now);
}

/** One of the connections that the session report lists. */
export interface ClientSession {
  /** MAC address of the client. */
  client: string;
  start: number;
  /** Milliseconds. */
  duration: number;
  bytesToClient: number;
  bytesFromClient: number;
  /** The AP as it was called then: it may be gone. */
  apName: string;
  apSerial: string;
  apMac: string;
}
