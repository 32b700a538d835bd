import { inject, Injectable } from '@angular/core';
import type { Venue } from '../tenant/tree/tenant-tree';
import { GeoCodeService } from './geo-code-service';
import { ScheduleServiceModel, SLOTS_OF_DAY } from './schedule-service-model';

/** A half hour of the week. */
export interface VenueTime {
  /** Monday is 0. */
  day: number;
  /** 0 to 47. */
  half: number;
}

@Injectable({ providedIn: 'root' })
export class ScheduleUtilService {
  private readonly geoCodeService = inject(GeoCodeService);
  private readonly schedules = inject(ScheduleServiceModel);

  /** What the week's clock says now at a place whose time is so many seconds ahead of UTC. */
  getCurrentVenueTime(offset: number): VenueTime {
    const time = new Date(Date.now() + offset * 1000);
    return { day: (time.getUTCDay() + 6) % 7, half: time.getUTCHours() * 2 + Math.floor(time.getUTCMinutes() / 30) };
  }

  // No screen uses what follows yet.

  /** Fails when nobody knows the time at the venue. */
  async getCurrentScheduling(networkId: string, venue: Venue): Promise<'24/7' | 'ON now' | 'OFF now'> {
    if (!this.schedules.getOne(venue, networkId)?.dayOfWeek?.length) return '24/7';
    const { latitude = '', longitude = '' } = venue.geocodedAddress;
    const { rawOffset, dstOffset } = await this.geoCodeService.getTimeZoneForLatLng(latitude, longitude);
    const { day, half } = this.getCurrentVenueTime(rawOffset + dstOffset);
    return this.schedules.getOnOffData(venue, networkId)[day * SLOTS_OF_DAY + half] ? 'ON now' : 'OFF now';
  }
}
