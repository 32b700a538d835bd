import { DestroyRef, Directive, ElementRef, inject, NgZone } from '@angular/core';

const MAX_ZOOM = 5;
const DOUBLE_TAP_ZOOM = 2.5;

type ScreenPoint = Pick<MouseEvent, 'clientX' | 'clientY'>;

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
  /** Set while there are two fingers: how it was when they came. */
  private start?: { distance: number; zoom: number; held: Point };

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
    const [first, second] = event.touches;
    if (!first || !second) {
      this.start = undefined;
      return;
    }
    // Where the page is being scrolled already, it goes on.
    if (event.cancelable) event.preventDefault();
    const distance = Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY);
    const middle = { clientX: (first.clientX + second.clientX) / 2, clientY: (first.clientY + second.clientY) / 2 };
    this.start ??= { distance, zoom: this.zoom, held: this.contentAt(middle) };
    this.zoomTo((this.start.zoom * distance) / this.start.distance, middle, this.start.held);
  }

  private turnWheel(event: WheelEvent): void {
    if (!event.ctrlKey) return;
    event.preventDefault();
    this.zoomTo(this.zoom * Math.exp(-event.deltaY / 100), event);
  }

  private doubleTap(event: MouseEvent): void {
    this.zoomTo(this.zoom > 1 ? 1 : DOUBLE_TAP_ZOOM, event);
  }

  /** What is held of the content stays at the place on screen. */
  private zoomTo(zoom: number, place: ScreenPoint, held = this.contentAt(place)): void {
    const { left, top } = this.element.getBoundingClientRect();
    this.zoom = Math.min(MAX_ZOOM, Math.max(1, zoom));
    this.element.style.setProperty('--zoom', String(this.zoom));
    this.element.scrollTo({
      left: held.x * this.zoom - (place.clientX - left),
      top: held.y * this.zoom - (place.clientY - top),
      behavior: 'instant',
    });
  }

  /** The point of the content that is there, as it lies without zoom. */
  private contentAt({ clientX, clientY }: ScreenPoint): Point {
    const { left, top } = this.element.getBoundingClientRect();
    const { scrollLeft, scrollTop } = this.element;
    return { x: (scrollLeft + clientX - left) / this.zoom, y: (scrollTop + clientY - top) / this.zoom };
  }
}
