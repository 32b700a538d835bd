import {
  booleanAttribute,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { type LatLng, Map, type Point, TileLayer } from 'leaflet';
import { Settings } from '../../reference/settings';
import type { Place } from './place';

/** Some streets around the place. */
const ZOOM = 15;
/** The whole town. */
const MIN_ZOOM = 11;

/** The streets around a place. Brings the map library along: a screen that can do without it puts this into a `@defer` block. */
@Component({
  selector: 'app-street-tiles',
  // The library makes the elements that most of these rules are for.
  encapsulation: ViewEncapsulation.None,
  styleUrl: './street-tiles.css',
  host: { '[class.movable]': 'canBeMoved()' },
  template: `
    @if (hasStreets()) {
      <small>{{ maps.attribution }}</small>
    }
  `,
})
export class StreetTiles {
  readonly place = input.required<Place>();
  /** Lets fingers move and zoom the map, which else is to look at only. */
  readonly canBeMoved = input(false, { transform: booleanAttribute });
  readonly hasStreets = signal(false);
  /** Nothing of the map can be had. */
  readonly hasFailed = signal(false);
  protected readonly maps = inject(Settings).maps;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tiles = new TileLayer(this.maps.tiles);
  private map?: Map;
  /** Counts how often another part of the map has come into sight. */
  private readonly moves = signal(0);

  constructor() {
    effect(() => {
      this.map ??= this.draw(this.canBeMoved());
      this.map.setView(this.place(), ZOOM);
    });
    inject(DestroyRef).onDestroy(() => this.map?.remove());
  }

  /** Both count points in px from the upper left corner of the map. */
  positionAt(x: number, y: number): LatLng {
    return this.map!.containerPointToLatLng([x, y]);
  }

  /** Whoever asks for it while being drawn is drawn again when the map has moved. */
  pointAt(position: LatLng): Point {
    this.moves();
    return this.map!.latLngToContainerPoint(position);
  }

  tryAgain(): void {
    this.hasFailed.set(false);
    this.tiles.redraw();
  }

  private draw(canBeMoved: boolean): Map {
    const map = new Map(this.element, {
      attributionControl: false,
      boxZoom: false,
      doubleClickZoom: canBeMoved,
      dragging: canBeMoved,
      fadeAnimation: false,
      keyboard: canBeMoved,
      minZoom: MIN_ZOOM,
      scrollWheelZoom: canBeMoved,
      touchZoom: canBeMoved,
      zoomAnimation: false,
      zoomControl: false,
      // It stays as two fingers leave it.
      zoomSnap: canBeMoved ? 0 : 1,
    });
    this.tiles.once('tileload', () => this.hasStreets.set(true));
    this.tiles.on('load', () => this.hasFailed.set(!this.hasStreets()));
    if (canBeMoved) this.follow(map);
    return map.addLayer(this.tiles);
  }

  private follow(map: Map): void {
    map.on('move', () => this.moves.update((count) => count + 1));
    this.askAgainForMissing(map);
    const sizes = new ResizeObserver(() => {
      if (this.element.clientHeight > 0) map.invalidateSize();
    });
    sizes.observe(this.element);
    map.on('unload', () => sizes.disconnect());
  }

  /** The library never does: where the connection was gone for a moment, holes would stay. */
  private askAgainForMissing(map: Map): void {
    const missing = new Set<HTMLImageElement>();
    this.tiles.on('tileerror', ({ tile }) => missing.add(tile as HTMLImageElement));
    map.on('moveend', () => {
      const tiles = [...missing];
      missing.clear();
      for (const tile of tiles) tile.src = tile.getAttribute('src')!;
    });
  }
}
