import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import type { Clickable } from '../../../reference/clickable';

/** Leads to what administrators may decide about the account. */
@Component({
  selector: 'app-administration',
  imports: [IonContent, TranslatePipe],
  template: `
    <ion-content>
      <div class="card">
        <div class="form-row">
          <button type="button" class="form-row-main" (click)="click('app.customer-support')">
            {{ 'VANTEL_SUPPORT' | translate }}
          </button>
        </div>
      </div>
    </ion-content>
  `,
})
export class AdministrationController extends State implements Clickable {
  private readonly transition = inject(TransitionService);

  constructor() {
    super();
    this.setHeaderTitle('ADMINISTRATION');
  }

  click(stateName: string): void {
    this.transition.stateGo(stateName);
  }
}
