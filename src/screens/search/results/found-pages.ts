/*
 * Shows findings that come page by page through a function given by the parent. Pages holds what
 * has been loaded, with its total and its loading and failed states, and rowsOf makes rows of it
 * for the list. A tap is handed on to the parent, which decides what to do with the row.
 */
import { Component, input, type OnInit, output } from '@angular/core';
import { ListFilters } from '../../../rules/sort-and-filter/list-filters';
import { fromTree } from '../../../tenant/from-tree';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { PagedList } from '../../../ui/paged-list/paged-list';
import { Pages } from '../../../ui/paged-list/pages';
import { rowsOf } from './finder';
import type { Finding, Found, FoundPage } from './found';
import { FoundCell } from './found-cell';

const ITEMS_PER_PAGE = 20;

/** What was found, as the service gives it page by page. */
@Component({
  selector: 'app-found-pages',
  imports: [FoundCell, ListCardViewController, ListRow, PagedList],
  styles: ':host { display: contents; }',
  template: `
    <app-paged-list [pages]="pages">
      <app-list-card-view
        emptyListIcon="search"
        emptyListMessage="NO_MATCHING_RESULTS"
        [hasFailed]="pages.hasFailed"
        [items]="rows()"
        [refreshing]="pages.isFirstLoading"
        [totalNumberOfItems]="pages.total"
        (customCellClickEvent)="rowTap.emit($event)"
      >
        <app-found-cell *appListRow="let row of rows()" [found]="row" [text]="text()" />
      </app-list-card-view>
    </app-paged-list>
  `,
})
export class FoundPages implements OnInit {
  readonly text = input.required<string>();
  readonly fetch = input.required<(page: number) => Promise<FoundPage>>();
  /** Where it has come already. */
  readonly firstPage = input<FoundPage>();
  readonly rowTap = output<Found>();

  /**
   * The function is read when a page is wanted, not here: a required input has no value yet while
   * the fields are set up, and reading it would throw.
   */
  protected readonly pages = new Pages<Finding>(ITEMS_PER_PAGE, new ListFilters({}, {}), (page) => this.fetch()(page));
  protected readonly rows = fromTree(() => rowsOf(this.pages.items()));

  ngOnInit(): void {
    // A first page that the parent already has is used as it is, which saves asking for it again.
    const firstPage = this.firstPage();
    if (firstPage) this.pages.startWith(firstPage);
    else this.pages.open();
  }
}
