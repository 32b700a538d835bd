import { Keyboard as KeyboardPlugin } from '@capacitor/keyboard';
import { Capacitor } from '@capacitor/core';
import { Keyboard } from '../keyboard';

export class PhoneKeyboard extends Keyboard {
  isVisible = false;

  constructor() {
    super();
    this.onShown(() => (this.isVisible = true));
    this.onHidden(() => (this.isVisible = false));
  }

  prepare(): void {
    if (Capacitor.getPlatform() !== 'ios') return;
    void KeyboardPlugin.setAccessoryBarVisible({ isVisible: false });
    void KeyboardPlugin.setScroll({ isDisabled: true });
  }

  onShown(listener: (height: number) => void): void {
    void KeyboardPlugin.addListener('keyboardDidShow', ({ keyboardHeight }) => listener(keyboardHeight));
  }

  onHidden(listener: () => void): void {
    void KeyboardPlugin.addListener('keyboardDidHide', listener);
  }
}
