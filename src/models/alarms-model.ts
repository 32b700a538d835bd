import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { Alarm } from '../tenant/operations/alarm-operations';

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

  // No screen uses what follows yet.

  /** The service can't narrow the list to a network: these are the alarms of the APs that it is on for. */
  async getByWlan(wlanId: string, force = false): Promise<Alarms> {
    // The tree knows the addresses of the APs only with their live data.
    const recordsPerPage = this.store.tenant.aps.ap.length;
    const { alarm = [] } = await this.getAll(force);
    await this.store.tenant.aps.getApList({ page: 1, recordsPerPage });
    const aps = this.store.tenant.services.wlanService.byId(wlanId)?.aps ?? [];
    const sources = new Set(aps.flatMap(({ serialNumber, states }) => [serialNumber, states.details?.macAddress]));
    const ofNetwork = alarm.filter(({ rootCauseObject }) => sources.has(rootCauseObject));
    return { numberOfAlarms: ofNetwork.length, alarm: ofNetwork };
  }

  handleAlarm(handling: { alarmId: string; venue: string; ap: string; state: string; annotation: string }) {
    return this.store.tenant.alarm.alarmHandling(handling);
  }
}
