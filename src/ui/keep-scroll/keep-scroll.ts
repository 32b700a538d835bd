import { DestroyRef, Directive, HostAttributeToken, inject, NgZone } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { View } from '../../navigation/view';

/** So long a content may take to grow as high as it was, in ms. */
const PATIENCE = 2000;

/**
 * Keeps how far a content is scrolled in its screen's entry of the history, for screens whose page is made anew when the
 * user comes back. The attribute names the place where it is kept: `<ion-content appKeepScroll="scrollOfAps">`.
 */
@Directive({ selector: 'ion-content[appKeepScroll]' })
export class KeepScroll {
  private readonly name = inject(new HostAttributeToken('appKeepScroll'));
  private readonly kept = inject(View).kept;
  private isRestoring = true;

  constructor() {
    const destroyRef = inject(DestroyRef);
    const zone = inject(NgZone);
    destroyRef.onDestroy(() => this.stopRestoring());
    void inject(IonContent)
      .getScrollElement()
      // Nothing on the page changes by it, so the page needn't be drawn.
      .then((content) => zone.runOutsideAngular(() => this.follow(content)));
  }

  /** For a content that shows something else now, or that the user scrolls. */
  stopRestoring(): void {
    this.isRestoring = false;
  }

  private follow(content: HTMLElement): void {
    content.addEventListener('scroll', () => this.keep(content), { passive: true });
    content.addEventListener('pointerdown', () => this.stopRestoring(), { once: true, passive: true });
    this.restore(content, Number(this.kept[this.name] ?? 0), performance.now() + PATIENCE);
  }

  private keep(content: HTMLElement): void {
    if (!this.isRestoring) this.kept[this.name] = content.scrollTop;
  }

  /** Lists arrive late, and long ones draw their next rows only once their end is in sight. */
  private restore(content: HTMLElement, place: number, deadline: number): void {
    if (!this.isRestoring) return;
    content.scrollTop = place;
    // Screens with fractions of a pixel round it.
    if (Math.abs(content.scrollTop - place) < 1 || performance.now() > deadline) this.stopRestoring();
    else requestAnimationFrame(() => this.restore(content, place, deadline));
  }
}
