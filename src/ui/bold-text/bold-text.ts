import { Component, computed, inject, input } from '@angular/core';
import { Texts } from '../../messages/texts';
import type { TextKey, TextValues } from '../../reference/text-key';

const TAGS = /<span class="bold">|<\/span>/;
/** Takes the place of "<" in the values, so that none of them is read as a tag. */
const NO_TAG = '\uE000';

/** A text of the text file in which parts are marked as bold. The values stand in it as they are. */
@Component({
  selector: 'app-bold-text',
  template: `
    @for (piece of pieces(); track $index) {
      @if ($odd) {
        <b>{{ piece }}</b>
      } @else {
        <ng-container>{{ piece }}</ng-container>
      }
    }
  `,
})
export class BoldText {
  readonly text = input.required<TextKey>();
  readonly values = input<TextValues>({});
  private readonly texts = inject(Texts);

  /** By turns plain and bold. */
  protected readonly pieces = computed(() => {
    const values = Object.entries(this.values()).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replaceAll('<', NO_TAG) : value,
    ]);
    const text = this.texts.translate(this.text(), Object.fromEntries(values) as TextValues);
    return text.split(TAGS).map((piece) => piece.replaceAll(NO_TAG, '<'));
  });
}
