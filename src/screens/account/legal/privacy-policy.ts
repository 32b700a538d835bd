/*
 * Displays the privacy policy from its template, with the style sheet it shares with the terms and
 * conditions, and sets the matching header title.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';

@Component({
  selector: 'app-privacy-policy',
  imports: [IonContent, TranslatePipe],
  templateUrl: './privacy-policy.html',
  styleUrl: './legal-text.css',
})
export class PrivacyPolicyController extends State {
  constructor() {
    super();
    this.setHeaderTitle('PRIVACY_POLICY');
  }
}
