import { DestroyRef, Directive, ElementRef, inject, NgZone } from '@angular/core';

const MAX_ZOOM = 5;
const DOUBLE_TAP_ZOOM = 2.5;

interface Point {
  x: number;
  y: number;
}

/**
 * Lets what lies in its element be enlarged by two fingers, a double tap or the wheel with the control key, and moved by one
 * finger. The element scrolls; its content makes itself larger by the style property `--zoom`, which is 1 at least.
 */
@Directive({ selector: '[appPinchZoom]', host: { style: '--zoom: 1; overflow: auto; touch-action: pan-x pan-y' } })
export class PinchZoom {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private zoom = 1;
  /** Where the two fingers were last. */
  private fingers?: { distance: number; middle: Point };

  constructor() {
    const end = new AbortController();
    inject(DestroyRef).onDestroy(() => end.abort());
    // Not passive: the page itself must not follow the two fingers.
    const options = { passive: false, signal: end.signal };
    // Nothing but the element's own style changes: the page needn't be drawn for it.
    inject(NgZone).runOutsideAngular(() => {
      this.element.addEventListener('touchstart', (event) => this.pinch(event), options);
      this.element.addEventListener('touchmove', (event) => this.pinch(event), options);
      this.element.addEventListener('touchend', (event) => this.pinch(event), options);
      this.element.addEventListener('wheel', (event) => this.turnWheel(event), options);
      this.element.addEventListener('dblclick', (event) => this.doubleTap(event), options);
    });
  }

  private pinch(event: TouchEvent): void {
    const before = this.fingers;
    const [first, second] = event.touches;
    this.fingers = undefined;
    if (!first || !second) return;
    event.preventDefault();
    this.fingers = {
      distance: Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY),
      middle: { x: (first.clientX + second.clientX) / 2, y: (first.clientY + second.clientY) / 2 },
    };
    const { distance, middle } = this.fingers;
    if (before && event.type === 'touchmove')
      this.zoomTo((this.zoom * distance) / before.distance, middle, before.middle);
  }

  private turnWheel(event: WheelEvent): void {
    if (!event.ctrlKey) return;
    event.preventDefault();
    this.zoomTo(this.zoom * Math.exp(-event.deltaY / 100), { x: event.clientX, y: event.clientY });
  }

  private doubleTap({ clientX, clientY }: MouseEvent): void {
    this.zoomTo(this.zoom > 1 ? 1 : DOUBLE_TAP_ZOOM, { x: clientX, y: clientY });
  }

  /** What was at the one point is then at the other. */
  private zoomTo(zoom: number, to: Point, from = to): void {
    const { left, top } = this.element.getBoundingClientRect();
    const { scrollLeft, scrollTop } = this.element;
    const next = Math.min(MAX_ZOOM, Math.max(1, zoom));
    const growth = next / this.zoom;
    this.zoom = next;
    this.element.style.setProperty('--zoom', String(next));
    this.element.scrollTo({
      left: (scrollLeft + from.x - left) * growth - (to.x - left),
      top: (scrollTop + from.y - top) * growth - (to.y - top),
      behavior: 'instant',
    });
  }
}
