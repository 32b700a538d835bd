/*
 * Clears the web view's cookies by Capacitor's own plug-in.
 */
import { CapacitorCookies } from '@capacitor/core';
import { Cookies } from '../cookies';

export class PhoneCookies extends Cookies {
  clear(): Promise<void> {
    return CapacitorCookies.clearAllCookies();
  }
}
