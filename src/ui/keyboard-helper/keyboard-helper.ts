import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { Keyboard } from '../../device/keyboard';

/** From one field to the next the keyboard may go for a moment. */
const KEYBOARD_AWAY_MS = 200;

/**
 * Leaves the little room above the keyboard to the fields: while it is up, the footer stands behind the last field and
 * scrolls with it. The footer of a frame goes into the page that is shown there.
 */
@Directive({ selector: '[appKeyboardHelper]' })
export class KeyboardHelper {
  private readonly footer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly keyboard = inject(Keyboard);
  /** Where the footer belongs, while it is elsewhere. */
  private frame?: HTMLElement;

  constructor() {
    const listening = [
      this.keyboard.onShown(() => this.moveIntoContent()),
      this.keyboard.onHidden(() => setTimeout(() => this.moveBack(), KEYBOARD_AWAY_MS)),
    ];
    inject(DestroyRef).onDestroy(() => {
      listening.forEach((end) => end());
      this.frame = undefined;
    });
  }

  private moveIntoContent(): void {
    const frame = this.frame ?? this.footer.parentElement!;
    const contents = [...frame.querySelectorAll('ion-content')];
    const shown = contents.find((content) => !content.closest('[hidden], [inert]'));
    if (!shown) return;
    shown.append(this.footer);
    this.frame = frame;
  }

  private moveBack(): void {
    if (this.keyboard.isVisible) return;
    this.frame?.append(this.footer);
    this.frame = undefined;
  }
}
