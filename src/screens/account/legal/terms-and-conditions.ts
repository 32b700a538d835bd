import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import type { Clickable } from '../../../reference/clickable';

const CONSENT = 'privacy-policy-and-toc-agreement-master';

@Component({
  selector: 'app-terms-and-conditions',
  imports: [IonContent, TranslatePipe],
  templateUrl: './terms-and-conditions.html',
  styleUrl: './legal-text.css',
})
export class TermsAndConditionsController extends State implements Clickable {
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('TERMS_AND_CONDITIONS_WITHOUT_SYMBOL');
  }

  /** Whoever reads this before consenting stays in that flow. */
  click(stateName: string): void {
    this.transition.stateGo(this.view.stateName.includes(CONSENT) ? stateName.replace('app', CONSENT) : stateName);
  }
}
