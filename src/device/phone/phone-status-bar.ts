import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';
import { StatusBar as StatusBarPlugin } from '@capacitor/status-bar';
import { StatusBar } from '../status-bar';

export class PhoneStatusBar extends StatusBar {
  show(color: string, hasLightText: boolean): void {
    void StatusBarPlugin.setBackgroundColor({ color });
    // The styles are named after the ground, not after the text. Told to the other plug-in, they would be lost at a turn.
    const style = hasLightText || isOverWindow() ? SystemBarsStyle.Dark : SystemBarsStyle.Light;
    void SystemBars.setStyle({ style, bar: SystemBarType.StatusBar });
  }
}

/** The page's header reaches under the bar. Only Android's old web views end below it: there the window is seen, which is dark. */
function isOverWindow(): boolean {
  return getComputedStyle(document.documentElement).getPropertyValue('--safe-area-inset-top') === '0px';
}
