import { DOCUMENT, inject, Injectable, NgZone, signal } from '@angular/core';

/** Schedules have half hours, and at some places the clocks are a quarter of an hour off. */
const QUARTER_HOUR_MS = 15 * 60_000;
const MINUTE_MS = 60_000;

/** Ticks when a schedule somewhere may have come to its next half hour. Without followers it stands still. */
@Injectable({ providedIn: 'root' })
export class ScheduleClock {
  private readonly zone = inject(NgZone);
  private readonly ticks = signal(0);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // A phone that sleeps stops the timer.
    inject(DOCUMENT).addEventListener('visibilitychange', () => this.tick());
  }

  /** The `computed` or `effect` that calls this is run anew after the next tick. */
  follow(): void {
    this.ticks();
    if (this.timer === undefined) this.tickWithin(QUARTER_HOUR_MS);
  }

  /** For a follower that couldn't find out what time it is somewhere: the next tick comes within a minute. */
  tickSoon(): void {
    this.tickWithin(MINUTE_MS);
  }

  /** At the next quarter of an hour, or after this time where that is sooner. */
  private tickWithin(time: number): void {
    clearTimeout(this.timer);
    const untilQuarter = QUARTER_HOUR_MS - (Date.now() % QUARTER_HOUR_MS);
    this.timer = this.zone.runOutsideAngular(() => setTimeout(() => this.tick(), Math.min(time, untilQuarter)));
  }

  private tick(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.ticks.update((number) => number + 1);
  }
}
