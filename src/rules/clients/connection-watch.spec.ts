/*
 * Checks the state machine of connection-watch as a table. A key lists the events that have
 * happened, and its value maps further events to the state that each must lead to. Every past is
 * replayed from START_OF_WATCH, and the result is compared in the short text that read makes of a
 * watch.
 */
import { type ConnectionWatch, follow, START_OF_WATCH, type WatchEvent } from './connection-watch';

/**
 * Writes phase, seconds, task and flags in this fixed order, as in "Countdown5:wait" or "Live
 * outdated". What is undefined or false leaves no trace, so an expected text also asserts that no
 * task or flag is left over.
 */
const read = ({ phase, secondsLeft, task, isOutdated, hasDisconnectFailed }: ConnectionWatch) =>
  `${phase}${secondsLeft ?? ''}${task ? `:${task}` : ''}${isOutdated ? ' outdated' : ''}${hasDisconnectFailed ? ' refused' : ''}`;

/** Each row tells what has happened so far, and what then comes of each further event. */
const CASES: Record<string, Partial<Record<WatchEvent, string>>> = {
  '': {
    connected: 'Live',
    historical: 'Historical',
    unknown: 'None',
    failed: 'Failed',
    refresh: 'Loading:lookUp',
    disconnect: 'Loading:lookUp',
  },
  connected: { disconnect: 'Disconnecting:disconnect', refresh: 'Live:lookUp' },
  'connected refresh': {
    connected: 'Live',
    historical: 'Historical',
    unknown: 'None',
    failed: 'Live outdated',
    refresh: 'Live:lookUp',
    disconnect: 'Live:lookUp',
  },
  'connected refresh failed': { disconnect: 'Live outdated', refresh: 'Live:lookUp outdated' },
  'connected refresh failed refresh': { connected: 'Live' },
  historical: { disconnect: 'Historical', refresh: 'Historical:lookUp' },
  'historical refresh': { connected: 'Live', historical: 'Historical', failed: 'Historical outdated' },
  unknown: { disconnect: 'None', refresh: 'None:lookUp' },
  failed: { disconnect: 'Failed', refresh: 'Loading:lookUp' },
  'connected disconnect': {
    disconnected: 'Countdown5:wait',
    failed: 'Disconnecting:check',
    refresh: 'Disconnecting:disconnect',
    disconnect: 'Disconnecting:disconnect',
  },
  'connected disconnect failed': {
    connected: 'Live refused',
    failed: 'Live refused',
    returned: 'Live',
    unknown: 'Countdown5:wait',
    refresh: 'Disconnecting:check',
  },
  'connected disconnect failed connected': { disconnect: 'Disconnecting:disconnect', refresh: 'Live:lookUp' },
  'connected disconnect disconnected': {
    second: 'Countdown4:wait',
    refresh: 'Checking:wait',
    disconnect: 'Countdown5:wait',
  },
  'connected disconnect disconnected second second second second': { second: 'Checking:wait' },
  'connected disconnect disconnected refresh': {
    second: 'Checking:check',
    refresh: 'Checking:wait',
    disconnect: 'Checking:wait',
  },
  'connected disconnect disconnected refresh second': {
    connected: 'Live',
    returned: 'Live',
    unknown: 'Countdown5:wait',
    failed: 'Countdown5:wait',
    refresh: 'Checking:check',
  },
};

it.each(Object.entries(CASES))('follows a client after "%s"', (past, next) => {
  // Splitting the empty key gives one empty string, which the filter drops; that row then tests
  // the start itself.
  const events = past.split(' ').filter(Boolean) as WatchEvent[];
  // For "connected disconnect failed" this goes from Loading over Live and
  // Disconnecting:disconnect to Disconnecting:check.
  const watch = events.reduce(follow, START_OF_WATCH);
  // Each event is tried on the same watch, not on the outcome of the one before. That works
  // because follow returns a new object instead of changing the one it gets.
  const outcomes = Object.keys(next).map((event) => [event, read(follow(watch, event as WatchEvent))]);
  expect(Object.fromEntries(outcomes)).toEqual(next);
});
