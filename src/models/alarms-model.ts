import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { Alarm } from '../tenant/operations/operation-types';

/** Without alarms there is no list. */
export interface Alarms {
  numberOfAlarms: number;
  alarm?: readonly Alarm[];
}

/** The active alarms. An answer of the last minute is good enough unless `force` is set. */
@Injectable({ providedIn: 'root' })
export class AlarmsModel {
  private readonly store = inject(DataStore);

  getAll(force = false): Promise<Alarms> {
    return this.getAlarmsData({}, force);
  }

  getByVenue(venueId: string, force = false): Promise<Alarms> {
    return this.getAlarmsData({ venue: venueId }, force);
  }

  getByAp({ venueId, apId }: { venueId: string; apId: string }, force = false): Promise<Alarms> {
    return this.getAlarmsData({ venue: venueId, ap: apId }, force);
  }

  clearAlarm(alarmId: string): Promise<unknown> {
    return this.clearAlarms([alarmId]);
  }

  clearAlarms(alarmIds: string[]): Promise<unknown> {
    return this.store.tenant.alarm.tenantAlarmClearAction({ alarmId: alarmIds });
  }

  private getAlarmsData(scope: { venue?: string; ap?: string }, force: boolean): Promise<Alarms> {
    return this.store.tenant.alarm.alarmList({ FORCE_ACTION: force, ...scope });
  }
}
