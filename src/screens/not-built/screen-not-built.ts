/*
 * Fills the place of a screen with a notice and the name of its state, and derives a readable
 * title from that name on entering.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SplashScreenService } from '../../device/splash-screen-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { ScreenPage } from '../../navigation/screen';
import { State } from '../../navigation/state';

/** Stands in the place of a screen that is still to come, and says so. */
@Component({
  selector: 'app-screen-not-built',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content role="none">
      <div class="state">
        <p>{{ 'SCREEN_NOT_BUILT' | translate }}</p>
        <small>{{ view.stateName }}</small>
      </div>
    </ion-content>
  `,
})
export class ScreenNotBuilt extends State implements ScreenPage {
  private readonly splash = inject(SplashScreenService);

  /** "app.add-network.choose-name-type" is titled "Choose name type". */
  entered(): void {
    // Takes the part after the last dot, turns hyphens and underscores into spaces and puts a
    // space before a capital that a small letter follows. "app.venueDetails" becomes "venue
    // Details" and then "Venue details".
    const words = this.view.stateName
      .split('.')
      .at(-1)!
      .replace(/[-_]|(?=[A-Z][a-z])/g, ' ')
      .toLowerCase();
    this.setHeaderTitle({ plain: words.charAt(0).toUpperCase() + words.slice(1) });
    // Otherwise the splash screen could stay above this notice when it is the first screen to be
    // entered.
    this.splash.hideSplashScreen();
  }
}
