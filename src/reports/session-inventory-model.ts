import { inject, Injectable } from '@angular/core';
import { ReportFactory, ReportTypes, TimeRangeEnum } from './report-factory';
import type { ClientSession } from '../tenant/operations/report-operations';

export interface SessionInventory {
  event: readonly ClientSession[];
  numberOfEvents: number;
}

/** What a client has done lately. */
@Injectable({ providedIn: 'root' })
export class SessionInventoryModel {
  private readonly reports = inject(ReportFactory);

  /** Its sessions of the last 24 hours, at most 100 of them, by its MAC address. The text is looked for in their APs. */
  async getSessionInventoryByClient(clientId: string, freeText = ''): Promise<SessionInventory> {
    const { FreeText, MacAddress, TimeRange } = this.reports.filterNames;
    const filters = [
      { name: TimeRange, selectedValue: TimeRangeEnum.LastTwentyFourHours },
      { name: MacAddress, selectedValue: clientId },
      { name: FreeText, selectedValue: freeText },
    ];
    const { event = [], numberOfEvents } = await this.reports.getReport(ReportTypes.SessionInventory, filters);
    // It comes as a text.
    return { event, numberOfEvents: Number(numberOfEvents ?? 0) };
  }
}
