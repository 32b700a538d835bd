import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { TransitionService } from '../../navigation/transition-service';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import type { LoggedEvent } from '../../tenant/operations/event-operations';
import { EventCellController } from './event-cell';

/** Events in the order in which they are given: a card for each day, below its date. A tap on one opens its details. */
@Component({
  selector: 'app-event-days',
  imports: [EventCellController, TranslatePipe],
  styleUrl: './event-days.css',
  templateUrl: './event-days.html',
})
export class EventDays {
  readonly events = input.required<readonly LoggedEvent[]>();
  readonly shouldShowEventName = input(true);
  /** Whether the last card offers to see all events. */
  readonly enableSeeAllBtn = input(false, { transform: booleanAttribute });
  readonly seeAll = output();

  protected readonly transition = inject(TransitionService);
  private readonly dateTime = inject(DateTimeConversionService);

  /** A day that comes again after another one has a second card. */
  protected readonly days = computed(() => {
    const days: LoggedEvent[][] = [];
    for (const event of this.events()) {
      const day = days.at(-1);
      if (day && this.dateTime.isSameDay(day[0]!.time, event.time)) day.push(event);
      else days.push([event]);
    }
    return days.map((events) => ({
      date: this.dateTime.convertToDateTime(events[0]!.time, DateTimeSelector.DATE),
      events,
    }));
  });
}
