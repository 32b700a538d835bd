/*
 * Answers a page of the tenant's event log. Each argument becomes a filter, and an event must pass
 * all of them. The matching events are turned round if the oldest are wanted first, counted, cut
 * to the page and described in the form of the answer.
 */
import { AP_MODEL, apNames } from '../live/listed-ap';
import type { LoggedEvent } from '../live/logged-event';
import type { Reply, TenantRequest } from '../request';
import type * as Wire from '../wire/operation-answers';
import { Input } from './input';
import { pageOf } from './page';
import { flatList, wireDate } from './reply-forms';

/** Each kind of event has a number. */
const typeIds: Record<LoggedEvent['type'], number> = {
  ap: 101,
  client: 201,
  admin: 301,
  network: 401,
  notification: 501,
};

export function eventLog(request: TenantRequest): Reply {
  const input = Input.of(request);
  const names = apNames(request.tenant);
  // An event about a client counts as being at the client's AP unless it names an AP itself, so
  // the filters by venue and AP find it too.
  const apOf = ({ ap, client }: LoggedEvent) => ap ?? client?.ap;
  // Makes a filter from an argument with several values, one of which must match regardless of
  // case. An empty list lets everything pass; otherwise an event without the value is left out, as
  // it is compared as an empty text.
  const isAmong = (argument: string, valueOf: (event: LoggedEvent) => string | undefined) => {
    const wanted = input.texts(argument).map((value) => value.toLowerCase());
    return (event: LoggedEvent) => wanted.length === 0 || wanted.includes(valueOf(event)?.toLowerCase() ?? '');
  };
  // A missing time leaves that side open, and events exactly at either end are included.
  const [start = -Infinity, end = Infinity] = [input.time('start-time'), input.time('end-time')];
  const freeText = input.text('free-text')?.toLowerCase();
  const filters = [
    ({ time }: LoggedEvent) => time >= start && time <= end,
    isAmong('severities', ({ severity }) => severity),
    isAmong('event-source-type', ({ type }) => type),
    isAmong('venues', (event) => apOf(event)?.venue),
    isAmong('aps', (event) => apOf(event)?.serial),
    isAmong('ssids', ({ client }) => client?.ssid),
    isAmong('ues', ({ client }) => client?.mac),
    (event: LoggedEvent) => !freeText || searched(event, names).toLowerCase().includes(freeText),
  ];
  // The filter makes a new array, so reversing it below doesn't disturb the tenant's log.
  const events = request.tenant.live.events.filter((event) => filters.every((matches) => matches(event)));
  // Without 'asc' the events stay in the order of the log, which is reported as 'desc'.
  if (input.text('sort-order') === 'asc') events.reverse();

  // Pages count from 0 here, but from 1 in the lists of APs and clients. 120 events at 50 a page
  // make 3 pages, numbered 0 to 2.
  const [page, size] = [input.number('page', 0), input.number('records-per-page', 50)];
  return flatList({
    'sort-column': 'time',
    'sort-order': input.text('sort-order') ?? 'desc',
    page,
    'records-per-page': size,
    'number-of-pages': Math.ceil(events.length / size),
    'number-of-events': events.length,
    event: pageOf(events, page, size).map((event) => describe(event, names)),
  } satisfies Wire.EventPage);
}

/**
 * The members for an AP and for a client are added only if the event has one. If it has both, the
 * client's part comes later and sets 'ap-name' and 'ap-serial'.
 */
function describe(event: LoggedEvent, names: Map<string, string>): Wire.LoggedEvent {
  const { ap, client, type } = event;
  return {
    time: wireDate(event.time),
    'event-type-id': typeIds[type],
    'event-type': type,
    severity: event.severity,
    description: event.description,
    'event-source': event.administrator,
    ...(ap && {
      'ap-name': names.get(ap.serial),
      'ap-mac': ap.mac,
      'ap-serial': ap.serial,
      ap: { name: names.get(ap.serial), model: AP_MODEL, 'mac-address': ap.mac, 'fw-version': '18.02.100' },
    }),
    ...(client && {
      'user-name': client.user,
      hostname: client.hostname,
      'client-mac': client.mac,
      ssid: event.hidesSsid ? undefined : client.ssid,
      'ap-name': names.get(client.ap.serial),
      'ap-serial': client.ap.serial,
      client: { hostname: client.hostname, 'client-mac-address': client.mac, ssid: client.ssid },
    }),
  };
}

/**
 * The values are joined by line breaks so that a text isn't found across the end of one and the
 * start of the next. Undefined ones become empty.
 */
function searched({ description, administrator, ap, client }: LoggedEvent, names: Map<string, string>): string {
  const place = ap ?? client?.ap;
  const words = [description, administrator, client?.hostname, client?.user, client?.mac, client?.ssid];
  return [...words, place && names.get(place.serial), place?.mac, place?.serial].join('\n');
}
