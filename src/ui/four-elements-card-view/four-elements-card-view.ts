import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import type { TextKey } from '../../reference/text-key';
import { LiveValue } from '../live-value/live-value';

export interface CardsDataTile {
  /** Takes the number as "count". */
  text: TextKey;
  icon: string;
  /** None yet: the service is still being asked. */
  statistic?: number;
  clickCallback: () => void;
}

/** What belongs to a thing, counted: each tile leads to a list. */
@Component({
  selector: 'app-four-elements-card-view',
  imports: [IonIcon, LiveValue],
  host: { class: 'tiles' },
  template: `
    @for (tile of cardsData(); track tile.text) {
      <button type="button" (click)="tile.clickCallback()">
        <ion-icon aria-hidden="true" [name]="tile.icon" />
        @let count = tile.statistic;
        <app-live-value [value]="count === undefined ? undefined : { key: tile.text, values: { count } }" />
      </button>
    }
  `,
})
export class FourElementsCardViewController {
  readonly cardsData = input.required<readonly CardsDataTile[]>();
}
