import type { Alarm } from '../../tenant/operations/alarm-operations';

/** The worst comes first. */
enum Severities {
  critical,
  major,
  minor,
  warning,
  indeterminate,
  cleared,
}

/** The worst first, and of these the newest. What isn't known comes last. */
export function alarmsSortingFunction(first: Alarm, second: Alarm): number {
  return rankOf(first) - rankOf(second) || Number(second.lastStatusChange ?? 0) - Number(first.lastStatusChange ?? 0);
}

function rankOf({ lastPerceivedSeverity = '' }: Partial<Alarm>): number {
  return Severities[lastPerceivedSeverity.toLowerCase() as keyof typeof Severities] ?? Severities.cleared + 1;
}
