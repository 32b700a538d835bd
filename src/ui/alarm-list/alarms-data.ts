import type { Alarm } from '../../tenant/operations/alarm-operations';

/** A row of the list of alarms. */
export interface AlarmsData {
  id: string;
  desc: string;
  severity: string;
  /** As it is shown. */
  lastStatusChange: string;
  image: string;
  /** What raised the alarm: an AP's MAC address or serial number, or another text. */
  rootCauseObject: string;
  /** It names an AP. */
  isSourceLink: boolean;
}

/** The worst comes first. */
enum Severities {
  critical,
  major,
  minor,
  warning,
  indeterminate,
  cleared,
}

const PICTURES: Readonly<Record<string, string>> = {
  cleared: 'ok-alert',
  indeterminate: 'info',
  major: 'error-alert',
  critical: 'error-alert',
};

export function getSeverityIcon(severity = ''): string {
  return `img/${PICTURES[severity.toLowerCase()] ?? 'yellow-alert'}.png`;
}

/** The worst first, and of these the newest. What isn't known comes last. */
export function alarmsSortingFunction(first: Alarm, second: Alarm): number {
  return rankOf(first) - rankOf(second) || Number(second.lastStatusChange ?? 0) - Number(first.lastStatusChange ?? 0);
}

function rankOf({ lastPerceivedSeverity = '' }: Partial<Alarm>): number {
  return Severities[lastPerceivedSeverity.toLowerCase() as keyof typeof Severities] ?? Severities.cleared + 1;
}
