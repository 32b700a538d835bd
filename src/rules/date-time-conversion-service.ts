import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs/esm';
import customParseFormat from 'dayjs/esm/plugin/customParseFormat';
import relativeTime from 'dayjs/esm/plugin/relativeTime';
import utc from 'dayjs/esm/plugin/utc';
import { GeoCodeService, type TimeZoneOffsets } from '../models/geo-code-service';
import { capitalizeFirstLetterFilter } from '../reference/display-filters';
import type { Venue } from '../tenant/tree/tenant-tree';

dayjs.extend(customParseFormat);
dayjs.extend(relativeTime);
dayjs.extend(utc);

export enum DateTimeSelector {
  DATE,
  TIME,
  DATE_AND_TIME,
}

type Formats = Readonly<Record<DateTimeSelector, string>>;
type Time = Date | number | string;

const AMERICAN_FORMATS: Formats = {
  [DateTimeSelector.DATE]: 'MM/DD/YYYY',
  [DateTimeSelector.TIME]: 'hh:mm a',
  [DateTimeSelector.DATE_AND_TIME]: 'MM/DD/YYYY hh:mm a',
};

const OTHER_FORMATS: Formats = {
  [DateTimeSelector.DATE]: 'DD/MM/YYYY',
  [DateTimeSelector.TIME]: 'HH:mm',
  [DateTimeSelector.DATE_AND_TIME]: 'DD/MM/YYYY HH:mm',
};

/** How dates and times look. They are those of the phone's time zone, written as people there do. */
@Injectable({ providedIn: 'root' })
export class DateTimeConversionService {
  private readonly geoCodeService = inject(GeoCodeService);
  private formats = formatsHere();

  /** Takes notice of a phone that came into another time zone. */
  setDateTimeFormat(): void {
    this.formats = formatsHere();
  }

  getDateTimeFormat(selector: DateTimeSelector): string {
    return this.formats[selector];
  }

  /** The hours on the clock. */
  getTimeFormat(): 12 | 24 {
    return this.formats === AMERICAN_FORMATS ? 12 : 24;
  }

  /** With a `parseFormat` the value is what some clock shows, and stays that: the phone's own may skip an hour today. */
  convertToDateTime(date: Time | undefined, selector: DateTimeSelector, parseFormat?: string): string {
    // It would be read as this moment.
    if (date === undefined) return '--';
    const read = parseFormat ? dayjs.utc(date, parseFormat) : dayjs(date);
    return read.format(this.getDateTimeFormat(selector));
  }

  convertDateToCustomFormat(date: Time, format = 'DD-MMM-YY'): string {
    return dayjs(date).format(format);
  }

  getCurrentDate(format?: string): string {
    return this.convertDateToCustomFormat(new Date(), format);
  }

  isSameDay(first: Time, second: Time): boolean {
    return dayjs(first).isSame(second, 'day');
  }

  isBeforeDay(first: Time, second: Time): boolean {
    return dayjs(first).isBefore(second, 'day');
  }

  /** How many times the year changes between the two. */
  getDifferentByTwoTime(first: Time, second: Time): number {
    return Math.abs(dayjs(first).year() - dayjs(second).year());
  }

  getCurrentYear(): number {
    return dayjs().year();
  }

  /** "3 hours ago" */
  getDateAsTimeAgo(date: Time): string {
    return capitalizeFirstLetterFilter(dayjs(date).fromNow());
  }

  /** The whole duration in words: "1 day, 4 hours". */
  humanize(minutes: number): string {
    const parts = [
      inWords(Math.floor(minutes / (24 * 60)), 'day'),
      inWords(Math.floor(minutes / 60) % 24, 'hour'),
      inWords(minutes % 60, 'minute'),
    ];
    return parts.filter((part) => !part.startsWith('0 ')).join(', ') || '0 minutes';
  }

  /** How far the clocks at a venue are from UTC. Fails where that can't be found out. */
  async calculateVenueTime({ geocodedAddress, displayName }: Venue): Promise<TimeZoneOffsets> {
    const { latitude, longitude } = geocodedAddress;
    if (!latitude || !longitude) throw new Error(`${displayName} has no position`);
    return this.geoCodeService.getTimeZoneForLatLng(latitude, longitude);
  }

  // No screen uses what follows yet.

  /** A number that came as text counts as one. */
  convertTimestampToDateTime(timestamp: number | string, format: string): string {
    return this.convertDateToCustomFormat(Number(timestamp), format);
  }

  convertTimestampToUTCDateTime(date: Time, format: string): string {
    return dayjs.utc(date).format(format);
  }

  /** "08:30 pm" is "20:30"; a time of the 24-hour clock stays as it is. */
  convertTo24Format(time: string): string {
    return dayjs.utc(time, /[ap]m$/.test(time) ? 'hh:mm a' : 'HH:mm').format('HH:mm');
  }
}

function formatsHere(): Formats {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  return timeZone.startsWith('America/') ? AMERICAN_FORMATS : OTHER_FORMATS;
}

function inWords(amount: number, unit: string): string {
  return new Intl.NumberFormat('en', { style: 'unit', unit, unitDisplay: 'long' }).format(amount);
}
