import { Component, computed, effect, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '../../messages/translate-pipe';
import { View } from '../../navigation/view';
import { LatestRequest } from '../../reference/latest-request';
import type { IChartReport } from '../../reports/chart-report';
import { ReportFactory, TimeRangeEnum } from '../../reports/report-factory';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { EmptyState } from '../empty-state/empty-state';
import { FailedState } from '../failed-state/failed-state';
import { Loading } from '../loading/loading';
import { QxChartController } from '../qx-chart/qx-chart';
import { QxChartLegendController } from '../qx-chart-legend/qx-chart-legend';
import { QxReportTimeFilterController } from '../qx-report-time-filter/qx-report-time-filter';

/** The traffic of the tenant, or of one venue, network or AP, as two charts. */
@Component({
  selector: 'app-chart-card-view',
  imports: [
    EmptyState,
    FailedState,
    Loading,
    QxChartController,
    QxChartLegendController,
    QxReportTimeFilterController,
    TranslatePipe,
  ],
  templateUrl: './chart-card-view.html',
  styleUrl: './chart-card-view.css',
  host: { class: 'card' },
})
export class ChartCardViewController {
  readonly venue = input('');
  readonly network = input('');
  /** A serial number. */
  readonly ap = input('');
  /** Each report that is asked for, settled once it is there or has failed. */
  readonly reportPromise = output<Promise<unknown>>();

  protected readonly titles = ['TRAFFIC_VOLUME', 'UNIQUE_CLIENTS'];
  /** Of the screen's entry in the history: what was chosen is still chosen when the user comes back to it. */
  protected readonly params = inject(View).stateParams as { trafficPeriod?: TimeRangeEnum };
  protected readonly request = new LatestRequest();
  /** One for each title, or none without traffic. */
  protected reports?: IChartReport[];
  private readonly reportFactory = inject(ReportFactory);
  private readonly scope = computed(() => ({ venue: this.venue(), network: this.network(), ap: this.ap() }));

  constructor() {
    this.params.trafficPeriod ??= TimeRangeEnum.LastTwentyFourHours;
    // The cards above come first.
    effect((onCleanup) => {
      this.scope();
      const timer = setTimeout(() => this.showChosenReports(), 200);
      onCleanup(() => clearTimeout(timer));
    });
    inject(PullToRefreshService)
      .refreshStart.pipe(takeUntilDestroyed())
      .subscribe(() => this.showChosenReports());
  }

  protected showChosenReports(): void {
    const reports = this.reportFactory.apTraffic(this.params.trafficPeriod!, this.scope());
    this.reportPromise.emit(this.request.follow(reports, (answer) => (this.reports = answer)));
  }
}
