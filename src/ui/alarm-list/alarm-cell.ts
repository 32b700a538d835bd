import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { ShouldShowMoreBtn } from '../should-show-more-btn/should-show-more-btn';
import { SwipeOption } from '../swipe-option/swipe-option';
import type { AlarmsData } from './alarms-data';

/** One alarm. There may be a thousand of them, so each is drawn again only when something about it has changed. */
@Component({
  selector: 'li[appAlarmCell]',
  imports: [ShouldShowMoreBtn, SwipeOption, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './alarm-cell.html',
  styleUrl: './alarm-cell.css',
})
export class AlarmCell {
  readonly alarm = input.required<AlarmsData>();
  /** What raised it, as it is shown. */
  readonly source = input.required<string>();
  readonly canBeCleared = input.required<boolean>();
  /** The service hasn't answered yet. */
  readonly isBeingCleared = input(false);
  readonly clearing = output<MouseEvent>();
  readonly sourceTap = output();

  protected readonly isWhole = signal(false);

  protected showAllText(): void {
    this.isWhole.set(true);
  }
}
