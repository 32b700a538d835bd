import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Keyboard } from '../device/keyboard';
import { NativeSplash } from '../device/native-splash';
import { PhoneBridge } from '../device/phone-bridge';
import { StatusBar } from '../device/status-bar';

const KEYBOARD_AWAY_MS = 500;

/** What the phone is told once the page is there. */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  private readonly body = inject(DOCUMENT).body;
  private readonly bridge = inject(PhoneBridge);
  private readonly keyboard = inject(Keyboard);
  private readonly nativeSplash = inject(NativeSplash);
  private readonly statusBar = inject(StatusBar);

  run(): void {
    this.nativeSplash.hide();
    this.keyboard.prepare();
    this.keyboard.onShown(() => this.body.classList.add('keyboard-open'));
    // The keyboard often comes back at once, when the next field is tapped.
    this.keyboard.onHidden(() =>
      setTimeout(() => {
        if (!this.keyboard.isVisible) this.body.classList.remove('keyboard-open');
      }, KEYBOARD_AWAY_MS),
    );
    this.statusBar.show(this.bridge.platform === 'ios' ? '#333333' : '#000000', true);
  }
}
