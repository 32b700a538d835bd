import { Directive, ElementRef, inject } from '@angular/core';

const STEPS: Partial<Record<string, number>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** The arrow keys only move through a list of choices, since a choice may end it: Enter and Space choose. */
@Directive({ selector: '[role=radiogroup], ion-radio-group', host: { '(keydown)': 'press($event)' } })
export class ChoiceKeys {
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected press(event: KeyboardEvent): void {
    const choice = event.target as HTMLElement;
    const step = STEPS[event.key];
    if (step) {
      const choices = [...this.list.querySelectorAll<HTMLElement>('input, ion-radio:not([aria-disabled])')];
      choices[choices.indexOf(choice) + step]?.focus();
    } else if (event.key === 'Enter') choice.click();
    else return;
    event.preventDefault();
    // The phone controls' own list would choose.
    event.stopPropagation();
  }
}
