import { Component, computed, input } from '@angular/core';

/** Shows which of several slides is in sight. The slides themselves tell that to those who don't see it. */
@Component({
  selector: 'app-slide-dots',
  host: { 'aria-hidden': 'true' },
  styles: `
    :host {
      display: flex;
      gap: 8px;
      margin-inline-start: auto;
      color: var(--vc-accent);
    }

    i {
      width: 8px;
      height: 8px;
      border-radius: 4px;
      background: currentColor;
      opacity: 0.25;
    }

    .present {
      width: 20px;
      opacity: 1;
    }
  `,
  template: `
    @for (slide of slides(); track slide) {
      <i [class.present]="slide === present()"></i>
    }
  `,
})
export class SlideDots {
  readonly total = input.required<number>();
  readonly present = input.required<number>();
  /** A single slide needs no dot. */
  protected readonly slides = computed(() => (this.total() > 1 ? [...Array(this.total()).keys()] : []));
}
