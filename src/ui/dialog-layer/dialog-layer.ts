import { Directive, ElementRef, inject } from '@angular/core';
import type { BackButtonEvent } from '@ionic/angular';
import { ignoreTaps } from '../ignore-taps-below/ignore-taps-below';

const BACK_KEY_PRIORITY = 99; // below Ionic's popups (100), above the way back

/**
 * A layer over the screen, such as a menu: the back key closes it, a tap beside it, and a popup that wants to be seen. Unlike
 * Ionic's own menus it takes taps from the moment that it opens.
 */
@Directive({
  selector: 'dialog[appDialogLayer]',
  exportAs: 'dialogLayer',
  host: {
    '(click)': 'closeFromBeside($event)',
    '(document:ionBackButton)': 'closeByBackKey($event)',
    '(document:ionModalWillPresent)': 'close()',
    '(window:startfailed)': 'close()',
  },
})
export class DialogLayer {
  private readonly dialog = inject<ElementRef<HTMLDialogElement>>(ElementRef).nativeElement;

  open(): void {
    this.dialog.showModal();
    this.dialog.scrollTop = 0;
  }

  close(): void {
    if (!this.dialog.open) return;
    this.dialog.close();
    // The second of the two fast taps that have closed it isn't for what lies below.
    const allScreens = this.dialog.closest('ion-app > app-view-slot');
    if (allScreens) ignoreTaps(allScreens);
  }

  /** What lies beside it counts as the dialog itself. */
  protected closeFromBeside({ target }: Event): void {
    if (target === this.dialog) this.close();
  }

  protected closeByBackKey(event: Event): void {
    if (this.dialog.open) (event as BackButtonEvent).detail.register(BACK_KEY_PRIORITY, () => this.close());
  }
}
