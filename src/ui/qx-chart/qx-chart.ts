/*
 * Draws a report as an SVG line chart into the component's own element after the first render, and
 * keeps it fitted to that element until the component is destroyed. The drawing, the tooltip and
 * the spoken label are made from the same report; the latter two share the methods that turn the
 * index of a point into a time and into lines of text. A parent can toggle, highlight or pale a
 * series by its name. The set of hidden names is kept here, beside the legend state that the chart
 * keeps for itself.
 */
import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input, NgZone } from '@angular/core';
import { LineChart } from 'echarts/charts';
import { GridComponent, LegendComponent, TooltipComponent } from 'echarts/components';
import { type ECharts, init, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';
import { Texts } from '../../messages/texts';
import { AdministratorModel } from '../../models/administrator-model';
import type { ChartSeries, IChartReport } from '../../reports/chart-report';
import { DateTimeConversionService } from '../../rules/date-time-conversion-service';
import { busiestPoint, chartOptions } from './chart-options';

// ECharts' core knows only what is registered here: a missing part shows at run time, not when
// compiling. `toggleSeries` needs LegendComponent, which brings the `legendToggleSelect` action.
use([GridComponent, LegendComponent, LineChart, SVGRenderer, TooltipComponent]);

/** Draws a report. Brings the chart library along: put it into a `@defer` block. */
@Component({
  selector: 'app-qx-chart',
  template: '',
  styles: ':host { display: block; color: var(--vc-ink-2); }',
  host: { role: 'img', '[attr.aria-label]': 'summary()' },
})
export class QxChartController {
  /** Read once, when the chart is drawn. */
  readonly config = input.required<IChartReport>();
  /** Titles of series. */
  readonly hiddenSeries = new Set<string>();

  /** Tells of the busiest moment. */
  protected readonly summary = computed(() => {
    // Speaks of each series, hidden or not, while the tooltip is given the shown ones.
    const { title, series } = this.config();
    const busiest = busiestPoint(this.config());
    return this.texts.translate('CHART_SUMMARY', {
      title: this.texts.translate(title),
      time: this.timeAt(busiest),
      values: this.linesAt(busiest, series).join(', '),
    });
  });

  /**
   * These may stand below `summary`, which uses them, as a computed first runs when it is read.
   */
  private readonly administrator = inject(AdministratorModel);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly texts = inject(Texts);
  /**
   * Unset until the first render; calls before that pass over it by `?.`.
   */
  private chart?: ECharts;

  constructor() {
    // `inject` works only during construction, and `draw` runs later, so what it needs is fetched
    // here and handed on.
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    const zone = inject(NgZone);
    // By now the element is in the page, with a size and a computed style. Outside the zone, the
    // chart's listeners and timers don't set off change detection.
    afterNextRender({ write: () => zone.runOutsideAngular(() => this.draw(element, destroyRef)) });
  }

  toggleSeries(name: string): void {
    // Else the others would stay pale beside a series that is hidden now.
    this.downplay(name);
    // `delete` tells whether the name was there: a hidden series is thereby shown again, any other
    // is added.
    if (!this.hiddenSeries.delete(name)) this.hiddenSeries.add(name);
    // This flips the chart's own state rather than setting it, so the set and the chart must
    // change together, once per call.
    this.chart?.dispatchAction({ type: 'legendToggleSelect', name });
  }

  /** Until `downplay`. */
  highlight(seriesName: string): void {
    if (!this.hiddenSeries.has(seriesName)) this.chart?.dispatchAction({ type: 'highlight', seriesName });
  }

  downplay(seriesName: string): void {
    this.chart?.dispatchAction({ type: 'downplay', seriesName });
  }

  private draw(element: HTMLElement, destroyRef: DestroyRef): void {
    const chart = (this.chart = init(element, null, { renderer: 'svg' }));
    chart.setOption(
      chartOptions(this.config(), getComputedStyle(element), (point, shown) => this.tooltip(point, shown)),
    );
    const resizing = new ResizeObserver(() => {
      // A hidden screen has no size, and comes back with the one that it had.
      const { clientHeight: height, clientWidth: width } = element;
      // At width 0 the chart keeps its size and just closes its tooltip. Otherwise it is resized
      // only if the size differs, so the first call, which `observe` brings by itself, costs
      // nothing when the size is still the one it was drawn with.
      if (width === 0) chart.dispatchAction({ type: 'hideTip' });
      else if (width !== chart.getWidth() || height !== chart.getHeight()) chart.resize();
    });
    resizing.observe(element);
    destroyRef.onDestroy(() => {
      // Disconnected first, so that no resize reaches a disposed chart.
      resizing.disconnect();
      chart.dispose();
    });
  }

  /**
   * Built from text nodes, so a `<` in a title is shown as it is and not read as markup. Two shown
   * series give the heading, a break, a line, a break and a line.
   */
  private tooltip(point: number, shown: ChartSeries[]): HTMLElement {
    const content = document.createElement('div');
    const heading = document.createElement('b');
    heading.textContent = this.timeAt(point);
    heading.style.fontSize = '14px';
    content.append(heading);
    for (const line of this.linesAt(point, shown)) content.append(document.createElement('br'), line);
    return content;
  }

  private timeAt(point: number): string {
    const format = `ddd ${this.administrator.getUserDateFormat()}`;
    return this.dateTime.convertDateToCustomFormat(this.config().times[point]!, format);
  }

  private linesAt(point: number, series: ChartSeries[]): string[] {
    // Series and times are lined up by index: `values[3]` of each series belongs to `times[3]`.
    return this.config()
      .linesOf(series.map(({ title, values }) => ({ title, value: values[point]! })))
      .map(({ title, text }) => `${this.texts.translate(title)}: ${text}`);
  }
}
