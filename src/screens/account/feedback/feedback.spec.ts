/*
 * Takes the feedback page through one sending for each of three outcomes: success, a failed
 * request and an ended session. The model, the texts, the navigation and the view are replaced,
 * while the message service stays real except for its popup. That way the busy overlay can be
 * looked for in the document before, during and after the sending.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../../../device/device-providers';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { FeedbackModel } from '../../../models/feedback-model';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { RequestFailed } from '../../../reference/request-failed';
import { SessionEnded } from '../../../reference/session-ended';
import { FeedbackController } from './feedback';

// After the name come the model's behaviour, the popups expected and whether the page is left. An
// ended session shows no popup here.
it.each([
  ['arrived', () => Promise.resolve(), ['THANK_YOU_FOR_SENDING_US_YOUR_FEEDBACK'], true],
  ['failed', () => Promise.reject(new RequestFailed(500, 'send-feedback')), ['ERROR'], false],
  ['met the end of the session', () => Promise.reject(new SessionEnded()), [], false],
])('feedback that %s', async (_, create, popups, isClosed) => {
  const goBack = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      browserProviders,
      { provide: FeedbackModel, useValue: { create } },
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: { goBack } },
      { provide: View, useValue: new View('app.feedback', {}) },
    ],
  });
  const messages = TestBed.inject(MessageHandlingService);
  const showPopup = vi.spyOn(messages, 'showPopup').mockImplementation(async () => {
    // Checked at the moment a popup would open: the overlay has to be gone by then.
    expect(document.querySelector('app-busy-overlay')).toBeNull();
    return undefined;
  });
  const page = TestBed.createComponent(FeedbackController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const field = element.querySelector('ion-textarea')!;
  const send = element.querySelector<HTMLIonButtonElement>('ion-button:last-child')!;
  await page.whenStable();
  expect(send.disabled).toBe(true);

  // A single space is enough, as the text is not trimmed.
  field.value = ' ';
  field.dispatchEvent(new CustomEvent('ionInput'));
  await page.whenStable();
  expect(send.disabled).toBe(false);
  send.click();
  // Nothing is awaited after the click, so the overlay must go up within it.
  expect(document.querySelector('app-busy-overlay')).not.toBeNull();
  await page.whenStable();

  expect(showPopup.mock.calls.map(([{ body }]) => body)).toEqual(popups);
  expect(document.querySelector('app-busy-overlay')).toBeNull();
  expect(goBack).toHaveBeenCalledTimes(isClosed ? 1 : 0);
  // The text outlives a failure and needn't be typed again.
  expect(field.value).toBe(' ');
});
