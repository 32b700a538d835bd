/*
 * Covers the two sides of EventsModel: reading the log in pages, narrowed by scopes and filters,
 * and naming the source and kind of a single event. The expected numbers rest on the events that
 * the tenant "heron" comes with. Pages count from 0 here.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { EventsModel } from './events-model';

const openEvents = async () => {
  await openTenant('anna@example.com', 'heron');
  return TestBed.inject(EventsModel);
};

it('reads the log of the tenant, or of a part of it, in pages', async () => {
  const events = await openEvents();
  // 180 events at 50 a page make 4 pages, and the last one, number 3, holds the remaining 30.
  const lastPage = await events.getAll({ page: 3 });
  expect(lastPage).toMatchObject({ numberOfEvents: 180, numberOfPages: 4 });
  expect(lastPage.event).toHaveLength(30);

  const first = { page: 0 };
  // Scopes add up: the same AP has one event together with Main_Hall_v01, and none with
  // Harbour_House_v02.
  const counts = await Promise.all([
    events.getByVenue('Harbour_House_v02', first),
    events.getByAp({ apId: '501700001001', venueId: 'Main_Hall_v01' }, first),
    events.getByAp({ apId: '501700001001', venueId: 'Harbour_House_v02' }, first),
    events.getByWlan('Staff_n01', first),
    events.getByClient('02:C1:00:00:00:02', first),
    events.getAll({ page: 0, severities: ['critical'] }),
    events.getAll({ page: 0, eventSourceType: 'admin' }),
    events.getAll({ page: 0, freeText: 'reception-pc' }),
  ]);
  expect(counts.map(({ numberOfEvents }) => numberOfEvents)).toEqual([9, 1, 0, 7, 7, 20, 36, 7]);
  // The network is looked up for its SSID before anything is asked, and an unknown one rejects the
  // promise.
  await expect(events.getByWlan('gone', first)).rejects.toThrow('gone');
});

it('gives the newest events first', async () => {
  const events = await openEvents();
  const { event = [] } = await events.getAll({ page: 0 });
  expect(event.slice(0, 5).map(({ severity }) => severity)).toEqual(['critical', 'major', 'major', 'minor', 'warning']);
  expect(event[0]!.time.getTime()).toBeGreaterThan(event[1]!.time.getTime());
});

it('knows by the number of pages since a moment which page leads to it', async () => {
  const events = await openEvents();
  const newest = (await events.getAll({ page: 0 })).event![0]!.time.getTime();
  // Events are half an hour apart, so this moment falls between two of them: the newest and the
  // 129 before it are later, 130 in all. At 50 a page these fill 3 pages, and the moment lies
  // within the last, number 2, which holds events 101 to 150.
  const moment = new Date(newest - 129.5 * 30 * 60_000);
  const { numberOfEvents, numberOfPages } = await events.getAll({ page: 0, startTime: moment.toISOString() });
  expect([numberOfEvents, numberOfPages]).toEqual([130, 3]);
  const { event = [] } = await events.getAll({ page: numberOfPages - 1 });
  expect(event[0]!.time.getTime()).toBeGreaterThan(moment.getTime());
  expect(event.at(-1)!.time.getTime()).toBeLessThan(moment.getTime());
});

it('names the source and the kind of events', async () => {
  const events = await openEvents();
  // The order of the checks matters where a type contains two words: for `admin-audit` the source
  // is looked up as audit, but the kind is Admin. `network-change` has a kind but no source, as
  // the source needs exactly `network`.
  const cases = [
    [{ eventType: 'ap', apName: 'Lobby-AP-1' }, 'Lobby-AP-1', 'AP'],
    [{ eventType: 'client', userName: 'frontdesk', hostname: 'reception-pc' }, 'frontdesk', 'Client'],
    [{ eventType: 'client', hostname: 'reception-pc', clientMac: '02:c1' }, 'reception-pc', 'Client'],
    [{ eventType: 'client', clientMac: '02:c1' }, '02:C1', 'Client'],
    [{ eventType: 'admin', eventSource: 'anna@example.com' }, 'anna@example.com', 'Admin'],
    [{ eventType: 'audit', audit: { auditSource: 'Portal' } }, 'Portal', 'Audit'],
    [{ eventType: 'admin-audit', audit: { auditSource: 'Portal' }, eventSource: 'anna' }, 'Portal', 'Admin'],
    [{ eventType: 'notification' }, 'Vantel Cloud', 'Notification'],
    [{ eventType: 'network' }, 'Vantel Cloud', 'Network'],
    [{ eventType: 'network', apSerial: '501700001001', apName: 'Lobby-AP-1' }, 'Lobby-AP-1', 'Network'],
    [{ eventType: 'network-change' }, '', 'Network'],
    [{}, '', ''],
  ] as const;
  for (const [event, source, kind] of cases) {
    expect([events.getEventSource(event), events.getEventType(event)], JSON.stringify(event)).toEqual([source, kind]);
  }
});
