import { Component, inject, input } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { DateTimeConversionService } from '../../rules/date-time-conversion-service';

/** A day up to today, as the body of a popup. The phone control's calendar is large: load it when it is needed. */
@Component({
  selector: 'app-day-picker',
  imports: [IonDatetime],
  styles: `
    :host {
      display: block;
      min-height: 348px;
    }

    ion-datetime {
      --background: transparent;
      max-width: none;
      margin: auto;
    }
  `,
  template: `
    <ion-datetime
      presentation="date"
      [firstDayOfWeek]="firstDayOfWeek"
      [max]="today"
      [value]="day()"
      (ionChange)="pickDay($event.detail.value)"
    />
  `,
})
export class DayPicker {
  /** The one that is shown first, such as "2026-01-07". */
  readonly day = input.required<string>();
  /** Told of each change. */
  readonly pick = input.required<(day: string) => void>();

  private readonly dateTime = inject(DateTimeConversionService);
  /** Sunday, or Monday. */
  protected readonly firstDayOfWeek = this.dateTime.getTimeFormat() === 12 ? 0 : 1;
  protected readonly today = this.dateTime.getCurrentDate('YYYY-MM-DD');

  /** With a time behind it, which doesn't count. */
  protected pickDay(date: unknown): void {
    this.pick()(String(date).slice(0, 10));
  }
}
