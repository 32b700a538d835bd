/*
 * Tests the service on the real document: popups are found as `ion-modal`, the overlay as
 * `app-busy-overlay`. Popups come up asynchronously, so their tests poll with `waitFor`, while the
 * overlay's tests use a fake clock to hit its limits to the millisecond. For attempts, `tried`
 * replaces `showPopup` by a spy and looks only at the text it is given. Each test gets a new
 * service, but the document stays, so what a test puts there has to be taken away again.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { loadFile } from '../reference/load-file';
import { Refused } from '../reference/refused';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import type { TextKey } from '../reference/text-key';
import { waitFor } from '../testing/wait-for';
import { BusyOverlay } from './busy-overlay/busy-overlay';
import { MessageHandlingService } from './message-handling-service';
import { KEEP_OPEN, type PopupOptions } from './popup/open-popup';
import { Texts } from './texts';

/**
 * The tests expect a key without an entry here to show as itself, which is why they find buttons
 * by names such as "CANCEL".
 */
const texts = new Texts({
  ADD_AP: 'Adding {name}',
  CLEAR: 'Clear {name}?',
  FETCHING_DATA: 'Fetching',
  WORKING: 'Working...',
});

describe('MessageHandlingService', () => {
  let messages: MessageHandlingService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular({ animated: false }), { provide: Texts, useValue: texts }],
    });
    messages = TestBed.inject(MessageHandlingService);
  });

  afterEach(async () => {
    // Closing takes a while. Without the wait, the next test could find the buttons of this one's
    // popups.
    messages.closeAllPopups();
    await waitFor(() => expect(popups()).toHaveLength(0));
  });

  describe('popups', () => {
    it('give what the chosen button returns, and stay open when its handler says so', async () => {
      // The mock has already recorded the running call when this is evaluated, so the first click
      // reads index 0, `KEEP_OPEN`, and the second reads index 1, "deleted".
      const answers = [KEEP_OPEN, 'deleted'] as const;
      const handler = vi.fn(() => answers[handler.mock.calls.length - 1]!);
      const { result } = await open({
        body: 'CLEAR_ALARMS',
        buttons: [{ text: 'CANCEL' }, { text: 'DELETE', handler }],
      });
      button('DELETE').click();
      expect(handler).toHaveBeenCalledOnce();
      expect(popups()).toHaveLength(1);
      button('DELETE').click();
      expect(await result).toBe('deleted');
    });

    // Each expected string is text, fill and colour. The last button is solid unless it cancels or
    // aborts, those before it are outlined, and `danger` colours only the solid one.
    it.each<[string, Partial<PopupOptions<unknown>>, string[]]>([
      ['none', {}, ['OK solid']],
      ['an empty list', { buttons: [] }, ['OK solid']],
      ['one', { buttons: [{ text: 'SAVE' }] }, ['SAVE solid']],
      ['one that cancels', { buttons: [{ text: 'CANCEL' }] }, ['CANCEL outline']],
      ['one that aborts', { buttons: [{ text: 'ABORT' }] }, ['ABORT outline']],
      ['two', { buttons: [{ text: 'CANCEL' }, { text: 'YES' }] }, ['CANCEL outline', 'YES solid']],
      [
        'two of a deletion',
        { danger: true, buttons: [{ text: 'NO' }, { text: 'YES' }] },
        ['NO outline', 'YES solid danger'],
      ],
    ])('style their buttons by their places: %s', async (_case, options, expected) => {
      await open({ body: 'ERROR', ...options });
      // A button without a colour leaves a space at the end of the joined string, which the outer
      // `trim` removes.
      const shown = buttons().map(({ textContent, fill, color }) => [textContent.trim(), fill, color].join(' ').trim());
      expect(shown).toEqual(expected);
    });

    it('show names as text, never as markup', async () => {
      const name = '<img src="x">';
      await open({ body: { key: 'CLEAR', values: { name } }, title: { plain: name } });
      // The text must hold the name letter by letter, and no element may have come of it.
      expect(popups()[0]!.querySelector('.popup-text')!.textContent).toBe(`Clear ${name}?`);
      expect(popups()[0]!.querySelector('img')).toBeNull();
    });

    it('keep taps and keys from the page until they stand, and give the focus back', async () => {
      // The block sets `inert` on `app-root`, which the test has to supply itself.
      const page = document.body.appendChild(document.createElement('app-root'));
      const opener = page.appendChild(document.createElement('button'));
      opener.focus();
      const opening = open({ body: 'ERROR' });
      // Nothing is awaited before this line: `showPopup` must block the page synchronously, before
      // it loads the popup's file, or a second tap could slip in. Blurring the opener leaves the
      // focus on the body.
      expect([page.hasAttribute('inert'), document.activeElement]).toEqual([true, document.body]);
      const { result } = await opening;
      // The popup is still open here. The block was handed to `present`, as the `finally` of
      // `showPopup` would lift it only after the click.
      await waitFor(() => expect(page.hasAttribute('inert')).toBe(false));
      button('OK').click();
      await result;
      await waitFor(() => expect(document.activeElement).toBe(opener));
      page.remove();
    });

    it('give the page back, also when several are closed at once', async () => {
      await open({ body: 'VENUE' });
      await open({ body: 'SOURCE' });
      // Ionic puts this class on the body while a modal is open. If it stayed behind, the page
      // could no longer be scrolled.
      const isPageHeld = () => document.body.classList.contains('backdrop-no-scroll');
      await waitFor(() => expect(isPageHeld()).toBe(true));
      messages.closeAllPopups();
      await waitFor(() => expect(popups()).toHaveLength(0));
      expect(isPageHeld()).toBe(false);
    });

    it('are kept away while the end of a session is announced, but for the forced one', async () => {
      messages.shouldShowPopups = false;
      const settled = vi.fn();
      // This promise never settles, so awaiting it would hang the test. The spy tells whether it
      // has settled nevertheless.
      void messages.showPopup({ body: 'ERROR' }).finally(settled);
      await open({ body: 'LOGIN_ERROR', forceShow: true });
      expect(popups().map((popup) => popup.querySelector('.popup-text')!.textContent)).toEqual(['LOGIN_ERROR']);
      expect(settled).not.toHaveBeenCalled();
    });

    it('complete without a value when they are closed from outside, also before they have come up', async () => {
      const { result } = await open({ body: 'VENUE' });
      // Not awaited, so that the next line closes it while its file is still loading. It is
      // already in the service's list and, being the newest, is the one that gets closed.
      const second = messages.showPopup({ body: 'SOURCE' });
      messages.closeCurrentPopup();
      expect(await second).toBeUndefined();
      expect(popups().map((popup) => popup.querySelector('.popup-text')?.textContent)).toEqual(['VENUE']);
      // Goes past the service straight to the modal. The result must still complete, or the caller
      // would wait forever.
      void popups()[0]!.dismiss(); // as the phone's back key does
      expect(await result).toBeUndefined();
      // The list is empty by now, and closing then must do nothing.
      messages.closeCurrentPopup();
    });
  });

  describe('busy overlay', () => {
    // Renders first, as the fake clock alone draws nothing. Gives undefined when there is no
    // overlay, and empty text when there is one that only blocks input so far.
    const shown = () => {
      TestBed.tick();
      return document.querySelector('app-busy-overlay')?.textContent;
    };

    beforeEach(() => vi.useFakeTimers());
    afterEach(() => {
      // Comes before the real clock returns, so that the overlay clears its timer on the clock
      // that made it.
      messages.hideOverlay();
      vi.useRealTimers();
    });

    it('blocks at once, shows after a second and asks for patience ten seconds later', () => {
      const page = document.body.appendChild(document.createElement('app-root'));
      messages.showOverlay({ key: 'ADD_AP', values: { name: 'Lobby' } });
      expect(page.hasAttribute('inert')).toBe(true);
      vi.advanceTimersByTime(999);
      expect(shown()).toBe('');
      vi.advanceTimersByTime(1);
      expect(shown()).toBe('Adding Lobby');
      // The ten seconds count from the moment the overlay shows, so the waiting texts come 11,000
      // milliseconds after the start.
      vi.advanceTimersByTime(9999);
      expect(shown()).not.toContain('Working...');
      vi.advanceTimersByTime(1);
      expect(shown()).toContain('Working...');
      messages.hideOverlay();
      expect(shown()).toBeUndefined();
      expect(page.hasAttribute('inert')).toBe(false);
      page.remove();
    });

    it('never comes up for work that is done within the first second', () => {
      messages.showOverlay('FETCHING_DATA');
      messages.hideOverlay();
      // A second call finds no waits and must do no harm.
      messages.hideOverlay();
      // Long enough for both limits, 1,000 and 10,000 milliseconds, had a timer been left running.
      vi.advanceTimersByTime(20_000);
      expect(shown()).toBeUndefined();
    });

    it('takes a new text without coming up any later', () => {
      messages.showOverlay({ key: 'ADD_AP', values: { name: 'Lobby' } });
      vi.advanceTimersByTime(900);
      messages.showOverlay('FETCHING_DATA');
      // 900 + 99 makes 999 since the first call: the new text keeps the running timer instead of
      // starting another second.
      vi.advanceTimersByTime(99);
      expect(shown()).toBe('');
      vi.advanceTimersByTime(1);
      expect(shown()).toBe('Fetching');
      messages.hideOverlay();
      expect(shown()).toBeUndefined();
    });

    it('stays for others who still wait, and tells what the newest waits for', () => {
      const [endFirst, endSecond] = [messages.showOverlay('FETCHING_DATA'), messages.showOverlay('WORKING')];
      vi.advanceTimersByTime(1000);
      expect(shown()).toBe('Working...');
      // Ending the newest wait brings back the text of the older one. A second call of the same
      // end answers false, as its wait is already gone.
      expect(endSecond()).toBe(true);
      expect(shown()).toBe('Fetching');
      expect(endSecond()).toBe(false);
      expect(endFirst()).toBe(true);
      expect(shown()).toBeUndefined();
    });

    it('holds the back key above all popups', () => {
      const register = vi.fn();
      messages.showOverlay('FETCHING_DATA');
      // Ionic sends this event on the back key and runs the registered handler with the highest
      // priority. The overlay registers one that does nothing, so the key goes no further to the
      // popups.
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      expect(register.mock.calls[0]![0]).toBeGreaterThan(101);
    });
  });

  describe('an attempt', () => {
    const overlay = () => document.querySelector('app-busy-overlay');
    // Starts an attempt and gives its outcome with the texts of its popups. The spy checks that
    // the overlay is gone before a popup opens; if it isn't, the attempt rejects and the test
    // fails. Its promise never settles, so an attempt that waited for its popup would hang.
    const tried = (work: () => Promise<unknown>, failure?: TextKey) => {
      const showPopup = vi.spyOn(messages, 'showPopup').mockImplementation(() => {
        expect(overlay()).toBeNull();
        return new Promise(() => undefined);
      });
      const outcome = messages.attempt('FETCHING_DATA', work, failure);
      expect(overlay()).not.toBeNull();
      return { outcome, popups: () => showPopup.mock.calls.map(([{ body }]) => body) };
    };

    it('gives the result, also where there is none', async () => {
      // The record sets work that succeeds without a value apart from work that fails, which gives
      // plain undefined.
      expect(await tried(async () => 7).outcome).toEqual({ result: 7 });
      expect(await tried(async () => undefined).outcome).toEqual({ result: undefined });
      expect(overlay()).toBeNull();
    });

    // Each row has the title, the error, the caller's failure text and the expected popups. The
    // text of a `Refused` wins over the caller's.
    it.each<[string, unknown, TextKey | undefined, unknown[]]>([
      ['that fails says so', new RequestFailed(500, ''), undefined, ['ERROR']],
      ['that fails has its own words', new RequestFailed(500, ''), 'CANNOT_FETCH_ERROR', ['CANNOT_FETCH_ERROR']],
      [
        'that a rule forbids says why',
        new Refused('ADD_AP', { name: 'Lobby' }),
        'CANNOT_FETCH_ERROR',
        [{ key: 'ADD_AP', values: { name: 'Lobby' } }],
      ],
      ['says nothing of an ended session', new SessionEnded(), undefined, []],
    ])('%s', async (_, error, failure, expected) => {
      const { outcome, popups } = tried(() => Promise.reject(error), failure);
      expect(await outcome).toBeUndefined();
      expect(popups()).toEqual(expected);
      expect(overlay()).toBeNull();
    });

    it('offers to load the page anew where a file of the app is missing at the next tap, too', async () => {
      const tap = () => messages.attempt('LOADING', () => loadFile(() => Promise.reject(new TypeError())));
      // Both taps must use the same service, as it remembers that a file was missing: the first
      // tap gets the plain message, the second the offer to reload.
      for (const [text, names] of [
        ['CONNECTION_ERROR', ['OK']],
        ['PART_NOT_LOADED', ['CANCEL', 'TRY_AGAIN']],
      ] as const) {
        await tap();
        await waitFor(() => expect(buttons().map(({ textContent }) => textContent.trim())).toEqual(names));
        expect(popups()[0]!.querySelector('.popup-text')!.textContent).toBe(text);
        // The first button is "OK" in one round and "CANCEL" in the other, so the test page is
        // never reloaded.
        button(names[0]).click();
        await waitFor(() => expect(popups()).toHaveLength(0));
      }
    });

    it('tells how far it is, and nothing once the session has ended', async () => {
      const start = vi.spyOn(BusyOverlay.prototype, 'start');
      await messages.attempt('FETCHING_DATA', async (tell) => {
        tell('ADDING_GUEST');
        messages.hideOverlay();
        // The wait is no longer in the service's set, so a new text finds nothing to draw and must
        // not bring the overlay back.
        tell('ERROR');
        expect(overlay()).toBeNull();
      });
      expect(start.mock.calls).toEqual([['FETCHING_DATA'], ['ADDING_GUEST']]);
    });

    it('has no consequence once the session has ended, and leaves the next overlay alone', async () => {
      // Work that succeeds and work that fails must both end in silence. Hiding the overlay
      // removes the attempt's wait, so its end answers false, and the sign-in's overlay, which is
      // another wait, stays up.
      for (const end of [Promise.resolve(), Promise.reject(new RequestFailed(0, ''))]) {
        const { outcome, popups } = tried(() => end);
        messages.hideOverlay();
        const endSignIn = messages.showOverlay('FETCHING_DATA');
        expect(await outcome).toBeUndefined();
        expect(popups()).toEqual([]);
        expect(overlay()).not.toBeNull();
        endSignIn();
      }
    });
  });

  /** The result comes in a record, so that waiting for the popup isn't waiting for its end. */
  async function open(options: PopupOptions<unknown>): Promise<{ result: Promise<unknown> }> {
    const result = messages.showPopup(options);
    await waitFor(() => expect(buttons()).not.toHaveLength(0));
    return { result };
  }

  // Functions rather than values, as modals come and go during a test.
  const popups = () => [...document.querySelectorAll('ion-modal')];
  const buttons = () => [...document.querySelectorAll<HTMLIonButtonElement>('ion-modal ion-button')];
  // Takes the first match in document order. Where none matches it gives undefined in spite of the
  // `!`, and the click on it throws.
  const button = (text: string) => buttons().find((candidate) => candidate.textContent.trim() === text)!;
});
