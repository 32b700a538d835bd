import { DestroyRef, Directive, ElementRef, inject, NgZone, output } from '@angular/core';

/** Tells when its element is on screen, again and again as long as it stays there. */
@Directive({ selector: '[appInSight]' })
export class InSight {
  readonly appInSight = output();

  constructor() {
    const zone = inject(NgZone);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new IntersectionObserver((entries) => {
      if (!entries.at(-1)!.isIntersecting) return;
      zone.run(() => this.appInSight.emit());
      // Only a new observer is told of what hasn't changed.
      observer.unobserve(element);
      observer.observe(element);
    });
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
