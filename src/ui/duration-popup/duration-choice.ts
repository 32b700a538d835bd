/*
 * Edits the amount and unit of one shared `edited` object. The counter writes `time` and the list
 * of units sets `type`, from which the template takes the counter's bounds anew. Nothing is sent
 * out: whoever passed the object in reads the result from it.
 */
import { Component, computed, input } from '@angular/core';
import type { TextKey } from '../../reference/text-key';
import { TimeDuration, type TimeDurationContent } from '../../reference/time-duration';
import { DecrementIncrementInputController } from '../decrement-increment-input/decrement-increment-input';
import { type PopupChoice, PopupChoices } from '../popup-choices/popup-choices';
import type { DurationLimits } from './duration-popup';

/** The amount and the unit of a duration, as the body of its popup. */
@Component({
  selector: 'app-duration-choice',
  imports: [DecrementIncrementInputController, PopupChoices],
  template: `
    @let bounds = limits().boundsOf(edited().type);
    <app-decrement-increment-input
      [name]="name()"
      [minCounter]="bounds[0]"
      [maxCounter]="bounds[1]"
      [(counter)]="edited().time"
    >
      <app-popup-choices [name]="name()" [choices]="units()" [marked]="edited().type" [mark]="chooseUnit" />
    </app-decrement-increment-input>
  `,
})
export class DurationChoice {
  readonly name = input.required<TextKey>();
  /** What the popup edits in place. */
  readonly edited = input.required<TimeDurationContent>();
  readonly limits = input.required<DurationLimits>();

  /**
   * `TimeDuration[value]` turns the enum's number back into its name, which serves as the text
   * key. The count of 2 asks for the plural, such as "Days".
   */
  protected readonly units = computed(() =>
    this.limits().units.map((value): PopupChoice<TimeDuration> => ({
      value,
      text: { key: TimeDuration[value] as keyof typeof TimeDuration, values: { count: 2 } },
    })),
  );

  /**
   * An arrow function, since it is passed on as `mark` and must keep its `this`. Without a
   * `startOf`, 60 hours become 60 days; with one that gives 1, they become 1 day.
   */
  protected readonly chooseUnit = (type: TimeDuration): void => {
    const { time } = this.edited();
    Object.assign(this.edited(), { type, time: this.limits().startOf?.(type) ?? time });
  };
}
