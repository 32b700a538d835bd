import { inject, Injectable } from '@angular/core';
import { BpmService, type MeasuredAction, type MeasuredView } from './bpm-service';

/** Measures how long users wait for what they do often. Times are in ms since 1970. */
@Injectable({ providedIn: 'root' })
export class DurationCalculationService {
  /** When the way to the dashboard began; -1 when there is nothing to measure. */
  maDashboardStartTime = -1;
  private readonly bpmService = inject(BpmService);

  durationForMaLoginAndAddingItems(startTime: number, action: MeasuredAction, view: MeasuredView): void {
    this.bpmService.sendMaInfo(view, action, (Date.now() - startTime) / 1000);
  }

  /** The dashboard is there once both have been answered, or have failed. */
  durationForMaDashboard(alarms: Promise<unknown>, report: Promise<unknown>): void {
    const startTime = this.maDashboardStartTime;
    void Promise.allSettled([alarms, report]).then(() =>
      this.durationForMaLoginAndAddingItems(startTime, 'loading page', 'dashboard'),
    );
  }
}
