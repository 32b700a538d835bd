import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import type { LoggedEvent } from '../tenant/operations/event-operations';
import { AdministratorModel } from './administrator-model';

export interface EventPage {
  numberOfPages: number;
  numberOfEvents: number;
  /** Without events there is no list. */
  event?: readonly LoggedEvent[];
}

export interface EventsQuery {
  /** From 0. */
  page: number;
  severities?: string[];
  eventSourceType?: string;
  /** In UTC. */
  startTime?: string;
  endTime?: string;
  freeText?: string;
  sortDirection?: string;
  sortParameter?: string;
}

interface Scope {
  eventSourceType?: null;
  venues?: string;
  aps?: string;
  ssids?: string;
  ues?: string;
}

const CLOUD = 'Vantel Cloud';

/** The log of what happened. An answer of the last minute is good enough. */
@Injectable({ providedIn: 'root' })
export class EventsModel {
  readonly recordsPerPage = 50;

  private readonly administrators = inject(AdministratorModel);
  private readonly store = inject(DataStore);

  getAll(query: EventsQuery): Promise<EventPage> {
    return this.getPage(query);
  }

  getByVenue(venueId: string, query: EventsQuery): Promise<EventPage> {
    return this.getPage(query, { venues: venueId });
  }

  /** The log knows networks by their SSID. */
  async getByWlan(wlanId: string, query: EventsQuery): Promise<EventPage> {
    const network = this.store.tenant.services.wlanService.byId(wlanId);
    if (!network) throw new Error(`There is no network ${wlanId}`);
    return this.getPage(query, { ssids: network.ssid });
  }

  getByAp({ apId, venueId }: { apId: string; venueId?: string }, query: EventsQuery): Promise<EventPage> {
    return this.getPage(query, { aps: apId, venues: venueId });
  }

  /** All that the log tells of a client, known by its MAC address: `eventSourceType` doesn't count. */
  getByClient(clientId: string, query: EventsQuery): Promise<EventPage> {
    return this.getPage(query, { eventSourceType: null, ues: clientId });
  }

  /** Who or what caused the event; the empty text where that isn't known. */
  getEventSource({ eventType = '', ...event }: Partial<LoggedEvent>): string {
    if (eventType.includes('ap')) return event.apName ?? '';
    if (eventType.includes('client')) return event.userName || event.hostname || (event.clientMac ?? '').toUpperCase();
    if (eventType.includes('audit')) return event.audit?.auditSource ?? '';
    if (eventType.includes('admin')) return event.eventSource ?? '';
    if (eventType.includes('notification')) return CLOUD;
    if (eventType === 'network') return event.apSerial ? (event.apName ?? '') : CLOUD;
    return '';
  }

  /** The kind of event in a word. */
  getEventType({ eventType = '' }: Partial<LoggedEvent>): string {
    const kinds = ['AP', 'Client', 'Admin', 'Audit', 'Notification', 'Network'];
    return kinds.find((kind) => eventType.includes(kind.toLowerCase())) ?? '';
  }

  private getPage(query: EventsQuery, scope: Scope = {}): Promise<EventPage> {
    return this.store.tenant.reports.logging.eventReportQuery(this.getEventsPayLoad(query, scope));
  }

  private getEventsPayLoad({ sortDirection = 'desc', sortParameter = 'time', ...filters }: EventsQuery, scope: Scope) {
    return {
      ...filters,
      venues: null,
      ...scope,
      recordsPerPage: this.recordsPerPage,
      sortColumn: sortParameter,
      sortOrder: sortDirection,
      detailLevel: [this.administrators.getDetailLevel() || 'sp'],
    };
  }

  // No screen uses what follows yet.

  /** The address of the device that the event is about: an AP or a client. */
  getMacAddress({ eventType = '', apMac = '', clientMac = '' }: Partial<LoggedEvent>): string {
    if (eventType.includes('ap')) return apMac;
    return eventType.includes('client') ? clientMac : '';
  }
}
