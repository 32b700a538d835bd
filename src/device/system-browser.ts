import { DOCUMENT, inject } from '@angular/core';

/** "_system" is the phone's own browser; the others open a browser inside the app. */
export type LinkTarget = '_self' | '_blank' | '_system';

/** Shows pages that aren't the app's own. */
export abstract class SystemBrowser {
  /** Rejects when nothing can open the address. */
  abstract open(url: string, target: LinkTarget): Promise<void>;
}

/** In a browser every target is a new window, which can't reach back into the app. */
export class NewWindow extends SystemBrowser {
  private readonly window = inject(DOCUMENT).defaultView;

  async open(url: string): Promise<void> {
    this.window?.open(url, '_blank', 'noopener');
  }
}
