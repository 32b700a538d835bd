import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { FilterItem } from '../../reference/filter-item';
import { FilterListModalController } from '../filter-list-modal/filter-list-modal';

/** Stands above a list: its content says how much there is, its button filters the list or only sorts it. */
@Component({
  selector: 'app-list-bar',
  imports: [FilterListModalController, IonIcon, TranslatePipe],
  template: `
    <ng-content />
    @if (sort(); as choices) {
      <button type="button" appFilterListModal [modalInformation]="choices" (closeModalCallback)="sortChange.emit()">
        <ion-icon name="swap-vertical" aria-hidden="true" />
        {{ 'SORT' | translate }}
      </button>
    } @else {
      <button type="button" (click)="filterTap.emit()">
        <ion-icon name="options" aria-hidden="true" />
        {{ 'FILTER' | translate }}
        @if (numOfFiltersApplied(); as number) {
          ({{ number }})
        }
      </button>
    }
  `,
  host: { class: 'list-bar' },
})
export class ListBar {
  readonly numOfFiltersApplied = input(0);
  readonly filterTap = output();
  /** Of a list that has no filters: takes the user's pick. */
  readonly sort = input<FilterItem>();
  readonly sortChange = output();
}
