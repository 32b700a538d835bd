import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { EventProperties } from '../../../rules/events/event-properties';
import { fromTree } from '../../../tenant/from-tree';
import { EntityLinks } from '../../../ui/entity-links/entity-links';
import { TableTextCardviewController } from '../../../ui/table-text-cardview/table-text-cardview';

/** An event of the log, with links to the AP and the network that it names. */
@Component({
  selector: 'app-event-details',
  imports: [IonContent, TableTextCardviewController],
  template: `
    <ion-content role="none">
      @if (event()) {
        <app-table-text-cardview title="EVENT_DETAILS" [tableData]="tableData()" />
      }
    </ion-content>
  `,
  styles: ':host { display: contents; }',
})
export class EventDetailsController extends State<'app.event-details'> {
  private readonly links = inject(EntityLinks);
  private readonly properties = inject(EventProperties);
  /** It is handed over: who comes by the address alone has none. */
  protected readonly event = entityOfScreen(() => this.view.stateParams.event);
  protected readonly tableData = fromTree(() => {
    const event = this.event();
    return event ? this.properties.rowsOf(event, this.links) : [];
  });

  constructor() {
    super();
    this.setHeaderTitle('EVENT');
  }
}
