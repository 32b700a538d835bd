/*
 * Looks for a text in several kinds at once, or just among the clients of one list where a scope
 * is given. Venues and networks come straight from the finder, whereas APs and clients are asked
 * of the service when the component starts and are kept in a signal. Both meet in allKinds, and a
 * kind with nothing in it gets no card. After a failure the venues and networks that were found
 * still show, with the button that asks again below them.
 */
import { Component, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { LatestRequest } from '../../../reference/latest-request';
import { fromTree } from '../../../tenant/from-tree';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { FailedState } from '../../../ui/failed-state/failed-state';
import { Loading } from '../../../ui/loading/loading';
import { Finder, type SearchedClients } from './finder';
import type { FoundKind } from './found';
import { FoundCard } from './found-card';

/** What there is of everything: a card for each kind. Or of a list's clients alone. */
@Component({
  selector: 'app-found-everywhere',
  imports: [EmptyState, FailedState, FoundCard, Loading, TranslatePipe],
  template: `
    @if (request.isRunning) {
      <app-loading />
    } @else {
      @for (kind of kinds(); track kind.header) {
        <app-found-card [kind]="kind" [text]="text()" />
      } @empty {
        @if (request.hasFailed) {
          <app-failed-state text="CANNOT_LOAD_RESULTS" />
        } @else {
          <app-empty-state icon="search" text="NO_MATCHING_RESULTS" />
        }
      }
      @if (request.hasFailed) {
        <button type="button" class="link try-again" (click)="ask()">{{ 'TRY_AGAIN' | translate }}</button>
      }
    }
  `,
})
export class FoundEverywhere implements OnInit {
  readonly text = input.required<string>();
  readonly clientsOf = input<SearchedClients>();

  protected readonly request = new LatestRequest();
  /** In the order of their cards. */
  protected readonly kinds = fromTree(() => this.allKinds().filter(({ total }) => total > 0));
  private readonly destroyRef = inject(DestroyRef);
  private readonly finder = inject(Finder);
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);
  private readonly view = inject(View);
  /** What only the service knows: APs, and clients. */
  private readonly answers = signal<{ aps: FoundKind[]; clients: FoundKind[] }>({ aps: [], clients: [] });

  ngOnInit(): void {
    this.ask();
  }

  protected ask(): void {
    const text = this.text();
    const scope = this.clientsOf();
    // The inner groups keep their places: without a scope this gives [[aps], [connected,
    // historical]], with one it gives [[], [connected, historical]]. If one request fails the
    // whole fails, so half an answer doesn't reach the signal.
    const answers = Promise.all([
      Promise.all(scope ? [] : [this.finder.findAps(text)]),
      Promise.all([this.finder.findConnectedClients(text, scope), this.finder.findHistoricalClients(text, scope)]),
    ]);
    const show = ([aps, clients]: Awaited<typeof answers>) => this.answers.set({ aps, clients });
    void this.request.follow(answers, show, () => this.tellFailure());
  }

  private allKinds(): FoundKind[] {
    const { aps, clients } = this.answers();
    // With a scope, venues and networks aren't even looked for.
    if (this.clientsOf()) return clients;
    return [this.finder.findVenues(this.text()), ...aps, this.finder.findNetworks(this.text()), ...clients];
  }

  /** Unless the user has left the search, or has changed its text. */
  private tellFailure(): void {
    // The request may end after this component is gone, or while it lives on under another screen,
    // so both are tested.
    if (this.destroyRef.destroyed || this.transition.currentView() !== this.view) return;
    // Closing comes first, or it would take away the popup shown next.
    this.messages.closeAllPopups();
    void this.messages.showPopup({ title: 'ERROR_TEXT', body: 'CANNOT_LOAD_RESULTS' });
  }
}
