/*
 * Shows the first rows of one kind of finding and opens a modal with all of them. The rows come
 * from calling the findings in kind, and the short list is cut from that result. From the modal, a
 * row is opened only after the modal has closed.
 */
import { Component, computed, inject, input, type TemplateRef, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalViewService } from '../../../messages/modal-view/modal-view-service';
import { View } from '../../../navigation/view';
import { fromTree } from '../../../tenant/from-tree';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { ModalHeader } from '../../../ui/modal-header/modal-header';
import { rowsOf } from './finder';
import type { Found, FoundKind } from './found';
import { FoundCell } from './found-cell';
import { FoundPages } from './found-pages';

const FIRST_ROWS = 5;

/** The first of one kind that were found, and a way to all of them. */
@Component({
  selector: 'app-found-card',
  imports: [FoundCell, FoundPages, IonContent, ListCardViewController, ListRow, ModalHeader],
  templateUrl: './found-card.html',
})
export class FoundCard {
  readonly kind = input.required<FoundKind>();
  readonly text = input.required<string>();

  /**
   * Covers only the items that came with the kind; for kinds that are read in pages this is the
   * first page, not everything that was found.
   */
  protected readonly all = fromTree(() => rowsOf(this.kind().items));
  /**
   * Cut after the missing rows are dropped, so a gap among the first five findings is filled by
   * the next one.
   */
  protected readonly first = computed(() => this.all().slice(0, FIRST_ROWS));
  /**
   * Counts by the total of the search and not by the rows at hand: 20 rows of 83 findings are
   * titled with 83.
   */
  protected readonly titleOfAll = computed(() => {
    const { header, total } = this.kind();
    return { key: header, values: { count: total } };
  });
  private readonly modals = inject(ModalViewService);
  private readonly view = inject(View);
  private readonly viewOfAll = viewChild.required<TemplateRef<unknown>>('viewOfAll');

  protected showAll(): void {
    // They are read from the first one on.
    this.view.kept = {};
    void this.modals.showModal(this.viewOfAll(), this.titleOfAll());
  }

  /**
   * Waits for the modal to close, so that the next screen doesn't open underneath it.
   */
  protected async openFromAll({ open }: Found): Promise<void> {
    await this.modals.closeModal();
    open();
  }
}
