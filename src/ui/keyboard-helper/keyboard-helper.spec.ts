/*
 * Shows and hides a fake keyboard, with the timers moved by hand, and checks whether the footer
 * stands at the end of the content on screen or back in its frame.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '../../device/testing/fake-phone';
import { KeyboardHelper } from './keyboard-helper';

@Component({
  imports: [KeyboardHelper],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <section hidden><ion-content /></section>
    <section>
      <ion-content id="shown"><input /></ion-content>
    </section>
    <div id="footer" appKeyboardHelper></div>
  `,
})
class Frame {}

it('the footer scrolls with the fields as long as the keyboard is up', () => {
  vi.useFakeTimers();
  const phone = new FakePhone();
  TestBed.configureTestingModule({ providers: phone.providers });
  const page = TestBed.createComponent(Frame);
  page.detectChanges();
  const frame = page.nativeElement as HTMLElement;
  const isIn = (selector: string) => frame.querySelector(`${selector} > #footer:last-child`) !== null;

  phone.showKeyboard();
  expect(isIn('#shown')).toBe(true);
  phone.hideKeyboard();
  vi.advanceTimersByTime(100);
  phone.showKeyboard();
  // The timer of the first hiding runs out 100 ms into this step, but the keyboard is up again by
  // then, so the footer stays.
  vi.advanceTimersByTime(200);
  expect(isIn('#shown')).toBe(true);
  phone.hideKeyboard();
  vi.advanceTimersByTime(200);
  expect(frame.lastElementChild!.id).toBe('footer');

  // A content counts as hidden if anything around it is, so now there is none to move into.
  frame.hidden = true;
  phone.showKeyboard();
  expect(frame.lastElementChild!.id).toBe('footer');
  vi.useRealTimers();
});
