import type { Reply } from '../request';
import type { DateText } from '../wire/operation-answers';

/** The app takes texts of 25 characters for dates, such as "2026-01-07T09:15:00+00:00". */
export function wireDate(time: number): DateText {
  return `${new Date(time).toISOString().slice(0, 19)}+00:00` as DateText;
}

export function output(members: unknown): Reply {
  return { body: { output: members } };
}

/**
 * Some operations answer with a flat list: { total: 1, event: [{ time: "…" }] } travels as
 * [{ name: "total", value: 1 }, { name: "event/time", value: "…" }]. A row ends where its first member comes again,
 * so that member must stand in every row.
 */
export function flatList(members: object): Reply {
  return { body: flatten('', members) };
}

interface Pair {
  name: string;
  value: unknown;
}

function flatten(path: string, members: object): Pair[] {
  return Object.entries(members).flatMap(([member, value]): Pair[] => {
    const name = path + member;
    if (value === undefined) return [];
    if (Array.isArray(value)) return value.flatMap((row: object) => flatten(name + '/', row));
    return value !== null && typeof value === 'object' ? flatten(name + '/', value) : [{ name, value }];
  });
}
