import { Injectable } from '@angular/core';

/** Looked for in a client's operating system in this order: Kindles call themselves Android too. */
const osIcons = [
  ['iOS', 'icon-vantel-apple'],
  ['Mac', 'icon-mac-os'],
  ['Android', 'qx-icon-android icon-vantel-android'],
  ['Windows', 'qx-icon-windows icon-vantel-windows'],
  ['Linux', 'icon-vantel-linux'],
  ['Kindle', 'icon-kindle'],
  ['Chrome', 'icon-chrome'],
  ['VoIP', 'icon-voip'],
  ['BlackBerry', 'icon-black-berry'],
  ['Others', 'icon-others'],
] as const;

const severityIcons = new Map([
  ['cleared', 'qx-icon-severity-cleared icon-ok'],
  ['indeterminate', 'qx-icon-severity-indeterminate icon-info'],
  ['minor', 'qx-icon-severity-minor icon-warning'],
  ['warning', 'qx-icon-severity-warning icon-warning'],
  ['major', 'qx-icon-severity-major icon-error'],
  ['critical', 'qx-icon-severity-critical icon-error'],
]);

/** Classes of the icons that stand beside an item. */
@Injectable({ providedIn: 'root' })
export class IconService {
  getOsIcon(os = ''): string {
    return osIcons.find(([marker]) => os.includes(marker))?.[1] ?? 'icon-help';
  }

  getStatusIcon(status: string): string {
    return status === 'AUTHORIZED' ? 'icon-v' : 'icon-error';
  }

  getSeverityIcon(severity: unknown): string {
    return (typeof severity === 'string' && severityIcons.get(severity.toLowerCase())) || 'icon-warning';
  }

  /** Venues have a picture by their state, and no icon. */
  getVenueIcon(_venue: unknown): Record<string, never> {
    return {};
  }

  /** As for venues. */
  getWlanIcon(_ap: unknown): Record<string, never> {
    return {};
  }
}
