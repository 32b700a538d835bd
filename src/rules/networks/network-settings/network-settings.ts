/*
 * Turns one network into two lists of labelled rows, `first` and `others`, where the type of the
 * network decides which rows there are and in which list they stand. Control enters at `rowsOf`:
 * LTE networks leave early with rows of their own, while the rest share the name, VLAN and limit
 * rows and differ in what the switch adds. RADIUS, onboarding and portal rows are looked up in
 * models by the network's id or name. Passphrases, secrets and the portal provider come in through
 * `fetched`, possibly not yet answered. Clicks go back to the caller through `links`.
 */
import { inject, Injectable } from '@angular/core';
import { AccountingServicesModel } from '../../../models/accounting-services-model';
import { AuthenticationServicesModel } from '../../../models/authentication-services-model';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import type { Network } from '../../../models/networks-model';
import type { DetailRows, KeyValue } from '../../../reference/key-value';
import { NetworkType } from '../../../reference/network-type';
import type { WlanService } from '../../../tenant/tree/tenant-tree';
import type { FetchedSettings } from './fetched-settings';
import { lteRows } from './lte-rows';
import { PortalRows } from './portal-rows';
import { accountingRows, authenticationRows } from './radius-rows';
import { rateRows } from './rate-rows';
import { fetchedRow, secretRow, settingRow } from './setting-row';

interface LinksOfNetwork {
  openLink: (url: string) => void;
  openWalledGarden: (domains: readonly string[]) => void;
}

/**
 * Cuts the result of `lteRows` by position, so adding or reordering rows there moves rows from one
 * list to the other.
 */
const FIRST_OF_LTE = 3;

/** The settings of a network, as its type has them. */
@Injectable({ providedIn: 'root' })
export class NetworkSettings {
  private readonly accounting = inject(AccountingServicesModel);
  private readonly authentication = inject(AuthenticationServicesModel);
  private readonly portalRows = inject(PortalRows);
  private readonly profiles = inject(NetworkProfileModel);

  rowsOf(network: Network, fetched: FetchedSettings, links: LinksOfNetwork): DetailRows {
    // Has to come before the rest, which reads `ssid`, `vlanId` and `wlanNetworkType`: fields of
    // the networks that aren't LTE.
    if (network.type === 'lte') {
      const rows = lteRows(network);
      return { first: rows.slice(0, FIRST_OF_LTE), others: rows.slice(FIRST_OF_LTE) };
    }
    const { description, ssid } = network;
    // An empty description shows as "-", and then keeps the ordinary look instead of `long`.
    const name = [
      settingRow('SSID', ssid),
      { ...settingRow('DESCRIPTION', description), look: description ? ('long' as const) : undefined },
    ];
    const vlan = settingRow('VLAN', network.vlanId);
    const limits = limitRows(network);
    // A type without a case, such as `NetworkType.Open`, gets the name rows and the limits, but no
    // VLAN row.
    switch (network.wlanNetworkType) {
      case NetworkType.PreSharedKey:
        return { first: [...name, ...encryptionRows(network, fetched), vlan], others: limits };
      case NetworkType.Dpsk:
        return { first: [...name, vlan, fetchedRow('BACKUP_PASSPHRASE', fetched.passphrase, secretRow)], others: [] };
      case NetworkType.AAAServer:
        return { first: [...name, vlan], others: [...this.radiusRows(network, fetched), ...limits] };
      case NetworkType.Onvara:
        return {
          first: [...name, vlan, ...this.onboardingRows(network, links)],
          others: [...this.radiusRows(network, fetched), ...limits],
        };
      case NetworkType.CaptivePortal:
      case NetworkType.ClickThrough:
      case NetworkType.GuestSelfSignup:
      case NetworkType.ManagedGuest:
        return {
          first: [...name, vlan, ...this.portalRows.ofPage(network, links.openLink)],
          others: [...limits, ...this.portalRows.ofGuests(network)],
        };
      case NetworkType.ExternalPortal:
        return {
          first: [...name, vlan, fetchedRow('PORTAL_PROVIDER', fetched.portalProvider, settingRow)],
          others: [],
        };
      default:
        return { first: name, others: limits };
    }
  }

  /**
   * Both connectors are found by the id of the network. Either part may be empty, as the row
   * functions give no rows, not even a heading, where there is no connector.
   */
  private radiusRows({ id, wlanNetworkType }: WlanService, fetched: FetchedSettings): KeyValue[] {
    const isOnvara = wlanNetworkType === NetworkType.Onvara;
    return [
      ...authenticationRows(this.authentication.getByNetwork(id), fetched.authenticationSecrets, isOnvara),
      ...accountingRows(this.accounting.getByNetwork(id), fetched.accountingSecrets),
    ];
  }

  private onboardingRows({ id }: WlanService, { openLink, openWalledGarden }: LinksOfNetwork): KeyValue[] {
    const { connectorToSubscriberPortalUrl: url, wlanServiceOnboarding } = this.profiles.getOne(id) ?? {};
    // Each step may be missing, also the profile itself. The list is then empty, and the row below
    // shows "-" instead of a `VIEW` that opens nothing.
    const domains = wlanServiceOnboarding?.captivePortal?.walledGardenWhitelist?.domain ?? [];
    return [
      domains.length > 0
        ? { colName: 'WALLED_GARDEN', firstValue: 'VIEW', callback: () => openWalledGarden(domains) }
        : settingRow('WALLED_GARDEN'),
      { ...settingRow('ONBOARDING_PORTAL', url), callback: url ? () => openLink(url) : undefined },
      settingRow('ONBORDING_SSID', wlanServiceOnboarding?.ssid),
    ];
  }
}

/**
 * `pskPassphrase` only decides which row is shown. The passphrase itself is taken from `fetched`,
 * so its row can still be without a value or say `ERROR`, while the WEP key is read from the
 * network directly. Of `wlanSecurity` the part before the first hyphen is shown: "A-B" gives "A".
 */
function encryptionRows({ pskPassphrase, wepKey104, wlanSecurity }: WlanService, fetched: FetchedSettings): KeyValue[] {
  return [
    settingRow('ENCRYPTION', wlanSecurity.split('-')[0]),
    pskPassphrase ? fetchedRow('PASSPHRASE', fetched.passphrase, secretRow) : secretRow('HEX_KEY', wepKey104),
  ];
}

/**
 * No maximum, or one of 0, shows as "-", since `settingRow` treats both as nothing. A missing
 * `clientIsolation` counts as `OFF`.
 */
function limitRows({ advancedCustomization }: WlanService): KeyValue[] {
  return [
    ...rateRows(advancedCustomization),
    settingRow('MAX_CLIENTS_PER_RADIO', advancedCustomization.maxClientsOnWlanPerRadio),
    { colName: 'CLIENT_ISOLATION', firstValue: advancedCustomization.clientIsolation ? 'ON' : 'OFF' },
  ];
}
