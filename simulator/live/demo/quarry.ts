/*
 * Gives one AP a timing source and raises two alarms in the venue of another, which has none.
 */
import type { TenantDocument } from '../../wire/tenant-document';
import type { LiveState } from '../live-state';

const HOUR = 3_600_000;

export function layOutQuarry(_document: TenantDocument, live: LiveState): void {
  live.aps.get('501729000002')!.timingSource = '10.30.0.1';

  const mast = live.aps.get('501729000003')!;
  live.raiseAlarm({
    severity: 'major',
    text: 'No timing source',
    source: mast.mac,
    venue: mast.venue,
    ap: mast.serial,
    since: live.resetAt - 3 * HOUR,
  });
  // Carries no AP, so it outlives the removal of the mast.
  live.raiseAlarm({
    severity: 'minor',
    text: 'Uplink slower than usual',
    source: 'Lower Quarry uplink',
    venue: mast.venue,
    since: live.resetAt - 26 * HOUR,
  });
}
