import { Component, output } from '@angular/core';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '../../messages/translate-pipe';

/** Lets the user pull a screen down: stands in its `ion-content`. Who is told of a pull completes it. */
@Component({
  selector: 'app-pull-to-refresh',
  imports: [IonRefresher, IonRefresherContent, TranslatePipe],
  host: { slot: 'fixed', style: 'display: contents' },
  template: `
    <ion-refresher slot="fixed" (ionRefresh)="pull.emit($event.target)">
      <ion-refresher-content
        pullingIcon="chevron-down"
        refreshingSpinner="crescent"
        [pullingText]="'PULL_TO_REFRESH' | translate"
      />
    </ion-refresher>
  `,
})
export class PullToRefresh {
  readonly pull = output<HTMLIonRefresherElement>();
}
