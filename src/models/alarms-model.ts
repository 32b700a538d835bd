import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { Alarm } from '../tenant/operations/operation-types';
import { ApsModel } from './aps-model';

/** Without alarms there is no list. */
export interface Alarms {
  numberOfAlarms: number;
  alarm?: readonly Alarm[];
}

/** The active alarms. An answer of the last minute is good enough unless `force` is set. */
@Injectable({ providedIn: 'root' })
export class AlarmsModel {
  private readonly aps = inject(ApsModel);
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

  /** The service can't list these by itself: they are the alarms that name an AP which the network reaches. */
  async getByWlan(wlanId: string, force = false): Promise<Alarms> {
    const aps = this.store.tenant.services.wlanService.byId(wlanId)?.aps ?? [];
    const filter = { filterParameter: 'wlan', filterValue: wlanId, recordsPerPage: aps.length };
    // From then on the tree knows the MAC addresses.
    const [alarms] = await Promise.all([this.getAll(force), this.aps.getPage(1, filter, force)]);
    const names = new Set(aps.flatMap(({ serialNumber, states }) => [serialNumber, states.details?.macAddress]));
    const alarm = alarms.alarm?.filter(({ rootCauseObject }) => names.has(rootCauseObject)) ?? [];
    return { numberOfAlarms: alarm.length, alarm };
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
