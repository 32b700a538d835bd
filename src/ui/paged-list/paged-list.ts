import { booleanAttribute, Component, effect, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { FilterItem } from '../../reference/filter-item';
import type { TextKey } from '../../reference/text-key';
import { BoldText } from '../bold-text/bold-text';
import { KeepScroll } from '../keep-scroll/keep-scroll';
import { ListBar } from '../list-bar/list-bar';
import { MAX_NUMBER_OF_ALLOWED_ITEMS, PaginationController } from '../pagination/pagination';
import { PaginationService } from '../pagination/pagination-service';
import type { Pages } from './pages';

/**
 * What stands around a page of a list: above it the part that is shown and the filters, below it the pager. Its content, the
 * rows, scrolls between them.
 */
@Component({
  selector: 'app-paged-list',
  imports: [BoldText, IonContent, KeepScroll, ListBar, PaginationController, TranslatePipe],
  styleUrl: './paged-list.css',
  templateUrl: './paged-list.html',
})
export class PagedList {
  readonly pages = input.required<Pages<unknown>>();
  /** Takes the place of `SHOWING_OUT_OF` while the list is filtered. A list that has no filters has no such line. */
  readonly filteredText = input<TextKey>();
  readonly filterTap = output();
  /** Of a list that has no filters: takes the user's pick. */
  readonly sort = input<FilterItem>();
  readonly sortChange = output();
  /** The service gives only the first 10,000 items. */
  readonly isLimited = input(false, { transform: booleanAttribute });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = viewChild.required(IonContent);
  private readonly keptScroll = viewChild.required(KeepScroll);
  private readonly messages = inject(MessageHandlingService);
  private readonly pagination = inject(PaginationService);

  constructor() {
    let shown: Pick<Pages<unknown>, 'currentPage' | 'filters' | 'readFrom'> | undefined;
    effect(() => {
      const { currentPage, filters, readFrom } = this.pages();
      const isReadFromElsewhere = readFrom !== undefined && shown?.readFrom !== readFrom;
      if (shown && (shown.currentPage !== currentPage || shown.filters !== filters || isReadFromElsewhere))
        void this.scrollToRow(readFrom);
      shown = { currentPage, filters, readFrom };
    });
  }

  protected readonly handleMaxNumberOfItems = (): void => {
    const values = { maxNumber: MAX_NUMBER_OF_ALLOWED_ITEMS };
    void this.messages.showPopup({ body: { key: 'MAX_NUMBER_OF_ALLOWED_ITEMS_HANDLE', values } });
  };

  /** Other rows are read from the first one on, unless the page says otherwise. */
  private async scrollToRow(index = 0): Promise<void> {
    this.keptScroll().stopRestoring();
    const content = await this.content().getScrollElement();
    content.scrollTop = 0;
    if (index > 0) this.host.querySelectorAll('.row')[index]?.scrollIntoView();
  }

  /** The place of the page's first item among all, or that of its last. */
  protected numberOfItem(isFirst: boolean): number {
    const { currentPage, itemsPerPage, total = 0 } = this.pages();
    return this.pagination.numbersOfDisplayedItemsHeader({ currentPage, itemsPerPage, totalOfItems: total }, isFirst);
  }
}
