/*
 * Takes or chooses a picture through the plug-in: both methods share `getPicture` and differ only
 * in the source they pass.
 */
import { Camera as CameraPlugin, CameraResultType, CameraSource } from '@capacitor/camera';
import type { Camera, PictureOptions } from '../camera';

export class PhoneCamera implements Camera {
  takePhoto(options: PictureOptions): Promise<string | undefined> {
    return getPicture(CameraSource.Camera, options);
  }

  choosePhoto(options: PictureOptions): Promise<string | undefined> {
    return getPicture(CameraSource.Photos, options);
  }
}

async function getPicture(source: CameraSource, options: PictureOptions): Promise<string | undefined> {
  // The plug-in's newer calls give a file in whatever format it had; this one always gives a JPEG.
  const photo = CameraPlugin.getPhoto({
    source,
    resultType: CameraResultType.DataUrl,
    quality: options.quality,
    width: options.targetWidth,
    height: options.targetHeight,
  });
  // The await must stay inside the `try`: a promise returned as it is would reject past the
  // `catch`.
  try {
    return (await photo).dataUrl;
  } catch (error) {
    // The message is all that marks a cancel here, compared word for word.
    if (error instanceof Error && error.message === 'User cancelled photos app') return undefined;
    throw error;
  }
}
