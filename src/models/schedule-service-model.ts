import { inject, Injectable } from '@angular/core';
import { type TimeRange, toIntervals } from '../reference/time-range';
import { Days } from '../reference/weekly-schedule';
import type { AccessServiceProfileRef, Venue } from '../tenant/tree/tenant-tree';
import { VenuesModel } from './venues-model';

export const SLOTS_OF_DAY = 48;

const DAYS = [Days.monday, Days.tuesday, Days.wednesday, Days.thursday, Days.friday, Days.saturday, Days.sunday];

/** At which times of the week a network is on at a venue, in the venue's own time. */
@Injectable({ providedIn: 'root' })
export class ScheduleServiceModel {
  private readonly venues = inject(VenuesModel);

  /** Without days the network is always on. Undefined: it isn't on at the venue at all. */
  getOne(venue: Venue, networkId: string): AccessServiceProfileRef['scheduleService'] | undefined {
    return this.venues.getAccessServiceProfile(venue, networkId)?.scheduleService;
  }

  /** The half hours of the week from Monday on: true where the schedule says "on". */
  getOnOffData(venue: Venue, networkId: string): boolean[] {
    const schedule = this.getOne(venue, networkId)?.dayOfWeek ?? [];
    return DAYS.flatMap((name) => {
      const slots = new Array<boolean>(SLOTS_OF_DAY).fill(false);
      for (const { interval = [] } of schedule.filter(({ day }) => day === name)) {
        // Midnight at the end of a day is written "24:00" or "00:00".
        for (const { localStartTime, localStopTime } of interval) {
          slots.fill(true, slotAt(localStartTime), slotAt(localStopTime) || SLOTS_OF_DAY);
        }
      }
      return slots;
    });
  }

  getTimeFromSlot(slot = 0): string {
    return timeAt(slot);
  }

  // No screen uses what follows yet.

  /** From when to when the network is on, for each day that the schedule names. Null: it has none. */
  getIntervals(venue: Venue, networkId: string): [start: string, stop: string][][] | null {
    const days = this.getOne(venue, networkId)?.dayOfWeek;
    if (!days) return null;
    if (days.length === 0) return [[]];
    return days.map(({ interval = [] }) =>
      interval.flatMap(({ localStartTime, localStopTime }) =>
        localStartTime && localStopTime ? [[localStartTime, localStopTime]] : [],
      ),
    );
  }

  /** Stores the half hours of the week as `getOnOffData` gives them; for "all" the network is always on. */
  async update(
    venue: Venue,
    selected: readonly boolean[],
    networkId: string,
    type: 'all' | 'custom',
    dialogFactory: DialogFactory,
  ): Promise<unknown> {
    const ask = (text: string) => dialogFactory.showMessage('Network Scheduling', text, 'OK', 'Cancel').show();
    const isAlwaysOn = type === 'all' || !selected.includes(false);
    if (type === 'custom' && !selected.includes(true)) {
      await ask('Network is configured to be unavailable at all times. Do you want to continue?');
      return this.venues.disconnectNetwork(venue.name, networkId);
    }
    if (type === 'custom' && isAlwaysOn) {
      await ask('All time slots are marked as available - network will be configured with 24/7 availability.');
    }
    const dayOfWeek = isAlwaysOn
      ? []
      : DAYS.map((day, row) => ({ day, interval: toIntervals(halfHoursOn(selected, row)) }));
    return Object.assign(this.getOne(venue, networkId)!.cloneForUpdate(), { dayOfWeek }).submit();
  }
}

/** The time at which the half hour with this number begins: 19 is "09:30". */
export function timeAt(slot: number): string {
  return `${String(Math.floor(slot / 2)).padStart(2, '0')}:${slot % 2 ? '30' : '00'}`;
}

function slotAt(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 2 + minute / 30;
}

// No screen uses what follows yet.

/** Asks the user something. What `show` gives is rejected when they cancel. */
export interface DialogFactory {
  showMessage(title: string, text: string, ok: string, cancel: string): { show(): Promise<unknown> };
}

/** The half hours of one day of the week that are on. */
function halfHoursOn(week: readonly boolean[], row: number): TimeRange[] {
  const slots = week.slice(row * SLOTS_OF_DAY, (row + 1) * SLOTS_OF_DAY);
  return slots.flatMap((isOn, slot) => (isOn ? { start: timeAt(slot), stop: timeAt(slot + 1) } : []));
}
