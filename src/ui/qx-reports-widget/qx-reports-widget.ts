import { Component, computed, effect, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '../../messages/translate-pipe';
import { View } from '../../navigation/view';
import { LatestRequest } from '../../reference/latest-request';
import type { IChartReport } from '../../reports/chart-report';
import { type IReportFilter, ReportTypes, TimeRangeEnum } from '../../reports/report-factory';
import { ReportsService } from '../../reports/reports-service';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { Loading } from '../loading/loading';
import { QxChartController } from '../qx-chart/qx-chart';
import { QxChartLegendController } from '../qx-chart-legend/qx-chart-legend';
import { QxReportTimeFilterController } from '../qx-report-time-filter/qx-report-time-filter';

/** What the user finds again when coming back. */
interface KeptTraffic {
  trafficPeriod?: TimeRangeEnum;
  /** Said in a line, which the next answer waits in, too: most likely it says the same. */
  hasNoTraffic?: boolean;
}

/** The traffic volume and the number of clients over time as two charts. The heading in it stands beside the periods. */
@Component({
  selector: 'app-qx-reports-widget',
  imports: [
    FailedState,
    FormMessage,
    Loading,
    QxChartController,
    QxChartLegendController,
    QxReportTimeFilterController,
    TranslatePipe,
  ],
  templateUrl: './qx-reports-widget.html',
  styleUrl: './qx-reports-widget.css',
})
export class QxReportsWidgetController {
  readonly venue = input('');
  readonly network = input('');
  /** A serial number. */
  readonly ap = input('');
  /** Each report that is asked for, settled once it is there or has failed. */
  readonly reportPromise = output<Promise<unknown>>();

  protected readonly kept = inject(View).kept as KeptTraffic;
  protected readonly request = new LatestRequest();
  private readonly reportFactory = inject(ReportsService).reportFactory;
  protected choosenReports = this.chartsToCome();
  /** What the traffic is narrowed to, by the names of the filters. */
  private readonly scope = computed((): Record<string, string> => {
    const { AP, Venue, WLAN } = this.reportFactory.filterNames;
    return { [Venue]: this.venue(), [WLAN]: this.network(), [AP]: this.ap() };
  });

  constructor() {
    this.kept.trafficPeriod ??= TimeRangeEnum.LastTwentyFourHours;
    // The cards above come first.
    effect((onCleanup) => {
      this.scope();
      const timer = setTimeout(() => {
        this.choosenReports = this.chartsToCome();
        this.showChosenReports();
      }, 200);
      onCleanup(() => clearTimeout(timer));
    });
    inject(PullToRefreshService)
      .refreshStart.pipe(takeUntilDestroyed())
      .subscribe(() => this.showChosenReports());
  }

  protected choosePeriod(period: TimeRangeEnum): void {
    if (period !== this.kept.trafficPeriod) this.choosenReports = this.chartsToCome();
    this.kept.trafficPeriod = period;
    this.showChosenReports();
  }

  /** What is there already stays until the answer comes, and where none does. */
  showChosenReports(): void {
    const report = this.reportFactory.getReport(ReportTypes.APTraffic, this.chosenFilters());
    this.reportPromise.emit(this.request.follow(report, ([chart]) => this.showCharts(chart)));
  }

  private showCharts(report: IChartReport): void {
    const charts = chartsOf(report);
    // What says the same needn't be drawn anew.
    if (JSON.stringify(charts) !== JSON.stringify(this.choosenReports)) this.choosenReports = charts;
    this.kept.hasNoTraffic = report.series.length === 0;
  }

  private chartsToCome(): IChartReport[] {
    return chartsOf(this.reportFactory.createEmptyChartConfigObject());
  }

  private chosenFilters(): IReportFilter[] {
    const filters = this.reportFactory.getFilters(ReportTypes.APTraffic);
    for (const filter of filters) {
      if (filter.name === this.reportFactory.filterNames.TimeRange) filter.selectedValue = this.kept.trafficPeriod!;
      else filter.selectedValue = this.scope()[filter.name] ?? filter.selectedValue;
    }
    return filters;
  }
}

/** The clients are the last series of the report, and have a chart of their own. */
function chartsOf(report: IChartReport): IChartReport[] {
  return [
    { ...report, title: 'TRAFFIC_VOLUME', series: report.series.slice(0, -1) },
    { ...report, title: 'UNIQUE_CLIENTS', series: report.series.slice(-1) },
  ];
}
