import { DestroyRef, Directive, inject, output } from '@angular/core';

/** From the touch to the first repetition, in ms. Each next one comes sooner. */
const FIRST_PAUSE = 400;
const SHORTEST_PAUSE = 10;

/** A button that does its work with each tap, and again and again while it is held, ever faster. */
@Directive({
  selector: 'button[appRepeatWhileHeld]',
  host: {
    type: 'button',
    '(click)': 'tap()',
    '(pointerdown)': 'hold()',
    '(pointerup)': 'release()',
    '(pointerleave)': 'release()',
    '(pointercancel)': 'release()',
    '(contextmenu)': '$event.preventDefault()',
  },
})
export class RepeatWhileHeld {
  readonly appRepeatWhileHeld = output();
  private hasRepeated = false;
  private next?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.next));
  }

  protected tap(): void {
    if (!this.hasRepeated) this.appRepeatWhileHeld.emit();
  }

  protected hold(): void {
    this.repeatAfter(FIRST_PAUSE);
  }

  protected release(): void {
    clearTimeout(this.next);
    // The click that ends a long touch, if any, comes at once.
    setTimeout(() => (this.hasRepeated = false));
  }

  private repeatAfter(pause: number): void {
    this.next = setTimeout(() => {
      this.hasRepeated = true;
      this.appRepeatWhileHeld.emit();
      this.repeatAfter(Math.max(SHORTEST_PAUSE, pause * 0.85));
    }, pause);
  }
}
