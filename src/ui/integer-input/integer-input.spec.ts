/*
 * Types into a field inside a host component and checks that the field and the model bound to it
 * end up with the same text. The limits are set before the first drawing; each typing is then a
 * value, a cursor and an input event. Text that comes from code passes unfiltered.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { IntegerInputController } from './integer-input';

@Component({
  imports: [FormsModule, IntegerInputController],
  template: `
    <span appIntegerInput [onlyPositive]="onlyPositive()" [maxLength]="maxLength()">
      <input [(ngModel)]="model" />
    </span>
  `,
})
class Host {
  readonly onlyPositive = signal(false);
  readonly maxLength = signal<number | undefined>(undefined);
  model = 'set by code';
}

async function open(options: { onlyPositive?: boolean; maxLength?: number }) {
  const page = TestBed.createComponent(Host);
  page.componentInstance.onlyPositive.set(options.onlyPositive ?? false);
  page.componentInstance.maxLength.set(options.maxLength);
  page.detectChanges();
  // ngModel writes the model into the field in a promise, so the start text is there only after
  // this wait.
  await page.whenStable();
  const field = (page.nativeElement as HTMLElement).querySelector('input')!;
  const type = (text: string, cursor = text.length) => {
    field.value = text;
    field.setSelectionRange(cursor, cursor);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };
  return { field, type, host: page.componentInstance };
}

const POSITIVE = { onlyPositive: true };
const VLAN = { maxLength: 4094 };

// With 4094 as the maximum, 40950 loses its last digit twice: 4095 is still too large, 409 isn't.
// -40950 is below the maximum and stays, and a maximum of 0 counts as none.
it.each([
  ['12a3', {}, '123'],
  ['a5', {}, '5'],
  ['5-', {}, '5'],
  ['007', {}, '007'],
  ['-5', {}, '-5'],
  ['-', {}, '-'],
  ['-5', POSITIVE, '5'],
  ['-', POSITIVE, ''],
  ['4094', VLAN, '4094'],
  ['4095', VLAN, '409'],
  ['40950', VLAN, '409'],
  ['-40950', VLAN, '-40950'],
  ['99999', { maxLength: 0 }, '99999'],
])('%j typed with %o is %j', async (typed, options, integer) => {
  const { field, host, type } = await open(options);
  type(typed);
  expect([field.value, host.model]).toEqual([integer, integer]);
});

it('leaves alone what comes from elsewhere, and the cursor where it was', async () => {
  const { field, type } = await open({});
  expect(field.value).toBe('set by code');
  // The cursor stands behind the x, at 3; one character before it goes, which leaves 2.
  type('12x34', 3);
  expect([field.value, field.selectionStart]).toEqual(['1234', 2]);
});
