import { Directive, inject, input, model, numberAttribute, output } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { TextKey } from '../../reference/text-key';
import type { TimeDuration } from '../../reference/time-duration';
import { FieldQxController } from '../field-qx/field-qx';
import { DurationChoice } from './duration-choice';

export interface DurationUnit {
  name: TextKey;
  value: TimeDuration;
}

/**
 * Makes a row open a popup in which a duration is set. Amount and unit are working copies of the screen: they change while the
 * popup is open, and only `saveCallback` makes them count.
 */
@Directive({ selector: 'app-field-qx[appDurationPopup]' })
export class DurationPopupController {
  readonly popupTitle = input.required<TextKey>();
  readonly counter = model.required<number>();
  readonly minCounter = input(1, { transform: numberAttribute });
  /** May depend on the unit. */
  readonly maxCounter = input.required({ transform: numberAttribute });
  /** Without any there is the amount alone. */
  readonly timeDurationToSelect = input<readonly DurationUnit[]>([]);
  readonly timeDurationType = model<TimeDuration>();
  /** The time to take the working copies. */
  readonly initCallback = output();
  readonly saveCallback = output();
  /** The popup is closed, by whichever button. */
  readonly reassignSelectedRadioButtonCallback = output();
  readonly unitChangeCallback = output<TimeDuration>();

  private readonly messages = inject(MessageHandlingService);

  constructor() {
    // Whatever else listens to the row comes first.
    inject(FieldQxController).callback.subscribe(() => setTimeout(() => void this.showDurationTimePopup()));
  }

  async showDurationTimePopup(): Promise<void> {
    this.initCallback.emit();
    await this.messages.showPopup({
      title: this.popupTitle(),
      body: { component: DurationChoice, inputs: { duration: this } },
      buttons: [{ text: 'CANCEL' }, { text: 'OK', handler: () => this.saveCallback.emit() }],
    });
    this.reassignSelectedRadioButtonCallback.emit();
  }
}
