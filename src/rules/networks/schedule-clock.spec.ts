/*
 * Checks `ScheduleClock` with a faked time: followers share one timer, which is started by reading
 * and not by creating them. The steps build on each other, as each one goes on from the time at
 * which the last one ended.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScheduleClock } from './schedule-clock';

afterEach(() => vi.useRealTimers());

it('one timer serves all that follow the clock, and none runs when nobody does', () => {
  vi.useFakeTimers({ now: new Date('2026-01-07T09:20:00Z') });
  const clock = TestBed.inject(ScheduleClock);
  const lines = [1, 2].map(() =>
    computed(() => {
      clock.follow();
      return new Date().toISOString().slice(11, 16);
    }),
  );
  const read = () => lines.map((line) => line());
  // A `computed` runs only when it is read, so nobody has called `follow` yet.
  expect(vi.getTimerCount()).toBe(0);
  expect(read()).toEqual(['09:20', '09:20']);
  expect(vi.getTimerCount()).toBe(1);

  // It is 09:29 now, but without a tick both lines keep their old value. The tick comes a minute
  // later, at 09:30.
  vi.advanceTimersByTime(9 * 60_000);
  expect(read()).toEqual(['09:20', '09:20']);
  vi.advanceTimersByTime(60_000);
  expect(read()).toEqual(['09:30', '09:30']);

  // The phone sleeps, and its timers with it.
  vi.setSystemTime(new Date('2026-01-07T13:40:00Z'));
  document.dispatchEvent(new Event('visibilitychange'));
  expect(read()).toEqual(['13:40', '13:40']);
  // The read at 13:40 has set a timer for 13:45, five minutes on. Its tick starts no new one; that
  // takes another read.
  vi.advanceTimersByTime(5 * 60_000);
  expect(vi.getTimerCount()).toBe(0);
  expect(read()).toEqual(['13:45', '13:45']);

  // Several may fail at once, and shortly before the next quarter of an hour.
  for (const [wait, next] of [
    [0, '13:46'],
    [13.5, '14:00'],
    [0, '14:01'],
  ] as const) {
    // The second round begins at 13:59:30, so the quarter comes before the minute is over and the
    // tick falls on 14:00. The second `tickSoon` replaces the timer of the first, which keeps the
    // count at one.
    vi.advanceTimersByTime(wait * 60_000);
    clock.tickSoon();
    clock.tickSoon();
    expect(vi.getTimerCount()).toBe(1);
    vi.advanceTimersByTime(60_000);
    expect(read()[0]).toBe(next);
  }
});
