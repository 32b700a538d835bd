import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';
import { TimeRangeEnum } from '../../reports/report-factory';

/** The tabs with which the user chooses what time a report covers. */
@Component({
  selector: 'app-qx-report-time-filter',
  imports: [TranslatePipe],
  templateUrl: './qx-report-time-filter.html',
  styleUrl: './qx-report-time-filter.css',
  host: { role: 'tablist' },
})
export class QxReportTimeFilterController {
  readonly filterPeriod = input.required<TimeRangeEnum>();
  /** Also tells of a tap on the tab that is chosen already. */
  readonly filterPeriodChange = output<TimeRangeEnum>();

  protected readonly filterPeriods: { title: TextKey; value: TimeRangeEnum }[] = [
    { title: 'LAST_24_HOURS', value: TimeRangeEnum.LastTwentyFourHours },
    { title: 'LAST_7_DAYS', value: TimeRangeEnum.LastSevenDays },
    { title: 'LAST_30_DAYS', value: TimeRangeEnum.LastMonth },
  ];
}
