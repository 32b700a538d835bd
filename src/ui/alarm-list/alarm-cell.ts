import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { StringUtils } from '../../reference/string-utils';
import { InSight } from '../in-sight/in-sight';
import { ShouldShowMoreBtn } from '../should-show-more-btn/should-show-more-btn';
import { StatusMark } from '../status-mark/status-mark';
import { SwipeOption } from '../swipe-option/swipe-option';
import type { AlarmsData } from './alarms-data';

/** One alarm. There may be a thousand of them, so each is drawn again only when something about it has changed. */
@Component({
  selector: 'li[appAlarmCell]',
  imports: [InSight, ShouldShowMoreBtn, StatusMark, SwipeOption, TranslatePipe],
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
  /** The row is in sight, and says only the address of its AP. Told once. */
  readonly nameMissing = output();

  protected readonly isWhole = signal(false);
  protected readonly isUnnamed = computed(() => !this.hasTold() && StringUtils.isValidMacAddress(this.source()));
  private readonly hasTold = signal(false);

  protected showAllText(): void {
    this.isWhole.set(true);
  }

  /** The row may be in sight for a second time before it is drawn again. */
  protected askForName(): void {
    if (this.hasTold()) return;
    this.hasTold.set(true);
    this.nameMissing.emit();
  }
}
