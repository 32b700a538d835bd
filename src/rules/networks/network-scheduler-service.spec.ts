/*
 * Checks the line that says whether a network is on at a venue and until when, along with the time
 * zone offsets it is reckoned from. The first test takes schedules as the tenant has them and asks
 * for the offsets at each moment; the second saves schedules of its own and passes offsets of 0;
 * the third looks at the offsets alone, when they can't be had and how long an answer is kept. All
 * of them go through `open`, and the moment is set by faking the date.
 */
import { TestBed } from '@angular/core/testing';
import { ScheduleServiceModel } from '../../models/schedule-service-model';
import { Settings } from '../../reference/settings';
import type { Phrase } from '../../reference/text-key';
import { Days } from '../../reference/weekly-schedule';
import { openTenant, type TenantSession } from '../../tenant/testing/tenant-session';
import { DateTimeConversionService } from '../date-time-conversion-service';
import { NetworkSchedulerService } from './network-scheduler-service';

/**
 * The day in the values brings its own space after it, so a change today reads as the key and the
 * time only.
 */
const ON = 'CURRENTLY_ON_UNTIL_DAY';
const OFF = 'CURRENTLY_OFF_UNTIL_DAY';

// The machine's own zone is set apart from the venues': a result reckoned by local time would come
// out wrong for them.
beforeEach(() => void vi.stubEnv('TZ', 'Europe/Berlin'));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

/**
 * The settings must be provided before the session opens, but the address of the service is known
 * only afterwards. So `maps` is filled in later, in the same object that was provided.
 */
async function open(username: string, tenantId: string): Promise<TenantSession> {
  const maps = { timeZoneService: '', key: 'key' };
  TestBed.configureTestingModule({ providers: [{ provide: Settings, useValue: { maps } }] });
  const session = await openTenant(username, tenantId);
  maps.timeZoneService = `${session.service.address}/outside`;
  return session;
}

function setTime(time: string): void {
  // Only `Date` is faked. Timers go on running, so that requests to the test service can still
  // finish.
  vi.useFakeTimers({ now: new Date(time), toFake: ['Date'] });
}

/**
 * Turns a phrase with values into one text to compare. A plain key or undefined passes through as
 * it is.
 */
function inWords(status: Phrase | undefined): unknown {
  if (typeof status !== 'object' || !('key' in status)) return status;
  return `${status.key} ${status.values?.['dayName']}${status.values?.['time']}`;
}

it('a network is on or off by the clocks at the venue', async () => {
  const { store } = await open('anna@example.com', 'heron');
  const said = async (time: string, venueId: string, networkId: string) => {
    // The clock is set before the offsets are asked for, as they depend on the moment: summer time
    // changes them.
    setTime(time);
    const venue = store.tenant.venues.venue.byId(venueId)!;
    const venueTime = await TestBed.inject(DateTimeConversionService).calculateVenueTime(venue);
    return inWords(TestBed.inject(NetworkSchedulerService).getSchedulingStatus(venue, networkId, venueTime));
  };
  // Main Hall is 6 hours behind UTC in January, so 16:15 is 10:15 there. Lakeside is 2 hours ahead
  // in winter and 3 in summer: 05:30 is 07:30 on the 28th of March, before the opening at 08:00,
  // and 08:30 a day later. Midnight at the end of Sunday is told with Monday's name, because the
  // week starts again there.
  const cases: [time: string, venue: string, network: string, status: string | undefined][] = [
    // Wednesday in Berlin, Tuesday evening in Dallas.
    ['2026-01-07T00:30:00Z', 'Main_Hall_v01', 'Back_Office_n02', `${OFF} Wednesday 08:00`],
    ['2026-01-07T16:15:00Z', 'Main_Hall_v01', 'Back_Office_n02', `${ON} 18:00`],
    ['2026-01-07T16:15:00Z', 'Main_Hall_v01', 'Staff_n01', 'ALWAYS_ON_DETAILS'],
    ['2026-01-07T16:15:00Z', 'Main_Hall_v01', 'Day_Pass_n08', undefined],
    ['2026-01-10T02:00:00Z', 'Main_Hall_v01', 'Back_Office_n02', `${OFF} Monday 08:00`],
    // The last minutes of a day and the first of the next.
    ['2026-01-07T21:59:00Z', 'Lakeside_v03', 'Lab_Devices_n10', `${ON} 00:00`],
    ['2026-01-07T22:00:00Z', 'Lakeside_v03', 'Lab_Devices_n10', `${OFF} Wednesday 22:00`],
    ['2026-01-11T18:00:00Z', 'Lakeside_v03', 'Partner_Portal_n11', `${ON} Monday 00:00`],
    // Summer time begins there on the 29th of March at 01:00 UTC, and ends on the 25th of October at 01:00 UTC.
    ['2026-03-28T05:30:00Z', 'Lakeside_v03', 'Guest_Sign-In_n06', `${OFF} 08:00`],
    ['2026-03-29T05:30:00Z', 'Lakeside_v03', 'Guest_Sign-In_n06', `${ON} 18:00`],
    ['2026-03-29T21:00:00Z', 'Lakeside_v03', 'Partner_Portal_n11', `${OFF} 08:00`],
    ['2026-10-24T05:30:00Z', 'Lakeside_v03', 'Guest_Sign-In_n06', `${ON} 18:00`],
    ['2026-10-25T05:30:00Z', 'Lakeside_v03', 'Guest_Sign-In_n06', `${OFF} 08:00`],
  ];
  for (const [time, venue, network, status] of cases) {
    expect(await said(time, venue, network), `${time} ${network}`).toBe(status);
  }
});

it('the line names the next change of the week as it was saved', async () => {
  const { store } = await open('anna@example.com', 'heron');
  const venue = () => store.tenant.venues.venue.byId('Main_Hall_v01')!;
  // Replaces the whole week of Staff at Main Hall: a day that isn't named is left out of the
  // schedule.
  const save = async (week: Partial<Record<keyof typeof Days, string>>) => {
    const schedule = TestBed.inject(ScheduleServiceModel).getOne(venue(), 'Staff_n01')!.cloneForUpdate();
    // "00:00-00:30 06:30-07:30" becomes the intervals 1 and 2. An empty text matches nothing and
    // leaves the day without intervals.
    schedule.dayOfWeek = Object.entries(week).map(([day, intervals]) => ({
      day,
      interval: intervals.match(/\S+/g)?.map((interval, index) => {
        const [localStartTime = '', localStopTime = ''] = interval.split('-');
        return { intervalNum: index + 1, localStartTime, localStopTime };
      }),
    }));
    await schedule.submit();
  };
  const said = (time: string) => {
    setTime(time);
    // With offsets of 0 the times below are those at the venue, and no time zone is asked for.
    const utc = { rawOffset: 0, dstOffset: 0 };
    return inWords(TestBed.inject(NetworkSchedulerService).getSchedulingStatus(venue(), 'Staff_n01', utc));
  };

  const allDay = '00:00-24:00';
  const restOfWeek = {
    monday: allDay,
    tuesday: allDay,
    thursday: allDay,
    friday: allDay,
    saturday: allDay,
    sunday: allDay,
  };

  // Tuesday's last interval and Wednesday's first touch at midnight and count as one. From 00:00
  // to 00:00 is a whole day.
  await save({
    sunday: '02:00-06:00',
    tuesday: '20:30-24:00',
    wednesday: '00:00-00:30 06:30-07:30',
    thursday: '00:00-00:00',
  });
  // This is a Sunday evening, so the search goes past the end of the week to Tuesday.
  expect(said('2026-01-11T21:00:00Z')).toBe(`${OFF} Tuesday 20:30`);
  expect(said('2026-01-13T20:29:00Z')).toBe(`${OFF} 20:30`);
  // Midnight is no change here, since the network stays on until 00:30.
  expect(said('2026-01-13T20:30:00Z')).toBe(`${ON} Wednesday 00:30`);
  expect(said('2026-01-14T00:29:00Z')).toBe(`${ON} 00:30`);
  expect(said('2026-01-14T10:00:00Z')).toBe(`${OFF} Thursday 00:00`);
  // On until the midnight that ends the same day, so no day is named.
  expect(said('2026-01-15T10:00:00Z')).toBe(`${ON} 00:00`);

  await save({ ...restOfWeek, wednesday: '00:00-08:00 10:00-24:00' });
  // The only break of the week began at 08:00 today, which is past. The next one is a week away,
  // so the day is named although it is Wednesday now.
  expect(said('2026-01-14T12:00:00Z')).toBe(`${ON} Wednesday 08:00`);

  await save({ ...restOfWeek, wednesday: allDay });
  // No slot differs from the present one, so there is no change to tell.
  expect(said('2026-01-14T12:00:00Z')).toBe('ALWAYS_ON_DETAILS');

  // Monday is in the schedule but has no interval: the network is never on. A schedule without
  // days, as saved after this, means the opposite.
  await save({ monday: '' });
  expect(said('2026-01-14T12:00:00Z')).toBeUndefined();

  await save({});
  expect(said('2026-01-14T12:00:00Z')).toBe('ALWAYS_ON_DETAILS');
});

it('nobody knows the time at a venue without a position, or while the service of time zones refuses', async () => {
  const { service, store } = await open('nina@example.com', 'corner');
  const dateTime = TestBed.inject(DateTimeConversionService);
  const venue = store.tenant.venues.venue[0]!;
  await expect(dateTime.calculateVenueTime(venue)).rejects.toThrow('Corner Shop has no position');

  // From here on the venue has a position, and the service is asked.
  Object.assign(venue.geocodedAddress, { latitude: '40.71', longitude: '-74.01' });
  const faults = [
    [{ body: { status: 'REQUEST_DENIED' } }, { message: 'The time zone is unknown' }],
    [{ body: 'Busy', type: 'text/html' }, { message: 'The time zone is unknown' }],
    [{ drop: true }, { name: 'HttpErrorResponse', status: 0 }],
  ];
  for (const [reply, error] of faults) {
    // A fault serves one request. As each reply brings its own error, a failure isn't kept for the
    // next call.
    await service.control('POST', 'faults', { method: 'GET', path: 'timezone', ...reply });
    await expect(dateTime.calculateVenueTime(venue)).rejects.toMatchObject(error!);
  }
  // The first answer serves its half hour.
  await service.control('DELETE', 'requests');
  // Summer time begins at 07:00 UTC on this day. An answer kept beyond its half hour would still
  // say 0 then.
  for (const [time, dstOffset] of [
    ['2026-03-08T06:30:00Z', 0],
    ['2026-03-08T06:59:59.999Z', 0],
    ['2026-03-08T07:00:00Z', 3600],
  ] as const) {
    setTime(time);
    await expect(dateTime.calculateVenueTime(venue)).resolves.toEqual({ rawOffset: -5 * 3600, dstOffset });
  }
  // Three moments took two requests: 06:59:59.999 was served by the answer of 06:30.
  await expect(service.control('GET', 'requests?path=timezone')).resolves.toMatchObject({ requests: { length: 2 } });
});
