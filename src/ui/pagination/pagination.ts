import { Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';

export interface PageRequest {
  /** From 1. */
  currentPage: number;
  itemsPerPage: number;
}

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
  /** Stays until the next one has come: the list tells it. */
  readonly currentPage = input(1);
  readonly itemsPerPage = input(50);
  /** Told when a page isn't asked for because of that. Without it there is no such limit. */
  readonly maxNumberHandler = input<() => void>();
  readonly requestCallback = output<PageRequest>();

  private readonly numberOfPages = computed(() => Math.ceil(this.totalOfItems() / this.itemsPerPage()));
  protected readonly isFirst = computed(() => this.totalOfItems() === 0 || this.currentPage() <= 1);
  protected readonly isLast = computed(() => this.currentPage() >= this.numberOfPages());
  protected readonly numberOfNextItems = computed(() => {
    const itemsLeft = this.totalOfItems() - this.currentPage() * this.itemsPerPage();
    return this.isLast() ? this.itemsPerPage() : Math.min(this.itemsPerPage(), itemsLeft);
  });

  protected first(): void {
    this.request(1);
  }

  protected previous(): void {
    this.request(this.currentPage() - 1);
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
    else this.request(page);
  }

  private request(currentPage: number): void {
    this.requestCallback.emit({ currentPage, itemsPerPage: this.itemsPerPage() });
  }
}
