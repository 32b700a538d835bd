import { Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { TextKey } from '../../reference/text-key';
import type { ListFilters } from '../../rules/sort-and-filter/list-filters';
import { BoldText } from '../bold-text/bold-text';
import { KeepScroll } from '../keep-scroll/keep-scroll';
import { ListBar } from '../list-bar/list-bar';
import { PaginationController } from '../pagination/pagination';
import { PaginationService } from '../pagination/pagination-service';
import type { Pages } from './pages';

/**
 * What stands around a page of a list: above it the part that is shown and the filters, below it the pager. Its content, the
 * rows, scrolls between them.
 */
@Component({
  selector: 'app-paged-list',
  imports: [BoldText, IonContent, KeepScroll, ListBar, PaginationController],
  styles: ':host { display: contents; }',
  templateUrl: './paged-list.html',
})
export class PagedList {
  readonly pages = input.required<Pages<unknown>>();
  readonly filters = input.required<ListFilters>();
  /** Takes the place of `SHOWING_OUT_OF` while the list is filtered. */
  readonly filteredText = input.required<TextKey>();
  readonly filterTap = output();
  private readonly pagination = inject(PaginationService);

  /** The place of the page's first item among all, or that of its last. */
  protected numberOfItem(isFirst: boolean): number {
    const { currentPage, itemsPerPage, total = 0 } = this.pages();
    return this.pagination.numbersOfDisplayedItemsHeader({ currentPage, itemsPerPage, totalOfItems: total }, isFirst);
  }
}
