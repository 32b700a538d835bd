import type { TextKey } from '../../reference/text-key';

/** What is told of a client while it is thrown off the network and comes back. */
export const ClientConnection = {
  BeforeDisconnect: 'DISCONNECTING',
  Disconnect: 'CHECKING_CONNECTION_IN_SECOND_TIME',
  AfterDisconnect: 'CHECKING_CONNECTION',
} as const satisfies Record<string, TextKey>;

type Phase =
  | 'Loading'
  | 'Live'
  | 'Historical'
  /** Nobody has ever heard of the client. */
  | 'None'
  /** The first answer didn't come. */
  | 'Failed'
  | 'Disconnecting'
  | 'Countdown'
  | 'Checking';

export interface ConnectionWatch {
  readonly phase: Phase;
  /**
   * What is under way: its outcome is the next event. "lookUp" also looks among those who were connected earlier, "check"
   * only among those who are now; "wait" takes a second.
   */
  readonly task?: 'lookUp' | 'check' | 'disconnect' | 'wait';
  readonly secondsLeft?: number;
  /** The newest lookup has failed: what is shown may no longer hold. */
  readonly isOutdated?: boolean;
  /** The client is still there, although the user wanted it gone. */
  readonly hasDisconnectFailed?: true;
}

export type WatchEvent =
  /** By the user. */
  | 'disconnect'
  | 'refresh'
  /** Outcomes of tasks. A client has "returned" when its connection is newer than the one that was shown. */
  | 'connected'
  | 'returned'
  | 'historical'
  | 'unknown'
  | 'disconnected'
  | 'failed'
  | 'second';

const COUNTDOWN: ConnectionWatch = { phase: 'Countdown', task: 'wait', secondsLeft: 5 };
const CHECKING: ConnectionWatch = { phase: 'Checking', task: 'wait' };

export const START_OF_WATCH: ConnectionWatch = { phase: 'Loading', task: 'lookUp' };

/**
 * Follows a client, also when it is disconnected and until it is back. Gives the same watch where the event changes nothing;
 * any other one has its task still to be begun.
 */
export function follow(watch: ConnectionWatch, event: WatchEvent): ConnectionWatch {
  const { phase, task, secondsLeft = 0, isOutdated } = watch;
  switch (event) {
    case 'disconnect':
      return canDisconnect(watch) ? { phase: 'Disconnecting', task: 'disconnect' } : watch;
    case 'refresh':
      if (phase === 'Countdown') return CHECKING;
      if (task) return watch;
      return phase === 'Failed' ? START_OF_WATCH : { phase, task: 'lookUp', isOutdated };
    case 'connected':
      return phase === 'Disconnecting' ? { phase: 'Live', hasDisconnectFailed: true } : { phase: 'Live' };
    case 'returned':
      return { phase: 'Live' };
    case 'historical':
      return { phase: 'Historical' };
    case 'unknown':
      return task === 'check' ? COUNTDOWN : { phase: 'None' };
    case 'disconnected':
      return COUNTDOWN;
    case 'failed':
      return afterFailure(watch);
    case 'second':
      if (phase === 'Checking') return { phase, task: 'check' };
      return secondsLeft > 1 ? { ...watch, secondsLeft: secondsLeft - 1 } : CHECKING;
  }
}

export function canDisconnect({ phase, task, isOutdated }: ConnectionWatch): boolean {
  return phase === 'Live' && !task && !isOutdated;
}

/** From the answer to a disconnect until the client is found again. */
export function isAway({ phase }: ConnectionWatch): boolean {
  return phase === 'Countdown' || phase === 'Checking';
}

function afterFailure({ phase, task }: ConnectionWatch): ConnectionWatch {
  // The client may have been disconnected all the same, and only the answer got lost.
  if (task === 'disconnect') return { phase, task: 'check' };
  if (phase === 'Disconnecting') return { phase: 'Live', hasDisconnectFailed: true };
  if (phase === 'Checking') return COUNTDOWN;
  return phase === 'Loading' ? { phase: 'Failed' } : { phase, isOutdated: true };
}
