import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { EventsModel } from '../../models/events-model';
import type { LoggedEvent } from '../../tenant/operations/event-operations';

/** How events are named. */
@Injectable({ providedIn: 'root' })
export class EventTypeHelper {
  private readonly aps = inject(ApsModel);
  private readonly events = inject(EventsModel);

  /** Who or what caused the event: an AP by the name that it has now, and where nobody is known, the kind of event. */
  getEventName(event: Partial<LoggedEvent>): string {
    const { eventType, apSerial = '', ap, client } = event;
    if (!eventType) return '';
    const source = this.events.getEventSource(event);
    if (eventType.includes('ap')) {
      const name = source && (this.aps.getOne(apSerial)?.provisioningData?.name ?? source);
      return name || ap?.macAddress || '';
    }
    if (source) return source;
    if (eventType.includes('client')) {
      return client?.hostname || client?.clientName || client?.clientMacAddress || '';
    }
    return eventType.charAt(0).toUpperCase() + eventType.slice(1);
  }
}
