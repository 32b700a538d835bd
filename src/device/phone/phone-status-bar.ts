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

/**
 * From Android 15 on no app colours the bar: the page's header reaches under it instead. Only an old web view ends below it,
 * and then the window is seen there, which is dark.
 */
function isOverWindow(): boolean {
  const [, android] = /Android (\d+)/.exec(navigator.userAgent) ?? [];
  const room = getComputedStyle(document.documentElement).getPropertyValue('--safe-area-inset-top');
  return Number(android) >= 15 && room === '0px';
}
