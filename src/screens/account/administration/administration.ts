/*
 * Shows a card with a single row that leads to the customer support screen. The row's button
 * passes its state name to click, which hands it on to the transition service. Nothing is read or
 * changed here apart from the header title, which is set during construction.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenName } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { OpeningRow } from '../../../ui/opening-row/opening-row';

/** Leads to what administrators may decide about the account. */
@Component({
  selector: 'app-administration',
  imports: [IonContent, OpeningRow, TranslatePipe],
  template: `
    <ion-content role="none">
      <div class="card">
        <div class="form-row">
          <button appOpeningRow (click)="click('app.customer-support')">{{ 'VANTEL_SUPPORT' | translate }}</button>
        </div>
      </div>
    </ion-content>
  `,
})
export class AdministrationController extends State {
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('ADMINISTRATION');
  }

  /**
   * The row names its own destination, so a further row would need no method of its own.
   */
  protected click(stateName: ScreenName): void {
    this.transition.stateGo(stateName);
  }
}
