import { isRecord } from '../tree/names';

type Data = Record<string, unknown>;

const NAMESPACE = 'vantel-tnb:';

/** The members of an answer. A value that came alone stands under its own name. */
export function membersOf(answer: unknown): Data {
  if (!isRecord(answer)) return {};
  const [name = '', value] = Object.entries(answer)[0] ?? [];
  if (!name.includes(NAMESPACE)) return answer;
  return isRecord(value) ? value : { [name.replace(NAMESPACE, '')]: value };
}

/** The rows of a list's answer. */
export function rowsOf(answer: unknown): unknown[] {
  const collection = isRecord(answer) ? answer['collection'] : undefined;
  const rows = isRecord(collection) ? Object.values(collection)[0] : answer;
  return Array.isArray(rows) ? rows : [];
}

interface Column {
  keypath?: string;
  value: unknown;
}

/**
 * The service may also answer in rows of columns, each with the absolute key path of its value. Gives a record for each
 * row, or undefined when the answer has the usual form. In lists the key of the element follows the delimiter.
 */
export function selectedRecords(answer: unknown, delimiter: string, isList: boolean): Data[] | undefined {
  if (!isRecord(answer)) return undefined;
  if (!answer['numberOfElementsPerResult'] && !answer['number_of_elements_per_result']) return undefined;
  const rows = (answer['results'] ?? []) as Column[][];
  return rows.map((columns) => {
    const record: Data = {};
    for (const { keypath, value } of columns) {
      if (!keypath) continue;
      const names = pathAfter(keypath, delimiter, isList).split('/');
      const last = names.pop()!;
      let level = record;
      for (const name of names) level = (level[name] ??= {}) as Data;
      level[last] = value;
    }
    return record;
  });
}

function pathAfter(keypath: string, delimiter: string, isList: boolean): string {
  const start = Math.max(0, keypath.indexOf(delimiter));
  const end = isList ? keypath.indexOf('}/', start) + '}/'.length : start + delimiter.length;
  return keypath.slice(end);
}
