import { computed, DestroyRef, inject, signal } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { LatestRequest } from '../../reference/latest-request';
import type { ListFilters } from '../../rules/sort-and-filter/list-filters';

/** The service's answer to one page. */
interface Answer<Item> {
  items: readonly Item[];
  /** On all pages. */
  total: number;
  /** Where another page than the one asked for has come. */
  page?: number;
  /** The item from which the page is to be read, by its index, where that isn't the first. */
  readFrom?: number;
}

/** Asks for the page with which a list begins, where that is for the service's answers to tell. */
export const BEGINNING = 0;

/** What the service is asked for. */
interface Question {
  /** From 1, or `BEGINNING`. */
  page: number;
  filters: ListFilters;
}

/**
 * The pages of a list that the service gives one by one. A screen makes them as one of its fields. What was answered last stands
 * in the screen's entry of the history, and on screen until the next answer takes its place as a whole: rows, numbers, filters.
 */
export class Pages<Item> {
  private readonly destroyRef = inject(DestroyRef);
  private readonly view = inject(View);
  private readonly kept = this.view.kept as { answered?: Question & Answer<Item> };
  private readonly messages = inject(MessageHandlingService);
  private readonly request = new LatestRequest();
  private readonly transition = inject(TransitionService);
  private readonly answered = signal(this.kept.answered);
  /** Those of the page that came last. */
  readonly items = computed(() => this.answered()?.items ?? []);
  /** Asked for again until there is an answer. */
  private firstQuestion!: Question;
  /** The user waits for it. */
  private awaited?: Question;

  constructor(
    readonly itemsPerPage: number,
    private chosenFilters: ListFilters,
    private readonly fetch: (page: number, filters: ListFilters) => Promise<Answer<Item>>,
    /** Of all items, where the screen was told before the first answer. */
    private readonly expectedTotal?: number,
  ) {}

  /** From 1. */
  get currentPage(): number {
    return this.answered()?.page ?? 1;
  }

  /** What the items are filtered and sorted by. */
  get filters(): ListFilters {
    return this.answered()?.filters ?? this.chosenFilters;
  }

  /** See `Answer`. */
  get readFrom(): number | undefined {
    return this.answered()?.readFrom;
  }

  /** On all pages. That there is nothing only an answer can say. */
  get total(): number | undefined {
    return this.answered()?.total ?? (this.expectedTotal || undefined);
  }

  get isLoading(): boolean {
    return this.awaited !== undefined && this.request.isRunning;
  }

  /** There is nothing to show yet. */
  get isFirstLoading(): boolean {
    return this.isLoading && !this.answered();
  }

  /** There is nothing to show: a page that fails later leaves the list as it was. */
  get hasFailed(): boolean {
    return this.request.hasFailed && !this.answered();
  }

  /**
   * Asks for the page that was left, or for the first one where other filters have been chosen since. Nobody waits for a page
   * that is out of sight, unless there is none to show yet.
   */
  open(isInSight = true): void {
    const { chosenFilters, currentPage, filters } = this;
    this.firstQuestion = filters.areSameAs(chosenFilters)
      ? { page: currentPage, filters }
      : { page: 1, filters: chosenFilters };
    if (isInSight || !this.answered()) this.askAndWait(this.firstQuestion);
    else this.ask(this.firstQuestion);
  }

  /** Asks for the `BEGINNING`, whichever page was left. */
  begin(): void {
    const { chosenFilters, filters } = this;
    this.firstQuestion = { page: BEGINNING, filters: filters.areSameAs(chosenFilters) ? filters : chosenFilters };
    this.askAndWait(this.firstQuestion);
  }

  /** With a first page that has come already. */
  startWith({ items, total }: Answer<Item>): void {
    this.keep({ page: 1, filters: this.chosenFilters, items, total });
  }

  /** Another page of what is on screen. */
  show(page: number): void {
    const { awaited, filters } = this;
    // A tap on "Next" means the page after the one in sight: that is on its way, or will be gone in a moment.
    if (this.isLoading && (this.isFirstLoading || awaited?.page === page || awaited?.filters !== filters)) return;
    // Nothing is in sight yet: a tap tries again, and skips no page.
    this.askAndWait(this.answered() ? { page, filters } : this.firstQuestion);
  }

  /** The same page of the list in another order. */
  sort(filters: ListFilters): void {
    this.chosenFilters = filters;
    this.firstQuestion = { page: this.currentPage, filters };
    this.askAndWait(this.firstQuestion);
  }

  /** Asks anew for the page that is shown. It stays until the answer is there, and where none comes. */
  refresh(): void {
    if (this.isLoading) return;
    this.awaited = undefined;
    this.ask({ page: this.currentPage, filters: this.filters });
  }

  private askAndWait(question: Question): void {
    this.awaited = question;
    this.ask(question);
  }

  private ask(question: Question): void {
    const { page, filters } = question;
    void this.request.follow(
      this.fetch(page, filters),
      (answer) => {
        // Who comes back finds what was on screen.
        if (this.destroyRef.destroyed) return;
        const lastPage = Math.max(1, Math.ceil(answer.total / this.itemsPerPage));
        // The list may have become shorter since the user left it.
        if (page > lastPage) return this.ask({ page: lastPage, filters });
        this.keep({ ...question, ...answer });
      },
      () => this.stay(),
    );
  }

  private keep(answered: Question & Answer<Item>): void {
    this.kept.answered = answered;
    this.answered.set(answered);
  }

  private stay(): void {
    // Who has left the list needn't know, also where its page is kept or its screen is still there.
    if (this.destroyRef.destroyed || this.transition.currentView() !== this.view) return;
    if (!this.awaited || this.hasFailed) return;
    void this.messages.showPopup({ body: 'ERROR' });
  }
}
