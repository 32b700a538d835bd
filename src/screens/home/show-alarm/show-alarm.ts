import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AdministratorModel } from '../../../models/administrator-model';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { AlarmList } from '../../../ui/alarm-list/alarm-list';

/** All alarms of the tenant, of a venue or of an AP. */
@Component({
  selector: 'app-show-alarm',
  imports: [AlarmList, IonContent],
  template: `
    <ion-content role="none">
      <app-alarm-list
        maxNumberShown="999"
        [shouldShowClearAllBtn]="shouldShowClearAllBtn"
        [apId]="params.apId"
        [venueId]="params.venueId"
      />
    </ion-content>
  `,
})
export class AlarmListController extends State<'app.show-alarm'> implements ScreenPage {
  protected readonly params = this.view.stateParams;
  protected readonly shouldShowClearAllBtn = !inject(AdministratorModel).isReadOnlyMode();
  private readonly list = viewChild(AlarmList);
  private wasShown = false;

  constructor() {
    super();
    this.setHeaderTitle('ALARMS');
  }

  /** The screen comes back as it was left, with the alarms of now. At first the list asks by itself. */
  entered(): void {
    if (this.wasShown) this.list()!.begin();
    this.wasShown = true;
  }
}
