import { Component, computed, input } from '@angular/core';

/** A text in which every occurrence of what was searched for is marked, whatever its letter case. */
@Component({
  selector: 'app-highlighted-text',
  template: `
    @for (piece of pieces(); track $index) {
      @if ($odd) {
        <mark class="highlighted-text">{{ piece }}</mark>
      } @else {
        <ng-container>{{ piece }}</ng-container>
      }
    }
  `,
  styles: '.highlighted-text { background: var(--vc-accent-soft); color: var(--vc-accent); }',
})
export class HighlightedText {
  readonly text = input.required<string>();
  readonly search = input.required<string>();

  /** By turns what stands between the matches and a match. */
  protected readonly pieces = computed(() => {
    const text = this.text();
    const search = this.search().replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
    return search ? text.split(new RegExp(`(${search})`, 'gi')) : [text];
  });
}
