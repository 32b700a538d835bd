/*
 * Turns the record of a client into labelled rows for its details, be it connected now or earlier.
 * The rows are built in full even from an undefined record, and rowsOf then cuts them down to
 * their labels. The row builders at the end settle what replaces a lacking value, which rows can
 * be tapped and how a signal is rated. No state is kept between calls: the caller says whether the
 * client is away and what its links open.
 */
import { inject, Injectable } from '@angular/core';
import { byteTransformFilter, shortDurationFormatFilter } from '../../reference/display-filters';
import type { KeyValue } from '../../reference/key-value';
import type { TextKey } from '../../reference/text-key';
import type { ConnectedClient, HistoricalClient } from '../../tenant/operations/client-operations';
import { DateTimeConversionService } from '../date-time-conversion-service';
import { ImageSelectorHelper } from '../image-selector-helper';

/**
 * Fixed for session times, so unlike convertToDateTime they don't follow the region of the phone:
 * "Jan-06-2026, 09:15 PM".
 */
const TIME_FORMAT = 'MMM-DD-YYYY, hh:mm A';

/** From the best signal on: the least that it has, in dBm, with its mark. */
const RSSI_RATINGS = [
  [-68, 'GOOD', 'green'],
  [-80, 'ACCEPTABLE', 'yellow'],
  [-Infinity, 'POOR', 'red'],
] as const;

/** The same in dB, with the arcs that are lit. */
const SNR_RATINGS = [
  [40, 'EXCELLENT', 4],
  [25, 'GOOD', 3],
  [15, 'LOW', 2],
  [10, 'POOR', 1],
  [-Infinity, 'NO_SIGNAL', 0],
] as const;

export interface LinksOfClient {
  openAp: () => void;
  openVenue: () => void;
  openNetwork: () => void;
}

/**
 * What the details of a client tell of it. Nothing is known of a client without a record; without any at all, the service is
 * still being asked.
 */
@Injectable({ providedIn: 'root' })
export class ClientProperties {
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly pictures = inject(ImageSelectorHelper);

  /** Of a client that is connected, or was until a moment ago. */
  connectionOf(client: Partial<ConnectedClient> | undefined, isAway: boolean, links: LinksOfClient): KeyValue[] {
    const { connectionDuration, ip, apName, venueDisplayName, wlanDisplayName, ssid, vlan, bssid } = client ?? {};
    // Despite its name the value is used as a moment in milliseconds, and the duration is what has
    // passed since. The absolute value keeps it from going negative when that moment lies ahead of
    // the phone's clock.
    const duration = connectionDuration ? Math.abs(Date.now() - Number(connectionDuration)) : 0;
    // Passing undefined as the sign brings back row's default, so the VLAN of a client that is
    // away reads "N/A" and not "-".
    const whileThere = (colName: TextKey, value?: string | number, sign?: string) =>
      row(colName, isAway ? undefined : value, isAway ? undefined : sign);
    // While the client is away the row has neither callback nor icon, so there is nothing to tap.
    const linkWhileThere = (colName: TextKey, value: string | undefined, icon: string, open: () => void) =>
      isAway ? row(colName) : link(colName, value, open, icon);
    // The "0" has to be text: row takes the number 0 for a lacking value and would show "N/A".
    // BSSID goes through plain row and so keeps its value while the client is away.
    return rowsOf(client, [
      row('CONNECTED_TIME', isAway ? '0' : shortDurationFormatFilter(duration)),
      whileThere('IP_ADDRESS', ip),
      linkWhileThere('AP', apName, 'vc-ap', links.openAp),
      linkWhileThere('VENUE', venueDisplayName, 'vc-venue', links.openVenue),
      linkWhileThere('NETWORK', wlanDisplayName ?? ssid, 'vc-network', links.openNetwork),
      whileThere('SSID', ssid),
      whileThere('VLAN_ID', vlan, '-'),
      row('BSSID', bssid),
    ]);
  }

  lastSessionOf(client: Partial<HistoricalClient> | undefined, links: LinksOfClient): KeyValue[] {
    const { lastSeen, sessionDuration = 0, ip, apName, venueDisplayName, ssid } = client ?? {};
    // Seconds become milliseconds, the unit that the times below are reckoned in.
    const duration = sessionDuration * 1000;
    // The start is reckoned back from the end: with a sessionDuration of 600, START_TIME lies
    // 600,000 ms before lastSeen. Without lastSeen both times are "N/A".
    const timeRow = (colName: TextKey, before: number) =>
      row(colName, lastSeen && this.dateTime.convertDateToCustomFormat(Number(lastSeen) - before, TIME_FORMAT));
    // A duration of 0 shows "--" if lastSeen is known; without lastSeen the row says "N/A" like
    // the two times above it.
    return rowsOf(client, [
      timeRow('START_TIME', duration),
      timeRow('END_TIME', 0),
      row('SESSION_DURATION', lastSeen && (duration ? shortDurationFormatFilter(duration) : '--')),
      row('LAST_IP_ADDRESS', ip),
      link('LAST_AP_CONNECTED_TO', apName, links.openAp),
      link('LAST_VENUE', venueDisplayName, links.openVenue),
      link('LAST_SSID', ssid, links.openNetwork),
    ]);
  }

  deviceOf(client: Partial<ConnectedClient> | undefined, isConnected: boolean): KeyValue[] {
    const { macAddress, osType, hostname, user } = client ?? {};
    // STATUS must stay the last row, because propertiesOf cuts the list there.
    return rowsOf(client, [
      row('MAC_ADDRESS', macAddress),
      { ...row('DEVICE_OS', osType), picture: this.pictures.getClientsImageSrc({ osType }) },
      row('HOSTNAME', hostname),
      row('USERNAME', user),
      { colName: 'STATUS', firstValue: isConnected ? 'CONNECTED' : 'DISCONNECTED' },
    ]);
  }

  /** The same of a client that was connected earlier. */
  propertiesOf(client: Partial<HistoricalClient> | undefined): KeyValue[] {
    const rows = this.deviceOf(client, false);
    // Puts BSSID just before STATUS. It passes through rowsOf by itself, so that it too is a mere
    // label while there is no record.
    return [...rows.slice(0, -1), ...rowsOf(client, [row('BSSID', client?.bssid)]), ...rows.slice(-1)];
  }

  /** What is sent to the client is received there. */
  operationalDataOf(client: Partial<ConnectedClient> | undefined, isAway: boolean): KeyValue[] {
    const { rfChannel, txBytes, txPackets, rxBytes, rxPackets, txPacketsDropped, rssi, snr } = client ?? {};
    const bytes = (amount?: number) => byteTransformFilter(amount) || '0 Bytes';
    // Gives text such as "12,345". A count of 0 becomes "0", which row shows, whereas the number 0
    // would turn into "N/A".
    const count = (amount = 0) => Number(amount).toLocaleString('en');
    const rows = [
      row('RF_CHANNEL', rfChannel),
      row('RECEIVED_BYTES', bytes(txBytes)),
      row('RECEIVED_PACKETS', count(txPackets)),
      row('TRANSMITTED_BYTES', bytes(rxBytes)),
      row('TRANSMITTED_PACKETS', count(rxPackets)),
      row('FRAMES_DROPPED', count(txPacketsDropped)),
      rssiRow(rssi),
      snrRow(snr),
    ];
    // Being away comes first: all values become "N/A", even without a record, and the marks, icons
    // and ratings of the signal rows go as well.
    return isAway ? rows.map(({ colName }) => ({ colName, firstValue: { plain: 'N/A' } })) : rowsOf(client, rows);
  }
}

/** Only their labels, while the service is being asked for the first time. */
function rowsOf(client: object | undefined, rows: KeyValue[]): KeyValue[] {
  return client ? rows : rows.map(({ colName }) => ({ colName }));
}

function row(colName: TextKey, value?: string | number, sign = 'N/A'): KeyValue {
  // Any falsy value counts as lacking, also 0 and empty text: a VLAN of 0 with the sign "-" shows
  // "-".
  return { colName, firstValue: { plain: value ? String(value) : sign } };
}

/** Nothing leads to what isn't known. An AP without a name comes as "N/A". */
function link(colName: TextKey, value: string | undefined, callback: () => void, icon?: string): KeyValue {
  const shown = row(colName, value);
  return value && value !== 'N/A' ? { ...shown, callback, icon } : shown;
}

function rssiRow(rssi?: number): KeyValue {
  if (!rssi) return row('RSSI', '-');
  // The first match wins, so the ratings must stay sorted from best to worst. -75 misses -68 but
  // reaches -80: ACCEPTABLE, yellow. The -Infinity at the end makes sure that something is found,
  // and NaN has already left through the check above.
  const [, rating, mark] = RSSI_RATINGS.find(([least]) => rssi >= least)!;
  return { ...row('RSSI', `${rssi} dBm`), mark, rating };
}

function snrRow(snr?: number): KeyValue {
  if (!snr) return row('SNR', '-');
  // 27 misses 40 but reaches 25: GOOD with three arcs, hence the icon "vc-signal-3". A negative
  // value falls through to NO_SIGNAL with none, while exactly 0 was already shown as "-".
  const [, rating, arcs] = SNR_RATINGS.find(([least]) => snr >= least)!;
  return { ...row('SNR', `${snr} dB`), icon: `vc-signal-${arcs}`, rating };
}
