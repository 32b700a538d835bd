import type { MarkName } from '../../reference/mark-name';

/** A row of the list of alarms. */
export interface AlarmsData {
  id: string;
  desc: string;
  severity: string;
  /** As it is shown. */
  lastStatusChange: string;
  mark: MarkName;
  /** What raised the alarm: an AP's MAC address or serial number, or another text. */
  rootCauseObject: string;
  /** It names an AP. */
  isSourceLink: boolean;
}
