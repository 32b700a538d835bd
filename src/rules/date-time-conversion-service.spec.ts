/*
 * Tests the date service under chosen time zones and, where the present matters, a fixed clock.
 * Each test gets its service from serviceIn, which sets the zone first, and the hook below puts
 * clock and environment back. The expected values follow from the offset of the zone on the date
 * in question.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../reference/settings';
import { DateTimeConversionService, DateTimeSelector } from './date-time-conversion-service';

const { DATE, TIME, DATE_AND_TIME } = DateTimeSelector;

/** The service of a phone in this time zone. */
function serviceIn(timeZone: string): DateTimeConversionService {
  // Has to come before the service is created, since its formats are chosen from the zone at that
  // moment.
  vi.stubEnv('TZ', timeZone);
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps: {} } }] });
  return TestBed.inject(DateTimeConversionService);
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

// 20:05 UTC is 17:05 in São Paulo and 21:05 in Berlin. On 1 February day and month differ, so a
// swapped order shows.
it.each([
  ['America/Sao_Paulo', '02/01/2026', '05:05 pm', '02/01/2026 05:05 pm', 12],
  ['Europe/Berlin', '01/02/2026', '21:05', '01/02/2026 21:05', 24],
])('dates look as people write them in %s', (timeZone, date, time, dateAndTime, hours) => {
  const service = serviceIn(timeZone);
  const shown = (selector: DateTimeSelector) => service.convertToDateTime('2026-02-01T20:05:00Z', selector);
  expect([shown(DATE), shown(TIME), shown(DATE_AND_TIME), service.getTimeFormat()]).toEqual([
    date,
    time,
    dateAndTime,
    hours,
  ]);
});

it('a phone in another time zone changes the formats from the next sign-in on', () => {
  const service = serviceIn('Europe/Berlin');
  // The service exists already and keeps its European formats until setDateTimeFormat is called.
  vi.stubEnv('TZ', 'America/New_York');
  expect(service.getDateTimeFormat(DATE)).toBe('DD/MM/YYYY');
  service.setDateTimeFormat();
  expect(service.getDateTimeFormat(DATE)).toBe('MM/DD/YYYY');
});

it('a time of day stays what it is, also in the hour that the phone skips today', () => {
  // On this day New York's clocks jump from 02:00 to 03:00, so 02:30 doesn't exist there. Only
  // Date is faked; timers run on as usual.
  vi.useFakeTimers({ now: new Date('2026-03-08T12:00:00Z'), toFake: ['Date'] });
  const service = serviceIn('America/New_York');
  const shown = ['02:30', '18:00', '24:00'].map((time) => service.convertToDateTime(time, TIME, 'hh:mm'));
  // "24:00" rolls over to midnight of the next day, and therefore comes back as "00:00" below.
  expect(shown).toEqual(['02:30 am', '06:00 pm', '12:00 am']);
  expect(shown.map((time) => service.convertTo24Format(time))).toEqual(['02:30', '18:00', '00:00']);
  expect(service.convertTo24Format('20:30')).toBe('20:30');
});

it('days are those of the phone', () => {
  const service = serviceIn('Europe/Tallinn');
  // Two minutes apart, but Tallinn is two hours ahead of UTC: 23:59 on 31 December and 00:01 on 1
  // January.
  const [late, early] = ['2025-12-31T21:59:00Z', '2025-12-31T22:01:00Z'];
  expect(service.isSameDay(late, early)).toBe(false);
  expect(service.isBeforeDay(late, early)).toBe(true);
  expect(service.isBeforeDay(early, '2026-01-01T20:00:00Z')).toBe(false);
  expect(service.getDifferentByTwoTime(early, late)).toBe(1);
  expect(service.convertDateToCustomFormat(early)).toBe('01-Jan-26');
  // 86,340,000 ms are 23 hours and 59 minutes after the epoch, told in UTC whatever the zone of
  // the phone.
  expect(service.convertTimestampToUTCDateTime(86_340_000, 'HH:mm:00')).toBe('23:59:00');
});

it('durations are told in words', () => {
  vi.useFakeTimers({ now: new Date('2026-01-07T09:00:00Z'), toFake: ['Date'] });
  const service = serviceIn('UTC');
  expect(service.getDateAsTimeAgo('2026-01-07T06:00:00Z')).toBe('3 hours ago');
  expect(service.getDateAsTimeAgo('2026-01-07T08:00:00Z')).toBe('An hour ago');
  // 1561 minutes are 1440 + 120 + 1. Parts that are zero are left out, and if all are, "0 minutes"
  // remains.
  expect([1440, 240, 1561, 0].map((minutes) => service.humanize(minutes))).toEqual([
    '1 day',
    '4 hours',
    '1 day, 2 hours, 1 minute',
    '0 minutes',
  ]);
});
