/*
 * Opens the real popup in the document and works it as a user would, by its buttons and its list
 * of units. `open` gives the duration passed in and the promise of the result, so that a test can
 * compare both once OK or Cancel has settled it.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { TimeDuration } from '../../reference/time-duration';
import { waitFor } from '../../testing/wait-for';
import { registerIcons } from '../icons';
import { type DurationLimits, DurationPopupController } from './duration-popup';

const { HOURS, DAYS } = TimeDuration;

beforeAll(() => registerIcons());

describe('the popup of a duration', () => {
  // Finds a button by its label or its visible text, as some show only an icon.
  const button = (name: string) =>
    [...document.querySelectorAll<HTMLElement>('ion-modal ion-button, ion-modal button')].find((element) =>
      [element.ariaLabel, element.textContent.trim()].includes(name),
    )!;

  async function open(limits: Partial<DurationLimits> = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Texts, useValue: new Texts({ DAYS: '{count, plural, one {Day} other {Days}}' }) },
      ],
    });
    const duration = { time: 60, type: HOURS };
    const result = TestBed.inject(DurationPopupController).showDurationTimePopup('REGION', duration, {
      units: [HOURS, DAYS],
      // Days go up to 60, hours up to 1440: the starting amount of 60 is thus the maximum only
      // once days are chosen.
      boundsOf: (unit) => [1, unit === DAYS ? 60 : 1440],
      ...limits,
    });
    await waitFor(() => expect(document.querySelectorAll('ion-modal ion-radio')).toHaveLength(2));
    // The promise is wrapped in an object: returned bare, it would be awaited by `open` itself,
    // which would then wait for a button that no test has tapped yet.
    return { duration, result };
  }

  const choose = (unit: TimeDuration) =>
    document.querySelector('ion-radio-group')!.dispatchEvent(new CustomEvent('ionChange', { detail: { value: unit } }));

  // The popup stands in the document, outside any fixture. The next test would find the old one if
  // it weren't gone by then.
  afterEach(async () => {
    TestBed.inject(MessageHandlingService).closeAllPopups();
    await waitFor(() => expect(document.querySelector('ion-modal')).toBeNull());
  });

  it('gives amount and unit after OK', async () => {
    const { duration, result } = await open();
    expect([...document.querySelectorAll('ion-radio')].map(({ textContent }) => textContent.trim())).toEqual([
      'HOURS',
      'Days',
    ]);
    button('INCREASE').click();
    choose(DAYS);
    button('OK').click();
    // 60 hours and one step make 61. Without a `startOf` the new unit leaves the amount alone,
    // even above its own maximum of 60.
    expect(await result).toEqual({ time: 61, type: DAYS });
    // The popup edits a copy, so the caller's object stays as it was.
    expect(duration).toEqual({ time: 60, type: HOURS });
  });

  it('has the maximum of the chosen unit', async () => {
    const { result } = await open();
    choose(DAYS);
    // The new maximum reaches the counter only with the next change detection. A tap before that
    // would still be measured against 1440 and give 61.
    await waitFor(() => expect(button('INCREASE').ariaDisabled).toBe('true'));
    button('INCREASE').click();
    button('OK').click();
    expect(await result).toEqual({ time: 60, type: DAYS });
  });

  it('begins a unit with its own amount, and gives nothing after Cancel', async () => {
    const { result } = await open({ startOf: (unit) => (unit === DAYS ? 1 : 24) });
    choose(DAYS);
    // Shows that the unit's own amount has arrived in the field, so that Cancel has a real change
    // to discard.
    await waitFor(() => expect(document.querySelector<HTMLInputElement>('ion-modal input')!.value).toBe('1'));
    button('CANCEL').click();
    expect(await result).toBeUndefined();
  });
});
