import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { Alarm } from '../../tenant/operations/alarm-operations';

/** What the app was told of alarms, for all who show them. Ends with the tenant and with the session. */
@Injectable({ providedIn: 'root' })
export class KnownAlarms {
  /** Open alarms of the tenant, as the header's badge shows them. */
  alarmsNumber = 0;
  /** What each list of alarms was told last: the next one begins with it. */
  readonly lastAlarms = new Map<string, readonly Alarm[]>();
  /** Alarms were cleared, or may have been: the lists that are still there ask anew. */
  readonly alarmsCleared = new Subject<void>();

  /** The number counts all alarms of the tenant, whichever list these stood in. */
  noteCleared(ids: readonly string[]): void {
    this.alarmsNumber = Math.max(0, this.alarmsNumber - ids.length);
    for (const [list, alarms] of this.lastAlarms) {
      this.lastAlarms.set(
        list,
        alarms.filter(({ alarmId }) => !ids.includes(alarmId)),
      );
    }
  }

  forget(): void {
    this.alarmsNumber = 0;
    this.lastAlarms.clear();
  }
}
