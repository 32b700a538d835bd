import { Component, ElementRef, inject } from '@angular/core';

/**
 * Lies over the picture or the map on which markers are dropped. While one is held, two lines cross at its tip: the thumb hides
 * the spot itself.
 */
@Component({
  selector: 'app-aim',
  template: '<i></i><i></i>',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      overflow: hidden;
      visibility: hidden;
      pointer-events: none;
    }

    i {
      position: absolute;
      background: var(--vc-accent);
    }

    i:first-child {
      inset: 0 auto 0 -0.75px;
      width: 1.5px;
    }

    i:last-child {
      inset: -0.75px 0 auto;
      height: 1.5px;
    }
  `,
})
export class Aim {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** On screen. */
  get box(): DOMRect {
    return this.element.getBoundingClientRect();
  }

  /** Both are counted from the upper left corner. */
  showLines(x: number, y: number): void {
    const [upright, level] = this.element.children as unknown as [HTMLElement, HTMLElement];
    upright.style.transform = `translateX(${x}px)`;
    level.style.transform = `translateY(${y}px)`;
    this.element.style.visibility = 'visible';
  }

  hideLines(): void {
    this.element.style.visibility = '';
  }
}
