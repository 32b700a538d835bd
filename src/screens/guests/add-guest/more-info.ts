import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import type { Phrase } from '../../../reference/text-key';
import { TimeDuration } from '../../../reference/time-duration';
import { accessAmountError, type NumberOfDevices } from '../../../rules/guests/guest-pass';
import { ImageSelectorHelper } from '../../../rules/image-selector-helper';
import { fromTree } from '../../../tenant/from-tree';
import { FormMessage } from '../../../ui/form-message/form-message';
import { IntegerInputController } from '../../../ui/integer-input/integer-input';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { ChoicePopup } from '../../../ui/popup-choices/choice-popup';
import type { PopupChoice } from '../../../ui/popup-choices/popup-choices';
import { AddGuestController } from './add-guest';

const UNITS: readonly PopupChoice<TimeDuration>[] = [
  { value: TimeDuration.HOURS, text: { key: 'HOURS', values: { count: 2 } } },
  { value: TimeDuration.DAYS, text: { key: 'DAYS', values: { count: 2 } } },
];
const NUMBERS: readonly NumberOfDevices[] = [1, 2, 3, 4, 5, 'UNLIMITED'];

/** The second step to a guest pass: how long it lasts, and for how many devices in which network. */
@Component({
  selector: 'app-add-guest-more-info',
  imports: [
    FormMessage,
    FormsModule,
    IntegerInputController,
    IonButton,
    IonContent,
    IonIcon,
    IonInput,
    IonRadio,
    IonRadioGroup,
    KeyboardHelper,
    TranslatePipe,
  ],
  templateUrl: './more-info.html',
  styleUrl: './more-info.css',
})
export class AddGuestMoreInfoController extends State<'app.add-guest.more-info'> {
  protected readonly accessAmountError = accessAmountError;
  protected readonly guest = inject(AddGuestController);
  protected readonly transition = inject(TransitionService);
  protected readonly picture = inject(ImageSelectorHelper).getNetworkImageSrc({ type: 'wifi' });
  private readonly model = inject(NetworkProfileModel);
  private readonly popup = inject(ChoicePopup);
  protected readonly networks = fromTree(() =>
    this.model.getSponsoredGuestWlans().map(({ wlanService }) => wlanService!),
  );

  constructor() {
    super();
    this.setHeaderTitle('ADD_GUEST', { plain: '2/2' });
  }

  protected get unit(): Phrase {
    return UNITS.find(({ value }) => value === this.guest.accessExpirationDaysSelected)!.text;
  }

  protected get numberOfDevices(): Phrase {
    return wordOf(this.guest.numberOfDevicesThatSelected);
  }

  protected canCreateGuestUser(): boolean {
    const isNetworkThere = this.networks().some(({ name }) => name === this.guest.selectedNetwork);
    return isNetworkThere && !accessAmountError(this.guest);
  }

  protected async chooseUnit(): Promise<void> {
    const { guest } = this;
    const marked = guest.accessExpirationDaysSelected;
    guest.accessExpirationDaysSelected = await this.popup.choose('SELECT_TIME_UNITS', UNITS, marked);
  }

  protected async chooseNumberOfDevices(): Promise<void> {
    const { guest } = this;
    const choices = NUMBERS.map((value) => ({ value, text: wordOf(value) }));
    const marked = guest.numberOfDevicesThatSelected;
    guest.numberOfDevicesThatSelected = await this.popup.choose('SELECT_NUMBER_OF_DEVICES', choices, marked);
  }
}

function wordOf(devices: NumberOfDevices): Phrase {
  return devices === 'UNLIMITED' ? devices : { plain: String(devices) };
}
