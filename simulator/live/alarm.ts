export interface Alarm {
  id: string;
  severity: 'critical' | 'major' | 'minor' | 'warning' | 'indeterminate' | 'cleared';
  text: string;
  /** What raised it, as the list names it: a MAC address, a serial number or another text. */
  source: string;
  /** Key of the venue. */
  venue: string;
  /** Serial number of the AP that it is about. */
  ap?: string;
  since: number;
}

/** The alarm that an AP raises when it gets into one of these states. */
export const apAlarms: Record<string, Pick<Alarm, 'severity' | 'text'>> = {
  3002: { severity: 'major', text: 'Firmware update failed' },
  3003: { severity: 'critical', text: 'Configuration failed' },
  3004: { severity: 'critical', text: 'AP disconnected from cloud' },
};
