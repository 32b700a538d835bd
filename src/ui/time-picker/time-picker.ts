/*
 * Lets the user step through hours and minutes in columns and hands each new time to `pick` as a
 * 24-hour text. `ngOnInit` takes the given time apart once; from then on `hour` and `minute` hold
 * the state, and a later value of `time` isn't taken over. Each column's `turn` goes through
 * `set`, which wraps the hour and reports. A twelve-hour format only changes how the hour reads
 * and adds a column for the half of the day.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { StringUtils } from '../../reference/string-utils';
import type { Phrase } from '../../reference/text-key';
import { DateTimeConversionService } from '../../rules/date-time-conversion-service';
import { IconButton } from '../icon-button/icon-button';
import { RepeatWhileHeld } from '../repeat-while-held/repeat-while-held';

const twoDigits = StringUtils.insertLeadingZero;

interface Column {
  name: Phrase;
  read: () => string;
  turn: (steps: 1 | -1) => void;
}

/** A time of the day, as the body of a popup. */
@Component({
  selector: 'app-time-picker',
  imports: [IconButton, RepeatWhileHeld, TranslatePipe],
  templateUrl: './time-picker.html',
  styleUrl: './time-picker.css',
})
export class TimePicker implements OnInit {
  /** The one that is shown first, such as "08:30". */
  readonly time = input.required<string>();
  /** Told of each change. */
  readonly pick = input.required<(time: string) => void>();
  /** From one minute that can be chosen to the next. */
  readonly minuteStep = input(30);
  private readonly isOnTwelveHours = inject(DateTimeConversionService).getTimeFormat() === 12;
  private hour = 0;
  private minute = 0;

  /**
   * Has to stand before `columns`, whose initialiser reads it: fields are set in the order they
   * are written.
   */
  private readonly halfOfDay: Column = {
    name: 'AM_OR_PM',
    read: () => (this.hour < 12 ? 'am' : 'pm'),
    // Both directions do the same, as `set` wraps the hour: 15 becomes 27 and then 3, 3 becomes
    // 15.
    turn: () => this.set(this.hour + 12, this.minute),
  };
  protected readonly columns: readonly Column[] = [
    {
      name: { key: 'HOURS', values: { count: 1 } },
      // Hours 0 and 12 both leave 0 here, which `||` turns into 12; 13 shows as 1.
      read: () => twoDigits(this.isOnTwelveHours ? this.hour % 12 || 12 : this.hour),
      turn: (steps) => this.set(this.hour + steps, this.minute),
    },
    {
      name: { key: 'MINUTES', values: { count: 1 } },
      read: () => twoDigits(this.minute),
      turn: (steps) => this.set(this.hour, this.minuteAfter(steps)),
    },
    ...(this.isOnTwelveHours ? [this.halfOfDay] : []),
  ];

  /**
   * A required input can't be read before Angular has set it, so this can't be done in a field or
   * a constructor.
   */
  ngOnInit(): void {
    const [hour = 0, minute = 0] = this.time().split(':').map(Number);
    // "24:00" is midnight, too.
    this.hour = hour % 24;
    this.minute = minute;
  }

  /** The hour stays. */
  private minuteAfter(steps: 1 | -1): number {
    const step = this.minuteStep();
    const reached = this.minute / step;
    // A minute between two steps goes to the nearest one in that direction: with a step of 30, 10
    // goes up to 30 or down to 0. Adding 60 before the remainder keeps it from being negative:
    // from 0 down gives -30 and so 30, from 30 up gives 60 and so 0.
    return ((steps > 0 ? Math.floor(reached) + 1 : Math.ceil(reached) - 1) * step + 60) % 60;
  }

  /**
   * Takes an hour that is up to a day out of range: -1 becomes 23, 24 becomes 0. The minute must
   * be in range already.
   */
  private set(hour: number, minute: number): void {
    this.hour = (hour + 24) % 24;
    this.minute = minute;
    this.pick()(`${twoDigits(this.hour)}:${twoDigits(minute)}`);
  }
}
