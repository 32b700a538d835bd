import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Subject } from 'rxjs';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';
import { IconButton } from '../icon-button/icon-button';

/** A label with its value, and whatever else is put into it. With a listener to `callback` the row is a button. */
@Component({
  selector: 'app-field-qx',
  imports: [IconButton, IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './field-qx.html',
  styleUrl: './field-qx.css',
  // The browser would show the key as a tooltip.
  host: { class: 'form-row', '[attr.title]': 'null' },
})
export class FieldQxController {
  readonly title = input.required<Phrase>();
  readonly value = input<Phrase>();
  readonly shouldShowValueBesideLabel = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  /** A button that can't be used for now. */
  readonly isLocked = input(false);
  readonly showHelpIcon = input(false, { transform: booleanAttribute });
  readonly helpCallback = output();
  protected readonly taps = new Subject<void>();
  readonly callback = outputFromObservable(this.taps);
}
