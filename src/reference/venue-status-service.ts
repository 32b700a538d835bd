import { Injectable } from '@angular/core';

export interface IVenueStatus {
  message: string;
  /** Colour class. */
  color: string;
}

/** What the status codes of venues mean. */
@Injectable({ providedIn: 'root' })
export class VenueStatusService {
  /** Most severe first. */
  readonly statuses: ReadonlyMap<string, Readonly<IVenueStatus>> = new Map([
    ['requires-attention', { message: 'Requires attention', color: 'qx-icon-severity-critical' }],
    ['temporarily-degraded', { message: 'Temporarily degraded', color: 'qx-icon-severity-minor' }],
    ['setup-phase', { message: 'In setup phase', color: 'qx-icon-severity-attention' }],
    ['all-good', { message: 'Operational', color: 'qx-icon-severity-cleared' }],
  ]);

  getStatusCodes(): string[] {
    return [...this.statuses.keys()];
  }

  getStatus(code?: string): Readonly<IVenueStatus> {
    return this.statuses.get(code ?? '') ?? { message: 'Unknown', color: 'qx-icon-severity-attention' };
  }

  getAllStatusMessgaesByPriority(): string[] {
    return [...this.statuses.values()].map((status) => status.message);
  }
}
