/*
 * Puts a translated text into the label slot of the input around it, led by a star if a value is
 * required.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';

/** The label of an `ion-input` that may be required. */
@Component({
  selector: 'app-field-label',
  imports: [TranslatePipe],
  template: `
    @if (isRequired()) {
      <span class="star">*</span>
    }
    {{ text() | translate }}
  `,
  host: { slot: 'label' },
})
export class FieldLabel {
  readonly text = input.required<TextKey>();
  /**
   * Written as a bare attribute it counts as true, as `isRequired="false"` counts as false.
   */
  readonly isRequired = input(false, { transform: booleanAttribute });
}
