import { Refusal, type Reply, type TenantRequest } from '../request';
import type { ClientSession, Report, TrafficPoint } from '../wire/operation-answers';
import { Input } from './input';
import { pageOf } from './page';
import { flatList, wireDate } from './reply-forms';

const QUARTER = 15 * 60_000;
/** How many of the clients that are connected now were so at each hour of the day, in UTC. On Sundays it is half of that. */
const SHARE_BY_HOUR = [
  ...[0.1, 0.1, 0.1, 0.1, 0.1, 0.1, 0.3, 0.6, 0.6, 1, 1, 1.2],
  ...[1.2, 1.2, 1.2, 1.2, 1.2, 1.5, 1.5, 1.5, 1.5, 1.5, 0.5, 0.5],
];
const LONGEST = 366 * 24 * 3600 * 1000;
const BYTES_TO_CLIENT = 1_048_576;
const BYTES_FROM_CLIENT = 524_288;

/** Every client causes the same traffic in each quarter of an hour. Without clients there is no point at all. */
export function apTraffic({ tenant, body }: TenantRequest): Reply {
  const input = new Input(body);
  const [venues, aps, wlans] = ['venues', 'aps', 'wlans'].map((name) => input.words(name));
  const isAmong = (wanted: string[] = [], value: string) => wanted.length === 0 || wanted.includes(value);
  const connected = tenant.live
    .connectedClients()
    .filter(({ ap, wlan }) => isAmong(venues, ap.venue) && isAmong(aps, ap.serial) && isAmong(wlans, wlan)).length;

  const [start, end] = period(input);
  const points = connected ? Math.floor(end / QUARTER) - Math.ceil(start / QUARTER) + 1 : 0;
  return flatList({
    'number-of-events': String(points),
    event: Array.from({ length: Math.max(0, points) }, (_, i) => {
      const time = (Math.ceil(start / QUARTER) + i) * QUARTER;
      const clients = clientsAt(time, connected);
      return {
        time: wireDate(time),
        download: String(clients * BYTES_TO_CLIENT),
        upload: String(clients * BYTES_FROM_CLIENT),
        'client-count': String(clients),
      };
    }),
  } satisfies Report<TrafficPoint>);
}

/** Their number follows the day. */
function clientsAt(time: number, connected: number): number {
  const moment = new Date(time);
  const isSunday = moment.getUTCDay() === 0;
  return Math.max(1, Math.round(connected * SHARE_BY_HOUR[moment.getUTCHours()]! * (isSunday ? 0.5 : 1)));
}

/** The connections of one client that began in the period, the newest first. */
export function sessionInventory({ tenant, body }: TenantRequest): Reply {
  const { live } = tenant;
  const input = new Input(body);
  const [start, end] = period(input);
  const mac = input.text('client-mac-address')?.toUpperCase();
  const wanted = input.text('criteria-value')?.toLowerCase() ?? '';
  const sessions = live.sessions
    .filter((session) => session.start >= start && session.start <= end && (!mac || session.client === mac))
    .filter(({ apName, apMac }) => `${apName}\n${apMac}`.toLowerCase().includes(wanted));
  return flatList({
    'number-of-events': String(sessions.length),
    event: pageOf(sessions, input.number('page', 0), input.number('records-per-page', 100)).map((session) => {
      const client = live.clients.find(({ mac: of }) => of === session.client)!;
      return {
        'session-associated-time': wireDate(session.start),
        'session-authorized-time': wireDate(session.start),
        'session-end-time': wireDate(session.start + session.duration),
        'session-duration': session.duration,
        'client-mac-address': session.client,
        'client-name': client.user,
        'host-name': client.hostname,
        'os-type': client.osType,
        'upstream-transferred-bytes': session.bytesFromClient,
        'downstream-transferred-bytes': session.bytesToClient,
        'connected-ap-name': `${session.apName}-${session.apSerial}`,
        'connected-ap-mac': session.apMac,
      };
    }),
  } satisfies Report<ClientSession>);
}

function period(input: Input): [start: number, end: number] {
  const [start, end] = [input.time('start-time'), input.time('end-time')];
  if (start === undefined || end === undefined) throw new Refusal(400, 'a report needs start-time and end-time');
  if (end - start > LONGEST) throw new Refusal(400, 'a report covers a year at the most');
  return [start, end];
}
