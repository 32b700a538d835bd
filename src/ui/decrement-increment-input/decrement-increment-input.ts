import { booleanAttribute, Component, input, model, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRange } from '@ionic/angular/ion-range';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase, TextKey } from '../../reference/text-key';
import { IntegerInputController } from '../integer-input/integer-input';
import { RepeatWhileHeld } from '../repeat-while-held/repeat-while-held';

/** A number between two buttons that count it down and up; it can be typed, too. What is put into it stands below. */
@Component({
  selector: 'app-decrement-increment-input',
  imports: [IntegerInputController, IonIcon, IonRange, RepeatWhileHeld, TranslatePipe],
  templateUrl: './decrement-increment-input.html',
  styleUrl: './decrement-increment-input.css',
})
export class DecrementIncrementInputController {
  /** What is counted, for screen readers. */
  readonly name = input.required<Phrase>();
  /** Beyond its limits only where it was so before: then it moves towards them alone. */
  readonly counter = model.required<number>();
  readonly minCounter = input.required<number>();
  readonly maxCounter = input.required<number>();
  readonly hasSlider = input(false, { transform: booleanAttribute });
  /** Stands in place of 0. */
  readonly wordForNone = input<TextKey>();

  /** What stands in the field while the user types: it may be no number yet, or too small a one. */
  protected readonly typed = signal<string | undefined>(undefined);
  private counterBeforeTyping = 1;

  protected decrementCounter(): void {
    if (this.counter() > this.minCounter()) this.set(Math.ceil(this.counter()) - 1);
  }

  protected incrementCounter(): void {
    if (this.counter() < this.maxCounter()) this.set(Math.floor(this.counter()) + 1);
  }

  protected shownCounter(): number | string {
    return this.wordForNone() && this.counter() === 0 ? '' : this.counter();
  }

  protected set(counter: number): void {
    this.typed.set(undefined);
    this.counter.set(counter);
  }

  protected startTyping(field: HTMLInputElement): void {
    this.counterBeforeTyping = this.counter();
    field.select();
  }

  protected type(text: string): void {
    this.typed.set(text);
    const isNumber = /\d/.test(text);
    this.counter.set(isNumber ? Math.max(Number(text), this.minCounter()) : this.counterBeforeTyping);
  }
}
