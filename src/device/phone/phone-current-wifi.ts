import { CapacitorWifi } from '@capgo/capacitor-wifi';
import type { CurrentWifi } from '../current-wifi';

export class PhoneCurrentWifi implements CurrentWifi {
  async askForSsid(): Promise<void> {
    try {
      if (!(await isAllowed())) await CapacitorWifi.requestPermissions();
    } catch {
      // The phone can't be asked, for one because location is off for all apps.
    }
  }

  async getSsid(): Promise<string> {
    // The plug-in itself would ask now.
    if (!(await isAllowed())) throw new Error('The app may not know the network');
    return (await CapacitorWifi.getSsid()).ssid;
  }
}

async function isAllowed(): Promise<boolean> {
  return (await CapacitorWifi.checkPermissions()).location === 'granted';
}
