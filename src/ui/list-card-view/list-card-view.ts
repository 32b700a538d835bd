import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';
import { EmptyState } from '../empty-state/empty-state';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { Loading } from '../loading/loading';
import { NextRows } from '../next-rows/next-rows';
import { ListRow } from './list-row';

/**
 * A list as a card: waiting, rows, "there are none", or "this could not be loaded". What stands in it is drawn for each row:
 * `<app-venue-network-ap-cell *appListRow="let venue of venues()" [venue]="venue" />`. Without such rows its content takes their
 * place, in cards of its own.
 */
@Component({
  selector: 'app-list-card-view',
  imports: [EmptyState, FailedState, FormMessage, Loading, NextRows, NgTemplateOutlet, TranslatePipe],
  templateUrl: './list-card-view.html',
  styleUrl: './list-card-view.css',
  host: { '[class.card]': '!hasNoCard()', style: 'display: block' },
})
export class ListCardViewController<Item> {
  readonly items = input.required<readonly Item[]>();
  /** Also of those that aren't among the rows. Undefined while nobody knows. */
  readonly totalNumberOfItems = input.required<number | undefined>();
  /** Takes the total as "count". Without it the card has no heading. */
  readonly headerName = input<TextKey>();
  /** Stands behind the heading, and behind the text of an empty list. */
  readonly headerLinkTemplate = input<TemplateRef<unknown>>();
  readonly emptyListMessage = input.required<TextKey>();
  /** Given where the list is all that the screen shows: then there is no card around the other three faces. */
  readonly emptyListIcon = input<string>();
  readonly refreshing = input(false);
  /** Says so in the place of missing rows, else above them. */
  readonly hasFailed = input(false);
  /** Whether all can be seen elsewhere: that is offered when there are more than five. */
  readonly enableSeeAllBtn = input(false, { transform: booleanAttribute });
  readonly seeAllText = input<TextKey>('SEE_ALL');
  readonly seeAll = output();
  /** False where rows have links of their own, and nothing else in them can be tapped. */
  readonly hasRowTaps = input(true);
  /** A row was tapped. */
  readonly customCellClickEvent = output<Item>();

  protected readonly row = contentChild(ListRow, { read: TemplateRef });

  protected hasNoCard(): boolean {
    const isState = this.refreshing() || this.items().length === 0;
    return !this.row() || (this.emptyListIcon() !== undefined && isState);
  }
}
