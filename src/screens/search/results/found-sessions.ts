/*
 * Asks once, at the start, for the sessions of one client that match the text, and keeps the whole
 * answer in a signal. The list takes its rows and total from that answer, and its loading and
 * failed states from the request. A later change of the inputs asks for nothing new.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { LatestRequest } from '../../../reference/latest-request';
import { type SessionInventory, SessionInventoryModel } from '../../../reports/session-inventory-model';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { SessionCellController } from '../../../ui/session-cell/session-cell';

/** The sessions of a client whose AP has the text. */
@Component({
  selector: 'app-found-sessions',
  imports: [ListCardViewController, ListRow, SessionCellController],
  template: `
    <app-list-card-view
      emptyListIcon="search"
      emptyListMessage="NO_MATCHING_RESULTS"
      headerName="SESSION_HISTORY"
      [hasFailed]="request.hasFailed"
      [hasRowTaps]="false"
      [items]="found()?.event ?? []"
      [refreshing]="request.isRunning"
      [totalNumberOfItems]="found()?.numberOfEvents"
    >
      <app-session-cell *appListRow="let session of found()?.event ?? []" [session]="session" />
    </app-list-card-view>
  `,
})
export class FoundSessions implements OnInit {
  readonly text = input.required<string>();
  /** Its MAC address. */
  readonly clientId = input.required<string>();

  protected readonly request = new LatestRequest();
  /**
   * Undefined until an answer has come: the list then gets no rows and no total, rather than a
   * total of 0.
   */
  protected readonly found = signal<SessionInventory | undefined>(undefined);
  private readonly sessions = inject(SessionInventoryModel);

  ngOnInit(): void {
    // No handler for a failure is passed here; the list shows it by request.hasFailed.
    void this.request.follow(this.sessions.getSessionInventoryByClient(this.clientId(), this.text()), (found) =>
      this.found.set(found),
    );
  }
}
