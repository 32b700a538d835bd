import { Component, type OnDestroy } from '@angular/core';
import type { BackButtonEvent } from '@ionic/angular';
import type { Phrase, TextKey } from '../../reference/text-key';
import { InputBlock } from '../input-block';
import { TranslatePipe } from '../translate-pipe';

const MILLISECONDS_TO_SHOW = 1000;
const MILLISECONDS_TO_WAITING_TEXTS = 10_000;
const BACK_KEY_PRIORITY = 200; // above Ionic's popups (100)

/** Blocks all input, shows itself when the work takes long, and asks for patience when it takes longer. */
@Component({
  selector: 'app-busy-overlay',
  imports: [TranslatePipe],
  templateUrl: './busy-overlay.html',
  styleUrl: './busy-overlay.css',
  host: { role: 'status', '(document:ionBackButton)': 'holdBackKey($event)' },
})
export class BusyOverlay implements OnDestroy {
  protected text!: Phrase;
  protected isShown = false;
  protected hasWaitingTexts = false;
  protected readonly waitingTexts: TextKey[] = ['WORKING', 'STILL_WORKING', 'ALMOST_THERE', 'THANKS_FOR_YOUR_PATIENCE'];
  private readonly inputBlock = new InputBlock();
  private nextStep?: ReturnType<typeof setTimeout>;

  /** Called again, it changes the text: work of many short steps shows as soon as work of one long step. */
  start(text: Phrase): void {
    this.text = text;
    if (this.isShown) this.show();
    else this.nextStep ??= setTimeout(() => this.show(), MILLISECONDS_TO_SHOW);
  }

  ngOnDestroy(): void {
    clearTimeout(this.nextStep);
    this.inputBlock.end();
    this.inputBlock.returnFocus();
  }

  protected holdBackKey(event: Event): void {
    (event as BackButtonEvent).detail.register(BACK_KEY_PRIORITY, () => undefined);
  }

  private show(): void {
    this.isShown = true;
    this.hasWaitingTexts = false;
    clearTimeout(this.nextStep);
    this.nextStep = setTimeout(() => (this.hasWaitingTexts = true), MILLISECONDS_TO_WAITING_TEXTS);
  }
}
