/*
 * Builds the rows for networks with a guest portal: one group about the page that guests see, the
 * other about their sessions and devices. Both methods take the network and look up its portal by
 * `name`, not by id, and both add a row or leave it out by the type of the network. A portal that
 * isn't found does no harm: its values show as "-".
 */
import { inject, Injectable } from '@angular/core';
import { LanguageService } from '../../../models/language-service';
import { WlanGuestModel } from '../../../models/wlan-guest-model';
import type { KeyValue } from '../../../reference/key-value';
import { NetworkType } from '../../../reference/network-type';
import type { WlanService } from '../../../tenant/tree/tenant-tree';
import { DateTimeConversionService } from '../../date-time-conversion-service';
import { settingRow } from './setting-row';

/** What guests find where they sign in, and how long they may stay. */
@Injectable({ providedIn: 'root' })
export class PortalRows {
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly languages = inject(LanguageService);
  private readonly portals = inject(WlanGuestModel);

  ofPage({ name, captivePortal, wlanNetworkType }: WlanService, openLink: (url: string) => void): KeyValue[] {
    const portal = this.portals.getOne(name);
    // Trimmed before it is tested, so that a start page of mere spaces shows as "-" and can't be
    // clicked.
    const url = captivePortal?.startPage?.trim();
    const language = this.languages.getNameByCode(portal?.webpagePackage.languageCode ?? '');
    return [
      { ...settingRow('REDIRECT_URL', url), callback: url ? () => openLink(url) : undefined },
      { colName: 'PORTAL', look: 'heading' },
      { ...settingRow('LANGUAGE', language), look: 'part' },
      ...(wlanNetworkType === NetworkType.GuestSelfSignup
        ? [settingRow('HOST_DOMAINS', portal?.hostDomain?.join('\n'))]
        : []),
    ];
  }

  ofGuests({ name, captivePortal, wlanNetworkType }: WlanService): KeyValue[] {
    const { sessionTimeout, cpReauthenticationInterval } = captivePortal ?? {};
    const hasDevices = [NetworkType.CaptivePortal, NetworkType.GuestSelfSignup].includes(wlanNetworkType);
    // Zero is told apart from missing: "0" gives `DISABLED`, whereas `undefined` becomes `NaN`,
    // fails the comparison and ends as "-".
    return [
      settingRow('SESSION_TIME_LIMIT', this.inWords(sessionTimeout)),
      ...(hasDevices ? [settingRow('MAX_DEVICES_PER_GUEST', this.portals.getOne(name)?.maxDevicesPerUser)] : []),
      Number(cpReauthenticationInterval) === 0
        ? { colName: 'MAC_CACHING', firstValue: 'DISABLED' }
        : settingRow('MAC_CACHING', this.inWords(cpReauthenticationInterval)),
    ];
  }

  /**
   * `undefined` and an empty text pass through unconverted, and `settingRow` makes "-" of them.
   * "0" is a text with content and is converted.
   */
  private inWords(minutes: string | undefined): string | undefined {
    return minutes && this.dateTime.humanize(Number(minutes));
  }
}
