import { inject, Injectable } from '@angular/core';
import type { FilterTimeItem } from '../../reference/filter-item';
import { DateTimeConversionService, DateTimeSelector } from '../date-time-conversion-service';
import { inUtc } from '../events/chosen-time';

/** As the phone's clock and calendar show it. */
export interface DayAndTime {
  /** "2026-01-07" */
  day: string;
  /** "08:30" */
  time: string;
}

/** The moment to which a list of events jumps. Its filter holds it in UTC, or nothing. */
@Injectable({ providedIn: 'root' })
export class JumpTime {
  private readonly dateTime = inject(DateTimeConversionService);

  /** Until one is chosen it is the end of today. */
  read(filterValue: string): DayAndTime {
    const moment = filterValue ? `${filterValue}Z` : Date.now();
    return {
      day: this.dateTime.convertDateToCustomFormat(moment, 'YYYY-MM-DD'),
      time: filterValue ? this.dateTime.convertDateToCustomFormat(moment, 'HH:mm') : '23:59',
    };
  }

  write({ day, time }: DayAndTime): string {
    return inUtc(new Date(`${day}T${time}`));
  }

  /** The date and the time, each as it reads. */
  itemsOf({ day, time }: DayAndTime): [FilterTimeItem, FilterTimeItem] {
    const midnight = new Date(`${day}T00:00`);
    return [
      {
        name: 'DATE',
        value: this.dateTime.convertToDateTime(midnight, DateTimeSelector.DATE),
        timestamp: midnight.getTime(),
      },
      { name: 'TIME', value: time, timestamp: Date.parse(`1970-01-01T${time}Z`) },
    ];
  }
}
