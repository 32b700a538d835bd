import { StatusBar as StatusBarPlugin, Style } from '@capacitor/status-bar';
import { StatusBar } from '../status-bar';

export class PhoneStatusBar extends StatusBar {
  show(color: string, hasLightText: boolean): void {
    void StatusBarPlugin.setBackgroundColor({ color });
    // The plug-in names its styles after the ground, not after the text.
    void StatusBarPlugin.setStyle({ style: hasLightText ? Style.Dark : Style.Light });
  }
}
