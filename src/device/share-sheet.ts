import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PhoneShareSheet } from './phone/phone-share-sheet';
import { phoneOrBrowser } from './phone-or-browser';

/** Hands a text to another app, which the user chooses. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneShareSheet, BrowserShareSheet) })
export abstract class ShareSheet {
  /** Gives false where there is no such sheet. Whether the user has shared the text isn't told. */
  abstract open(subject: string, text: string): Promise<boolean>;
}

class BrowserShareSheet implements ShareSheet {
  private readonly navigator: Partial<Navigator> = inject(DOCUMENT).defaultView!.navigator;

  /** Browsers on phones have one, for pages that came over a safe connection. */
  async open(title: string, text: string): Promise<boolean> {
    if (!this.navigator.share) return false;
    try {
      await this.navigator.share({ title, text });
      return true;
    } catch (error) {
      return error instanceof DOMException && error.name === 'AbortError';
    }
  }
}
