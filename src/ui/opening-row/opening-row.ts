import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** A row of words alone that opens something: the chevron at its end says so. */
@Component({
  selector: 'button[appOpeningRow]',
  imports: [IonIcon],
  template: '<span><ng-content /></span><ion-icon name="chevron-forward" aria-hidden="true" />',
  styleUrl: './opening-row.css',
  host: { type: 'button', class: 'form-row-main' },
})
export class OpeningRow {}
