import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  NgZone,
} from '@angular/core';
import type { Phrase } from '../reference/text-key';
import { BusyOverlay } from './busy-overlay/busy-overlay';
import { InputBlock } from './input-block';
import { OpenPopup, type PopupOptions } from './popup/open-popup';

/** Everything that the app says to the user: the busy overlay and the popups. */
@Injectable({ providedIn: 'root' })
export class MessageHandlingService {
  /** Off while the end of a session is announced: only forced popups are shown then. */
  shouldShowPopups = true;
  private readonly application = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly injector = inject(Injector);
  private readonly zone = inject(NgZone);
  private readonly openPopups: OpenPopup[] = [];
  private overlay?: ComponentRef<BusyOverlay>;

  /** Blocks input at once. Called while an overlay is up, it changes that overlay's text. */
  showOverlay(text: Phrase): void {
    // The phone's own events come from outside the zone.
    this.zone.run(() => {
      this.overlay ??= this.createOverlay();
      this.overlay.instance.start(text);
    });
  }

  hideOverlay(): void {
    this.overlay?.destroy();
    this.overlay = undefined;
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
      const { present } = await import('./popup/popup');
      await present(popup as OpenPopup, inputBlock, this.injector);
      return (await popup.closed).result;
    } finally {
      inputBlock.end();
      inputBlock.returnFocus();
      this.openPopups.splice(this.openPopups.indexOf(popup as OpenPopup), 1);
    }
  }

  /** For what the user has just asked for: never kept away. */
  showBasePopup<Result>(options: PopupOptions<Result>): Promise<Result | undefined> {
    return this.showPopup({ ...options, forceShow: true });
  }

  closeCurrentPopup(): void {
    this.openPopups.at(-1)?.close();
  }

  closeAllPopups(): void {
    for (const popup of this.openPopups) popup.close();
  }

  private createOverlay(): ComponentRef<BusyOverlay> {
    const overlay = createComponent(BusyOverlay, { environmentInjector: this.environmentInjector });
    document.body.append(overlay.location.nativeElement as HTMLElement);
    this.application.attachView(overlay.hostView);
    return overlay;
  }
}
