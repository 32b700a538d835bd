import { inject, Injectable } from '@angular/core';
import { SystemBrowser } from '../device/system-browser';
import { LoggerService } from '../reference/logger-service';
import { MessageHandlingService } from './message-handling-service';

/** The phone takes about that long to bring its browser up. */
const OPENING_MS = 2000;

/** Opens web addresses outside the app's own page. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly browser = inject(SystemBrowser);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);

  /** Input is blocked while the phone's browser comes up. */
  async openLink(url: string): Promise<void> {
    const endWait = this.messages.showOverlay('OPENING_LINK');
    const release = setTimeout(endWait, OPENING_MS);
    try {
      assertWebAddress(url);
      await this.browser.open(url);
    } catch (error) {
      clearTimeout(release);
      this.logger.error(`Error executing browser: ${error}`);
      endWait();
      await this.messages.showPopup({ body: 'ERROR_OPENING_BROWSER' });
    }
  }
}

/** Addresses come from the network's settings too: "javascript:" would run inside the app's page. */
function assertWebAddress(url: string): void {
  const { protocol } = new URL(url);
  if (!['http:', 'https:'].includes(protocol)) throw new Error(`${protocol} is no web address`);
}
