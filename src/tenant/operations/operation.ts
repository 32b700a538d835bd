import type * as Wire from '../../../simulator/wire/operation-answers';
import type { Plain } from '../tree/tree-types';

/** Asks the service for something, or to do something. */
export type Operation<Argument, Answer> = (
  /** With FORCE_ACTION true a query is sent although its answer is known; that member is taken out of the record. */
  argument?: Argument & { FORCE_ACTION?: boolean },
) => Promise<Answer>;

/** An answer as callers read it: with the tree's names, and with dates. */
export type Answered<Sent> = Sent extends Wire.DateText
  ? Date
  : Sent extends readonly (infer Item)[]
    ? Answered<Item>[]
    : Sent extends object
      ? { [Name in keyof Plain<Sent>]: Answered<Plain<Sent>[Name]> }
      : Sent;

/** The same for an answer with a list, whose rows callers read in a form of their own. */
export type Listing<Sent, List extends string, Rows> = Omit<Answered<Sent>, List> & { [Name in List]?: Rows };

/** No screen sends these yet: what they take and give is known in outline. */
export type Unread = Operation<object, unknown>;

export type Command = Operation<Record<never, never>, unknown>;

export interface PageQuery {
  page?: number;
  recordsPerPage?: number;
  criteria?: string;
  criteriaValue?: string;
  sortDirection?: string;
  sortParameter?: string | null;
  filterParameter?: string;
  filterValue?: string;
  specialFilters?: { index: number; parameter: string; value: string }[];
}

/** Where a user could not be made, this tells why. */
export type RefusedUser = Partial<Plain<Wire.RefusedUser>>;

export type PageOf<Row> = Row[] & { totalRecords: number };

/** `data` is the file in base64. */
export interface Picture {
  name: string;
  data: string;
}
