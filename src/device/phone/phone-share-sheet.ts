/*
 * Opens the phone's share sheet; true says only that there is one, whatever became of the text.
 */
import { Share } from '@capacitor/share';
import type { ShareSheet } from '../share-sheet';

export class PhoneShareSheet implements ShareSheet {
  async open(title: string, text: string): Promise<boolean> {
    // It rejects when the user cancels.
    await Share.share({ title, text }).catch(() => undefined);
    return true;
  }
}
