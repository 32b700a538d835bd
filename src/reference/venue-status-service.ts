/*
 * Turns a venue's status code into a message and a coloured mark. Lookups and both listings read
 * one map, so an entry's place in it also decides its place in the lists.
 */
import { Injectable } from '@angular/core';
import type { MarkName } from './mark-name';

export interface IVenueStatus {
  message: string;
  mark: MarkName;
}

/** What the status codes of venues mean. */
@Injectable({ providedIn: 'root' })
export class VenueStatusService {
  /** Most severe first. */
  readonly statuses: ReadonlyMap<string, Readonly<IVenueStatus>> = new Map<string, IVenueStatus>([
    ['requires-attention', { message: 'Requires attention', mark: 'red' }],
    ['temporarily-degraded', { message: 'Temporarily degraded', mark: 'yellow' }],
    ['setup-phase', { message: 'In setup phase', mark: 'grey' }],
    ['all-good', { message: 'Operational', mark: 'green' }],
  ]);

  /**
   * A missing or unknown code gives a grey "Unknown", so callers needn't handle undefined.
   */
  getStatus(code?: string): Readonly<IVenueStatus> {
    return this.statuses.get(code ?? '') ?? { message: 'Unknown', mark: 'grey' };
  }

  // No screen uses what follows yet.

  getStatusCodes(): string[] {
    // A Map keeps the order of insertion.
    return [...this.statuses.keys()];
  }

  getAllStatusMessgaesByPriority(): string[] {
    return [...this.statuses.values()].map((status) => status.message);
  }
}
