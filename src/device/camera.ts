/** The picture is made to fit into the target size. */
export interface PictureOptions {
  /** From 0 to 100. */
  quality: number;
  targetWidth: number;
  targetHeight: number;
}

/** The phone's camera and its photo library. Both give a JPEG as data URL, and reject when the user cancels. */
export abstract class Camera {
  abstract takePhoto(options: PictureOptions): Promise<string>;
  abstract choosePhoto(options: PictureOptions): Promise<string>;
}

export class BrowserCamera extends Camera {
  async takePhoto(): Promise<string> {
    throw new Error('The camera is on phones only');
  }

  async choosePhoto(): Promise<string> {
    throw new Error('The photo library is on phones only');
  }
}
