import { DOCUMENT, inject } from '@angular/core';

/** The browser in which the user reads all other pages, outside the app. */
export abstract class SystemBrowser {
  /** Rejects when nothing can open the address. */
  abstract open(url: string): Promise<void>;
}

/** In a browser this is a new window, which can't reach back into the app. */
export class NewWindow extends SystemBrowser {
  private readonly window = inject(DOCUMENT).defaultView;

  async open(url: string): Promise<void> {
    this.window?.open(url, '_blank', 'noopener');
  }
}
