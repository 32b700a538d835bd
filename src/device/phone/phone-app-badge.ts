/*
 * Clears the app's badge through the plug-in, without awaiting the result.
 */
import { Badge } from '@capawesome/capacitor-badge';
import { AppBadge } from '../app-badge';

export class PhoneAppBadge extends AppBadge {
  clear(): void {
    void Badge.clear();
  }
}
