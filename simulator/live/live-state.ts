import type { Clock } from '../clock';
import { Pictures } from '../files/pictures';
import type { TenantDocument } from '../wire/tenant-document';
import { apAlarms, type Alarm } from './alarm';
import { isOperational, type ApState } from './ap-state';
import { isConnected, type Client, type ClientSession } from './client';
import { layOutDemo } from './demo/lay-out-demo';
import type { DpskUser } from './dpsk-user';
import type { LoggedEvent } from './logged-event';
import { numberedMac } from './numbered-mac';

const SETUP_TIME = 5_000;
const REBOOT_TIME = 10_000;
const SUPPORT_ACCESS_TIME = 7 * 24 * 3_600_000;

/**
 * What a tenant has beside its configuration: states of APs, clients, alarms, events, guests, pictures.
 * Nothing here runs by a timer. What happens by itself has a time, and is worked out from the clock when it is read.
 */
export class LiveState {
  /** Milliseconds from a disconnect to the client's return; null: it stays away. */
  returnAfter: number | null = 4_000;
  readonly aps = new Map<string, ApState>();
  /** By serial number. */
  readonly namesOfRemovedAps = new Map<string, string>();
  /** Everybody who is connected or was: both lists of clients are cut from this one. */
  readonly clients: Client[] = [];
  readonly sessions: ClientSession[] = [];
  readonly alarms: Alarm[] = [];
  /** Newest first. */
  readonly events: LoggedEvent[] = [];
  /** Guest passes, as they were ordered. */
  readonly guests: unknown[] = [];
  readonly dpskUsers: DpskUser[] = [];
  readonly feedback: string[] = [];
  readonly pictures = new Pictures();
  /** When the world was laid out, cut to the second: the demo data lies before this moment. */
  readonly resetAt: number;
  private supportInvitedAt?: number;
  private apsEver = 0;
  private alarmsEver = 0;

  constructor(
    private readonly clock: Clock,
    resetAt: Date,
  ) {
    this.resetAt = Math.floor(resetAt.getTime() / 1000) * 1000;
  }

  /** The service's time in milliseconds. */
  get now(): number {
    return this.clock.now().getTime();
  }

  /** A new AP: "never contacted" at first, soon operational. */
  addAp(serial: string, venue: string): void {
    const upFrom = this.now + SETUP_TIME;
    this.registerAp(serial, venue, { status: '1001', next: { status: '2000', from: upFrom }, upSince: upFrom });
  }

  /** An AP in a given state; its addresses follow from how many there were before. */
  registerAp(serial: string, venue: string, state: Pick<ApState, 'status' | 'next' | 'upSince'>): ApState {
    const number = ++this.apsEver;
    const ap: ApState = {
      serial,
      venue,
      mac: numberedMac('02:00:5E:10', number),
      innerAddress: `10.2.${number >> 8}.${number & 255}`,
      outerAddress: `203.0.113.${((number - 1) % 254) + 1}`,
      ...state,
    };
    this.aps.set(serial, ap);
    return ap;
  }

  /** The AP left the configuration: its clients and its alarms go with it, its name stays known. */
  removeAp(serial: string, name: string): void {
    const ap = this.aps.get(serial);
    if (!ap) return;
    this.namesOfRemovedAps.set(serial, name);
    this.sendClientsAway(ap, null);
    this.removeAlarms((alarm) => alarm.ap === serial);
    this.aps.delete(serial);
  }

  /** False when there is no such AP. */
  setApStatus(serial: string, status: string): boolean {
    const ap = this.aps.get(serial);
    if (!ap) return false;
    ap.status = status;
    delete ap.next;
    if (!isOperational(status)) this.sendClientsAway(ap, null);
    const alarm = apAlarms[status];
    if (alarm && !this.alarms.some(({ ap: of, text }) => of === serial && text === alarm.text)) {
      this.raiseAlarm({ ...alarm, source: ap.mac, venue: ap.venue, ap: serial, since: this.now });
    }
    return true;
  }

  /** The AP's clients come back after it. */
  rebootAp(serial: string): void {
    const ap = this.aps.get(serial);
    if (!ap) return;
    const backAt = this.now + REBOOT_TIME;
    this.sendClientsAway(ap, this.returnAfter === null ? null : backAt + this.returnAfter);
    Object.assign(ap, { status: '4001', next: { status: '2000', from: backAt }, upSince: backAt });
  }

  apStatus(ap: ApState): string {
    return ap.next && this.now >= ap.next.from ? ap.next.status : ap.status;
  }

  connectedClients(): Client[] {
    const now = this.now;
    return this.clients.filter((client) => isConnected(client, now));
  }

  /** Ends the connection; the client comes back by itself after the time of `returnAfter`. */
  disconnectClient(mac: string): void {
    const client = this.findClient(mac);
    if (client && isConnected(client, this.now)) {
      this.sendAway(client, this.returnAfter === null ? null : this.now + this.returnAfter);
    }
  }

  /** A client comes or goes for good. False when nobody has this MAC address. */
  setClientConnected(mac: string, connected: boolean): boolean {
    const client = this.findClient(mac);
    if (!client) return false;
    if (!connected) this.sendAway(client, null);
    else if (!isConnected(client, this.now)) client.returnsAt = this.now;
    return true;
  }

  raiseAlarm(alarm: Omit<Alarm, 'id'>): void {
    this.alarms.push({ id: String(++this.alarmsEver), ...alarm });
  }

  clearAlarms(ids: string[]): void {
    const cleared = new Set(ids);
    this.removeAlarms(({ id }) => cleared.has(id));
  }

  /** Customer support may enter; the permission runs out by itself. */
  get isSupportInvited(): boolean {
    return this.supportInvitedAt !== undefined && this.now < this.supportInvitedAt + SUPPORT_ACCESS_TIME;
  }

  inviteSupport(): void {
    this.supportInvitedAt = this.now;
  }

  revokeSupport(): void {
    delete this.supportInvitedAt;
  }

  private findClient(mac: string): Client | undefined {
    const wanted = mac.toUpperCase();
    return this.clients.find((client) => client.mac === wanted);
  }

  /** Also those who were about to come back. */
  private sendClientsAway(ap: ApState, returnsAt: number | null): void {
    for (const client of this.clients.filter((candidate) => candidate.ap === ap)) {
      if (client.returnsAt !== null || isConnected(client, this.now)) this.sendAway(client, returnsAt);
    }
  }

  private sendAway(client: Client, returnsAt: number | null): void {
    const now = this.now;
    if (isConnected(client, now)) {
      client.connectedSince = client.returnsAt ?? client.connectedSince;
      client.leftAt = now;
    }
    client.returnsAt = returnsAt;
  }

  private removeAlarms(isGone: (alarm: Alarm) => boolean): void {
    this.alarms.splice(0, Infinity, ...this.alarms.filter((alarm) => !isGone(alarm)));
  }
}

/** The live state of a tenant at a reset: every AP of its document, and what the demo world tells of it. */
export function createLiveState(document: TenantDocument, clock: Clock, resetAt: Date): LiveState {
  const live = new LiveState(clock, resetAt);
  layOutDemo(document, live);
  return live;
}
