import { DOCUMENT, inject, Injectable } from '@angular/core';

/**
 * The browser's own history and address, kept small: two entries, 'base' and 'app', with the app always on the second.
 * When the browser comes to 'base', the user pressed its back button; that is told as the phone's back key would.
 */
@Injectable({ providedIn: 'root' })
export class AddressBar {
  private readonly document = inject(DOCUMENT);
  private readonly window = this.document.defaultView!;
  private backWasPressed = false;
  /** An address typed by hand, on its way from the entry that the browser made for it to the app's own. */
  private typedAddress?: string;

  /** Gives the address with which the page was opened: what stands behind the "#". */
  open(): string {
    const { history, location } = this.window;
    const address = location.hash.slice(1);
    if (history.state !== 'app') {
      history.replaceState('base', '');
      history.pushState('app', '');
    }
    this.window.addEventListener('popstate', () => this.followBrowser());
    return address;
  }

  write(address: string): void {
    const { history, location } = this.window;
    history.replaceState('app', '', `${location.pathname}${location.search}#${address}`);
  }

  reload(): void {
    this.window.location.reload();
  }

  /** Back to whatever the browser showed before the app. */
  leave(): void {
    this.window.history.go(-2);
  }

  private followBrowser(): void {
    const { history, location } = this.window;
    if (history.state === 'base') {
      this.backWasPressed = true;
      history.forward();
    } else if (history.state !== 'app') {
      this.typedAddress = location.hash.slice(1);
      history.back();
    } else if (this.typedAddress !== undefined) {
      this.write(this.typedAddress);
      location.reload();
    } else if (this.backWasPressed) {
      this.backWasPressed = false;
      this.document.dispatchEvent(new Event('backbutton'));
    }
  }
}
