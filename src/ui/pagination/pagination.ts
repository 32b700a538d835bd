import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';

/** The service refuses pages that reach up to here. */
export const MAX_NUMBER_OF_ALLOWED_ITEMS = 10_000;

/** The pager of a list that the service gives page by page. Stands below the screen's content. */
@Component({
  selector: 'app-pagination',
  imports: [IconButton, IonIcon, TranslatePipe],
  templateUrl: './pagination.html',
  styleUrl: './pagination.css',
  host: { role: 'navigation' },
})
export class PaginationController {
  readonly totalOfItems = input.required<number>();
  /** From 1. Stays until the next one has come: the list tells it. */
  readonly currentPage = input.required<number>();
  readonly itemsPerPage = input.required<number>();
  /** Told when a page isn't asked for because the service would refuse it. Without it there is no such limit. */
  readonly maxNumberHandler = input<() => void>();
  /** Tells which page is wanted. */
  readonly requestCallback = output<number>();

  private readonly numberOfPages = computed(() => Math.ceil(this.totalOfItems() / this.itemsPerPage()));
  protected readonly isFirst = computed(() => this.totalOfItems() === 0 || this.currentPage() <= 1);
  protected readonly isLast = computed(() => this.currentPage() >= this.numberOfPages());
  protected readonly numberOfNextItems = computed(() => {
    const itemsLeft = this.totalOfItems() - this.currentPage() * this.itemsPerPage();
    return this.isLast() ? this.itemsPerPage() : Math.min(this.itemsPerPage(), itemsLeft);
  });

  protected first(): void {
    this.requestCallback.emit(1);
  }

  protected previous(): void {
    this.requestCallback.emit(this.currentPage() - 1);
  }

  protected next(): void {
    this.requestWithinLimit(this.currentPage() + 1);
  }

  protected last(): void {
    this.requestWithinLimit(this.numberOfPages());
  }

  private requestWithinLimit(page: number): void {
    const tellLimit = this.maxNumberHandler();
    if (tellLimit && page * this.itemsPerPage() >= MAX_NUMBER_OF_ALLOWED_ITEMS) tellLimit();
    else this.requestCallback.emit(page);
  }
}
