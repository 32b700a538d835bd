import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PhoneClipboard } from './phone/phone-clipboard';
import { phoneOrBrowser } from './phone-or-browser';

/** What the user has copied, for all apps. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneClipboard, BrowserClipboard) })
export abstract class Clipboard {
  /** Rejects when the text isn't there. */
  abstract copy(text: string): Promise<void>;
}

class BrowserClipboard implements Clipboard {
  private readonly window = inject(DOCUMENT).defaultView!;

  /** Browsers have a clipboard only for pages that came over a safe connection. */
  async copy(text: string): Promise<void> {
    await this.window.navigator.clipboard.writeText(text);
  }
}
