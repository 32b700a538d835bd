import { Component, computed, input } from '@angular/core';
import type { TimeDuration } from '../../reference/time-duration';
import { DecrementIncrementInputController } from '../decrement-increment-input/decrement-increment-input';
import { type PopupChoice, PopupChoices } from '../popup-choices/popup-choices';
import type { DurationPopupController } from './duration-popup';

/** The amount and the unit of a duration, as the body of its popup. */
@Component({
  selector: 'app-duration-choice',
  imports: [DecrementIncrementInputController, PopupChoices],
  template: `
    @let settings = duration();
    <app-decrement-increment-input
      [name]="settings.popupTitle()"
      [minCounter]="settings.minCounter()"
      [maxCounter]="settings.maxCounter()"
      [(counter)]="settings.counter"
    >
      @if (units().length) {
        <app-popup-choices
          [name]="settings.popupTitle()"
          [choices]="units()"
          [marked]="settings.timeDurationType()"
          [mark]="chooseUnit"
        />
      }
    </app-decrement-increment-input>
  `,
})
export class DurationChoice {
  readonly duration = input.required<DurationPopupController>();

  protected readonly units = computed(() =>
    this.duration()
      .timeDurationToSelect()
      .map(({ name, value }): PopupChoice<TimeDuration | undefined> => ({
        value,
        text: { key: name, values: { count: 2 } },
      })),
  );

  protected readonly chooseUnit = (unit?: TimeDuration): void => {
    this.duration().timeDurationType.set(unit);
    this.duration().unitChangeCallback.emit(unit!);
  };
}
