import { inject, Injectable } from '@angular/core';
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
}

function slotAt(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return hour * 2 + minute / 30;
}
