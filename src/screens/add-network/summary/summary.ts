import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { InAppBrowserService } from '../../../messages/in-app-browser-service';
import { State } from '../../../navigation/state';
import { summaryRows } from '../../../rules/add-network/summary-rows';
import { fromTree } from '../../../tenant/from-tree';
import { ValueRows } from '../../../ui/value-rows/value-rows';
import { AddNetworkController } from '../add-network';

/** The last look at a new network before it is made. */
@Component({
  selector: 'app-add-network-summary',
  imports: [IonButton, IonContent, TranslatePipe, ValueRows],
  templateUrl: './summary.html',
})
export class AddNetworkSummaryController extends State {
  protected readonly wizard = inject(AddNetworkController);
  private readonly browser = inject(InAppBrowserService);
  /** Whoever wants to change something goes back, and sees a new summary. */
  protected readonly tableData = summaryRows(this.wizard.draft, (url) => void this.browser.openLink(url));

  protected readonly chosenVenues = fromTree(() => this.wizard.venues.chosen());
}
