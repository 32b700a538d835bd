/*
 * Draws the picture and name of a finding and, where a detail contains the searched text, that
 * detail too. The text is highlighted in both, so a row whose name doesn't match still shows why
 * it was found. A missing name is replaced by a translated note.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { HighlightedText } from '../../../ui/highlighted-text/highlighted-text';
import { hasText } from './finder';
import type { Found } from './found';

/** What a row shows of something that was found, and why it was: stands inside a `.row`. */
@Component({
  selector: 'app-found-cell',
  imports: [HighlightedText, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }

    /* What was searched for may stand at its end. */
    .row-infos > .detail {
      overflow-wrap: anywhere;
      white-space: normal;
    }
  `,
  template: `
    <img class="row-picture" [src]="found().picture" [alt]="found().state ?? ''" />
    <span class="row-text">
      @if (found().name; as name) {
        <app-highlighted-text class="row-name" [class.of-client]="found().isClient" [text]="name" [search]="text()" />
      } @else {
        <span class="row-name">{{ 'NOT_AVAILABLE' | translate }}</span>
      }
      @if (detail(); as detail) {
        <span class="row-infos">
          <span class="detail">
            {{ detail.label | translate }}: <app-highlighted-text [text]="detail.value!" [search]="text()" />
          </span>
        </span>
      }
    </span>
  `,
})
export class FoundCell {
  readonly found = input.required<Found>();
  readonly text = input.required<string>();

  /**
   * Takes the first match in the order of the details: a text found in both the MAC and the IP
   * address shows the MAC address. Details without a value never match, which is what lets the
   * template rely on detail.value being there. With no match the line is left out.
   */
  protected readonly detail = computed(() => this.found().details?.find(({ value }) => hasText(this.text(), value)));
}
