/*
 * Draws a row's icon, name and chosen text from the `FilterRow` alone; icon and highlight both
 * depend on `isChanged`, so they can't disagree.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { isChanged } from '../../rules/sort-and-filter/filter-choice';
import type { FilterRow } from './filter-rows';

/** What a row shows, whatever a tap on it opens: stands inside a `.row`. */
@Component({
  selector: 'app-filter-row-content',
  imports: [TranslatePipe],
  styleUrl: './filter-row-content.css',
  template: `
    @let content = row();
    <img [src]="isChanged(content) ? content.iconOn : content.iconOff" alt="" />
    <span class="row-text">
      <span class="row-name">{{ content.filterName! | translate: { count: 0 } }}</span>
      @if (content.filterSelected; as text) {
        <span class="chosen" [class.changed]="isChanged(content)">{{ text | translate }}</span>
      }
    </span>
  `,
})
export class FilterRowContent {
  readonly row = input.required<FilterRow>();
  /**
   * A template reaches members of its class but not imports of the file, so the function is passed
   * on as a field.
   */
  protected readonly isChanged = isChanged;
}
