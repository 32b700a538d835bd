import type { Venue } from '../wire/tenant-document';
import { categoryOf, type StatusCategory } from './ap-state';
import type { LiveState } from './live-state';

/** The worst state of its APs decides on a venue's status; worst first. */
const statuses: [StatusCategory, string][] = [
  ['UI-3xxx', 'requires-attention'],
  ['UI-4xxx', 'temporarily-degraded'],
  ['UI-1xxx', 'setup-phase'],
  ['UI-2xxx', 'all-good'],
];

/** Its status and how many of its APs are in each category. */
export function venueState(live: LiveState, venue: Venue): Record<StatusCategory | 'status', string | number> {
  const counts = { 'UI-1xxx': 0, 'UI-2xxx': 0, 'UI-3xxx': 0, 'UI-4xxx': 0 };
  for (const ap of venue.aps?.ap ?? []) {
    const state = live.aps.get(ap['serial-number']);
    if (state) counts[categoryOf(live.apStatus(state))]++;
  }
  const status = statuses.find(([category]) => counts[category] > 0)?.[1] ?? 'setup-phase';
  return { status, ...counts };
}
