import { booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';
import { filterTyping } from '../typing-filter/typing-filter';

/** Keeps what is typed into a field to a whole number, and leaves it a text: "007", or "-" alone. */
@Directive({ selector: '[appIntegerInput]' })
export class IntegerInputController {
  /** Without a minus. */
  readonly onlyPositive = input(false, { transform: booleanAttribute });
  /** The largest number, and not how many digits it has. */
  readonly maxLength = input<number>();

  constructor() {
    filterTyping(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, (text) => this.integerIn(text));
  }

  private integerIn(text: string): string {
    const sign = text.startsWith('-') && !this.onlyPositive() ? '-' : '';
    let integer = sign + text.replace(/\D/g, '');
    const maximum = this.maxLength() || Infinity;
    while (Number(integer) > maximum) integer = integer.slice(0, -1);
    return integer;
  }
}
