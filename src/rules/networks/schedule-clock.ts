import { DOCUMENT, inject, Injectable, NgZone, signal } from '@angular/core';

/** Schedules have half hours, and at some places the clocks are a quarter of an hour off. */
const QUARTER_HOUR_MS = 15 * 60_000;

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
    this.timer ??= this.zone.runOutsideAngular(() =>
      setTimeout(() => this.tick(), QUARTER_HOUR_MS - (Date.now() % QUARTER_HOUR_MS)),
    );
  }

  private tick(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.ticks.update((number) => number + 1);
  }
}
