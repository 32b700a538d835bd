/*
 * Lists the events of one list that contain the text, read page by page. Pages holds the loaded
 * events, the total and the loading state, and calls the loader given here for more. The template
 * only passes these on to the list and the day groups, leaving out event names when the list is a
 * client's.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { EventsOfList, type ListOfEvents } from '../../../rules/events/events-of-list';
import { ListFilters } from '../../../rules/sort-and-filter/list-filters';
import type { LoggedEvent } from '../../../tenant/operations/event-operations';
import { EventDays } from '../../../ui/event-days/event-days';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { PagedList } from '../../../ui/paged-list/paged-list';
import { Pages } from '../../../ui/paged-list/pages';

/** The events of a list that have the text. */
@Component({
  selector: 'app-found-events',
  imports: [EventDays, ListCardViewController, PagedList],
  styles: ':host { display: contents; }',
  template: `
    <app-paged-list isLimited [pages]="pages">
      <app-list-card-view
        emptyListIcon="search"
        emptyListMessage="NO_MATCHING_RESULTS"
        [hasFailed]="pages.hasFailed"
        [items]="pages.items()"
        [refreshing]="pages.isFirstLoading"
        [totalNumberOfItems]="pages.total"
      >
        <app-event-days [events]="pages.items()" [shouldShowEventName]="list().type !== 'client'" />
      </app-list-card-view>
    </app-paged-list>
  `,
})
export class FoundEvents implements OnInit {
  readonly text = input.required<string>();
  readonly list = input.required<ListOfEvents>();

  private readonly events = inject(EventsOfList);
  /**
   * Created before the inputs are set. That works because the loader reads list and text only when
   * it is called. The events field must stay above, as its page size is needed right away.
   */
  protected readonly pages = new Pages<LoggedEvent>(
    this.events.recordsPerPage,
    new ListFilters({}, {}),
    async (page) => {
      // Pages counts from 1 and the events service from 0, so page 1 is requested as 0.
      const answer = await this.events.getPage(this.list(), { page: page - 1, freeText: this.text().toLowerCase() });
      // An answer without events counts as an empty page, so the list shows its message instead of
      // failing.
      return { items: answer.event ?? [], total: answer.numberOfEvents };
    },
  );

  /**
   * Opened here and not in the constructor, since reading a required input before it is set throws
   * an error.
   */
  ngOnInit(): void {
    this.pages.open();
  }
}
