import { Component, inject } from '@angular/core';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { GuestsModel } from '../../../models/guests-model';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { ViewSlot } from '../../../navigation/view-slot';
import { capitalizeFirstLetterFilter } from '../../../reference/display-filters';
import { TimeDuration } from '../../../reference/time-duration';
import { type GuestPassForm, guestPassOf, type NumberOfDevices } from '../../../rules/guests/guest-pass';

/** The frame in which the user makes a guest pass, in two steps. It holds what was entered. */
@Component({ selector: 'app-add-guest', imports: [ViewSlot], template: '<app-view-slot />' })
export class AddGuestController extends State<'app.add-guest'> implements GuestPassForm {
  guestName = '';
  guestPhoneNumber = '';
  guestEmail = '';
  accessExpirationDays = '7';
  accessExpirationDaysSelected = TimeDuration.DAYS;
  numberOfDevicesThatSelected: NumberOfDevices = 3;
  /** By its name, also when the tenant has it no more. */
  selectedNetwork?: string;

  private readonly guests = inject(GuestsModel);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworkProfileModel);
  private readonly transition = inject(TransitionService);

  click(target: 'create' | 'app.add-guest.more-info'): void {
    if (target === 'create') void this.create();
    else this.transition.stateGo(target);
  }

  private async create(): Promise<void> {
    const network = this.networks.getOne(this.selectedNetwork ?? '')?.wlanService;
    if (!network) return;
    const pass = guestPassOf(this, network);
    const sent = await this.messages.attempt('ADDING_GUEST', () => this.guests.addGuest([pass]));
    if (!sent) return;
    const { errMsg } = sent.result[0]!;
    if (errMsg !== undefined) {
      await this.messages.showPopup({ body: errMsg ? { plain: capitalizeFirstLetterFilter(errMsg) } : 'ERROR' });
      return;
    }
    void this.messages.showPopup({
      body: this.guestEmail ? 'ADD_GUEST_PHONE_AND_EMAIL_SUCCESS' : 'ADD_GUEST_PHONE_SUCCESS',
    });
    this.transition.goBackToFirstUnmatchedViewName('app.add-guest');
  }
}
