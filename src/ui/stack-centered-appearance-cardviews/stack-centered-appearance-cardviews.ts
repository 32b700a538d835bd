import { Component, input } from '@angular/core';

/** The top card of a details screen, with the badge of what it is about. The header's colour goes on behind it. */
@Component({
  selector: 'app-stack-centered-appearance-cardviews',
  styleUrl: './stack-centered-appearance-cardviews.css',
  template: `
    <div class="details-top"></div>
    <section class="card top-card">
      <img class="top-card-badge" alt="" [src]="imgSrc()" />
      @if (isWaiting()) {
        <div class="spinner" aria-hidden="true"></div>
      }
      <ng-content />
    </section>
  `,
})
export class StackCenteredAppearanceCardviewsController {
  readonly imgSrc = input.required<string>();
  /** Whether the rim of the badge turns: something goes on that the card tells of. */
  readonly isWaiting = input(false);
}
