/*
 * Lists a tenant's alarms, and clears those whose ids a request names. Both functions read their
 * arguments through Input and work on the tenant's live state, so a list asked for after a
 * clearing shows its effect.
 */
import type { Alarm } from '../live/alarm';
import { requireWriteAccess, type Reply, type TenantRequest } from '../request';
import type { AlarmList } from '../wire/operation-answers';
import { Input } from './input';
import { flatList, output, wireDate } from './reply-forms';

/**
 * The position is the rank in the sort below: 'critical' (0) comes before 'major' (1), and
 * 'cleared' (5) comes last.
 */
const severities: Alarm['severity'][] = ['critical', 'major', 'minor', 'warning', 'indeterminate', 'cleared'];

/** The worst first, and of these the newest. */
export function alarmList(request: TenantRequest): Reply {
  const input = Input.of(request);
  const [venue, ap] = [input.text('venue'), input.text('ap')];
  // The filter makes a new array, so the sort leaves the tenant's own alarms in their order.
  const alarms = request.tenant.live.alarms
    .filter((alarm) => (!venue || alarm.venue === venue) && (!ap || alarm.ap === ap))
    .sort((a, b) => severities.indexOf(a.severity) - severities.indexOf(b.severity) || b.since - a.since);
  // Math.max of no values is -Infinity, which is no date, so an empty list has no 'last-changed'.
  return flatList({
    'number-of-alarms': alarms.length,
    'last-changed': alarms.length ? wireDate(Math.max(...alarms.map(({ since }) => since))) : undefined,
    alarm: alarms.map(({ id, text, severity, source, since }) => ({
      'alarm-id': id,
      name: text,
      'is-cleared': severity === 'cleared',
      'last-status-change': wireDate(since),
      'last-perceived-severity': severity,
      'last-alarm-text': text,
      'root-cause-object': source,
    })),
  } satisfies AlarmList);
}

export function clearAlarms(request: TenantRequest): Reply {
  requireWriteAccess(request);
  request.tenant.live.clearAlarms(Input.of(request).texts('alarm-id'));
  return output({});
}
