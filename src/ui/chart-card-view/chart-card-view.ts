import { Component, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { QxReportsWidgetController } from '../qx-reports-widget/qx-reports-widget';

/** The traffic of the tenant, or of one venue, network or AP, as a card. It shrinks where there was none. */
@Component({
  selector: 'app-chart-card-view',
  imports: [QxReportsWidgetController, TranslatePipe],
  hostDirectives: [IgnoreTapsBelow],
  template: `
    <app-qx-reports-widget
      [venue]="venue()"
      [network]="network()"
      [ap]="ap()"
      (reportPromise)="reportPromise.emit($event)"
    >
      <h2>{{ 'TRAFFIC' | translate }}</h2>
    </app-qx-reports-widget>
  `,
  styles: ':host { display: block; } h2 { line-height: 44px; }',
  host: { class: 'card' },
})
export class ChartCardViewController {
  readonly venue = input('');
  readonly network = input('');
  /** A serial number. */
  readonly ap = input('');
  /** Each report that is asked for, settled once it is there or has failed. */
  readonly reportPromise = output<Promise<unknown>>();
  private readonly widget = viewChild.required(QxReportsWidgetController);

  /** Asks anew. What is there stays until the answer comes. */
  refresh(): void {
    this.widget().showChosenReports();
  }
}
