import { Component, input } from '@angular/core';

/** The top card of a details screen, with the badge of what it is about. The header's colour goes on behind it. */
@Component({
  selector: 'app-stack-centered-appearance-cardviews',
  styles: ':host { display: block; }',
  template: `
    <div class="details-top"></div>
    <section class="card top-card">
      <img class="top-card-badge" alt="" [src]="imgSrc()" />
      <ng-content />
    </section>
  `,
})
export class StackCenteredAppearanceCardviewsController {
  readonly imgSrc = input.required<string>();
}
