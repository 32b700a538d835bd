import { Component, inject, input } from '@angular/core';
import { Camera, type PictureOptions } from '../../device/camera';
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

  protected async take(picture: Promise<string>): Promise<void> {
    try {
      this.popup.close(await picture);
    } catch {
      // The user has changed his mind, and may choose again.
    }
  }
}
