import { inject } from '@angular/core';
import { PhoneBridge } from './phone-bridge';

/**
 * Chooses between a plug-in and its stand-in when a service is first asked for, so that it loads with the few screens that
 * need it. What the app needs from its start on stands in `device-providers.ts`.
 */
export function phoneOrBrowser<Service>(phone: new () => Service, browser: new () => Service): Service {
  return inject(PhoneBridge).isPresent ? new phone() : new browser();
}
