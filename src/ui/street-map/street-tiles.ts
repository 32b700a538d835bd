import { Component, DestroyRef, effect, ElementRef, inject, input, signal, ViewEncapsulation } from '@angular/core';
import { Map, TileLayer } from 'leaflet';
import { Settings } from '../../reference/settings';

/** Some streets around the place. */
const ZOOM = 15;

/** The streets around a place, to look at only. Brings the map library along: put it into a `@defer` block. */
@Component({
  selector: 'app-street-tiles',
  // The library makes the elements that most of these rules are for.
  encapsulation: ViewEncapsulation.None,
  styleUrl: './street-tiles.css',
  template: `
    @if (hasStreets()) {
      <small>{{ maps.attribution }}</small>
    }
  `,
})
export class StreetTiles {
  /** Latitude and longitude. */
  readonly place = input.required<[number, number]>();

  protected readonly maps = inject(Settings).maps;
  protected readonly hasStreets = signal(false);

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    let map: Map | undefined;
    effect(() => {
      map ??= this.draw(element);
      map.setView(this.place(), ZOOM);
    });
    inject(DestroyRef).onDestroy(() => map?.remove());
  }

  private draw(element: HTMLElement): Map {
    const map = new Map(element, {
      attributionControl: false,
      boxZoom: false,
      doubleClickZoom: false,
      dragging: false,
      fadeAnimation: false,
      keyboard: false,
      scrollWheelZoom: false,
      touchZoom: false,
      zoomAnimation: false,
      zoomControl: false,
    });
    const tiles = new TileLayer(this.maps.tiles);
    tiles.once('tileload', () => this.hasStreets.set(true));
    return map.addLayer(tiles);
  }
}
