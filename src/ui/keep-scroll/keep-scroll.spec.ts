/*
 * Opens the same list three times on one View, whose kept object carries the scroll position from
 * one page to the next. The content is a plain div whose scroll range the test sets by hand, and
 * faked frames run the retries one by one. The third page shows that a touch ends them.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonContent } from '@ionic/angular/ion-content';
import { View } from '../../navigation/view';
import { KeepScroll } from './keep-scroll';

@Component({
  imports: [KeepScroll],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: '<ion-content appKeepScroll="scroll" />',
})
class List {}

beforeEach(() => void vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'performance'] }));
afterEach(() => void vi.useRealTimers());

/** A content that can be scrolled no further than `room`, as far as it has grown. */
async function open(view: View) {
  const content = document.createElement('div');
  const state = { room: 0, top: 0 };
  Object.defineProperty(content, 'scrollTop', {
    get: () => state.top,
    set: (top: number) => {
      state.top = Math.min(top, state.room);
      content.dispatchEvent(new Event('scroll'));
    },
  });
  // A module that has been used can't be configured again, so each page of the test starts with a
  // fresh one.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: IonContent, useValue: { getScrollElement: async () => content } },
      { provide: View, useValue: view },
    ],
  });
  await TestBed.createComponent(List).whenStable();
  return { content, state };
}

it('the list is where it was left as soon as it is long enough, unless the user has touched it by then', async () => {
  const view = new View('app.dashboard', {});
  const first = await open(view);
  first.state.room = 1000;
  // The first page had nothing to restore and stopped trying at once, so this scroll is kept as
  // 900.
  first.content.scrollTop = 900;

  const second = await open(view);
  second.state.room = 400;
  vi.advanceTimersToNextFrame();
  // The scroll event of this attempt doesn't overwrite the kept 900, as restoring still goes on.
  expect(second.content.scrollTop).toBe(400);
  second.state.room = 1000;
  vi.advanceTimersToNextFrame();
  expect(second.content.scrollTop).toBe(900);

  const third = await open(view);
  third.content.dispatchEvent(new Event('pointerdown'));
  third.state.room = 1000;
  vi.advanceTimersToNextFrame();
  expect(third.content.scrollTop).toBe(0);
});
