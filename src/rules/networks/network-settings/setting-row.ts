import type { KeyValue } from '../../../reference/key-value';
import type { Phrase } from '../../../reference/text-key';

const NOTHING: Phrase = { plain: '-' };

export function settingRow(colName: Phrase, value?: string | number): KeyValue {
  return { colName, firstValue: value ? { plain: String(value) } : NOTHING };
}

export function secretRow(colName: Phrase, secret?: string): KeyValue {
  return secret ? { colName, secret } : { colName, firstValue: NOTHING };
}

/** A row whose value the service is asked for: none before it has answered, and an error where it didn't. */
export function fetchedRow(
  colName: Phrase,
  value: string | null | undefined,
  rowOf: typeof settingRow | typeof secretRow,
): KeyValue {
  if (value === undefined) return { colName };
  return value === null ? { colName, firstValue: 'ERROR' } : rowOf(colName, value);
}
