import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { type EventPage, type EventsQuery, EventsModel } from '../../models/events-model';
import { WlansModel } from '../../models/wlans-model';
import { windowOfClient } from './chosen-time';

/** Whose events a list has: `id` is the key of a venue, an AP or a network, or the MAC address of a client. */
export interface ListOfEvents {
  /** "network" and "wlan" are the same. Empty for the events of the tenant. */
  type: '' | 'ap' | 'client' | 'network' | 'venue' | 'wlan';
  id: string;
}

const NONE: EventPage = { numberOfEvents: 0, numberOfPages: 0 };

/** Asks for the events of a list: of a client those of the last day. Of an AP or a network that is gone there are none. */
@Injectable({ providedIn: 'root' })
export class EventsOfList {
  private readonly aps = inject(ApsModel);
  private readonly events = inject(EventsModel);
  private readonly wlans = inject(WlansModel);
  readonly recordsPerPage = this.events.recordsPerPage;

  async getPage({ type, id }: ListOfEvents, query: EventsQuery): Promise<EventPage> {
    switch (type) {
      case 'venue':
        return this.events.getByVenue(id, query);
      case 'ap': {
        const ap = this.aps.getOne(id);
        return ap ? this.events.getByAp({ apId: id, venueId: ap.venue.name }, query) : NONE;
      }
      case 'network':
      case 'wlan':
        return this.wlans.getOne(id) ? this.events.getByWlan(id, query) : NONE;
      case 'client':
        return this.events.getByClient(id, { ...windowOfClient(Date.now()), ...query });
      default:
        return this.events.getAll(query);
    }
  }
}
