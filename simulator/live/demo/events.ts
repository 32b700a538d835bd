/*
 * Writes an event log for the demo, newest event first. Type and severity each run through a cycle
 * of their own, and together they pick the description; an AP, a client or the administrator is
 * added where the type calls for it. The live state needs its APs before this runs.
 */
import type { Client } from '../client';
import type { LiveState } from '../live-state';
import type { EventType, LoggedEvent } from '../logged-event';

const MINUTE = 60_000;

const types: EventType[] = ['ap', 'client', 'admin', 'network', 'notification'];
/**
 * Five entries for a cycle of nine: the four places left over become "informational".
 */
const severities: LoggedEvent['severity'][] = ['critical', 'major', 'major', 'minor', 'warning'];

/**
 * The cycles of 5 and 9 share no divisor, so 45 events in a row use each of the 25 texts.
 */
const descriptions: Record<EventType, Record<LoggedEvent['severity'], string>> = {
  ap: {
    critical: 'The AP lost its connection to the cloud.',
    major: 'The AP restarted unexpectedly.',
    minor: 'The AP runs on reduced power.',
    warning: 'The AP changed its channel because of interference.',
    informational: 'The AP took over its new configuration.',
  },
  client: {
    critical: 'The client was locked out after repeated wrong passphrases.',
    major: 'The client could not sign in.',
    minor: 'The client got no address in time.',
    warning: 'The client has a weak signal.',
    informational: 'The client connected.',
  },
  admin: {
    critical: 'The administrator removed an AP.',
    major: 'The administrator turned a network off.',
    minor: 'The administrator changed a passphrase.',
    warning: 'The administrator signed in from a new device.',
    informational: 'The administrator signed in.',
  },
  network: {
    critical: 'The network is not on the air anywhere.',
    major: 'The authentication server of the network does not answer.',
    minor: 'The authentication server of the network answers slowly.',
    warning: 'The network has more clients than usual.',
    informational: 'The network follows its new schedule.',
  },
  notification: {
    critical: 'The service was interrupted for a short time.',
    major: 'Some reports are incomplete.',
    minor: 'Reports arrive later than usual.',
    warning: 'Maintenance is planned for the coming week.',
    informational: 'New firmware is available.',
  },
};

/** Event k happened 10 + 30 k minutes ago; every fifth one is of the same type, every ninth of the same severity. */
export function layOutEvents(
  live: LiveState,
  count: number,
  administrator: string,
  clientOf: (k: number) => Pick<LoggedEvent, 'hidesSsid'> & { client: Client },
): void {
  // AP events take the APs in the order they were added: k = 0, 5, 10 gets the first, second and
  // third. So count / 5 APs, rounded up, have to be there.
  const aps = [...live.aps.values()];
  for (let k = 0; k < count; k++) {
    const type = types[k % types.length]!;
    // Event 13 is of type 13 % 5 = 3, "network", and severity 13 % 9 = 4, "warning", at 10 + 30 *
    // 13 = 400 minutes before the reset.
    const severity = severities[k % 9] ?? 'informational';
    live.events.push({
      time: live.resetAt - (10 + 30 * k) * MINUTE,
      type,
      severity,
      description: descriptions[type][severity],
      ...(type === 'ap' && { ap: aps[k / types.length]! }),
      ...(type === 'client' && clientOf(k)),
      ...(type === 'admin' && { administrator }),
    });
  }
}
