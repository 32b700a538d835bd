/*
 * Hands a popup's inputs on to a counter field, and writes each change straight into the object
 * the caller gave.
 */
import { Component, input } from '@angular/core';
import type { Phrase } from '../../reference/text-key';
import { DecrementIncrementInputController } from '../decrement-increment-input/decrement-increment-input';
import type { AmountLimits } from './amount-popup';

/** An amount as the body of its popup. */
@Component({
  selector: 'app-amount-choice',
  imports: [DecrementIncrementInputController],
  template: `
    <app-decrement-increment-input
      [name]="name()"
      [minCounter]="limits().bounds[0]"
      [maxCounter]="limits().bounds[1]"
      [hasSlider]="limits().hasSlider"
      [wordForNone]="limits().wordForNone"
      [(counter)]="edited().amount"
    />
  `,
})
export class AmountChoice {
  readonly name = input.required<Phrase>();
  /**
   * The two-way binding sets `amount` on this very object, so a copy would leave the caller with
   * the old number.
   */
  readonly edited = input.required<{ amount: number }>();
  readonly limits = input.required<AmountLimits>();
}
