import { inject, Injectable } from '@angular/core';
import type { TimeZoneOffsets } from '../../models/geo-code-service';
import { ScheduleServiceModel, SLOTS_OF_DAY } from '../../models/schedule-service-model';
import { ScheduleUtilService } from '../../models/schedule-util-service';
import type { Phrase } from '../../reference/text-key';
import type { Venue } from '../../tenant/tree/tenant-tree';
import { DateTimeConversionService, DateTimeSelector } from '../date-time-conversion-service';

const DAY_NAMES = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/** Says in one line whether a network is on at a venue now, and until when. */
@Injectable({ providedIn: 'root' })
export class NetworkSchedulerService {
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly schedules = inject(ScheduleServiceModel);
  private readonly utilities = inject(ScheduleUtilService);

  /**
   * Undefined where there is nothing to say: the network isn't on at the venue, its schedule never turns it on, or nobody knows
   * yet what time it is there.
   */
  getSchedulingStatus(venue: Venue, networkId: string, venueTime?: TimeZoneOffsets): Phrase | undefined {
    const schedule = this.schedules.getOne(venue, networkId);
    if (!schedule) return undefined;
    if (!schedule.dayOfWeek?.length) return 'ALWAYS_ON_DETAILS';
    if (!venueTime) return undefined;

    const week = this.schedules.getOnOffData(venue, networkId);
    const { day, half } = this.utilities.getCurrentVenueTime(venueTime.rawOffset + venueTime.dstOffset);
    const now = day * SLOTS_OF_DAY + half;
    const isOn = week[now]!;
    const change = nextChange(week, now);
    if (change === undefined) return isOn ? 'ALWAYS_ON_DETAILS' : undefined;

    const time = this.schedules.getTimeFromSlot(change % SLOTS_OF_DAY);
    return {
      key: isOn ? 'CURRENTLY_ON_UNTIL_DAY' : 'CURRENTLY_OFF_UNTIL_DAY',
      values: {
        dayName: isToday(change, now, isOn) ? '' : `${DAY_NAMES[Math.floor(change / SLOTS_OF_DAY)]} `,
        time: this.dateTime.convertToDateTime(time, DateTimeSelector.TIME, 'HH:mm'),
      },
    };
  }
}

/** The week goes round: after Sunday comes Monday. */
function nextChange(week: readonly boolean[], now: number): number | undefined {
  const later = [...week.keys()].map((slot) => (now + slot) % week.length);
  return later.find((slot) => week[slot] !== week[now]);
}

/** A network that is on until midnight is on until the end of today, but for Sunday, when the week ends too. */
function isToday(change: number, now: number, isOn: boolean): boolean {
  const midnight = (Math.floor(now / SLOTS_OF_DAY) + 1) * SLOTS_OF_DAY;
  return change > now && (change < midnight || (isOn && change === midnight));
}
