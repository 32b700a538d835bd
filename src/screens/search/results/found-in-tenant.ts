/*
 * Lists the venues or the AP groups that the finder gives for a text, without a request and so
 * without a loading or failed state. The kind chooses the finder's method, and a tap on a row
 * calls that row's own open.
 */
import { Component, inject, input } from '@angular/core';
import { fromTree } from '../../../tenant/from-tree';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { Finder, rowsOf } from './finder';
import { FoundCell } from './found-cell';

/** All venues or all AP groups that have the text: the tenant in memory knows them. */
@Component({
  selector: 'app-found-in-tenant',
  imports: [FoundCell, ListCardViewController, ListRow],
  template: `
    <app-list-card-view
      emptyListIcon="search"
      emptyListMessage="NO_MATCHING_RESULTS"
      [headerName]="kind() === 'venues' ? 'VENUES' : undefined"
      [items]="rows()"
      [totalNumberOfItems]="rows().length"
      (customCellClickEvent)="$event.open()"
    >
      <app-found-cell *appListRow="let row of rows()" [found]="row" [text]="text()" />
    </app-list-card-view>
  `,
})
export class FoundInTenant {
  readonly text = input.required<string>();
  readonly kind = input.required<'apGroups' | 'venues'>();

  private readonly finder = inject(Finder);
  protected readonly rows = fromTree(() => {
    // The finder's total is left aside: the list counts the rows themselves, so the number shown
    // and the rows drawn can't differ.
    const { items } =
      this.kind() === 'venues' ? this.finder.findVenues(this.text()) : this.finder.findApGroups(this.text());
    return rowsOf(items);
  });
}
