import { Component, computed, input, signal } from '@angular/core';
import { placeAt, type Position } from './place';
import { StreetTiles } from './street-tiles';

/** So long a new page may take to slide in. */
const SLIDE_MS = 300;

/**
 * Where something is: a pin with its picture, as wide as what it stands in. The streets come behind it once the page has slid
 * in. Without a position, a map or a connection the pin stands on plain ground.
 */
@Component({
  selector: 'app-street-map',
  imports: [StreetTiles],
  styleUrl: './street-map.css',
  template: `
    @if (place(); as place) {
      @defer (when hasSlidIn()) {
        <app-street-tiles [place]="place" />
      } @error {}
    }
    <div class="pin">
      <svg width="50" height="58" aria-hidden="true">
        <path d="M15.4 47.2a24.2 24.2 0 1 1 19.2 0L25 57z" />
      </svg>
      <img [src]="picture()" [alt]="state()" />
    </div>
  `,
})
export class StreetMap {
  readonly position = input<Position>();
  readonly picture = input.required<string>();
  /** What the picture says, for those who don't see it. */
  readonly state = input('');

  protected readonly hasSlidIn = signal(false);
  protected readonly place = computed(() => placeAt(this.position()), {
    // Every load of the tenant brings the same position anew.
    equal: (before, now) => String(before) === String(now),
  });

  constructor() {
    setTimeout(() => this.hasSlidIn.set(true), SLIDE_MS);
  }
}
