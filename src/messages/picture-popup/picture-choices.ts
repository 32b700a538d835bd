/*
 * Turns what the camera gives into the end of the popup that this component stands in. It injects
 * that popup's own `OpenPopup`, so closing it with a picture settles the request that opened it.
 */
import { Component, inject, input } from '@angular/core';
import { Camera, type PictureOptions } from '../../device/camera';
import { MessageHandlingService } from '../message-handling-service';
import { OpenPopup } from '../popup/open-popup';
import { TranslatePipe } from '../translate-pipe';

/** Where a picture can come from, as the body of a popup. */
@Component({
  selector: 'app-picture-choices',
  imports: [TranslatePipe],
  templateUrl: './picture-choices.html',
  styleUrl: './picture-choices.css',
})
export class PictureChoices {
  readonly options = input.required<PictureOptions>();
  readonly shownPicture = input<string>();
  protected readonly camera = inject(Camera);
  protected readonly popup = inject<OpenPopup<string | true>>(OpenPopup);
  private readonly messages = inject(MessageHandlingService);

  /** Who changes his mind there may choose again. */
  protected async take(photo: Promise<string | undefined>): Promise<void> {
    // The photo is already under way when it arrives here, so a refusal shows up as a rejection of
    // the awaited promise.
    try {
      const picture = await photo;
      // Without a picture the popup stays open for another try.
      if (picture) this.popup.close(picture);
    } catch {
      void this.messages.showBasePopup({ body: 'PICTURE_FAILED' });
    }
  }
}
