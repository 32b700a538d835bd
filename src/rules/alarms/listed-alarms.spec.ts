/*
 * Checks what `KnownAlarms` holds after a `ListedAlarms` has cleared alarms: the bell's number,
 * both remembered lists, and how often the lists were told to ask anew. Each case opens a list of
 * the tenant and one of the hall, which share one `KnownAlarms`, and clears through one of them.
 * The model is a stub, so a case can let the clearing fail or refresh the list before the answer.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlarmsModel } from '../../models/alarms-model';
import { DataStore } from '../../tenant/data-store';
import { ActionService } from '../../tenant/operations/action-service';
import type { Alarm } from '../../tenant/operations/alarm-operations';
import { AlarmSources } from './alarm-sources';
import { KnownAlarms } from './known-alarms';
import { ListedAlarms } from './listed-alarms';

/**
 * Without severity and time all alarms rank the same, and the stable sorting keeps the order given
 * here.
 */
const answerOf = (...ids: string[]) => ({
  numberOfAlarms: ids.length,
  alarm: ids.map((alarmId) => ({ alarmId }) as Alarm),
});

/** The tenant has three alarms, of which two come from the hall. */
async function open() {
  const alarms = {
    getAll: vi.fn(async () => answerOf('hall 1', 'hall 2', 'shed')),
    getByVenue: vi.fn(async () => answerOf('hall 1', 'hall 2')),
    clearAlarm: vi.fn(async (_id: string) => undefined),
    clearAlarms: vi.fn(async (_ids: string[]) => undefined),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ActionService, useValue: { resetActionsCache: () => undefined } },
      { provide: AlarmSources, useValue: {} },
      { provide: AlarmsModel, useValue: alarms },
      { provide: DataStore, useValue: { tenant: { name: 'heron' } } },
    ],
  });
  const listOf = async (venueId?: string) => {
    // `ListedAlarms` injects its services in its fields, so it can be made only in an injection
    // context.
    const list = TestBed.runInInjectionContext(() => new ListedAlarms(signal(venueId), signal(undefined)));
    await list.refresh(false);
    return list;
  };
  // The tenant's list is read first, so it also comes first in `lastAlarms` and in the expected
  // `lists`. It sets the bell to 3, which the hall's list leaves alone.
  return { alarms, known: TestBed.inject(KnownAlarms), ofTenant: await listOf(), ofHall: await listOf('hall') };
}

type Opened = Awaited<ReturnType<typeof open>>;

// Clearing both alarms of the hall takes the bell from 3 to 1 and leaves "shed" in the tenant's
// list, though the hall's list did the clearing.
it.each<[string, (opened: Opened) => Promise<unknown>, { bell: number; lists: string[]; asked: number }]>([
  [
    'of the tenant',
    ({ ofTenant }) => ofTenant.clearAlarm('hall 1'),
    { bell: 2, lists: ['hall 2, shed', 'hall 2'], asked: 1 },
  ],
  ['of a venue', ({ ofHall }) => ofHall.clearAlarm('hall 1'), { bell: 2, lists: ['hall 2, shed', 'hall 2'], asked: 1 }],
  [
    'of a venue, all of them',
    ({ ofHall }) => ofHall.clearAlarms(['hall 1', 'hall 2']),
    { bell: 1, lists: ['shed', ''], asked: 1 },
  ],
  [
    'of the tenant, where its clearing fails',
    ({ alarms, ofTenant }) => {
      // `clearAlarm` swallows the failure and still has the lists ask anew, so this case simply
      // resolves.
      alarms.clearAlarm.mockRejectedValue('offline');
      return ofTenant.clearAlarm('hall 1');
    },
    { bell: 3, lists: ['hall 1, hall 2, shed', 'hall 1, hall 2'], asked: 1 },
  ],
  [
    'of the tenant, all of them, where their clearing fails',
    ({ alarms, ofTenant }) => {
      alarms.clearAlarms.mockRejectedValue('offline');
      // `clearAlarms` passes the failure on, so it has to be caught here, or the case would end
      // before the comparison.
      return expect(ofTenant.clearAlarms(['hall 1', 'hall 2', 'shed'])).rejects.toBe('offline');
    },
    { bell: 3, lists: ['hall 1, hall 2, shed', 'hall 1, hall 2'], asked: 1 },
  ],
  [
    'of the tenant, where the list has come anew without it before the answer',
    async ({ alarms, ofTenant }) => {
      alarms.getAll.mockResolvedValue(answerOf('hall 2', 'shed'));
      // The refresh has already set the bell to 2 and dropped the alarm. `clearAlarm` then finds
      // it gone and stops, as counting it again would give 1.
      alarms.clearAlarm.mockImplementation(async () => void (await ofTenant.refresh(true)));
      await ofTenant.clearAlarm('hall 1');
    },
    { bell: 2, lists: ['hall 2, shed', 'hall 1, hall 2'], asked: 0 },
  ],
])('knows what is left after the clearing of an alarm in the list %s', async (_, clear, left) => {
  const opened = await open();
  const { alarmsCleared, lastAlarms } = opened.known;
  const ask = vi.fn();
  alarmsCleared.subscribe(ask);
  await clear(opened);
  const lists = [...lastAlarms.values()].map((alarms) => alarms.map(({ alarmId }) => alarmId).join(', '));
  expect({ bell: opened.known.alarmsNumber, lists, asked: ask.mock.calls.length }).toEqual(left);
});
