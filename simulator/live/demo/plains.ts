/*
 * Fills a large demo tenant with alarms, clients and events by plain arithmetic, so each reset
 * gives the same picture. Alarms come first, since some put their AP out of order and clients go
 * only to those still running.
 */
import type { TenantDocument } from '../../wire/tenant-document';
import { apAlarms, type Alarm } from '../alarm';
import type { LiveState } from '../live-state';
import { connectClient } from './clients';
import { layOutEvents } from './events';

const MINUTE = 60_000;
const CLIENTS = 10_000;
const EVENTS = 12_000;
const ALARMS = 1_200;

/** Every fifth AP has an alarm; one in ten of these is out of order. */
export function layOutPlains(document: TenantDocument, live: LiveState): void {
  const aps = [...live.aps.values()];
  for (let i = 0; i < ALARMS; i++) {
    // The last index is 5 * 1,199 = 5,995, so the tenant needs at least 5,996 APs.
    const ap = aps[5 * i]!;
    let alarm: Pick<Alarm, 'severity' | 'text'> =
      i % 2
        ? { severity: 'minor', text: 'Many clients on one AP' }
        : { severity: 'warning', text: 'Channel changed often' };
    if (i % 10 === 0) {
      // Set directly, since live.setApStatus would raise an alarm of its own, dated now.
      ap.status = '3004';
      alarm = apAlarms[ap.status]!;
    }
    live.raiseAlarm({
      ...alarm,
      source: ap.mac,
      venue: ap.venue,
      ap: ap.serial,
      since: live.resetAt - (20 + i) * MINUTE,
    });
  }

  const services = new Map(document.services['wlan-service'].map((service) => [service.name, service]));
  // Clients join the first network that their venue refers to.
  const firstNetwork = new Map(
    document.venues.venue.map((venue) => [
      venue.name,
      services.get(venue['tenant-services-refs']!['access-service-profile-ref']![0]!['service-profile-ref'])!,
    ]),
  );
  const running = aps.filter(({ status }) => status === '2000');
  for (let i = 1; i <= CLIENTS; i++) {
    const ap = running[(i - 1) % running.length]!;
    connectClient(live, i, ap, firstNetwork.get(ap.venue)!);
  }
  // The remainder keeps the index within the clients: event 10,000 wraps to index 0.
  layOutEvents(live, EVENTS, 'larry@example.com', (k) => ({ client: live.clients[k % CLIENTS]! }));
}
