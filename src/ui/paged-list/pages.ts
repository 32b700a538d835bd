import { DestroyRef, inject, signal } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { View } from '../../navigation/view';
import { LatestRequest } from '../../reference/latest-request';

/** The service's answer to one page. */
interface Page<Item> {
  items: readonly Item[];
  /** On all pages. */
  total: number;
}

/**
 * The pages of a list that the service gives one by one. A screen makes them as one of its fields. The number of the page stands
 * in the screen's entry of the history: who comes back finds the same page.
 */
export class Pages<Item> {
  /** Those of the page that came last. */
  readonly items = signal<readonly Item[]>([]);
  /** On all pages. Unknown before the first answer, unless the screen was told. */
  total?: number;
  private readonly destroyRef = inject(DestroyRef);
  private readonly kept = inject(View).kept as { currentPage?: number };
  private readonly messages = inject(MessageHandlingService);
  private readonly request = new LatestRequest();
  private pageOfItems = 1;
  /** The user waits for a page. */
  private isAwaited = false;

  constructor(
    readonly itemsPerPage: number,
    private readonly fetch: (page: number) => Promise<Page<Item>>,
  ) {}

  /** From 1. While a page is on its way, its number. */
  get currentPage(): number {
    return this.kept.currentPage ?? 1;
  }

  get isLoading(): boolean {
    return this.isAwaited && this.request.isRunning;
  }

  /** There is nothing to show: a page that fails later leaves the list as it was. */
  get hasFailed(): boolean {
    return this.request.hasFailed && this.items().length === 0;
  }

  show(page = this.currentPage): void {
    this.isAwaited = true;
    this.ask(page);
  }

  /** Asks anew for the page that is shown. It stays until the answer is there, and where none comes. */
  refresh(): void {
    if (this.isLoading) return;
    this.isAwaited = false;
    this.ask(this.currentPage);
  }

  private ask(page: number): void {
    this.kept.currentPage = page;
    void this.request.follow(
      this.fetch(page),
      ({ items, total }) => {
        this.total = total;
        const lastPage = Math.max(1, Math.ceil(total / this.itemsPerPage));
        // The list may have become shorter since the user left it.
        if (page > lastPage) return this.ask(lastPage);
        this.items.set(items);
        this.pageOfItems = page;
      },
      () => this.stay(),
    );
  }

  private stay(): void {
    if (!this.isAwaited || this.hasFailed || this.destroyRef.destroyed) return;
    this.kept.currentPage = this.pageOfItems;
    void this.messages.showPopup({ body: 'ERROR' });
  }
}
