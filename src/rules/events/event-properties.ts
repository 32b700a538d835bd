/*
 * Builds the rows that describe one logged event. Date, severity, type and source come first and
 * the description last; an AP or a client adds its own rows in between. Values come from the
 * event, then from the record nested in it, except that an AP is called by its present name if the
 * tenant still has it. Links are callbacks from the caller, which get the serial number of the AP
 * or the id of the network.
 */
import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { EventsModel } from '../../models/events-model';
import { NetworkProfileModel } from '../../models/network-profile-model';
import { capitalizeFirstLetterFilter } from '../../reference/display-filters';
import type { KeyValue } from '../../reference/key-value';
import type { TextKey } from '../../reference/text-key';
import type { LoggedEvent } from '../../tenant/operations/event-operations';
import { DateTimeConversionService, DateTimeSelector } from '../date-time-conversion-service';
import { EventTypeHelper } from './event-type-helper';
import { markOfEvent } from './mark-of-event';

/**
 * Both may be called with undefined: an event can lack a serial number, and its SSID may belong to
 * no network of the tenant.
 */
interface LinksOfEvent {
  openAp: (serialNumber?: string) => void;
  openNetwork: (id?: string) => void;
}

/** What the details of an event tell of it. Only those about an AP or a client say more than where it comes from. */
@Injectable({ providedIn: 'root' })
export class EventProperties {
  private readonly aps = inject(ApsModel);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly events = inject(EventsModel);
  private readonly names = inject(EventTypeHelper);
  private readonly networks = inject(NetworkProfileModel);

  rowsOf(event: LoggedEvent, links: LinksOfEvent): KeyValue[] {
    // Shared by all rows that lead to the AP, so that they open the same one.
    const openAp = () => links.openAp(event.apSerial);
    const isOfAp = event.eventType === 'ap';
    // Without a severity there is no mark, and the value is left empty instead of becoming "-",
    // because this row isn't made by row.
    return [
      row('DATE', this.dateTime.convertToDateTime(event.time, DateTimeSelector.DATE_AND_TIME)),
      {
        colName: 'SEVERITY',
        firstValue: { plain: capitalizeFirstLetterFilter(event.severity) },
        mark: event.severity ? markOfEvent(event) : undefined,
      },
      row('TYPE', this.events.getEventType(event)),
      row('SOURCE', this.names.getEventName(event), isOfAp ? openAp : undefined),
      ...(isOfAp ? rowsOfAp(event, openAp) : []),
      ...(event.eventType === 'client' ? this.rowsOfClient(event, openAp, links) : []),
      { ...row('DESCRIPTION', event.description), look: 'long' },
    ];
  }

  private rowsOfClient(event: LoggedEvent, openAp: () => void, links: LinksOfEvent): KeyValue[] {
    const { apSerial = '', client } = event;
    // An AP that is gone gives undefined here, and the name stored with the event takes over.
    const apName = this.aps.getOne(apSerial)?.provisioningData?.name;
    // Empty text counts as lacking too, which ?? would let through: an ssid of "" with "Staff" on
    // the client gives "Staff".
    const ssid = event.ssid || client?.ssid;
    return [
      row('USER_NAME', event.userName || client?.clientName),
      row('CLIENT_MAC_ADDRESS', event.clientMac || client?.clientMacAddress),
      row('AP_NAME', apName || event.apName || client?.apName, openAp),
      row('SSID', ssid, () => links.openNetwork(this.networkWith(ssid))),
    ];
  }

  private networkWith(ssid?: string): string | undefined {
    // If several networks share the SSID, the first one is opened.
    return this.networks.getAllWlanServices().find((network) => network.ssid === ssid)?.id;
  }
}

function rowsOfAp({ apMac, model, rfBand, ap }: LoggedEvent, openAp: () => void): KeyValue[] {
  return [
    row('AP_MAC_ADDRESS', apMac || ap?.macAddress, openAp),
    row('MODEL', model || ap?.model),
    row('RF_BAND', rfBand || ap?.rfBand),
  ];
}

function row(colName: TextKey, value?: string, callback?: () => void): KeyValue {
  // The callback stays even where the value is unknown: an AP that is gone shows "-" and can still
  // be tapped.
  return { colName, firstValue: { plain: value || '-' }, callback };
}
