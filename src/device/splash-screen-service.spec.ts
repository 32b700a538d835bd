/*
 * Checks on a faked clock when the splash gets its classes, for quick and for slow loading.
 */
import { TestBed } from '@angular/core/testing';
import { SplashScreenService } from './splash-screen-service';

afterEach(() => void vi.useRealTimers());

it.each([
  ['what is left of its three seconds', 1000, 2000],
  ['nothing where loading took longer', 3500, 0],
])('the splash plays on for %s', (_case, loading, left) => {
  vi.useFakeTimers();
  const splash = document.body.appendChild(document.createElement('div'));
  splash.id = 'splash-screen-container';
  // This moves `performance.now()` too: after 1000 ms, 3000 - 1000 = 2000 are left.
  vi.advanceTimersByTime(loading);
  TestBed.inject(SplashScreenService).hideSplashScreenWhenPlayed();
  // Stops 1 ms early, at 1999 of 2000. With 0 left the step would be negative.
  if (left) vi.advanceTimersByTime(left - 1);
  expect(splash.className).toBe('');
  vi.advanceTimersByTime(1);
  expect(splash.className).toBe('fade-out');
  vi.advanceTimersByTime(500);
  expect(splash.className).toBe('fade-out hidden');
  splash.remove();
});
