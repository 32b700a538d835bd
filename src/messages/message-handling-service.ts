import { ApplicationRef, type ComponentRef, DOCUMENT, inject, Injectable, Injector, NgZone } from '@angular/core';
import { FileMissing, loadFile } from '../reference/load-file';
import { LoggerService } from '../reference/logger-service';
import { Refused } from '../reference/refused';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import type { Phrase, TextKey } from '../reference/text-key';
import { BusyOverlay } from './busy-overlay/busy-overlay';
import { InputBlock } from './input-block';
import { drawOverPage } from './over-page';
import { OpenPopup, type PopupButton, type PopupOptions } from './popup/open-popup';

/** So long the start page may take to answer. */
const PAGE_MS = 10_000;

/** Everything that the app says to the user: the busy overlay and the popups. */
@Injectable({ providedIn: 'root' })
export class MessageHandlingService {
  /** Off while the end of a session is announced: only forced popups are shown then. */
  shouldShowPopups = true;
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly logger = inject(LoggerService);
  private readonly zone = inject(NgZone);
  /** The user was told of a file that could not be loaded. */
  private hasMissedFile = false;
  private readonly openPopups: OpenPopup[] = [];
  private overlay?: ComponentRef<BusyOverlay>;
  /** What the user waits for. The overlay is up as long as there is anything, and tells the newest. */
  private readonly waits = new Set<{ text: Phrase }>();

  /**
   * Does under the busy overlay what takes its time, and tells a failure by one popup: with the text of a rule that has
   * refused, else with `failure`. Gives the result, or nothing where it failed or the session ended meanwhile:
   *
   *     if (await this.messages.attempt('CLEARING_ALARMS', () => this.alarms.clearAlarms(ids))) this.transition.goBack();
   *
   * Work of several parts may tell by another text how far it is.
   */
  async attempt<Result>(
    text: Phrase,
    work: (tell: (text: Phrase) => void) => Promise<Result>,
    failure: Phrase | ((error: unknown) => Phrase) = 'ERROR',
  ): Promise<{ result: Result } | undefined> {
    const wait = { text };
    const endWait = this.waitFor(wait);
    try {
      const result = await work((next) => {
        wait.text = next;
        this.drawOverlay();
      });
      return endWait() ? { result } : undefined;
    } catch (error) {
      // Who has taken the overlay away has told the user why.
      if (endWait() && !(error instanceof SessionEnded)) {
        this.showFailure(error, typeof failure === 'function' ? failure(error) : failure);
      }
      return undefined;
    }
  }

  /** By one popup, for who catches a failure outside of an `attempt`. */
  showFailure(error: unknown, failure: Phrase = 'ERROR'): void {
    const isRefused = error instanceof Refused;
    if (!isRefused && !(error instanceof RequestFailed)) this.logger.error(error);
    if (error instanceof FileMissing) void this.showMissingFile();
    else void this.showPopup({ body: isRefused ? { key: error.textKey, values: error.values } : failure });
  }

  /**
   * Blocks input at once. Gives what ends this wait, and leaves the overlay to others who still wait. It answers whether the
   * overlay was still up for this one.
   */
  showOverlay(text: Phrase): () => boolean {
    return this.waitFor({ text });
  }

  /** Whatever others wait for: this belongs to the ends of a sign-in and of a session. */
  hideOverlay(): void {
    this.waits.clear();
    this.drawOverlay();
  }

  /**
   * Gives what the chosen button's handler returned, or nothing when the popup was closed without a choice.
   * A popup that is kept away never completes: no needed work may wait for it.
   */
  async showPopup<Result>(options: PopupOptions<Result>): Promise<Result | undefined> {
    if (!this.shouldShowPopups && !options.forceShow) return new Promise(() => undefined);
    const popup = new OpenPopup<Result>(options);
    this.openPopups.push(popup as OpenPopup);
    // A second tap on what has opened the popup would do the same again.
    const inputBlock = new InputBlock();
    try {
      const { present } = await import('./popup/popup').catch(leaveItToStartPage);
      await present(popup as OpenPopup, inputBlock, this.injector);
      return (await popup.closed).result;
    } finally {
      inputBlock.end();
      inputBlock.returnFocus();
      this.openPopups.splice(this.openPopups.indexOf(popup as OpenPopup), 1);
    }
  }

  /** Asks whether something shall be done. A popup that is closed without an answer says no. */
  async isConfirmed(question: Omit<PopupOptions<true>, 'buttons'>, confirming: TextKey = 'OK'): Promise<boolean> {
    const buttons: PopupButton<true>[] = [{ text: 'CANCEL' }, { text: confirming, handler: () => true }];
    return (await this.showPopup({ ...question, buttons })) === true;
  }

  /** For what the user has just asked for: never kept away. */
  showBasePopup<Result>(options: PopupOptions<Result>): Promise<Result | undefined> {
    return this.showPopup({ ...options, forceShow: true });
  }

  /** Also while the popup is still on its way. */
  get hasPopup(): boolean {
    return this.openPopups.length > 0;
  }

  closeCurrentPopup(): void {
    this.openPopups.at(-1)?.close();
  }

  closeAllPopups(): void {
    for (const popup of this.openPopups) popup.close();
  }

  private waitFor(wait: { text: Phrase }): () => boolean {
    this.waits.add(wait);
    this.drawOverlay();
    return () => {
      const isTold = [...this.waits].at(-1) === wait;
      const isStillUp = this.waits.delete(wait);
      if (isTold) this.drawOverlay();
      return isStillUp;
    };
  }

  /** The next try may do. After that, older browsers need the page anew. */
  private async showMissingFile(): Promise<void> {
    if (this.hasMissedFile) {
      const isWanted = await this.isConfirmed({ body: 'PART_NOT_LOADED' }, 'TRY_AGAIN');
      if (isWanted) await this.attempt('LOADING', () => this.loadPageAnew());
    } else {
      this.hasMissedFile = true;
      await this.showPopup({ body: 'CONNECTION_ERROR' });
    }
  }

  /** Fails while the line is still broken: the browser's own error page would take the place of the app. */
  private async loadPageAnew(): Promise<never> {
    const { location } = this.document.defaultView!;
    await loadFile(() => fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(PAGE_MS) }));
    location.reload();
    return forever();
  }

  private drawOverlay(): void {
    const wait = [...this.waits].at(-1);
    // The phone's own events come from outside the zone.
    this.zone.run(() => {
      if (wait) {
        this.overlay ??= drawOverPage(BusyOverlay, this.application);
        this.overlay.instance.start(wait.text);
      } else {
        this.overlay?.destroy();
        this.overlay = undefined;
      }
    });
  }
}

/** Without the file of the popups, the start page comes back with a text and a button that loads the page anew. */
function leaveItToStartPage(): Promise<never> {
  window.dispatchEvent(new Event('startfailed'));
  return forever();
}

/** Nothing follows any more until the page is loaded anew. */
function forever(): Promise<never> {
  return new Promise(() => undefined);
}
