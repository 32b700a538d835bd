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

const PICTURES: Readonly<Record<string, string>> = {
  cleared: 'ok-alert',
  indeterminate: 'info',
  major: 'error-alert',
  critical: 'error-alert',
};

export function getSeverityIcon(severity = ''): string {
  return `img/${PICTURES[severity.toLowerCase()] ?? 'yellow-alert'}.png`;
}
