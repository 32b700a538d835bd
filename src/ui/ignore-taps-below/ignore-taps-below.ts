import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const MOMENT_MS = 300;

/**
 * Moves what stands below its element whenever that grows or shrinks. There nothing takes taps in the first moment: they were
 * meant for what was under the finger before.
 */
@Directive()
export class IgnoreTapsBelow {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new ResizeObserver(() => {
      for (let below = element.nextElementSibling; below; below = below.nextElementSibling) {
        below.animate({ pointerEvents: ['none', 'none'] }, MOMENT_MS);
      }
    });
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
