/*
 * Drives a real `TransitionService` and `UnsavedChanges` through a small table of screens, with
 * popups answered by a mock. `Form` locks navigation when it is entered, so a move away from it
 * first passes its `areLost` check and, where that says yes, the question. The steps build on one
 * another: the history, the flag on `Form` and the count of questions carry over from one to the
 * next.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { MessageHandlingService } from '../messages/message-handling-service';
import { Texts } from '../messages/texts';
import { LoggerService } from '../reference/logger-service';
import { AddressBar } from './address-bar';
import { type ScreenName, type ScreenPage, SCREENS, type ScreenTable } from './screen';
import { TransitionService } from './transition-service';
import { UnsavedChanges } from './unsaved-changes';
import { ViewSlot } from './view-slot';

@Component({ imports: [ViewSlot], template: '<app-view-slot />' })
class Root {}

@Component({ template: '' })
class Plain {}

@Component({ template: '' })
class Form implements ScreenPage {
  /**
   * Static because the page is made by the navigation, out of the test's reach. The check reads it
   * at the moment of leaving, so a change after `entered` still counts.
   */
  static isChanged = false;
  private readonly unsavedChanges = inject(UnsavedChanges);
  entered(): void {
    this.unsavedChanges.askBeforeLeaving((next) => Form.isChanged && next !== ('help' as ScreenName));
  }
}

const table: ScreenTable = {
  list: { url: '/list', load: () => Promise.resolve(Plain) },
  help: { url: '/help', load: () => Promise.resolve(Plain) },
  broken: { url: '/broken', load: () => Promise.reject(new Error('gone')) },
  form: { url: '/form', load: () => Promise.resolve(Form) },
};

it('nobody leaves unsaved changes without a question, and no other screen asks it', async () => {
  TestBed.configureTestingModule({
    providers: [
      browserProviders,
      { provide: SCREENS, useValue: table },
      { provide: LoggerService, useValue: { error: () => undefined } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: AddressBar, useValue: { open: () => '', write: () => undefined } },
    ],
  });
  // The first change detection runs `ngOnInit` of the slot, which sets the container for the
  // screens. It has to come before the first move.
  TestBed.createComponent(Root).detectChanges();
  const transition = TestBed.inject(TransitionService);
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  // A timer fires after the pending promises, so the question, the load and the move have settled
  // when the current entry is read.
  const settled = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    return transition.currentView()!.stateName;
  };
  const go = (stateName: string) => {
    transition.stateGo(stateName as ScreenName);
    return settled();
  };
  const back = () => {
    transition.goBack();
    return settled();
  };
  // Counts by title, so a popup about something else, such as a failed load, doesn't add to the
  // number.
  const questions = () => showPopup.mock.calls.filter(([{ title }]) => title === 'DISCARD_CHANGES').length;

  await go('list');
  await go('form');
  expect(await back()).toBe('list');
  await go('form');
  Form.isChanged = true;
  // The mock answers `undefined`, which counts as a no: the form stays, and the question is number
  // 1.
  expect(await back()).toBe('form');
  // `areLost` is false for `help`, so this move passes the lock without a question.
  expect(await go('help')).toBe('help');
  expect(questions()).toBe(1);

  // The form is asked about each time that it is shown, and stays so when the next screen can't be loaded.
  expect(await back()).toBe('form');
  showPopup.mockResolvedValue(true);
  // The answer is now yes, but the load fails before the history changes. The form stays with its
  // callback, and `stateGoThroughLock` has set the lock again, which is why the next step asks for
  // the third time.
  expect(await go('broken')).toBe('form');
  expect(questions()).toBe(2);
  expect(await back()).toBe('list');
  expect(questions()).toBe(3);
  // The form's lock ended when `list` was shown. `Form.isChanged` is still true, yet nobody asks.
  expect(await go('help')).toBe('help');
  expect(questions()).toBe(3);
});
