/*
 * Asks for a client's sessions once at the start and lists them, with `request` telling the list
 * whether an answer is awaited or has failed. After a failure a button asks again; it is gone
 * while a request runs, so taps can't pile up requests. A searched text narrows the request and
 * also changes the header and the message of an empty list.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { LatestRequest } from '../../reference/latest-request';
import { type SessionInventory, SessionInventoryModel } from '../../reports/session-inventory-model';
import { ListCardViewController } from '../list-card-view/list-card-view';
import { ListRow } from '../list-card-view/list-row';
import { SessionCellController } from '../session-cell/session-cell';

/** What a client has done in the last 24 hours: all that a screen shows. */
@Component({
  selector: 'app-sessions-of-client',
  imports: [ListCardViewController, ListRow, SessionCellController, TranslatePipe],
  template: `
    @let sessions = history()?.event ?? [];
    <app-list-card-view
      [emptyListIcon]="searchedText() ? 'search' : 'vc-client'"
      [emptyListMessage]="searchedText() ? 'NO_MATCHING_RESULTS' : 'EMPTY_SESSION_HISTORY_LIST'"
      [hasFailed]="request.hasFailed"
      [hasRowTaps]="false"
      [headerName]="searchedText() ? 'SESSION_HISTORY' : undefined"
      [items]="sessions"
      [refreshing]="request.isRunning"
      [totalNumberOfItems]="history()?.numberOfEvents"
    >
      <app-session-cell *appListRow="let session of sessions" [session]="session" />
    </app-list-card-view>
    @if (request.hasFailed && !request.isRunning) {
      <button type="button" class="link try-again" (click)="ask()">{{ 'TRY_AGAIN' | translate }}</button>
    }
  `,
})
export class SessionsOfClient implements OnInit {
  /** Its MAC address. */
  readonly clientId = input.required<string>();
  /** Given where only the sessions are shown whose AP has it. */
  readonly searchedText = input('');

  /**
   * Undefined until an answer is there; the template then takes an empty list and no total.
   */
  protected readonly history = signal<SessionInventory | undefined>(undefined);
  protected readonly request = new LatestRequest();
  private readonly sessions = inject(SessionInventoryModel);

  /**
   * Required inputs can't be read in the constructor yet. This runs once, so a later change of
   * client or searched text asks for nothing by itself.
   */
  ngOnInit(): void {
    this.ask();
  }

  protected ask(): void {
    const history = this.sessions.getSessionInventoryByClient(this.clientId(), this.searchedText());
    // A signal's `set` needs no `this` and can be handed over as it is.
    void this.request.follow(history, this.history.set);
  }
}
