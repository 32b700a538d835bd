/*
 * Edits a single day of the week that NetworkSchedulerController holds. The route's index picks
 * the day, which is wrapped in a DaySchedule; the popups and checks work on that wrapper. A new
 * time goes from the picker through refusalOf to change. Saving writes the day back into the week
 * at the same index and then goes back, and while there is something to lose, leaving is guarded
 * by a question.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { capitalizeFirstLetterFilter } from '../../../reference/display-filters';
import type { TextKey } from '../../../reference/text-key';
import type { TimeRange } from '../../../reference/time-range';
import { DateTimeSchedulerStatus } from '../../../reference/weekly-schedule';
import { DaySchedule } from '../../../rules/networks/day-schedule';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { TimePicker } from '../../../ui/time-picker/time-picker';
import { NetworkSchedulerController } from './network-scheduler';

const { ON_ALL_DAY, OFF_ALL_DAY, SET_CUSTOM_RANGES } = DateTimeSchedulerStatus;

interface End {
  end: keyof TimeRange;
  label: TextKey;
}

/** When a network is on during one day of the week. */
@Component({
  selector: 'app-scheduler-selection-day',
  imports: [BoldText, IconButton, IonButton, IonContent, IonRadio, IonRadioGroup, TranslatePipe],
  templateUrl: './scheduler-selection-day.html',
  styleUrl: './scheduler-selection-day.css',
})
export class NetworkSchedulerSelectionDayController
  extends State<'app.network-scheduler.scheduler-selection-day'>
  implements ScreenPage
{
  protected readonly dateTimeStatus: readonly { value: DateTimeSchedulerStatus; text: TextKey }[] = [
    { value: ON_ALL_DAY, text: 'ON_ALL_DAY' },
    { value: OFF_ALL_DAY, text: 'OFF_ALL_DAY' },
    { value: SET_CUSTOM_RANGES, text: 'SET_CUSTOM_RANGES' },
  ];
  /**
   * The key in end says which side of a TimeRange is read and changed, while label names the
   * picker that opens for it.
   */
  protected readonly ends: readonly End[] = [
    { end: 'start', label: 'FROM' },
    { end: 'stop', label: 'TO' },
  ];
  protected readonly scheduler = inject(NetworkSchedulerController);
  protected readonly transition = inject(TransitionService);
  private readonly messages = inject(MessageHandlingService);
  private readonly unsavedChanges = inject(UnsavedChanges);
  /**
   * Route parameters are text, so '2' becomes 2 here. The same number reads the day below and
   * writes it back in save. It has to stay above the day field, as field initialisers run from top
   * to bottom.
   */
  private readonly index = Number(this.view.stateParams.index);
  protected readonly day = new DaySchedule(this.scheduler.week.dayOfWeek[this.index]!);
  protected readonly dayName = capitalizeFirstLetterFilter(this.view.stateParams.day);
  /** The time for which the picker is open. */
  protected edited?: { range: TimeRange; end: keyof TimeRange };

  constructor() {
    super();
    this.setHeaderTitle({ plain: this.dayName });
  }

  entered(): void {
    // The function runs when someone leaves, not now, so it sees the changes made since entering.
    this.unsavedChanges.askBeforeLeaving((next) => this.day.isUnsaved() || this.scheduler.isWeekLostOnTheWayTo(next));
  }

  /**
   * Repeats itself until a time is accepted or the picker gives none. A refused time never reaches
   * change, so the next picker starts from the value that the range had before.
   */
  protected async updateTimePeriod(range: TimeRange, { end, label }: End): Promise<void> {
    this.edited = { range, end };
    const time = await this.pickTime(range[end], label);
    this.edited = undefined;
    // Cancelling gives no time and leaves the range as it was; the mark in edited is already
    // cleared by then.
    if (!time) return;
    const refusal = this.day.refusalOf(range, end, time);
    if (refusal) {
      await this.messages.showPopup({ body: refusal });
      await this.updateTimePeriod(range, { end, label });
    } else if (this.day.change(range, end, time)) {
      await this.messages.showPopup({ body: 'THE_NEW_RANGE_OVERLAPS_ANOTHER_RANGE' });
    }
  }

  protected save(): void {
    const { week } = this.scheduler;
    // The array method with() copies the list and replaces one place, so the week gets a new array
    // and the other days stay the same objects. An index outside the list would throw a
    // RangeError.
    week.dayOfWeek = week.dayOfWeek.with(this.index, this.day.toWeek());
    this.transition.setVariableAsDefault();
    this.transition.goBack();
  }

  /**
   * The picker reports through pick, and DONE hands over what was reported last. Since picked
   * starts as the old time, DONE without turning anything returns that time. CANCEL has no handler
   * and so brings no time.
   */
  private pickTime(time: string, name: TextKey): Promise<string | undefined> {
    let picked = time;
    return this.messages.showPopup({
      name,
      body: { component: TimePicker, inputs: { time, pick: (newTime: string) => (picked = newTime) } },
      buttons: [{ text: 'CANCEL' }, { text: 'DONE', handler: () => picked }],
    });
  }
}
