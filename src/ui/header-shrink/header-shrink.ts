import { DestroyRef, Directive, ElementRef, inject, NgZone } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

/** So far the list is scrolled before the bar moves, in px. */
const START_OFFSET = 40;

/**
 * Lets a bar slide away while the list under it is scrolled down, and back as soon as it is scrolled up. The bar sticks to
 * the top of the content that it is the first part of.
 */
@Directive({ selector: '[appHeaderShrink]', host: { style: 'position: sticky; top: 0; z-index: 1' } })
export class HeaderShrinkController {
  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Where in the list the bar begins to move. */
  private start = START_OFFSET;

  constructor() {
    const destroyRef = inject(DestroyRef);
    const zone = inject(NgZone);
    void inject(IonContent)
      .getScrollElement()
      .then((list) => {
        if (destroyRef.destroyed) return;
        const follow = () => this.shrink(list.scrollTop);
        // Nothing but the bar changes: the page needn't be drawn for it.
        zone.runOutsideAngular(() => list.addEventListener('scroll', follow, { passive: true }));
        destroyRef.onDestroy(() => list.removeEventListener('scroll', follow));
      });
  }

  private shrink(scrolled: number): void {
    const height = this.bar.offsetHeight;
    this.start = Math.max(START_OFFSET, scrolled - height, Math.min(this.start, scrolled));
    const hidden = Math.max(0, scrolled - this.start);
    this.bar.style.transform = `translateY(${-hidden}px)`;
    for (const part of this.bar.children as Iterable<HTMLElement>) part.style.opacity = String(1 - hidden / height);
  }
}
