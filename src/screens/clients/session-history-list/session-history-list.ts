import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { State } from '../../../navigation/state';
import { LatestRequest } from '../../../reference/latest-request';
import { type SessionInventory, SessionInventoryModel } from '../../../reports/session-inventory-model';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { SessionCellController } from '../../../ui/session-cell/session-cell';

/** What a client has done in the last 24 hours. */
@Component({
  selector: 'app-session-history-list',
  imports: [IonContent, ListCardViewController, ListRow, SessionCellController],
  template: `
    @let sessions = history()?.event ?? [];
    <ion-content role="none">
      <app-list-card-view
        emptyListIcon="vc-client"
        emptyListMessage="EMPTY_SESSION_HISTORY_LIST"
        [hasFailed]="request.hasFailed"
        [hasRowTaps]="false"
        [items]="sessions"
        [refreshing]="request.isRunning"
        [totalNumberOfItems]="history()?.numberOfEvents"
      >
        <app-session-cell *appListRow="let session of sessions" [session]="session" />
      </app-list-card-view>
    </ion-content>
  `,
})
export class SessionHistoryListController extends State<'app.session-history-list'> {
  protected readonly history = signal<SessionInventory | undefined>(undefined);
  protected readonly request = new LatestRequest();

  constructor() {
    super();
    this.setHeaderTitle('SESSION_HISTORY_WITHOUT_NUMBERS');
    const { clientId } = this.view.stateParams;
    void this.request.follow(inject(SessionInventoryModel).getSessionInventoryByClient(clientId), (history) =>
      this.history.set(history),
    );
  }
}
