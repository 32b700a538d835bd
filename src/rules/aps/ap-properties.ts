/*
 * Turns the record of an AP into the labelled rows of its details, in two groups: `first` and
 * `others`. `rowsOf` puts venue and AP group in front, lets the kind of AP decide on the rows in
 * between, and ends with those about the connection. What the tenant holds goes through `row`,
 * which shows "--" for nothing; what only live data tells goes through `liveRow`, which leaves the
 * value out until there has been an answer. Nothing is kept between calls, so the rows have to be
 * built anew when the AP or what is known of it changes.
 */
import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { APStatusService } from '../../reference/ap-status-service';
import { shortDurationFormatFilter } from '../../reference/display-filters';
import type { DetailRows, KeyValue } from '../../reference/key-value';
import type { TextKey } from '../../reference/text-key';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { DateTimeConversionService, DateTimeSelector } from '../date-time-conversion-service';

/**
 * These texts are shown and are also the keys of the radios in the live state. Their order decides
 * which band is the first value of a row and which the second.
 */
const BANDS = ['2.4 GHz', '5 GHz'] as const;
/**
 * Stands for an LTE AP without a source of time, unlike undefined, which means that the address
 * isn't known yet.
 */
const NO_ADDRESS = '0.0.0.0';

export interface KnownOfAp {
  /** False while the service is being asked for the first time. */
  isLiveStateThere: boolean;
  /** The address from which an LTE AP takes its time, once it is known. */
  timingMaster?: string;
}

interface LinksOfAp {
  openVenue: () => void;
  openApGroup: () => void;
}

/** What the details of an AP tell of it. Wi-Fi and LTE APs have other rows. */
@Injectable({ providedIn: 'root' })
export class ApProperties {
  private readonly aps = inject(ApsModel);
  private readonly apStatus = inject(APStatusService);
  private readonly dateTime = inject(DateTimeConversionService);

  rowsOf(ap: Ap, known: KnownOfAp, links: LinksOfAp): DetailRows {
    // An AP without a group gets "--" and no callback, so there is no link that leads nowhere.
    const place = [
      { ...row('VENUE', ap.venue.displayName), callback: links.openVenue },
      { ...row('AP_GROUP', ap.apGroup.displayName), callback: ap.apGroup.name ? links.openApGroup : undefined },
    ];
    // Whatever isn't marked as LTE gets the rows of a Wi-Fi AP, also an AP without a type.
    const { first, others } = ap.type === ApsModel.TYPE_LTE ? rowsOfLte(ap, known) : this.rowsOfWifi(ap, known);
    const connection = this.aps.hasStateConnected(ap) ? this.rowsOfConnected(ap, known) : [];
    return { first: [...place, ...first], others: [...others, ...connection] };
  }

  private rowsOfWifi(ap: Ap, known: KnownOfAp): DetailRows {
    const { details } = ap.states;
    const live = liveRow(known);
    // Radio values are read only from an operational AP. In any other state both bands show "--",
    // even if the live state still has numbers.
    const isOperational = this.apStatus.getStatus(ap.states.statusCode).statusMsg === 'Operational';
    const radioRow = (colName: TextKey, member: 'rfChannel' | 'rfBandwidth' | 'transmitterPower'): KeyValue => {
      // Of each live row just the value is used: channels 6 and 36 become the first and second
      // value of one row.
      const [firstValue, secondValue] = BANDS.map((band) => {
        const radio = isOperational ? ap.states.radios?.radio[band] : undefined;
        return live(colName, radio?.[member]).firstValue;
      });
      return { colName, firstValue, secondValue };
    };
    return {
      first: [
        { colName: 'RADIO', firstValue: { plain: BANDS[0] }, secondValue: { plain: BANDS[1] } },
        radioRow('RF_CHANNEL', 'rfChannel'),
        radioRow('RF_BAND', 'rfBandwidth'),
      ],
      others: [
        radioRow('TX_POWER', 'transmitterPower'),
        row('SERIAL_NUMBER', ap.serialNumber),
        ...rowsOfDescription(ap),
        ...rowsOfDevice(ap, known),
        live('FW_VERSION', details?.fwVersion),
      ],
    };
  }

  /**
   * Called for connected APs only; others have neither of these rows.
   */
  private rowsOfConnected({ states: { details } }: Ap, known: KnownOfAp): KeyValue[] {
    const { upTime = 0, lastSeenTimestamp } = details ?? {};
    const lastSeen =
      lastSeenTimestamp && this.dateTime.convertToDateTime(Number(lastSeenTimestamp), DateTimeSelector.DATE_AND_TIME);
    const live = liveRow(known);
    // The up time comes in seconds and the filter takes milliseconds: 3700 becomes 3,700,000,
    // shown as "1 hour, 1 minute". Zero gives false, and so "--".
    return [live('UP_TIME', upTime > 0 && shortDurationFormatFilter(upTime * 1000)), live('LAST_SEEN', lastSeen)];
  }
}

function rowsOfLte(ap: Ap, known: KnownOfAp): DetailRows {
  const { details, lteDetails } = ap.states;
  const live = liveRow(known);
  const timingRole = ap.lteCustomization?.timingRole;
  const hasNoTime = timingRole !== 'Internal Clock' && known.timingMaster === NO_ADDRESS;
  return {
    first: [
      row('SERIAL_NUMBER', ap.serialNumber),
      ...rowsOfDevice(ap, known),
      ...rowsOfDescription(ap),
      live('BAND', lteDetails?.band),
      live('FW_VERSION', details?.fwVersion),
    ],
    others: [
      live('AP_ID_ECGI', lteDetails?.ecgi),
      live('PHYSICAL_CELL_ID', lteDetails?.physicalCellId),
      live('EPC_CONNECTION_STATUS', lteDetails?.epcConnectionStatus),
      { ...row('TIMING_ROLE', timingRole), ...(hasNoTime && { mark: 'red', markText: 'CRITICAL' }) },
      live('TIMING_SOURCE', lteDetails?.timingSourceIp),
      live('TIMING_SYNC_STATUS', lteDetails?.timingSyncStatus),
      { colName: 'VLANS', look: 'heading' },
      { ...live('MGMT_VLAN', lteDetails?.managementVlan), look: 'part' },
      { ...live('DATA_VLAN', lteDetails?.dataVlan), look: 'part' },
      { ...live('TIMING_VLAN', lteDetails?.timingVlan), look: 'part' },
    ],
  };
}

/**
 * An empty description gives no row at all, not one with "--".
 */
function rowsOfDescription({ metadata: { description } }: Ap): KeyValue[] {
  return description ? [{ ...row('DESCRIPTION', description), look: 'long' }] : [];
}

function rowsOfDevice({ states: { details } }: Ap, known: KnownOfAp): KeyValue[] {
  const live = liveRow(known);
  return [
    live('MAC_ADDRESS', details?.macAddress),
    live('IP_ADDRESS', details?.ipAddressInternal),
    live('EXT_IP_ADDRESS', details?.ipAddressExternal),
    live('MODEL', details?.model),
  ];
}

/**
 * Anything falsy becomes "--", the number 0 included. False is accepted so that callers can pass
 * `condition && value`.
 */
function row(colName: TextKey, value?: string | number | false): KeyValue {
  return { colName, firstValue: { plain: value ? String(value) : '--' } };
}

/** A row whose value only the service knows: it has none before the first answer. */
function liveRow({ isLiveStateThere }: KnownOfAp) {
  // Once there was an answer, a missing value shows as "--": waiting and not knowing stay apart.
  return (colName: TextKey, value?: string | number | false): KeyValue =>
    isLiveStateThere ? row(colName, value) : { colName };
}
