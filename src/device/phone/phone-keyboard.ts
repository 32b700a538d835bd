/*
 * Follows the phone's keyboard by the plug-in's events: the constructor listens through the same
 * `onShown` and `onHidden` that others use, and so keeps `isVisible` current.
 */
import { inject, NgZone } from '@angular/core';
import { Keyboard as KeyboardPlugin } from '@capacitor/keyboard';
import { Keyboard } from '../keyboard';
import { PhoneBridge } from '../phone-bridge';
import { endOf } from './end-of';

export class PhoneKeyboard extends Keyboard {
  isVisible = false;
  private readonly isIos = inject(PhoneBridge).platform === 'ios';
  private readonly zone = inject(NgZone);

  constructor() {
    super();
    // Field initialisers run right after `super()`, so `zone` is set by now. These two listeners
    // are never taken away.
    this.onShown(() => (this.isVisible = true));
    this.onHidden(() => (this.isVisible = false));
  }

  prepare(): void {
    if (!this.isIos) return;
    void KeyboardPlugin.setAccessoryBarVisible({ isVisible: false });
    void KeyboardPlugin.setScroll({ isDisabled: true });
  }

  close(): void {
    void KeyboardPlugin.hide();
  }

  onShown(listener: () => void): () => void {
    // The event enters Angular's zone, so that the listener's changes are rendered.
    return endOf(KeyboardPlugin.addListener('keyboardDidShow', () => this.zone.run(listener)));
  }

  onHidden(listener: () => void): () => void {
    return endOf(KeyboardPlugin.addListener('keyboardDidHide', () => this.zone.run(listener)));
  }
}
