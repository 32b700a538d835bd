/*
 * Draws one event as a status mark, its description, its time of day and, where wanted, the icon
 * and name of its source. All of these derive from the `event` input, so a cell that is handed
 * another event shows it without being built anew. It handles no taps itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { capitalizeFirstLetterFilter } from '../../reference/display-filters';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import { EventTypeHelper } from '../../rules/events/event-type-helper';
import { markOfEvent } from '../../rules/events/mark-of-event';
import { fromTree } from '../../tenant/from-tree';
import type { LoggedEvent } from '../../tenant/operations/event-operations';
import { StatusMark } from '../status-mark/status-mark';

/** Looked for in the type of an event, in this order. */
const TYPE_ICONS = [
  ['AP', 'vc-ap'],
  ['NETWORK', 'vc-ap'],
  ['CLIENT', 'vc-client'],
  ['VENUE', 'vc-venue'],
  ['ADMIN', 'vc-administrator'],
  ['NOTIFICATION', 'vc-notification'],
] as const;

/** What a row shows of an event: stands inside a `.row`, under the date of its day. */
@Component({
  selector: 'app-event-cell',
  imports: [IonIcon, StatusMark],
  styleUrl: './event-cell.css',
  template: `
    <app-status-mark class="row-mark" [mark]="mark()" [label]="severity()" />
    <span class="row-text">
      <span class="description">{{ event().description }}</span>
      <span class="infos">
        <span class="time">{{ time() }}</span>
        @if (shouldShowEventName()) {
          <span class="source">
            @if (typeIcon(); as icon) {
              <ion-icon [name]="icon" aria-hidden="true" />
            }
            {{ name() }}
          </span>
        }
      </span>
    </span>
  `,
})
export class EventCellController {
  readonly event = input.required<LoggedEvent>();
  /** Who or what caused it. */
  readonly shouldShowEventName = input(true);

  private readonly dateTime = inject(DateTimeConversionService);
  private readonly names = inject(EventTypeHelper);

  protected readonly mark = computed(() => markOfEvent(this.event()));
  protected readonly severity = computed(() => capitalizeFirstLetterFilter(this.event().severity));
  protected readonly time = computed(() => this.dateTime.convertToDateTime(this.event().time, DateTimeSelector.TIME));
  /**
   * An AP can be renamed while the event object stays the same. The name is therefore read through
   * the tenant's tree, and the cell follows the change.
   */
  protected readonly name = fromTree(() => this.names.getEventName(this.event()));
  protected readonly typeIcon = computed(() => {
    // An event without a type gets an empty text here, which contains none of the words, so it
    // ends up without an icon.
    const type = (this.event().eventType ?? '').toUpperCase();
    // The first word found wins: "ap-client" becomes "AP-CLIENT", which holds both AP and CLIENT,
    // and gets `vc-ap` because AP stands first in the list. Reordering the list changes such
    // icons.
    return TYPE_ICONS.find(([word]) => type.includes(word))?.[1];
  });
}
