import { Component, input, signal } from '@angular/core';
import { InSight } from '../in-sight/in-sight';

/** So many rows are drawn at once. */
const PORTION = 20;

/**
 * Lets a long list be drawn in portions, the next one before the end of the last is in sight. Stands behind the rows:
 *
 *     @for (venue of venues.slice(0, next.drawn()); track venue.id) { … }
 *     <app-next-rows #next [total]="venues.length" />
 */
@Component({
  selector: 'app-next-rows',
  imports: [InSight],
  styles: `
    :host {
      display: block;
      position: relative;
    }

    /* So far before the end. */
    div {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: 200vh;
      pointer-events: none;
    }
  `,
  template: `
    @if (drawn() < total()) {
      <div (appInSight)="drawMore()"></div>
    }
  `,
})
export class NextRows {
  readonly total = input.required<number>();
  readonly drawn = signal(PORTION);

  protected drawMore(): void {
    this.drawn.update((number) => number + PORTION);
  }
}
