import { inject, Injectable } from '@angular/core';
import { type LinkTarget, SystemBrowser } from '../device/system-browser';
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

  /** With "_system" input is blocked while the phone's browser comes up; the callback is called after that. */
  async openLink(target: LinkTarget, url: string, callback?: () => void): Promise<void> {
    let release: ReturnType<typeof setTimeout> | undefined;
    let endWait: (() => void) | undefined;
    try {
      assertWebAddress(url);
      if (target === '_system') {
        endWait = this.messages.showOverlay('OPENING_LINK');
        release = setTimeout(() => {
          endWait?.();
          callback?.();
        }, OPENING_MS);
      }
      await this.browser.open(url, target);
    } catch (error) {
      clearTimeout(release);
      this.logger.error(`Error executing browser: ${error}`);
      endWait?.();
      await this.messages.showPopup({ body: 'ERROR_OPENING_BROWSER' });
    }
  }
}

/** Addresses come from the network's settings too: "javascript:" would run inside the app's page. */
function assertWebAddress(url: string): void {
  const { protocol } = new URL(url);
  if (!['http:', 'https:'].includes(protocol)) throw new Error(`${protocol} is no web address`);
}
