import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';

/** Says that a list has no entries. Shown only after an answer that says so. */
@Component({
  selector: 'app-empty-state',
  imports: [IonIcon, TranslatePipe],
  host: { class: 'state' },
  styles: 'ion-icon { font-size: 80px; color: var(--vc-edge); }',
  template: `
    @if (icon(); as name) {
      <ion-icon [name]="name" aria-hidden="true" />
    }
    <p>{{ text() | translate }}</p>
  `,
})
export class EmptyState {
  readonly text = input.required<TextKey>();
  /** The line icon of the missing thing, such as "vc-ap". Left out in a card. */
  readonly icon = input<string>();
}
