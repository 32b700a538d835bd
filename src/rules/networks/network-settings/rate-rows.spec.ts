/*
 * Checks `rateRows` by joining its rows to one line of text, for limits per AP, limits per client
 * and no limits at all.
 */
import type { WlanService } from '../../../tenant/tree/tenant-tree';
import { rateRows } from './rate-rows';

// Limits per AP are stored as numbers, those per client as texts. In the third row both kinds are
// set, and the one per AP wins.
it.each([
  [[0, 0, '0.00mbps', '0.00mbps'], 'MAX_RATE UNLIMITED'],
  [[undefined, undefined, undefined, undefined], 'MAX_RATE UNLIMITED'],
  [[20, 0, '5.00mbps', '0.00mbps'], 'MAX_RATE_PER_AP, UPLOAD_LIMIT 20 Mbps, DOWNLOAD_LIMIT UNLIMITED'],
  [[0, 0, '5.00mbps', '0.50mbps'], 'MAX_RATE_PER_CLIENT, UPLOAD_LIMIT 5 Mbps, DOWNLOAD_LIMIT 0.50mbps'],
])('tells of the rates %j: %s', ([apUp, apDown, clientUp, clientDown], told) => {
  const rows = rateRows({
    totalUplinkRateLimiting: apUp,
    totalDownlinkRateLimiting: apDown,
    userUplinkRateLimiting: clientUp,
    userDownlinkRateLimiting: clientDown,
  } as WlanService['advancedCustomization']);
  // A heading has no `firstValue`, so `join` leaves a space at its end, which `trim` removes.
  const text = rows.map(({ colName, firstValue }) =>
    [colName, typeof firstValue === 'object' && 'plain' in firstValue ? firstValue.plain : firstValue].join(' ').trim(),
  );
  expect(text.join(', ')).toBe(told);
});
