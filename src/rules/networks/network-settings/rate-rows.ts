/*
 * Words the limits of a network as rows: a single one if it is unlimited, otherwise a heading with
 * upload and download below it.
 */
import type { KeyValue } from '../../../reference/key-value';
import { LIMIT_FIELDS, limitedRateOf, mbpsOf, type StoredLimit, type StoredLimits } from '../limited-rate';

/** How fast a network may be. */
export function rateRows(limits: StoredLimits): KeyValue[] {
  const rate = limitedRateOf(limits);
  if (rate === 'UNLIMITED') return [{ colName: 'MAX_RATE', firstValue: 'UNLIMITED' }];
  const { upload, download } = LIMIT_FIELDS[rate];
  return [
    { colName: rate === 'LIMIT_PER_AP' ? 'MAX_RATE_PER_AP' : 'MAX_RATE_PER_CLIENT', look: 'heading' },
    { colName: 'UPLOAD_LIMIT', firstValue: phraseOf(limits[upload]), look: 'part' },
    { colName: 'DOWNLOAD_LIMIT', firstValue: phraseOf(limits[download]), look: 'part' },
  ];
}

function phraseOf(limit: StoredLimit): KeyValue['firstValue'] {
  // One direction may be unlimited while the other has a limit.
  if (!mbpsOf(limit)) return 'UNLIMITED';
  const text = String(limit);
  // "5.00mbps" becomes "5 Mbps" and the number 20 becomes "20 Mbps", but "0.50mbps" stays as it
  // is, since it doesn't contain ".00m".
  return { plain: text.includes('mbps') ? text.replace('.00m', ' M') : `${text} Mbps` };
}
