/*
 * Holds the state shared by the steps shown in its slot: the week is read from the tenant once,
 * changed by the steps and sent in one request. Saving may first ask a question, and goes back
 * only after the change succeeded. Whether there is anything to schedule is decided by how the
 * network is on at the venue, which is looked up afresh each time.
 */
import { Component, inject } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { VenuesModel } from '../../../models/venues-model';
import { attemptingChange, entityOfScreen } from '../../../navigation/entity-of-screen';
import type { ScreenName } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { ViewSlot } from '../../../navigation/view-slot';
import type { TextKey } from '../../../reference/text-key';
import type { TimeRange } from '../../../reference/time-range';
import { DateTimeSelection } from '../../../reference/weekly-schedule';
import { DateTimeConversionService, DateTimeSelector } from '../../../rules/date-time-conversion-service';
import { NetworkSwitch } from '../../../rules/networks/network-switch';
import { WeekSchedule } from '../../../rules/networks/week-schedule';
import type { AccessServiceProfileRef } from '../../../tenant/tree/tenant-tree';

/** Sets the opening hours of a network at a venue. The week is kept here for both steps, and sent as a whole. */
@Component({ selector: 'app-network-scheduler', imports: [ViewSlot], template: '<app-view-slot />' })
export class NetworkSchedulerController extends State<'app.network-scheduler'> {
  private readonly attemptChange = attemptingChange(() => this.view);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly messages = inject(MessageHandlingService);
  private readonly networkSwitch = inject(NetworkSwitch);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  private readonly networkId = this.view.stateParams.networkId ?? '';
  private readonly venueId = this.view.stateParams.venueId ?? '';

  /** Where the network is off, and for an LTE network, there is none. */
  readonly venue = entityOfScreen(() => this.reference() && this.venues.getOne(this.venueId), {
    viewOfFrame: () => this.view,
  });
  /**
   * Filled once when the screen is built, so a later reload doesn't overwrite what the user has
   * set. The lookup needs the ids and the venues model, which therefore stand above.
   */
  readonly week = new WeekSchedule(this.reference()?.scheduleService.dayOfWeek);

  /**
   * Going between the steps keeps the week, as their names begin with this screen's name and a
   * dot. Elsewhere it is lost if unsaved, unless the network is no longer on here and there is
   * nothing to save it to.
   */
  isWeekLostOnTheWayTo(next: ScreenName): boolean {
    const isStep = next.startsWith('app.network-scheduler.');
    return !isStep && this.reference() !== undefined && this.week.isUnsaved();
  }

  /** The day ends at 24:00, and at 12:00 am. */
  timeOnTheClock(time: string): string {
    // On a 24-hour clock "24:00" turns into "00:00" and is put back, while a real "00:00" stays as
    // it is. Any other wording, such as 12:00 am, is kept.
    const text = this.dateTime.convertToDateTime(time, DateTimeSelector.TIME, 'HH:mm');
    return time === '24:00' && text === '00:00' ? time : text;
  }

  /** "08:00 - 12:00" */
  rangeInWords({ start, stop }: TimeRange): string {
    return `${this.timeOnTheClock(start)} - ${this.timeOnTheClock(stop)}`;
  }

  /**
   * A refused question or a failed change ends here, with the screen and the week as they were.
   */
  async saveScheduledNetwork(): Promise<void> {
    const question = this.questionBeforeSaving();
    if (question && !(await this.messages.isConfirmed({ title: 'NETWORK_SCHEDULING', body: question }))) return;
    const save = () => this.networkSwitch.setHours(this.networkId, this.venueId, this.week);
    if (!(await this.attemptChange('UPDATING_NETWORK_SCHEDULE', save, 'ERROR_SCHEDULE'))) return;
    this.transition.setVariableAsDefault();
    this.transition.goBack();
  }

  /**
   * Only a week set by hand is questioned, and only when it comes out as entirely on or entirely
   * off; a mixed one is saved without asking.
   */
  private questionBeforeSaving(): TextKey | undefined {
    if (this.week.preset !== DateTimeSelection.Custom) return undefined;
    if (this.week.isAlwaysOn()) return 'NETWORK_CONFIGURED_AVAILABILITY';
    return this.week.isAlwaysOff() ? 'NETWORK_CONFIGURED_UNAVAILABLE' : undefined;
  }

  /** How the network is on at the venue, as the tenant has it now. */
  private reference(): AccessServiceProfileRef | undefined {
    return this.venues.getAccessServiceProfile(this.venues.getOne(this.venueId), this.networkId);
  }
}
