import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '../../messages/translate-pipe';
import { State } from '../../navigation/state';

/** Stands in the place of a screen that is still to come, and says so. */
@Component({
  selector: 'app-screen-not-built',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <div class="state">
        <h1>{{ 'SCREEN_NOT_BUILT' | translate }}</h1>
        <p>{{ view.stateName }}</p>
      </div>
    </ion-content>
  `,
})
export class ScreenNotBuilt extends State {
  /** "app.add-network.choose-name-type" is titled "Choose name type". */
  entered(): void {
    const words = this.view.stateName
      .split('.')
      .at(-1)!
      .replace(/[-_]|(?=[A-Z][a-z])/g, ' ')
      .toLowerCase();
    this.setHeaderTitle(words.charAt(0).toUpperCase() + words.slice(1));
  }
}
