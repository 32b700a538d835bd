import type { KeyValue } from '../../../reference/key-value';
import type { TextKey } from '../../../reference/text-key';
import type { WlanService } from '../../../tenant/tree/tenant-tree';

/** In Mbps: a number, or a text such as "5.00mbps". */
type Rate = number | string | undefined;

/** How fast a network may be: limits for each AP count before those for each client. */
export function rateRows(limits: WlanService['advancedCustomization']): KeyValue[] {
  const perAp = [limits.totalUplinkRateLimiting, limits.totalDownlinkRateLimiting];
  if (perAp.some(isLimited)) return limitRows('MAX_RATE_PER_AP', perAp);
  const perClient = [limits.userUplinkRateLimiting, limits.userDownlinkRateLimiting];
  if (perClient.some(isLimited)) return limitRows('MAX_RATE_PER_CLIENT', perClient);
  return [{ colName: 'MAX_RATE', firstValue: 'UNLIMITED' }];
}

function limitRows(heading: TextKey, [upload, download]: Rate[]): KeyValue[] {
  return [
    { colName: heading, look: 'heading' },
    { colName: 'UPLOAD_LIMIT', firstValue: phraseOf(upload), look: 'part' },
    { colName: 'DOWNLOAD_LIMIT', firstValue: phraseOf(download), look: 'part' },
  ];
}

function isLimited(rate: Rate): boolean {
  return Boolean(rate) && rate !== '0' && rate !== '0.00mbps';
}

function phraseOf(rate: Rate): KeyValue['firstValue'] {
  if (!isLimited(rate)) return 'UNLIMITED';
  const text = String(rate);
  return { plain: text.includes('mbps') ? text.replace('.00m', ' M') : `${text} Mbps` };
}
