import { registerPlugin } from '@capacitor/core';
import type { WifiGateway } from '../wifi-gateway';

/** The app's own plug-in, for Android alone: its native side lies in `wifi-gateway/`. */
const plugin = registerPlugin<{ getAddress(): Promise<{ address: string }> }>('WifiGateway');

export class PhoneWifiGateway implements WifiGateway {
  async getAddress(): Promise<string> {
    return (await plugin.getAddress()).address;
  }
}
