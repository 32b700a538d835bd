import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';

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
  imports: [IonIcon, TranslatePipe],
  host: { class: 'tiles' },
  template: `
    @for (tile of cardsData(); track tile.text) {
      <button type="button" (click)="tile.clickCallback()">
        <ion-icon aria-hidden="true" [name]="tile.icon" />
        @if (tile.statistic === undefined) {
          <span class="spinner in-line" role="img" [attr.aria-label]="'LOADING' | translate"></span>
        } @else {
          {{ tile.text | translate: { count: tile.statistic } }}
        }
      </button>
    }
  `,
})
export class FourElementsCardViewController {
  readonly cardsData = input.required<readonly CardsDataTile[]>();
}
