import { booleanAttribute, Component, input, model, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';
import { IconButton } from '../icon-button/icon-button';

/** A check box with its label. What is put into it goes on after the title; links stand beside the box. */
@Component({
  selector: 'app-checkbox-qx',
  imports: [IconButton, IonCheckbox, TranslatePipe],
  templateUrl: './checkbox-qx.html',
  host: { class: 'form-row', '[class.borderless]': 'orientationInLeft()', '[attr.title]': 'null' },
})
export class CheckboxQxController {
  readonly title = input<Phrase>();
  readonly isCheck = model(false);
  /** What the ticked box stands for holds only in part. */
  readonly isPartly = input(false);
  readonly orientationInLeft = input(false, { transform: booleanAttribute });
  readonly disabled = input(false);
  readonly checkboxId = input<string>();
  readonly showHelpIcon = input(false, { transform: booleanAttribute });
  readonly helpCallback = output();
  /** Tells of the user's changes alone. */
  readonly checkboxChangedCallback = output<boolean>();

  protected checkboxChanged(isCheck: boolean): void {
    this.isCheck.set(isCheck);
    this.checkboxChangedCallback.emit(isCheck);
  }
}
