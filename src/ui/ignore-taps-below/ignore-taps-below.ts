import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const MOMENT_MS = 300;

/** For what has just come under a finger: a tap in the first moment was meant for what was there before. */
export function ignoreTaps(element: Element): void {
  element.animate({ pointerEvents: ['none', 'none'] }, MOMENT_MS);
}

/**
 * For what grows or shrinks when an answer comes. All that stands below it has moved then, and takes no taps in the first
 * moment: they were meant for what was under the finger before.
 */
@Directive()
export class IgnoreTapsBelow {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new ResizeObserver(() => {
      for (let below = element.nextElementSibling; below; below = below.nextElementSibling) {
        ignoreTaps(below);
      }
    });
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
