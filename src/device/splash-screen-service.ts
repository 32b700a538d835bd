import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PhoneBridge } from './phone-bridge';

/** The animated splash that covers the start page until a screen is ready. Only a reload of the page brings it back. */
@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  /** How long the sign-in screen lets the splash play, in ms. */
  fadingPeriod = 3000;
  /** How long the fade lasts before the splash is gone, in ms. */
  hiddenPeriod = 500;

  private readonly bridge = inject(PhoneBridge);
  private readonly document = inject(DOCUMENT);

  /** iOS takes half a second longer to show the page under the splash. */
  showAnimatedSplashScreen(): void {
    if (this.bridge.platform !== 'ios') return;
    this.fadingPeriod = 3500;
    this.hiddenPeriod = 1000;
  }

  /** For the sign-in screen: `fadingPeriod` after the start of the page, at once where loading took longer. */
  hideSplashScreenWhenPlayed(): void {
    setTimeout(() => this.hideSplashScreen(), Math.max(0, this.fadingPeriod - performance.now()));
  }

  hideSplashScreen(): void {
    const splash = this.document.getElementById('splash-screen-container');
    splash?.classList.add('fade-out');
    setTimeout(() => splash?.classList.add('hidden'), this.hiddenPeriod);
  }

  /** Without a fade, for what the user must see now. */
  hideSplashScreenInstantly(): void {
    this.document.getElementById('splash-screen-container')?.classList.add('hidden');
  }
}
