/*
 * Shows one translated line of text; the line and the header title, which is set during
 * construction, come from the same text key.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';

@Component({
  selector: 'app-help-and-about',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content role="none">
      <p class="introduction">{{ 'HELP_AND_ABOUT' | translate }}</p>
    </ion-content>
  `,
})
export class HelpAndAboutController extends State {
  constructor() {
    super();
    this.setHeaderTitle('HELP_AND_ABOUT');
  }
}
