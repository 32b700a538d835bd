/*
 * Drives the alarm card against test doubles of its services. `open` sets up the providers, draws
 * the card and returns helpers that answer or fail a query by its number, tap, focus and read what
 * is drawn. Queries stay pending until a test settles them, so the test decides in which order
 * answers arrive. The clock moves only when a test advances it, and `comeBack` draws a new card
 * over the same services, which shows what outlives a card.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { AdministratorModel } from '../../models/administrator-model';
import { type Alarms, AlarmsModel } from '../../models/alarms-model';
import { ApsModel } from '../../models/aps-model';
import { GeoCodeService } from '../../models/geo-code-service';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { LoggerService } from '../../reference/logger-service';
import { RequestFailed } from '../../reference/request-failed';
import { SessionEnded } from '../../reference/session-ended';
import { KnownAlarms } from '../../rules/alarms/known-alarms';
import { ApsByMacAddress } from '../../rules/aps/aps-by-mac-address';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { DataStore } from '../../tenant/data-store';
import { ActionService } from '../../tenant/operations/action-service';
import type { Alarm } from '../../tenant/operations/alarm-operations';
import { stubResizeObserver } from '../../testing/without-layout';
import { marks } from '../status-mark/marks';
import { AlarmList } from './alarm-list';

const NOW = new Date('2026-01-07T09:15:00Z');
const LOBBY = { id: 'lobby', provisioningData: { name: 'Lobby' }, venue: { name: 'hall' } };

/**
 * The text doubles as the id, so a test can name an alarm by one word. `daysAgo` may be a
 * fraction: 5 / 1440 of a day is 5 minutes.
 */
const alarm = (lastAlarmText: string, lastPerceivedSeverity = 'minor', daysAgo = 0, rootCauseObject = ''): Alarm =>
  ({
    alarmId: lastAlarmText,
    lastAlarmText,
    lastPerceivedSeverity,
    lastStatusChange: new Date(NOW.getTime() - daysAgo * 86_400_000),
    rootCauseObject,
  }) as Alarm;

/** Brings what is watched into sight. */
let look: () => void;

beforeEach(() => {
  // `setTimeout` must stay real, because `settle` awaits one; if it were faked too, that wait
  // would never end by itself.
  vi.useFakeTimers({ now: NOW, toFake: ['Date', 'setInterval', 'clearInterval'] });
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(tell: (entries: { isIntersecting: boolean }[]) => void) {
        // Each new observer replaces `look`, so calling it reaches only the observer that was made
        // last.
        look = () => tell([{ isIntersecting: true }]);
      }
      observe = () => undefined;
      unobserve = () => undefined;
      disconnect = () => undefined;
    },
  );
  stubResizeObserver();
});

afterEach(() => {
  // The faked clock and the stubbed globals outlive a test unless they are put back here.
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** A list whose queries the test answers. */
function open(
  inputs: Partial<Record<'venueId' | 'apId', string>> & {
    shouldShowClearAllBtn?: true;
  } = {},
) {
  // Filled in the order of asking. The three ways to query share `ask`, so a query's index counts
  // across them and across cards drawn by `comeBack`.
  const queries: { resolve: (alarms: Alarms) => void; reject: (error: unknown) => void }[] = [];
  const ask = vi.fn(() => new Promise<Alarms>((resolve, reject) => queries.push({ resolve, reject })));
  const clearAlarm = vi.fn((_id: string | string[]) => Promise.resolve());
  // Finds the one AP that `getOne` knows as well. A test that wants a failed search replaces this
  // result.
  const getApByMacAddress = vi.fn(async (_address: string): Promise<{ serialNumber: string } | undefined> => ({
    serialNumber: 'lobby',
  }));
  const apOf = new Map<string, unknown>();
  // Until this has run, `find` knows no name for the address; afterwards it gives the lobby's AP,
  // whatever the address was.
  const learn = vi.fn(async (address: string) => void apOf.set(address, LOBBY));
  const refreshStart = new Subject<void>();
  // Shared with the card and changeable: a test renames the tenant here to act out a change of
  // tenant.
  const store = { tenant: { name: 'heron' } };
  const stateGo = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: ActionService, useValue: { resetActionsCache: vi.fn() } },
      { provide: AdministratorModel, useValue: { isReadOnlyMode: () => false } },
      {
        provide: AlarmsModel,
        useValue: { getAll: ask, getByVenue: ask, getByAp: ask, clearAlarm, clearAlarms: clearAlarm },
      },
      { provide: ApsByMacAddress, useValue: { find: (address: string) => apOf.get(address), learn } },
      {
        provide: ApsModel,
        useValue: { getApByMacAddress, getOne: (id: string) => (id === 'lobby' ? LOBBY : undefined) },
      },
      { provide: DataStore, useValue: store },
      { provide: GeoCodeService, useValue: {} },
      { provide: HttpInterceptorAndTimeoutService, useValue: { withoutActivity: (send: () => unknown) => send() } },
      { provide: LoggerService, useValue: { error: () => undefined } },
      { provide: PullToRefreshService, useValue: { refreshStart } },
      { provide: Texts, useValue: new Texts({ ALARMS: 'Alarms', ALARMS_WITH_NUMBERS: '{count} Alarms' }) },
      { provide: TransitionService, useValue: { backView: () => undefined, stateGo } },
      { provide: View, useValue: new View('app.dashboard', {}) },
    ],
  });
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const show = () => {
    const card = TestBed.createComponent(AlarmList);
    // The inputs are read each time a card is drawn, so a test may change the object it passed to
    // `open` and then call `comeBack`.
    for (const [name, value] of Object.entries(inputs)) card.componentRef.setInput(name, value);
    card.autoDetectChanges();
    return card;
  };
  let fixture = show();
  // Replaced by `comeBack`. The helpers below read the variable when they are called, so they look
  // at the current card and not at the destroyed one.
  let element = fixture.nativeElement as HTMLElement;
  const settle = async () => {
    // All that follows from an answer has been done by then.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
  };
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  return {
    ...{ clearAlarm, getApByMacAddress, learn, queries, refreshStart, settle, showPopup, stateGo, store },
    comeBack: () => {
      fixture.destroy();
      fixture = show();
      element = fixture.nativeElement as HTMLElement;
    },
    known: TestBed.inject(KnownAlarms),
    answer: async (query: number, ...alarms: Alarm[]) => {
      // An empty result arrives as a count of 0 with no array at all, not with an empty one.
      queries[query]!.resolve({ numberOfAlarms: alarms.length, alarm: alarms.length ? alarms : undefined });
      await settle();
    },
    fail: async (query: number, error: unknown) => {
      queries[query]!.reject(error);
      await settle();
    },
    focus: (selector: string) => element.querySelector<HTMLElement>(selector)!.focus(),
    focused: () => document.activeElement!.getAttribute('aria-label'),
    tap: async (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      await settle();
    },
    rowsToCome: () => all('app-loading')[0]!.style.getPropertyValue('--rows'),
    texts: () => all('.alarm-desc').map(({ textContent }) => textContent),
    marks: () => all('.row-mark path:first-child').map((ground) => ground.getAttribute('fill')),
    infos: () => all('.infos').map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim()),
    all: () => element.textContent.replace(/\s+/g, ' ').trim(),
  };
}

it('shows the worst first and of these the newest, whatever the case of the severity', async () => {
  const list = open();
  await list.answer(
    0,
    alarm('odd', 'strange'),
    alarm('minor', 'minor'),
    alarm('old', 'critical', 2),
    alarm('major', 'major'),
    alarm('cleared', 'cleared'),
    alarm('new', 'CRITICAL', 1),
  );
  // Six alarms go in and five rows come out. The one left out is 'odd', whose severity is none of
  // the usual ones, while the heading still counts all six.
  expect(list.texts()).toEqual(['new', 'old', 'major', 'minor', 'cleared']);
  const { red, yellow, green } = marks;
  expect(list.marks()).toEqual([red, red, red, yellow, green].map(({ fill }) => fill));
  expect(list.all()).toMatch(/^6 Alarms.*SEE_ALL$/);
});

it('says how long ago an alarm was raised, and after three days when, if that is known', async () => {
  const list = open();
  const undated = { ...alarm('undated'), lastStatusChange: undefined };
  await list.answer(0, alarm('old', 'minor', 4), undated, alarm('new', 'minor', 2));
  expect(list.infos()[0]).toContain('2 days ago');
  // Four days before 7 January is 3 January. The pattern accepts day and month in either order, so
  // it doesn't depend on the locale's date format.
  expect(list.infos()[1]).toMatch(/0[13].0[13].2026/);
  expect(list.infos()[2]).toContain('--');
});

it('lets the alarms grow older while one looks at them', async () => {
  const list = open();
  await list.answer(0, alarm('new', 'minor', 5 / 1440));
  expect(list.infos()[0]).toContain('5 minutes ago');
  // Two minutes on the faked clock turn 5 minutes into 7 without another query; this also fires
  // the faked intervals that fall due.
  vi.advanceTimersByTime(120_000);
  await list.settle();
  expect(list.infos()[0]).toContain('7 minutes ago');
});

it('begins with what is known of the same tenant, but for what was cleared', async () => {
  const list = open();
  await list.answer(0, alarm('one'), alarm('two'), alarm('three'));
  await list.tap('button[appSwipeOption]');
  list.comeBack();
  expect(list.texts()).toEqual(['two', 'three']);
  // Query 0 filled the first card, clearing 'one' sent query 1, and the new card sent query 2. Its
  // failure adds the error but leaves the known rows standing.
  await list.fail(2, 'offline');
  expect(list.all()).toMatch(/^2 AlarmsERROR.*two.*three/);
  list.store.tenant.name = 'fern';
  list.comeBack();
  expect(list.texts()).toEqual([]);
  list.store.tenant.name = 'heron';
  list.comeBack();
  // Query 3 went out for 'fern' and stays unanswered; 4 is the one for 'heron'. Its empty answer
  // is remembered too, so the next card says at once that there are no alarms.
  await list.answer(4);
  list.comeBack();
  expect(list.all()).toBe('EMPTY_ALARM_LIST');
});

it('keeps the place of the alarms free that a venue or an AP will most likely have', async () => {
  const inputs: Parameters<typeof open>[0] = {};
  const list = open(inputs);
  expect(list.rowsToCome()).toBe('5');
  await list.answer(0, alarm('one', 'minor', 0, '02:00:5e:0a:1b:2c'), alarm('two', 'minor', 0, 'Uplink'));
  // Being in sight makes the card learn that the address belongs to the lobby's AP in the venue
  // 'hall'. From then on one alarm counts for that venue and that AP; 'Uplink' counts for neither.
  look();
  await list.settle();
  for (const [part, rows] of [
    [{ venueId: 'hall' }, '1'],
    [{ venueId: 'shed' }, '0'],
    [{ venueId: 'hall', apId: 'lobby' }, '1'],
    [{ venueId: 'hall', apId: 'office' }, '0'],
  ] as const) {
    Object.assign(inputs, part);
    list.comeBack();
    expect(list.rowsToCome()).toBe(rows);
  }
});

it('has only the newest answer count', async () => {
  const list = open();
  list.refreshStart.next();
  // Query 1 is the newer one and is answered first. The answer to query 0 comes last and must
  // change neither the rows nor the number.
  await list.answer(1, alarm('new'));
  await list.answer(0, alarm('old'), alarm('older'));
  expect(list.texts()).toEqual(['new']);
  expect(list.known.alarmsNumber).toBe(1);
});

it('takes no answer that was meant for another tenant', async () => {
  const list = open();
  list.store.tenant.name = 'fern';
  // The query was sent for 'heron', but the tenant is 'fern' by the time it is answered.
  await list.answer(0, alarm('late'));
  expect(list.texts()).toEqual([]);
  expect(list.known.alarmsNumber).toBe(0);
});

it('tells "none" from a failure, and says nothing of an ended session', async () => {
  const list = open();
  await list.fail(0, 'offline');
  expect(list.all()).toBe('AlarmsERROR');
  list.refreshStart.next();
  await list.fail(1, new SessionEnded());
  // Not even the heading is left, whereas the failure before kept the heading, without a number,
  // beside the error.
  expect(list.all()).toBe('');
  list.refreshStart.next();
  await list.answer(2);
  expect(list.all()).toBe('EMPTY_ALARM_LIST');
});

it('leaves the number at the bell to the tenant’s alarms', async () => {
  const list = open({ venueId: 'hall' });
  // The venue's answer with two alarms must not set this number, and clearing one of them must not
  // take it below 0.
  list.known.alarmsNumber = 0;
  await list.answer(0, alarm('one'), alarm('two'));
  await list.tap('button[appSwipeOption]');
  expect(list.clearAlarm).toHaveBeenCalledWith('one');
  expect(list.known.alarmsNumber).toBe(0);
  // The list asks anew, and has the rest until then.
  expect(list.queries).toHaveLength(2);
  expect(list.texts()).toEqual(['two']);
});

it('reads the alarms again when they could not be cleared: the service may have done it', async () => {
  const list = open({ shouldShowClearAllBtn: true });
  await list.answer(0, alarm('one'), alarm('two'), alarm('three'));
  // Stays in force for the rest of the test. `clearAlarms` is the same mock, so clearing all fails
  // as well, and each of the two failures has to reset the cache before the list asks again.
  list.clearAlarm.mockRejectedValue('offline');
  await list.tap('button[appSwipeOption]');
  expect(list.texts()).toEqual(['one', 'two', 'three']);
  await list.answer(1, alarm('two'), alarm('three'));
  expect(list.texts()).toEqual(['two', 'three']);
  // Confirms the question that is asked before all alarms are cleared.
  list.showPopup.mockResolvedValueOnce(true);
  await list.tap('.clear-all');
  await list.answer(2);
  expect(list.all()).toBe('EMPTY_ALARM_LIST');
  // The service's answer of the last minute wouldn't do.
  expect(TestBed.inject(ActionService).resetActionsCache).toHaveBeenCalledTimes(2);
});

it('clears an alarm once that is tapped away twice', async () => {
  const list = open({ venueId: 'hall' });
  list.known.alarmsNumber = 12;
  await list.answer(0, alarm('one'), alarm('two'));
  // Not awaited, so the second click follows before the first request has been answered. One
  // request goes out and the number falls from 12 to 11, not to 10.
  void list.tap('button[appSwipeOption]');
  await list.tap('button[appSwipeOption]');
  expect(list.clearAlarm).toHaveBeenCalledTimes(1);
  expect(list.known.alarmsNumber).toBe(11);
});

it('moves the focus on from an alarm that the keyboard has cleared, whichever answer comes first', async () => {
  const list = open();
  await list.answer(0, alarm('one'), alarm('gone'), alarm('two'), alarm('three'));
  let letAnswerCome!: () => void;
  // Holds back the answer to the first clearing only, so that refreshed lists can arrive before
  // it. The last tap of this test is answered at once.
  list.clearAlarm.mockReturnValueOnce(new Promise((resolve) => (letAnswerCome = resolve)));
  list.focus('button[appSwipeOption]');
  void list.tap('button[appSwipeOption]');
  list.refreshStart.next();
  await list.answer(1, alarm('one'), alarm('gone'), alarm('two'), alarm('three'));
  // This list still contains 'one', so its row remains and keeps the focus.
  expect(list.focused()).toBe('CLEAR one');
  list.refreshStart.next();
  await list.answer(2, alarm('two'), alarm('three'));
  // Both 'one' and its neighbour 'gone' are missing now, so the focus goes to the next row that is
  // left.
  expect(list.focused()).toBe('CLEAR two');
  letAnswerCome();
  await list.settle();
  // The late answer must not move the focus a second time.
  expect(list.focused()).toBe('CLEAR two');

  await list.tap('button[appSwipeOption]');
  expect(list.focused()).toBe('CLEAR three');
});

it('asks for the name of an AP once its alarm is in sight', async () => {
  const list = open();
  await list.answer(0, alarm('one', 'minor', 0, '02:00:5e:0a:1b:2c'));
  expect(list.infos()[0]).toContain('SOURCE: 02:00:5e:0a:1b:2c');
  expect(list.learn).not.toHaveBeenCalled();
  look();
  await list.settle();
  expect(list.infos()[0]).toContain('SOURCE: Lobby');

  await list.tap('.source > button');
  // The AP is already known from the row being in sight, so the tap leads to its details without a
  // search.
  expect(list.getApByMacAddress).not.toHaveBeenCalled();
  expect(list.stateGo).toHaveBeenCalledWith('app.ap-details', { id: 'lobby' });
});

// After the title come what the search yields, how often the screen changes, and the texts of the
// popups. The AP 'other' is found by its address, but `getOne` doesn't know it, so it counts as
// not found.
it.each([
  ['an AP of the tenant', { serialNumber: 'lobby' }, 1, []],
  ['an AP that the tenant has not', { serialNumber: 'other' }, 0, ['ITEM_NOT_FOUND']],
  ['nothing', undefined, 0, ['ITEM_NOT_FOUND']],
  ['no answer', new RequestFailed(0, 'get-aps-info2'), 0, ['ERROR']],
  ['the end of the session', new SessionEnded(), 0, []],
])('looks an unknown address up and finds %s', async (_, found, moves, popups) => {
  const list = open();
  // Errors in the table stand for a rejected search, other values for its result.
  if (found instanceof Error) list.getApByMacAddress.mockRejectedValue(found);
  else list.getApByMacAddress.mockResolvedValue(found);
  await list.answer(0, alarm('one', 'minor', 0, '02:00:5e:0a:1b:2c'));
  await list.tap('.source > button');
  // The alarm carries the address in small letters, and the search is made in capitals. As `look`
  // wasn't called, no name has been learned that could spare the search.
  expect(list.getApByMacAddress).toHaveBeenCalledWith('02:00:5E:0A:1B:2C');
  expect(list.stateGo).toHaveBeenCalledTimes(moves);
  expect(list.showPopup.mock.calls.map(([{ body }]) => body)).toEqual(popups);
});
