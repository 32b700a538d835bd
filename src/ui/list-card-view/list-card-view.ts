import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, inject, input, TemplateRef } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { ParamsFor, ScreenName, StateParams } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import type { TextKey } from '../../reference/text-key';
import { EmptyState } from '../empty-state/empty-state';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { Loading } from '../loading/loading';
import { NextRows } from '../next-rows/next-rows';

/** An entity of the tenant, or another record with a key. APs are opened with more than that. */
export interface ListedItem {
  readonly id: string;
  readonly serialNumber?: string;
  readonly provisioningData?: { name?: string };
  readonly venue?: { name: string };
}

/**
 * A list as a card: waiting, rows, "there are none", or "this could not be loaded". The template in it draws one row:
 * `<ng-template let-venue><app-venue-network-ap-cell [venue]="venue" /></ng-template>`.
 */
@Component({
  selector: 'app-list-card-view',
  imports: [EmptyState, FailedState, FormMessage, Loading, NextRows, NgTemplateOutlet, TranslatePipe],
  templateUrl: './list-card-view.html',
  styleUrl: './list-card-view.css',
  host: { '[class.card]': '!isStateOfScreen()', style: 'display: block' },
})
export class ListCardViewController<Item extends ListedItem, SeeAll extends ScreenName = ScreenName> {
  readonly items = input.required<readonly Item[]>();
  /** Also of those that aren't among the rows. */
  readonly totalNumberOfItems = input.required<number>();
  /** Takes the total as "count". Without it the card has no heading. */
  readonly headerName = input<TextKey>();
  /** Stands behind the heading, and behind the text of an empty list. */
  readonly headerLinkTemplate = input<TemplateRef<unknown>>();
  readonly emptyListMessage = input<TextKey>();
  /** Given where the list is all that the screen shows: then there is no card around the other three faces. */
  readonly emptyListIcon = input<string>();
  readonly refreshing = input(false);
  /** Without rows it says so in their place, else above them. */
  readonly hasFailed = input(false);
  /** The screen that a row opens. */
  readonly cellState = input.required<ScreenName>();
  /** The screen of the whole list, offered when there are more than five. */
  readonly seeAllState = input<SeeAll>();
  readonly paramsOption = input<ParamsFor<SeeAll>>({});

  protected readonly row = contentChild.required(TemplateRef);
  private readonly transition = inject(TransitionService);

  protected isStateOfScreen(): boolean {
    return this.emptyListIcon() !== undefined && (this.refreshing() || this.items().length === 0);
  }

  protected open(item: Item): void {
    this.transition.stateGo(this.cellState(), isAp(item) ? apParams(item) : { id: item.id });
  }

  protected seeAll(): void {
    this.transition.stateGo(this.seeAllState()!, this.paramsOption());
  }
}

function isAp(item: ListedItem): boolean {
  return item.serialNumber !== undefined;
}

function apParams({ serialNumber, provisioningData, venue }: ListedItem): StateParams {
  return { id: serialNumber, apName: provisioningData?.name, venueId: venue?.name };
}
