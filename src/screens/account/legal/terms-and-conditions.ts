/*
 * Displays the terms and conditions and leads on to the privacy policy. The page can be opened
 * inside the app's shell or in the consent flow, and click tells the two apart by the view's state
 * name.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';

@Component({
  selector: 'app-terms-and-conditions',
  imports: [IonContent, TranslatePipe],
  templateUrl: './terms-and-conditions.html',
  styleUrl: './legal-text.css',
})
export class TermsAndConditionsController extends State {
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('TERMS_AND_CONDITIONS_WITHOUT_SYMBOL');
  }

  /** Whoever reads this before consenting stays in that flow. */
  protected click(stateName: 'app.privacy-policy'): void {
    // Under any name but the shell's, the argument is ignored and the consent flow's own state is
    // opened.
    const isInShell = this.view.stateName === 'app.terms-and-conditions';
    this.transition.stateGo(isInShell ? stateName : 'privacy-policy-and-toc-agreement-master.privacy-policy');
  }
}
