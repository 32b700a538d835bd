import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';

/** Stands above a list: its content says how much there is, its button sorts and filters the list. */
@Component({
  selector: 'app-list-bar',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ng-content />
    <button type="button" (click)="filterTap.emit()">
      <ion-icon name="options" aria-hidden="true" />
      {{ 'FILTER' | translate }}
      @if (numOfFiltersApplied(); as number) {
        ({{ number }})
      }
    </button>
  `,
  host: { class: 'list-bar' },
})
export class ListBar {
  readonly numOfFiltersApplied = input.required<number>();
  readonly filterTap = output();
}
