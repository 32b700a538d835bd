/*
 * Checks how events are grouped into day cards, and what each row tells about the source of its
 * event. `happened` fills in an event from a time and the few fields that matter, and `show`
 * renders the list against an opened tenant with a fixed time zone. The tests then read the texts
 * from the page, change an input or the tenant's data, and read them again.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { Settings } from '../../reference/settings';
import type { LoggedEvent } from '../../tenant/operations/event-operations';
import { openTenant } from '../../tenant/testing/tenant-session';
import { waitFor } from '../../testing/wait-for';
import { registerIcons } from '../icons';
import { EventDays } from './event-days';

beforeAll(() => registerIcons());
// The time zone that `show` sets would otherwise stay in force for the next test.
afterEach(() => void vi.unstubAllEnvs());

const LOBBY_1 = '501700001001';

/**
 * The fields of `event` are spread last, so they replace the defaults, the time included.
 */
const happened = (time: string, event: Partial<LoggedEvent>): LoggedEvent => ({
  time: new Date(time),
  eventTypeId: 0,
  eventType: '',
  severity: 'major',
  description: 'It happened.',
  ...event,
});

async function show(events: readonly LoggedEvent[]) {
  // Days and times are shown in local time, so the expectations hold only in a fixed zone. In
  // January this one is an hour ahead of UTC.
  vi.stubEnv('TZ', 'Europe/Berlin');
  const stateGo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Settings, useValue: { maps: {} } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { stateGo } },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const page = TestBed.createComponent(EventDays);
  page.componentRef.setInput('events', events);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  // Reads the page anew at each call, so the same selector can be used before and after a change.
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  return { element, page, stateGo, store, texts };
}

it('has a card for each day as the phone’s calendar has it, and again for one that comes back', async () => {
  // In local time these are 00:01 on the 7th, 23:59 and 13:00 on the 6th, and 09:00 on the 7th.
  // Two minutes part the first two, yet they belong to different days, and the 7th comes back
  // after the 6th, which makes three cards with 1, 2 and 1 rows.
  const events = ['2026-01-06T23:01:00Z', '2026-01-06T22:59:00Z', '2026-01-06T12:00:00Z', '2026-01-07T08:00:00Z'].map(
    (time) => happened(time, {}),
  );
  const { element, page, stateGo, texts } = await show(events);
  expect(texts('h2')).toEqual(['07/01/2026', '06/01/2026', '07/01/2026']);
  expect([...element.querySelectorAll('.card')].map((card) => card.querySelectorAll('.row').length)).toEqual([1, 2, 1]);
  expect(texts('.time')).toEqual(['00:01', '23:59', '13:00', '09:00']);
  // Rows are counted across all cards: index 2 is the second row of the second card, and so the
  // third event.
  element.querySelectorAll<HTMLElement>('.row')[2]!.click();
  expect(stateGo).toHaveBeenCalledWith('app.event-details', { event: events[2] });

  // Rows that are used again show their new event.
  page.componentRef.setInput('events', events.slice(2));
  await page.whenStable();
  expect(texts('.time')).toEqual(['13:00', '09:00']);
});

it('tells by an icon and a name who caused an event, by the name that an AP has now', async () => {
  const { element, page, store, texts } = await show([
    happened('2026-01-07T09:00:00Z', { eventType: 'ap', apName: 'Old name', apSerial: LOBBY_1 }),
    happened('2026-01-07T08:00:00Z', { eventType: 'ap-client', apName: 'Gone' }),
    happened('2026-01-07T07:00:00Z', { eventType: 'client', userName: 'frontdesk' }),
    happened('2026-01-07T06:00:00Z', { eventType: 'audit' }),
  ]);
  // The first event carries the serial of an AP that the tenant has, so the AP's present name
  // beats "Old name". The second has no serial and keeps the name it was logged with. The last
  // names nobody, and its type stands in.
  expect(texts('.source')).toEqual(['Lobby-AP-1', 'Gone', 'frontdesk', 'Audit']);
  const icons = [...element.querySelectorAll('.source')].map((source) =>
    source.querySelector('ion-icon')?.getAttribute('name'),
  );
  expect(icons).toEqual(['vc-ap', 'vc-ap', 'vc-client', undefined]);

  const ap = store.tenant.aps.ap.byId(LOBBY_1)!.cloneForUpdate();
  ap.provisioningData!.name = 'New name';
  await ap.submit();
  // The events input isn't touched here: the new name has to reach the row from the tenant's tree
  // alone.
  await waitFor(() => expect(texts('.source')[0]).toBe('New name'));

  page.componentRef.setInput('shouldShowEventName', false);
  await page.whenStable();
  expect(texts('.source')).toEqual([]);
});
