import { addIcons } from 'ionicons';
import { eyeOffOutline, eyeOutline } from 'ionicons/icons';
import { fingerprint, lineIcon } from './line-icon';

/** All that the first page shows: the many others come with the pages behind it. */
export function registerSignInIcons(): void {
  addIcons({ 'eye-outline': eyeOutline, 'eye-off-outline': eyeOffOutline, 'finger-print': lineIcon(fingerprint) });
}
