import { StringUtils } from './string-utils';

const SIZE_UNITS = ['bytes', 'kB', 'MB', 'GB', 'TB', 'PB'];

/** An amount in the largest unit that fits, or nothing for 0 and what is no number. */
export function byteTransformFilter(bytes: number | string | null | undefined, precision = 1): string {
  let amount = Number(bytes);
  if (!amount || !Number.isFinite(amount)) {
    return '';
  }
  let unit = 0;
  while (amount >= 1024 && unit < SIZE_UNITS.length - 1) {
    amount /= 1024;
    unit++;
  }
  return `${amount.toFixed(precision)} ${SIZE_UNITS[unit]}`;
}

export function capitalizeFirstLetterFilter(input: string | null | undefined): string {
  return input ? input.charAt(0).toUpperCase() + input.slice(1).toLowerCase() : '';
}

/** The two largest units of a duration: "1 hour, 30 minutes". */
export function shortDurationFormatFilter(milliseconds: number): string {
  const wholeMinutes = Math.floor(milliseconds / 60_000);
  const wholeDays = Math.floor(wholeMinutes / (24 * 60));
  // 400 years of the calendar are 4800 months and 146097 days.
  const wholeMonths = Math.floor((wholeDays * 4800) / 146_097);

  const parts: [number, string][] = [
    [Math.floor(wholeMonths / 12), 'year'],
    [wholeMonths % 12, 'month'],
    [wholeDays - Math.ceil((wholeMonths * 146_097) / 4800), 'day'],
    [Math.floor(wholeMinutes / 60) % 24, 'hour'],
    [wholeMinutes % 60, 'minute'],
  ];
  const shown = parts.filter(([amount]) => amount > 0).slice(0, 2);
  return shown.map(([amount, unit]) => `${amount} ${unit}${amount > 1 ? 's' : ''}`).join(', ') || '1 minute';
}

// No screen uses what follows yet.

/** For markup that others put together: the app's own pages show texts as they are. */
export function escapeTextFilter(text: string | null | undefined): string {
  return StringUtils.escapeHtml(text ?? '').replaceAll('&#039;', '&#39;');
}

/** The entries of a record from one position up to another, which isn't among them. */
export function objectLimitFilter<Value>(
  object: Record<string, Value>,
  from: number,
  to: number,
): Record<string, Value> {
  return Object.fromEntries(Object.entries(object).slice(from, to));
}
