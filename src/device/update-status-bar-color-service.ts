import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PhoneBridge } from './phone-bridge';
import { StatusBar } from './status-bar';

/** Gives the phone's status bar the colour of the header on screen. */
@Injectable({ providedIn: 'root' })
export class UpdateStatusBarColorService {
  private readonly document = inject(DOCUMENT);
  private readonly phone = inject(PhoneBridge);
  private readonly statusBar = inject(StatusBar);

  updateStatusBarColor(isModalView = false): void {
    if (!this.phone.isPresent) return;
    const place = isModalView ? 'ion-modal:not(.overlay-hidden)' : 'app-view-slot';
    // Pages that are kept, or just leaving, have theirs, too.
    const isOfOtherPage = '.ion-page[hidden] *, .ion-page[inert] *';
    const toolbar = this.document.querySelector(`${place} ion-header ion-toolbar:not(${isOfOtherPage})`);
    if (toolbar) {
      const ground = toolbar.shadowRoot?.querySelector('.toolbar-background') ?? toolbar;
      const { color, hasLightText } = statusBarLook(getComputedStyle(ground).backgroundColor);
      this.statusBar.show(color, hasLightText);
    } else if (!isModalView) {
      // The sign-in page has no header: it is dark at its top.
      this.statusBar.show(getComputedStyle(this.document.documentElement).getPropertyValue('--vc-bar'), true);
    }
  }
}

/** From "rgb(r, g, b)". Dark grounds get light text. */
export function statusBarLook(background: string): { color: string; hasLightText: boolean } {
  const [red = 0, green = 0, blue = 0] = (background.match(/\d+/g) ?? []).map(Number);
  const color = `#${[red, green, blue].map((part) => part.toString(16).padStart(2, '0')).join('')}`;
  return { color, hasLightText: 0.299 * red + 0.587 * green + 0.114 * blue < 128 };
}
