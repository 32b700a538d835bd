import { Directive, ElementRef, inject, input, NgZone, output } from '@angular/core';
import type { Aim } from './aim';

/** A held marker is so much larger. */
const HELD_SIZE = 2.5;
/** So far a finger may slip, in px, before it drags. */
const SLIP = 4;

/**
 * Lets a finger drag a marker, whose tip is the middle of its lower edge. The held marker has its middle under the finger, and
 * lands where its tip is. Where it stands after that is up to the screen.
 */
@Directive({
  selector: '[appDragMarker]',
  host: {
    style: 'touch-action: none; -webkit-touch-callout: none',
    '(contextmenu)': '$event.preventDefault()',
    '(mousedown)': '$event.preventDefault()',
  },
})
export class DragMarker {
  /** Lies over the picture or the map on which it can be dropped. */
  readonly appDragMarker = input.required<Aim>();
  /** The box that the held marker took up on screen when it was let go. */
  readonly dropped = output<DOMRect>();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  constructor() {
    // Nothing but the marker and the lines moves: the page needn't be drawn for it.
    this.zone.runOutsideAngular(() => this.element.addEventListener('pointerdown', (event) => this.touch(event)));
  }

  private touch({ button, clientX, clientY, isPrimary, pointerId }: PointerEvent): void {
    if (button !== 0 || !isPrimary) return;
    const { element } = this;
    const { left, top, width, height } = element.getBoundingClientRect();
    const aim = this.appDragMarker();
    const area = aim.box;
    const [heldWidth, heldHeight] = [width * HELD_SIZE, height * HELD_SIZE];
    let held: DOMRect | undefined;

    const end = new AbortController();
    const listen = (
      type: 'pointermove' | 'pointerup' | 'lostpointercapture',
      listener: (event: PointerEvent) => void,
    ) => element.addEventListener(type, listener, { signal: end.signal });
    element.setPointerCapture(pointerId);
    listen('pointermove', ({ clientX: x, clientY: y }) => {
      if (!held && Math.hypot(x - clientX, y - clientY) < SLIP) return;
      held = new DOMRect(x - heldWidth / 2, y - heldHeight / 2, heldWidth, heldHeight);
      element.classList.add('held');
      element.style.transform = `translate(${x - left - width / 2}px, ${y - top - height / 2}px) scale(${HELD_SIZE})`;
      aim.showLines(x - area.left, held.bottom - area.top);
    });
    // The phone may take the finger away: then the marker goes back.
    const letGo = (event: PointerEvent) => {
      end.abort();
      element.classList.remove('held');
      element.style.transform = '';
      aim.hideLines();
      const box = held;
      if (box && event.type === 'pointerup') this.zone.run(() => this.dropped.emit(box));
    };
    // Two fingers that come together zoom what lies behind the marker. One that comes later is a slip of the hand.
    const leaveToTwoFingers = () => {
      if (!held) end.abort();
    };
    element.ownerDocument.addEventListener('pointerdown', leaveToTwoFingers, { capture: true, signal: end.signal });
    listen('pointerup', letGo);
    listen('lostpointercapture', letGo);
  }
}
