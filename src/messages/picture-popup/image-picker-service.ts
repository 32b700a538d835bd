import { inject, Injectable } from '@angular/core';
import type { PictureOptions } from '../../device/camera';
import type { TextKey } from '../../reference/text-key';
import { MessageHandlingService } from '../message-handling-service';
import { PictureChoices } from './picture-choices';

const DEFAULTS: PictureOptions = { quality: 75, targetWidth: 400, targetHeight: 400 };

/** Lets the user take a photo, or choose one that the phone has. */
@Injectable({ providedIn: 'root' })
export class ImagePickerService {
  private readonly messages = inject(MessageHandlingService);

  /**
   * Gives the picture as data URL, true when the user wants it deleted, or an empty text when the popup was just closed.
   * Only a picture that is shown can be deleted, and has its title over it; without one the title is for screen readers.
   */
  async getImageFromPhone(
    title: TextKey,
    shownPicture?: string,
    options: Partial<PictureOptions> = {},
  ): Promise<string | true> {
    const picture = await this.messages.showBasePopup<string | true>({
      title: shownPicture ? title : undefined,
      name: title,
      body: { component: PictureChoices, inputs: { options: { ...DEFAULTS, ...options }, shownPicture } },
      buttons: [{ text: 'CANCEL' }],
      canBeTappedAway: true,
    });
    return picture ?? '';
  }
}
