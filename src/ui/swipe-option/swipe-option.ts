import { Component, ElementRef, inject, NgZone, type OnInit } from '@angular/core';

/** So far a finger may slip, in px. */
const SLIP = 8;

/**
 * A button that lies behind the row after it, until the row is swiped to the right or the keyboard comes to the button.
 * Button and row stand in an element of their own, which is positioned. The row is open as long as the button has the focus.
 * Nothing in a row that was swiped open can be tapped; the keyboard goes on from the button into the row.
 */
@Component({
  selector: 'button[appSwipeOption]',
  template: '<ng-content />',
  styleUrl: './swipe-option.css',
  host: { type: 'button' },
})
export class SwipeOption implements OnInit {
  private readonly option = inject<ElementRef<HTMLButtonElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  /** When it was last pressed. */
  private wasOpen = false;

  ngOnInit(): void {
    const { option } = this;
    this.zone.runOutsideAngular(() => {
      option.addEventListener('focus', () => this.moveRow(option.offsetWidth));
      option.addEventListener('blur', () => this.close());
      // Some browsers take the focus from a button that is pressed.
      option.addEventListener('mousedown', (event) => event.preventDefault());
      const holder = option.parentElement!;
      holder.addEventListener('pointerdown', (event) => this.press(event));
      // A tap on an open row closes it and does nothing else.
      holder.addEventListener('click', ({ target }) => this.wasOpen && target === holder && option.blur());
    });
  }

  private get row(): HTMLElement {
    return this.option.nextElementSibling as HTMLElement;
  }

  private get isOpen(): boolean {
    return document.activeElement === this.option;
  }

  private close(): void {
    this.row.inert = false;
    this.moveRow(0);
  }

  private moveRow(distance: number): void {
    this.row.style.transform = distance ? `translateX(${distance}px)` : '';
    this.option.style.opacity = distance ? '1' : '';
  }

  private press(press: PointerEvent): void {
    if (press.button !== 0) return;
    const { option, row } = this;
    this.wasOpen = this.isOpen;
    const holder = option.parentElement!;
    const width = option.offsetWidth;
    const gesture = new AbortController();
    let isSwipe = false;
    const follow = (event: PointerEvent) => {
      const way = event.clientX - press.clientX;
      const rise = Math.abs(event.clientY - press.clientY);
      if (!isSwipe) {
        if (Math.max(Math.abs(way), rise) < SLIP) return;
        if (rise > Math.abs(way)) {
          gesture.abort();
          return;
        }
        isSwipe = true;
        // What is under the finger isn't tapped then.
        holder.setPointerCapture(event.pointerId);
      }
      if (!this.isOpen) this.moveRow(Math.min(Math.max(way, 0), width));
      else if (way < 0) option.blur();
    };
    const end = (event: PointerEvent) => {
      gesture.abort();
      if (this.isOpen) return;
      const isFarEnough = isSwipe && event.clientX - press.clientX > width / 3;
      if (event.type === 'pointerup' && isFarEnough) {
        row.inert = true;
        option.focus({ preventScroll: true });
      } else this.moveRow(0);
    };
    // Else the browser takes a quick swipe for its own, and drops the next tap.
    const keep = (event: TouchEvent) => isSwipe && event.preventDefault();
    holder.addEventListener('touchmove', keep, { signal: gesture.signal, passive: false });
    holder.addEventListener('pointermove', follow, gesture);
    holder.addEventListener('pointerup', end, gesture);
    holder.addEventListener('pointercancel', end, gesture);
  }
}
