import { Directive, effect, ElementRef, inject, model } from '@angular/core';
import { digitsOf, inGroups, withBlanks } from '../../rules/aps/serial-number';

/**
 * Makes an `ion-input` the field for an AP's serial number: `[(appSerialNumberInput)]="apSerialNumber"` holds the digits alone,
 * the field shows "5017-0000-1___".
 */
@Directive({
  selector: 'ion-input[appSerialNumberInput]',
  host: { inputmode: 'numeric', autocomplete: 'off', placeholder: '1234 - 2978 - 9654' },
})
export class SerialNumberInput {
  readonly appSerialNumberInput = model.required<string>();

  constructor() {
    const element = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
    effect(() => (element.value = withBlanks(this.appSerialNumberInput())));
    // On its way down the event comes here before it comes to the field's own listeners.
    const read = (event: Event) => this.read(event.target as HTMLInputElement, event as InputEvent);
    element.addEventListener('input', read, { capture: true });
  }

  private read(field: HTMLInputElement, { inputType }: InputEvent): void {
    let digits = digitsOf(field.value);
    let cursor = digitsOf(field.value.slice(0, field.selectionStart!)).length;
    // What stands between the digits comes back by itself: who deletes it means the digit before it.
    if (inputType === 'deleteContentBackward' && cursor > 0 && digits === this.appSerialNumberInput()) {
      digits = digits.slice(0, cursor - 1) + digits.slice(cursor);
      cursor--;
    }
    field.value = withBlanks(digits);
    const place = inGroups(digits.slice(0, cursor)).length;
    field.setSelectionRange(place, place);
    this.appSerialNumberInput.set(digits);
  }
}
