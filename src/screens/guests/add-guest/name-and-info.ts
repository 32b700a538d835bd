import { Component, DestroyRef, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { ImagePickerService } from '../../../messages/picture-popup/image-picker-service';
import { Texts } from '../../../messages/texts';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { BusinessCardService, type CardItem } from '../../../models/business-card-service';
import { State } from '../../../navigation/state';
import type { TextKey } from '../../../reference/text-key';
import { guestOnCard, isEmailAddress, isGuestInfo } from '../../../rules/guests/guest-info';
import { AnalyticsService } from '../../../session/analytics-service';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { AddGuestController } from './add-guest';
import { PhoneNumberField } from './phone-number-field';

/** The first step to a guest pass: who gets it. */
@Component({
  selector: 'app-add-guest-name-and-info',
  imports: [FieldLabel, FormsModule, IonButton, IonContent, IonInput, KeyboardHelper, PhoneNumberField, TranslatePipe],
  templateUrl: './name-and-info.html',
  styleUrl: './name-and-info.css',
})
export class AddGuestNameAndInfoController extends State<'app.add-guest.name-and-info'> {
  protected readonly guest = inject(AddGuestController);
  protected readonly isEmailAddress = isEmailAddress;
  protected readonly isGuestInfo = isGuestInfo;
  private readonly cards = inject(BusinessCardService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly messages = inject(MessageHandlingService);
  private readonly pictures = inject(ImagePickerService);
  private readonly texts = inject(Texts);

  constructor() {
    super();
    this.setHeaderTitle('ADD_GUEST', { plain: '1/2' });
    inject(AnalyticsService).trackWayIn('Add Guest', this.view.stateParams.fromRightMenu);
  }

  /** Takes over who stands on a card. */
  protected async businessCard(): Promise<void> {
    const size = { targetWidth: 1500, targetHeight: 1500 };
    const picture = await this.pictures.getImageFromPhone('READ_BUSINESS_CARD', undefined, size);
    if (!picture || picture === true) return;
    const errorFromServer = this.texts.translate('PLEASE_TRY_AGAIN_LATER');
    const card = await this.messages.attempt('UPLOADING_IMAGE', (tell) => this.readCard(picture, tell), {
      key: 'ERROR_GETTING_BUSINESS_CARD_INFO',
      values: { errorFromServer },
    });
    if (card) Object.assign(this.guest, guestOnCard(card.result));
  }

  private async readCard(picture: string, tell: (text: TextKey) => void): Promise<CardItem[]> {
    const task = await this.cards.upload(picture);
    tell('PROCCESSING_IMAGE');
    const url = await this.cards.waitUntilRead(task, this.destroyRef);
    tell('FETCHING_BUSINESS_CARD_DATA');
    return this.cards.getResult(url);
  }
}
