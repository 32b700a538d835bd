import { Injectable } from '@angular/core';
import { RequestFailed } from '../../reference/request-failed';
import { parsed } from '../data-access';
import { asCamelCase, isRecord, toCamelCase } from '../tree/names';
import { TreeList } from '../tree/tree-node';

/**
 * The lists in an answer that comes as names and values: their paths, each with the member by which its rows are known, or
 * with the empty text.
 */
export type ResultLists = Readonly<Record<string, string>>;

interface Pair {
  name: string;
  value: unknown;
}

type Level = Record<string, unknown> | Record<string, unknown>[];

/** Turns the answers of remote operations into what callers read. */
@Injectable({ providedIn: 'root' })
export class ActionResultService {
  /** Whichever form the service chose for its answer. */
  readAnswer(reply: unknown, resultLists?: ResultLists): unknown {
    if (isPairs(reply)) return this.compileResult(reply, resultLists);
    const hasOutput = isRecord(reply) && 'output' in reply;
    // Any other answer keeps its texts, also those that look like dates.
    const answer = hasOutput
      ? this.compileNcsResult(toCamelCase(reply['output']))
      : this.compileNcsResult(toCamelCase(reply), (value) => value ?? undefined);
    if (!isRecord(answer) || !('totalRecords' in answer)) return answer;
    const { totalRecords, pageRecords = totalRecords === 0 ? [] : undefined } = answer;
    return Array.isArray(pageRecords) ? Object.assign(pageRecords, { totalRecords }) : answer;
  }

  /**
   * Builds the records of an answer such as [{ name: 'alarm/alarm-id', value: 1 }, …]. The next row of a list begins where
   * a member comes again.
   */
  compileResult(pairs: readonly Pair[], resultLists: ResultLists = {}): Record<string, unknown> {
    const result: Record<string, unknown> = {};
    for (const { name, value } of pairs) {
      const levels = asCamelCase(name).split('/');
      const attribute = levels.pop()!;
      const level = resolveObject(result, levels, resultLists);
      if (!level) continue;
      let record = Array.isArray(level) ? lastOf(level) : level;
      if (Array.isArray(level) && Object.hasOwn(record, attribute)) level.push((record = {}));
      record[attribute] = this.getValue(value);
      if (resultLists[levels.join('/')] === attribute) record['id'] = value;
    }
    return result;
  }

  /** Changes the values at every depth, in place. */
  compileNcsResult(output: unknown, read = (value: unknown) => this.getValue(value)): unknown {
    if (!isRecord(output) && !Array.isArray(output)) return read(output);
    const members = output as Record<string, unknown>;
    for (const name of Object.keys(members)) members[name] = this.compileNcsResult(members[name], read);
    return output;
  }

  /** The service writes null or "null" for no value, and dates in 25 or 28 characters. */
  getValue(value: unknown): unknown {
    if (value === null || value === 'null') return undefined;
    if (typeof value !== 'string' || (value.length !== 25 && value.length !== 28)) return value;
    if (!/^\d{4}-\d\d-\d\dT[\d:.]+(Z|[+-]\d\d:?\d\d)$/.test(value)) return value;
    const date = new Date(value.replace(/([+-]\d\d)(\d\d)$/, '$1:$2'));
    return isNaN(date.getTime()) ? value : date;
  }
}

/** The level that a name belongs to. Undefined where a plain value stands in the way. */
function resolveObject(result: Level, names: readonly string[], resultLists: ResultLists): Level | undefined {
  let level = result;
  for (const [depth, name] of names.entries()) {
    const record = Array.isArray(level) ? lastOf(level) : level;
    if (!Object.hasOwn(record, name)) {
      const path = names.slice(0, depth + 1).join('/');
      record[name] = Object.hasOwn(resultLists, path) ? new TreeList(undefined, name) : {};
    }
    if (typeof record[name] !== 'object' || record[name] === null) return undefined;
    level = record[name] as Level;
  }
  return level;
}

function lastOf(list: Record<string, unknown>[]): Record<string, unknown> {
  if (list.length === 0) list.push({});
  return list.at(-1)!;
}

/** What the service refused although its answer came as a success. */
export function failureIn(answer: unknown, url: string): RequestFailed | undefined {
  if (!isRecord(answer)) return undefined;
  const { Error: error, errorType } = answer;
  if (error == null && !errorType) return undefined;
  // A record as text, or plain words.
  const details = error == null ? answer : parsed(error);
  const message = isRecord(details) ? details['message'] : details;
  return new RequestFailed(200, url, message == null ? '' : String(message));
}

function isPairs(reply: unknown): reply is Pair[] {
  return Array.isArray(reply) && isRecord(reply[0]) && 'name' in reply[0] && 'value' in reply[0];
}
