import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings';
import type { WifiSettings } from '../wifi-settings';

export class PhoneWifiSettings implements WifiSettings {
  async open(): Promise<void> {
    // An iPhone lets apps open their own page of the settings alone: the networks are two taps away.
    const { status } = await NativeSettings.open({ optionAndroid: AndroidSettings.Wifi, optionIOS: IOSSettings.App });
    if (!status) throw new Error('The settings did not open');
  }
}
