import { DestroyRef, Directive, ElementRef, inject, input, NgZone, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

/**
 * Lets a bar slide away while the list under it is scrolled down, and back as soon as it is scrolled up. The bar sticks to
 * the top of the content that it is the first part of.
 */
@Directive({ selector: '[appHeaderShrink]', host: { style: 'position: sticky; top: 0; z-index: 1' } })
export class HeaderShrinkController implements OnInit {
  /** So far the list is scrolled before the bar moves, in px. */
  readonly startOffset = input(40);

  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = inject(IonContent);
  private readonly destroyRef = inject(DestroyRef);
  private readonly zone = inject(NgZone);

  async ngOnInit(): Promise<void> {
    const scroller = await this.content.getScrollElement();
    let start = this.startOffset();
    const shrink = () => {
      const height = this.bar.offsetHeight;
      // Scrolled up from wherever it is, the list brings the bar back with the first pixel.
      start = Math.max(this.startOffset(), Math.min(start, scroller.scrollTop), scroller.scrollTop - height);
      const hidden = Math.max(0, scroller.scrollTop - start);
      this.bar.style.transform = `translateY(${-hidden}px)`;
      for (const part of this.bar.children as Iterable<HTMLElement>) part.style.opacity = String(1 - hidden / height);
    };
    this.zone.runOutsideAngular(() => scroller.addEventListener('scroll', shrink, { passive: true }));
    this.destroyRef.onDestroy(() => scroller.removeEventListener('scroll', shrink));
  }
}
