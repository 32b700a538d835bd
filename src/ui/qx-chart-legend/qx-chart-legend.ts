import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { IChartReport } from '../../reports/chart-report';
import type { QxChartController } from '../qx-chart/qx-chart';

/** Names the series of a chart, the front one first. A tap hides a series or brings it back. */
@Component({
  selector: 'app-qx-chart-legend',
  imports: [TranslatePipe],
  templateUrl: './qx-chart-legend.html',
  styleUrl: './qx-chart-legend.css',
})
export class QxChartLegendController {
  readonly chartReport = input.required<IChartReport>();
  /** Where the report is drawn. */
  readonly chart = input.required<QxChartController>();
  protected readonly chartLegend = computed(() => this.chartReport().series.toReversed());
}
