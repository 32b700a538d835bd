import type { ApState } from './ap-state';
import type { Client } from './client';

export type EventType = 'admin' | 'ap' | 'client' | 'network' | 'notification';

/** An entry of the event log. */
export interface LoggedEvent {
  time: number;
  type: EventType;
  severity: 'critical' | 'major' | 'minor' | 'warning' | 'informational';
  description: string;
  /** The AP that it is about. */
  ap?: ApState;
  /** The client that it is about. */
  client?: Client;
  /** The SSID stands only among what the entry tells of the client, not in the entry itself. */
  hidesSsid?: boolean;
  /** The administrator who did it. */
  administrator?: string;
}
