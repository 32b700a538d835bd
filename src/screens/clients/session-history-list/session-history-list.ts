/*
 * Shows the sessions of the client whose id is in the view's parameters: the id is handed on to
 * the nested component, which does the rest, and the class itself adds only the header's title.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { State } from '../../../navigation/state';
import { SessionsOfClient } from '../../../ui/sessions-of-client/sessions-of-client';

/** All sessions of a client that the service still tells. */
@Component({
  selector: 'app-session-history-list',
  imports: [IonContent, SessionsOfClient],
  template: `
    <ion-content role="none">
      <app-sessions-of-client [clientId]="view.stateParams.clientId" />
    </ion-content>
  `,
})
export class SessionHistoryListController extends State<'app.session-history-list'> {
  constructor() {
    super();
    this.setHeaderTitle('SESSION_HISTORY_WITHOUT_NUMBERS');
  }
}
