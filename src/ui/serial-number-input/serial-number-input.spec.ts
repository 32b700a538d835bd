/*
 * Plays one edit per row on a serial number field and checks the text, the cursor and the bound
 * digits that come out. A small host component binds the directive, and a plain `<input>` takes
 * the place of the native field inside `ion-input`.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { stubResizeObserver } from '../../testing/without-layout';
import { SerialNumberInput } from './serial-number-input';

/**
 * The schema lets Angular accept `ion-input`, which isn't imported here as a component.
 */
@Component({
  imports: [SerialNumberInput],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: '<ion-input [(appSerialNumberInput)]="serialNumber"><input /></ion-input>',
})
class Form {
  serialNumber = '';
}

// The directive makes a `ResizeObserver` in its constructor, so the stub must stand before a
// component is created.
beforeEach(stubResizeObserver);

/** "|" is the cursor. The second column is what the browser makes of a key. */
it.each([
  ['', '5|', 'insertText', '5|___-____-____'],
  ['501', '5017|_-____-____', 'insertText', '5017|-____-____'],
  ['5017', '5017|____-____', 'deleteContentBackward', '501|_-____-____'],
  ['50170', '509|17-0___-____', 'insertText', '509|1-70__-____'],
  ['50170', '5017-0___-____2|', 'insertText', '5017-02|__-____'],
  ['50170', '5017-0___-___|', 'deleteContentBackward', '5017|-____-____'],
  ['501700001046', '5017-0000-10467|', 'insertText', '5017-0000-1046|'],
  ['501700001046', '5017-|-1046', 'deleteContentBackward', '5017|-1046-____'],
  ['50', '5x|0__-____-____', 'insertText', '5|0__-____-____'],
  ['', ' 5017 0000 1046|', 'insertFromPaste', '5017-0000-1046|'],
  ['5', '|____-____-____', 'deleteContentBackward', '|'],
  ['501700001046', '5017|0000-1046', 'deleteContentForward', '5017|-0001-046_'],
  ['501700001046', '5017-00900|-1046', 'insertText', '5017-00|00-1046', '900'],
  ['5017', '50175017-0000-1046|-____-____', 'insertFromPaste', '5017-0000-1046|', '5017-0000-1046'],
])('"%s", where "%s" comes by %s, reads "%s"', (before, typed, inputType, after, data?: string) => {
  const form = TestBed.createComponent(Form);
  form.componentInstance.serialNumber = before;
  form.detectChanges();
  const field = (form.nativeElement as HTMLElement).querySelector('input')!;
  const cursor = typed.indexOf('|');
  // Setting the value from a script fires no event, so the edit is announced by hand below. For
  // "5017-0___-___|" the digits equal those before, so the backspace takes the 0 and leaves
  // "5017".
  field.value = typed.replace('|', '');
  field.setSelectionRange(cursor, cursor);
  // `data` matters only where the field holds more than twelve digits: "900" tells that three were
  // added, and the cursor goes back from 9 digits to 6.
  field.dispatchEvent(new InputEvent('input', { bubbles: true, data, inputType }));
  const { selectionStart, value } = field;
  expect(`${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`).toBe(after);
  expect(form.componentInstance.serialNumber).toBe(after.replace(/\D/g, ''));
});
