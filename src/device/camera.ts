import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PhoneCamera } from './phone/phone-camera';
import { phoneOrBrowser } from './phone-or-browser';

/** The picture is made to fit into the target size. */
export interface PictureOptions {
  /** From 0 to 100. */
  quality: number;
  targetWidth: number;
  targetHeight: number;
}

/** The phone's camera and its photo library. Both give a JPEG as data URL, and nothing when the user cancels. */
@Injectable({ providedIn: 'root', useFactory: () => phoneOrBrowser(PhoneCamera, BrowserCamera) })
export abstract class Camera {
  abstract takePhoto(options: PictureOptions): Promise<string | undefined>;
  abstract choosePhoto(options: PictureOptions): Promise<string | undefined>;
}

/** A browser lets the user choose a file. That of a phone may take a photo for it. */
class BrowserCamera implements Camera {
  private readonly document = inject(DOCUMENT);

  takePhoto(options: PictureOptions): Promise<string | undefined> {
    return this.getPicture(options, { capture: 'environment' });
  }

  choosePhoto(options: PictureOptions): Promise<string | undefined> {
    return this.getPicture(options);
  }

  private async getPicture(options: PictureOptions, source?: { capture: string }): Promise<string | undefined> {
    const file = await this.chooseFile(source);
    return file && this.fit(await createImageBitmap(file), options);
  }

  /** Even an empty `capture` opens the camera. */
  private chooseFile(source?: { capture: string }): Promise<File | undefined> {
    const chooser = Object.assign(this.document.createElement('input'), { type: 'file', accept: 'image/*', ...source });
    return new Promise((resolve) => {
      chooser.onchange = () => resolve(chooser.files?.[0]);
      chooser.oncancel = () => resolve(undefined);
      chooser.click();
    });
  }

  private fit(picture: ImageBitmap, { quality, targetWidth, targetHeight }: PictureOptions): string {
    const scale = Math.min(1, targetWidth / picture.width, targetHeight / picture.height);
    const canvas = this.document.createElement('canvas');
    canvas.width = Math.round(picture.width * scale);
    canvas.height = Math.round(picture.height * scale);
    const context = canvas.getContext('2d')!;
    // What is transparent would turn black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/jpeg', quality / 100);
  }
}
