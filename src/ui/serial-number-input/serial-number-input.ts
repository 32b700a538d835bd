import { DestroyRef, Directive, effect, ElementRef, inject, model } from '@angular/core';
import { digitsOf, inGroups, SERIAL_NUMBER_LENGTH, withBlanks } from '../../rules/aps/serial-number';

const PLACEHOLDER = '1234 - 2978 - 9654';
const WIDEST_NUMBER = '0000-0000-0000';

/**
 * Makes an `ion-input` the field for an AP's serial number: `[(appSerialNumberInput)]="apSerialNumber"` holds the digits alone,
 * the field shows "5017-0000-1___".
 */
@Directive({
  selector: 'ion-input[appSerialNumberInput]',
  host: { inputmode: 'numeric', autocomplete: 'off', placeholder: PLACEHOLDER },
})
export class SerialNumberInput {
  readonly appSerialNumberInput = model.required<string>();

  constructor() {
    const element = inject<ElementRef<HTMLIonInputElement>>(ElementRef).nativeElement;
    const fit = () => fitLetters(element, this.appSerialNumberInput() ? WIDEST_NUMBER : PLACEHOLDER);
    effect(() => {
      element.value = withBlanks(this.appSerialNumberInput());
      fit();
    });
    const sizes = new ResizeObserver(fit);
    sizes.observe(element);
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
    // On its way down the event comes here before it comes to the field's own listeners.
    const read = (event: Event) => this.read(event.target as HTMLInputElement, event as InputEvent);
    element.addEventListener('input', read, { capture: true });
  }

  private read(field: HTMLInputElement, { data, inputType }: InputEvent): void {
    const before = this.appSerialNumberInput();
    let digits = digitsOf(field.value);
    let cursor = digitsOf(field.value.slice(0, field.selectionStart!)).length;
    if (digits.length > SERIAL_NUMBER_LENGTH) {
      // No digit falls out at the end: a whole number takes the place of all, anything else is too much.
      const added = digitsOf(data ?? '');
      const isWhole = added.length === SERIAL_NUMBER_LENGTH;
      digits = isWhole ? added : before;
      cursor = isWhole ? SERIAL_NUMBER_LENGTH : cursor - added.length;
    } else if (digits === before && inputType?.startsWith('deleteContent')) {
      // What stands between the digits comes back by itself: who deletes it means the digit beside it.
      if (inputType === 'deleteContentBackward') cursor--;
      digits = digits.slice(0, cursor) + digits.slice(cursor + 1);
    }
    field.value = withBlanks(digits);
    const place = inGroups(digits.slice(0, cursor)).length;
    field.setSelectionRange(place, place);
    this.appSerialNumberInput.set(digits);
  }
}

/** Who compares the number with the AP's label has to see all of it: large letters grow only as far as the field is wide. */
function fitLetters(element: HTMLElement, text: string): void {
  const field = element.querySelector('input');
  if (!field) return;
  const sample = document.createElement('span');
  sample.style.cssText = 'position: absolute; visibility: hidden; white-space: nowrap';
  sample.textContent = text;
  field.after(sample);
  // A share, since phones enlarge every size that is set here.
  field.style.fontSize = `${Math.min(1, field.clientWidth / sample.offsetWidth) * 100}%`;
  sample.remove();
}
