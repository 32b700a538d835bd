import { Injectable } from '@angular/core';

/** A half hour of the week. */
export interface VenueTime {
  /** Monday is 0. */
  day: number;
  /** 0 to 47. */
  half: number;
}

@Injectable({ providedIn: 'root' })
export class ScheduleUtilService {
  /** What the week's clock says now at a place whose time is so many seconds ahead of UTC. */
  getCurrentVenueTime(offset: number): VenueTime {
    const time = new Date(Date.now() + offset * 1000);
    return { day: (time.getUTCDay() + 6) % 7, half: time.getUTCHours() * 2 + Math.floor(time.getUTCMinutes() / 30) };
  }
}
