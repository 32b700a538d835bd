import { DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';
import { View } from '../../navigation/view';

/** What the screen's entry in the history keeps of its slides. */
export interface KeptSlide {
  slide?: number;
}

/** Follows which slide of its list is in sight, whichever way the list scrolls. Who comes back finds the same one. */
@Directive({ selector: 'ul[appPresentSlide]', exportAs: 'appPresentSlide', host: { '(scroll)': 'follow()' } })
export class PresentSlide {
  private readonly kept = inject(View).kept as KeptSlide;
  readonly present = signal(this.kept.slide ?? 0);
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const observer = new ResizeObserver(() => this.show(this.present()));
    observer.observe(this.list);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected follow(): void {
    const { clientHeight, clientWidth, scrollLeft, scrollTop } = this.list;
    this.kept.slide = Math.round(scrollLeft / clientWidth + scrollTop / clientHeight);
    this.present.set(this.kept.slide);
  }

  private show(slide: number): void {
    this.list.scrollTo(slide * this.list.clientWidth, slide * this.list.clientHeight);
  }
}
