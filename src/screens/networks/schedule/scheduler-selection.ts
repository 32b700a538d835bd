/*
 * Shows the week of NetworkSchedulerController and offers two ways to change it. A popup sets the
 * whole week to a preset, and a click on a day opens the screen for that day. The wording of a day
 * depends on the preset: a fixed text for the ready-made ones, the day's own ranges for Custom.
 * The week isn't kept here but read from the scheduler each time, so the texts follow its current
 * preset.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { capitalizeFirstLetterFilter } from '../../../reference/display-filters';
import { DateTimeSchedulerStatus, DateTimeSelection } from '../../../reference/weekly-schedule';
import { DateTimeConversionService } from '../../../rules/date-time-conversion-service';
import type { DayOfWeekObj } from '../../../rules/networks/week-schedule';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { type PopupChoice, PopupChoices } from '../../../ui/popup-choices/popup-choices';
import { NetworkSchedulerController } from './network-scheduler';

const { AlwaysON, Custom, EightToMidnightEveryDayPreset, EightToSixEveryDayPreset, EightToSixWeekdays } =
  DateTimeSelection;

/** When a network is on at a venue: the week as a whole, or day by day. */
@Component({
  selector: 'app-scheduler-selection',
  imports: [BoldText, IonButton, IonContent, IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './scheduler-selection.html',
  styleUrl: './scheduler-selection.css',
})
export class NetworkSchedulerSelectionController extends State implements ScreenPage {
  protected readonly capitalized = capitalizeFirstLetterFilter;
  protected readonly scheduler = inject(NetworkSchedulerController);
  protected readonly status = DateTimeSchedulerStatus;
  protected readonly transition = inject(TransitionService);
  private readonly messages = inject(MessageHandlingService);
  private readonly texts = inject(Texts);
  private readonly unsavedChanges = inject(UnsavedChanges);

  /**
   * Read once, when the screen is created. A format of 12 gives "8 am" and "6 pm", and anything
   * else "08:00" and "18:00". It must stay above the presets, whose texts take these values while
   * the fields are being set.
   */
  private readonly hours =
    inject(DateTimeConversionService).getTimeFormat() === 12
      ? { startTime: '8 am', endTime: '6 pm' }
      : { startTime: '08:00', endTime: '18:00' };
  protected readonly networkDateTimePreset: readonly PopupChoice<DateTimeSelection>[] = [
    { value: AlwaysON, text: 'ALWAYS_ON_DETAILS' },
    { value: EightToSixEveryDayPreset, text: { key: 'EIGHT_TO_SIX_EVERY_DAY', values: this.hours } },
    { value: EightToMidnightEveryDayPreset, text: { key: 'EIGHT_TO_MIDNIGHT_EVERY_DAY', values: this.hours } },
    { value: EightToSixWeekdays, text: { key: 'EIGHT_TO_SIX_WEEK_DAYS', values: this.hours } },
    { value: Custom, text: 'CUSTOM' },
  ];

  constructor() {
    super();
    this.setHeaderTitle('SCHEDULER');
  }

  entered(): void {
    // The destination is passed on, so whether to ask can differ from one way out to another.
    this.unsavedChanges.askBeforeLeaving((next) => this.scheduler.isWeekLostOnTheWayTo(next));
  }

  protected isCustomSelectionChosen(): boolean {
    return this.scheduler.week.preset === Custom;
  }

  /** Of a day that is on for a part of it: "08:00 to 18:00" by a preset, "08:00 - 12:00, 1 more" by ranges of its own. */
  protected getTimeDateChoice({ interval }: DayOfWeekObj): string {
    // With a preset the day's own intervals aren't looked at; the preset alone decides the text.
    if (!this.isCustomSelectionChosen()) {
      // Only one preset lasts until midnight. The others share the text for eight to six, since
      // they differ in their days and not in their hours.
      const isToMidnight = this.scheduler.week.preset === EightToMidnightEveryDayPreset;
      return this.texts.translate(isToMidnight ? 'EIGHT_TO_MIDNIGHT' : 'EIGHT_TO_SIX', this.hours);
    }
    // Needs at least one range. A day without one must not be passed in while the preset is
    // Custom.
    const first = this.scheduler.rangeInWords(interval[0]!);
    // Only the first range is spelled out and the rest are counted: three ranges give a count of
    // 2, and a single range gets no addition.
    const count = interval.length - 1;
    return count > 0 ? `${first}, ${this.texts.translate('MORE_WITH_NUMBER', { count })}` : first;
  }

  /** "OK" counts also for the preset that is marked already: who says so sets the week back to it. */
  protected async selectNetworkSchedulerPresetPopUp(): Promise<void> {
    const { week } = this.scheduler;
    // Starts as the week's preset and is overwritten by mark as the choice moves. The week itself
    // stays untouched until the popup has closed, so cancelling needs no undoing.
    let marked = week.preset;
    const chosen = await this.messages.showPopup({
      title: 'CHOOSE_PRESET',
      body: {
        component: PopupChoices<DateTimeSelection>,
        inputs: {
          name: 'CHOOSE_PRESET',
          choices: this.networkDateTimePreset,
          marked,
          mark: (preset: DateTimeSelection) => (marked = preset),
        },
      },
      buttons: [{ text: 'CANCEL' }, { text: 'OK', handler: () => marked }],
    });
    // Compared with undefined rather than tested for truth, so that a preset with a falsy value,
    // such as 0 in a numeric enum, would still count as chosen.
    if (chosen !== undefined) week.choosePreset(chosen);
  }

  /**
   * The index is the day's place in week.dayOfWeek. It travels as text, 2 as '2', and the day's
   * screen turns it back into a number to read and save the day. The name serves only as the title
   * there.
   */
  protected onDayClick(day: string, index: number): void {
    this.transition.stateGo('app.network-scheduler.scheduler-selection-day', { day, index: String(index) });
  }
}
